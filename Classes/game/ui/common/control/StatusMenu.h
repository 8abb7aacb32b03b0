#pragma once

class XLMenuItem;
class XLNode;

// The menu over every map (XMenuStatus), as the windows know it that change what it shows.
class StatusMenu {
public:
    // Null on a map without it.
    static StatusMenu* getOpen();

    // The lord's head in the corner.
    virtual void showHead(int icon) = 0;
    // Whether the main task waits for its reward.
    virtual void handleExclamation() = 0;
    // Whether the mall has something that he has not looked at.
    virtual void shopObserverNotif() = 0;
    // The notice of mails that want attention (XUINodeMailBattle). It may be null.
    virtual XLNode* getBattleNotice() const = 0;
    // The button that asks for the player's real name. It may be null.
    virtual XLMenuItem* getButtonCertification() const = 0;
    // The entries of the events, XMenuRightTop.
    virtual XLNode* getMenuRightTop() const = 0;

protected:
    ~StatusMenu() = default;
};
