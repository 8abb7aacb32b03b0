/*
 * Draws a piece's picture, name and figures into the nodes of its layout, which are found by tag.
 * refreshEquip fills them or, for null, falls back to showNothing. Each of the three figures that
 * refining can change goes through showFigure, which shows either the plain number or a marker
 * with the old value, an arrow and the new value in its place.
 */
#include "game/ui/forge/XNodeStrengthenItem.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/item/EquipFigures.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeStrengthenItem)

namespace {

// showNothing walks from limitTag to decreaseTag, so these must stay consecutive. Markers get ten
// times the tag of their figure: 5, 6 and 7 give 50, 60 and 70, which keeps clear of the tags
// below.
enum { nameTag = 1, limitTag, mainTag, soldiersTag, beatbackTag, critTag, decreaseTag };
enum { iconTag = 10, mainNameTag = 33, wheelTag = 100 };

std::string withSign(int value) { return XLLocal::text_f("+%d", value); }

bool isTreasure(const XPEquip& equip) {
    const XCGEquipDefinition* definition = XGlobalDefinition::sharedInstance()->getEquipDefinition();
    return equip.getIEquip() && equip.getIEquip()->getPartId() == definition->getEquipTypeTreasure();
}

}  // namespace

bool XNodeStrengthenItem::init() {
    if (!XLXUINode::init()) return false;
    showNothing();
    setAnchorPoint(XL_HCENTER_VCENTER);
    return true;
}

XLGraph* XNodeStrengthenItem::getEquipNode() const { return getXuiNode()->tgetXLGraph(iconTag); }

Node* XNodeStrengthenItem::getEquipNode2() const { return getXuiNode()->getChildByTag(wheelTag); }

void XNodeStrengthenItem::refreshEquip(XPEquip* equip, const RefiningChange& change) {
    if (!equip) return showNothing();
    if (equip->getIItem() && equip->getIItem()->getId() == "ShopGood-1") return;

    const EquipFigures figures(*equip);
    showEquipIcon(getEquipNode(), equip);
    getXuiNode()->tsetString(nameTag, figures.name, figures.color);
    setTagNode(limitTag, XLLocal::localized_f("%d级", figures.limit));
    setTagNode(mainNameTag, figures.mainName + "：");
    // A treasure's main figure is printed as a bare number, that of other pieces with a plus.
    setTagNode(mainTag, isTreasure(*equip) ? std::to_string(figures.main) : withSign(figures.main));
    setTagNode(soldiersTag, std::to_string(figures.soldiers));
    showFigure(beatbackTag, figures.beatback, change.beatback);
    showFigure(critTag, figures.crit, change.crit);
    showFigure(decreaseTag, figures.decrease, change.decrease);
}

void XNodeStrengthenItem::showNothing() {
    showEquipIcon(getEquipNode(), nullptr);
    getXuiNode()->tsetString(nameTag, XLLocal::localized("请选择装备"), {});
    for (int tag = limitTag; tag <= decreaseTag; ++tag) setTagNode(tag, XLLocal::localized("-"));
}

void XNodeStrengthenItem::showFigure(int tag, int value, int gain) {
    const int markerTag = tag * 10;
    // A gain of 0 is not none: it still shows the marker, with equal values and a level arrow.
    if (gain == RefiningChange::none) {
        setTagNode(tag, withSign(value));
        setTagVisible(markerTag, false);
    } else {
        setTagVisible(tag, false);
        // The piece already has the new value, so the old one is found backwards: 42 with a gain
        // of 7 was 35. The subtraction is done in long long so that it cannot overflow.
        setChangeNode(markerTag, tag, static_cast<int>(static_cast<long long>(value) - gain), value);
    }
}

void XNodeStrengthenItem::setChangeNode(int markerTag, int anchorTag, int oldValue, int newValue) {
    enum { oldTag = 1, arrowTag, newTag };
    static constexpr struct {
        const char* arrow;
        Color3B color;
    } better{"↑", {0, 255, 0}}, worse{"↓", {255, 0, 0}}, same{"→", {255, 255, 255}};

    XLNode* marker = getXuiNode()->tgetXLNode(markerTag);
    // The marker is made at the first change and found by its tag afterwards. It takes its place
    // from the plain figure, which is hidden but keeps its position.
    if (!marker) {
        marker = XLXUIReader::sharedReader()->createNodeFromName("strengthen_item_change_value");
        if (!marker) return;
        marker->setAnchorPoint(XL_HCENTER_VCENTER);
        marker->setPosition(getXuiNode()->getChildByTag(anchorTag)->getPosition());
        getXuiNode()->addChild(marker, 0, markerTag);
    }
    const auto& trend = newValue > oldValue ? better : newValue < oldValue ? worse : same;
    marker->tsetString(oldTag, withSign(oldValue));
    marker->tsetString(arrowTag, XLLocal::localized(trend.arrow), trend.color);
    marker->tsetString(newTag, withSign(newValue), trend.color);
    marker->setVisible(true);
}

void XNodeStrengthenItem::setTagNode(int tag, const std::string& text) {
    // showFigure may have hidden this node for a marker, so writing a text also brings it back.
    setTagVisible(tag, true);
    getXuiNode()->tsetString(tag, text);
}

void XNodeStrengthenItem::setTagVisible(int tag, bool visible) {
    if (Node* child = getXuiNode()->getChildByTag(tag)) child->setVisible(visible);
}
