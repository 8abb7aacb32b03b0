/*
 * Answers the requests of two windows with empty data and checks that each then shows its notice.
 */
#include "game/ui/farm/XUIPlant_stolen.h"
#include "game/ui/hunt/grain/UITest_TouCai_main.h"
#include "tests/game/CityFixture.h"

namespace {

// Lists that are no tables. Those say it by themselves.
TEST_F(CityTest, EveryListSaysThatItIsEmpty) {
    // Creation is put off in a function because the answer has to be set before the window asks
    // for it.
    const struct {
        const char* request;
        std::function<XLUIViewController*()> create;
        const char* notice;
    } lists[] = {
        {"PlantGetUserAction", [] { return XUIPlant_stolen::create(); }, "暂无目标"},
        {"GetUserTestAction", [] { return UITest_TouCai_main::create(); }, "暂无目标"},
    };
    for (const auto& list : lists) {
        server.setAnswer(list.request, R"({"data": {}})");
        open(list.create());
        picture(std::string("empty ") + list.request);
        EXPECT_TRUE(sees(list.notice)) << list.request;
        // Both notices are alike, so the first window has to go before the second is checked.
        closeWindow();
    }
}

}  // namespace
