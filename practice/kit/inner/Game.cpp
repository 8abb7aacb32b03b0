#include "practice/kit/inner/Game.h"

namespace practice {

static constexpr int success = 200;
static thread_local Game* currentGame = nullptr;

Json::Value refusal(const std::string& message, int code) { return object({{"code", code}, {"message", message}}); }

// The first turn finds no definitions and starts the game at the given time; later ones pass
// through the time in between. currentGame is set first, because the hooks that run here reach the
// game through current().
Game::Turn::Turn(Game& game, Number time) {
    currentGame = &game;
    if (game.state.definitions) {
        game.passTo(time);
    } else {
        game._time = time;
        game.start();
    }
}

// This leaves no current game at all, so turns on one thread must not be nested.
Game::Turn::~Turn() { currentGame = nullptr; }

Game& Game::current() {
    if (!currentGame) throw std::logic_error("the kit is used outside an action, a hook or PracticeServer::edit");
    return *currentGame;
}

// ---------------------------------------------------------------- the start and the clock

void Game::start() {
    std::ranges::for_each(content.problems, report);
    // Set before the first hook runs; from here on it also tells Turn that the game has started.
    state.definitions = content.definitions;
    for (const std::string& uid : content.players.getMemberNames()) {
        if (uid != "everybody") createPlayer(uid);
    }
    // All players exist before the first Start hook runs, so a hook may look at the others.
    for (Player* player : allPlayers()) runHooks(Hook::Start, player, _time);
    runHooks(Hook::Populate, nullptr, _time);
    runHooks(Hook::Start, nullptr, _time);
    // A client that acts without a login is told only what changes from here on.
    Json::Value unsent;
    for (const char* uid : {knownPlayer, newPlayer}) _replicas[uid].catchUp(playerOf(uid), unsent);
}

Player& Game::createPlayer(const std::string& uid) {
    Player& player = state.players.try_emplace(uid, uid).first->second;
    // The common share comes first, so that the player's own values replace it. Reading a missing
    // share from the constant JSON gives null, which adds nothing.
    for (const Json::Value* share : {&content.players["everybody"], &content.players[uid]}) {
        const Json::Value &user = (*share)["user"], &hidden = (*share)["hidden"];
        for (const std::string& key : user.getMemberNames()) player[key] = user[key];
        for (const std::string& key : hidden.getMemberNames()) player.hidden()[key] = hidden[key];
        for (const Json::Value& item : (*share)["items"]) player.addItem(item["className"].asString(), item);
    }
    return player;
}

Player& Game::addPlayer(const std::string& uid, const Json::Value& profile) {
    require(!state.players.contains(uid), "玩家已经存在");
    Player& player = createPlayer(uid);
    // The profile goes over both shares, and before the Start hooks, so that they see the final
    // values.
    for (const std::string& key : profile.getMemberNames()) player[key] = profile[key];
    runHooks(Hook::Start, &player, _time);
    return player;
}

// Goes from midnight to midnight, so that no day is skipped. From 23:00 to 01:00 two days later it
// stops at two midnights and at 01:00: the Time hooks run three times, the NewDay hooks twice. A
// time that is not later does nothing.
void Game::passTo(Number time) {
    while (_time < time) {
        const Number since = _time, midnight = startOfDay(since) + day;
        _time = std::min(time, midnight);
        runHooksForAll(Hook::Time, since);
        if (_time == midnight) runHooksForAll(Hook::NewDay, since);
    }
}

void Game::runHooksForAll(Hook::Event event, Number since) {
    for (Player* player : allPlayers()) runHooks(event, player, since);
    runHooks(event, nullptr, since);
}

// Nobody would hear of a refusal here, so it counts as a slip.
void Game::runHooks(Hook::Event event, Player* player, Number since) {
    for (const Hook* hook : Hook::all()) {
        if (hook->event != event) continue;
        // Caught for each hook by itself, so that the remaining hooks still run. What a hook
        // changed before it threw stays, since nothing is restored here.
        try {
            if (player && hook->body.ofPlayer) hook->body.ofPlayer(*player, since);
            if (!player && hook->body.ofWorld) hook->body.ofWorld(since);
        } catch (const Refusal& refused) {
            report("a hook in " + hook->file + " refuses: " + refused.message);
        } catch (const std::exception& error) {
            report("a hook in " + hook->file + " fails: " + error.what());
        }
    }
}

// ---------------------------------------------------------------- actions

std::optional<std::string> Game::attempt(const std::string& name, const std::function<void()>& change) {
    Snapshot before(state);
    // Stands for errors that are no refusal: the player gets this general text, the details go to
    // report.
    std::string message = "练习服务器出错";
    try {
        change();
        return std::nullopt;
    } catch (const Refusal& refused) {
        message = refused.message;
    } catch (const std::exception& error) {
        report(name + " fails: " + error.what());
    }
    before.restore(state);
    return message;
}

Json::Value Game::run(const Content::Handler& handler, Call& call, Player& player) {
    Json::Value result = handler.fixed;
    // A fixed answer with another code is final, and no hook runs for it.
    if (result.get("code", success) != success) return result;
    if (result.isMember("data")) call.answer = result["data"];
    const auto refused = attempt(call.name, [&] {
        if (handler.hook) handler.hook->body.ofCall(call, player);
        // These run within the same attempt, so a refusal by one of them undoes the action as
        // well. A hook without a name hears every action; commands and plain addresses have no
        // keys and are passed over.
        for (const Hook* hook : Hook::all()) {
            const bool listens = hook->event == Hook::AfterAction && (hook->name.empty() || hook->name == call.name);
            if (listens && handler.keys) hook->body.ofCall(call, player);
        }
    });
    if (refused) return refusal(*refused);
    result["data"] = call.answer;
    return result;
}

Json::Value Game::perform(const Request& request, Player& player) {
    const auto found = content.handlers.find(request.name);
    const Content::Handler* handler = found == content.handlers.end() ? nullptr : &found->second;
    const Keys* keys = handler && handler->keys ? &*handler->keys : nullptr;
    if (const std::string wrong = keys ? findWrongKey(*keys, request.params) : ""; !wrong.empty()) {
        report(request.name + " was sent with " + wrong);
        return refusal("请求的参数不对");
    }

    Call call(request.name, request.params, keys);
    call.gateway = request.gateway;
    Json::Value result;
    if (standIns.contains(request.name)) {
        result = standIns.at(request.name)(request.params);
    } else if (handler) {
        result = run(*handler, call, player);
    } else {
        report("nobody answers " + request.name);
        return refusal("功能暂未开放");
    }
    if (!result.isMember("code")) result["code"] = success;
    if (result["code"] != success) return result;
    if (!result.isMember("data")) result["data"] = object();
    // Refused requests have returned above, so changes not yet told wait for the next successful
    // answer.
    if (request.isFromBatch && call.carriesChanges && result["data"].isObject()) {
        Replica& replica = _replicas[player.uid()];
        replica.catchUp(player, result["data"]);
        if (call.repeatsChanges) replica.repeat(result["data"]);
    }
    return result;
}

}  // namespace practice
