#pragma once

class XCIInstance;

// A map of the campaign, as the windows on it know it.
class InstanceScene {
public:
    virtual ~InstanceScene() = default;
    virtual XCIInstance* getCurIInstance() const = 0;
};
