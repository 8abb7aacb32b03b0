#include "game/ui/common/picture/VipBadge.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLNodeUtil.h"

static constexpr int badgePicture = 851, trialPicture = 847, firstOwnLevel = 13, lastOwnLevel = 15;

// What takes the place of a node keeps that node, so that the next player's badge finds the panel as it was laid out.
static void putInPlace(Node* panel, int tag, Node* picture, Vec2 offset = {}) {
    Node* shown = panel->getChildByTag(tag);
    if (!shown) return;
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

static Node* createNumber(int vipType) {
    auto* number =
        XLBundle::sharedBundleForDir(XLBundleDir::Anim)->createLabelAtlas(std::to_string(vipType), "ui_vip_num.png", 12, 20, '0');
    if (number) number->setScale(vipType < 10 ? 0.7f : 0.6f, 0.7f);
    return number;
}

static Node* createPicture(int number, float scale) {
    Node* picture = commonPicture(number);
    if (picture) picture->setScale(scale);
    return picture;
}

void showVipLevel(Node* panel, int level, int badgeTag, int numberTag) {
    Node *badge = nullptr, *number = nullptr;
    if (level >= firstOwnLevel && level <= lastOwnLevel) {
        badge = createPicture(badgePicture - 1 - (level - firstOwnLevel), 0.7f);
    } else if (level >= 0 && level < firstOwnLevel) {
        badge = createPicture(badgePicture, 1);
        number = createNumber(level);
    }
    putInPlace(panel, badgeTag, badge);
    putInPlace(panel, numberTag, number);
}

void showVipBadge(Node* panel, int vipType, int badgeTag, int numberTag) {
    if (vipType != 0) return showVipLevel(panel, vipType, badgeTag, numberTag);
    putInPlace(panel, badgeTag, createPicture(badgePicture, 1));
    putInPlace(panel, numberTag, createPicture(trialPicture, 0.6f), {3, 0});
}
