/*
 * Gives the creation of the lord its sliding bodies, while the choice and the registration stay
 * with the base class. btnSelectClick lets the base store the choice first, then takes scale, head
 * and body from selectedIcon. _body is the lord on show, and those before him remove themselves at
 * the end of their slide.
 */
#include "game/ui/cover/XUIKingSelectCtrlNew.h"

#include "game/channel/StoreChannels.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/cover/LordNames.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIKingSelectCtrlNew)

static constexpr int portraitTag = 10, headPicture = 621;
// Portrait 2, for example, has body 615, while its head is 621 + 2 = 623.
static constexpr int bodyPictures[] = {612, 616, 615, 613};  // by portrait
static constexpr float outside = 1600, slideSeconds = 0.3f;

void XUIKingSelectCtrlNew::viewDidLoad() {
    // The base's viewDidLoad is not called, as it would add its own marker and hide the name
    // button.
    createNameField();
    XLSprite* marker = XLSprite::createWithAnimName("tx_chuangjianzhugong");
    marker->startAnimation();
    setMarker(marker);

    getBodyGraph()->setVisible(false);
    _body = addBody(getBodyGraph()->getTexture(), getBodyGraph()->getTextureRect());
    _body->setPosition(getBodyGraph()->getPosition());
    raisePortrait();

    // The lords pass behind the start button.
    RefPtr<Node> start = getEnterBtn()->getParent();
    // The reference in start keeps the node alive between its two parents, and false leaves its
    // actions in place.
    start->removeFromParent(false);
    getXuiNode()->addChild(start, std::numeric_limits<int>::max());
}

void XUIKingSelectCtrlNew::raisePortrait() {
    for (int i = 0; i < portraitCount; ++i) {
        if (Node* portrait = getXuiNode()->getChildByTag(portraitTag + i)) portrait->setScale(i == selectedIcon ? 1.0f : 0.9f);
    }
}

XLGraph* XUIKingSelectCtrlNew::addBody(Texture* texture, const Rect& rect) {
    XLGraph* body = XLGraph::createWithTexture(texture, rect);
    body->setAnchorPoint(XL_HCENTER_VCENTER);
    getBodyGraph()->getParent()->addChild(body, getBodyGraph()->getZOrder());
    return body;
}

void XUIKingSelectCtrlNew::btnSelectClick(Ref* sender) {
    XUIKingSelectCtrl::btnSelectClick(sender);
    raisePortrait();
    // The tag comes from the layout, and one outside 0 to 3 must not index bodyPictures.
    if (selectedIcon < 0 || selectedIcon >= portraitCount) return;
    if (const XLGraph* head = commonPicture(headPicture + selectedIcon)) {
        getHeadGraph()->setTexture(head->getTexture());
        getHeadGraph()->setTextureRect(head->getTextureRect());
    }
    const XLGraph* picture = commonPicture(bodyPictures[selectedIcon]);
    if (!picture) return;
    const Vec2 place = getBodyGraph()->getPosition();
    // A quick second click may catch this body still sliding in, and the two moves would then pull
    // it both ways.
    _body->stopAllActions();
    _body->runAction(Sequence::create(MoveTo::create(slideSeconds, {outside, place.y}), RemoveSelf::create()));
    _body = addBody(picture->getTexture(), picture->getTextureRect());
    _body->setPosition(outside, place.y);
    _body->runAction(MoveTo::create(slideSeconds, place));
}

void XUIKingSelectCtrlNew::takeNameClick(Ref*) { _nameField->setString(randomLordName()); }

void XUIKingSelectCtrlNew::userLoginSuccessed(XCZazaCloudEvent* event) {
    XUIKingSelectCtrl::userLoginSuccessed(event);
    XChannelGooglePlayUtil::sharedUtil()->eventJNI(XChannelGooglePlayUtil::RoleCreated);
}
