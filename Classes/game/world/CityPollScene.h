#pragma once

class XActionDefault;

// A map that shows something of what the main screen's regular poll brings.
class CityPollScene {
public:
    virtual ~CityPollScene() = default;
    virtual void handleCityS(XActionDefault* action) = 0;
};
