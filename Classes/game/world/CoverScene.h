#pragma once

// The title scene, as the panel on it knows it.
class CoverScene {
public:
    virtual ~CoverScene() = default;
    // Opens the login by name and password.
    virtual void showOldForm() = 0;
    // Another account has logged in, and enters from now on.
    virtual void accountChanged() = 0;
    // The player has not got into the game and is still here.
    virtual void loginFailed() = 0;
    // The servers of the other region are listed. This device has an account of its own there.
    virtual void regionChanged() = 0;
};
