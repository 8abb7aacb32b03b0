#include "game/model/talent/TalentRecords.h"

#include <gtest/gtest.h>

TEST(TalentRecords, HolesTakeOneKindEach) {
    const int kinds[] = {1, 1, 1, 2, 2, 2, 3, 3, 3, 4, 4};
    for (int hole = 0; hole < 11; hole++) EXPECT_EQ(talentKindOfHole(hole), kinds[hole]) << "hole " << hole;
    EXPECT_EQ(talentKindOfHole(-1), 0);
    EXPECT_EQ(talentKindOfHole(11), 0);
}

TEST(TalentRecords, TalentGoesWhereItFits) {
    const struct {
        const char* holes;  // x for a talent
        int type, maintype, chosen, hole;
    } cases[] = {
        {"....x......", 2, 1, -1, 3},                                   // the first free one
        {"...x.......", 2, 1, -1, 4},   {"...xxx.....", 2, 1, -1, -1},  // the player has to choose
        {"...xxx.....", 2, 1, 4, 4},                                    // and did
        {"...........", 2, 1, 7, 3},                                    // what he chose is for others
        {"...........", 4, 7, -1, 9},                                   // only one main attribute fits the last hole
        {"...........", 4, 10, -1, 10}, {".........x.", 4, 7, -1, 9},
        {"..........x", 4, 10, -1, 9},  {".........xx", 4, 7, -1, 9},
        {".........xx", 4, 10, -1, 10}, {"...........", 4, 7, 10, 9},
        {"...........", 4, 10, 9, 9},   {"", 1, 1, -1, -1},  // a hero who is gone
    };
    for (const auto& each : cases) {
        auto* holes = Array::create();
        for (const char* hole = each.holes; *hole; hole++) holes->addObject(String::create(*hole == 'x' ? "uid" : ""));
        auto* talent = XCPTalent::create();
        talent->setType(each.type);
        talent->setMaintype(each.maintype);
        EXPECT_EQ(holeForTalent(talent, holes, each.chosen), each.hole)
            << '"' << each.holes << "\" type " << each.type << " maintype " << each.maintype << " chosen " << each.chosen;
    }
    drainPool();
}
