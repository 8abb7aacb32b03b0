/*
 * Writes prices, item texts and the trade button's caption into the nodes of a goods panel.
 */
#include "game/ui/common/goods/XNodePricedInfo.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodePricedInfo)

void XNodePricedInfo::setTradeCaption(XLMenuItem* button, const char* caption, bool isEnabled) {
    button->setString(XLLocal::localized(caption));
    button->setEnabled(isEnabled);
}

void XNodePricedInfo::showPrice(double price, std::string_view currency) {
    getPrice()->setString(roundedText(price));
    // The new picture becomes IconPrice, so that the next call replaces this one instead of a node
    // that is gone.
    setIconPrice(XLNodeUtil::replacePlaceholder(getIconPrice(), createPricePicture(currency)));
}

void XNodePricedInfo::showItem(const XCIItem& spec, Node* icon, int grade) {
    showIcon(icon);
    setTagNode(nameTag, spec.getName());
    // Grade 0 is shown as 1.
    setTagNode(levelTag, grade + 1);
    setTagNode(descriptionTag, spec.getDescription());
}
