/*
 * Puts a sign on a page under a fixed tag, by which removeFrom finds it and showOn replaces an
 * earlier one, so that signs do not pile up.
 */
#include "game/world/popup/XNodeRetry.h"

XL_REGISTER(XNodeRetry)

static constexpr int retryTag = 1112;

void XNodeRetry::showOn(Node* page, std::function<void()> askAgain) {
    constexpr int aboveAll = 1000;
    removeFrom(page);
    XNodeRetry* retry = create();
    retry->_askAgain = std::move(askAgain);
    retry->setAnchorPoint(XL_HCENTER_VCENTER);
    page->addChild(retry, aboveAll, retryTag);
    // Placed only after addChild, since the position is relative to the parent.
    XLNodeUtil::setPositionRelativeParent(retry, {}, XL_HCENTER_VCENTER);
}

void XNodeRetry::removeFrom(Node* page) { page->removeChildByTag(retryTag); }

void XNodeRetry::retryClicked(Ref*) {
    const RefPtr<Ref> self = this;  // it goes when the question is out
    _askAgain();
}
