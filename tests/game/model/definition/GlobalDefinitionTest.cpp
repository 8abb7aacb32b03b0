/*
 * Checks how JSON texts become the shared game definition and how its values are read back. Each
 * text goes through read, which either merges it into the present definition or, with startAnew,
 * replaces that definition. The tests then look at typed getters, at properties by path, or at the
 * number lookups. All of them work on one shared instance, so the fixture throws it away after
 * each test.
 */
#include "game/model/definition/XGlobalDefinition.h"

#include <gtest/gtest.h>

namespace {

struct GlobalDefinition : testing::Test {
    // Purging comes first, so that what the cache lets go is gone after the pool is drained and
    // the next test starts without definitions.
    ~GlobalDefinition() override {
        XGlobalDefinition::purgeSharedCache();
        drainPool();
    }
    static bool read(std::string text, bool startAnew = false) {
        // Lets the tests write JSON with single quotes. It swaps all of them, so a text cannot
        // contain an apostrophe.
        std::ranges::replace(text, '\'', '"');
        return XGlobalDefinition::readText(text, startAnew);
    }
    static XGlobalDefinition* shared() { return XGlobalDefinition::sharedInstance(); }
};

}  // namespace

TEST_F(GlobalDefinition, LaterAnswersChangeOnlyWhatTheyCarry) {
    EXPECT_TRUE(read(
        "{'clientDefinition': {'chatRequestBlank': 5, 'mailRequestBlank': 6}, 'formulaDefinition': {'taxesNum': [1, 2]}}", true));
    // Held on purpose: it proves below that a merge fills the same object, and that starting anew
    // leaves the old object alone.
    RefPtr<XCGClientDefinition> client = shared()->getClientDefinition();
    // The capital first letters reach the same fields as the small ones above.
    EXPECT_TRUE(read("{'ClientDefinition': {'ChatRequestBlank': 7}, 'formulaDefinition': {'taxesNum': [3]}}"));
    EXPECT_EQ(shared()->getClientDefinition(), client);
    EXPECT_EQ(client->getChatRequestBlank(), 7);
    EXPECT_EQ(client->getMailRequestBlank(), 6);
    // Lists are replaced, not joined: [1, 2] followed by [3] leaves one entry.
    EXPECT_EQ(shared()->getFormulaDefinition()->getTaxesNum()->count(), 1);

    EXPECT_TRUE(read("{'clientDefinition': {'chatRequestBlank': 8}}", true));
    EXPECT_EQ(client->getChatRequestBlank(), 7);  // whoever kept the old one still has it
    EXPECT_EQ(shared()->getClientDefinition()->getChatRequestBlank(), 8);
    // Starting anew drops the earlier 6 as well, so a field the text does not carry is back at 0.
    EXPECT_EQ(shared()->getClientDefinition()->getMailRequestBlank(), 0);
}

TEST_F(GlobalDefinition, UnusableTextsChangeNothing) {
    read("{'clientDefinition': {'chatRequestBlank': 5}}", true);
    // The last text lacks its closing brace, so its 6 must not get in halfway. With startAnew the
    // old definition may be dropped only once the new text has proved usable.
    for (const char* text : {"", "null", "[]", "5", "{'clientDefinition': {'chatRequestBlank': 6}"}) {
        EXPECT_FALSE(read(text, true)) << text;
        EXPECT_FALSE(read(text)) << text;
    }
    EXPECT_EQ(shared()->getClientDefinition()->getChatRequestBlank(), 5);
}

// Screens read without a question.
TEST_F(GlobalDefinition, EveryPartIsAlwaysThere) {
    auto missing = [] {
        std::string names;
        // Asks the class description for its getters, so a newly described part is checked without
        // a change here. "getHeroDefinition" is looked up as the property "HeroDefinition".
        for (const RTTIMethodDescriptor* getter : XCGGlobalDefinition::RTTIDescriptor.getMethods()) {
            std::string name = getter->getName();
            if (name.starts_with("get") && !shared()->getProperty(name.substr(3))) names += name + " ";
        }
        return names;
    };
    const std::string notice = "getNoticeBase64Definition ";
    EXPECT_EQ(missing(), notice);
    // Values of the wrong kind leave the standard parts in place, while an empty object is enough
    // to create the notice.
    read(
        "{'heroDefinition': null, 'gemDefinition': 5, 'equipDefinition': 'x', 'taskDefinition': [1], 'noticeBase64Definition': {}}");
    EXPECT_EQ(missing(), "");
    // For the notice null means removal, unlike for heroDefinition above.
    read("{'noticeBase64Definition': null}");
    EXPECT_EQ(missing(), notice);
}

TEST_F(GlobalDefinition, KeepsWhatItHasNoFieldFor) {
    read(
        "{'season': 3, 'seasons': {'next': 4}, 'equipDefinition': {'equipColors': {'紫': 'B43CDC', 'more': {'a': 1}}, 'extra': 'x'}}");
    EXPECT_EQ(shared()->getPropertyInt("season"), 3);
    EXPECT_FALSE(shared()->hasProperty("seasons"));  // an object needs a class
    EXPECT_EQ(shared()->getPropertyStdStr("equipDefinition.equipColors.紫"), "B43CDC");
    EXPECT_EQ(shared()->getPropertyStdStr("EquipDefinition.extra"), "x");
}

TEST_F(GlobalDefinition, NumbersAreFoundByTheirPath) {
    read(
        "{'workShopDefinition': {'productionTimesMax': 20}, 'markeDefinition': {'cropPrice': 1.5}, 'formulaDefinition': {'searchEquipTime': '3'}}");
    // Nothing is converted: 20 is no float and 1.5 no int, so the lookup of the other kind gives
    // 0, as do the string '3' and paths that lead nowhere.
    const struct {
        const char* path;
        int whole;
        float real;
    } cases[] = {{"workShopDefinition.productionTimesMax", 20, 0},
                 {"MarkeDefinition.cropPrice", 0, 1.5f},
                 {"formulaDefinition.searchEquipTime", 0, 0},
                 {"noticeBase64Definition.noticeTimeBase64", 0, 0},
                 {"nobody.knows", 0, 0}};
    for (const auto& [path, whole, real] : cases) {
        EXPECT_EQ(XGlobalInt(path), whole) << path;
        EXPECT_EQ(XGlobalFloat(path), real) << path;
    }
}
