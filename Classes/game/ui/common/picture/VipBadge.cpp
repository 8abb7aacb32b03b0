/*
 * Shows a player's VIP level by swapping two tagged nodes of a panel for a badge and a number.
 * Each picture carries the node it replaced as its user object, which lets the panel be filled
 * again: putInPlace first brings that node back, then puts the next picture in its place under the
 * same tag. With no picture the node that was brought back stays.
 */
#include "game/ui/common/picture/VipBadge.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLNodeUtil.h"

static constexpr int badgePicture = 851, trialPicture = 847, firstOwnLevel = 13, lastOwnLevel = 15;

// What takes the place of a node keeps that node, so that the next player's badge finds the panel as it was laid out.
static void putInPlace(Node* panel, int tag, Node* picture, Vec2 offset = {}) {
    Node* shown = panel->getChildByTag(tag);
    if (!shown) return;
    // Held here before the picture is removed, since the picture may have the only reference to
    // it.
    RefPtr<Node> own = as<Node>(shown->getUserObject());
    if (own) {
        panel->removeChild(shown);
        panel->addChild(own);
    } else {
        own = shown;
    }
    if (!picture) return;
    XLNodeUtil::replacePlaceholder(own.get(), picture, 1, tag);
    picture->setPosition(picture->getPosition() + offset);
    picture->setUserObject(own);
}

bool isGreatVip(int level) { return level >= firstOwnLevel && level <= lastOwnLevel; }

Node* createGreatVipPicture(int level) {
    // Levels 13, 14 and 15 give pictures 850, 849 and 848.
    return isGreatVip(level) ? commonPicture(badgePicture - 1 - (level - firstOwnLevel)) : nullptr;
}

Node* createVipNumber(int level, int height) {
    return XLBundle::sharedBundleForDir(XLBundleDir::Anim)
        ->createLabelAtlas(std::to_string(level), "ui_vip_num.png", 12, height, '0');
}

static Node* scaled(Node* picture, Vec2 scale) {
    if (picture) picture->setScale(scale.x, scale.y);
    return picture;
}

void showVipLevel(Node* panel, int level, int badgeTag, int numberTag, const VipBadgeLook& look) {
    // Levels 13 to 15 get a badge without a number. Below 0 or above 15 both stay null, and the
    // panel's own nodes come back.
    Node *badge = nullptr, *number = nullptr;
    if (isGreatVip(level)) {
        badge = scaled(createGreatVipPicture(level), {look.ownBadge, look.ownBadge});
    } else if (level >= 0 && level < firstOwnLevel) {
        badge = scaled(commonPicture(badgePicture), look.badge);
        number = scaled(createVipNumber(level), level < 10 ? look.oneDigit : look.twoDigits);
    }
    putInPlace(panel, badgeTag, badge);
    putInPlace(panel, numberTag, number, {level < 10 ? 0 : look.twoDigitsShift, 0});
}

void showVipBadge(Node* panel, int vipType, int badgeTag, int numberTag, const VipBadgeLook& look) {
    // Only 0 goes on below, where the trial picture stands in the place of the number.
    if (vipType != 0) return showVipLevel(panel, vipType, badgeTag, numberTag, look);
    putInPlace(panel, badgeTag, scaled(commonPicture(badgePicture), look.badge));
    putInPlace(panel, numberTag, scaled(commonPicture(trialPicture), {look.trial, look.trial}), {look.trialShift, 0});
}
