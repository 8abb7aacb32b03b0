#pragma once

#include "game/model/mine/PersonalMineRecords.h"
#include "xlib/panel/XLUIViewController.h"

class XActionDefault;
class XCRStartPersonalMine;
class XPHero;

// Puts an idle private mine to work with the hero whom the picker has sent there. Each kind of mine has an heir.
class XUIMineStartPanel : public XLUIViewController {
    XL_CLASS(XUIMineStartPanel, XLUIViewController)
    XL_NODE(XLNode, HeroHead)
    XL_NODE(XLNode, MineMessage)
    XL_HANDLER(chooseHeroClicked)
    XL_HANDLER(startClicked)

    using XLUIViewController::init;
    // A plot of the present scene; false when that has no record.
    virtual bool init(int mineId);
    void viewDidLoad() override;

    // For the start from this window. The server hears of him only then.
    void setHero(XPHero* hero);

protected:
    struct Texts {
        const char *title = "", *description = "";
    };
    virtual Texts getTexts() const { return {}; }
    virtual void fillRequest(XCRStartPersonalMine* /*request*/) const {}

private:
    void serviceFinished(XActionDefault* answer);

    int _mineId = 0;
    RefPtr<XCPersonalMine> _mine;
};
