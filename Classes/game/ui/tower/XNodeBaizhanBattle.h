#pragma once

#include "game/model/battle/InstanceRecords.h"
#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/tower/XBaizhanUnit.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLGraph.h"

class XActionDefault;
class XNodeBaizhanTop;

// One floor of the tower, and the run through it: its troops are fought one after the other, unwatched, until one is not beaten.
// The run waits while a report is watched, and ends with the window.
class XNodeBaizhanBattle : public XNodeProfilePage {
    XL_LAYOUT(XNodeBaizhanBattle, XNodeProfilePage, "baizhan_battle")
    using XNodeProfilePage::init;
    bool init() override;
    void onEnter() override;
    // Asks who has climbed highest; all else stands in the profile.
    void reload() override;

    // Calls the member at once, or during a run when the player has agreed to give it up.
    template <class T>
    void showCanClosed(T* target, void (T::*close)()) {
        if (!target || !close) return;
        askToClose([target = WeakPtr<T>(target), close] {
            if (target) (target.get()->*close)();
        });
    }

    XL_NODE(XLGraph, TowerLight)
    XL_NODE(Array, ButtonsReport)
    XL_NODE(XWq3LabelCDTime, TowerCD)
    XL_NODE(XLMenuItem, ButtonLeft)
    XL_NODE(XLMenuItem, ButtonRight)
    XL_NODE(XLMenuItem, ButtonStart)
    XL_NODE(XLGraph, GraphWin)
    XL_NODE(XLNode, TopContainer)
    XL_NODE(XLGraph, IconTalent)
    XL_NODE(XLGraph, IconTalentClear)
    XL_NODE(XLGraph, IconTalentLock)
    XL_HANDLER(buttonStartClicked)
    XL_HANDLER(buttonLeftClicked)
    XL_HANDLER(buttonRightClicked)
    XL_HANDLER(buttonReportClicked)

protected:
    void profileChanged() override;

private:
    enum class State { Idle, Fighting, Celebrating };
    struct Crystals {
        int purple, orange;
    };

    // --- The floor
    void showDropIcons();
    // The tower may end with this one.
    int floorAfter(int floor) const;
    void refreshLevel(int floor);
    void turnTo(int floor);
    void resetUnits();
    void refreshUI();
    std::string describeFight() const;
    const XCItemSpec* getCurTroop() const;

    // --- The run (TowerRun.cpp)
    void fightStart();
    void battleRequest(float);
    void battleRequestSuccessed(XActionDefault* action);
    Crystals countCrystals() const;
    void showGains(XActionDefault* action) const;
    void fightNext();
    void endRun();
    void startWinAnim(FiniteAction* then);
    void enterNextLevel() { refreshLevel(floorAfter(_floor)); }
    bool isClosed() const;
    void askToClose(std::function<void()> close);
    void comfimCallback(bool confirmed, int tag);

    RefPtr<XCITower> _tower;  // null for a floor without specification
    std::vector<RefPtr<XBaizhanUnit>> _units;
    WeakPtr<XNodeBaizhanTop> _ranking;
    Crystals _crystals{};  // before the answer of a fight
    State _state = State::Idle;
    int _floor = 0, _troopIndex = 0;
    float _lightBase = 0;
    Vec2 _winHome;
    std::function<void()> _close;
};
