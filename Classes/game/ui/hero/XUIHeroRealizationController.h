#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

struct RealizationType;

// Lets a hero try to raise the growth of his command, force or intelligence. Some attempts of each day are free.
class XUIHeroRealizationController : public XUIPanelContoller {
    XL_PANEL(XUIHeroRealizationController, XUIPanelContoller, "hero_realization")
    using XUIPanelContoller::init;
    bool init() override;
    bool init(XPHero* hero);

    XL_VALUE(XPHero*, Hero)

    XL_NODE(XLMenuItem, ButtonRealization)
    XL_HANDLER(buttonTypeClicked)
    XL_HANDLER(buttonRealizationClicked)
    XL_HANDLER(buttonTenRealizationClicked)

    void viewDidLoad() override;
    void refreshUI() override;

protected:
    void profileChanged() override;
    virtual void realizationGoldComfirm(bool yes);

private:
    int freeAttempts(bool withVipLevel) const;
    void tenRealizationConfirm(bool yes);
    void startRealizationAction(bool ten);
    void startRealizationActionSuccessed(const RealizationType& type, float gain);

    const RealizationType* _type = nullptr;
    WeakPtr<XLNode> _effectLayer;
};
