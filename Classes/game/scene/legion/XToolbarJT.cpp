/*
 * Lays the parts of the battle's bar over a reduced status menu. The wait and quit nodes get this
 * toolbar and reach each other, the chat and the map through it.
 */
#include "game/scene/legion/XToolbarJT.h"

#include "game/scene/legion/XNodeJTWaitTime.h"
#include "game/scene/legion/XNodeQuitJTBattle.h"
#include "game/scene/legion/XSceneJT.h"
#include "game/ui/chat/XNodeJTChatLayer.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/siege/XNodeJTBattleInspire.h"
#include "game/ui/status/XMenuStatus.h"

XL_REGISTER(XToolbarJT)

bool XToolbarJT::init() {
    if (!XLToolbar::init()) return false;
    XMenuStatus* menu = XMenuStatus::create();
    menu->reduce();
    addChild(menu);

    const XJTManager* legion = XJTManager::sharedManager();
    // While this node is being made, the quit node and the chat don't exist yet, so its init may
    // store the toolbar but not reach through it.
    _waitNode = menu->addOverlay(XNodeJTWaitTime::create(this), XL_HCENTER_TOP);
    if (!legion->getBattleProcess())
        _inspireNode =
            menu->addOverlay(XNodeJTBattleInspire::create(), legion->isMyJTFirstAtk() ? XL_LEFT_VCENTER : XL_RIGHT_VCENTER);
    _quitNode = menu->addOverlay(XNodeQuitJTBattle::create(this), XL_RIGHT_BOTTOM);
    _chatLayer = menu->addOverlay(XNodeJTChatLayer::create(), XL_LEFT_TOP);
    // The others use these three without a check, so the toolbar fails without them. The inspire
    // node is optional: it is missing when a battle is stored.
    if (!_waitNode || !_quitNode || !_chatLayer) return false;
    // Chats belong to the fight, so showBattle brings the layer in.
    _chatLayer->setVisible(false);
    return true;
}

XSceneJT* XToolbarJT::getMap() const { return as<XSceneJT>(getScene1()); }

void XToolbarJT::showBattle() {
    _quitNode->showBattle();
    _chatLayer->setVisible(true);
    if (_inspireNode) _inspireNode->setVisible(false);
}
