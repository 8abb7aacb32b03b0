#pragma once

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "xlib/widget/XLMenuItem.h"

// A cell of the queue window. It draws nothing itself: it takes over a label and a button of the window's layout, follows one
// cool-down with them, and leads to what is waited for.
class XQueueTopUnit : public Node {
public:
    static XQueueTopUnit* create() { return make<XQueueTopUnit>(); }
    // The index counts taxes, enhancing, training and battle. The label must be centred on its position.
    void ready(int index, XLLabelTTF* label, XLMenuItem* button);

    XL_LIVE(XLUIViewController, Window)  // gives way to what the cell opens
    XL_VALUE(XLLabelTTF*, LabelNumber)   // what shows while nothing counts down
    XL_VALUE(XWq3LabelCDTime*, LabelCD)

    virtual void buttonClicked(Ref* sender);
    virtual void refreshUI(float elapsed);

protected:
    static constexpr int noIndex = -1;
    // Puts the countdown in the label's place, and refreshes from now on.
    void watch(int kind, int index, XLLabelTTF* label);
    void showTimeOrIdle(bool isLocked);

    RefPtr<XCUserProfile> _profile;

private:
    bool isLocked() const;
    void enterInstanceConfirm(bool yes, int tag);

    int _kind = 0;
    XUIControllerCreator::Type _destination{};
};
