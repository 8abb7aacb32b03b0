#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// What both roulettes are: a wheel of ten prizes. The server has told beforehand where the pointer will stop, and hears of the
// draw only when it has stopped there.
class RoulettePage : public XNodeProfilePage {
    XL_LAYOUT(RoulettePage, XNodeProfilePage, "luopan")
    using XNodeProfilePage::init;
    bool init() override;

    XL_NODE(XLMenuItem, Luopanzhizhen)     // the pointer
    XL_NODE(XLLabelTTF, LabelCDTime)       // the free draws, or the cool-down
    XL_NODE(XLLabelTTF, LabelAllCDTime)    // until the activity ends
    XL_NODE(XLLabelTTF, LabelShortCDTime)  // until the short roulette opens
    XL_NODE(XLNode, Container)             // of the description
    XL_HANDLER(buttonComfirmClicked)

    virtual void refreshUI();
    // Every second.
    virtual void updateCD(float) {}
    // Every frame of a spin.
    virtual void updateZZ(float);
    virtual void stopLP();

protected:
    // Under which the state tells of this roulette.
    struct Keys {
        const char *description = "", *stopSector = "", *secondsLeft = "", *prizes = "";
    };
    static constexpr Color3B alertColor{231, 31, 25};

    virtual bool isLong() const { return true; }
    virtual Keys getKeys() const { return {}; }
    virtual void readState(const XCAsObject&) {}
    virtual bool isOpenNow() const { return true; }
    // False when the next draw is free; otherwise the player has been asked, or told that he has too little.
    virtual bool askForGold() { return false; }
    virtual void bindConfirm(bool yes);

    // A draw is free while he has made no more than the threshold.
    static int countFreeDraws(int threshold, int made);
    // Whether the last draw has won the next one.
    bool& hasWonDraw() const;
    void offerDraw(int cost, const std::string& question, const std::string& tooPoor);
    void showFreeDraws(int count);
    // False when the activity had ended before.
    bool tickActivity();

    XTickedCountdown _activity;

private:
    void loadLP();
    void initContaniner();
    void startSpin();
    void handleActiveS(XActionDefault* action);
    void askForState();
    void showState(XActionDefault* answer);

    int _stopSector = 0;
    float _angle = 0, _speed = 0;  // degrees, and degrees a frame
    bool _isIdle = true, _isActivityOpen = true, _wasRefused = false;
};
