/*
 * Switches the window between a page of seeds and a page of fruits, and builds a new page at each
 * turn. The open page's tab is disabled, which marks it and keeps it from being pressed again.
 * Through lightTabOf a tab can also be lit or freed from outside.
 */
#include "game/ui/farm/seeds/XUIPlant_warehouse.h"

#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/seeds/WarehousePages.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPlant_warehouse)

bool XUIPlant_warehouse::init() {
    XUILogicManager::sharedManger()->setXUIPlant_warehouse(this);
    setTitle(XLLocal::localized("仓库"));
    return XLUIViewController::init();
}

void XUIPlant_warehouse::seedClicked(Ref*) { seedClicked2(); }

void XUIPlant_warehouse::fruitClicked(Ref*) { fruitClicked2(); }

void XUIPlant_warehouse::seedClicked2() { showPage<XNodePlant_warehouseSeed>(getSeedClick()); }

void XUIPlant_warehouse::fruitClicked2() { showPage<XNodePlant_warehouseFruit>(getFruitClick()); }

template <class Page>
void XUIPlant_warehouse::showPage(const XLMenuItem* tab) {
    for (XLMenuItem* each : {getSeedClick(), getFruitClick()}) {
        each->setDisabledImage(each->getSelectedImage());  // lit, and not grey
        each->setEnabled(each != tab);
    }
    // The old page goes first, so that Main holds one page at a time.
    getMain()->removeAllChildren();
    getMain()->addChild(Page::create());
}

void XUIPlant_warehouse::lightTabOf(const Node* page, bool isLit) {
    // Whatever is not the seed page counts as the fruit page, null included.
    const bool isSeeds = dynamic_cast<const XNodePlant_warehouseSeed*>(page);
    (isSeeds ? getSeedClick() : getFruitClick())->setEnabled(!isLit);
}

void XUIPlant_warehouse::postMsg(const std::string& message) { XWq3PopUpLabel::showReward(message); }
