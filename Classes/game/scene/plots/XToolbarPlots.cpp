/*
 * Puts a plot toolbar together from parts that an heir adds one by one. addStatusMenu has to come
 * before hideTopRightMenu and addBar, which use _menu without a check. Lengths in layout units are
 * multiplied by toolbarScale for positions here, and divided by it for the menu.
 */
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
    setAllVisible({_menu->getMenuRightBottom()}, false);
    _menu->hideMainTask();
    _menu->raiseTicker();
    addChild(_menu);
}

void XToolbarPlots::hideTopRightMenu() {
    setAllVisible({_menu->getMenuRightTop()}, false);
    _menu->raiseTicker();
}

void XToolbarPlots::addBar(XNodePlotBar* bar) {
    _bar = bar;
    bar->setScale(toolbarScale());
    // In a toolbar 1000 wide at scale 1.5, a bar of 300.7 stands at 1000 - 300 * 1.5 = 550, and
    // the chat ends at 550 / 1.5, about 367.
    bar->setPosition(getContentSize().width - std::trunc(bar->getLayoutRoot()->getContentRect().size.width) * toolbarScale(), 0);
    addChild(bar);
    _menu->endChatAt(bar->getPositionX() / toolbarScale());
}

void XToolbarPlots::addOwnerTitle(const char* format, const XNodeOwnerBadge* owner) {
    constexpr int titlePicture = 363;
    XLGraph* title = commonPicture(titlePicture);
    if (!title) return;
    title->setString(XLLocal::localized_f(format, owner ? owner->getOwnerName().c_str() : ""));
    title->setStringColor({255, 255, 255});
    title->getLabelTTF()->setExactFontSize(20);
    title->fitCaption();
    title->setScale(toolbarScale());
    // In the corner that the hidden menu leaves free, and below the ticker where that reaches so far.
    const float left = getContentSize().width / toolbarScale() - title->getContentSize().width;
    title->setAnchorPoint(XL_RIGHT_TOP);
    // At a width of 1200 and scale 1.5, a title 200 wide begins at 800 - 200 = 600. If the ticker
    // ends before that, the title hangs 4 below the top, otherwise 44.
    title->setPosition(Vec2(getContentSize()) - Vec2{4, left > XMenuStatus::tickerEnd ? 4.0f : 44.0f} * toolbarScale());
    addChild(title);
}
