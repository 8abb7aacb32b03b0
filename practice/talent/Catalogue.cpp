// What the right half of the talent window asks for. Its lists hold the talents that lie in no hole.
#include "practice/talent/Holes.h"
#include "practice/talent/Strengthening.h"
#include "practice/talent/Talents.h"

namespace practice {

// One specification for each main type of a kind.
static std::vector<Data> groupsOfKind(Number kind) {
    std::vector<Data> groups = specsOfGroup("ITalent");
    // The specification of quality 0 stands for its main type. The order of the specifications is
    // kept, because the client later names a group by its position in this list.
    std::erase_if(groups, [kind](const Data& each) { return each.number("type") != kind || talentQuality(each) != 0; });
    return groups;
}

// Those whose key has this value, or all for -1; the poorest first.
static std::vector<Record> freeTalents(const Player& player, const char* key, Number value) {
    std::vector<Record> talents = player.items("PTalent");
    // A talent with a hero's uid lies in a hole and is left out whatever the value. With -1 the
    // key is not looked at.
    std::erase_if(talents,
                  [&](const Data& each) { return !each.text("pHeroId").empty() || (value != -1 && each.number(key) != value); });
    // Quality weighs more than grade: quality 1 at grade 9 still comes before quality 2 at grade
    // 1. Equal talents keep their order, so the list does not jump between two requests.
    std::ranges::stable_sort(talents, {}, [](const Data& each) { return std::pair(talentQuality(each), each.number("grade")); });
    return talents;
}

static Json::Value rowOfTalent(const Record& talent) {
    return object({{"uid", talent.uid()},
                   {"品阶", talent.number("grade")},
                   {"是否显示等级", talent.number("type") != greatTalentKind},
                   {"type", talent.number("type")},
                   {"天赋图片", talent.number("icon")},
                   {"颜色图片", talentQuality(talent)}});
}

static Json::Value listOfTalents(const std::vector<Record>& talents) {
    // The rows begin as a list and not as null, so the client receives an empty list when no
    // talent is left.
    Json::Value rows = list();
    for (const Record& talent : talents) rows.append(rowOfTalent(talent));
    return object({{"天赋", rows}});
}

static void showDetail(Call& call, const Player& player, const Record& talent) {
    const int hole = holeOfTalent(player, talent);
    // The row replaces the whole answer, so everything else has to be added after it. The hole is
    // -1 for a free talent, and the two fields about the hole both follow from that.
    Json::Value& answer = call.answer = rowOfTalent(talent);
    answer["名字"] = talent.text("name");
    answer["pheroId"] = call.text("pheroId");
    answer["武将id"] = talent.text("pHeroId");
    answer["属性名"] = answer["主属性名字"] = mainAttributeOf(talent);
    answer["属性值"] = std::to_string(talent.number("value"));
    answer["主属性图片"] = talent.number("type") == greatTalentKind ? 0 : 1;
    answer["副属性"] = lesserAttributes(talent);
    answer["是否已经镶嵌"] = hole >= 0;
    answer["镶嵌在第几个孔"] = hole;
    tellTalentGrowth(answer, talent);
}

static void showGroups(Call& call, const Player& player) {
    Json::Value& rows = call.answer["天赋目录"]["种类"] = list();
    for (const Data& group : groupsOfKind(call.number("type"))) {
        // The count uses the same filter as showGroup, so it equals the length of the list that
        // opens behind this entry.
        rows.append(object({{"名字", group.text("name")},
                            {"主属性名称", mainAttributeOf(group)},
                            {"天赋个数", std::ssize(freeTalents(player, "maintype", group.number("maintype")))},
                            {"图片", group.number("icon")},
                            {"icon", group.number("icon")}}));
    }
}

static void showGroup(Call& call, const Player& player) {
    const std::vector<Data> groups = groupsOfKind(call.number("type"));
    const Number position = call.number("secondType");
    // The position comes from the client and is used as an index, so it must lie inside the list.
    // Negative values that are not one of the two marks also end here.
    require(position >= 0 && position < std::ssize(groups), "没有这一类天赋");
    std::vector<Record> talents = freeTalents(player, "maintype", groups[position].number("maintype"));
    // Here the best come first, while materials are offered from the poorest up.
    std::ranges::reverse(talents);
    call.answer["天赋列表"] = listOfTalents(talents);
}

static void showMaterials(Call& call, const Player& player, const Record& talent) {
    std::vector<Record> materials = freeTalents(player, "type", call.number("type"));
    // A talent cannot be consumed for its own growth. It is removed before the list is cut, so
    // that it does not take up one of the places.
    std::erase(materials, talent);
    // Cutting from the end keeps the poorest. The upper bound matters because resize would
    // otherwise fill up with empty records: with a maximum of 8 and 3 materials, 3 remain.
    materials.resize(std::clamp<Number>(definedNumber("talentDefinition.talentMaterialMax"), 0, std::ssize(materials)));
    call.answer["天赋列表"] = listOfTalents(materials);
    tellTalentGrowth(call.answer, talent);
}

ON_ACTION(TalentRightShowAction, "type:int secondType:int pheroId:text checkTalent:bool pTalentId:text") {
    constexpr Number groups = -1, materials = -2;
    // The detail is tested first, so "secondType" is ignored for it. Otherwise that number is
    // either one of the marks above or a position from 0 on, and being negative the marks cannot
    // be mistaken for a position.
    if (call.flag("checkTalent")) showDetail(call, player, player.item("PTalent", call.text("pTalentId")));
    else if (call.number("secondType") == groups) showGroups(call, player);
    else if (call.number("secondType") == materials) showMaterials(call, player, player.item("PTalent", call.text("pTalentId")));
    else showGroup(call, player);
}

}  // namespace practice
