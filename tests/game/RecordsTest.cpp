/*
 * Checks the reflected record classes against what their users rely on: a record declared in a
 * header can be found by name, its properties can be set by key and read back, and certain oddly
 * spelled keys still have setters. The reading back goes class by class through the repository:
 * sample picks a value by the kind that a getter returns, and asText turns both what went in and
 * what came out into JSON, so that values of different kinds are compared in one way.
 */
#include "service/profile/XCAbstractUserProfile.h"
#include "xlib/reflect/XLReflection.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace {

// A value for a field of this kind, unlike what the field holds at first.
Ref* sample(const RTTIType* type) {
    switch (type->getTag()) {
        case RTTIType::Int: return box(7);
        // Needs more than 32 bits, so a field that is cut to an int on the way does not compare
        // equal.
        case RTTIType::LongLong: return box(1LL << 40);
        case RTTIType::Float: return box(0.75f);
        case RTTIType::Bool: return box(true);
        case RTTIType::Text: return String::create("刘备");
        case RTTIType::EngineArray: {
            Array* array = Array::create();
            array->addObject(box(3));
            return array;
        }
        case RTTIType::Pointer: {
            const auto* pointer = static_cast<const RTTIPtrType*>(type);
            return XLReflection::create<XCAsObject>(pointer->getTarget()->getName());
        }
        // A field of a kind without a case stops HoldWhatTheServerSends at its ASSERT_NE, which
        // names the record and the key. A new kind therefore needs a sample here first.
        default: return nullptr;
    }
}

std::string asText(Ref* value) {
    // Number, text, array and record alike go under the same key of a fresh object, so two results
    // differ only where the values do.
    auto* holder = XCAsObject::create();
    holder->setProperty("value", value);
    return holder->toJsonString();
}

}  // namespace

// Nothing but their names leads to most records, so one without its line XL_REGISTER would be missed by nobody else.
TEST(Records, AllThatAreDeclaredAreKnownByName) {
    int declared = 0;
    // The path is relative: the tests have to be started in the directory that holds Classes, or
    // the iterator throws.
    for (const auto& file : std::filesystem::recursive_directory_iterator("Classes/game")) {
        if (file.path().extension() != ".h") continue;
        std::ifstream header(file.path());
        for (std::string line; std::getline(header, line);) {
            if (!line.starts_with("    XL_RECORD(") && !line.starts_with("    XL_OWNED(")) continue;
            const size_t start = line.find('(') + 1;
            // For a line that begins with "    XL_RECORD(XCRTalent," start is 14 and the name runs
            // up to the comma.
            EXPECT_TRUE(XLReflection::findClass(line.substr(start, line.find(',') - start))) << line;
            ++declared;
        }
    }
    // Without this the test would pass having looked at nothing, for instance after a change of
    // the macro's name or indentation.
    EXPECT_GT(declared, 0);
}

TEST(Records, HoldWhatTheServerSends) {
    for (const auto* type = RTTIRepository::getInstance()->getFirstClass(); type; type = type->getNext()) {
        if (!type->isDerivedFrom(&XCAsObject::RTTIDescriptor)) continue;
        if (type->isDerivedFrom(&XCAbstractUserProfile::RTTIDescriptor)) continue;
        const std::string name = type->getName();
        auto* record = XLReflection::create<XCAsObject>(name);
        ASSERT_NE(record, nullptr) << name;
        EXPECT_EQ(record->getClassName(), name);
        for (const auto* getter : XLReflection::getGetterFuncs(type)) {
            const std::string key = XLReflection::funcNameToSub(getter->getName());
            Ref* value = sample(getter->getType()->getReturnType());
            ASSERT_NE(value, nullptr) << name << " " << key;
            record->setProperty(key, value);
            EXPECT_EQ(asText(record->getProperty(key)), asText(value)) << name << " " << key;
        }
        drainPool();
    }
}

// The server's own spelling: a corrected key would lose the value without a word.
TEST(Records, KeepOddKeys) {
    const std::pair<const char*, std::vector<const char*>> cases[] = {
        {"XCRHeroRealization", {"ealizationType"}},
        {"XCRSpyTarget", {"isPayGlod"}},
        {"XCRMailRewards", {"replaceTelentId"}},
        {"XCRShiTuInvitedMessage", {"isRefuce"}},
        {"XCRTalent", {"pHeroId"}},
        {"XCRTalentProperty", {"pheroId"}},
        {"XCAllianceInfoWar", {"fQAllFlagNum", "jQFightTimew"}},
        {"XCGBuildingDefinition", {"buildingLocalRemins", "buildingTypeRemains", "buildingTypeWorlshop", "reduceBuileLevel"}},
        {"XCGMineDefinition", {"numberOfEachAreaOTheMine", "doubleModelRobRabeM"}},
        {"XCGPrizeDefinition", {"loginSignTatalDaysMax"}},
        {"XCGChargeDefinition", {"uCChargeChannelType"}},
        {"XCGShortVipDefinition", {"describe_weekBase64"}},
        {"XCIAchievement", {"expolit"}},
        {"XCGBuildingLimit", {"taxesdMaxTimes"}},
        {"XCGChargeGiveHeroLimit", {"giveYellowHeroNeedMoney", "givePurpleHreoNeedMoney"}},
        {"XCGChatLimit", {"name_char", "chat_Coin1"}},
        {"XCGYanWuLimit", {"yanwu_Coin1", "yuanwu_num"}},
        {"XCGTempActivity10Limit", {"name_26"}},
    };
    for (const auto& [name, keys] : cases) {
        const auto* type = XLReflection::findClass(name);
        ASSERT_NE(type, nullptr) << name;
        for (const char* key : keys)
            EXPECT_TRUE(XLReflection::findMethodWithSubName(type, key, RTTIMethodDescriptor::setter)) << name << " " << key;
    }
}
