#pragma once

#include "game/login/AccountState.h"
#include "game/ui/common/registry/PanelRegistry.h"

class XCUserProfile;
class XLGraph;
class XLNode;
class XLTextFieldTTF;
class XLUIViewController;

// Small things that many screens share, and the live scenes and panels of the map, the farm, the mines and the hunt.
class XUILogicManager {
public:
    static XUILogicManager* sharedManger();
    virtual ~XUILogicManager() = default;

    // --- Features that open with the level of the government office
    enum Type : int { PackageSearch = 15, WorkshopExchange = 16, World = 18, Luoyang = 19, SilverMine = 20, Legion = 21 };
    // Whether the player may enter. With the flag he reads why not.
    static bool checkCanClick(Type type, bool flag);
    // Level 0 names no level.
    static void showLvLimitWarning(int level);
    // Shows the panel, unless it is the workshop and the player is not that far.
    static void showCtrl(XLUIViewController* panel);

    // --- Texts and colours
    static std::string getNumString(int number);  // "12万"
    // Of a fighting status, as the server's settings list them.
    static std::string getStateName(int status, bool inEnglish = false);
    static Color3B getColor(int status);
    // Of a quality such as "紫".
    static Color3B getHeroColor(const std::string& quality);
    static int getStringCount(const std::string& text);  // in characters
    static int getStringWidth(const std::string& text);  // in points, as a rich text of 20 points in one line

    // --- Input
    // Puts a field into a node of a layout, as large as that.
    static XLTextFieldTTF* getTextFieldFast(Node* node, const std::string& placeholder, float fontSize = 25);
    // Tells the player when the text has words that his channel does not allow.
    static bool containsInvalidStr(const std::string& text);
    static std::string getReplacedInvalidStr(const std::string& text);

    // --- Pictures
    static XLGraph* getKingGraph(int icon);  // the head of a lord
    // The flag of a country, and the same without its cloth; an empty picture for one that has none.
    static XLGraph* getContryGraph(int country);
    static XLGraph* getContryGraphEmpty(int country);
    static XLGraph* getContryBadge(int country);  // larger, and round
    static CharMapLabel* getAtlasLabel(int number);

    // The oldest first.
    static void getSortChats(Array* chats);
    static XCUserProfile* getUserFast();
    static int getTagFromObj(Ref* node);

    // --- The account
    static const std::string& getAccountName() { return AccountState::current().name; }
    static void setAccountName(const std::string& name) { AccountState::current().name = name; }
    static bool getBind() { return AccountState::current().isBound; }
    static void setBind(bool bound) { AccountState::current().isBound = bound; }
    static bool getAccount() { return AccountState::current().exists; }
    static void setAccount(bool account) { AccountState::current().exists = account; }
    static bool getNormalLogin() { return AccountState::current().isNormalLogin; }
    static void setNormalLogin(bool normal) { AccountState::current().isNormalLogin = normal; }

    // --- What is alive
    // Requests of the farm or mine on show that are not answered yet. Its buttons wait for them.
    int requestsInFlight = 0;
    // Whom the player visits. The world keeps these badges, which outlive the panels that they were chosen in.
    class XNodePersonalMine_userNode* getXNodePersonalMine_userNode() const;
    void setXNodePersonalMine_userNode(XNodePersonalMine_userNode* badge);
    class XNodePlant_userNode* getXNodePlant_userNode() const;
    void setXNodePlant_userNode(XNodePlant_userNode* badge);

    XL_LIVE(XUIRewardActiveCtrlNew, RewardActive)
    XL_LIVE(XMenuStatus, MenuStatus)
    XL_LIVE(Scene_PersonalMine, Scene_PersonalMine)
    XL_LIVE(Scene_PersonalMine_Stolen, Scene_PersonalMine_Stolen)
    XL_LIVE(XNodePersonalMine_bottom, XNodePersonalMine_bottom)
    XL_LIVE(Scene_Plant, Scene_Plant)
    XL_LIVE(XUIPlant_warehouse, XUIPlant_warehouse)
    XL_LIVE(Scene_PlantStolen, Scene_PlantStolen)
    XL_LIVE(XNodePlant_Right, XNodePlant_Right)
    XL_LIVE(XNodePlant_Left, XNodePlant_Left)
    bool getXNodePlant_LeftBoolean() const { return getXNodePlant_Left(); }
    XL_LIVE(XtoolBarPlant, XtoolBarPlant)
    XL_LIVE(Scene_test, Scene_test)
    XL_LIVE(XToolBarTouCai_test, XToolBarTouCai_test)
    XL_VALUE(int, HuntingGameMutiple)
    XL_LIVE(XUINewPlayerHelperController, XUINewPlayerHelperController)
};
