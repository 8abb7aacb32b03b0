/*
 * Adds to the list of goods the production counter and the price of forcing, both renewed on
 * turning to a category and on a change of the profile. The page keeps the up-output choice, which
 * its rows read when they produce. It also sends the production of a whole category, once the
 * player has confirmed it. Both ways of producing share playProduction.
 */
#include "game/ui/workshop/XNodeWorkshopProduct.h"

#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/workshop/XModelProductUnit.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeWorkshopProduct)

bool XNodeWorkshopProduct::init() {
    if (!XNodeWorkshopPage::init()) return false;
    createList(getContainer());
    getCdLabel()->startTimer("GoodsProductionLocked", "GoodsProductionCD");
    getCdLabel()->setPosition(getCdPosNode()->getPosition());
    return true;
}

// The row gets the page itself, not the present choice, so it reads the choice anew at each
// production.
XModelGoodsUnit* XNodeWorkshopProduct::createRow() { return XModelProductUnit::create(this); }

void XNodeWorkshopProduct::refreshNode(int goodsType) {
    XNodeWorkshopPage::refreshNode(goodsType);
    refreshCounters();
}

void XNodeWorkshopProduct::profileChanged() {
    XNodeWorkshopPage::profileChanged();
    refreshCounters();
}

void XNodeWorkshopProduct::refreshCounters() {
    // Owning goods implies a profile, so it can be dereferenced here. Without goods the label
    // keeps the text it had.
    if (ownsAnyGoods()) getForceProductCostLabel()->setNumber(XUILogicManager::getUserFast()->getForceProductionGoodsMoney());
    // Made and allowed productions, as "3/10".
    getProductTimesLabel()->setString(XLLocal::localized_f("%d/%d", productionTimes(), productionTimesMax()));
}

void XNodeWorkshopProduct::playProduction(Node* place, std::function<void()> finished) {
    playEffect({.animation = "ui_texiao_shengchan", .sound = "yx_shengchang.mp3", .parent = place, .covers = true}, place,
               std::move(finished));
}

void XNodeWorkshopProduct::btnShowProductInfoClick(Ref* sender) { showHelp(sender); }

void XNodeWorkshopProduct::btnLvupProductClick(Ref* sender) {
    // Copies the toggle's own state instead of flipping the flag, so the two cannot drift apart.
    if (const auto* toggle = as<XLMenuItem>(sender)) _upOutputSelected = toggle->isSelected();
}

// ---------------------------------------------------------------- filling the whole category

void XNodeWorkshopProduct::btnOneKeyProductClick(Ref*) {
    XLPostConfirm(XLLocal::localized("是否使用一键生产将所有商品生产到满库存？（自动消除冷却和强制生产）"),
                  {this, &XNodeWorkshopProduct::confirmOneKey}, -1);
}

void XNodeWorkshopProduct::confirmOneKey(bool confirmed, int) {
    if (!confirmed) return;
    auto* action = XActionDefault::create<XCRGoodsSuperProduction>();
    // Read after the confirmation, so the choice at that moment counts.
    action->request()->setUpOutput(_upOutputSelected);
    // The type is the category here, 0 to 2, whereas a row's request carries Free or Forced in its
    // type.
    action->request()->setType(getGoodsType());
    action->setPopUpAtts(nullptr);  // only the server knows what it comes to
    // Plays over the whole page, with nothing to do afterwards: unlike a row, this shows no gain.
    action->send(this, [this] { playProduction(this, [] {}); });
}
