/*
 * Writes a hero's three attributes into labels whose tags are computed from a first tag and a
 * step.
 */
#include "game/ui/hero/AttributeRows.h"

#include "xlib/util/XLStringUtil.h"

std::string withOneDecimal(float value) { return XLStringUtil::format("%.1f", value); }

void showAttributeRows(XLNode* labels, const XCPHero& hero, const AttributeRows& rows) {
    const std::pair<float, float> attributes[] = {{hero.getBaseCommand(), hero.getCommandGrow()},
                                                  {hero.getBaseForce(), hero.getForceGrow()},
                                                  {hero.getBaseIntel(), hero.getIntelGrow()}};
    const int advancements = rows.advancements.value_or(hero.getUpgradeTimes());
    int row = 0;
    const auto show = [&](AttributeRows::Column column, const std::string& text) {
        // With {20, 20} the three rows go to tags 20, 40 and 60.
        if (column.step != 0) labels->tsetString(column.firstTag + row * column.step, text);
    };
    for (const auto& [base, growth] : attributes) {
        // Truncated first because %.0f alone would round: 79.9 is shown as 79, not 80.
        show(rows.base, XLStringUtil::format("%.0f", std::trunc(base)));
        // In the default format, a growth of 1.5 and 4 advancements give "6.0".
        show(rows.potential, rows.formatPotential(growth * advancements));
        show(rows.growth, withOneDecimal(growth));
        ++row;
    }
}
