/*
 * Declares the observation page, whose button handler leads through three private steps, from
 * request to answer to result, while a profile change redraws the count.
 */
#pragma once

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/window/XNodeProfilePage.h"

class XActionDefault;

// The lord walks among his people, and the server tells what he meets there.
class XNodeHouseObserve : public XNodeProfilePage {
    XL_LAYOUT(XNodeHouseObserve, XNodeProfilePage, "farmhouse_observe")
    using XNodeProfilePage::init;
    bool init() override;

    XL_HANDLER(buttonObserveClicked)
    XL_NODE(XWq3LabelCDTime, LabelCDTime)
    XL_NODE(XLLabelTTF, LabelTimes)

    virtual void refreshUI();

protected:
    void profileChanged() override { refreshUI(); }

private:
    void buttonObserveClickedLate();
    void actionSuccessed(XActionDefault* action);
    // Takes plain values and not the action, since it runs after the effect.
    void actionSuccessedLate(const std::string& eventId, int pearls);
};
