/*
 * Leads from the war's map back home, or asks the server for the war again and has XJTManager_War
 * reload the map from the answer.
 */
#include "game/ui/legionwar/XNodeQuitJT_War.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionBattleRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/world/XWorld.h"

XL_REGISTER(XNodeQuitJT_War)

bool XNodeQuitJT_War::init() {
    if (!XLXUINode::init()) return false;
    XJTManager::sharedManager()->setQuitBtnWar(this);
    // A war under review cannot be reloaded, as the request below enters the current one.
    getBtnFlush()->setVisible(!XJTManager_War::sharedManager()->isReviewed());
    return true;
}

void XNodeQuitJT_War::btnBackClick(Ref*) { XWorld::sharedWorld()->replaceScene(XSceneType::Home); }

void XNodeQuitJT_War::btnFlushClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceWarEnterScene>();
    // A player who has left the map meanwhile is not drawn back into it.
    action->setOnlyOnStage(this);
    action->send(this, &XNodeQuitJT_War::handleFlushWar);
}

void XNodeQuitJT_War::handleFlushWar(XActionDefault* war) {
    XJTManager_War::sharedManager()->enterMap(XJTManager_War::Answer::Reload, war->getData());
}
