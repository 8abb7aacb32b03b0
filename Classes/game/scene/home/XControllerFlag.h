#pragma once

#include "game/scene/map/XController.h"
#include "xlib/widget/XLLabelTTF.h"

class XUserProfileNotif;

// The flag of the lord to whom the player pays tribute. Who has none sees no flag. A tap offers the revolt.
class XControllerFlag : public XController {
    XL_CLASS(XControllerFlag, XController)
    void ready() override;
    void refresh() override;
    void clicked() override;
    void ctrlWillRemove() override;

    virtual void attChangeNotify(XUserProfileNotif*) { refresh(); }
    virtual void attackConfirm(bool yes, int);
    // Says what is missing.
    bool canAttackLord() const;
    XLLabelTTF* getLabelName();

private:
    XLLabelTTF* _labelName = nullptr;
    std::string _question;
};
