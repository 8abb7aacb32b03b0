// A hero's holes: what goes into them, and what it gives him.
#include "practice/talent/Holes.h"

#include "practice/hero/Heroes.h"
#include "practice/kit/Pieces.h"
#include "practice/talent/Strengthening.h"
#include "practice/talent/Talents.h"

namespace practice {

// Links talents to the holes of a hero and adds up what they give him. Each link is stored twice,
// as the talent's uid in the hero's "pTalentIds" and as the hero's uid in the talent's "pHeroId",
// so changes go through fit and takeOut, which keep both ends in step and have the hero's values
// computed anew. TalentAction checks a request and hands it to them, while the summary and
// talentFigures read the holes through talentIn and sumsOf.
constexpr int holeCount = 11, lastHole = 10, lastHoleMaintype = 10;

static bool fits(const Data& talent, Number hole) {
    // Three holes belong to each kind: 0 to 2 take type 1, 3 to 5 type 2, 6 to 8 type 3, and 9 and
    // 10 type 4. The bounds come first, so that a number from the client cannot pass by its
    // quotient alone.
    if (hole < 0 || hole > lastHole || talent.number("type") != hole / 3 + 1) return false;
    return hole != lastHole || talent.number("maintype") == lastHoleMaintype;
}

// None for an empty hole.
static Record talentIn(const Player& player, const Data& hero, int hole) {
    const std::string uid = hero.json()["pTalentIds"][hole].asString();
    // The empty uid is caught here, so that an empty hole never starts a search among the talents.
    return uid.empty() ? Record() : player.findItem("PTalent", "uid", uid);
}

int holeOfTalent(const Player& player, const Data& talent) {
    const Record hero = player.findItem("PHero", "uid", talent.text("pHeroId"));
    // Without a bearer the loop does not run, and the talent counts as lying in no hole.
    for (int hole = 0; hero && hole < holeCount; ++hole) {
        if (hero.json()["pTalentIds"][hole] == talent.text("uid")) return hole;
    }
    return -1;
}

void recomputeBearer(Player& player, const Data& talent) {
    if (const Record hero = player.findItem("PHero", "uid", talent.text("pHeroId"))) recomputeHero(player, hero);
}

static void takeOut(Player& player, const Record& talent) {
    // Callers hand over whatever a hole holds, so an empty one has to be accepted.
    if (!talent) return;
    if (const int hole = holeOfTalent(player, talent); hole >= 0) {
        // The hole is emptied before the hero is recomputed, or his values would still include
        // this talent.
        player.item("PHero", talent.text("pHeroId"))["pTalentIds"][hole] = "";
        recomputeBearer(player, talent);
    }
    // The talent's own link goes last, since both the search for the hole and the recomputation
    // find the hero by it. It is cleared even when no hole was found.
    talent["pHeroId"] = "";
}

static void fit(Player& player, const Record& hero, const Record& talent, int hole) {
    // The talent may come from another hole or another hero, who then loses its values at once.
    // Next the old occupant becomes free. If the talent already lies in this very hole, the first
    // step empties it and the second finds nothing.
    takeOut(player, talent);
    takeOut(player, talentIn(player, hero, hole));
    hero["pTalentIds"][hole] = talent.uid();
    talent["pHeroId"] = hero.uid();
    // The hero may have been recomputed above, but without the new talent.
    recomputeHero(player, hero);
}

// The best free talent for an empty hole, or none.
static Record candidateFor(const Player& player, const Data& hero, int hole) {
    const auto worth = [](const Data& talent) { return std::pair(talentQuality(talent), talent.number("grade")); };
    Record best;
    if (talentIn(player, hero, hole)) return best;
    for (const Record& talent : player.items("PTalent")) {
        // Only a better talent replaces the choice, so the first of several equals wins. The test
        // for none must precede the comparison, since there is nothing to weigh yet.
        if (talent.text("pHeroId").empty() && fits(talent, hole) && (!best || worth(talent) > worth(best))) best = talent;
    }
    return best;
}

static void fitAll(Player& player, const Record& hero) {
    // The last hole chooses first, since so few talents fit it.
    for (int hole : {lastHole, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9}) {
        // Each talent is fitted before the next hole chooses, so it is no longer free and cannot
        // be picked twice. Were hole 9 first, it could take the one talent that hole 10 accepts.
        if (const Record talent = candidateFor(player, hero, hole)) fit(player, hero, talent, hole);
    }
}

ON_ACTION(TalentAction, "type:int hole:int pTalentId:text pHeroId:text materialPTalentIds:text") {
    enum Change { Fit = 1, Strengthen, TakeOut, FitAll, TakeAllOut };
    const Record hero = player.item("PHero", call.text("pHeroId"));
    // Looked up only when a case asks for it, since fitting all and taking all out need no talent
    // id.
    const auto talent = [&] { return player.item("PTalent", call.text("pTalentId")); };
    switch (call.number("type")) {
        case Fit:
            require(fits(talent(), call.number("hole")), "该天赋不能镶嵌在这个孔位");
            // The hole has passed fits and lies between 0 and 10, so the cast loses nothing.
            return fit(player, hero, talent(), static_cast<int>(call.number("hole")));
        case Strengthen: return strengthenTalent(player, talent(), split(call.text("materialPTalentIds"), '@'));
        case TakeOut:
            // Both ends of the link are checked, so a wrong hero or hole is refused before
            // anything changes.
            require(talent().text("pHeroId") == hero.uid() && holeOfTalent(player, talent()) == call.number("hole"),
                    "该天赋没有镶嵌在这个孔位");
            return takeOut(player, talent());
        case FitAll: return fitAll(player, hero);
        case TakeAllOut:
            for (int hole = 0; hole < holeCount; ++hole) takeOut(player, talentIn(player, hero, hole));
            return;
        default: refuse("没有这种操作");
    }
}

// ---------------------------------------------------------------- the summary

// By the attribute's position in talentAttributes.
static std::map<Number, Number> sumsOf(const Player& player, const Data& hero) {
    std::map<Number, Number> sums;
    for (int hole = 0; hole < holeCount; ++hole) {
        const Record talent = talentIn(player, hero, hole);
        if (!talent) continue;
        // A great talent adds no main value, but its lesser attributes below still count.
        if (talent.number("type") != greatTalentKind) sums[talent.number("maintype")] += talent.number("value");
        // The kind points into talentAttributes, and the distance from its beginning is the
        // position. Main and lesser values of one attribute thus meet in one sum.
        for (const auto& [kind, value] : lesserOf(talent)) sums[kind - talentAttributes] += value;
    }
    return sums;
}

Json::Value talentFigures(const Player& player, const Data& hero) {
    Json::Value figures = object();
    for (const auto& [attribute, sum] : sumsOf(player, hero)) figures[talentAttributes[attribute].figure] = sum;
    return figures;
}

// Two to a row: "0-物攻-0-224@2-战攻-0-36".
static Json::Value rowsOfSums(const std::map<Number, Number>& sums) {
    Json::Value rows = list();
    bool beginsRow = true;
    for (const auto& [attribute, sum] : sums) {
        const std::string entry =
            std::to_string(attribute) + "-" + talentAttributes[attribute].name + "-0-" + std::to_string(sum);
        // The first of a pair addresses the place behind the end, which creates a new row, and the
        // second goes back to the last one. Three sums give two rows, the second with a single
        // entry.
        Json::Value& text = rows[rows.size() - (beginsRow ? 0 : 1)]["天赋个数"];
        text = beginsRow ? entry : text.asString() + "@" + entry;
        beginsRow = !beginsRow;
    }
    return rows;
}

ON_ACTION(TalentPropertyAction, "pheroId:text") {
    const Record hero = player.item("PHero", call.text("pheroId"));
    Json::Value& uids = call.answer["已安装天赋"]["武将已安装天赋列表"];
    std::string effects;
    bool hasAny = false, canFitMore = false;
    for (int hole = 0; hole < holeCount; ++hole) {
        const Record talent = talentIn(player, hero, hole);
        // Empty holes are entered too, so that the place in the list remains the number of the
        // hole.
        uids.append(talent.uid());
        // Once one hole can be filled, the remaining ones are no longer searched.
        canFitMore = canFitMore || candidateFor(player, hero, hole);
        if (!talent) continue;
        hasAny = true;
        if (talent.number("type") == greatTalentKind) effects += (effects.empty() ? "" : "\n") + talentDescription(talent);
    }
    call.answer["武将名字"] = hero.text("name");
    call.answer["特殊属性"] = effects;
    call.answer["属性"]["一行显示两个属性"] = rowsOfSums(sumsOf(player, hero));
    // A hero without any talent gets the button even when nothing suitable is free.
    call.answer["显示一键安装"] = canFitMore || !hasAny;
}

}  // namespace practice
