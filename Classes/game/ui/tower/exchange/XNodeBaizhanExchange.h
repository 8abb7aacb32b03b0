#pragma once

#include "game/model/view/XPEquip.h"
#include "game/ui/tower/exchange/XNodeBaizhanGrid.h"

// The exchange of a server that draws no lists: a row for each of four parts, with the pieces whose specification says that
// crystals buy them. No tab of the tower shows it at present.
class XNodeBaizhanExchange : public XNodeBaizhanGrid {
    XL_CLASS(XNodeBaizhanExchange, XNodeBaizhanGrid)
    using XNodeBaizhanGrid::init;
    bool init() override;

    XL_HANDLER(buttonDressEquip)

private:
    void initItems();
    void addPartID(int partId);
    void refreshUI();
    void choose(int index) override;
    void buttonExchangeClicked(Ref* sender) override;

    std::vector<RefPtr<XPEquip>> _equips;  // for each unit; null where a row is short
    RefPtr<XPEquip> _chosen;
};
