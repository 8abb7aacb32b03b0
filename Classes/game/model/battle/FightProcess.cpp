/*
 * Turns the server's encoded fight into plain values for a replay. readFightProcess decodes the
 * text and checks its outline, and FightHero and FightCommand each copy one JSON object out of
 * such a fight. Station splits the ids that both use into side and tag, and criticalThreshold
 * gives the offset that marks a critical loss.
 */
#include "game/model/battle/FightProcess.h"

#include "game/model/battle/XCGBattleDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

#include <SDL_log.h>

#include <algorithm>

XCAsObject* readFightProcess(std::string_view text) {
    std::string json;
    if (!XLBase64::decodeAndFixUTF8(text, json)) return nullptr;
    auto* process = as<XCAsObject>(XCAsObject::createObjectWithJsonStr(json));
    if (!process) return nullptr;
    // Only the presence and type of the entries for both sides are checked here, so fields inside
    // them may still be missing.
    for (int side : {0, 1}) {
        if (!objectAt<XCAsObject>(process->getPropertyArray("fightHeaders"), side)) return nullptr;
        if (!objectAt<Array>(process->getPropertyArray("fightHeros"), side)) return nullptr;
    }
    return process;
}

// A critical loss of 250 arrives as 9000250 with the new setting and as 100250 without it.
int criticalThreshold() {
    return XGlobalDefinition::sharedInstance()->getBattleDefinition()->getOpenNewCrit() ? 9000000 : 100000;
}

// Tags run down a rank but grid places run along a row: tag 1, the top of the front rank, gives 2,
// and tag 9, the bottom of the rear rank, gives 6.
int Station::gridIndex(int tag) {
    static constexpr int indexes[] = {2, 5, 8, 1, 4, 7, 0, 3, 6};
    if (tag >= 1 && tag <= 9) return indexes[tag - 1];
    SDL_LogError(SDL_LOG_CATEGORY_APPLICATION, "%s function:%s line:%d", "Classes/game/XBattleGroup", "convertPosition", 220);
    return 0;
}

// Station id 13 becomes tag 3 on the right. Without a "fightHeroSoure" object the soldiers stay 0.
FightHero::FightHero(const XCAsObject* hero)
    : station(Station::of(hero->getPropertyInt("station"))),
      armyId(hero->getPropertyStdStr("armyId")),
      soldiersMax(hero->getPropertyInt("soldierMax")),
      anger(hero->getPropertyInt("angerValue")) {
    // Left unset when the property is absent, which keeps a missing name distinct from an empty
    // one.
    if (hero->hasProperty("name")) name = hero->getPropertyStdStr("name");
    if (const XCAsObject* source = hero->getPropertyAsObj("fightHeroSoure")) soldiers = source->getPropertyInt("soldier");
}

// A blow lists the places of the targets that it spares. A buff spares all or none.
static bool isSpared(const std::string& deadToOne, int kind, int place) {
    if (kind == FightCommand::BuffDamage) return deadToOne == "true";
    // Places count from 0, like the index of the target loop: "0_2" spares the first and the third
    // target.
    return std::ranges::any_of(XLStringUtil::split(deadToOne, '_'),
                               [=](const std::string& piece) { return XLStringUtil::str2int(piece) == place; });
}

// Each hit takes its time on the field, and no button cuts a blow short.
static int hitsAt(const Array* hits, int place) {
    static constexpr int most = 30;
    return std::min(intAt(hits, place), most);
}

FightCommand::FightCommand(const XCAsObject* command) {
    if (!command) return;
    kind = command->getPropertyInt("commandID");
    attacker = command->getPropertyInt("atkerID");
    buff = command->getPropertyInt("buffID");
    round = command->getPropertyInt("round");
    skillId = command->getPropertyStdStr("skillID");
    isDisordered = command->getPropertyBool("isDisordered");

    // The text after the first 11 characters must be exactly "TalentSkill". The length is tested
    // first because substr throws when its start lies past the end.
    constexpr size_t idPrefix = 11;
    const std::string id = command->getPropertyStdStr("id");
    isOfTalent = id.size() > idPrefix && id.substr(idPrefix) == "TalentSkill";
    if (isOfTalent) talentEffect = command->getPropertyStdStr("animNew");
    talentMoveType = command->getPropertyInt("animTypeNew");

    // An anger command keeps its targets and values in lists of their own; the other kinds share
    // the damage lists.
    const Array* ids = command->getPropertyArray(kind == Anger ? "angerIDGroup" : "damageIDGroup");
    const Array* values = command->getPropertyArray(kind == Anger ? "angerNumGroup" : "damageNumGroup");
    const Array* hits = kind == Skill ? command->getPropertyArray("continueAttacks") : nullptr;
    const std::string deadToOne = command->getPropertyStdStr("deadToOne");
    // Tells a command without a value list from one whose values are all 0.
    hasValues = values;
    // The id list decides how many targets there are; values, hits and spared places are matched
    // to it by index.
    for (int i = 0; ids && i < ids->count(); ++i)
        targets.push_back({intAt(ids, i), intAt(values, i), hitsAt(hits, i), isSpared(deadToOne, kind, i)});
    if (!hits) return;
    // From here on the count is set, so an empty hit list gives 0 and a missing one gives no
    // value. Counts of 2, 45 and 3 give 30, because hitsAt caps each.
    mostHits = 0;
    for (int i = 0; i < hits->count(); ++i) mostHits = std::max(*mostHits, hitsAt(hits, i));
}
