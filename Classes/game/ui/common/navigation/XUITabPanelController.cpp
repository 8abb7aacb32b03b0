/*
 * Switches one content container between pages, one for the current tab. A tap first asks
 * canOpenByTag, then sets the tab and calls refreshUI, which removes or hides the old page and
 * finds or makes the next. The pointer to the shown page is what lightTabOf and windowOfPage
 * compare with, so a page that is no longer shown can neither change the light nor find its
 * window.
 */
#include "game/ui/common/navigation/XUITabPanelController.h"

#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/reflect/XLReflection.h"

XL_REGISTER(XUITabPanelController)

// Pages carry the tag of their tab times this.
static constexpr int pageTagStep = 100;

bool XUITabPanelController::init(const std::string& xuiName, const std::string& title, bool dimmed) {
    if (!XUIPanelContoller::init(xuiName, XLBundleDir::Xui, dimmed)) return false;
    setTitle(title);
    // A subclass that wants to keep its pages must clear this after init, since init sets it.
    setRemoveOld(true);
    return true;
}

void XUITabPanelController::viewDidLoad() {
    if (getCurTag() != 0) lightTab(true);  // the layout has chosen the first one
    refreshUI();
}

void XUITabPanelController::lightTabOf(const Node* page, bool isLit) {
    if (!_page || page != _page) return;
    // Remembered so that a refused tap on another tab can restore the same light.
    _isPageOutdated = !isLit;
    lightTab(isLit);
}

void XUITabPanelController::lightTab(bool isLit) {
    XLMenuItem* button = getXuiNode() ? getXuiNode()->tgetXLMenuItem(getCurTag(), true) : nullptr;
    if (button) button->setSelected(isLit);
}

void XUITabPanelController::buttonTabButtonClicked(Ref* sender) {
    auto* button = as<XLMenuItem>(sender);
    if (!button) return;
    if (!canOpenByTag(button->getTag())) {
        button->setSelected(false);
        // The current tab has not changed, so its light returns, unless its page had put it out.
        return lightTab(!_isPageOutdated);
    }
    setCurTag(button->getTag());
    refreshUI();
}

bool XUITabPanelController::canOpenByTag(int tag) {
    if (tag < 0 || tag >= static_cast<int>(m_CtrlTypes.size())) return true;
    return XUIControllerCreator::sharedCreator()->canOpen(XUIControllerCreator::Type(m_CtrlTypes[tag]), true);
}

void XUITabPanelController::refreshUI() {
    XUIPanelContoller::refreshUI();
    if (!getContentContainer()) return;
    _isPageOutdated = false;
    const int pageTag = getCurTag() * pageTagStep;
    if (_page && getRemoveOld()) keepForFrame(_page.get())->removeFromParent();
    else if (_page) _page->setVisible(false);

    Node* known = getRemoveOld() ? nullptr : getContentContainer()->getChildByTag(pageTag);
    _page = known ? known : doCreateNode();  // it may ask for its window as soon as it is added
    if (known) known->setVisible(true);
    else if (_page) getContentContainer()->addChild(_page, 0, pageTag);
    // Null for a page made just now, so only a kept one reloads, and only if it is outdated.
    if (auto* page = as<XNodeProfilePage>(known); page && page->isOutdated()) page->reload();
}

Node* XUITabPanelController::doCreateNode() {
    if (getCurTag() < 0 || getCurTag() >= static_cast<int>(m_NodeClasses.size())) return createNodeWithTag(getCurTag());
    return XLReflection::create<Node>(m_NodeClasses[getCurTag()]);
}

XUITabPanelController* XUITabPanelController::windowOfPage(Node* page) {
    const XLUIView* view = openViewOf(page);
    auto* window = view ? as<XUITabPanelController>(view->getContoller()) : nullptr;
    return window && window->_page == page ? window : nullptr;
}
