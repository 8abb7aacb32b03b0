// What goods and prizes look like, by the kind with which their id begins.
#pragma once

#include "game/model/hero/HeroRecords.h"
#include "game/ui/common/goods/GoodsRow.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/widget/XLGraph.h"

// Null when there is none, or one of another class.
template <class Spec = XCItemSpec>
Spec* goodsSpec(std::string_view goods) {
    return as<Spec>(XCItemSpecManager::sharedManager()->getItemForID(goodsIdOf(goods)));
}

// In its own size: of a specification ("Hero-8", "Tool-1"), of a resource as a prize ("Gold", "Token-1"), of a bundle or of
// pearls. Null for what is unknown, and for talents.
XLGraph* createGoodsPicture(std::string_view goods);

// With the frame of its quality. Null for the picture -1.
XLGraph* createTalentPicture(int picture, std::string_view quality, int type);
// By the row's "icon", "color" and "type".
XLGraph* createTalentPicture(const GoodsRow& row);

// One thing of a bundle or a draw: "InlayItem-10001@3", "Gold@500", or "Talent-104&紫&2001&1&骁勇" with quality, picture, type
// and name.
struct Prize {
    explicit Prize(const std::string& text);
    // Null when it has none.
    XLGraph* createPicture() const;

    std::vector<std::string> fields;
    std::string id, kind;
    std::string name;  // empty for resources
    int count = 1;
};

// Whether a hero of the player, hired or not, bears this one's name.
bool ownsHero(const XCIHero* spec);
