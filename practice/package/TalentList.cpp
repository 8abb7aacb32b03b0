/*
 * Lists the talents of one type that no hero wears, with the description and lesser attributes
 * worked out for each.
 */
#include "practice/talent/Talents.h"

namespace practice {

ON_ACTION(TalentPackageShowAction, "type:int") {
    Json::Value& rows = call.answer["天赋列表"]["天赋"] = list();
    for (const Record& talent : player.items("PTalent")) {
        // A hero's uid in "pHeroId" marks a talent as worn. The rows start as an empty list, so
        // the client gets one even if none fit.
        if (talent.number("type") != call.number("type") || !talent.text("pHeroId").empty()) continue;
        rows.append(object({{"uid", talent.uid()},
                            {"itemId", talent.text("itemId")},
                            {"名字", talent.text("name")},
                            {"颜色图片", talent.text("color")},
                            {"天赋图片", talent.number("icon")},
                            {"品阶", talent.number("grade")},
                            {"type", talent.number("type")},
                            {"描述", talentDescription(talent)},
                            {"副属性", lesserAttributes(talent)}}));
    }
}

}  // namespace practice
