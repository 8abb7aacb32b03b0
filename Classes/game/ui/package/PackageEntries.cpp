/*
 * Builds the arrays that the package's lists show, and picks the card for the details of an entry.
 * The owned lists go through sortedModels, which filters one collection of the profile, wraps each
 * wanted record in an XPItem and sorts the result; the two shop lists keep the order of their
 * source. Entries are of mixed kinds, and createEntryCard tells them apart by type alone.
 */
#include "game/ui/package/PackageEntries.h"

#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/item/XNodeBoxInfo.h"
#include "game/ui/common/item/XNodeEquipeInfo.h"
#include "game/ui/common/item/XNodeInlayInfo.h"
#include "game/ui/package/PackageCards.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLStringUtil.h"

static XCUserProfile* profile() { return XUserProfileManager::sharedManager()->getUserProfile(); }

template <class Record>
static Array* sortedModels(XCItemsCollection* (XCUserProfile::*collection)() const, const auto& isWanted) {
    // Without a profile the result is an empty array and not null, so ownedGoods can append to it
    // unchecked.
    Array* models = Array::create();
    if (!profile()) return models;
    for (Record* record : objectsOf<Record>((profile()->*collection)()->getSource())) {
        // Null stands both for a record that is not wanted and for one that got no model, so the
        // sort below meets models only.
        if (XPItem* model = isWanted(*record) ? XPItem::createWithItem(record) : nullptr) models->addObject(model);
    }
    XLArrayUtil::sort(models, XPItem::sortEveryThingModelFunction);
    return models;
}

Array* spareEquipment(int part, const std::function<bool(const XCPEquip&, const XCIEquip&)>& isWanted) {
    return sortedModels<XCPEquip>(&XCUserProfile::getPEquips, [&](XCPEquip& piece) {
        const auto* spec = as<XCIEquip>(piece.getItemSpec());
        // A piece with a hero's name is worn and left out. isWanted comes last, so it gets a
        // specification that is not null; an empty function means no further condition, and
        // calling it would throw.
        return spec && spec->getPartId() == part && piece.getHeroName().empty() && (!isWanted || isWanted(piece, *spec));
    });
}

Array* ownedGems(int type) {
    return sortedModels<XCPInlayItem>(&XCUserProfile::getPInlayItems, [type](XCPInlayItem& gem) {
        const auto* spec = as<XCIInlayItem>(gem.getItemSpec());
        return spec && spec->getType() == type;
    });
}

Array* ownedGoods() {
    Array* goods = sortedModels<XCPShopGood>(&XCUserProfile::getPShopGoods, [](XCPShopGood&) { return true; });
    // The boxes are sorted by themselves, so they follow the goods and do not mix with them.
    goods->addObjectsFromArray(sortedModels<XCPBox>(&XCUserProfile::getPBoxs, [](XCPBox&) { return true; }));
    if (profile() && profile()->getPearl() > 0) goods->addObject(String::create(pearlEntry));
    return goods;
}

Array* silverOffers(int part) {
    constexpr int soldForSilver = 1;
    Array* offers = Array::create();
    for (XCIEquip* spec : objectsOf<XCIEquip>(XCItemSpecManager::sharedManager()->getItemsForGroupID("IEquip"))) {
        if (spec->getSaleType() == soldForSilver && spec->getPartId() == part) offers->addObject(XPItem::create(spec));
    }
    return offers;
}

Array* goldOffers(int part) {
    Array* offers = Array::create();
    const XCustomProfile* custom = XUserProfileManager::sharedManager()->getCustomProfile();
    for (XCShopEquip* offer : objectsOf<XCShopEquip>(custom ? custom->getShopEquips()->getSource() : nullptr)) {
        // The offers go in as they are and not as XPItem: by this type XUIPackageController::buy
        // tells gold from silver.
        if (offer->getPartId() == part) offers->addObject(offer);
    }
    return offers;
}

// "Equip-10203": gems have the numbers from 10000 on.
static bool isGem(const XCShopEquip& offer) {
    constexpr size_t numberStart = 6, longestNumber = 10;
    const std::string id = offer.getId();
    // The size is checked first because substr throws when it starts behind the end. "Equip-10203"
    // gives 10203, a gem; "Equip-9999" gives 9999, a piece of equipment.
    return id.size() > numberStart && XLStringUtil::str2int(id.substr(numberStart, longestNumber)) >= 10000;
}

XNodeItemInfo* createEntryCard(Ref* entry) {
    if (auto* box = as<XPBox>(entry)) return XNodeBoxInfo::create(box);
    if (auto* equip = as<XPEquip>(entry)) return XNodeEquipeInfo::create(equip);
    if (auto* gem = as<XPInlayItem>(entry)) return XNodeInlayInfo::create(gem);
    if (auto* offer = as<XCShopEquip>(entry)) {
        if (isGem(*offer)) return XNodeShopEquipInlayInfo::create(offer);
        return XNodeEquipeInfo::create(offer);
    }
    if (auto* good = as<XPShopGood>(entry)) return XNodeShopGoodInfo::create(good);
    // The general XPItem has to come after the narrower models, which it would match too. What is
    // left is shown from its specification.
    if (auto* item = as<XPItem>(entry)) return XNodeEquipeInfo::create(as<XCIEquip>(item->getIModel()));
    if (auto* talent = as<XCAsObject>(entry)) return XNodePackageTalentInfo::create(talent);
    if (auto* key = as<String>(entry)) return XNodeShopUserInfo::create(key->getText());
    return nullptr;
}
