/*
 * Reads damaged settings into the running game and, for a share of them, opens a window and taps
 * about in it. The constructor asks the practice server for its sound settings and makes a seed of
 * each section. read() lays an input over the settings in force, and play() uses the windows under
 * whatever has gathered there. Both keep counts, by which the settings and the login are renewed.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/world/XWindows.h"
#include "game/world/XWorld.h"
#include "tests/fuzz/game/ClientFuzz.h"
#include "tests/game/walk/Sight.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/util/XLStringUtil.h"

#include <random>

// The settings that the game goes by, while somebody taps about in the windows that read them. The damage adds up until the
// settings begin anew.
struct DefinitionFuzz : ClientFuzz<> {
    DefinitionFuzz() : ClientFuzz(Form::Json, 2000) {
        sound = server.act(uid, "SyncGlobalAction")["data"]["global"].asString();
        const Json::Value sections = practice::fromJsonText(sound);
        for (const std::string& name : sections.getMemberNames())
            seeds.push_back(practice::toJsonText(practice::object({{name.c_str(), sections[name]}})));
        // The base class has made failed expectations throw, so a name without a class ends the
        // run here.
        for (const std::string& name : windows) EXPECT_TRUE(XLReflection::findClass(name)) << "There is no window " << name;
    }

    bool read(const std::string& input) override {
        // Inputs 800, 1600 and so on are read on top of the sound settings.
        if (++inputs % 800 == 0) XGlobalDefinition::readText(sound, true);
        return XGlobalDefinition::readText(input, false);
    }

    void play(const std::string& input) override {
        // The dice start from the input's hash, so the same input picks the same window and the
        // same numbers for its taps.
        std::mt19937 dice(static_cast<unsigned>(std::hash<std::string>()(input)));
        XWindows::open(windows[dice() % std::size(windows)]);
        for (int taps = 0; taps < 12; ++taps) {
            pass(0.5f);
            const std::vector<Control> controls = Sight::look().controls;
            const auto point = controls.empty() ? std::nullopt : controls[dice() % controls.size()].reach();
            StageTest::tap(point.value_or(Vec2{1, 1}));
        }
        settle();  // he may have left for the cover and be on his way back
        // The count goes up only when he is at home, since the first condition otherwise settles
        // the matter.
        if (sceneType() != XSceneType::Home || ++plays % 20 == 0) logIn();
        for (XLUIViewController* each : screen::windows()) each->hideByDefaultAnim();
        pass(0.5f);
    }

    // Each piece of the text but the last has to end with a space, or two names would run
    // together.
    const std::vector<std::string> windows = XLStringUtil::split(
        "XUIBossController XUIBuildingFarmController XUIBuyTokenCtrl XUIBaizhanController XUIChatController "
        "XUIConfigCtrl XUICumulativeRechargeController XUIDayActivity XUIFarmHouseContoller XUIHeroController "
        "XUIHeroSelectCtrl XUIJTCtrl XUIMailController XUIMineCtrl XUINewHand XUINewNewAppStoreRechargeController "
        "XUINewPlayerHelperController XUINewPlayerPearlDaily XUIOldManInvitedController XUIOldManOpenController "
        "XUIPackageController XUIPVPSearchControll XUIRemainsController XUIRewardActiveCtrlNew XUIRewardLoginCtrl "
        "XUIRewardOnlineNewCtrl XUIShopMallController XUIShortVipController XUISoldierController "
        "XUIStrengthenContoller XUITalentMainCtrl XUITalentTaskCtrl XUITaskController XUITopController "
        "XUITradeContoller XUIVipBackgroundController XUIWorkshopController XUIYanWuCtrl",
        ' ');
    std::string sound;
    long inputs = 0, plays = 0;
};
FUZZ_TARGET(DefinitionFuzz)
