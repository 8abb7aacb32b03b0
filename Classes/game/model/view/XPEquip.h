#pragma once

#include "game/model/equipment/EquipmentRecords.h"
#include "game/model/view/XPItem.h"

// A piece of equipment.
class XPEquip : public XPItem {
public:
    static XPEquip* create(Ref* model) { return make<XPEquip>(model); }
    XCPEquip* getPEquip() const { return as<XCPEquip>(getPModel()); }
    XCIEquip* getIEquip() const { return as<XCIEquip>(getIModel()); }

    // With its enhancement: "剑+3".
    std::string getName() override;
    Color3B getColor() override;

    // The property that counts most for pieces of this part.
    std::string getMainPropertyName();
    int getMainPropertyValue();
    Sprite* getMainPropertyIcon();
    // The same for an offer, of which only the part is known. An unknown part has an empty name and an empty picture.
    static std::string mainPropertyNameOf(int partId);
    static Sprite* getMainSprIcon(int partId);

    // A node for each hole: the picture of its gem, or an empty text.
    Array* getEquipGems();
    bool canInlay();
};
