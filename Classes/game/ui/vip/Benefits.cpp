/*
 * Shows server text in a scrolling area and picks the title, text and picture of a card by its
 * days: 7 is the week card, and everything else, such as 30 or 90, is treated as a month card.
 */
#include "game/ui/vip/Benefits.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/recharge/XCGShortVipDefinition.h"
#include "game/ui/common/control/ScrollingText.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLStringUtil.h"

void showBenefits(Node* container, const std::string& text) {
    showScrollingText(container, XLStringUtil::replace(text, "</br>", "\n"), 20);
}

void showCardBenefits(Node* container, int days) {
    const XCGShortVipDefinition* cards = XGlobalDefinition::sharedInstance()->getShortVipDefinition();
    std::string text;
    // The definition holds the text in Base64, so the line breaks can be replaced only after
    // decoding.
    XLBase64::decodeAndFixUTF8(days == weekCardDays ? cards->getDescribe_weekBase64() : cards->getDescribe_monthBase64(), text);
    showBenefits(container, text);
}

std::string cardTitle(int days) { return XLLocal::localized(days == weekCardDays ? "周卡福利" : "月卡福利"); }

XLGraph* createCardPicture(int days) {
    static constexpr int weekPicture = 842, monthPicture = 841;
    return commonPicture(days == weekCardDays ? weekPicture : monthPicture);
}
