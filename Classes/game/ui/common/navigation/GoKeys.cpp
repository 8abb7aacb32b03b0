/*
 * Turns a key from the server into a feature and opens it. The table ways joins each key to its
 * feature and to the windows that may follow it. followGoKey looks the key up, tests the window
 * against that set, and leaves the opening to XUIControllerCreator, which also checks whether the
 * player has unlocked it.
 */
#include "game/ui/common/navigation/GoKeys.h"

#include "game/ui/common/navigation/XUIControllerCreator.h"

namespace {

using Feature = XUIControllerCreator;

// The values of GoFrom are single bits, so they can be joined into sets: all is 1 | 2 | 4 | 8 =
// 15, and mainTask | helper is 12. A new window needs the next free power of two.
constexpr int activity = static_cast<int>(GoFrom::Activity), mainTask = static_cast<int>(GoFrom::MainTask),
              helper = static_cast<int>(GoFrom::Helper), all = static_cast<int>(GoFrom::Vitality) | activity | mainTask | helper;

constexpr struct {
    std::string_view key;
    Feature::Type feature;
    // The set of windows that follow this key, as joined GoFrom bits.
    int knownTo;
} ways[] = {
    {"RemainsTaxesAction", Feature::Remains, all},
    {"GainCropAction", Feature::Farm, all},
    {"HeroFastTrainAction", Feature::HeroTrain, all},
    {"EquipEnhancedUpAction", Feature::Strengthen, all},
    {"CollectFreeSoldierAction", Feature::Soldiers, all},
    {"InstanceBattleAction", Feature::InstanceMap, all},
    {"CropDealAction", Feature::CropTrade, all},
    {"HeroRecruitAction", Feature::HeroRecruit, all},
    {"GoodsProductionAction", Feature::Workshop, all},
    {"TriggerEventAction", Feature::FarmHouse, all},
    {"PlayerForeignBattleAction", Feature::World, all},
    {"zhucheng", Feature::HomeCity, activity | mainTask | helper},
    {"charge", Feature::Pay, activity | mainTask | helper},
    {"updatecountry", Feature::UpdateCountry, activity},
    {"BackMainCity", Feature::BackToCity, mainTask},
    {"FormationLevelUpAction", Feature::Formation, mainTask | helper},
    {"AllianceInfoAction", Feature::Legion, mainTask | helper},
    {"MineMapAction", Feature::PublicMines, mainTask | helper},
    {"TowerBattleAction", Feature::Tower, mainTask | helper},
    {"EquipRefiningAction", Feature::Refining, mainTask | helper},
    {"GoodsExchangeAction", Feature::GoodsExchange, mainTask | helper},
    {"GemCompositeAction", Feature::GemComposite, mainTask | helper},
    {"EquipInlayAction", Feature::Inlay, mainTask | helper},
    {"HeroAdvancedAction", Feature::HeroAdvanced, mainTask | helper},
    {"HeroAddEquipAction", Feature::HeroEquip, helper},
    {"AddTitleAction", Feature::Title, helper},
    {"FireSlaveAction", Feature::Slaves, helper},
    {"TopAction", Feature::Top, helper},
    {"AllianceWarUIRequestAction", Feature::LegionWar, helper},
    {"EverydayOnlinePrizeAction", Feature::OnlineReward, helper},
    {"LoginSignAction", Feature::LoginReward, helper},
    {"PlantInitAction", Feature::Plant, helper},
    {"InitPersonalMineAction", Feature::PersonalMine, helper},
    {"ShortVipAddAction", Feature::Vip, helper},
    {"shop", Feature::ShopMall, helper},
};

}  // namespace

void followGoKey(std::string_view key, GoFrom window) {
    // The first match wins, so a key may stand in the table only once; a second row for another
    // window would never be reached. noGoKey has no row and therefore ends here.
    const auto* way = std::ranges::find(ways, key, [](const auto& each) { return each.key; });
    // "updatecountry" is known to 2 only, so from the helper 2 & 8 gives 0 and nothing opens. The
    // null sender is what keeps the calling window open.
    if (way != std::end(ways) && way->knownTo & static_cast<int>(window)) Feature::sharedCreator()->show(way->feature, nullptr);
}
