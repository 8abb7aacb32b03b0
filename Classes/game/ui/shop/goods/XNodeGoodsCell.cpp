/*
 * Supplies the pieces from which cells of goods are put together. init loads one of two layouts
 * and hides the parts that not every cell needs; derived cells then call the methods for goods,
 * price and gift, and may override getDesign to change layouts and positions. Captions and gift
 * texts are added in code as slanted labels, and those that can be replaced are found again by
 * tag.
 */
#include "game/ui/shop/goods/XNodeGoodsCell.h"

#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

#include <cmath>
#include <numbers>

XL_REGISTER(XNodeGoodsCell)

static constexpr int giftTag = 111, captionTag = 1111;
static constexpr Color3B giftColor{255, 255, 0};
static constexpr float giftSize = 14, giftSlant = 25;

// Also the list of kinds that showGoods draws through createGoodsPicture; a kind missing here gets
// no picture from it.
static constexpr struct PictureScale {
    std::string_view kind;
    float scale;
} pictureScales[] = {{"Equip", 0.8f}, {"Hero", 0.6f}, {"InlayItem", 0.8f}, {"ShopGood", 0.9f},
                     {"Tool", 1},     {"Token", 1},   {"Package", 1},      {"pearl", 1}};

bool XNodeGoodsCell::init(unsigned long layoutKind) {
    _layoutKind = layoutKind;
    if (!XLXUINode::init(std::string(layoutKind == 0 ? getDesign().oneLayout : getDesign().severalLayout))) return false;
    // LabelDiscount is still read for its position and colour while hidden. The old price and its
    // icon return in strikeOldPrice, the grey layer in showGray.
    setAllVisible({getGray(), getLabelBefore(), getMoneyIcon1(), getLabelDiscount()}, false);
    getGray()->clearLayerProperties();
    getGray()->setZOrder(1);  // also above the pictures to come
    return true;
}

// ---------------------------------------------------------------- the goods

void XNodeGoodsCell::showResources(const GoodsRow& row) {
    const std::pair<XLGraph*, XLLabelTTF*> slots[] = {
        {getIcon1(), getLabelNum1()}, {getIcon2(), getLabelNum2()}, {getIcon3(), getLabelNum3()}};
    int i = 0;
    for (const auto& [place, label] : slots) {
        // The amount is read before i++ in the name's lookup below, so both come from the same
        // index. A slot without an amount keeps its label.
        const std::string amount = textAt(row.amount, '@', i);
        if (!amount.empty()) label->setString(countText(amount));
        XLGraph* picture = createResourcePicture(textAt(row.name, '@', i++));
        if (picture) picture->setScale(0.56f);
        XLNodeUtil::replacePlaceholder(place, picture);
    }
}

void XNodeGoodsCell::showGoods(const GoodsRow& row) {
    const std::string kind = row.kind();
    getLabelName()->setString(row.name);
    getLabelDescripe()->setString(row.description);
    // Resources and talents are handled before the scale table, as they have their own ways to
    // make a picture.
    if (kind == "Resource") return showPicture(createResourcePicture(row.name));
    if (kind == "Talent") {
        if (row.data->getPropertyInt("type") == greatTalentType) getLabelDescripe()->setString("");
        XLGraph* picture = createTalentPicture(row);
        if (picture) picture->scaleToSize(getGoodsIcon()->getContentSize(), true);
        return showPicture(picture);
    }
    const auto* known = std::ranges::find(pictureScales, kind, &PictureScale::kind);
    XLGraph* picture = known == std::end(pictureScales) ? nullptr : createGoodsPicture(row.goods);
    // A picture exists only if the kind was found, so known is not the end of the table when it is
    // read here.
    if (picture) picture->setScale(known->scale);
    showPicture(picture);
}

// Storing the result keeps getGoodsIcon pointing at the node now in the cell, also when
// showPicture is called again.
void XNodeGoodsCell::showPicture(XLGraph* picture) { setGoodsIcon(XLNodeUtil::replacePlaceholder(getGoodsIcon(), picture)); }

// ---------------------------------------------------------------- price and gift

void XNodeGoodsCell::showCurrency(std::string_view key) {
    setMoneyIcon1(XLNodeUtil::replacePlaceholder(getMoneyIcon1(), createPricePicture(key)));
    setMoneyIcon2(XLNodeUtil::replacePlaceholder(getMoneyIcon2(), createPricePicture(key)));
    // The new icon takes its visibility from the old price. That lets showCurrency come before or
    // after strikeOldPrice: whichever is last, icon and price are shown together.
    getMoneyIcon1()->setVisible(getLabelBefore()->isVisible());
    if (key == "coin") getMoneyIcon2()->setPosition(getMoneyIcon2()->getPosition() + Vec2{0, 3});
}

XLLabelTTF* XNodeGoodsCell::addSlanted(const std::string& text, float size, Vec2 position, float rotation, Color3B color) {
    XLLabelTTF* label = addText(text, size, position, XL_HCENTER_VCENTER, color);
    label->setExactFontSize(size);
    label->setRotation(rotation);
    return label;
}

void XNodeGoodsCell::showDiscountCaption(const std::string& caption) {
    // Removes the caption of an earlier call, so that two never overlap.
    removeChildByTag(captionTag);
    addSlanted(caption, 16, getLabelDiscount()->getPosition(), 325, getLabelDiscount()->getColor())->setTag(captionTag);
}

void XNodeGoodsCell::strikeOldPrice() {
    getLabelBefore()->setVisible(true);
    getMoneyIcon1()->setVisible(true);
    // The line is a dash in size 50, flattened to 0.3 of its height and tilted by 8 degrees.
    addSlanted(XLLocal::localized("—"), 50, getDesign().strike, -8, {255, 0, 0})->setScaleY(0.3f);
}

// Both lines of the gift begin at their places, which keeps them clear of the old price.
void XNodeGoodsCell::addGiftMark() {
    addSlanted(XLLocal::localized("赠送"), giftSize, getDesign().giftMark, giftSlant, giftColor)->setAnchorPoint({0, 0.3f});
}

void XNodeGoodsCell::showGift(const std::string& text) {
    removeChildByTag(giftTag);
    constexpr float radian = std::numbers::pi_v<float> / 180, rim = 4;
    const Vec2 place = getDesign().gift;
    XLLabelTTF* label = addSlanted(text, giftSize, place, giftSlant, giftColor);
    // Anchored at its left end, the label turns about the place where it starts, not about its
    // middle.
    label->setAnchorPoint({0, 0.5f});
    const Size size = label->getContentSize();
    // The text runs along the slant, so it has more room than the horizontal distance to the rim.
    // In a cell 200 wide with the gift at x 100, 96 remain across, and 96 / cos 25° gives about
    // 106 along the text.
    const float room = (getContentSize().width - rim - place.x) / std::cos(giftSlant * radian);
    if (size.width > room) label->fitInto({room, size.height});  // a short one would stand in the middle of the room
    label->setTag(giftTag);
}

// The dot is added to the cell but takes its anchor and position from place, so place must use the
// cell's coordinates, as a direct child does. A dot already there is not removed: call this once
// per cell.
void addRedDot(Node* cell, const Node* place) {
    constexpr int dotPicture = 837, aboveAll = 100;
    XLGraph* dot = commonPicture(dotPicture);
    dot->setScale(0.8f);
    dot->setAnchorPoint(place->getAnchorPoint());
    dot->setPosition(place->getPosition() + Vec2{10, 6});
    cell->addChild(dot, aboveAll, redDotTag);
}
