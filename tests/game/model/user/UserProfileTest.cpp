/*
 * Guards what the compiler can't check about the profile: its collections and cool-downs are found
 * by name through reflection, so a misspelt text would show only at run time. The tests walk over
 * the getters and the cool-down table and look up each name, and also feed the profile unsuitable
 * answers.
 */
#include "game/model/user/CoolDowns.h"
#include "game/model/user/XCUserProfile.h"
#include "xlib/reflect/XLReflection.h"

#include <gtest/gtest.h>

#include <set>

// The name of a collection, the field that holds it and the class of its records are reached by texts alone.
TEST(UserProfile, HasACollectionForEachKindOfRecord) {
    auto* profile = XLReflection::create<XCUserProfile>("XCUserProfile");
    int collections = 0;
    for (const auto* getter : XLReflection::getGetterFuncs(XLReflection::findClass(profile))) {
        auto* collection = as<XCItemsCollection>(XLReflection::getValueFromMethod(profile, getter));
        // Getters of other types give null here and are passed over. ownedItems is left out of the
        // checks and of the count.
        if (!collection || collection == profile->getOwnedItems()) continue;
        ++collections;
        EXPECT_EQ(collection->getOwner(), profile) << getter->getName();
        EXPECT_EQ(collection->getOwnerProperty(), XLReflection::funcNameToSub(getter->getName()));
        // The item type is a text; creating a record from it shows that a fitting class is known
        // by that name.
        EXPECT_TRUE(XLReflection::create<XCOwnedItem>(collection->getItemType())) << collection->getItemType();
    }
    EXPECT_EQ(collections, 32);
}

// Others may hold pointers to a collection, so neither null, a new collection nor an object in an
// answer may replace it, under either spelling. Plain fields are still read from the same answer:
// the time needs more than 32 bits, and 2.9 becomes 2.
TEST(UserProfile, KeepsItsCollectionsWhateverAnAnswerSays) {
    auto* profile = XCUserProfile::create();
    XCItemsCollection *heroes = profile->getPHeros(), *owned = profile->getOwnedItems();
    for (const char* name : {"pHeros", "PHeros", "ownedItems"}) {
        profile->setProperty(name, static_cast<Ref*>(NullBox::null()));
        profile->setProperty(name, XCItemsCollection::create());
    }
    profile->parseFromObject(XCAsObject::createWithJsonStr(
        R"({"PHeros": null, "pHeros": {"1": {}}, "GainCropLocked": true, "gainCropCD": 1700000000123, "battleTimes": 2.9})"));
    EXPECT_EQ(profile->getPHeros(), heroes);
    EXPECT_EQ(profile->getProperty("pHeros"), heroes);
    EXPECT_EQ(profile->getOwnedItems(), owned);
    EXPECT_TRUE(profile->getGainCropLocked());
    EXPECT_EQ(profile->getGainCropCD(), 1700000000123);
    EXPECT_EQ(profile->getBattleTimes(), 2);
}

TEST(UserProfile, HasTheFieldsOfAllCoolDowns) {
    std::set<int> kinds;
    for (const CoolDown& each : coolDowns) {
        kinds.insert(each.kind);
        auto tag = [&](const char* name) {
            const auto* getter =
                XLReflection::findMethodWithSubName(&XCUserProfile::RTTIDescriptor, name, RTTIMethodDescriptor::getter);
            // -1 stands for a missing getter and matches none of the types below.
            return getter ? getter->getType()->getReturnType()->getTag() : -1;
        };
        int lock = tag(each.lock);
        EXPECT_TRUE(lock == RTTIType::Bool || lock == RTTIType::EngineArray) << each.lock;
        // A single cool-down pairs a bool with a time, while a group of queues pairs two arrays.
        EXPECT_EQ(tag(each.end), lock == RTTIType::Bool ? RTTIType::LongLong : RTTIType::EngineArray) << each.end;
    }
    // The set drops repeated kinds, so fifteen different ones must be there.
    EXPECT_EQ(kinds.size(), 15u);
    EXPECT_STREQ(coolDownOfKind(14)->lock, "buildingVipQueuesLocked");
    EXPECT_EQ(coolDownOfKind(15), nullptr);
}
