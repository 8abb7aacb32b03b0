// How heroes come and go: searching, buying, hiring, dismissing and teaching.
#include "practice/hero/Heroes.h"
#include "practice/package/Pearls.h"

namespace practice {

static Number heroNumber(const std::string& key) { return definedNumber("heroDefinition." + key); }

// ---------------------------------------------------------------- searching

static constexpr Number findingChance = 80;
static constexpr long mostFreeHeroes = 60;

// Gives the number of draws.
static Number payForSearch(Player& player, Number offer) {
    // Each offer has its own currency and settings, told apart by the suffix. Offer 2 in tokens
    // reads "heroTokenRecruitNeedRight" for the price and "heroTokenRecruitBoutRight" for the
    // draws.
    require(offer == 1 || offer == 2, "没有这种寻访");
    const std::string side = offer == 1 ? "" : "Right";
    const bool inTokens = definition("userProfileDefinition.isSearchGoldOrToken" + side).asBool();
    const std::string keys = inTokens ? "heroTokenRecruit" : "heroGoldRecruit";
    player.pay(inTokens ? "token" : "gold", heroNumber(keys + "Need" + side));
    return heroNumber(keys + "Bout" + side);
}

static std::string drawQuality() {
    // The bounds add up: 0 to 4 is 紫, 5 to 19 黄, 20 to 49 绿, and the rest 白.
    const Number luck = roll(0, 99);
    return luck < 5 ? "紫" : luck < 20 ? "黄" : luck < 50 ? "绿" : "白";
}

// It may be one whom the player has met before: such a double can still teach.
static Data drawHero(Number place) {
    const std::string quality = drawQuality();
    std::vector<Data> heroes = specsOfGroup("IHero");
    // The quality is drawn before the hero, so the number of heroes that share a colour does not
    // change the odds of that colour.
    std::erase_if(heroes, [&](const Data& hero) { return hero.number("activeType") != place || hero.text("color") != quality; });
    return pick(heroes);
}

// One for each full count of draws.
static void earnPearls(Call& call, Player& player, Number draws) {
    // The running total is kept, so draws left over count towards the next pearl. With a count of
    // 10, going from 21 to 31 draws gives 3 - 2 = 1 pearl, while 22 to 27 gives none.
    const Number count = heroNumber("searchHeroTimes"), drawn = player.hidden().add("heroDraws", draws);
    const Number pearls = drawn / count - (drawn - draws) / count;
    if (pearls > 0) rewardWithPearls(call, player, pearls, "寻访武将");
}

ON_ACTION(HeroRecruitAction, "heroUid:text recruitType:int isGoldRecruit:bool typeRecruit:int") {
    const Number place = call.number("recruitType");
    require(place == heroNumber("activeTypeTalk") || place == heroNumber("activeTypeWalk"), "没有这个寻访地点");
    const auto isFree = [](const Record& hero) { return !hero.flag("isEmploied"); };
    // Compared once, before the payment: a search begun with 59 free heroes still brings all that
    // its draws find.
    require(std::ranges::count_if(player.items("PHero"), isFree) < mostFreeHeroes, "在野武将已满");

    const Number draws = payForSearch(player, call.number("typeRecruit"));
    Json::Value& found = call.answer["eventIDs"] = list();
    // Counts down so that the final draw is the one with 0 left. If nobody has been found by then,
    // that draw succeeds whatever chance() says.
    for (Number left = draws - 1; left >= 0; --left) {
        const bool isLastHope = left == 0 && found.empty();  // the client has nothing to show for a search in vain
        if (chance(findingChance) || isLastHope) found.append(giveHero(player, drawHero(place).text("id"), false).text("itemId"));
    }
    earnPearls(call, player, draws);
}

// ---------------------------------------------------------------- buying

ON_ACTION(BuyHeroAction, "heroId:text") {
    constexpr Number neutralCountry = 3;
    const Data hero = spec(call.text("heroId"));
    require(hero.number("canBuy") == 1, "该武将不能购买");
    require(hero.number("country") == player.number("country") || hero.number("country") == neutralCountry,
            "不能购买其他国家的武将");
    // A free double counts as well, so a hero met in a search and not yet hired cannot be bought.
    require(!findHero(player, hero.text("id")), "已拥有该武将");
    player.pay("gold", hero.number("price"));
    // The price buys him into the free heroes; hiring him costs his "employPrice" on top.
    giveHero(player, hero.text("id"), false);
}

// ---------------------------------------------------------------- hiring and dismissing

static void hire(Player& player, const Record& hero) {
    // The checks come before the payment. The loop need not leave out the hero himself, since he
    // is not employed yet. Refusing a second hired hero of the same "itemId" is what lets findHero
    // give a clear answer.
    require(!hero.flag("isEmploied"), "武将已经招募");
    for (const Record& other : player.items("PHero"))
        require(!other.flag("isEmploied") || other.text("itemId") != hero.text("itemId"), "已经招募了同名武将");
    player.pay("coin", specOf(hero).number("employPrice"));
    hero["isEmploied"] = true;
}

// Formations and equipment listen to the action, and take back his place and what he wears.
static void dismiss(const Record& hero) {
    require(!isAway(hero), "武将正在忙碌，不能解雇");
    hero["isEmploied"] = false;
}

// Hiring looks among all the player's heroes, dismissing goes through hiredHero and so refuses one
// who is already free.
ON_ACTION(HeroEmployOrFiredAction, "heroUid:text employOrFired:int") {
    const Number wish = call.number("employOrFired");
    if (wish == heroNumber("heroEmploied")) hire(player, player.item("PHero", call.text("heroUid")));
    else if (wish == heroNumber("heroFired")) dismiss(hiredHero(player, call.text("heroUid")));
    else refuse("未知的操作");
}

// ---------------------------------------------------------------- teaching

ON_ACTION(HeroTeachAction, "heroUid:text materialHeroUid:text isGoldInheritance:bool") {
    // The pupil must be hired and the teacher free, so the two can never be the same hero, who
    // would otherwise be removed at the end.
    const Record pupil = hiredHero(player, call.text("heroUid")), teacher = player.item("PHero", call.text("materialHeroUid"));
    require(player.number("level") >= definedNumber("publicDefinition.type_heroteach"), "官府等级不足");
    require(!teacher.flag("isEmploied"), "只有在野武将可以传授");
    require(pupil.number("level") < highestHeroLevel, "武将已达到最高等级");
    const bool forGold = call.flag("isGoldInheritance");
    player.pay(forGold ? "gold" : "coin", heroNumber(forGold ? "heroGoldTeachNeedGold" : "heroNomalTeachNeedCoin"));

    const std::string keys = forGold ? "heroDefinition.heroGoldTeach" : "heroDefinition.heroNomalTeach";
    // The setting is a share of all that the teacher ever gained: level 3 with 50 is worth 350,
    // and a share of 0.8 passes on 280.
    const Number experience = std::llround(totalExperience(teacher) * definition(keys + "EXP").asDouble());
    Json::Value& lines = call.answer["heroTeachDescribe"];
    lines.append("“" + pupil.text("name") + "”获得" + std::to_string(experience) + "经验");
    // The setting is a fraction, while chance() takes percent: 0.25 becomes 25.
    if (chance(std::llround(100 * definition(keys + "Potential").asDouble()))) {
        constexpr Number soldiers = 50;
        // Has to happen before giveExperience, whose recomputation carries it into "soldierMax".
        pupil.add("teachSoldierMaxAdd", soldiers);
        lines.append("兵力上限+" + std::to_string(soldiers));
    }
    giveExperience(player, pupil, experience);
    // Comes last, because his experience is read above. He is used up whether or not the extra
    // soldiers were won.
    player.removeItem(teacher);
}

}  // namespace practice
