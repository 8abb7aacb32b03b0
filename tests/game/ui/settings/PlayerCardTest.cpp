/*
 * Opens the card of a player with answers written for the purpose and checks its labels and
 * buttons. Each test goes through openFor, which sets the answer, opens the card and waits until
 * the data has arrived. The labels are then read by their tags.
 */
#include "game/ui/settings/XUIPlayerInfoController.h"
#include "tests/game/CityFixture.h"

namespace {

struct PlayerCardTest : CityTest {
    // The answer is set before the card is created, so that its request finds it. player is the
    // text of a JSON object, and {} stands for a player of whom nothing is known.
    XUIPlayerInfoController* openFor(const std::string& uid, const std::string& player) {
        server.setAnswer("ViewUserInformationAction", R"({"data": {"玩家信息": )" + player + "}}");
        auto* card = open(XUIPlayerInfoController::create(uid));
        waitUntil([&] { return card->getUnit(); });
        return card;
    }
    static std::string textOf(const XUIPlayerInfoController* card, int tag) {
        const Node* content = card->getXuiNode()->getChildren().back();
        // A label that does not exist gives "none", which keeps it apart from one with empty text.
        const auto* label = content->childByTag<XLLabelTTF>(tag);
        return label ? label->getString() : "none";
    }
};

TEST_F(PlayerCardTest, ShowsWhatTheServerKnows) {
    const auto* card = openFor("7", R"({"君主": "刘备", "等级": 12, "胜利战绩": 3, "玩家的vip状态": 12,
                                        "先攻值": "12.5", "先攻值的vip加成": 2})");
    EXPECT_EQ(sent("ViewUserInformationAction").back()["targetUid"].asString(), "7");
    // The bonus is taken out of the total and shown beside it: 12.5 with a bonus of 2 reads 10.50
    // and +2↑. Defeats that the server leaves out count as 0.
    const std::pair<int, const char*> texts[] = {{3, "刘备"},     {4, "12级"},   {5, "none"}, {8, "无此状态-1"},
                                                 {12, "3胜/0败"}, {30, "10.50"}, {31, "+2↑"}};
    for (auto [tag, text] : texts) EXPECT_EQ(textOf(card, tag), text) << tag;

    card = openFor("8", R"({"先攻值": "12.5"})");
    EXPECT_EQ(textOf(card, 3) + textOf(card, 30) + textOf(card, 31), "未知名称12.50");
}

TEST_F(PlayerCardTest, NobodyWritesToHimself) {
    EXPECT_FALSE(openFor(uid, "{}")->getButtonLetter()->isEnabled());
    auto* card = openFor("8", "{}");
    EXPECT_TRUE(card->getButtonLetter()->isEnabled());
    EXPECT_FALSE(card->getButtonFriend()->isEnabled());  // the server keeps no friends
    tap("buttonAddBadClicked");
    const Json::Value enemy = sent("SearchPVPBadTargetAction").at(0);
    // Both fields in one comparison: uid 8 followed by addBad 1.
    EXPECT_EQ(enemy["uid"].asString() + enemy["addBad"].asString(), "81");

    // Not through openFor, which would wait for data that a card without a uid does not get.
    open(XUIPlayerInfoController::create(""));
    EXPECT_EQ(told(), "uid empty?");
}

}  // namespace
