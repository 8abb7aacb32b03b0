/*
 * Holds the two pages of the workshop and shows one of them for the chosen category. The tabs,
 * setTag and the change button all lead to showPage, which also refreshes the page it shows.
 * Category and kind of page are kept apart, so changing between making and exchanging stays in the
 * same category.
 */
#include "game/ui/workshop/XUIWorkshopController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/equipment/XCGGemDefinition.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIWorkshopController)

bool XUIWorkshopController::init() {
    if (!XUIPanelContoller::init()) return false;
    setTitle(XLLocal::localized("作坊"));
    return true;
}

void XUIWorkshopController::viewDidLoad() {
    setProductPanel(XNodeWorkshopProduct::create());
    setExchangePanel(XNodeWorkshopExchange::create());
    if (!getProductPanel() || !getExchangePanel()) return;
    getXuiNode()->addChild(getProductPanel());
    getXuiNode()->addChild(getExchangePanel());
    // Settles which tabs are visible before setTag relies on it.
    profileChanged();
    setTag(_categoryTag);
}

void XUIWorkshopController::profileChanged() {
    const XCGGemDefinition* gems = XGlobalDefinition::sharedInstance()->getGemDefinition();
    getButtonMianYi()->setVisible(gems->getOpenMianYiInlays());
    getButtonFuZu()->setVisible(gems->getOpenAuxiliaryInlays());
    // The open category may just have lost its tab; the window then turns to category 0.
    if (!tab(_categoryTag)->isVisible()) setTag(0);
}

void XUIWorkshopController::setTag(int tag) {
    XUIPanelContoller::setTag(tag);
    XLMenuItem* button = tab(tag);
    if (!button) return;
    // A hidden tab leads to tab 0, which must itself stay visible for this call to end.
    if (!button->isVisible()) return setTag(0);
    // Takes the path of a tap, so that category and page follow the tag.
    btnSwitchClick(button);
    button->selected();
}

void XUIWorkshopController::btnSwitchClick(Ref* sender) {
    if (const auto* tab = as<Node>(sender)) _categoryTag = tab->getTag();
    showPage();
}

void XUIWorkshopController::changeButtonClicked(Ref*) {
    _showsExchange = !_showsExchange;
    showPage();
}

void XUIWorkshopController::showPage() {
    XNodeWorkshopPage *shown = getProductPanel(), *hidden = getExchangePanel();
    if (!shown || !hidden) return;
    if (_showsExchange) std::swap(shown, hidden);
    // The button names the page it leads to, not the one shown.
    getButtonChange()->setString(XLLocal::localized(_showsExchange ? "生  产" : "交  换"));
    hidden->setVisible(false);
    shown->setVisible(true);
    // The hidden page is not turned to the category now, but when it is next shown.
    shown->refreshNode(_categoryTag);
}
