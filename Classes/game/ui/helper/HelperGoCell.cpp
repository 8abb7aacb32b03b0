/*
 * Leads from a row of the helper to the feature named by its key. initWithWay stores the key and
 * locks the button below the required level; btnGo then either opens a window at once or, through
 * ask, sends a request and opens the window from its answer. Both paths normally end in
 * closeHelper, which finds the helper through XUILogicManager.
 */
#include "game/ui/helper/HelperGoCell.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/navigation/GoKeys.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/helper/XUINewPlayerHelperController.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(HelperGoCell)

bool HelperGoCell::initWithWay(const std::string& goKey, int openLevel) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile || !XLXUIRow::init()) return false;
    setGoStr(goKey);
    // With an openLevel of 20, a player of level 19 gets a disabled button that reads "20级开启", and
    // one of level 20 can use it.
    if (profile->getLevel() < openLevel) {
        getGoButton()->setEnabled(false);
        getGoButton()->setString(XLLocal::localized_f("%d级开启", openLevel));
    }
    return true;
}

XLMenuItem* HelperGoCell::getGoButton() const {
    static constexpr int goTag = 100;
    return getXuiNode()->tgetXLMenuItem(goTag, true);
}

// ---------------------------------------------------------------- the ways

static void closeHelper() {
    if (auto* helper = XUILogicManager::sharedManger()->getXUINewPlayerHelperController()) helper->hideByDefaultAnim();
}

static void openCards(XCAsObject* answer) {
    XWindows::open(answer->getPropertyBool("玩家是否是会员") ? "XUIMyShortVipController" : "XUIShortVipController");
}

static void openActivities(XCAsObject* answer) { XWindows::open("XUIRewardActiveCtrlNew", answer); }

static void openHunt(XCAsObject* answer) { XWindows::open("UITest_GameOptions", answer->getPropertyStdStr("已选择打猎英雄Id")); }

static void openEquipmentSearch() {
    if (XLUIViewController* package = XWindows::open("XUIPackageController")) package->setTag(PackageTab::Search);
}

void HelperGoCell::btnGo(Ref*) {
    const std::string key = getGoStr();
    if (key == noGoKey) return;
    // The three keys that need a request return from here, so that the helper stays open until the
    // answer has come.
    if (key == "VipShowAction") return ask(XActionDefault::create<XCRShortVipAdd>(), openCards);
    if (key == "activity") return ask(XActionDefault::create("SyncActivityAction"), openActivities);
    // The last argument closes the helper even when the check fails; the two requests above leave
    // it open then.
    if (key == "HuntingGameCheckAction") return ask(XActionDefault::create<XCRHuntingGameCheck>(), openHunt, true);

    if (key == "searchEquip") openEquipmentSearch();
    else if (key == "granary") XWindows::open("XUIBuildingGranaryContoller");
    else followGoKey(key, GoFrom::Helper);
    // Reached by the keys that need no request, whether or not a window has opened.
    closeHelper();
}

// For the windows that are made from an answer.
void HelperGoCell::ask(XActionDefault* action, void (*open)(XCAsObject* answer), bool closesOnFailure) {
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, [=] {
        if (action->isSuccessed()) open(action->getData());
        if (action->isSuccessed() || closesOnFailure) closeHelper();
    });
}
