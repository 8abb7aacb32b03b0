/*
 * Draws the page about the partner from an answer object: a card, and in the combined page his
 * formation as a child. Partner data in the answer fills the card, otherwise the player's own
 * profile does, and either way fitOnPage brings the filled part of the layout to the page's size.
 * The derived init relies on the partner that the base init has stored.
 */
#include "game/ui/sect/pair/XUIShiTuPlayerInfoCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIShiTuPlayerInfoTopCtrl)
XL_REGISTER(XUIShiTuPlayerInfoBottomCtrl)
XL_REGISTER(XUIShiTuPlayerInfoCtrl)

// The layout is higher than the page. These are the parts of it that the two cards fill.
static const Rect partnerPart{0, 94, 764, 252}, ownPart{150, 4, 614, 388};

// Scales by height, centres the part across the page and moves its lower edge to the bottom.
// ownPart gives 252 / 388 = 0.65, so its 614 become about 399 wide and the layout goes to about
// (85, -2.6); partnerPart keeps scale 1 and goes to (0, -94).
static void fitOnPage(Node* layout, const Rect& part) {
    const Size page = partnerPart.size;
    const float scale = page.height / part.size.height;
    layout->setAnchorPoint(XL_LEFT_BOTTOM);
    layout->setScale(scale);
    layout->setPosition(Vec2{(page.width - part.size.width * scale) / 2, 0} - part.origin * scale);
}

bool XUIShiTuPlayerInfoTopCtrl::init(XCAsObject* answer) {
    if (!answer || !XLXUINode::init()) return false;
    setContentSize(partnerPart.size);
    setDataObj(answer->getPropertyAsObj("userInfo"));
    if (getDataObj()) showPartner(*getDataObj());
    else if (const XCUserProfile* profile = XUILogicManager::getUserFast()) showSelf(*profile);
    return true;
}

void XUIShiTuPlayerInfoTopCtrl::showPartner(const XCAsObject& partner) {
    static constexpr int ownPicturesTag = 40;
    XLNode* card = getXuiNode();
    card->removeChildByTag(ownPicturesTag);
    LordCard::showOther(card, partner, {50, 300});
    if (partner.hasProperty("soldierMax")) {
        card->tsetString(LordCard::Soldiers,
                         asText(partner.getProperty("soldierNow")) + "/" + asText(partner.getProperty("soldierMax")));
    }
    fitOnPage(card, partnerPart);
}

void XUIShiTuPlayerInfoTopCtrl::showSelf(const XCUserProfile& profile) {
    _card.showSelf(getXuiNode(), profile, "%s (%d级)");
    getXuiNode()->tsetNumber(LordCard::FirstStrike, "%.2f", profile.getFirstStrike());
    fitOnPage(getXuiNode(), ownPart);
}

bool XUIShiTuPlayerInfoCtrl::init(XCAsObject* answer) {
    if (!XUIShiTuPlayerInfoTopCtrl::init(answer)) return false;
    // The partner is null here when the answer named nobody.
    if (auto* formation = XUIShiTuPlayerInfoBottomCtrl::create(getDataObj())) addChild(formation);
    return true;
}
