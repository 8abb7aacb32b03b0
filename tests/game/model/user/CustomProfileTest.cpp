/*
 * Checks how the profile finds its way through the campaign, and how newly added objects are told
 * from old ones. The campaign is given as item specifications that name their successors. The
 * profile follows these names to turn an id into an index and a map into its neighbouring
 * instances. The specifications have to be stored before the profile can find anything, and the
 * tests also cover loops and names that lead nowhere.
 */
#include "game/model/battle/InstanceRecords.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserUtil.h"
#include "tests/game/model/OwnSpecifications.h"

#include <gtest/gtest.h>

namespace {

struct CustomProfile : testing::Test {
    static std::string idOf(const XCItemSpec* specification) { return specification ? specification->getId() : "none"; }
    ~CustomProfile() override { drainPool(); }

    OwnSpecifications specifications;
    // The reference owns nothing: the object belongs to the pool, which the destructor drains.
    XCustomProfile& profile = *XCustomProfile::create();
};

}  // namespace

TEST_F(CustomProfile, KnowsTheWayOfTheCampaign) {
    // This early answer must not be remembered, since the same id has to be found once the
    // specifications are stored.
    EXPECT_EQ(profile.getITroopIndex("Troop-1"), -1);  // nothing is loaded yet
    specifications.store(R"(<ItemSpec id="Troop-1" class="game.ITroop" nextTroop="Troop-7"/>
             <ItemSpec id="Troop-7" class="game.ITroop" nextTroop="Troop-3"/>
             <ItemSpec id="Troop-3" class="game.ITroop" nextTroop="Troop-7"/>
             <ItemSpec id="Troop-9" class="game.ITroop" nextTroop=""/>
             <ItemSpec id="Instance-1" class="game.IInstance" map="1" nextInstance="Instance-2"/>
             <ItemSpec id="Instance-2" class="game.IInstance" map="2" lastInstance="Instance-1" nextInstance="Instance-3"/>
             <ItemSpec id="Instance-3" class="game.IInstance" map="3" lastInstance="Instance-2" nextInstance="Instance-4"/>)");

    // The third troop leads back to the second.
    for (const auto& [id, index] : {std::pair("Troop-1", 0), {"Troop-7", 1}, {"Troop-3", 2}, {"Troop-9", -1}, {"", -1}})
        EXPECT_EQ(profile.getITroopIndex(id), index) << id;
    // An index is a place in the chain, not the number in the id: the successor of the first troop
    // is Troop-7, at index 1.
    EXPECT_EQ(profile.getITroopIndex(profile.getNextTroop(profile.getFirstTroop())), 1);
    EXPECT_EQ(profile.getNextTroop(as<XCITroop>(XCItemSpecManager::sharedManager()->getItemForID("Troop-9"))), nullptr);
    EXPECT_EQ(profile.getIInstanceIndex("Instance-3"), 2);
    EXPECT_EQ(profile.getIInstanceIndex("Instance-4"), -1);  // named, but not there

    // A stand-out object that shows which pointers are left untouched, as opposed to set to null.
    auto* before = XCIInstance::create();
    before->setId("before");
    // An unknown map sets only the current instance to null. The first map has no predecessor, so
    // that pointer keeps its value, while the last one names a successor that does not exist and
    // gets null.
    const std::vector<std::string> neighbours[] = {{"before", "none", "before"},
                                                   {"before", "Instance-1", "Instance-2"},
                                                   {"Instance-1", "Instance-2", "Instance-3"},
                                                   {"Instance-2", "Instance-3", "none"}};
    for (int map = 0; map < 4; ++map) {
        XCIInstance *previous = before, *current = before, *next = before;
        profile.getIInstance(map, &previous, &current, &next);
        EXPECT_EQ((std::vector{idOf(previous), idOf(current), idOf(next)}), neighbours[map]) << map;
    }
    // A caller may leave out any result he does not need.
    profile.getIInstance(2, nullptr, nullptr, nullptr);
}

TEST(UserUtil, TellsWhatWasAdded) {
    // All four have the same text, so only a comparison by identity can tell them apart.
    String *a = String::create("x"), *b = String::create("x"), *c = String::create("x"), *d = String::create("x");
    Array *old = Array::createWith(a, b), *now = Array::createWith(b, c, a, d);
    // The result keeps the order of the new list, and the swapped places of a and b do not matter.
    EXPECT_EQ(XUserUtil::getDiffAdd(old, now)->storage(), (std::vector<Ref*>{c, d}));
    // Without an old list nothing counts as added, rather than everything.
    EXPECT_TRUE(XUserUtil::getDiffAdd(nullptr, now)->empty());
    EXPECT_TRUE(XUserUtil::getDiffAdd(old, nullptr)->empty());
}
