// The one chain of main tasks, and the list of tasks beside it.
#include "practice/kit/Kit.h"

namespace practice {
namespace {

// Follows two kinds of tasks: the main task named by the player's "mainTaskId", and the "PTask"
// records beside it. After the start, a login or an action, review() compares both with the
// player's state and marks what is fulfilled. The two prize actions trust these marks, pay out and
// move on to the tasks that the specification names next. Main tasks without a condition look
// instead at the actions done today.
enum Type : Number { RaiseBuilding = 1, RaiseTitle, Defeat };

Number placeIn(const std::string& group, const std::string& id) {
    const std::vector<Data> specs = specsOfGroup(group);
    const auto found = std::ranges::find(specs, id, [](const Data& each) { return each.text("id"); });
    // An unknown id ranks before the first place, so a player without a title or a beaten troop is
    // below any listed aim.
    return found == specs.end() ? -1 : found - specs.begin();
}

bool hasReached(const Player& player, const Data& task) {
    // The condition is a list whose second entry is the aim. The first names the building and
    // matters for RaiseBuilding alone.
    const Json::Value condition = fromJsonText(task.text("completeCond"));
    const std::string aim = condition[1].asString();
    switch (task.number("typeId")) {
        case RaiseBuilding:
            return std::ranges::any_of(player.items("PBuilding"), [&](const Record& building) {
                // The level is parsed here and not above, because for the other types the aim is
                // an id and std::stoi would throw.
                return building["itemId"] == condition[0] && building.number("level") >= std::stoi(aim);
            });
        // Titles and troops are compared by their place in the specifications, so the order there
        // decides what counts as further.
        case RaiseTitle: return placeIn("Titles", player.text("titleId")) >= placeIn("Titles", aim);
        case Defeat: return placeIn("Troops", player.text("troopChallenge")) >= placeIn("Troops", aim);
        default: return false;
    }
}

Number finished() { return definedNumber("taskDefinition.mainTaskStatusFinish"); }

void addTasks(Player& player, const Json::Value& ids) {
    for (const Json::Value& id : ids) {
        // The uid is built from player and task, so a task can be told for a player without a
        // search.
        player.addItem("PTask", object({{"uid", player.uid() + "-" + id.asString()},
                                        {"itemId", id},
                                        {"isShow", true},
                                        {"status", definition("taskDefinition.mainTaskStatusActivate")}}));
    }
}

bool isMainTaskDone(const Player& player, const Data& task) {
    // A condition takes precedence over an action name, and what fulfils it may have happened on
    // an earlier day.
    if (task.has("completeCond")) return hasReached(player, task);
    return player.hidden().json()["deedsOfToday"].isMember(task.text("actionName"));
}

void review(Player& player) {
    if (!player.isPlayable()) return;
    for (const Record& task : player.items("PTask")) {
        // Marks are set here and not taken back, even if the player later falls below the aim.
        if (hasReached(player, findSpec(task.text("itemId")))) task["status"] = finished();
    }
    const Data main = findSpec(player.text("mainTaskId"));
    // The lookup may find nothing, as when "mainTaskId" names no further task; then there is no
    // prize to draw.
    if (main && isMainTaskDone(player, main)) player["canDrawMainTaskPrize"] = true;
}

}  // namespace

// The first tasks are added before the review, so that those already fulfilled are marked at once.
ON_START {
    if (player.isPlayable()) addTasks(player, definition("taskDefinition.initMainTaskList"));
    review(player);
}

ON_LOGIN { review(player); }
// The deed is noted before the review, so the action itself can complete a main task that waits
// for it.
AFTER_EVERY_ACTION {
    player.hidden()["deedsOfToday"][call.name] = true;
    review(player);
}
// A main task completed yesterday keeps its prize, since "canDrawMainTaskPrize" is not touched
// here.
ON_NEW_DAY { player.hidden()["deedsOfToday"] = object(); }

ON_ACTION(MainTaskDrawAction, "pTaskUid:text") {
    const Record task = player.item("PTask", call.text("pTaskUid"));
    require(task.number("status") == finished(), "任务还没有完成");
    const Data prize = specOf(task);
    player.give("coin", prize.number("bonus"));
    player.give("token", prize.number("token"));
    // Removing the finished task is what stops a second payment. Its successors come in as active,
    // and a later review marks them.
    player.removeItem(task);
    addTasks(player, fromJsonText(prize.text("nextTasks")));
}

ON_ACTION(MainTaskPrizeAction) {
    require(player.flag("canDrawMainTaskPrize"), "任务还没有完成");
    const Data task = spec(player.text("mainTaskId"));
    player.give("coin", task.number("bonusCoin"));
    player.give("gold", task.number("bonusGold"));
    player["mainTaskId"] = task.text("nextTask");
    // The flag belonged to the old task. Left standing, it would pay for the next one before that
    // is done.
    player["canDrawMainTaskPrize"] = false;
}

}  // namespace practice
