/*
 * Fills the seed list, shows one of the two buttons, and keeps that button and the details in step
 * with the selected seed.
 */
#include "game/ui/farm/seeds/XUIPlantSeedPanel.h"

#include "game/ui/farm/seeds/SeedCells.h"

XL_REGISTER(XUIPlantSeedPanel)

void XUIPlantSeedPanel::createList(const char* emptyMessage, XLMenuItem* button) {
    _table = createTileList(getSeeds(), this, emptyMessage);
    _button = button;
    for (XLMenuItem* each : {getYesClick(), getBuyClick()}) each->setVisible(each == button);
    // Comes last because selectSeed uses _button; null hides the details and disables it.
    selectSeed(nullptr);
}

void XUIPlantSeedPanel::selectSeed(XCISeed* seed) {
    _seed = seed;
    _button->setEnabled(seed);
    const SeedDetails details = SeedDetails::ofSeeds(*this);
    if (seed) details.showSeed(*seed, seed->getPrice());
    else details.hide();
}
