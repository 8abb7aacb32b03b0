#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// How a fight has ended. It is the only way out of the battle scene.
class XUIBattleResult : public XLUIViewController {
    XL_PANEL(XUIBattleResult, XLUIViewController, "battle_win", dimmed)
    using XLUIViewController::init;
    virtual bool init(XCAsObject* battleData);

    XL_NODE(XLMenuItem, BottonClose)  // the scene enables it again when its way back has failed
    XL_HANDLER(btnCloseClick)
    XL_HANDLER(btnReplayClick)

private:
    RefPtr<XCAsObject> _battleData;
};
