#pragma once

#include "game/ui/cover/XUIKingSelectCtrl.h"
#include "xlib/widget/XLGraph.h"

// Creates the player's lord: one of four looks, and a name that he types or draws.
class XUIKingSelectCtrlNew : public XUIKingSelectCtrl {
    XL_PANEL(XUIKingSelectCtrlNew, XUIKingSelectCtrl, "create_king_1")
    XL_NODE(XLGraph, HeadGraph)
    XL_NODE(XLGraph, BodyGraph)  // hidden: the lords that slide in and out take its place
    XL_NODE(Node, EnterBtn)
    XL_HANDLER(takeNameClick)

    void viewDidLoad() override;
    void btnSelectClick(Ref* sender) override;
    void userLoginSuccessed(XCZazaCloudEvent* event) override;
    using AccountPanel::userLoginSuccessed;

private:
    void raisePortrait();
    XLGraph* addBody(Texture* texture, const Rect& rect);

    XLGraph* _body = nullptr;
};
