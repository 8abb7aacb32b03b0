// The cards of lords: the player's own, another's as all see it, and what spies add.
#include "practice/battle/Fight.h"
#include "practice/formation/Formations.h"
#include "practice/rivals/Rivals.h"
#include "practice/sect/Invitations.h"
#include "practice/sect/Sect.h"
#include "practice/world/Lords.h"

#include <cstdio>

namespace practice {

// In characters, not bytes, so Chinese text gets the full length too.
static constexpr Number longestDescription = 50;

static std::string orElse(const std::string& text, const char* whenEmpty) { return text.empty() ? whenEmpty : text; }
static std::string orNone(const std::string& text) { return orElse(text, "无"); }
// A title whose name comes out empty is shown as the word for none.
std::string titleOf(const Player& lord) { return orNone(findSpec(lord.text("titleId")).text("name")); }

std::string firstStrikeOf(const Player& lord) {
    // Two decimals are kept even for whole numbers, so 7 becomes "7.00". snprintf() cuts off what
    // does not fit instead of writing past the end.
    char text[32];
    std::snprintf(text, sizeof text, "%.2f", lord.real("firstStrike"));
    return text;
}

// The standing goes out as text here, while the card and the spies send it as a number. Optional
// entries are left out rather than sent empty.
Json::Value describeLord(const Player& lord) {
    Json::Value entry = object({{"uid", lord.uid()},
                                {"name", lord.text("name")},
                                {"level", lord.number("level")},
                                {"icon", lord.number("icon")},
                                {"status", std::to_string(lord.number("pkValue"))},
                                {"玩家的vip状态", vipStateOf(lord)}});
    if (!lord.text("allianceName").empty()) entry["allianceName"] = lord.text("allianceName");
    // Lord and teacher are treated alike: the first of each pair is both the field that is read
    // and the key of the answer, the second is the key for the standing.
    for (const auto& [name, status] : {std::pair{"lordName", "lordStatus"}, {"teacherName", "teacherStatus"}}) {
        if (lord.text(name).empty()) continue;
        // Superiors are stored by name, so they are looked up by name. If nobody bears it, the
        // name is still reported, with a standing of "0".
        const Player* superior = findPlayer("name", lord.text(name));
        entry[name] = lord.text(name);
        entry[status] = std::to_string(superior ? superior->number("pkValue") : 0);
    }
    return entry;
}

// Unlike describeLord(), this card keeps its entries when they are empty: a missing lord becomes
// the word for none, and a missing description a stock sentence.
ON_ACTION(ViewUserInformationAction, "targetUid:text") {
    const Player& lord = playerOf(call.text("targetUid"));
    call.answer["玩家信息"] = object({{"uid", lord.uid()},
                                      {"君主", lord.text("name")},
                                      {"等级", lord.number("level")},
                                      {"icon", lord.number("icon")},
                                      {"国家", lord.number("country")},
                                      {"爵位", titleOf(lord)},
                                      {"军团", legionNameOf(lord)},
                                      {"主公", orNone(lord.text("lordName"))},
                                      {"征战状态", lord.number("pkValue")},
                                      {"保护时间", lord.number("protecedTime")},
                                      {"描述", orElse(lord.text("description"), "这个家伙很懒，什么也没留下")},
                                      {"先攻值", firstStrikeOf(lord)},
                                      {"先攻值的vip加成", lord.number("firstStrikeVipAdd")},
                                      {"玩家的vip状态", vipStateOf(lord)},
                                      {"胜利战绩", lord.number("pvpWinTimes")},
                                      {"失败战绩", lord.number("pvpLoss")}});
}

ON_ACTION(UpdateDescriptionAction, "description:text") {
    // Exactly 50 characters still pass. An empty text passes too and brings back the stock
    // sentence on the card.
    require(countCharacters(call.text("description")) <= longestDescription, "描述太长了");
    player["description"] = call.text("description");
}

// ---------------------------------------------------------------- spies

static Json::Value spyOnHero(const Player& lord, const Lineup::Post& post) {
    // Stays an empty list for a hero without equipment, so the key "equips" is there in any case.
    Json::Value equips = list();
    for (const Json::Value& uid : post.hero.json()["equips"]) {
        // The hero holds only the uids; the pieces are among the items of the same lord. A uid
        // without such an item is skipped.
        if (const Record piece = lord.findItem("PEquip", "uid", uid))
            equips.append(object({{"equipIcon", specOf(piece).text("icon")}, {"equipIndex", specOf(piece).number("partId")}}));
    }
    // Name, icon and level come from the hero himself, the colour from his spec.
    return object({{"station", post.position},
                   {"name", post.hero.text("name")},
                   {"icon", post.hero.text("icon")},
                   {"level", post.hero.number("level")},
                   {"color", specOf(post.hero).text("color")},
                   {"equips", equips}});
}

// Despite its name, "isPayGlod" is set by the screens that ask for no gold.
ON_ACTION(SpyTargetAction, battleKeys, "pvpType:int isPayGlod:bool type:text") {
    // A target uid wins over the type: with "ShiTu" and a uid, it is an ordinary spying on that
    // lord.
    const bool isPartner = call.text("type") == "ShiTu" && call.text("targetPVPUid").empty();
    const Player& lord = isPartner ? partnerOf(player) : playerOf(call.text("targetPVPUid"));
    // The list of invitations names no price and asks nothing.
    const bool isFree = isPartner || call.flag("isPayGlod") || isAmongInvitations(player, lord);
    // The target is resolved first, so gold is asked only for a lord who has been found.
    if (!isFree) player.pay("gold", definedNumber("battleDefinition.spyNeedGold"));

    // A reference into the answer: all that follows extends the entry made by describeLord().
    Json::Value& info = call.answer["userInfo"] = describeLord(lord);
    // Replaces the text that describeLord() has put there with a number.
    info["status"] = lord.number("pkValue");
    info["title"] = titleOf(lord);
    info["first"] = firstStrikeOf(lord);
    // These keys are the same on the lord and in the answer, so a further number needs only its
    // name here.
    for (const char* key : {"coin", "attrMaxCoin", "crop", "attrMaxCrop", "firstStrikeVipAdd"}) info[key] = lord.number(key);
    // Left out when empty; the stock sentence belongs to the card alone.
    if (!lord.text("description").empty()) info["description"] = lord.text("description");
    // The strength in soldiers is shown to a partner only, and as text, unlike the coin and crop
    // above.
    if (isPartner) {
        info["soldierNow"] = std::to_string(lord.number("soldier"));
        info["soldierMax"] = std::to_string(lord.number("soldierMax"));
    }

    const Lineup lineup = lineupOf(lord);
    // A lineup may have no formation, and then the key is missing.
    if (lineup.formation) info["formation"] = lineup.formation.text("itemId");
    // Appending creates the list, so a lord without posts leaves "heros" out of the answer.
    for (const Lineup::Post& post : lineup.posts) info["heros"].append(spyOnHero(lord, post));
}

}  // namespace practice
