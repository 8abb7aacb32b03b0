#pragma once

#include "game/ui/common/ranking/XModelTopUnit.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The card of another player, whom the player may write to or keep as an enemy.
class XUIPlayerInfoController : public XLUIViewController {
    XL_CLASS(XUIPlayerInfoController, XLUIViewController)
    using XLUIViewController::init;
    virtual bool init(const std::string& uid);
    XL_NODE(XLMenuItem, ButtonFriend)
    XL_NODE(XLMenuItem, ButtonLetter)
    XL_HANDLER(buttonFriendClicked)
    XL_HANDLER(buttonLetterClicked)
    XL_HANDLER(buttonAddBadClicked)
    XL_VALUE(XModelTopUnit*, Unit)  // null until the server has answered

    void viewDidLoad() override;

private:
    void showPlayer(XActionDefault* answer);
    void showProtection(float);

    std::string _uid;
    RefPtr<XLNode> _content;
};
