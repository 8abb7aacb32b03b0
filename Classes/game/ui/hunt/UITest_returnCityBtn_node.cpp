/*
 * Loads the button's layout and, on a click, opens the window that asks before the hunt is ended.
 */
#include "game/ui/hunt/UITest_returnCityBtn_node.h"

#include "game/ui/hunt/UITest_returnCityInfo.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(UITest_returnCityBtn_node)

bool UITest_returnCityBtn_node::init() {
    // The layout is created only if the node itself could be set up; failing either, init()
    // reports false and nothing is added.
    XLNode* layout = XLNode::init() ? XLXUIReader::sharedReader()->createNodeFromName("ui_test_returnCityBtn", this) : nullptr;
    if (!layout) return false;
    layout->setAnchorPoint(XL_HCENTER_BOTTOM);
    layout->setPosition(0, 0);
    addChild(layout);
    return true;
}

void UITest_returnCityBtn_node::returnCityClicked(Ref*) {
    UITest_returnCityInfo::create(XLLocal::localized("是否退出当前游戏返回主城？"))->showByDefaultAnim();
}
