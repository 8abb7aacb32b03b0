// The three tabs on which crystals buy what the server has drawn for the player. It also decides what he can afford.
#pragma once

#include "game/ui/tower/exchange/XNodeBaizhanGrid.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLLabelTTF.h"

class XNodeBaizhanExchangeTab : public XNodeBaizhanGrid {
    XL_CLASS(XNodeBaizhanExchangeTab, XNodeBaizhanGrid)
    using XNodeBaizhanGrid::init;
    bool init() override;

    XL_NODE(XLLabelTTF, LabelGold)
    XL_HANDLER(buttonRefreshClicked)
    void reload() override;

protected:
    enum Kind : int { None, Equipment, Gems, Talents };
    virtual Kind getKind() const { return None; }
    // Goods that are not known get no unit.
    virtual bool isKnown(const XCAsObject* goods) const;
    virtual std::string getGoodsName(const XCAsObject* goods) const;
    // For a unit of this size; may be null.
    virtual Node* createIcon(const XCAsObject* goods, const Size& unit) const;
    virtual XNodeBaiZhanInfo* createDetails(XCAsObject*) const { return nullptr; }
    virtual void actionExchangeSuccessed(XActionDefault*) {}

private:
    enum class Offer { Present, New };
    void requestList(Offer offer);
    void serviceFinished(XActionDefault* answer);
    void refreshUI();
    void choose(int index) override;
    void buttonExchangeClicked(Ref* sender) override;

    RefPtr<Array> _goods;
    RefPtr<XCAsObject> _chosen;
};

class XNodeBaizhanEquipExchange : public XNodeBaizhanExchangeTab {
    XL_CLASS(XNodeBaizhanEquipExchange, XNodeBaizhanExchangeTab)

protected:
    Kind getKind() const override { return Equipment; }
    XNodeBaiZhanInfo* createDetails(XCAsObject* goods) const override;
};

class XNodeBaizhanInlayExchange : public XNodeBaizhanExchangeTab {
    XL_CLASS(XNodeBaizhanInlayExchange, XNodeBaizhanExchangeTab)

protected:
    Kind getKind() const override { return Gems; }
    XNodeBaiZhanInfo* createDetails(XCAsObject* goods) const override;
};

// Talents need no specification: the list says all about them.
class XNodeBaizhanTalentExchange : public XNodeBaizhanExchangeTab {
    XL_CLASS(XNodeBaizhanTalentExchange, XNodeBaizhanExchangeTab)

protected:
    Kind getKind() const override { return Talents; }
    bool isKnown(const XCAsObject* goods) const override { return !goods->getPropertyStdStr("id").empty(); }
    std::string getGoodsName(const XCAsObject* goods) const override { return goods->getPropertyStdStr("name"); }
    Node* createIcon(const XCAsObject* goods, const Size& unit) const override;
    XNodeBaiZhanInfo* createDetails(XCAsObject* goods) const override;
    void actionExchangeSuccessed(XActionDefault* action) override;
};
