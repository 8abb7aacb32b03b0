/*
 * Lists the tours that share the game out among separate walks, and answers whose a control or a
 * place is. A tour's prepare function changes the practice server's data before the login, often
 * building on a smaller state, as the siege builds on the gathering. The walk then asks the
 * questions at the end about the controls and places it comes to. Those compare text only:
 * controls by a part of their name, places by the whole class before the first space. A word added
 * to the ways of one tour thus takes the matching controls of the city from the tour without ways.
 */
#include "tests/game/walk/Tours.h"

#include "practice/PracticeServer.h"
#include "practice/farm/Farm.h"
#include "practice/legion/Legions.h"

#include <algorithm>

using practice::knownPlayer;
using practice::object;
using practice::Office;

// ---------------------------------------------------------------- the states

static void enlist(PracticeServer& server, const char* legion, Office office) {
    server.edit([=](practice::Player& player) { practice::legionNamed(legion).enlist(player, office); });
}

static void leadLegion(PracticeServer& server) { enlist(server, "桃园盟", Office::Leader); }
static void serveInLegion(PracticeServer& server) { enlist(server, "桃园盟", Office::Member); }

static void prepareForWar(PracticeServer& server) {
    leadLegion(server);
    server.set("definitions.allianceDefinition.allianceWarFightingTime", 900 * 1000);
    server.act(knownPlayer, "AllianceWarMatchAction", {});
}

static void beginWar(PracticeServer& server) {
    prepareForWar(server);
    server.passTime(60);
}

// The state is that of 20 seconds after the call to attack; beginSiege adds 40, so that a minute
// has gone by. An hour skipped by Walk::refill would run past both, and so the tours with these
// states are timed.
static void gatherForCity(PracticeServer& server) {
    enlist(server, "江东水师", Office::Leader);
    server.act(knownPlayer, "CityApplyAttackAction", object({{"cityId", "City-2"}}));
    server.passTime(20);
}

static void beginSiege(PracticeServer& server) {
    gatherForCity(server);
    server.passTime(40);
}

static void openSect(PracticeServer& server) { server.act(knownPlayer, "ShiTuOpenAction"); }

static void pairWith(PracticeServer& server, const char* partner, bool isTeacher) {
    server.act(knownPlayer, "PracticeSectPair", object({{"partnerUid", partner}, {"isTeacher", isTeacher}}));
    server.act(knownPlayer, "PracticeSectCall", object({{"type", 1}}));
}

static void beMaster(PracticeServer& server) { pairWith(server, "rival-04", true); }
static void beApprentice(PracticeServer& server) { pairWith(server, "rival-28", false); }

static void beAskedToPart(PracticeServer& server) {
    beMaster(server);
    server.act("rival-04", "ShiTuRelieveAction", object({{"isSendRelieve", true}}));
}

// Two players act in turn: the known one asks to part, and rival-04 refuses. The other way round
// there would be no request to refuse.
static void beRefusedToPart(PracticeServer& server) {
    beMaster(server);
    server.act(knownPlayer, "ShiTuRelieveAction", object({{"isSendRelieve", true}}));
    server.act("rival-04", "ShiTuRelieveAction", object({{"isRefuce", true}}));
}

// The deposit is taken away after the sect has been opened, so that nothing the opening writes can
// fill it again. loseFame and sendOldManAway keep the same order.
static void loseDeposit(PracticeServer& server) {
    openSect(server);
    server.set("user.securityMoney", 0);
}

static void loseFame(PracticeServer& server) {
    openSect(server);
    server.set("user.chuShiPro", -5);
}

// The day outlasts the walk: the refills skip an hour for about every 100 steps, so a calm walk of
// 500 steps moves the clock by some four hours.
static void sendOldManAway(PracticeServer& server) {
    openSect(server);
    server.edit([](practice::Player& player) { player["leaveShiTuTime"] = practice::now() + practice::day; });
}

static void finishCommission(PracticeServer& server) {
    server.fixThrows({100});
    server.act(knownPlayer, "TalentTaskAction", object({{"start", true}, {"selectNum", 0}}));
    server.passTime(12 * 3600);
}

// The step is read from the definitions instead of being written here, so it stays right when they
// change. It is set for the new player, whom the tour logs in, and not for the known one.
static void skipStory(PracticeServer& server) {
    server.set("user.troopIndex", server.get("definitions.clientDefinition.enterMainSceneTroopIndex"), practice::newPlayer);
}

static void loseSoldiers(PracticeServer& server) {
    server.edit([](practice::Player& player) {
        for (const practice::Record& hero : player.items("PHero")) hero["soldier"] = 1;
        player["soldier"] = 0;
    });
}

static void sendHunter(PracticeServer& server) { server.set("items.hero-4.status", 3); }
// Who has sown nothing cannot steal either.
static void sow(PracticeServer& server) {
    server.set("items.hero-5.status", 2);
    server.edit([](practice::Player& player) {
        practice::sow(practice::plotOf(player, 0), practice::seedSpec("ISeed-2"), practice::now());
    });
}

static void useOlderMall(PracticeServer& server) { server.set("definitions.shopDefinition.isNewGame", false); }
static void usePlainList(PracticeServer& server) { server.set("definitions.shopDefinition.groupIsOpen", false); }

static void offerOtherCountry(PracticeServer& server) {
    server.setAnswer("SyncActivityAction", R"({"data": {"活动列表": {"活动": [
        {"name": "良禽择木", "order": "1", "open": "open", "describe": "改投他国", "redirect": "updatecountry"}]}}})");
}

static void askForCertificate(PracticeServer& server) {
    server.set("definitions.userProfileDefinition.isOpenCertificate", true);
    server.set("user.isChinese", true);
}

// 7260 seconds, a minute more than two hours, pass before the login. The tour is timed, so the
// refills add no further hours to them.
static void bringBoss(PracticeServer& server) { server.passTime(2 * 3600 + 60); }

// ---------------------------------------------------------------- the tours

static constexpr eng::Size phone{2400, 1080}, tablet{2048, 1536};

// Entries without member names follow the order of Tour's members, so a nullptr stands in for
// prepare where only lastTaps are given. A part of a control's name is enough as a way: the space
// at the end of "XControllerMine " closes the class of a figure, so that longer class names do not
// match. "Rest" has no ways and takes what the others leave; "Story" and "NewPlayer" take
// everything. Screens named here are kept from the tours that do not name them, so a class may
// stand under several tours that are to walk it, as "XUITroopController" does.
static const Tour tours[] = {
    {"Rest", {}, {"XUIQueueController", "XUISoldierController", "XUIFarmHouseContoller"}},
    {.name = "Story",
     .ways = {Tour::everyWay},
     .screens = {"XSceneFirst", "XUISelectCountryCtrl", "XUISelectHeroCtrl", "XSceneHome"},
     .isNewPlayer = true},
    {.name = "NewPlayer", .ways = {Tour::everyWay}, .screens = {"XSceneHome"}, .prepare = skipStory, .isNewPlayer = true},
    {.name = "Poor",
     .ways = {"buttonInstanceClicked", "buttonStrengthenClicked"},
     .screens = {"XSceneInstance", "XUITroopController", "XUIStrengthenContoller", "XUIBuyTokenCtrl"},
     .isPoor = true},
    {"Settings",
     {"buttonConfigClick", "btnHeadClick"},
     {"XUIConfigCtrl", "XUIKingTopInfoCtrl", "XUIShiTuChangeHeadCtrl", "XUIAnnounController"}},
    {"Certificate", {"buttonCertificationClick"}, {"XUICertificationLoginCtrl", "XUICertificationAddCtrl"}, askForCertificate},
    {"ChatAndMail",
     {"XMenuStatus btnChatClick", "btnOpenChatClick", "btnMailClick", "showMailBtnClick"},
     {"XUIChatController", "XUIMailController", "XUIChatCheckPlayerCtrl", "XUIPlayerInfoController"},
     nullptr,
     {"btnDelete"}},
    {"Rankings", {"buttonTopClicked"}, {"XUITopController"}},

    {"Heroes", {"buttonHeroClicked"}, {"XUIHeroController"}},
    {"Formation", {"buttonFormationClicked", "校场"}, {"XUIHeroSelectCtrl"}},
    {"Talents", {"buttonFormationClicked", "buttonTalentClicked"}, {"XUITalentMainCtrl", "XUITalentClearCtrl"}},
    {"Forge", {"buttonStrengthenClicked"}, {"XUIStrengthenContoller"}},
    {"Bag", {"buttonBackpackClicked"}, {"XUIPackageController"}},

    {"Office", {"官府"}, {"XUIRemainsController"}},
    {"Trade", {"市场", "商铺", "作坊"}, {"XUITradeContoller", "XUIWorkshopController"}},
    {"Tower", {"百战塔"}, {"XUIBaizhanController"}},
    {"Port", {"XControllerPort"}, {"XUITalentTaskCtrl"}},
    {"FinishedCommission", {"XControllerPort"}, {"XUITalentTaskCtrl", "XUITalentTaskRewardCtrl"}, finishCommission},

    {"Tasks",
     {"buttonTaskClicked", "btnTaskClick", "buttonDailyClick"},
     {"XUITaskController", "XUINewPlayerHelperController", "XUINewPlayerPearlDaily"}},
    {"Rewards",
     {"RewardClick", "RewardNewClick", "buttonFirstRechangeClick", "buttonEveryDayClick", "buttonEveryTyClick", "buttonPLClick"},
     {"XUIRewardActiveCtrlNew", "XUIRewardFirstRewardCtrl", "XUIRewardLoginCtrl", "XUIDayActivity", "XUINewHand"}},
    {"ChangeOfCountry", {"buttonEveryDayClick", "btnGoClick"}, {"XUIUpdateCountryCtrl"}, offerOtherCountry},
    {"Roulettes", {"buttonRouletteClick"}, {"ZolNewLuoPanAndBox", "BuyNewBox"}},

    {"Mall", {"buttonShopClicked"}, {"XUIShopMallController"}},
    {"TopUp",
     {"buttonPayClicked"},
     {"XUINewNewAppStoreRechargeController", "XUINewGroupSelectController", "XUINewMyGroupController", "XUIShortVipController"}},
    {"OlderTopUp", {"buttonPayClicked"}, {"XUINewAppStoreRechargeController", "XUIGroupSelectController"}, useOlderMall},
    {"PlainTopUp", {"buttonPayClicked"}, {"XUIAppStoreRechargeController"}, usePlainList},
    {.name = "TopUpOfChannel",
     .ways = {"buttonPayClicked"},
     .screens = {"XUIAndroidRechargeController"},
     .prepare = usePlainList,
     .channel = "Downjoy"},
    {"Vip", {"buttonPayClicked", "buttonVipClicked"}, {"XUIVipBackgroundController"}},

    {"Campaign", {"buttonInstanceClicked"}, {"XSceneInstance", "XUITroopController", "XUIRaidersController", "XSceneBattle"}},
    {"Defeat",
     {"buttonInstanceClicked"},
     {"XSceneInstance", "XUITroopController", "XSceneBattle", "XUIBattleLoseCtrl"},
     loseSoldiers},
    {.name = "Boss", .ways = {"XControllerBoss"}, .screens = {"XUIBossController"}, .prepare = bringBoss, .isTimed = true},
    {.name = "World",
     .ways = {"buttonWorldClick", "XControllerWorldSelector"},
     .screens = {"XSceneWorld", "XUIPVPSearchControll", "XUIPVPBadSearchControll", "XUIKingTopSpyCtrl", "XUIYanWuCtrl"},
     .device = phone},

    {"WithoutLegion", {"buttonJTClick"}, {"XUIJTCtrl", "XUIJTCreate"}, nullptr, {"btnRequestClick", "XUIJTCreate btnCreate"}},
    {"LegionMember", {"buttonJTClick"}, {"XUIJTCtrl", "XUIJTTaskGetCtrl"}, serveInLegion, {"btnQuitClick"}},
    {"LegionLeader",
     {"buttonJTClick"},
     {"XUIJTCtrl", "XUIJTAppointCtrl", "XUIJTLeaderAssignCtrl", "XUIJTLvUpCtrl", "XUIJTTaskSetContentCtrl"},
     leadLegion,
     {"btnQuitClick", "btnAssignClick"}},
    {.name = "BeforeLegionWar",
     .ways = {"btnEnterJTZB", "btnPKWar"},
     .screens = {"XSceneJT_War"},
     .prepare = prepareForWar,
     .isTimed = true},
    {.name = "LegionWar",
     .ways = {"buttonJTClick", "btnWarClick", "btnPKWar"},
     .screens = {"XSceneJT_War", "XUIJTCtrlFriend_War", "XUIJTCtrlEnemy_War"},
     .prepare = beginWar,
     .isTimed = true},
    {.name = "Gathering",
     .ways = {"buttonWorldClick", "XControllerWorldSelector"},
     .screens = {"XUICityFromWorld", "XSceneJT"},
     .prepare = gatherForCity,
     .lastTaps = {"btnQuitClick"},
     .isTimed = true},
    {.name = "Siege",
     .ways = {"buttonWorldClick", "XControllerWorldSelector"},
     .screens = {"XUICityFromWorld", "XSceneJT", "XUIJTBattleResult"},
     .prepare = beginSiege,
     .lastTaps = {"btnQuitClick"},
     .isTimed = true,
     .awaitedScene = "XSceneJT"},

    {"ClosedSect", {"XControllerOldMan"}, {"XUIOldManOpenController"}},
    {"OpenSect", {"XControllerOldMan"}, {"XUIOldManInvitedController", "XUIOldManInvitedAllCtrl"}, openSect},
    {"Master", {"XControllerOldMan"}, {"XUIShiTuInfoCtrl", "XUIShiTuOutController"}, beMaster, {"buttonOutClicked"}},
    {"Apprentice", {"XControllerOldMan"}, {"XUIShiTuInfoCtrl", "XUIShiTuOutController"}, beApprentice, {"buttonOutClicked"}},
    {"AskedToPart", {"XControllerOldMan", "buttonOutClicked"}, {"XUIOldManRespondController"}, beAskedToPart},
    {"RefusedToPart", {"XControllerOldMan", "buttonOutClicked"}, {"XUIShiTuForceRelieveCtrl"}, beRefusedToPart},
    {"ConqueredApprentice", {"XControllerFlag"}, {"XUIShiTuAttackLordCtrl"}, beApprentice},
    {"WithoutDeposit", {"XControllerOldMan"}, {"XUIShiTuSecurityMoneyAdd"}, loseDeposit},
    {"WithoutFame", {"XControllerOldMan", "fameClicked"}, {"XUIShiTuFameNotEnoughCtrl"}, loseFame},
    {"OldManAway", {"XControllerOldMan"}, {"XUIOldManDisappearController"}, sendOldManAway},

    {.name = "PrivateMines",
     .ways = {"XControllerPersonalMine "},
     .screens = {"Scene_PersonalMine", "Scene_PersonalMine_Stolen"},
     .device = phone},
    {.name = "PublicMines",
     .ways = {"XControllerMiniGame", "XControllerMine "},
     .screens = {"XSceneMine", "XUIMineCtrl"},
     .device = tablet},
    {"Hunt", {"XControllerMiniGame", "XControllerHuntingGame"}, {"UITest_GameOptions", "XUIHuntingGameTop"}, sendHunter},
    {.name = "Farm",
     .ways = {"农场", "XControllerMiniGame", "XControllerPlantGame", "XControllerFlishGame"},
     .screens = {"Scene_Plant", "XUIPlant_stolen"},
     .prepare = sow,
     .lastTaps = {"XNodePlant_Right deleteClicked", "XControllerPlantSelector "},
     .device = tablet},
};

// The pointers lead into the static table, which lasts as long as the program. The loop has to go
// by reference, for the address of a copy would dangle after each turn.
std::vector<const Tour*> Tour::all() {
    std::vector<const Tour*> found;
    for (const Tour& tour : tours) found.push_back(&tour);
    return found;
}

// ---------------------------------------------------------------- whose is what

static bool isNamed(std::string_view control, const Tour::Names& names) {
    // Case counts, and an empty list matches nothing. The "*" of everyWay has no special sense
    // here: it is looked for as plain text.
    return std::ranges::any_of(names, [&](std::string_view name) { return control.find(name) != control.npos; });
}

// Since "*" is only plain text here, the tours that take every way claim no ordinary name from the
// tour without ways. "buttonTopClicked" is somebody's because of "Rankings", and so "Rest" passes
// it by.
bool Tour::isSomebodysWay(std::string_view control) {
    return std::ranges::any_of(tours, [&](const Tour& tour) { return isNamed(control, tour.ways); });
}

// The whole class has to match: "XUIJTCtrl" is no screen for the place "XUIJTCtrlFriend_War Main",
// though it is a part of it. A place without a space is compared whole, as find gives npos.
bool Tour::isScreen(std::string_view place, std::string_view screen) { return place.substr(0, place.find(' ')) == screen; }

// Asked of the city's controls. Emptiness comes first, because front() of an empty list is
// undefined. "Forge" begins with any control whose name contains "buttonStrengthenClicked", and so
// does "Poor": the same control may belong to several tours.
bool Tour::beginsWith(std::string_view control) const {
    return ways.empty() ? !isSomebodysWay(control) : ways.front() == everyWay || isNamed(control, ways);
}

bool Tour::endsWith(std::string_view control) const { return isNamed(control, lastTaps); }

// Unlike beginsWith it makes no exception for "*" or for an empty list, so "Rest" has no ways
// beyond the city, and only those written out open a path across foreign screens.
bool Tour::leadsThrough(std::string_view control) const { return isNamed(control, ways); }

// A place is left only if this tour does not name it and another does. At "XUITroopController" the
// "Campaign" tour stays, having named it, while "Heroes" leaves; a place that no tour names is
// left by none. A question in a window carries the window's class and goes with it.
bool Tour::leavesToOthers(std::string_view place) const {
    const auto names = [&](const Tour& tour) {
        return std::ranges::any_of(tour.screens, [&](std::string_view screen) { return isScreen(place, screen); });
    };
    return !names(*this) && std::ranges::any_of(tours, names);
}
