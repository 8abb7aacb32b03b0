/*
 * Separates what holds for a kind of equipment from what holds for a single piece. XCIEquip
 * extends the item specification, while XCPEquip and XCPEquipBak extend the player's item and take
 * their fields from one shared macro, so the two cannot drift apart. They are siblings, not base
 * and derived class: a pointer to one does not convert to the other. The macro is undefined at the
 * end so that it does not reach the files that include this one.
 */
#pragma once

#include "game/model/item/XCIItem.h"
#include "game/model/item/XCPItem.h"

// A kind of equipment.
class XCIEquip : public XCIItem {
    // Codes such as ExchangeType and PartId are to be compared with the fields of
    // XCGEquipDefinition, not with fixed numbers, since the server sets them. If ExchangeType
    // equals ExchangeTypePurpleC and ExchangeNumber is 20, the price is 20 of that currency. Crit,
    // Decrease and Beatback are arrays here but single numbers in XCPEquip, so code that handles
    // both has to take the first entry here.
    XL_RECORD(XCIEquip, XCIItem, specPackage)
    XL_FIELD(int, ExchangeType)    // a currency code of the equipment definition
    XL_FIELD(int, ExchangeNumber)  // its price in that currency
    XL_FIELD(int, PartId)          // a part's code of the equipment definition
    XL_FIELD(int, Limit)           // its level
    XL_FIELD(int, MainBase)
    XL_FIELD(int, MainGrow)
    XL_FIELD(int, Soldier)
    XL_FIELD(int, Sgrow)
    XL_FIELD(float, RareRate)
    XL_FIELD(float, EquipRate)
    XL_FIELD(Array*, Crit)      // int, the first one counts
    XL_FIELD(Array*, Decrease)  // the same
    XL_FIELD(Array*, Beatback)  // the same
    XL_FIELD(long long, EnhancedTime)
    XL_FIELD(int, SaleType)  // where it is sold
};

#define XL_PLAYER_EQUIP_FIELDS                                                                   \
    XL_FIELD(int, Command)                                                                       \
    XL_FIELD(int, Force)                                                                         \
    XL_FIELD(int, Intel)                                                                         \
    XL_FIELD(int, EnhancedLevel)                                                                 \
    XL_FIELD(int, EnhancedCoin) /* for the next enhancement */                                   \
    XL_FIELD(int, DemoteCoin)   /* for lowering it by one */                                     \
    XL_FIELD(int, SoldierMax)                                                                    \
    XL_FIELD(int, Normalatk)                                                                     \
    XL_FIELD(int, Normaldef)                                                                     \
    XL_FIELD(int, Tacatk)                                                                        \
    XL_FIELD(int, Tacdef)                                                                        \
    XL_FIELD(int, Magicatk)                                                                      \
    XL_FIELD(int, Magicdef)                                                                      \
    XL_FIELD(int, Crit)                                                                          \
    XL_FIELD(int, Beatback)                                                                      \
    XL_FIELD(std::string, HeroName) /* empty: nobody wears it */                                 \
    XL_FIELD(int, Decrease)                                                                      \
    XL_FIELD(Array*, InlayItems) /* texts, the specification of the gem in each hole or empty */ \
    XL_FIELD(int, Grade)                                                                         \
    XL_FIELD(int, SellingPrice)                                                                  \
    XL_FIELD(int, FreeDizzi)                                                                     \
    XL_FIELD(int, FreeDisordered)                                                                \
    XL_FIELD(int, FreeSleep)                                                                     \
    XL_FIELD(int, FreeEduceanger)                                                                \
    XL_FIELD(int, Disordered)                                                                    \
    XL_FIELD(int, Dizzi)                                                                         \
    XL_FIELD(int, Sleep)                                                                         \
    XL_FIELD(int, ReduceAnger)                                                                   \
    XL_FIELD(int, ReduceInvincible)                                                              \
    XL_FIELD(int, ReduceNormalAtk)                                                               \
    XL_FIELD(int, ReduceTacAtk)                                                                  \
    XL_FIELD(int, ReduceTacDef)                                                                  \
    XL_FIELD(int, ReduceMagicAtk)                                                                \
    XL_FIELD(int, ReduceMagicDef)                                                                \
    XL_FIELD(int, Atk)                                                                           \
    XL_FIELD(int, AddHp)                                                                         \
    XL_FIELD(int, MainRandom) /* what chance did to the main property */

// A piece of equipment that the player has.
class XCPEquip : public XCPItem {
    // Two pieces of the same kind can differ in level, wearer, gems and the outcome of chance, so
    // these values have to be read from the piece and not from its XCIEquip. EnhancedCoin and
    // DemoteCoin belong to the present level and are out of date once it changes.
    XL_RECORD(XCPEquip, XCPItem, playerPackage)
    XL_PLAYER_EQUIP_FIELDS
};

// The server's copy of a piece. The profile keeps none.
class XCPEquipBak : public XCPItem {
    // The class has its own name and its own registration, so reflection can tell it from XCPEquip
    // although the fields are the same.
    XL_RECORD(XCPEquipBak, XCPItem, playerPackage)
    XL_PLAYER_EQUIP_FIELDS
};

#undef XL_PLAYER_EQUIP_FIELDS
