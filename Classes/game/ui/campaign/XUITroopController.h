#pragma once

#include "game/model/battle/BattleRecords.h"
#include "game/model/battle/InstanceRecords.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// A troop of the campaign, and the ways to fight it. One that has been beaten before may be fought unwatched, or many times by
// one key. The window is given its troop before it is shown.
class XUITroopController : public XUIPanelContoller {
    XL_PANEL(XUITroopController, XUIPanelContoller, "troop_hero")
    using XUIPanelContoller::init;
    bool init() override;
    XL_VALUE(XCITroop*, ITroop)

    XL_NODE(XLLabelTTF, LabelEquip)
    XL_NODE(XLLabelTTF, LabelNumber)
    XL_NODE(XLNode, NodeWaitingContainer)
    XL_NODE(XLMenuItem, ButtonWatch)
    XL_HANDLER(buttonWatchClicked)
    XL_HANDLER(buttonAttackClicked)
    XL_HANDLER(buttonRaiders)
    XL_HANDLER(buttonOnekey)

    void viewDidLoad() override;
    void refreshUI() override;

private:
    void refreshData();
    void requestStart(float);
    void requestSuccessed(XActionDefault* action);

    bool mayAttack() const;
    void startBattleAction(bool paysGold);
    void startBattleActionComfirm(bool yes);
    void instanceBattleActionSuccessed(XActionDefault* action);
    void onekeyBattleActionComfirm(bool yes);
    void loadData(XActionDefault* action);
    // The latest with that troop. Without one the player is told so.
    const XCPBattle* findPBattleByTroopID(const std::string& troopId) const;

    bool _watchBattle = true, _canSelectedWatch = false;
    int _timesLeft = 0;
    RefPtr<Dictionary> _boxesBefore;
};
