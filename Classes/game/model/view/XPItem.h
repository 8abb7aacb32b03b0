#pragma once

#include "game/model/equipment/GemRecords.h"
#include "game/model/item/ItemRecords.h"
#include "game/model/shop/ShopGoodRecords.h"
#include "game/model/view/XModelInterface.h"
#include "xlib/widget/XLGraph.h"

// Something that lies in the bag or in a shop.
class XPItem : public XModelInterface {
public:
    static XPItem* create(Ref* model) { return make<XPItem>(model); }
    // Of the class that fits: an XPEquip for equipment, an XPBox for a box, and so on.
    static XPItem* createWithItem(Ref* model);
    template <IsItemsCollection... More>
    static Array* createWithItems(XCItemsCollection* first, More... more) {
        return createWithItemsCollection(first, more...);
    }
    // These take of the first collection only the cards that the bag shows ("ShopGood", "ShopGood@1"), and those that
    // are used with gems ("ShopGood-2", "ShopGood-3").
    template <IsItemsCollection... More>
    static Array* createWithPackageItems(XCItemsCollection* first, More... more) {
        return createWithCards(first, isPackageCard, {more...});
    }
    template <IsItemsCollection... More>
    static Array* createGaiMingKaItems(XCItemsCollection* first, More... more) {
        return createWithCards(first, isGemCard, {more...});
    }

    // The order of all lists, for XLArrayUtil::sort: the best quality first. Pairs of different kinds stay as they are.
    static bool sortEveryThingModelFunction(Ref* a, Ref* b);
    // The rank of a quality from 0 for 白 to 6 for 橙; -1 for an unknown one.
    static int findIndex(const std::string& quality);

    virtual bool init(Ref* model) { return initWith<XCPItem, XCIItem>(model); }
    XCPItem* getPItem() const { return as<XCPItem>(getPModel()); }
    XCIItem* getIItem() const { return as<XCIItem>(getIModel()); }

    std::string getIconName() override { return getIItem() ? getIItem()->getIcon() : ""; }
    std::string getOwnerProperty() const { return getPItem() ? getPItem()->getOwnerProperty() : ""; }
    int getCoin() const { return getIItem() ? getIItem()->getCoin() : 0; }
    int getGold() const { return getIItem() ? getIItem()->getGold() : 0; }
    virtual Color3B getColor() { return {}; }
    // With the frame of its size, if there is one.
    XLGraph* getIconGrah();
    XLGraph* getSmalIconGrah();

private:
    static bool isPackageCard(const std::string& id);
    static bool isGemCard(const std::string& id);
    static Array* createWithCards(XCItemsCollection* first, bool (*isWanted)(const std::string& id),
                                  std::initializer_list<XCItemsCollection*> more);
};

class XPBox : public XPItem {
public:
    static XPBox* create(Ref* model) { return make<XPBox>(model); }
    XCPBox* getPBox() const { return as<XCPBox>(getPModel()); }
};

class XPInlayItem : public XPItem {
public:
    static XPInlayItem* create(Ref* model) { return make<XPInlayItem>(model); }
    XCPInlayItem* getPInlayItem() const { return as<XCPInlayItem>(getPModel()); }
};

class XPShopGood : public XPItem {
public:
    static XPShopGood* create(Ref* model) { return make<XPShopGood>(model); }
    XCPShopGood* getPShopGood() const { return as<XCPShopGood>(getPModel()); }
};
