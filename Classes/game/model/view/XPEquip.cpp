/*
 * Shows a piece of equipment by joining the player's record, its specification and the equipment
 * definition. The part number leads from the specification to the definition's tables, which give
 * the name, the value and the picture of the main property. Without a record the specification's
 * own numbers are used.
 */
#include "game/model/view/XPEquip.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/QualityColor.h"
#include "game/model/view/XIconCreator.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelTTF.h"

static XCGEquipDefinition* definition() { return XGlobalDefinition::sharedInstance()->getEquipDefinition(); }

// The definition's tables of parts have the part's number as their key.
static std::string entryOfPart(XCAsObject* table, int partId) {
    return table ? table->getPropertyStdStr(std::to_string(partId)) : "";
}

std::string XPEquip::getName() {
    int level = getPEquip() ? getPEquip()->getEnhancedLevel() : 0;
    // Level 0, or no record, leaves the plain name.
    return level > 0 && getIEquip() ? XPItem::getName() + "+" + std::to_string(level) : XPItem::getName();
}

Color3B XPEquip::getColor() { return getIEquip() ? qualityColor(getIEquip()->getColor()) : Color3B(); }

std::string XPEquip::mainPropertyNameOf(int partId) { return entryOfPart(definition()->getMainPropertyName(), partId); }

std::string XPEquip::getMainPropertyName() { return getIEquip() ? mainPropertyNameOf(getIEquip()->getPartId()) : ""; }

// For an owned piece the table gives the name of a property, which is then read from the record:
// if part 2 had the entry "attack", the record's "attack" would be the answer. Without a record it
// is the base value.
int XPEquip::getMainPropertyValue() {
    if (!getIEquip()) return 0;
    if (!getPEquip()) return getIEquip()->getMainBase();
    return getPEquip()->getPropertyInt(entryOfPart(definition()->getMainProperty(), getIEquip()->getPartId()));
}

Sprite* XPEquip::getMainPropertyIcon() { return getIEquip() ? getMainSprIcon(getIEquip()->getPartId()) : Sprite::create(); }

Sprite* XPEquip::getMainSprIcon(int partId) {
    // The part numbers come from the definition at run time, so the table holds its getters and
    // not the numbers.
    static constexpr struct {
        int (XCGEquipDefinition::*part)() const;
        int picture;
    } icons[] = {
        {&XCGEquipDefinition::getEquipTypeArmor, 388},  {&XCGEquipDefinition::getEquipTypeBook, 394},
        {&XCGEquipDefinition::getEquipTypeHelmet, 396}, {&XCGEquipDefinition::getEquipTypeMounts, 392},
        {&XCGEquipDefinition::getEquipTypeShield, 397}, {&XCGEquipDefinition::getEquipTypeTreasure, 576},
        {&XCGEquipDefinition::getEquipTypeWeapon, 387},
    };
    Sprite* found = nullptr;
    for (const auto& icon : icons) {
        if ((definition()->*icon.part)() != partId) continue;
        found = commonPicture(icon.picture);
        break;
    }
    // Callers get an empty sprite and not null.
    return found ? found : Sprite::create();
}

// Gives ten nodes in every case. If the second of three gems is unknown, they are a picture, a
// blank, a picture and seven blanks. Gems beyond the tenth are left out.
Array* XPEquip::getEquipGems() {
    static constexpr int holes = 10;

    Array* nodes = Array::create();
    Array* gems = getPEquip() ? getPEquip()->getInlayItems() : nullptr;
    for (int i = 0; gems && i < gems->count() && nodes->count() < holes; ++i) {
        auto* id = gems->at<String>(i);
        // Such an entry takes up no hole, unlike a gem without a specification.
        if (!id) continue;
        auto* gem = as<XCIItem>(XCItemSpecManager::sharedManager()->getItemForID(id->getText()));
        if (gem) nodes->addObject(XIconCreator::getDefault()->getGraph(gem->getIcon()));
        else nodes->addObject(XLLabelTTF::create(" "));
    }
    while (nodes->count() < holes) nodes->addObject(XLLabelTTF::create(" "));
    return nodes;
}

// Decided by the specification's quality alone, so an unowned piece can answer true.
bool XPEquip::canInlay() {
    std::string quality = getIEquip() ? getIEquip()->getColor() : "";
    return quality == "红" || quality == "紫" || quality == "橙";
}
