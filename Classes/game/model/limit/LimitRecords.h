// The server's activities that run for a time, one record each. The list of activities is filled from an answer of its own;
// no screen reads these.
#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// Every key carries the number or the word of its activity.
#define XL_SCHEDULE_FIELDS(Activity)            \
    XL_FIELD(std::string, Name_##Activity)      \
    XL_FIELD(std::string, Describe_##Activity)  \
    XL_FIELD(bool, Open_##Activity)             \
    XL_FIELD(std::string, StartTime_##Activity) \
    XL_FIELD(std::string, EndTime_##Activity)   \
    XL_FIELD(int, Order_##Activity)
// The schedule fields and a Redirect, seven fields for each activity. XL_ACTIVITY_FIELDS(1)
// declares Name_1, Describe_1, Open_1, StartTime_1, EndTime_1, Order_1 and Redirect_1. The
// argument is pasted into the names, so it has to be a bare number or word, not an expression.
#define XL_ACTIVITY_FIELDS(Activity) \
    XL_SCHEDULE_FIELDS(Activity)     \
    XL_FIELD(std::string, Redirect_##Activity)

// What is told to all players, and how often.
#define XL_ANNOUNCEMENT_FIELDS(Word)      \
    XL_FIELD(bool, Word##_booleanGonggao) \
    XL_FIELD(int, Word##_SumGonggao)      \
    XL_FIELD(float, Word##_jiangeGonggao) \
    XL_FIELD(bool, Word##_booleanMail)

// Eight fields for one tier of a reward. Amount is the type of the six amounts, int or
// std::string, while Baoshi and Equip are texts whatever it is. XL_REWARD_FIELDS(CityWar, 2, int)
// gives CityWar_Coin2 up to CityWar_Equip2, so a further tier is one more line with the next
// number.
#define XL_REWARD_FIELDS(Word, Tier, Amount)   \
    XL_FIELD(Amount, Word##_Coin##Tier)        \
    XL_FIELD(Amount, Word##_Crop##Tier)        \
    XL_FIELD(Amount, Word##_Gold##Tier)        \
    XL_FIELD(Amount, Word##_Prestige##Tier)    \
    XL_FIELD(Amount, Word##_Exploits##Tier)    \
    XL_FIELD(Amount, Word##_Token##Tier)       \
    XL_FIELD(std::string, Word##_Baoshi##Tier) \
    XL_FIELD(std::string, Word##_Equip##Tier)

// Not an activity: how often taxes and grain can be taken.
class XCGBuildingLimit : public XCAsObject {
    // Has no schedule fields, so there is no flag, start or end to ask for here, and neither key
    // carries a number.
    XL_RECORD(XCGBuildingLimit, XCAsObject, limitPackage)
    XL_FIELD(int, TaxesdMaxTimes)
    XL_FIELD(int, GainMaxTimes)
};

// ---------------------------------------------------------------- activities with a number

class XCGChallengeBossLimit : public XCAsObject {
    // Activity 1 has the seven common fields and nothing more.
    XL_RECORD(XCGChallengeBossLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(1)
};

// Activity 2. The two amounts it adds do not end in _2, so they cannot be found by putting the
// number behind a name.
class XCGChargeGiveHeroLimit : public XCAsObject {
    XL_RECORD(XCGChargeGiveHeroLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(2)
    XL_FIELD(int, GiveYellowHeroNeedMoney)
    XL_FIELD(int, GivePurpleHreoNeedMoney)
};

// Activity 3. The extra value is an int and cannot hold a fraction such as 1.5.
class XCGChargeJiaBeiLimit : public XCAsObject {
    XL_RECORD(XCGChargeJiaBeiLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(3)
    XL_FIELD(int, BeishuGold_3)
};

// Activity 4. Both extras are texts without the number, where activity 2 has plain ints for its
// amounts.
class XCGChargeLeijiLimit : public XCAsObject {
    XL_RECORD(XCGChargeLeijiLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(4)
    XL_FIELD(std::string, ChargeSum)
    XL_FIELD(std::string, ChargePrize)
};

// Activity 5, with the common fields alone.
class XCGCountriesAgainstLimit : public XCAsObject {
    XL_RECORD(XCGCountriesAgainstLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(5)
};

// Activity 6. Discount is the one float among the extras of the numbered activities, and its name
// has no number.
class XCGEnhancedDazheLimit : public XCAsObject {
    XL_RECORD(XCGEnhancedDazheLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(6)
    XL_FIELD(float, Discount)
};

// Activity 7. Activities 8, 11, 12, 16 and 17 have the same kind of extra, an int Beishu with
// their own number. Each is a separate field of a separate class, so shared code cannot read them
// through one name.
class XCGEquipDropCrazyLimit : public XCAsObject {
    XL_RECORD(XCGEquipDropCrazyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(7)
    XL_FIELD(int, Beishu_7)
};

// Activity 8, built like activity 7 but for the number in its names.
class XCGExploitsCrazyLimit : public XCAsObject {
    XL_RECORD(XCGExploitsCrazyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(8)
    XL_FIELD(int, Beishu_8)
};

// Activity 9, with the common fields alone.
class XCGHeroRecruitLimit : public XCAsObject {
    XL_RECORD(XCGHeroRecruitLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(9)
};

// Activity 10, with the common fields alone.
class XCGLuoYangPrizeLimit : public XCAsObject {
    XL_RECORD(XCGLuoYangPrizeLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(10)
};

// The only one that leads nowhere.
class XCGOnlinePrizeCrazyLimit : public XCAsObject {
    // Takes XL_SCHEDULE_FIELDS directly, so Redirect_11 does not exist. Code written for all
    // activities alike has to leave this one out when it asks for the redirect.
    XL_RECORD(XCGOnlinePrizeCrazyLimit, XCAsObject, limitPackage)
    XL_SCHEDULE_FIELDS(11)
    XL_FIELD(int, Beishu_11)
};

// Activity 12, built like activity 7 but for the number in its names.
class XCGPrestigeCrazyLimit : public XCAsObject {
    XL_RECORD(XCGPrestigeCrazyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(12)
    XL_FIELD(int, Beishu_12)
};

// Activity 13. It is the only numbered one with a TroopId; activities 14 and 18 have just the
// Cishu and the Prize.
class XCGPveCrazyLimit : public XCAsObject {
    XL_RECORD(XCGPveCrazyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(13)
    XL_FIELD(int, Cishu_13)
    XL_FIELD(std::string, TroopId_13)
    XL_FIELD(std::string, Prize_13)
};

// Activity 14. Its Prize is a single text, not the tiered reward fields that the activities with a
// word use.
class XCGPvpCrazyLimit : public XCAsObject {
    XL_RECORD(XCGPvpCrazyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(14)
    XL_FIELD(int, Cishu_14)
    XL_FIELD(std::string, Prize_14)
};

// Some of its keys carry the number, some do not.
class XCGSuperGiftBagLimit : public XCAsObject {
    // Limit, GiftGold, GiftToken and GiftCoin stand without the number; GiftCrop_15 and
    // GiftExploits_15 have it. Adding the number to the first four would change the names they are
    // known by.
    XL_RECORD(XCGSuperGiftBagLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(15)
    XL_FIELD(int, Limit)
    XL_FIELD(int, GiftGold)
    XL_FIELD(int, GiftToken)
    XL_FIELD(int, GiftCoin)
    XL_FIELD(int, GiftCrop_15)
    XL_FIELD(int, GiftExploits_15)
};

// Activity 16, built like activity 7 but for the number in its names.
class XCGTaxesCrazyLimit : public XCAsObject {
    XL_RECORD(XCGTaxesCrazyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(16)
    XL_FIELD(int, Beishu_16)
};

// Activity 17, built like activity 7 but for the number in its names.
class XCGVitalityPrizeCrazyLimit : public XCAsObject {
    XL_RECORD(XCGVitalityPrizeCrazyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(17)
    XL_FIELD(int, Beishu_17)
};

// Activity 18, with the same extras as activity 14 under its own number.
class XCGPveCrazyWholeLimit : public XCAsObject {
    XL_RECORD(XCGPveCrazyWholeLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(18)
    XL_FIELD(int, Cishu_18)
    XL_FIELD(std::string, Prize_18)
};

// The amounts are texts here.
class XCGChargeCumulativeLimit : public XCAsObject {
    // The same six values as in activity 15, but all of them carry the number and are std::string
    // instead of int. Code for one of the two classes does not fit the other.
    XL_RECORD(XCGChargeCumulativeLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(19)
    XL_FIELD(std::string, Limit_19)
    XL_FIELD(std::string, GiftGold_19)
    XL_FIELD(std::string, GiftToken_19)
    XL_FIELD(std::string, GiftCoin_19)
    XL_FIELD(std::string, GiftCrop_19)
    XL_FIELD(std::string, GiftExploits_19)
};

// ---------------------------------------------------------------- spare ones for whatever the server comes up with

#define XL_TEMP_ACTIVITY(Self, Activity)          \
    class Self : public XCAsObject {              \
        XL_RECORD(Self, XCAsObject, limitPackage) \
        XL_ACTIVITY_FIELDS(Activity)              \
    };

// The activity numbers run from 20 to 49 without a gap, and each is 16 more than the number in the
// class name: XCGTempActivity6Limit holds Name_22, Open_22 and so on. Keep that distance when
// adding one, since the second argument alone decides the field names.
XL_TEMP_ACTIVITY(XCGTempActivityFourLimit, 20)
XL_TEMP_ACTIVITY(XCGTempActivityFiveLimit, 21)
XL_TEMP_ACTIVITY(XCGTempActivity6Limit, 22)
XL_TEMP_ACTIVITY(XCGTempActivity7Limit, 23)
XL_TEMP_ACTIVITY(XCGTempActivity8Limit, 24)
XL_TEMP_ACTIVITY(XCGTempActivity9Limit, 25)
XL_TEMP_ACTIVITY(XCGTempActivity10Limit, 26)
XL_TEMP_ACTIVITY(XCGTempActivity11Limit, 27)
XL_TEMP_ACTIVITY(XCGTempActivity12Limit, 28)
XL_TEMP_ACTIVITY(XCGTempActivity13Limit, 29)
XL_TEMP_ACTIVITY(XCGTempActivity14Limit, 30)
XL_TEMP_ACTIVITY(XCGTempActivity15Limit, 31)
XL_TEMP_ACTIVITY(XCGTempActivity16Limit, 32)
XL_TEMP_ACTIVITY(XCGTempActivity17Limit, 33)
XL_TEMP_ACTIVITY(XCGTempActivity18Limit, 34)
XL_TEMP_ACTIVITY(XCGTempActivity19Limit, 35)
XL_TEMP_ACTIVITY(XCGTempActivity20Limit, 36)
XL_TEMP_ACTIVITY(XCGTempActivity21Limit, 37)
XL_TEMP_ACTIVITY(XCGTempActivity22Limit, 38)
XL_TEMP_ACTIVITY(XCGTempActivity23Limit, 39)
XL_TEMP_ACTIVITY(XCGTempActivity24Limit, 40)
XL_TEMP_ACTIVITY(XCGTempActivity25Limit, 41)
XL_TEMP_ACTIVITY(XCGTempActivity26Limit, 42)
XL_TEMP_ACTIVITY(XCGTempActivity27Limit, 43)
XL_TEMP_ACTIVITY(XCGTempActivity28Limit, 44)
XL_TEMP_ACTIVITY(XCGTempActivity29Limit, 45)
XL_TEMP_ACTIVITY(XCGTempActivity30Limit, 46)
XL_TEMP_ACTIVITY(XCGTempActivity31Limit, 47)
XL_TEMP_ACTIVITY(XCGTempActivity32Limit, 48)
XL_TEMP_ACTIVITY(XCGTempActivity33Limit, 49)
#undef XL_TEMP_ACTIVITY

// ---------------------------------------------------------------- activities with a word

// Three places are rewarded.
class XCGBattleCityWarLimit : public XCAsObject {
    // The word is written in two ways: cityWar ends the schedule names, as in Name_cityWar, and
    // CityWar begins the others, as in CityWar_Coin1. The three reward lines give 24 fields, eight
    // for each tier.
    XL_RECORD(XCGBattleCityWarLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(cityWar)
    XL_FIELD(std::string, Day_cityWar)
    XL_FIELD(std::string, CityWar_GetDay)
    XL_FIELD(std::string, CityWar_GetEndTime)
    XL_ANNOUNCEMENT_FIELDS(CityWar)
    XL_REWARD_FIELDS(CityWar, 1, int)
    XL_REWARD_FIELDS(CityWar, 2, int)
    XL_REWARD_FIELDS(CityWar, 3, int)
};

// The only reward whose amounts are texts, ChargeFullMoney_Coin1 for one. The sum in
// ChargeFullMoney_money is a text as well.
class XCGChargeFullMoneyLimit : public XCAsObject {
    XL_RECORD(XCGChargeFullMoneyLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(chargeFullMoney)
    XL_FIELD(std::string, ChargeFullMoney_money)
    XL_ANNOUNCEMENT_FIELDS(ChargeFullMoney)
    XL_REWARD_FIELDS(ChargeFullMoney, 1, std::string)
};

// There is one tier, yet its fields still end in 1, as in ChargeLotteryLimit_Gold1.
class XCGChargeLotteryLimit : public XCAsObject {
    XL_RECORD(XCGChargeLotteryLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(chargeLotteryLimit)
    XL_FIELD(int, ChargeLotteryLimit_money)
    XL_FIELD(bool, ChargeLotteryLimit_random)
    XL_FIELD(int, ChargeLotteryLimit_maxNum)
    XL_ANNOUNCEMENT_FIELDS(ChargeLotteryLimit)
    XL_REWARD_FIELDS(ChargeLotteryLimit, 1, int)
};

// The server writes char in one half of the keys and chat in the other.
class XCGChatLimit : public XCAsObject {
    // A C++ keyword can be the argument because it is only ever pasted into a longer name, such as
    // Name_char. The announcement and reward names start with Chat, as in Chat_SumGonggao and
    // Chat_Coin1.
    XL_RECORD(XCGChatLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(char)
    XL_ANNOUNCEMENT_FIELDS(Chat)
    XL_REWARD_FIELDS(Chat, 1, int)
};

// The schedule names end in mgb, and the rest begin with Mgb, with a capital.
class XCGMineGrassBeastLimit : public XCAsObject {
    XL_RECORD(XCGMineGrassBeastLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(mgb)
    XL_FIELD(int, Mgb_type)
    XL_FIELD(int, Mgb_num)
    XL_ANNOUNCEMENT_FIELDS(Mgb)
    XL_REWARD_FIELDS(Mgb, 1, int)
};

// Has a reward but no announcement fields, so there is no OccupationCity_booleanGonggao to ask
// for. OccupationCity_getnum is a bool, not a count.
class XCGOccupationCityLimit : public XCAsObject {
    XL_RECORD(XCGOccupationCityLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(occupationCity)
    XL_FIELD(bool, OccupationCity_getnum)
    XL_REWARD_FIELDS(OccupationCity, 1, int)
};

// The word is written without an inner capital, so the names are Name_questionsentence and
// Questionsentence_Coin1.
class XCGQuestionSentenceLimit : public XCAsObject {
    XL_RECORD(XCGQuestionSentenceLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(questionsentence)
    XL_FIELD(int, Questionsentence_type)
    XL_ANNOUNCEMENT_FIELDS(Questionsentence)
    XL_REWARD_FIELDS(Questionsentence, 1, int)
};

// Has neither announcement nor reward fields. The word stands at the end of its one extra, unlike
// the extras of most activities around it.
class XCGUpdateCountryLimit : public XCAsObject {
    XL_RECORD(XCGUpdateCountryLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(updatecountry)
    XL_FIELD(int, Xuanbi_updatecountry)
};

// Three spellings are in use: yanwu ends the schedule names, Yanwu begins the announcement and
// reward names, and Yuanwu begins the num.
class XCGYanWuLimit : public XCAsObject {
    XL_RECORD(XCGYanWuLimit, XCAsObject, limitPackage)
    XL_ACTIVITY_FIELDS(yanwu)
    XL_FIELD(std::string, Yuanwu_num)
    XL_ANNOUNCEMENT_FIELDS(Yanwu)
    XL_REWARD_FIELDS(Yanwu, 1, int)
};

#undef XL_SCHEDULE_FIELDS
#undef XL_ACTIVITY_FIELDS
#undef XL_ANNOUNCEMENT_FIELDS
#undef XL_REWARD_FIELDS
