/*
 * Checks that windows close by themselves, with all that was opened from them, once the state they
 * depend on has ended. Each case brings the player into a state, taps its way down to a window or
 * question, then changes the state on the server. The next catch-up must close what no longer has
 * a reason and leave at most the one window the case names.
 */
#include "practice/legion/Legions.h"
#include "tests/game/CityFixture.h"

using practice::object;
using practice::Office;
using practice::Player;

namespace {

void pairUp(PracticeServer& server, const std::string& uid) {
    server.act(uid, "PracticeSectPair", object({{"partnerUid", "rival-25"}, {"isTeacher", true}}));
}
// The uid goes unused, but the signature has to match Change so that the function fits the table.
void partPair(PracticeServer& server, const std::string&) { server.set("user.isInShiTu", 1); }
void enlist(PracticeServer& server, const std::string& uid, Office office) {
    server.edit([office](Player& player) { practice::legionNamed("桃园盟").enlist(player, office); }, uid);
}
void join(PracticeServer& server, const std::string& uid) { enlist(server, uid, Office::Member); }
void joinAsLeader(PracticeServer& server, const std::string& uid) { enlist(server, uid, Office::Leader); }
void leave(PracticeServer& server, const std::string& uid) {
    server.edit([](Player& player) { practice::leaveLegion(player); }, uid);
}

TEST_F(CityTest, AWindowThatHasNoReasonAnyMoreTakesAlongWhatWasOpenedFromIt) {
    using Change = void (*)(PracticeServer&, const std::string& uid);
    const struct {
        // May be null, when the player needs no preparation.
        Change begin;
        std::vector<const char*> way;
        Change end;
        const char* left;  // the only window afterwards
    } cases[] = {
        {nullptr, {"buttonJTClick", "btnCreateJt"}, join, "XUIJTCtrl"},
        {joinAsLeader, {"buttonJTClick", "我的军团", "军团成员", "涿郡屠户", "任命"}, leave, "XUIJTCtrl"},
        {joinAsLeader, {"buttonJTClick", "我的军团", "军团科技", "设置军饷", "contentClick"}, leave, "XUIJTCtrl"},
        {join, {"buttonJTClick", "我的军团", "军团科技", "领取军饷", "listClick"}, leave, "XUIJTCtrl"},
        {join, {"buttonJTClick", "我的军团", "退出军团"}, leave, "XUIJTCtrl"},
        {pairUp, {"XControllerOldMan", "buttonOutClicked", "relieveClicked"}, partPair, nullptr},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.way.back());
        if (each.begin) each.begin(server, uid);
        catchUp();
        for (const char* step : each.way) tap(step);
        // Without this, a way that opens nothing would pass the checks below just as well.
        EXPECT_TRUE(screen::windows().size() > 1 || !question().empty());
        each.end(server, uid);
        catchUp();
        settle();
        EXPECT_EQ(question(), "");
        const auto left = screen::windows();
        ASSERT_EQ(left.size(), each.left ? 1u : 0u);
        if (!each.left) continue;
        EXPECT_STREQ(left[0]->getClassName(), each.left);
        closeWindow();
        // The first case ends inside a legion, so he must leave before the next one begins.
        leave(server, uid);
        catchUp();
    }
}

}  // namespace
