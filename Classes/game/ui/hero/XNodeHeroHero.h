#pragma once

#include "game/ui/hero/XNodeHeroBase.h"
#include "xlib/widget/XLLabelTTF.h"

// The first page of the hero window: the troops that a hero leads, and his advancement, transfer and rebuilding.
class XNodeHeroHero : public XNodeHeroBase {
    XL_LAYOUT(XNodeHeroHero, XNodeHeroBase, "hero_hero")

    XL_NODE(XLMenuItem, ButtonAdvanced)
    XL_NODE(XLMenuItem, ButtonTrans)
    XL_NODE(XLMenuItem, ButtonRebuilt)
    XL_NODE(XLLabelTTF, LabelRebuiltCount)
    XL_NODE(XLLabelTTF, LabelTransLevel)
    XL_NODE(XLNode, NodeArmySprite)
    XL_NODE(XLNode, NodeBottom)
    XL_NODE(XLNode, NodeExclusive)
    XL_NODE(XLNode, ContainerContent)  // of the troops' description
    XL_HANDLER(buttonAdvancedClicked)
    XL_HANDLER(buttonTransferClicked)
    XL_HANDLER(buttonRebuiltClicked)

    virtual void refreshAll();

    void onEnter() override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void profileChanged() override;
    void refreshHeroArmyInfo();
    // Also what each of them needs.
    void refreshButtonState();
    void setLabelWithTag(int tag, const std::string& text) { getXuiNode()->tsetString(tag, text); }
    void rebuiltControllerHided(Ref* panel);
    template <class Request>
    void sendFor(XPHero* hero, const std::string& announcement);
};
