/*
 * Turns a fixed table of lords into full players when the world is populated, and tops up their
 * silver each new day. A lord's place in the table is his identity: his uid, icon and formation
 * all derive from it, and later look-ups rebuild the same uid. Each player is added from his
 * profile before he gets his army, because the army is sized by the level stored there, and the
 * legions are founded once all of them exist. Two further functions turn a player's VIP and legion
 * fields into what others are shown.
 */
#include "practice/rivals/Rivals.h"

#include "practice/equipment/Equipment.h"
#include "practice/formation/Formations.h"
#include "practice/hero/Heroes.h"
#include "practice/legion/Legions.h"

#include <algorithm>

namespace practice {
namespace {

constexpr int wei = 0, shu = 1, wu = 2;
// A rival's vip is one of these two or a level from 1 up. Both are stored as vipLevel 0 and differ
// only in the flag isNewHandVip, from which vipStateOf gets 0 or -1 back.
constexpr int noVip = -1, trialVip = 0;

struct Rival {
    const char* name;
    int country, level, vip, pkValue;
    const char* legion;
    // An initializer_list does not own its numbers. Here they last as long as the roster, whose
    // rows are braced in place at namespace scope.
    std::initializer_list<int> heroes;  // of "Hero-N", the leader first
    const char* description;
};

// Moving or inserting a row shifts the uid, icon and formation of those after it. A row needs one
// to five heroes, since raiseArmy has a formation level for no other number.
const Rival roster[] = {
    {"织席少年", shu, 10, trialVip, 0, "", {13}, "织席贩履，志在天下。"},
    {"陈留义士", wei, 11, noVip, 0, "", {21}, "愿散家财，共起义兵。"},
    {"吴郡渔翁", wu, 12, trialVip, 0, "", {28}, "只管打鱼，莫来扰我。"},
    {"南阳耕夫", shu, 14, noVip, 0, "", {13, 14}, "躬耕南阳，不问世事。"},
    {"颍川书生", wei, 15, 1, 0, "", {22, 21}, "读万卷书，待一明主。"},
    {"柴桑水手", wu, 16, noVip, 1, "", {29, 28}, "风浪越大，鱼越贵。"},
    {"涿郡屠户", shu, 18, 1, 1, "桃园盟", {1, 13}, "大碗喝酒，大块吃肉！"},
    {"许昌校尉", wei, 19, 2, 0, "虎豹骑", {20, 22}, "守好城门，人人有责。"},
    {"锦帆游侠", wu, 20, 2, 2, "江东水师", {4, 29}, "铃声响处，留下买路钱。"},
    {"白帝城主", shu, 22, noVip, 0, "桃园盟", {12, 2, 14}, "两岸猿声，轻舟已过。"},
    {"官渡老卒", wei, 23, 3, 1, "", {3, 20, 22}, "当年乌巢那把火，我也在场。"},
    {"小乔初嫁", wu, 24, trialVip, 0, "江东水师", {5, 27, 28}, "遥想当年。"},
    {"定军山人", shu, 25, 4, 1, "", {2, 12, 7}, "山高路险，来者三思。"},
    {"铜雀春深", wei, 26, noVip, 0, "虎豹骑", {18, 3, 21}, "楼台已成，只待佳音。"},
    {"赤壁东风", wu, 27, 5, 1, "江东水师", {27, 26, 5}, "借得东风，便是一场好火。"},
    {"常山一杆枪", shu, 28, 6, 2, "桃园盟", {6, 1, 7}, "七进七出，不在话下。"},
    {"逍遥津守将", wei, 29, 6, 2, "虎豹骑", {3, 17, 19}, "八百破十万，不过如此。"},
    {"白衣渡江", wu, 30, 7, 0, "解烦营", {25, 4, 26}, "莫问来处，只看旗号。"},
    {"西凉锦马", shu, 32, 8, 2, "白毦兵", {11, 12, 2, 7}, "马快枪长，西凉儿郎。"},
    {"鬼才遗计", wei, 33, noVip, 1, "青州军", {17, 19, 18, 20}, "算无遗策。"},
    {"江东碧眼儿", wu, 35, 9, 1, "解烦营", {25, 27, 5, 26}, "生子当如我。"},
    {"五丈原秋风", shu, 37, 10, 0, "白毦兵", {10, 9, 6, 2}, "鞠躬尽瘁。"},
    {"冢虎待时", wei, 39, 10, 2, "青州军", {17, 16, 3, 18}, "能忍则安，能等则胜。"},
    {"火烧八百里", wu, 41, 11, 2, "解烦营", {25, 26, 24, 4}, "连营再长，也怕东风。"},
    {"千里走单骑", shu, 44, 12, 1, "桃园盟", {8, 1, 6, 2, 7}, "义之所在，千里必往。"},
    {"横槊赋诗", wei, 47, 12, 1, "虎豹骑", {15, 17, 18, 19, 3}, "对酒当歌，人生几何。"},
    {"曲有误周郎顾", wu, 50, 13, 0, "江东水师", {25, 23, 24, 27, 26}, "弹错一弦，我便回头。"},
    {"汉室中兴", shu, 53, 14, 1, "白毦兵", {8, 9, 11, 10, 6}, "汉贼不两立，王业不偏安。"},
    {"虎踞龙盘", wu, 56, 14, 2, "江东水师", {25, 24, 23, 31, 26}, "据长江之险，观天下之变。"},
    {"天下归心无敌手", wei, 60, 15, 2, "青州军", {30, 15, 16, 17, 18}, "山不厌高，海不厌深。"},
};

// Pads to two digits: index 8 gives "rival-09" and index 9 gives "rival-10".
std::string uidOf(int index) { return (index < 9 ? "rival-0" : "rival-") + std::to_string(index + 1); }

// Serves both as the starting silver and as the daily minimum. Level 10 gives 215000.
int silverOf(const Rival& rival) { return rival.level * 21'500; }

// Everything that varies comes from the row and its index, so the same roster yields the same
// profiles. The lord at index 1 with level 11 gets Title-1 and a prestige of 11 * 11 * 2 + 150 =
// 392.
Json::Value profileOf(const Rival& rival, int index) {
    const int level = rival.level, vipLevel = std::max(rival.vip, 0);
    return object({{"name", rival.name},
                   {"country", rival.country},
                   {"level", level},
                   {"icon", index % 4},
                   {"pkValue", rival.pkValue},
                   {"allianceName", rival.legion},
                   {"description", rival.description},
                   {"titleId", "Title-" + std::to_string(1 + level / 12)},
                   {"prestige", level * level * 2 + index % 4 * 150},
                   {"coin", silverOf(rival)},
                   {"crop", level * 160},
                   {"token", 20},
                   {"vipLevel", vipLevel},
                   {"vipShowLevel", vipLevel},
                   {"isVipAlive", vipLevel > 0},
                   {"isNewHandVip", rival.vip == trialVip}});
}

// The uids of new pieces for the first parts.
Json::Value forge(Player& player, const std::string& wearer, int parts) {
    // The hundreds of the id are the part, the rest grows by one every twelve levels. At level 28,
    // three parts are Equip-103, Equip-203 and Equip-303. With 0 parts the list stays empty.
    Json::Value uids = list();
    for (int part = 1; part <= parts; ++part) {
        const Record piece = givePlainEquipment(player, "Equip-" + std::to_string(100 * part + 1 + player.number("level") / 12));
        piece["heroName"] = wearer;
        uids.append(piece.uid());
    }
    return uids;
}

}  // namespace

// The leader wears one piece more every ten levels, and the second has a weapon.
void raiseArmy(Player& player, std::initializer_list<int> heroes, int index) {
    // Indexed by the number of heroes less one, so an empty list or more than five heroes would
    // read outside the table.
    static constexpr Number formationLevelFor[] = {1, 2, 5, 10, 20};  // so many heroes
    const int level = static_cast<int>(player.number("level"));
    int rank = 0;
    for (const int number : heroes) {
        const std::string id = "Hero-" + std::to_string(number);
        // At level 28 the leader gets 1 + 2 = 3 pieces. For the others the comparison itself is
        // the number: 1 for the second hero, 0 for the rest.
        const int parts = ++rank == 1 ? 1 + level / 10 : rank == 2;
        giveHero(player, id, true,
                 object({{"level", level - 4},
                         {"upgradeTimes", (level - 10) / 10},
                         {"equips", forge(player, spec(id).text("cnname"), parts)}}));
    }
    // Nine formations go round, so the indexes 0 and 9 both lead to Formation-1. Three heroes
    // bring it to level 5.
    giveMannedFormation(player, "Formation-" + std::to_string(1 + index % 9), formationLevelFor[heroes.size() - 1]);
}

std::vector<Player*> rivals() {
    std::vector<Player*> all;
    for (int index = 0; index < std::ssize(roster); ++index) all.push_back(&playerOf(uidOf(index)));
    return all;
}

// With a vipLevel, only isVipAlive counts: once it has run out the answer is -1, even if a trial
// flag is still set. The remainder keeps the last two digits of the shown level, so 112 would be
// told as 12.
Number vipStateOf(const Data& player) {
    if (player.number("vipLevel") == 0) return player.flag("isNewHandVip") || player.flag("isNewHandExtend") ? trialVip : noVip;
    return player.flag("isVipAlive") ? player.number("vipShowLevel") % 100 : noVip;
}

std::string legionNameOf(const Data& player) {
    const std::string name = player.text("allianceName");
    return name.empty() ? "无" : name;
}

// They come before any feature's ON_WORLD_START, which may count on them.
ON_POPULATE {
    for (int index = 0; index < std::ssize(roster); ++index) {
        Player& player = addPlayer(uidOf(index), profileOf(roster[index], index));
        // Reads the level back from the player, so it has to follow addPlayer.
        raiseArmy(player, roster[index].heroes, index);
    }
    foundFirstLegions();
}

// Whoever has been plundered is worth a visit again.
ON_WORLD_NEW_DAY {
    for (int index = 0; index < std::ssize(roster); ++index) {
        const Player& rival = playerOf(uidOf(index));
        // Only ever raises: a lord of roster level 10 left with 50000 returns to 215000, while one
        // who holds 300000 keeps it. The minimum follows the level in the roster, not the one he
        // may have reached since.
        rival["coin"] = std::max<Number>(rival.number("coin"), silverOf(roster[index]));
    }
}

}  // namespace practice
