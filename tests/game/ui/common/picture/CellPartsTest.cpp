/*
 * Checks that quality and type together choose the frame that is laid over a talent's icon.
 */
#include "game/ui/common/picture/CellParts.h"

#include "tests/game/GameFixture.h"

namespace {

using CellPartsTest = GameTest;

TEST_F(CellPartsTest, TalentsAreFramedByQualityAndType) {
    const struct {
        const char* quality;
        int type, frame;
    } cases[] = {{"紫", 1, 953}, {"紫", 4, 955}, {"橙", 4, 1000}, {"橙", 1, 0}};
    for (const auto& each : cases) {
        XLGraph* icon = commonPicture(0);
        addTalentFrame(icon, each.quality, each.type);
        ASSERT_EQ(icon->getChildren().size(), each.frame ? 1u : 0u) << each.quality << each.type;
        // Frame 0 in the table means that no child is added, so there is no front child to
        // compare.
        if (!each.frame) continue;
        EXPECT_EQ(as<XLGraph>(icon->getChildren().front())->getTextureRect(), commonPicture(each.frame)->getTextureRect());
    }
}

}  // namespace
