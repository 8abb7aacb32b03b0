#pragma once

// What the player has to wait for: a field of his profile that tells whether he is waiting, and one with the server's
// time in ms at which it ends. The builders' queues have arrays of both, with an entry for each queue.
struct CoolDown {
    // The numbers by which the screens know them, from 0.
    // clang-format off
    enum Kind : int {
        Taxes, Harvest, Enhancing, Training, Production,
        FreeQueue, PaidQueue, Battle, Tower, Observation,
        HeroSearch, EquipSearch, ArenaReward, Arena, VipQueue,
    };
    // clang-format on

    int kind;
    const char* lock;
    const char* end;
    const char* label;
    int picture;  // of the common resource

    constexpr bool hasQueues() const { return kind == FreeQueue || kind == PaidQueue || kind == VipQueue; }
};

// In the order in which they are checked.
inline constexpr CoolDown coolDowns[] = {
    {CoolDown::Harvest, "gainCropLocked", "gainCropCD", "粮食收获", 434},
    {CoolDown::Production, "goodsProductionLocked", "goodsProductionCD", "作坊生产", 437},
    {CoolDown::Taxes, "remainsTaxesLocked", "remainsTaxesCD", "银币征收", 433},
    {CoolDown::Training, "fastTrainLocked", "heroFastTrainCD", "武将升级", 436},
    {CoolDown::HeroSearch, "recruitTalkLocked", "recruitTalkCDTime", "武将寻访", 552},
    {CoolDown::EquipSearch, "searchEquipLocked", "searchEquipCd", "装备搜寻", 553},
    {CoolDown::Enhancing, "enhancedLocked", "enhancedCDTime", "装备强化", 435},
    {CoolDown::FreeQueue, "buildingFreeQueuesLocked", "buildingFreeQueues", "建筑队列", 438},
    {CoolDown::PaidQueue, "buildingPayedQueuesLocked", "buildingPayedQueues", "建筑队列", 438},
    {CoolDown::VipQueue, "buildingVipQueuesLocked", "buildingVipQueues", "建筑队列", 438},
    {CoolDown::Tower, "towerLocked", "towerCD", "闯塔冷却", 543},
    {CoolDown::Battle, "isBattleLocked", "battleCD", "战斗队列", 545},
    {CoolDown::Observation, "eventPeopleLocked", "eventPeopleCDTime", "体察民情", 546},
    {CoolDown::ArenaReward, "luoyangRewardLocked", "luoyangRewardCDTime", "洛阳演武", 553},
    {CoolDown::Arena, "luoyangLocked", "luoyangCDTime", "洛阳演武挑战", 545},
};

// Null for a number that no cool-down has.
constexpr const CoolDown* coolDownOfKind(int kind) {
    for (const CoolDown& each : coolDowns)
        if (each.kind == kind) return &each;
    return nullptr;
}
