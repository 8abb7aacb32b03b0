/*
 * Ties the report button of one troop to a fight animation at the same spot; each refresh decides
 * from the stored battle and the run's position which of the two is shown.
 */
#include "game/ui/tower/XBaizhanUnit.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "xlib/sprite/XLFrameAction.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLGraph.h"

void XBaizhanUnit::setParam(int index, XLMenuItem* button, XLNode* root) {
    _index = index;
    _button = button;
    _sprite = XLSprite::createWithAnimName("tx_dadou");
    _sprite->runAction(XLFrameAction::create());
    _sprite->setScale(0.8f);
    _sprite->setPosition(XLNodeUtil::convertPointToNodeSpace(button, root, XL_HCENTER_VCENTER) + Vec2(-3, -10));
    root->addChild(_sprite);
    // Battle is still null here, so this hides both the button and the animation until the run
    // reaches the troop.
    refresh(0, false);
}

void XBaizhanUnit::refresh(int troopIndex, bool isFighting) {
    constexpr int winPicture = 380, lossPicture = 381;
    _sprite->setVisible(isFighting && _index == troopIndex);
    _button->setVisible(getBattle());
    if (!getBattle()) return;
    const bool isWon = getBattle()->getResult() == XGlobalDefinition::sharedInstance()->getBattleDefinition()->getResultWin();
    _button->setNormalTexture(commonPicture(isWon ? winPicture : lossPicture));
}
