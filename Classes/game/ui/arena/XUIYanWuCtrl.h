#pragma once

#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLWaiting.h"

class XActionDefault;

// The drill arena of Luoyang: a ladder on which the player takes the place of whom he beats, and is rewarded by his rank. After
// a fight the world map opens a new one.
class XUIYanWuCtrl : public XUIPanelContoller {
    XL_PANEL(XUIYanWuCtrl, XUIPanelContoller, "yanwu_main", dimmed)
    XL_NODE(XLLabelTTF, Label1)  // before the count of free challenges or the price
    XL_NODE(XLLabelTTF, Label2)  // and behind it
    XL_NODE(XLLabelTTF, CurRankLabel)
    XL_NODE(XLLabelTTF, TopRankLabe)
    XL_NODE(XWq3LabelCDTime, LabelCD)      // of the reward
    XL_NODE(XWq3LabelCDTime, ChanLabelCD)  // of the challenge
    XL_NODE(XLMenuItem, TakeBtn)
    XL_NODE(XLNode, ScrollContainerL)
    XL_NODE(XLNode, ScrollContainerR)
    XL_NODE(XLNode, RecPos)
    XL_NODE(XLLabelTTF, TipLabel)
    XL_HANDLER(btnTakeClick)

    void viewDidLoad() override;

protected:
    void profileChanged() override;

private:
    void handleChangeTarget(XActionDefault* action);
    void handleFailure();
    void handleTakeS();

    void showLadder(const Array* lords);
    void showFreeChallenges(const XCAsObject* arena);
    void showTargets(const Array* lords);
    void refreshYanWuRwards(const Array* rewards);
    void refreshYanWuRec(const Array* records);
    XLLabelTTF* addText(const std::string& text, const Size& box, Vec2 leftMiddle);
    void addPicture(int number, Vec2 centre);

    XLWaiting _waiting;
    bool _isTaking = false;
};
