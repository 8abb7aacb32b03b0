#pragma once

#include "game/scene/legion/XNodeJTGroupInfo.h"
#include "game/scene/map/XController.h"
#include "game/ui/siege/XUIJTBattleWarInfo2.h"

class XActionDefault;
class XCAsObject;

// A seat at the gathering for a city's battle. The player takes a free one of his side, and looks at who has taken another.
class XCtrlJTSelector : public XController, public OwnSeat {
    XL_CLASS(XCtrlJTSelector, XController)
    using XController::init;
    bool init() override;
    void notifyClicked() override;

    // Once, before all else.
    void loadDataNum(int seat);
    // Frees it.
    void loadDataInitREF();
    void loadData(const XCAsObject* entry);
    // Null until the seat is numbered.
    XNodeJTGroupInfo* getGroupInfo() const { return _groupInfo; }
    bool isTaken() const { return !_playerUid.empty(); }

    // Of its side, which the scene tells before it fills the seats.
    bool isAttackSide = false;  // the player's own, also when it defends
    bool isManager = false;     // he is an officer of it

    void quitConfirmClick(bool yes, int tag) override;
    void searchCallBack2() override;

private:
    void sitDown();
    void askForCard();
    void searchCallBack(bool yes, int tag);
    void handelSAtt(XActionDefault* action);
    void handleS(XActionDefault* action);
    void handleQuitS();

    XNodeJTGroupInfo* _groupInfo = nullptr;  // a child of the figure
    int _seatNum = 0;
    int _baseAction = 0;  // of the figure while the seat is taken
    std::string _playerUid;
    std::string _tappedUid;  // a poll may bring another player while a question or window is open
};
