#pragma once

#include "xlib/scene/XLToolbar.h"

class XNodeJTBattleInspire;
class XNodeJTChatLayer;
class XNodeJTWaitTime;
class XNodeQuitJTBattle;
class XSceneJT;

// What lies over the field of a city's battle.
class XToolbarJT : public XLToolbar {
    XL_CLASS(XToolbarJT, XLToolbar)
    bool init() override;
    // The gathering's buttons give way to the list of the fights.
    void showBattle();

    XSceneJT* getMap() const;
    XNodeJTWaitTime* getWaitNode() const { return _waitNode; }
    XNodeQuitJTBattle* getQuitNode() const { return _quitNode; }
    XNodeJTChatLayer* getChatLayer() const { return _chatLayer; }

private:
    // They lie on the status menu.
    XNodeJTWaitTime* _waitNode = nullptr;
    XNodeQuitJTBattle* _quitNode = nullptr;
    XNodeJTChatLayer* _chatLayer = nullptr;
    XNodeJTBattleInspire* _inspireNode = nullptr;  // none for a battle of the past
};
