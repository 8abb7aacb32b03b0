#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The next reward of a series in which each becomes due some time after the one before was taken.
class TimedRewardPanel : public XUIPanelContoller {
    XL_PANEL(TimedRewardPanel, XUIPanelContoller, "reward_online", dimmed)
    XL_NODE(XLLabelTTF, LabelHint)
    XL_NODE(XLMenuItem, TakeBtn)
    XL_HANDLER(btnTakeClick)
    void viewDidLoad() override;
    void minusTime(float);

protected:
    // Where the player stands in the series.
    struct Stage {
        std::string prizes;  // of all levels
        int level = 0;
        long long dueTime = 0;
        bool isFinished = false;
        int playerLevel = 0;  // by which the amounts grow, if they do
        bool operator==(const Stage&) const = default;
    };
    void profileChanged() override;
    virtual Stage getStage() const { return {}; }
    virtual void addCells(const std::string& /*amounts*/) {}
    virtual XActionDefault* createTakeAction(int /*level*/) const { return nullptr; }

private:
    void showStage();
    void showClock(float secondsLeft);
    void handleTakeS();

    Stage _stage;
    bool _isOver = false;  // nothing is left of the series
    XTickedCountdown _countdown;
    XLLabelTime* _clock = nullptr;  // a child of the layout
};

// One of the things that a timed reward consists of.
class TimedRewardCell : public XLXUINode {
    XL_LAYOUT(TimedRewardCell, XLXUINode, "reward_onlineCell")

protected:
    bool initWithPicture(Node* picture, const std::string& text);
};
