#pragma once

#include "game/ui/forge/XNodeStrengthenBase.h"
#include "game/ui/forge/XUIItemsSelectorContorller.h"

// The forge's second page: lets chance change a piece's beatback, crit and decrease. The server has the new figures at once; the
// player may take them back until he turns to another piece or leaves.
class XNodeRefining : public XNodeStrengthenBase, public XUIItemsSelectorContorllerDelegate {
    XL_LAYOUT(XNodeRefining, XNodeStrengthenBase, "strengthen_refining")
    XL_HANDLER(buttonReiningTypeClicked)
    XL_HANDLER(buttonEquipSelectedClicked)
    XL_HANDLER(buttonReiningClicked)
    XL_HANDLER(buttonYesClicked)
    XL_HANDLER(buttonNoClicked)
    XL_NODE(XLMenuItem, ButtonYes)
    XL_NODE(XLMenuItem, ButtonNo)
    XL_NODE(XLMenuItem, ButtonReining)
    XL_NODE(XLMenuItem, ButtonSelectedEquip)

    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;
    void refreshRight() override;
    Array* selectorGetItems(XUIItemsSelectorContorller* selector) override;
    void selectorItemSelected(XUIItemsSelectorContorller* selector, Ref* item) override;

private:
    // The tags of their buttons.
    enum Way { Melting = 1, Normal, High, Special };

    void showPrices();
    void showMaterial();
    // Tells the player what he lacks.
    bool canPay() const;
    void actionReiningFinished(XActionDefault* action);
    void actionCancelFinished() { forgetResult(); }
    void forgetResult();

    Way _way = Normal;
    RefPtr<XPItem> _material;
};
