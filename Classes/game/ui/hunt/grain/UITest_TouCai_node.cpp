/*
 * Fills a cell with one target's name, level and head, and runs its countdown. The button is off
 * until showRipe turns it on, either at once from init or from updateCD when the time is up.
 * Pressing it starts the battle against the stored uid.
 */
#include "game/ui/hunt/grain/UITest_TouCai_node.h"

#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(UITest_TouCai_node)

static constexpr Color3B green{0, 255, 0}, red{255, 0, 0};

bool UITest_TouCai_node::init(XCAsObject* target) {
    if (!XLXUINode::init()) return false;
    setAnchorPoint(XL_LEFT_BOTTOM);
    _uid = asText(target->getProperty("uid"));
    getUsername()->setString(asText(target->getProperty("username")));
    getLevel()->setString(asText(target->getProperty("level")));
    if (XLGraph* head = XUILogicManager::getKingGraph(asInt(target->getProperty("icon")))) {
        head->scaleToSize(getTouxiang()->getContentSize(), true);
        head->setAnchorPoint(XL_LEFT_BOTTOM);
        getTouxiang()->addChild(head);
    }

    getButton()->setEnabled(false);
    _countdown = XTickedCountdown(asInt(target->getProperty("time")));
    // A flag of "0" means not yet ripe and starts the one-second timer; with any other text the
    // time is not used.
    if (asText(target->getProperty("shifouketou")) == "0") schedule(&UITest_TouCai_node::updateCD, 1);
    else showRipe();
    return true;
}

void UITest_TouCai_node::updateCD(float) {
    if (!_countdown.tick()) return showRipe();
    const int seconds = _countdown.getSeconds();
    getShifouketou()->setColor(red);
    // Minutes and seconds: 125 seconds left give "02 : 05".
    getShifouketou()->setString(XLLocal::text_f("%02d : %02d", seconds / 60 % 60, seconds % 60));
}

void UITest_TouCai_node::showRipe() {
    // Ends the timer when the countdown is over; coming straight from init, none has been started.
    unschedule(&UITest_TouCai_node::updateCD);
    getShifouketou()->setColor(green);
    getShifouketou()->setString(XLLocal::localized("可收获"));
    getButton()->setEnabled(true);
}

void UITest_TouCai_node::wotouClicked(Ref*) { XBattleEntry::enterBattleFromTouCai(_uid, true); }
