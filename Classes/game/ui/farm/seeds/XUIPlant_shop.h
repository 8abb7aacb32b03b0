#pragma once

#include "game/ui/farm/seeds/SeedRules.h"
#include "game/ui/farm/seeds/XUIPlantSeedPanel.h"

// Sells seeds for silver, and unlocks those that need gold or a card first.
class XUIPlant_shop : public XUIPlantSeedPanel {
    XL_CLASS(XUIPlant_shop, XUIPlantSeedPanel)
    XL_NODE(XLLabelTTF, ShuoMingAdd)
    XL_HANDLER(buyClicked)

    using XUIPlantSeedPanel::init;
    bool init() override;
    void viewDidLoad() override;
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;

private:
    void bindConfirm1(bool yes);  // to buy a card
    void bindConfirm2(bool yes);  // to pay gold

    SeedRights _rights;  // by which the padlocks are drawn
};
