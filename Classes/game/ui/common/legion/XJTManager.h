#pragma once

#include "game/model/user/PerPlayer.h"
#include "game/ui/common/registry/PanelRegistry.h"

class XCAsObject;
class XCPAlliance;
class XLScene;

// What the legion's screens share: their open panels, the player's membership, and the battle for a city.
class XJTManager : public XPanelRegistry {
public:
    static XJTManager* sharedManager() { return perPlayer<XJTManager>(); }

    // --- The open panels
    XL_LIVE(XUIJTCtrl, JtCtrl)
    XL_LIVE(XNodeMyJTRequestList, RequestList)
    XL_LIVE(XNodeMyJTList, MyJtList)
    XL_LIVE(XUIJTLeaderAssignCtrl, LeaderAssign)
    XL_LIVE(XNodeMyJTTech, JTTech)
    XL_LIVE(XNodeJTWaitTime, JTWaitTime)
    XL_LIVE(XNodeJTChatLayer, JTChat)
    XL_LIVE(XNodeQuitJTBattle, QuitBtn)
    XL_LIVE(XNodeQuitJT_War, QuitBtnWar)
    XL_LIVE(XNodeMyJT, NodeMyJT)
    // The map on show, which need not be the legion's.
    static XLScene* getScene();

    // --- The player's membership
    static XCPAlliance* getMyAlliance();  // null without a legion
    static bool isPlayerInJT() { return getMyAlliance(); }
    static bool isPlayerJTLeader();
    static std::string getMyJTUid();  // empty without a legion
    XL_VALUE(bool, IsSecondLeader)    // leader or vice leader: he may edit the notice
    XL_VALUE(bool, CanOpenRequst)

    // --- The gathering of two legions for a city
    XL_VALUE(String*, TogetheredCityID)
    XL_VALUE(XCAsObject*, JTBattleObj)
    XCAsObject* getBattleAtkObj() const;
    XCAsObject* getBattleDefObj() const;
    String* getAtkJTName() const;
    String* getDefJTName() const;
    // The names of those who have gathered.
    Array* getAtkJTNameArr() const;
    Array* getDefJTNameArr() const;
    std::string getAtkJTCountry() const { return {}; }
    std::string getDefJTCountry() const { return {}; }
    // Whether the player's legion is the attacker.
    bool isMyJTFirstAtk() const;

    enum : int { ShowNames = 2, HideNames = 3 };
    void setShowCityBattleUser(int mode);
    bool showAllUserNames = false;

    // --- The battle
    XL_VALUE(XCAsObject*, BattleProcess)
    void cleanProcess() { setBattleProcess(nullptr); }
    // Decoded anew at each call; null without a battle, or when it is broken.
    static XCAsObject* readBattleSummary(const XCAsObject* process);
    XCAsObject* getBattleSummary() const { return readBattleSummary(getBattleProcess()); }
    // How many began the battle: 888 without one, 999 when its summary is broken.
    int getAtkJTCount() const { return fighterCount("攻方个数"); }
    int getDefJTCount() const { return fighterCount("守方个数"); }
    String* getAtkJTNameInBattle() const { return nameInBattle("攻方"); }
    String* getDefJTNameInBattle() const { return nameInBattle("守方"); }

    // --- The finished fights of the running replay, which the chat's links name by their index
    int saveJTBattleRec(String* record);
    String* getBattleProcessById(int index) const;
    void cleanBattleRec();

private:
    int fighterCount(const char* key) const;
    String* nameInBattle(const char* key) const;
};
