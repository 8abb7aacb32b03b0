#pragma once

// The title scene, as the panel on it knows it.
class CoverScene {
public:
    virtual ~CoverScene() = default;
    // Opens the login by name and password.
    virtual void showOldForm() = 0;
};
