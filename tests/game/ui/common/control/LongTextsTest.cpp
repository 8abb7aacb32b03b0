/*
 * Each case logs in with every known description stretched to 25 sentences, opens one window by
 * tapping through the city, and expects a long label there to scroll. The texts reach the windows
 * by two ways: a lens on the server's answers, set before login, and direct writes into the item
 * specifications after it. The windows and the taps that lead to them are the parameters of the
 * suite.
 */
#include "service/item/XCItemSpecManager.h"
#include "tests/game/CityFixture.h"
#include "xlib/list/XLLongLabel.h"
#include "xlib/util/XLBase64.h"

namespace {

const std::string longText = [] {
    std::string text;
    for (int line = 1; line <= 25; ++line) text += "第" + std::to_string(line) + "句说明很长很长。";
    return text;
}();

// Walks the answer in depth and replaces a value according to the key it stands under. Objects are
// entered first, so an object under "description" is searched, not replaced. Elements of an array
// carry on the array's own key.
void lengthen(Json::Value& value, const std::string& key) {
    if (value.isObject()) {
        for (const std::string& name : value.getMemberNames()) lengthen(value[name], name);
    } else if (key == "军团宣言" || key == "描述" || key == "description") {
        value = longText;
    } else if (key == "tributaryRecord") {
        value = practice::list({longText});
    } else if (key.starts_with("boxdec")) {
        // Values under these keys are expected in Base64, so the long text is encoded too.
        value = XLBase64::encode(longText);
    } else if (value.isArray()) {
        for (Json::Value& each : value) lengthen(each, key);
    }
}

// A window that shows a description from the data.
struct Way {
    const char* name;
    std::vector<const char*> taps;
};

struct LongTextsTest : CityTest, testing::WithParamInterface<Way> {
    void TearDown() override {
        CityTest::TearDown();
        XCItemSpecManager::purgeSharedTextureCache();
    }
};

TEST_P(LongTextsTest, AreScrolled) {
    server.setLens([](Json::Value& answer) { lengthen(answer, ""); });
    logIn();
    // These descriptions are taken from the specifications, which the lens does not touch.
    for (const char* group : {"Tasks", "MainTasks", "IDaily"}) {
        for (Ref* spec : *XCItemSpecManager::sharedManager()->getItemsForGroupID(group))
            as<XCItemSpec>(spec)->setDescription(longText);
    }
    for (const char* button : GetParam().taps) tap(button);
    pass(1);
    picture(std::string("long text ") + GetParam().name);
    const auto labels = findAll<XLLongLabel>();
    // A label counts as scrolled once it has children. Without a single long label any_of is
    // false, so a window lacking one fails too.
    const auto isScrolled = [](const XLLongLabel* label) { return label->getChildrenCount() > 0; };
    EXPECT_TRUE(std::ranges::any_of(labels, isScrolled)) << text(window());
}

INSTANTIATE_TEST_SUITE_P(Each, LongTextsTest,
                         testing::Values(Way{"Task", {"buttonTaskClicked"}}, Way{"MainTask", {"btnTaskClick"}},
                                         Way{"Helper", {"buttonDailyClick"}}, Way{"Legion", {"buttonJTClick"}},
                                         Way{"Boxes", {"buttonRouletteClick", "宝箱"}},
                                         Way{"Talent", {"buttonBackpackClicked", "buttonFirst4", "武技"}},
                                         Way{"Captive", {"官府", "俘虏"}}),
                         [](const auto& info) { return info.param.name; });

}  // namespace
