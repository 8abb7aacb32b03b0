#pragma once

#include "game/model/user/CoolDowns.h"
#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

// Opens where the player runs into a cool-down: counts it down, and ends it at once for gold.
//
//     XUICoolingTimeController::create(CoolDown::Taxes)->showByDefaultAnim();
//
// The index says which of the builders' queues is meant; other kinds have none.
class XUICoolingTimeController : public XUIPanelContoller {
    XL_PANEL(XUICoolingTimeController, XUIPanelContoller, "queue_cooling_time_clear")
    static constexpr int noIndex = -1;
    using XUIPanelContoller::init;
    virtual bool init(int type, int index = noIndex);

    // With a switch by which the player lets his level-ups pay from now on without this panel.
    static XUICoolingTimeController* createWithClearNeedButton(int type, int index = noIndex) {
        return makeWith<XUICoolingTimeController>(&XUICoolingTimeController::initWithClearNeedButton, type, index);
    }
    virtual bool initWithClearNeedButton(int type, int index = noIndex);

    XL_HANDLER(buttonConfirmClicked)
    XL_NODE(XLGraph, IconGraph)
    XL_NODE(XWq3LabelCDTime, LabelCDTime)
    XL_NODE(XLLabelTTF, LabelGold)
    XL_NODE(XLLabelTTF, LabelDes)
    XL_OPTIONAL_NODE(XLMenuItem, ButtonClearNeedConfirm)
    XL_OPTIONAL_HANDLER(buttonClearNeedConfirmClicked)

    void viewDidLoad() override;
    using XUIPanelContoller::refreshUI;
    virtual void refreshUI(float elapsed);

private:
    // Names the cool-down, with its picture, and starts the clock.
    void fillString();
    float getRestSeconds() const;
    void actionSuccessed();
    void close();

    const CoolDown* _coolDown = nullptr;  // null for an unknown type
    int _index = noIndex, _price = 0;
};
