#include "game/ui/farm/seeds/XUIPlantSeedPanel.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPlantSeedPanel)

void XUIPlantSeedPanel::createList(const char* emptyMessage, XLMenuItem* button) {
    _table = XLTableView::createIn(getSeeds(), this, XLLocal::localized(emptyMessage));
    _table->setPadding(6);
    _table->getLabelEmpty()->setExactFontSize(20);
    _button = button;
    for (XLMenuItem* each : {getYesClick(), getBuyClick()}) each->setVisible(each == button);
    selectSeed(nullptr);
}

void XUIPlantSeedPanel::selectSeed(XCISeed* seed) {
    _seed = seed;
    _button->setEnabled(seed);
    const SeedDetails details{getSeedHead(),
                              getSeedName(),
                              getSeedLevel(),
                              getShuoMing(),
                              getMaturingTime(),
                              getPrice(),
                              {getText1(), getText2(), getText3()}};
    if (seed) details.showSeed(*seed, seed->getPrice());
    else details.hide();
}
