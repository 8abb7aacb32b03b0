// What a refining draws waits in the player's hidden "refining", under the talent's uid: one result or five.
#include "practice/kit/Pieces.h"
#include "practice/talent/Holes.h"
#include "practice/talent/Talents.h"

namespace practice {

// Rerolls the values of a talent's lesser attributes and lets the player decide whether to take
// the outcome. Refining charges him and parks the drawn values in his hidden data; keeping copies
// one result into the talent's "vice_Value" and discards the rest. The number of waiting results
// tells a single draw from a batch, so a keep step must match the refine step before it. The
// action changes state first and builds its answer from what stands afterwards.
constexpr Json::ArrayIndex batchSize = 5;

// Each value beside the present one: better or worse.
static Json::Value compared(const LesserAttributes& shown, const LesserAttributes& present, bool withLocks) {
    Json::Value rows = list();
    for (size_t i = 0; i < shown.size() && i < present.size(); ++i) {
        Json::Value& row = rows.append(shown[i].row());
        // 1 for a rise, -1 for a fall, 0 for no change: 36 beside 30 gives 1 - 0, and the present
        // values beside themselves give 0.
        row["labelColor"] = (shown[i].value > present[i].value) - (shown[i].value < present[i].value);
        // A sole attribute shows no lock, since refine() refuses to lock them all.
        row["是否显示锁"] = withLocks && present.size() > 1;
        row["num"] = static_cast<int>(i);
    }
    return rows;
}

static Json::Value waitingResults(const Player& player, const Record& talent) {
    return player.hidden().json()["refining"].get(talent.uid(), list());
}

static void refine(Player& player, const Record& talent, const std::string& lockId, Number times) {
    const LesserAttributes present = lesserOf(talent);
    require(!present.empty(), "该天赋没有副属性，无法洗练");
    std::vector<std::string> locks = split(lockId, '_');
    // Missing entries become empty and count as unlocked. Surplus ones are cut off before the
    // count, so they are not charged.
    locks.resize(present.size());
    const Number locked = std::ranges::count(locks, "true");
    require(locked < std::ssize(present), "不能锁定全部属性");

    const auto spend = [&](const char* what, Number amount, const char* lack) { require(player.add(what, -amount) >= 0, lack); };
    spend("talentClearNum", times * definedNumber("talentDefinition.needClearNum"), "洗练道具不足");
    // Locks are paid per draw: two locked attributes in a batch of five cost 5 * 2 = 10 times the
    // defined number.
    spend("talentClearLockNum", times * locked * definedNumber("talentDefinition.needClearLockNum"), "洗练锁不足");
    player.pay("coin", times * definedNumber("talentDefinition.needClearCoin"));

    Json::Value results = list();
    for (Number time = 0; time < times; ++time) {
        LesserAttributes drawn = present;
        for (size_t i = 0; i < drawn.size(); ++i) {
            if (locks[i] != "true") drawn[i].value = roll(drawn[i].kind->lowest(), drawn[i].kind->highest());
        }
        results.append(writeLesser(drawn));
    }
    // Replaces what still waited for this talent, so an unkept result is lost with the next
    // refining.
    player.hidden()["refining"][talent.uid()] = results;
}

static void keep(Player& player, const Record& talent, Number result, Json::ArrayIndex ofSoMany) {
    const Json::Value results = waitingResults(player, talent);
    require(results.size() == ofSoMany && result >= 0 && result < ofSoMany, "没有可以保留的洗练结果");
    // An attribute that strengthening has added since stays behind the others.
    for (int i = 0; const Json::Value& attribute : results[static_cast<int>(result)]) talent["vice_Value"][i++] = attribute;
    // Without this the same result could be kept again after later changes to the talent.
    player.hidden()["refining"].removeMember(talent.uid());
    recomputeBearer(player, talent);
}

ON_ACTION(TalentClearAction, "type:int pTalentId:text lockId:text selectNum:int") {
    enum Step { Show, Refine, Keep, RefineBatch, KeepOfBatch };
    const Record talent = player.item("PTalent", call.text("pTalentId"));
    const Number step = call.number("type");
    require(step >= Show && step <= KeepOfBatch, "没有这种操作");
    if (step == Refine || step == RefineBatch) refine(player, talent, call.text("lockId"), step == Refine ? 1 : batchSize);
    if (step == Keep) keep(player, talent, 0, 1);
    // The batch's first row shows the present values.
    if (step == KeepOfBatch) keep(player, talent, call.number("selectNum") - 1, batchSize);

    const LesserAttributes present = lesserOf(talent);
    const Json::Value results = waitingResults(player, talent);
    call.answer["现副属性列表"]["副属性"] = compared(present, present, true);
    if (step == RefineBatch) {
        Json::Value& rows = call.answer["新副属性列表"]["新副属性"];
        rows.append(object({{"新单个属性", compared(present, present, true)}}));
        for (const Json::Value& each : results) rows.append(object({{"新单个属性", compared(readLesser(each), present, true)}}));
    } else if (results.size() == 1) {
        // Show comes here too, so a single result that still waits appears again, while a waiting
        // batch does not.
        call.answer["新副属性列表"]["新副属性"] = compared(readLesser(results[0]), present, false);
    }
}

}  // namespace practice
