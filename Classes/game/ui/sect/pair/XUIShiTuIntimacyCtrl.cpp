/*
 * Builds a note out of the numbers in an answer object, hangs it on the current toolbar and takes
 * it away at the next touch. init stores the answer, showAt places the note, and onEnter starts
 * the listener and writes the labels, so the answer has to be set before the note enters the
 * stage.
 */
#include "game/ui/sect/pair/XUIShiTuIntimacyCtrl.h"

#include "game/ui/common/control/WorldBox.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLMath.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XUIShiTuIntimacyCtrl)

bool XUIShiTuIntimacyCtrl::init(XCAsObject* answer) {
    if (!answer || !XLXUINode::init()) return false;
    setDataObj(answer);
    return true;
}

void XUIShiTuIntimacyCtrl::refreshUI() {
    // A missing answer counts as 0 for each number. num14 is read twice, as yes or no for Label4
    // and as a figure for Label14: 3 gives "有" and 3, 0 gives "无" and 0.
    const auto number = [this](int key) { return getDataObj() ? getDataObj()->getPropertyInt("num" + std::to_string(key)) : 0; };
    getLabel1()->setString(XLLocal::localized_f("%d次", number(1)));
    getLabel2()->setString(XLLocal::localized(number(2) != 0 ? "已完成" : "未完成"));
    getLabel3()->setString(XLLocal::localized_f("%d次", number(3)));
    getLabel4()->setString(XLLocal::localized(number(14) >= 1 ? "有" : "无"));
    getLabel5()->setString(XLLocal::localized_f("%d小时", number(5)));
    getLabel11()->setNumber(number(11));
    getLabel12()->setNumber(number(12));
    getLabel13()->setNumber(number(13));
    getLabel14()->setNumber(number(14));
    getLabel15()->setNumber(number(15));
    getLabel20()->setNumber(number(20));
}

// ---------------------------------------------------------------- where it stands

bool XUIShiTuIntimacyCtrl::showAt(Vec2 anchor, Vec2 position) {
    XLToolbar* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    // False means either that there is no toolbar and the note was not added, or that it sticks
    // out of the screen but stays on the toolbar.
    if (!toolbar) return false;
    toolbar->addChild(this, false);
    setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    return setAnchorPointAndPosition(anchor, position);
}

bool XUIShiTuIntimacyCtrl::setAnchorPointAndPosition(Vec2 anchor, Vec2 position) {
    setAnchorPoint(anchor);
    setPosition(position);
    return XLRectContainsRect(_screenRect, boxInWorld(this));
}

// ---------------------------------------------------------------- closing

// The listener has no node, so that it hears a touch before every control does.
void XUIShiTuIntimacyCtrl::onEnter() {
    XLXUINode::onEnter();
    _listener = TouchListener::create(false);
    _listener->priority = -138;
    _listener->began = [this](Touch*) { return onTouchBegan(); };
    Touches::get().addListener(_listener);
    refreshUI();
}

void XUIShiTuIntimacyCtrl::onExit() {
    // The listener holds a bare this and belongs to no node, so it has to be removed by hand here.
    Touches::get().removeListener(_listener);
    XLXUINode::onExit();
}

bool XUIShiTuIntimacyCtrl::onTouchBegan() {
    // The removal waits for the action to run, so onExit does not take the listener away in the
    // middle of its own callback.
    runAction(RemoveSelf::create());
    return false;
}
