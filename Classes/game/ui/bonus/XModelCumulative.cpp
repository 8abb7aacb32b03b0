/*
 * Parses two configuration texts into reward tiers that a panel can list and draw. split pairs
 * totals and reward groups by position, and init turns the fields of a group into slots: fields 0
 * to 7 are resources, 8 and 9 are ids of items.
 */
#include "game/ui/bonus/XModelCumulative.h"

#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEquip.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

// The first fields of a tier: tokens, exploits, prestige, silver, grain, gold and the two crystals. The ids of items follow.
static constexpr int resourcePictures[] = {422, 421, 425, 420, 434, 424, 639, 640};
static constexpr int fieldCount = 10;

Array* XModelCumulative::split(const std::string& totals, const std::string& rewards) {
    const auto amounts = XLStringUtil::split(totals, '@'), groups = XLStringUtil::split(rewards, '|');
    Array* tiers = Array::create();
    for (size_t i = 0; i < std::min(amounts.size(), groups.size()); ++i) tiers->addObject(create(amounts[i], groups[i]));
    return tiers;
}

bool XModelCumulative::init(const std::string& total, const std::string& rewards) {
    _total = XLStringUtil::str2int(total);
    for (int i = 0; i < fieldCount; ++i) {
        const std::string field = textAt(rewards, '@', i);
        // Such fields take no slot, so a slot's index is not its field's.
        // "0@0@0@500@0@0@0@0@Equip-3@0" gives slot 0 for the silver and slot 1 for the item.
        if (field.empty() || field == "0" || field == "无") continue;
        if (i >= std::ssize(resourcePictures)) {
            _slots.push_back(itemSlot(field));
            continue;
        }
        const std::string amount = XLLabelNumber::int2strPerfect(XLStringUtil::str2int(field));
        _slots.push_back({"+" + amount, commonPicture(resourcePictures[i]), {}, nullptr});
    }
    return true;
}

XModelCumulative::Slot XModelCumulative::itemSlot(const std::string& id) {
    auto* spec = as<XCIItem>(XCItemSpecManager::sharedManager()->getItemForID(id));
    XPItem* item = spec ? XPItem::createWithItem(spec) : nullptr;
    // An unknown id keeps its slot and shows the id itself as text, without a picture.
    if (!item) return {id, nullptr, {}, nullptr};
    return {item->getName(), XIconCreator::getDefault()->getGraph(spec->getIcon()),
            as<XPEquip>(item) ? item->getColor() : Color3B{}, spec};
}
