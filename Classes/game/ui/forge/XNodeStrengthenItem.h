#pragma once

#include "game/model/view/XPEquip.h"
#include "xlib/layout/XLXUINode.h"

// By how much a refining has changed the figures of a piece.
struct RefiningChange {
    static constexpr int none = std::numeric_limits<int>::max();
    int beatback = none, crit = none, decrease = none;

    bool isKnown() const { return beatback != none && crit != none && decrease != none; }
};

// The piece that lies on the anvil: its picture, name and figures.
class XNodeStrengthenItem : public XLXUINode {
    XL_LAYOUT(XNodeStrengthenItem, XLXUINode, "strengthen_item")
    using XLXUINode::init;
    bool init() override;

    // Null empties it. A figure that has changed is shown with what it was before.
    void refreshEquip(XPEquip* equip, const RefiningChange& change = {});

    // The picture, and the place around it on which the wheel turns.
    XLGraph* getEquipNode() const;
    Node* getEquipNode2() const;

private:
    void showNothing();
    void showFigure(int tag, int value, int gain);
    void setTagNode(int tag, const std::string& text);
    void setTagVisible(int tag, bool visible);
    void setChangeNode(int markerTag, int anchorTag, int oldValue, int newValue);
};
