/*
 * Fills a cell with the name, value, icon and bar of one talent attribute.
 */
#include "game/ui/common/talent/XNodeTalentLeftStrengCell.h"

#include "game/ui/common/talent/TalentPictures.h"

XL_REGISTER(XNodeTalentLeftStrengCell)

void XNodeTalentLeftStrengCell::loadData(const XCAsObject* row) {
    if (!row) return;
    const std::string name = row->getPropertyStdStr("副属性名字");
    getLabelName()->setString(name);
    getLabelNum()->setString(talentValueText(row));
    setIcon(showTalentAttribute(getIcon(), name, iconTag));
    // Comes after the icon's replacement, because the bar becomes a child of the new icon and is
    // measured against its scale.
    setTimerBar(addTalentBar(getIcon(), talentValuePercentage(row), getBarLength(), {30, 0}));
}
