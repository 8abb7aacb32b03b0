/*
 * Builds the cell of an item, a shop offer, a talent or the player's pearls, and supplies the
 * pieces from which derived cells are put together. init chooses by the type of the model and
 * fails for an unknown one. setIcon makes the button and sets the content size, so it has to run
 * before anything that is centred or placed by the cell's width.
 */
#include "game/ui/common/cell/XWq3CellItem.h"

#include "game/model/shop/XCShopEquip.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEquip.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XWq3CellItem)

static constexpr int framePicture = 526, selectedPicture = 527, pearlPicture = 1170;
static constexpr Color3B ownerColor{255, 245, 178};

// The order of the tests counts. A talent is recognised merely as an XCAsObject, so the offer of
// the shop has to be tried before it, or it would be shown as a talent. Of a String just the type
// matters; its text is not read.
bool XWq3CellItem::init(Ref* model) {
    if (!XLNode::init()) return false;
    if (auto* item = as<XPItem>(model)) {
        showItem(item);
    } else if (auto* offer = as<XCShopEquip>(model)) {
        XLGraph* icon = XIconCreator::getDefault()->getGraph(offer->getIcon());
        addBestBadge(icon);
        setIcon(icon, "物品_" + offer->getCnname());
        addFrames();
    } else if (auto* talent = as<XCAsObject>(model)) {
        showTalent(talent);
    } else if (as<String>(model)) {
        showPearls();
    } else {
        return false;
    }
    return true;
}

// Makes a new graph from the texture and rectangle of the button's normal image, so children of
// the icon, such as a badge hung on it, are not in the copy. A normal image that is no Sprite
// gives null too.
XLGraph* XWq3CellItem::getIconGraph() const {
    auto* icon = getButton() ? as<Sprite>(getButton()->getNormalImage()) : nullptr;
    return icon ? XLGraph::createWithTexture(icon->getTexture(), icon->getTextureRect()) : nullptr;
}

// ---------------------------------------------------------------- pieces

void XWq3CellItem::setIcon(Node* icon, const std::string& name) {
    if (icon) setIcon(icon, name, icon->getContentSize());
}

void XWq3CellItem::setIcon(Node* icon, const std::string& name, const Size& fitted) {
    // Without an icon the cell gets no button and keeps its size, and later pieces are placed by
    // that size.
    if (!icon) return;
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(icon);
    // Anchored at its corner, the button stays at the cell's origin when it is scaled, which is
    // where the content size set below begins too.
    button->setAnchorPoint(XL_LEFT_BOTTOM);
    button->setCustomName(name);
    // The whole button, so that it is pressed only where it is seen.
    XLNodeUtil::scaleToSize(button, fitted, true);
    addChild(button, 0, buttonTag);
    setContentSize(fitted);
}

void XWq3CellItem::addCentred(Node* picture) {
    if (!picture) return;
    picture->setPosition(getPointCenter());
    addChild(picture);
}

XLLabelTTF* XWq3CellItem::addText(const std::string& text, float fontSize, Vec2 position, Vec2 anchor, Color3B color) {
    XLLabelTTF* label = XLLabelTTF::create(text, fontSize);
    label->setShadowVisible(true);
    label->setAnchorPoint(anchor);
    label->setPosition(position);
    label->setColor(color);
    addChild(label);
    return label;
}

XLLabelTTF* XWq3CellItem::addCount(int count, float fontSize, float height) {
    // The right edge is fixed and longer numbers grow to the left: in a cell 58 wide they end at
    // 53.
    return addText(std::to_string(count), fontSize, {getContentSize().width - 5, height}, XL_RIGHT_BOTTOM);
}

void XWq3CellItem::addFrames() {
    addCentred(commonPicture(framePicture));
    setSelectedNode(commonPicture(selectedPicture));
}

// ---------------------------------------------------------------- items

// A piece that the player has shows how its property has turned out; one that is only described shows the best.
static bool isBest(XPItem* item) {
    auto* equip = as<XPEquip>(item);
    if (!equip) return as<XCIEquip>(item->getIItem());
    // Equipment without a record gets no badge, and with one just a main random of 0 counts as the
    // best.
    return equip->getPEquip() && equip->getPEquip()->getMainRandom() == 0;
}

void XWq3CellItem::showItem(XPItem* item) {
    XLGraph* icon = XIconCreator::getDefault()->getGraph(item->getIconName());
    // The badge has to be on the icon before setIcon turns that into the button.
    if (isBest(item)) addBestBadge(icon);
    setIcon(icon, "物品_" + (item->getIItem() ? item->getIItem()->getCnname() : ""));
    showTextOf(item);
    addFrames();
}

void XWq3CellItem::showTextOf(XPItem* item) {
    // An item without a record is merely described, so there is no count, level or owner to show.
    XCPItem* owned = item->getPItem();
    if (!owned) return;
    // Gems show count and level, boxes and shop goods a count, and equipment the hero named in its
    // record. Anything else, and equipment without such a name, stays without text.
    if (as<XPInlayItem>(item)) {
        addCount(owned->getNumber(), 13, 2);
        addGemLevel(this, owned->getLevel());
    } else if (as<XPBox>(item) || as<XPShopGood>(item)) {
        addCount(owned->getNumber(), 13, 5);
    } else if (auto* equip = as<XCPEquip>(owned); equip && !equip->getHeroName().empty()) {
        addNameStrip(this, equip->getHeroName(), ownerColor, {getContentSize().width, 21}, 13);
    }
}

void XWq3CellItem::showPearls() {
    XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    setIcon(commonPicture(pearlPicture), "物品_pearl", {58, 58});
    // A missing profile counts as 0 pearls.
    addTextGround(addCount(profile ? profile->getPearl() : 0, 13, 5));  // white on a white pearl
    addFrames();
}

// ---------------------------------------------------------------- talents

static XLGraph* talentIcon(XCAsObject* talent) {
    const int number = talent->getPropertyInt("天赋图片");
    // For -1 the icon stays null. setIcon then makes no button of it, which is why showTalent asks
    // whether there is one.
    XLGraph* icon = number == -1 ? nullptr : commonPicture(number);
    addTalentFrame(icon, talent->getPropertyStdStr("颜色图片"), talent->getPropertyInt("type"));
    return icon;
}

void XWq3CellItem::showTalent(XCAsObject* talent) {
    // Fetched before the icon, which is fitted to its size, or to 58 by 58 without it. The scale
    // of 1.2 then lets the mark reach beyond the icon: 60 wide becomes 72.
    XLGraph* mark = commonPicture(selectedPicture);
    setIcon(talentIcon(talent), "物品_" + talent->getPropertyStdStr("名字"), mark ? mark->getContentSize() : Size(58, 58));
    if (XLMenuItem* button = getButton()) {
        // Copies of the picture would lack its ring.
        button->setSelectedImage(button->getNormalImage());
        button->setDisabledImage(button->getNormalImage());
    }

    // One less than the grade is passed on, so a talent of grade 3 is marked like a gem of level
    // 2.
    addGemLevel(this, talent->getPropertyInt("品阶") - 1);
    if (mark) mark->setScale(1.2f);
    setSelectedNode(mark);
}
