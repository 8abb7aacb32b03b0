#pragma once

#include "game/model/user/PerPlayer.h"
#include "game/ui/common/battle/BattleTypes.h"

// The way into every fight. Each function asks the gates of its type, tells the player of one that is closed, and otherwise
// opens the battle scene, which sends the request and later leads back.
//
//     XBattleEntry::enterBattleFromWorld(uid, country, true);
//
// With checkSoldiers he is asked first when his troops are not full. The battle scene inherits all of it.
class XBattleEntry {
public:
    // --- Fights
    // The data hold "TroopID", and "loadIInstance" for the way back. The map to which he returns gets that, and after a defeat
    // "backShowHow".
    static void enterBattleFromInstance(Dictionary* data, bool checkSoldiers);
    // The data may hold "isForceBossBattle". The city to which he returns gets "fromBossBattle".
    static void enterBattleFromBoss(Dictionary* data);
    static void enterBattleFromWorld(const std::string& uid, int country, bool checkSoldiers);
    // The world map to which he returns gets "openYanWu".
    static void enterBattleFromYanwu(int rank, bool checkSoldiers);
    static void enterBattleFromMailCounter(const std::string& mailUid, const std::string& uid, int country, bool checkSoldiers);
    static void enterBattleFromLordCounter(const std::string& uid, int country, bool checkSoldiers);
    static void enterBattleFromShiTuLordCounter(const std::string& uid, int country, bool checkSoldiers);
    // When no free attack is left on a troop or the boss: what one costs in gold, and whether he pays it.
    static int getPaidAttackPrice(int type);
    static void offerPaidAttack(int type, const XLDialogHandler& answered);
    // In gold, of a revolt against his lord and of striking back at an attacker.
    static int getCounterPrice();
    // The panel is the one that the scene opens again when he is back.
    static void enterBattleFromMineTake(const std::string& mineUid, int panel, bool checkSoldiers);
    static void enterBattleFromShiTuMineTake(const std::string& mineUid, int panel, bool checkSoldiers);
    static void enterBattleFromJT_War(const std::string& uid, int panel, bool checkSoldiers);
    static void enterBattleFromTouCai(const std::string& uid, bool checkSoldiers);

    // --- Replays
    // A raider's fight. The data, which may be null, hold "TroopID", "StrategyID" and "loadIInstance".
    static void enterBattleFromStrategy(const std::string& troopId, Dictionary* data);
    static void enterBattleFromMail(const std::string& processUid);
    static void enterBattleFromShiTuMail(const std::string& processUid);
    static void enterBattleFromShowAllianceWar(const std::string& processUid, int panel);
    // These two keep the present scene with its windows, and come back to it.
    static void enterBattleFromAnyWhereToViewBattle(const std::string& processUid);
    static void enterBattleFromJT(const std::string& process);

    // --- Gates. A check is true when he may not fight, and has told him why.
    static bool check(unsigned gates = BattleType::allGates);
    static bool checkPVP(const std::string& uid, int country);
    // The first of them, without a word to the player.
    static BattleType::Gate findClosedGate(unsigned gates);
    static Array* getHeros();  // the XCPHero of the enabled formation
    static bool isFormationZero() { return getHeros()->empty(); }
    static bool isHeroSoliderZero();
    static bool isHeroSoliderMAX() { return true; }  // the server refills them after every fight
    static bool isSlaveMax();

    // --- The last entry, which outlives its fight
    static int getEnterType() { return _enterType; }
    static void setEnterType(int type) { _enterType = type; }
    static bool canShowBackHow() { return _enterType == BattleType::Instance; }
    static int getMinePanel() { return _minePanel; }
    static int getWarPanel() { return _warPanel; }
    // Whether the request that is being made pays for its attack. It is true once.
    static bool takePaidAttack() { return std::exchange(_isPaidAttack, false); }

protected:
    // The same fight against a troop or the boss once more, for gold.
    static void enterPaidAttack();

private:
    friend class XBattleEnterManager;
    static void enter(int type, Dictionary* data);
    static Dictionary* createOriginData();
    static bool mayEnter(int type, bool checkSoldiers);
    static bool mayCounter(int type, const std::string& uid, int country);

    inline static int _enterType = BattleType::None, _minePanel = 1, _warPanel = 1;
    inline static bool _isPaidAttack = false;
};

// Keeps a fight that waits for the player's answer, and takes it up again.
class XBattleEnterManager : public Ref {
public:
    static XBattleEnterManager* sharedBattleManager() { return perPlayer<XBattleEnterManager>(); }
    bool init() { return true; }

    XL_VALUE(std::string, Uid)
    XL_VALUE(std::string, MailID)  // of the last counter-attack from a mail
    XL_VALUE(int, Cid)
    XL_VALUE(int, EnterType)
    XL_VALUE(Dictionary*, Dict)

    // Through all gates again, but without asking about the soldiers.
    virtual void enterBattleLate();
    virtual void enterMailCounterLate(bool yes, int tag);
    virtual void enterShiTuMailCounterLate(bool yes, int tag);
    // Offers tokens, and hears the answer.
    virtual void showISBuyToken();
    virtual void confirm(bool yes, int tag);
};
