/*
 * Wraps records in the view class that fits them, draws their framed icons and decides the order
 * of mixed lists. The card lists filter only their first collection before everything goes to
 * createWithModels. For sorting, sortEveryThingModelFunction looks for a kind that both entries
 * share and leaves the answer to that kind's comparison; equipment, heroes and items are turned
 * into arrays of numbers for it, formations are compared by the number in their id.
 */
#include "game/model/view/XPItem.h"

#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEquip.h"
#include "game/model/view/XPFormation.h"
#include "game/model/view/XPHero.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLRead.h"

#include <algorithm>
#include <array>

// ---------------------------------------------------------------- making them

XPItem* XPItem::createWithItem(Ref* model) {
    // Equipment is recognised by either of its two records, the other special classes only by
    // their XCP record. What matches none of them becomes a plain XPItem.
    if (as<XCIEquip>(model) || as<XCPEquip>(model)) return XPEquip::create(model);
    if (as<XCPBox>(model)) return XPBox::create(model);
    if (as<XCPInlayItem>(model)) return XPInlayItem::create(model);
    if (as<XCPShopGood>(model)) return XPShopGood::create(model);
    return create(model);
}

// Without an '@' find gives npos and the whole id is compared, so "ShopGood" and "ShopGood@1" pass
// while "ShopGood-2" does not.
bool XPItem::isPackageCard(const std::string& id) { return id.substr(0, id.find('@')) == "ShopGood"; }

bool XPItem::isGemCard(const std::string& id) { return id == "ShopGood-2" || id == "ShopGood-3"; }

Array* XPItem::createWithCards(XCItemsCollection* first, bool (*isWanted)(const std::string& id),
                               std::initializer_list<XCItemsCollection*> more) {
    // Without a first collection the result is null, whatever the others hold.
    if (!first) return nullptr;
    Array* items = Array::create();
    for (Ref* card : *first->getSource()) {
        auto* owned = as<XCOwnedItem>(card);
        if (owned && isWanted(owned->getItemId())) items->addObject(card);
    }
    // The other collections are added after the chosen cards and are not asked about isWanted.
    items->addObjectsFromArray(itemsOf(more));
    return createWithModels(items);
}

// ---------------------------------------------------------------- the picture

XLGraph* XPItem::getIconGrah() {
    static constexpr int frames[] = {524, 525, 526};  // 80, 50 and 58 wide

    XLGraph* icon = XIconCreator::getDefault()->getGraph(getIconName());
    Size size = icon->getContentSize();
    for (int number : frames) {
        XLGraph* frame = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(number);
        // A frame has to match the icon's size exactly; an icon of another size stays without one.
        if (!frame || frame->getContentSize() != size) continue;
        frame->setPosition({size.width / 2, size.height / 2});
        icon->addChild(frame);
        break;
    }
    return icon;
}

XLGraph* XPItem::getSmalIconGrah() {
    XLGraph* icon = getIconGrah();
    // The frame is a child of the icon and shrinks with it: 80 wide becomes 68.
    icon->setScale(0.85f);
    return icon;
}

// ---------------------------------------------------------------- the order of lists

int XPItem::findIndex(const std::string& quality) {
    static constexpr std::string_view qualities[] = {"白", "绿", "蓝", "黄", "红", "紫", "橙"};
    const auto* found = std::ranges::find(qualities, quality);
    // The -1 is below the 0 of 白, so an unknown quality sorts behind the known ones.
    return found == std::end(qualities) ? -1 : static_cast<int>(found - qualities);
}

// What decides is compared key by key; the larger one goes first.
template <size_t N>
using Keys = std::array<int, N>;

static Keys<4> keysOf(XCPEquip* equip, XCIEquip* spec) {
    bool isFree = equip->getHeroName().empty();
    // isFree counts as 1, so of two pieces that are otherwise alike the one without a hero goes
    // first.
    return {XPItem::findIndex(spec->getColor()), spec->getLimit(), equip->getEnhancedLevel(), isFree};
}

static Keys<4> keysOf(XCPHero* hero, XCIHero* spec) {
    // The three attributes count as one sum, and only between heroes of equal quality, upgrades
    // and level.
    return {XPItem::findIndex(spec->getColor()), hero->getUpgradeTimes(), hero->getLevel(),
            static_cast<int>(spec->getCommand() + spec->getIntel() + spec->getForce())};
}

static Keys<3> keysOf(XCIItem* spec) { return {XPItem::findIndex(spec->getColor()), spec->getGold(), spec->getCoin()}; }

static bool isEquipBefore(const XPEquip* a, const XPEquip* b) {
    if (!a->getPEquip() || !a->getIEquip() || !b->getPEquip() || !b->getIEquip()) return true;
    auto first = keysOf(a->getPEquip(), a->getIEquip()), second = keysOf(b->getPEquip(), b->getIEquip());
    // The first differing key decides: {5, 30, 0, 1} goes before {5, 20, 9, 1} by its limit,
    // whatever the enhanced levels are. Only when all four are equal does the smaller part id go
    // first.
    return first != second ? first > second : a->getIEquip()->getPartId() < b->getIEquip()->getPartId();
}

static bool isHeroBefore(const XPHero* a, const XPHero* b) {
    if (!a->getPHero() || !a->getIHero() || !b->getPHero() || !b->getIHero()) return true;
    return keysOf(a->getPHero(), a->getIHero()) >= keysOf(b->getPHero(), b->getIHero());
}

static bool isItemBefore(const XPItem* a, const XPItem* b) {
    if (!a->getPItem() || !a->getIItem() || !b->getPItem() || !b->getIItem()) return true;
    return keysOf(a->getIItem()) >= keysOf(b->getIItem());
}

// By the number in "IFormation-2".
static bool isFormationBefore(const XPFormation* a, const XPFormation* b) {
    if (!a->getIFormation() || !b->getIFormation()) return true;
    // Compared as numbers and not as text, so "IFormation-10" comes after "IFormation-9".
    return intAt(a->getIFormation()->getId(), '-', 1) < intAt(b->getIFormation()->getId(), '-', 1);
}

// True when both are of this kind; the answer is then the order.
template <class T>
static bool decide(Ref* a, Ref* b, bool (*isBefore)(const T*, const T*), bool& answer) {
    T *first = as<T>(a), *second = as<T>(b);
    if (!first || !second) return false;
    answer = isBefore(first, second);
    return true;
}

bool XPItem::sortEveryThingModelFunction(Ref* a, Ref* b) {
    // This stands when no decide call finds a kind that both share. The calls stop at the first
    // that does.
    bool answer = true;
    // Equipment is an item too and has to be asked first.
    decide(a, b, isEquipBefore, answer) || decide(a, b, isHeroBefore, answer) || decide(a, b, isItemBefore, answer) ||
        decide(a, b, isFormationBefore, answer);
    return answer;
}
