#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLMenuItem.h"

// The card of a hero who is for sale, with the button that buys him.
class XNodeHeroInfo : public XNodeProfilePage {
    XL_LAYOUT(XNodeHeroInfo, XNodeProfilePage, "hero_property")

    // Once for each card.
    void loadData(XPHero* hero);
    XL_VALUE(XPHero*, DataObj)

    XL_OPTIONAL_NODE(XLNode, ClipZone)
    XL_NODE(XLLabelTTF, ItemName)
    XL_NODE(XLLabelTTF, ItemVocation)
    XL_NODE(XLLabelTTF, ItemSkill)
    XL_NODE(XLLabelTTF, ItemSkillDescript)
    XL_NODE(XLLabelTTF, ItemPrice)
    XL_NODE(XLMenuItem, TradeButton)
    XL_HANDLER(buttonTradeClicked)

private:
    void profileChanged() override;
    void showOffer(const XCIHero& spec);
    void handleS();
    void showAsOwned();
};
