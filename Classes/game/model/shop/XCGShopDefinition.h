#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for the mall, its activities and the group purchase.
class XCGShopDefinition : public XCAsObject {
    XL_RECORD(XCGShopDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, BuyToken)
    XL_FIELD(std::string, BuyCrop)
    XL_FIELD(std::string, BuyCoin)
    XL_FIELD(std::string, GroupLevel)
    XL_FIELD(bool, GroupIsOpen)
    XL_FIELD(float, FirstChargeTimes)
    XL_FIELD(std::string, GroupStartTime)
    XL_FIELD(int, GroupTime)
    XL_FIELD(int, GroupCycleTime)
    XL_FIELD(int, GroupMoney)  // that each member has to recharge
    XL_FIELD(std::string, ShopDayActivity)
    XL_FIELD(int, ShopCoinBuyInlayTimes)
    XL_FIELD(int, OneLuckeyDrawXuanbi)  // price, and the exploits that it buys
    XL_FIELD(int, FreeLuckeyDrawTime)
    XL_FIELD(int, MoreLuckeyDrawXuanbi)  // the same
    XL_FIELD(std::string, OneLuckeyDrawItems)
    XL_FIELD(std::string, MoreLuckeyDrawItems)
    XL_FIELD(int, LuckeyDrawMaxTimes)
    XL_FIELD(float, DiscountNum)
    XL_FIELD(std::string, CoinDraw)
    XL_FIELD(std::string, GoldDraw)
    XL_FIELD(float, CoinBuyInlayDiscount)
    XL_FIELD(int, InlayDrawDays)
    XL_FIELD(Array*, OneLuckeyAttrPro)
    XL_FIELD(Array*, MoreLuckeyAttrPro)
    XL_FIELD(std::string, SpChannel)
    XL_FIELD(bool, OpenRefShoptime)
    XL_FIELD(int, HotSpringTime)  // minutes
    XL_FIELD(std::string, HotSpringReward)
    XL_FIELD(int, HotSpringCoin)
    XL_FIELD(float, HotSpringBei)
    XL_FIELD(int, LuckyGoodsNum)
    XL_FIELD(Array*, LuckyShopAttrPro)
    XL_FIELD(Array*, LuckyShopAttrNum)
    XL_FIELD(int, LuckyShopGoodsChangeTime)
    XL_FIELD(std::string, LuckyShopGoodsChangeMoney)
    XL_FIELD(int, LuckyShopGoodsChangeTimes)  // a day
    XL_FIELD(int, FreeLuckyDrawChangeTime)
    XL_FIELD(std::string, GroupNeedTime)   // four durations in hours, between @
    XL_FIELD(std::string, GroupLockTime)   // for each of them 24&12: hours to gather, hours locked
    XL_FIELD(int, GroupRechargeLimitTime)  // hours
    XL_FIELD(std::string, CoinDrawInlayShow)
    XL_FIELD(std::string, GoldDrawInlayShow)
    XL_FIELD(bool, IsNewGame)  // the newer windows for the group purchase
    XL_FIELD(bool, OldGroupOpen)
    XL_FIELD(int, InlayCoinDrawTimes)
    XL_FIELD(int, InlayGoldDrawTimes)
    XL_FIELD(bool, IsOpenShopFuZhu)
    XL_FIELD(bool, IsOpenShopSend)
    XL_FIELD(std::string, OpenShopSendBeginTime)
    XL_FIELD(std::string, CloseShopSendBeginTime)
    XL_FIELD(Array*, ShopItemProject)  // texts, for each category the names of its parts between &
    XL_FIELD(Array*, ShopProject)      // texts, the categories of the mall
    XL_FIELD(int, GroupCreateLevel)
    XL_FIELD(int, PearlExchangeTimes)
};
