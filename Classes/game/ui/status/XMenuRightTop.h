#pragma once

#include "game/ui/common/control/XWq3MainButton.h"
#include "game/ui/window/XNodeProfilePage.h"

class XActionDefault;
class XNodeEnter_JTZB;

// The column of rewards and activities in the top right corner of every map. It also asks the server regularly for what the map
// shows of the world, and for a war of the player's legion.
class XMenuRightTop : public XNodeProfilePage {
    XL_LAYOUT(XMenuRightTop, XNodeProfilePage, "menu_right_top")
    bool init() override;

    XL_NODE(XLMenuItem, BtnFirstCharge)
    XL_NODE(XWq3MainButton, BtnOnline)    // the rewards of the server's opening
    XL_NODE(XWq3MainButton, BtnEveryDay)  // activities and vitality
    XL_NODE(XLMenuItem, BtnDaily)         // the helper
    XL_NODE(XLMenuItem, BtnRoulette)
    XL_NODE(XLMenuItem, BtnRouletteTwo)
    XL_NODE(XLMenuItem, BtnEveryTy)  // the activity of the day
    XL_NODE(XLMenuItem, BtnPL)       // the gift for new players
    XL_NODE(XLNode, NodePos)         // from where the place of the war's entrance is counted
    XL_HANDLER(buttonFirstRechangeClick)
    XL_HANDLER(buttonOnlineRewardClick)
    XL_HANDLER(buttonEveryDayClick)
    XL_HANDLER(buttonDailyClick)
    XL_HANDLER(buttonRouletteClick)
    XL_HANDLER(buttonEveryTyClick)
    XL_HANDLER(buttonPLClick)

    // The window of the first recharge calls this by name.
    XL_OPTIONAL_HANDLER(firstChargeObserverNotif)
    virtual void onlineRewardChargeObserverNotif();
    virtual void everyDayObserverNotif();
    virtual void updateOnlineReward();
    // Decides which buttons there are, and closes up the column.
    void refreshRightTop();

protected:
    void profileChanged() override { firstChargeObserverNotif(nullptr); }

private:
    void tickPerSecond1(float);
    bool offersDayActivity() const;
    bool offersNewPlayerGift() const;
    void handleActiveS(XActionDefault* action);
    void handleActiveS1(XActionDefault* action);

    void startPolls();
    void tickShowJT(float);
    void handleShowJTS(XActionDefault* action);
    void tickShowJT_ZB(float);
    void handleJtZb(XActionDefault* action);

    XNodeEnter_JTZB* _warEntrance = nullptr;  // a child of the layout
    int _rouletteMode = 0;                    // the tab that the button stands for, from 1
    bool _onlineGlows = false, _everyDayGlows = false;
};
