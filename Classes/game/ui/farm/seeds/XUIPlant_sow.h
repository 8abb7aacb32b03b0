#pragma once

#include "game/ui/farm/seeds/XUIPlantSeedPanel.h"

class XActionDefault;

// Chooses the seed of the warehouse that taps on empty plots will sow.
class XUIPlant_sow : public XUIPlantSeedPanel {
    XL_CLASS(XUIPlant_sow, XUIPlantSeedPanel)
    XL_HANDLER(yesClicked)

    using XUIPlantSeedPanel::init;
    bool init() override;
    // This plot is sown at once.
    virtual bool init(int plantId);
    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void serviceFinishedSow(XActionDefault* answer);

    int _plantId = -1;
};
