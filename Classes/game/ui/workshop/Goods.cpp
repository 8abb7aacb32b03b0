/*
 * Finds the workshop's goods in the specification group "IGoods", and the player's own among the
 * records of his profile. Categories go by the number within an id, whereas goodsAt and
 * ownedGoodsAt go by a place counted from 0. Without a profile the player owns nothing and has
 * produced 0 times.
 */
#include "game/ui/workshop/Goods.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/equipment/XCGGemDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

static Array* goodsGroup() { return XCItemSpecManager::sharedManager()->getItemsForGroupID("IGoods"); }

// Takes the part after the first dash: "Goods-8" gives 8.
static int numberOf(std::string_view goodsId) { return intAt(goodsId, '-', 1); }

static bool isAuxiliaryOnOffer(int number) {
    // The offers are ids joined by '@': with "Goods-8@Goods-12", 8 and 12 are on offer and 9 is
    // not.
    const std::string offers = XGlobalDefinition::sharedInstance()->getGemDefinition()->getAuxiliaryInlays();
    return std::ranges::any_of(XLStringUtil::split(offers, '@'), [=](const std::string& id) { return numberOf(id) == number; });
}

static bool isInCategory(int number, int category) {
    switch (category) {
        case 0: return number >= 1 && number <= 3;
        case 1: return number >= 4 && number <= 7;
        // The last range is filtered as well: 9 is in category 2 only while it is on offer, and
        // otherwise in none.
        case 2: return number >= 8 && number <= 19 && isAuxiliaryOnOffer(number);
        default: return false;
    }
}

Array* allGoods() {
    Array* all = Array::create();
    if (!goodsGroup()) return all;
    for (Ref* each : *goodsGroup()) {
        // Leaves out entries of other types, so that goodsOfCategory can use its casts without a
        // test.
        if (as<XCIGoods>(each)) all->addObject(each);
    }
    return all;
}

Array* goodsOfCategory(int category) {
    Array* listed = Array::create();
    for (Ref* each : *allGoods()) {
        if (isInCategory(numberOf(as<XCIGoods>(each)->getId()), category)) listed->addObject(each);
    }
    return listed;
}

// Counts in the unfiltered group, where an entry of another type would take up a place too.
XCIGoods* goodsAt(int index) { return objectAt<XCIGoods>(goodsGroup(), index); }

XCPGoods* ownedGoodsAt(int index) {
    // Also covers a missing profile, which the loop below would otherwise dereference.
    if (!ownsAnyGoods()) return nullptr;
    // Place 0 is "Goods-1". The long long keeps the sum from overflowing, whatever the index.
    const std::string id = "Goods-" + std::to_string(index + 1LL);
    for (Ref* each : *XUILogicManager::getUserFast()->getPGoodss()->getSource()) {
        if (auto* goods = as<XCPGoods>(each); goods && goods->getGoodsId() == id) return goods;
    }
    return nullptr;
}

bool ownsAnyGoods() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    return profile && profile->getPGoodss()->count() > 0;
}

int productionTimes() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    return profile ? profile->getProductionGoodsTimes() : 0;
}

int productionTimesMax() { return XGlobalDefinition::sharedInstance()->getWorkShopDefinition()->getProductionTimesMax(); }
