#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCItemSpec.h"

#define XL_HELPER_ROW_FIELDS              \
    XL_FIELD(long long, SerialVersionUID) \
    XL_FIELD(std::string, Cnname)         \
    XL_FIELD(std::string, Icon)           \
    XL_FIELD(int, OpenLevel)              \
    XL_FIELD(std::string, Obtain)         \
    XL_FIELD(std::string, Spend)          \
    XL_FIELD(std::string, Reward)         \
    XL_FIELD(std::string, SpendIcon)      \
    XL_FIELD(std::string, RewardIcon)     \
    XL_FIELD(std::string, Times)          \
    XL_FIELD(std::string, Jump)           \
    XL_FIELD(std::string, SpendOld)       \
    XL_FIELD(std::string, RewardOld)      \
    XL_FIELD(std::string, SpendOld1)      \
    XL_FIELD(std::string, RewardOld1)

// A row of the new player's helper that says what to do each day.
class XCIDaily : public XCItemSpec {
    XL_RECORD(XCIDaily, XCItemSpec, specPackage)
    XL_HELPER_ROW_FIELDS
};

// A row of the new player's helper that says which rewards each day brings.
class XCIDailyReward : public XCItemSpec {
    XL_RECORD(XCIDailyReward, XCItemSpec, specPackage)
    XL_HELPER_ROW_FIELDS
};

#undef XL_HELPER_ROW_FIELDS

// A way to become stronger in the new player's helper. Its two lists of hints follow.
class XCIStronger1 : public XCItemSpec {
    XL_RECORD(XCIStronger1, XCItemSpec, specPackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(std::string, Obtain)
    XL_FIELD(std::string, ObtainNum2)  // ids of XCIStronger2 with commas between them
    XL_FIELD(std::string, ObtainNum3)  // the same of XCIStronger3
};

class XCIStronger2 : public XCItemSpec {
    XL_RECORD(XCIStronger2, XCItemSpec, specPackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(std::string, Income)
    XL_FIELD(std::string, Recommend)
    XL_FIELD(int, OpenLevel)
    XL_FIELD(std::string, Jump)
};

class XCIStronger3 : public XCItemSpec {
    XL_RECORD(XCIStronger3, XCItemSpec, specPackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(std::string, IconNew)
    XL_FIELD(std::string, IconOld)
    XL_FIELD(std::string, IconOld1)  // the number of a common picture
    XL_FIELD(std::string, IconName)
    XL_FIELD(int, OpenLevel)
    XL_FIELD(std::string, Jump)
};
