#include "game/scene/plots/XToolbarPlots.h"

#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/status/XMenuStatus.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XToolbarPlots)

static float toolbarScale() { return XLMultiResolutionManager::sharedManager()->scaleXLToolbar(); }

void XToolbarPlots::addStatusMenu() {
    _menu = XMenuStatus::create();
    setAllVisible({_menu->getMenuRightBottom(), _menu->getBtnMainTask(), _menu->getGrahExclamation()}, false);
    _menu->shiftTicker({0, 32});  // off the first row of plots
    addChild(_menu);
}

void XToolbarPlots::hideTopRightMenu() {
    setAllVisible({_menu->getMenuRightTop()}, false);
    _menu->shiftTicker({60, 82});
}

void XToolbarPlots::addBar(XNodePlotBar* bar) {
    _bar = bar;
    bar->setScale(toolbarScale());
    bar->setPosition(getContentSize().width - std::trunc(bar->getLayoutRoot()->getContentRect().size.width) * toolbarScale(), 0);
    addChild(bar);
}

void XToolbarPlots::addOwnerTitle(const char* format, const XNodeOwnerBadge* owner) {
    constexpr int titlePicture = 363;
    XLGraph* title = commonPicture(titlePicture);
    if (!title) return;
    title->setString(XLLocal::localized_f(format, owner ? owner->getOwnerName().c_str() : ""));
    title->setStringColor({255, 255, 255});
    title->getLabelTTF()->setExactFontSize(20);
    title->fitCaption();
    title->setPosition(getContentSize().width / 2, getContentSize().height * 0.86f);
    title->setScale(toolbarScale());
    addChild(title);
}
