// The legions that the rivals have founded before the player comes.
#include "practice/legion/Legions.h"
#include "practice/rivals/Rivals.h"

#include <algorithm>

namespace practice {
namespace {

// The level is not stored in the legion here; it sets the technologies and the members'
// contributions.
struct FirstLegion {
    const char* name;
    int level;
    const char *declaration, *notice;
};

// Their members are the rivals whose profiles name them.
constexpr FirstLegion firstLegions[] = {
    {"桃园盟", 12, "不求同年同月同日生，但求同心协力定乾坤。来者皆是兄弟，申请即入！", "每日记得捐献科技，军饷每周发放。"},
    {"虎豹骑", 22, "天下骁锐，百人将补之。只收能战之士。", "城战不得缺席。"},
    {"江东水师", 24, "据长江之险，观天下之变。", "今晚操练水军。"},
    {"白毦兵", 16, "西方上兵，誓保汉室。", "北伐在即，各自整军。"},
    {"青州军", 9, "屯田积谷，以待天时。", "先升屯田，再升税收。"},
    {"解烦营", 5, "战无不胜，能解困危。", "招贤纳士中。"},
};

void found(const FirstLegion& first) {
    // At least one rival must name the legion in his profile, since front() of an empty list is
    // undefined. Through the reversal the last of them in rivals() becomes the founder.
    std::vector<Player*> members = rivals();
    std::erase_if(members, [&](const Player* rival) { return rival->text("allianceName") != first.name; });
    std::ranges::reverse(members);

    const Legion legion = foundLegion(*members.front(), first.name);
    legion["declaration"] = first.declaration;
    legion["notice"] = first.notice;
    for (int type = 0; type < technologyCount; ++type) {
        // Two levels less for each further type, but at least 1: a legion of level 9 gets 9, 7, 5,
        // 3, 1 and then 1.
        legion["technologies"][type] = object({{"level", std::max(1, first.level - 2 * type)}, {"coin", 1500 * (type + 1)}});
    }
    legion.addEvent(members.front()->text("name") + "创建了军团");

    int rank = 0;
    for (Player* member : members) {
        // The first three take the offices numbered 1 to 3.
        legion.enlist(*member, ++rank <= 3 ? static_cast<Office>(rank) : Office::Member);
        // A rival of level 30 in a legion of level 12 has 2520 here and 360 below.
        membershipOf(*member)["contribution"] = member->number("level") * first.level * 7;
        membershipOf(*member)["pcontribution"] = member->number("level") * 12;
        if (rank > 1) legion.addEvent(member->text("name") + "加入了军团");
    }
}

}  // namespace

void foundFirstLegions() {
    for (const FirstLegion& first : firstLegions) found(first);
    // Lets AllianceApplyAction admit a player at once.
    legionNamed("桃园盟")["takesAnybody"] = true;
}

}  // namespace practice
