#pragma once

// What the player has to wait for: a field of his profile that tells whether he is waiting, and one with the server's
// time in ms at which it ends. The builders' queues have arrays of both, with an entry for each queue.
struct CoolDown {
    int kind;  // the number by which the screens know it
    const char* lock;
    const char* end;
    const char* label;
};

// In the order in which they are checked.
inline constexpr CoolDown coolDowns[] = {
    {1, "gainCropLocked", "gainCropCD", "粮食收获"},
    {4, "goodsProductionLocked", "goodsProductionCD", "作坊生产"},
    {0, "remainsTaxesLocked", "remainsTaxesCD", "银币征收"},
    {3, "fastTrainLocked", "heroFastTrainCD", "武将升级"},
    {10, "recruitTalkLocked", "recruitTalkCDTime", "武将寻访"},
    {11, "searchEquipLocked", "searchEquipCd", "装备搜寻"},
    {2, "enhancedLocked", "enhancedCDTime", "装备强化"},
    {5, "buildingFreeQueuesLocked", "buildingFreeQueues", "建筑队列"},
    {6, "buildingPayedQueuesLocked", "buildingPayedQueues", "建筑队列"},
    {14, "buildingVipQueuesLocked", "buildingVipQueues", "建筑队列"},
    {8, "towerLocked", "towerCD", "闯塔冷却"},
    {7, "isBattleLocked", "battleCD", "战斗队列"},
    {9, "eventPeopleLocked", "eventPeopleCDTime", "体察民情"},
    {12, "luoyangRewardLocked", "luoyangRewardCDTime", "洛阳演武"},
    {13, "luoyangLocked", "luoyangCDTime", "洛阳演武挑战"},
};

// Null for a number that no cool-down has.
constexpr const CoolDown* coolDownOfKind(int kind) {
    for (const CoolDown& each : coolDowns)
        if (each.kind == kind) return &each;
    return nullptr;
}
