/*
 * Lets the player pick a hole for a talent when none could be chosen for him. Of the nine hole
 * buttons only those of the talent's kind are shown, each with an animated frame, while shades
 * cover the other kinds. A click sends the request, and the window closes only when the answer has
 * come.
 */
#include "game/ui/talent/detail/XUITalentChangeSelectCtrl.h"

#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/detail/XNodeTalentChangeUpShowCtrl.h"
#include "xlib/sprite/XLFrameAction.h"
#include "xlib/sprite/XLSprite.h"

XL_REGISTER(XUITalentChangeSelectCtrl)

bool XUITalentChangeSelectCtrl::init(int type, const std::string& heroId, const std::string& talentUid) {
    _type = type;
    _heroId = heroId;
    _talentUid = talentUid;
    return XLUIViewController::init();
}

void XUITalentChangeSelectCtrl::viewDidLoad() {
    // The shades stand in the order of the kinds, not of their tags: kind 2 has 1003 and kind 3
    // has 1002.
    constexpr int holeCount = 9, shadeOfKind[] = {1001, 1003, 1002};
    for (int hole = 0; hole < holeCount; ++hole) {
        Node* button = getXuiNode()->getChildByTag(hole);
        button->setVisible(talentKindOfHole(hole) == _type);
        if (button->isVisible()) addFrame(button);
    }
    // For type 2, shades 1001 and 1002 are shown and 1003 is hidden.
    for (int kind = 1; int shade : shadeOfKind) getXuiNode()->getChildByTag(shade)->setVisible(kind++ != _type);
}

void XUITalentChangeSelectCtrl::addFrame(Node* button) {
    constexpr int firstFrameTag = 100;
    XLSprite* frame = XLSprite::createWithAnimName("talent_kuang");
    frame->runAction(XLFrameAction::create());
    frame->setPosition(XLNodeUtil::convertPointToNodeSpace(button, getXuiNode(), XL_HCENTER_VCENTER) + Vec2(5, 8));
    getXuiNode()->addChild(frame, 1, firstFrameTag + button->getTag());
}

void XUITalentChangeSelectCtrl::buttonClicked(Ref* sender) {
    // The tag of a button is the number of its hole.
    createTalentChange(TalentChange::Fit, _heroId, _talentUid, as<Node>(sender)->getTag())
        ->send(this, &XUITalentChangeSelectCtrl::handleS);
}

void XUITalentChangeSelectCtrl::handleS() {
    XNodeTalentChangeUpShowCtrl::showFitted();
    hideByDefaultAnim();
}
