#include "game/ui/arena/XUIYanWuCtrl.h"
#include "game/ui/chat/XUIChatController.h"
#include "game/ui/farm/XUIPlant_stolen.h"
#include "game/ui/hunt/grain/UITest_TouCai_main.h"
#include "game/ui/pvp/XUIKingTopInfoCtrl.h"
#include "game/ui/pvp/XUIPVPBadSearchControll.h"
#include "game/ui/pvp/XUIPVPSearchControll.h"
#include "tests/game/CityFixture.h"

namespace {

// Lists that are no tables. Those say it by themselves.
TEST_F(CityTest, EveryListSaysThatItIsEmpty) {
    const struct {
        const char* request;
        std::function<XLUIViewController*()> create;
        const char* notice;
    } lists[] = {
        {"ChatRequestAction", [] { return XUIChatController::create(); }, "暂无消息"},
        {"UpdatePVPRecordAction", [] { return XUIKingTopInfoCtrl::create(); }, "尚未与其他主公交战"},
        {"SearchPVPTargetAction", [] { return XUIPVPSearchControll::create(0); }, "暂无目标"},
        {"SearchPVPBadTargetAction", [] { return XUIPVPBadSearchControll::create(); }, "暂无仇人"},
        {"PlantGetUserAction", [] { return XUIPlant_stolen::create(); }, "暂无目标"},
        {"GetUserTestAction", [] { return UITest_TouCai_main::create(); }, "暂无目标"},
        {"LuoYangUpdateAction", [] { return XUIYanWuCtrl::create(); }, "暂无战报"},
    };
    for (const auto& list : lists) {
        server.setAnswer(list.request, R"({"data": {}})");
        open(list.create());
        picture(std::string("empty ") + list.request);
        EXPECT_TRUE(sees(list.notice)) << list.request;
        closeWindow();
    }
}

}  // namespace
