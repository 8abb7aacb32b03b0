/*
 * Holds what the draw panels share: passing a refresh or an expiry on to the activity tab, placing
 * pictures and glows, and reading a prize from its text entry. The constructor of LuckyPrize finds
 * the kind from the start of the entry, and that kind then decides the text, the picture and the
 * key. show joins these on a place and its label.
 */
#include "game/ui/shop/draw/DrawParts.h"

#include "game/model/view/XPEquip.h"
#include "game/model/view/XPHero.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

void refreshActivities() {
    if (auto* tab = XGroupManager::sharedManager()->getShopActivityCtrl()) tab->refreshUI();
}

void expireActivities() {
    // The tab may be closed by the time an answer arrives; then there is nothing to expire.
    if (auto* tab = XGroupManager::sharedManager()->getShopActivityCtrl()) tab->expire();
}

void addGlow(Node* place, const std::string& animation, int action) {
    XLSpritePro* glow = XLSpritePro::createWithAnimName(animation);
    if (!glow) return;
    glow->setCurAction(action, true);
    glow->startAnimation();
    glow->setPosition(XLNodeUtil::getPointCenter(place));
    place->addChild(glow);
}

void putOnPlace(Node* place, XLGraph* picture, float scale) {
    if (!place || !picture) return;
    // The scale multiplies the one the picture already has: 0.5 with a factor of 0.8 becomes 0.4
    // in both directions. The place itself is made visible only when there is a picture to put on
    // it.
    picture->setScale(picture->getScaleX() * scale);
    picture->setAnchorPoint(XL_HCENTER_VCENTER);
    picture->setPosition(XLNodeUtil::getPointCenter(place));
    place->addChild(picture);
    place->setVisible(true);
}

// Only the first four letters of a word count.
static constexpr struct KindOfPrize {
    std::string_view word;
    LuckyPrize::Kind kind;
    int picture = 0;
} kinds[] = {{"Hero", LuckyPrize::Hero},          {"Equip", LuckyPrize::Equip},        {"InlayItem", LuckyPrize::Gem},
             {"Talent", LuckyPrize::Talent},      {"gold", LuckyPrize::Resource, 424}, {"token", LuckyPrize::Resource, 422},
             {"crop", LuckyPrize::Resource, 434}, {"coin", LuckyPrize::Resource, 420}, {"exploits", LuckyPrize::Resource, 421},
             {"again", LuckyPrize::Again},        {"auto", LuckyPrize::AutoSupply}};

// Positions between the '&' signs of an entry. Position 4 is not read here, hence the jump to 5.
// In "gold&500" the amount is 500.
enum { idField, amountField, nameField, qualityField, typeField = 5, pictureField };

LuckyPrize::LuckyPrize(std::string entry) : _entry(std::move(entry)) {
    for (const KindOfPrize& each : kinds) {
        // The first four letters differ for all words in the table, so at most one matches and the
        // order does not matter. An entry that matches none keeps the default kind.
        if (!_entry.starts_with(each.word.substr(0, 4))) continue;
        _kind = each.kind;
        _resourcePicture = each.picture;
    }
}

std::string LuckyPrize::field(int index) const { return textAt(_entry, '&', index); }

// Heroes, equipment and gems are the same prize whatever the amount. For the rest the whole entry
// is the key, so "gold&100" and "gold&200" stay apart.
std::string LuckyPrize::getKey() const { return _kind == Hero || _kind == Equip || _kind == Gem ? field(idField) : _entry; }

std::string LuckyPrize::getText() const {
    switch (_kind) {
        case Talent: return field(nameField);
        case Resource: return priceText(intAt(_entry, '&', amountField));
        case Again: return XLLocal::localized("再来一次");
        case AutoSupply: return XLLocal::localized("自动征兵功能加7天");
        default: break;
    }
    if (auto* hero = goodsSpec<XCIHero>(_entry)) return XPHero::create(hero)->getName();
    const XCItemSpec* spec = goodsSpec(_entry);
    return spec ? spec->getName() : "";
}

std::optional<Color3B> LuckyPrize::getColor() const {
    if (auto* hero = goodsSpec<XCIHero>(_entry)) return XPHero::create(hero)->getColor();
    if (auto* piece = goodsSpec<XCIEquip>(_entry)) return XPEquip::create(piece)->getColor();
    // Without a colour of its own, a prize leaves the label's colour as it was.
    return std::nullopt;
}

void LuckyPrize::showPictureOn(Node* place) const {
    switch (_kind) {
        case Hero: return putOnPlace(place, createGoodsPicture(_entry), 0.6f);
        case Equip:
        case Gem: return putOnPlace(place, createGoodsPicture(_entry), 0.8f);
        case Resource: return putOnPlace(place, commonPicture(_resourcePicture));
        case Talent: break;
        default: return;
    }
    // Talents alone get this far. Their picture is described by fields of the entry, and one
    // without a picture number shows none.
    if (field(pictureField).empty()) return;
    XLGraph* picture = createTalentPicture(intAt(_entry, '&', pictureField), field(qualityField), intAt(_entry, '&', typeField));
    // Fitted to the place first; putOnPlace builds on this scale and also copes with a null
    // picture.
    if (picture) XLNodeUtil::scaleToSize(picture, place->getContentSize(), true);
    putOnPlace(place, picture);
}

void LuckyPrize::show(Node* place, XLLabelTTF* label) const {
    showPictureOn(place);
    label->setVisible(true);
    label->setString(getText());
    if (const auto color = getColor()) label->setColor(*color);
    if (_kind != Again && _kind != AutoSupply) return;
    // These have no picture, so their words take its place.
    label->fitInto(Size(76, 60));
    label->setAnchorPoint(XL_HCENTER_VCENTER);
    // Label and place can have different parents, so the centre of the place goes through world
    // coordinates into those of the label's parent.
    label->setPosition(label->getParent()->convertToNodeSpace(place->convertToWorldSpace(XLNodeUtil::getPointCenter(place))));
}
