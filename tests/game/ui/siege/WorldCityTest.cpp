/*
 * Plays through a city's window on the world map: applying for its siege, reading the bracket,
 * collecting silver and going on to its gathering. The tests start from SiegeTest, so the player
 * leads 江东水师 and openCity goes to the world map first when needed. Refusals, replaced answers and
 * holds are set up before the tap that asks for them. Widgets without a name are read by numeric
 * tag from the current window, so one has to be open.
 */
#include "game/request/XActionDefault.h"
#include "game/ui/siege/Gathering.h"
#include "game/ui/siege/XNodeEnterJTBattle.h"
#include "game/ui/siege/XUIJTWorldCityAttGroupInfo.h"
#include "tests/game/ui/siege/SiegeFixture.h"
#include "xlib/scene/XLToolbar.h"

namespace {

using testing::IsSupersetOf;

struct WorldCityTest : SiegeTest {
    Node* part(int tag) const { return window()->getXuiNode()->getChildByTag(tag); }
    std::string textOf(int tag) const { return window()->getXuiNode()->tgetXLLabelTTF(tag)->getString(); }
    // A single mark, 11111, is moved onto the place of the own legion, so equal positions tell
    // whose place is marked.
    bool isMarked(int place) const {
        return part(11111)->isVisible() && part(11111)->getPosition() == part(place)->getPosition();
    }
};

TEST_F(WorldCityTest, HeAppliesAndFindsHisLegionInTheBracket) {
    openCity("City-2");
    picture("siege city");
    EXPECT_EQ(text("labelCity") + " " + text("labelJTName"), "邺城 虎豹骑");
    EXPECT_FALSE(canTap("btnCoin") || canTap("btnAtkNow") || canTap("btnCoinEvent") || part(1000)->isVisible());
    EXPECT_TRUE(part(210)->isVisible());

    // The refusal is used up by the first tap. That tap must not load the city's view again, hence
    // one CityViewAction; the second tap goes through.
    refuseNext("CityApplyAttackAction", "报名已满");
    tap("btnAtkClick");
    EXPECT_EQ(told(), "报名已满");
    EXPECT_EQ(sent("CityViewAction").size(), 1u);
    tap("btnAtkClick");
    EXPECT_EQ(screen::windows().size(), 1u);
    EXPECT_EQ(text("labelLName"), "江东水师");
    EXPECT_FALSE(canTap("btnAtk") || sees("最终战"));
    tap("btnshowAttClick");
    EXPECT_EQ(textOf(10000), "报名列表");
    EXPECT_TRUE(isMarked(1));
    closeWindow();
    closeWindow();

    // The gathering opens 20 seconds after the application, so 21 is one second into it.
    moveClock(21);
    openCity("City-2");
    picture("siege city final");
    EXPECT_TRUE(sees("最终战") && canTap("btnAtkNow") && part(1000)->isVisible());
    EXPECT_FALSE(part(210)->isVisible());
    tap("btnshowAttClick");
    picture("siege bracket");
    EXPECT_EQ(textOf(10000) + " " + textOf(402), "对阵图 虎豹骑");
    EXPECT_TRUE(isMarked(401));
}

TEST_F(WorldCityTest, TheBracketSkipsNamesWithoutAPlace) {
    XUIJTWorldCityAttGroupInfo* bracket = XUIJTWorldCityAttGroupInfo::create();
    bracket->battleStage = 1;
    bracket->rankGroups = "甲@@乙|乙|||丙@丁@乙|丙@乙|乙";
    bracket->ownLegionName = "乙";
    open(bracket);
    // Six places joined give five one-character names, so at least one place has to be blank.
    EXPECT_EQ(textOf(1) + textOf(2) + textOf(3) + textOf(401) + textOf(402) + textOf(501), "甲乙丙丁丙");
    EXPECT_TRUE(isMarked(101));
}

TEST_F(WorldCityTest, SilverIsCollectedAndRecorded) {
    openCity("City-6");
    tap("btnCoinClickEvent");
    EXPECT_TRUE(sees("记录为空"));
    closeWindow();

    const auto coin = profile()->getCoin();
    // One of the two taps is refused, so the silver may rise by 5612 once and not twice.
    refuseNext("CityGainsCoinAction");
    tap("btnCoinClick");
    tap("btnCoinClick");
    EXPECT_EQ(profile()->getCoin(), coin + 5612);
    EXPECT_THAT(risen(), HasSubstr("5612"));
    EXPECT_FALSE(canTap("btnCoin"));
    closeWindow();
    openCity("City-6");
    EXPECT_TRUE(canTap("btnCoin"));  // twice more
    picture("siege city own");
    EXPECT_THAT(texts(), IsSupersetOf({"剩余征收次数:", "元宝:2", "珍珠:1", "5612"}));
    EXPECT_EQ(textOf(0) + textOf(2) + textOf(500), "201");
    tap("btnCoinClickEvent");
    picture("siege records");
    // The time depends on the clock, so the pattern fixes just the amount, the century and the
    // form.
    EXPECT_THAT(text(row(0)), testing::ContainsRegex(".*征收了5612银币.*\\(20..年.*:[0-9][0-9]\\)"));
    closeWindow();
    closeWindow();

    set("definitions.userProfileDefinition.citylimitTimesOpen", false);
    // Without the setting the record button and the level are gone, and tag 0, which was part of
    // 201 above, reads 460.
    openCity("City-6");
    EXPECT_EQ(textOf(0) + " " + textOf(3), "460 520");
    EXPECT_FALSE(sees("btnCoinEvent") || sees("城池等级"));
}

TEST_F(WorldCityTest, ACityWithoutDataStillOpens) {
    // The answer arrives but holds no fields, so the name has to come from elsewhere and the
    // holder falls back to 无.
    server.setAnswer("CityViewAction", R"({"data": {}})");
    openCity("City-2");
    EXPECT_EQ(text("labelCity") + " " + text("labelJTName"), "邺城 无");
    EXPECT_FALSE(canTap("btnCoin") || canTap("btnAtk") || canTap("btnAtkNow"));
}

TEST_F(WorldCityTest, AnAnswerDoesNotFollowHimToAnotherMap) {
    join("桃园盟", practice::Office::Member);
    openCity("City-4");
    hold("AllianceTogetherAction");
    tapHastily("btnAtkNowClick");
    // The map may change only after the request has reached the server, or there would be no late
    // answer to test.
    waitUntil([&] { return server.heldCount() > 0; });
    XWorld::sharedWorld()->replaceScene(XSceneType::Home);
    release("AllianceTogetherAction");
    settle();
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(WorldCityTest, TheEntranceCardShowsACityAndLeadsToItsGathering) {
    join("桃园盟", practice::Office::Member);
    server.act(uid, "CityViewAction", practice::object({{"cityId", "City-4"}}));
    XNodeEnterJTBattle* card = XNodeEnterJTBattle::create();
    XLRefrence::sharedRefrence()->getCurToolbar()->addChild(card);
    card->loadData(XCAsObject::createWithJsonStr(R"({"id": "City-4", "名字": "襄阳", "描述": "天下腰膂，汉水环城。"})"));
    picture("siege entrance");
    EXPECT_THAT(texts(card), IsSupersetOf({"襄阳", "天下腰膂，汉水环城。"}));

    // The card itself is the receiver of the answer, so its handler has to lead to the gathering
    // without any button.
    createGatheringRequest("City-4")->send(card, &XNodeEnterJTBattle::handelS);
    settle();
    EXPECT_EQ(sceneType(), XSceneType::JT);
    EXPECT_EQ(gatheredCityId(), "City-4");
}

}  // namespace
