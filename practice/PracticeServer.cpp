/*
 * Plays the game's server for a client over HTTP and lets a test steer it. A request is turned
 * into a command or a plain address, waits while one of its names is held, may be spoilt by a
 * fault, and is answered by the game inside a turn; a batch is answered action by action. The
 * public methods work on the same state as the requests, so both take one mutex. It is not
 * recursive: a callback that runs under it must not call a method that takes it.
 */
#include "practice/PracticeServer.h"

#include "practice/kit/inner/Damage.h"
#include "practice/kit/inner/Game.h"
#include "practice/kit/inner/Http.h"
#include "practice/kit/inner/Orders.h"

#include <chrono>
#include <condition_variable>
#include <ctime>
#include <iostream>
#include <mutex>

using namespace practice;

namespace {

using Kind = PracticeServer::Fault::Kind;

constexpr const char* batchCommand = "action.action.execute";
constexpr const char* specsCommand = "item.itemSpec.xml";
// The first limit also says how long a repeated request is recognised: after 200 newer ids it is
// carried out anew. The second counts for each command separately.
constexpr size_t rememberedAnswers = 200, rememberedRequests = 5000;

void (*reportListener)(const std::string&) = nullptr;

Number millisecondsSinceBoot() {
    // This clock goes on while the device sleeps and cannot be set.
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return time.tv_sec * second + time.tv_nsec / 1000000;
}

// No real server's clock is set while somebody plays. This one shares the player's computer.
Number computerTime() {
    using namespace std::chrono;
    // Worked out once, so later changes of the wall clock have no effect. A wall time of 1000000
    // with 40000 since boot gives 960000; at 45000 since boot the result is 1005000.
    static const Number boot =
        duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count() - millisecondsSinceBoot();
    return boot + millisecondsSinceBoot();
}

// What a path asks for. The gateway of a game server is a folder of this one; below it lie /status, /rest/a/b/c and
// /file/a/b/c for the command a.b.c, and the plain addresses.
struct Target {
    explicit Target(const std::string& path) : address(path) {
        // For "/new/rest/a/b/c" the gateway is "new", the address "/rest/a/b/c" and the command
        // "a.b.c". The test is on the path, not on the address, so only one folder is taken off.
        for (const std::string name : {"game", "new"}) {
            if (!path.starts_with("/" + name + "/")) continue;
            gateway = name;
            address = path.substr(name.size() + 1);
        }
        if (address == "/status") command = "status";
        if (address.starts_with("/rest/") || address.starts_with("/file/")) command = address.substr(address.find('/', 1) + 1);
        // A dot in the path could not be told from a slash after the replacement. Without a
        // command the request counts as a plain address.
        if (command.find('.') != command.npos) command.clear();
        std::ranges::replace(command, '/', '.');
    }
    Player& player() const { return playerOf(gateway == "new" ? newPlayer : knownPlayer); }

    std::string gateway, address, command;
};

// The names by which a request can be spoilt or held.
std::vector<std::string> namesIn(const std::string& command, const Json::Value& asked) {
    // The order matters to takeFault: a fault for the whole batch comes before one for a single
    // action, and one for any action comes last.
    std::vector<std::string> names{command};
    if (command != batchCommand) return names;
    for (const Json::Value& action : asked["data"]) names.push_back(action["name"].asString());
    names.push_back(PracticeServer::anyAction);
    return names;
}

std::pair<std::string, std::string> splitFirstStep(const std::string& path) {
    const size_t dot = path.find('.');
    return {path.substr(0, dot), dot == path.npos ? "" : path.substr(dot + 1)};
}

// The record in which a path of PracticeServer::get begins, and the rest of the path.
std::pair<Record, std::string> locate(const std::string& path, const Player& player) {
    const auto [root, rest] = splitFirstStep(path);
    if (root == "user") return {player, rest};
    if (root == "hidden") return {player.hidden(), rest};
    // "items.7.count" gives the item with the uid "7" and the rest "count".
    const auto [name, within] = splitFirstStep(rest);
    if (root == "shared") return {shared(name), within};
    require(root == "items", "no such path: " + path);
    const auto item = std::ranges::find(player.allItems(), name, &Record::uid);
    // An unknown uid is no refusal here but gives an empty record, which set() turns down itself.
    return {item == player.allItems().end() ? Record() : *item, within};
}

}  // namespace

struct PracticeServer::Impl {
    explicit Impl(PracticeServer& server)
        : http([this, &server](const Http::Request& request) {
              // Orders go past serve(), so holds and faults do not touch them, and the mutex is
              // still free for the server's own methods.
              constexpr std::string_view orders = "/practice/";
              if (!request.path.starts_with(orders)) return serve(request);
              const Json::Value outcome = obeyOrder(server, request.path.substr(orders.size()), fromJsonText(request.body));
              return outcome.isNull() ? Http::Reply{400, "see the README of the practice server\n", "text/plain"}
                                      : Http::Reply{200, toJsonText(outcome) + "\n"};
          }) {}

    Number now() const { return clock() + timePassed; }

    // Runs with the kit at hand, at the present time.
    template <class Work>
    auto inTurn(Work work) {
        const Game::Turn turn(game, now());
        return work();
    }

    void report(const std::string& what) {
        // Collected only while there is a listener, until takeReports. The methods here that
        // report hold the mutex already, so it is not taken again.
        if (reportListener) reports.push_back(what);
        else std::cerr << "practice server: " << what << "\n";
    }

    std::optional<Fault> takeFault(const std::vector<std::string>& names, bool refusal) {
        for (const std::string& name : names) {
            const auto found = faults.find(name);
            // Refusals are used while the answer is made, other faults around it, so each search
            // passes over the other sort. A fault with no times left stays in the map without
            // effect.
            if (found == faults.end() || found->second.times < 1 || (found->second.kind == Kind::Refuse) != refusal) continue;
            --found->second.times;
            return found->second;
        }
        return std::nullopt;
    }

    Json::Value answerBatch(const Target& target, const Json::Value& actions) {
        Json::Value results = list();
        for (const Json::Value& action : actions) {
            const std::string name = action["name"].asString();
            // A refusal for any action hits the first action that has none of its own. That action
            // is not performed, but the batch goes on and has code 200 as a whole.
            const auto fault = takeFault({name, anyAction}, true);
            results.append(fault ? refusal(fault->text, fault->code)
                                 : game.perform({name, action["params"], target.gateway, true}, target.player()));
        }
        return object({{"code", 200}, {"data", results}});
    }

    std::string answer(const Target& target, const Json::Value& asked) {
        const Game::Turn turn(game, now());
        Json::Value whole;
        if (const auto fault = takeFault({target.command}, true)) whole = refusal(fault->text, fault->code);
        else if (target.command == specsCommand) return game.specsStandIn.value_or(game.content.specsXml);
        else if (target.command == batchCommand) whole = answerBatch(target, asked["data"]);
        else whole = game.perform({target.command, asked["data"], target.gateway}, target.player());
        whole["id"] = asked["id"];
        return toJsonText(whole);
    }

    // A client that has not got an answer asks again under the same id.
    std::string answerOnce(const Target& target, const Json::Value& asked) {
        const std::string id = asked["id"].asString();
        // Without an id a repetition cannot be recognised, and the request is performed every
        // time.
        if (id.empty()) return answer(target, asked);
        const auto known = std::ranges::find(recentAnswers, id, &std::pair<std::string, std::string>::first);
        // A purchase is thus paid once even if its answer got lost. The text is kept as it was
        // before serve() damages it or cuts it off, so the repetition can arrive whole.
        if (known != recentAnswers.end()) return known->second;
        if (recentAnswers.size() == rememberedAnswers) recentAnswers.pop_front();
        return recentAnswers.emplace_back(id, answer(target, asked)).second;
    }

    void remember(const std::string& command, const Json::Value& request) {
        std::deque<Json::Value>& sent = requests[command];
        sent.push_back(request);
        if (sent.size() > rememberedRequests) sent.pop_front();
    }

    Http::Reply serveAddress(const Target& target, const Http::Request& request) {
        if (!game.content.handlers.contains(target.address) && !game.standIns.contains(target.address)) return {404};
        Json::Value sent = fromJsonText(request.body);
        if (!sent.isObject()) sent = object();
        for (const auto& [key, value] : request.query) sent[key] = value;
        remember(target.address, sent);
        const Json::Value result = inTurn([&] { return game.perform({target.address, sent, target.gateway}, target.player()); });
        // A plain address has no envelope: a failure shows as status 400, and a success sends the
        // bare data.
        if (result["code"] != 200) return {400, toJsonText(result)};
        if (result["data"].isString()) return {200, result["data"].asString(), "text/html;charset=UTF-8"};
        return {200, toJsonText(result["data"])};
    }

    Http::Reply serve(const Http::Request& request) {
        std::unique_lock lock(mutex);
        const Target target(request.path);
        const Json::Value asked = fromJsonText(request.body);
        const bool isPlain = target.command.empty();
        if (!isPlain && !asked.isObject()) return {400};
        // Done before the wait and the faults, so that a test also sees a command that is held or
        // dropped.
        if (!isPlain) remember(target.command, asked);

        const std::vector<std::string> names = namesIn(isPlain ? target.address : target.command, asked);
        // The set holds a pointer to this local, so it must be taken out again before the function
        // returns. heldCount reads it while the wait has released the mutex.
        waiting.insert(&names);
        // After stop() held requests go on as well and are answered.
        woken.wait(lock, [&] { return isStopped || !isHeld(names); });
        waiting.erase(&names);

        // Picked after the wait, so a fault that is set while the request is held still counts.
        const std::optional<Fault> fault = takeFault(names, false);
        const auto is = [&fault](Kind kind) { return fault && fault->kind == kind; };
        const auto spoil = [&](bool afterwards) -> std::optional<Http::Reply> {
            // Asked twice: before the game has worked, when a repetition does everything anew, and
            // after it, when a repetition under the same id gets the kept answer. A delay returns
            // nothing and lets the request go on.
            if (!fault || fault->afterwards != afterwards) return {};
            if (is(Kind::Delay)) delay(lock, fault->seconds);
            if (is(Kind::HttpStatus)) return Http::Reply{fault->code};
            if (is(Kind::Garble)) return Http::Reply{200, fault->text};
            if (is(Kind::Drop)) return Http::Reply{.body = "{}", .isCutOff = true};
            return {};
        };
        if (const auto spoilt = spoil(false)) return *spoilt;
        Http::Reply reply = isPlain ? serveAddress(target, request) : Http::Reply{200, answerOnce(target, asked)};
        if (target.command == specsCommand) reply.type = "text/xml;charset=UTF-8";
        if (is(Kind::Damage) && target.command == batchCommand) reply.body = damageBatch(reply.body, fault->code);
        // The specs are XML and plain addresses have their own formats, so the lens gets neither.
        if (lens && !isPlain && target.command != specsCommand) {
            Json::Value changed = fromJsonText(reply.body);
            lens(changed);
            reply.body = toJsonText(changed);
        }
        if (const auto spoilt = spoil(true)) return *spoilt;
        reply.isCutOff = is(Kind::CutOff);
        return reply;
    }

    // By the server's clock, which a test may move.
    void delay(std::unique_lock<std::mutex>& lock, double seconds) {
        // A delay of 10 seconds is over when a test passes 10 seconds. That wakes nobody, so the
        // loop looks at the clock about every millisecond; the wait frees the mutex meanwhile.
        const auto end = now() + std::llround(seconds * second);
        ++delayed;
        while (!isStopped && now() < end) woken.wait_for(lock, std::chrono::milliseconds(1));
        --delayed;
    }

    bool isHeld(const std::vector<std::string>& names) const {
        return std::ranges::any_of(names, [this](const std::string& name) { return held.contains(name); });
    }

    std::mutex mutex;  // of all below but `http`
    std::condition_variable woken;
    bool isStopped = false;
    std::vector<std::string> reports;
    Game game{[this](const std::string& what) { report(what); }};
    std::function<Number()> clock = computerTime;
    // Added to whatever clock is set, also one from setClock, and never made smaller.
    Number timePassed = 0;
    std::map<std::string, Fault> faults;
    std::function<void(Json::Value& answer)> lens;
    std::set<std::string> held;
    std::set<const std::vector<std::string>*> waiting;
    int delayed = 0;
    std::map<std::string, std::deque<Json::Value>> requests;        // the last ones of each command
    std::deque<std::pair<std::string, std::string>> recentAnswers;  // with their ids
    // Stands last, so that it is built after and destroyed before everything its handler uses.
    Http http;
};

// The handler keeps a reference to this object, which must therefore stay where it is.
PracticeServer::PracticeServer() : _impl(std::make_unique<Impl>(*this)) {}

PracticeServer::~PracticeServer() {
    // No request should add reports any more when the last ones are taken.
    stop();
    for (const std::string& each : takeReports()) reportListener(each);
}

bool PracticeServer::start(int port) {
    const std::lock_guard lock(_impl->mutex);
    // The port that is returned goes into the address, not the one asked for. The mutex keeps a
    // first request waiting until the address is set.
    port = _impl->http.start(port);
    if (port < 0) return false;
    _impl->isStopped = false;
    _impl->game.url = "http://127.0.0.1:" + std::to_string(port);
    return true;
}

void PracticeServer::stop() {
    {
        // In a block of its own: woken requests need the mutex to finish, so it must be free
        // before the HTTP side stops.
        const std::lock_guard lock(_impl->mutex);
        _impl->isStopped = true;
    }
    _impl->woken.notify_all();
    _impl->http.stop();
}

std::string PracticeServer::url() const { return _impl->game.url; }

// ---------------------------------------------------------------- answers

void PracticeServer::setFault(const std::string& name, const Fault& fault) {
    const std::lock_guard lock(_impl->mutex);
    _impl->faults[name] = fault;
}

void PracticeServer::setAnswer(const std::string& name, const std::string& content) {
    const std::lock_guard lock(_impl->mutex);
    if (name == specsCommand) {
        _impl->game.specsStandIn = content;
        return;
    }
    std::string errors;
    const Json::Value answer = readDataText(content, &errors);
    // Told when the answer is set, not when the client asks for it.
    if (answer.isNull()) _impl->report("the answer set for " + name + " is no JSON object " + errors);
    _impl->game.standIns[name] = [answer](const Json::Value&) { return answer; };
}

void PracticeServer::setAnswer(const std::string& name, std::function<Json::Value(const Json::Value&)> data) {
    const std::lock_guard lock(_impl->mutex);
    _impl->game.standIns[name] = [data](const Json::Value& sent) { return object({{"data", data(sent)}}); };
}

void PracticeServer::setLens(std::function<void(Json::Value&)> change) {
    const std::lock_guard lock(_impl->mutex);
    _impl->lens = std::move(change);
}

void PracticeServer::hold(const std::string& name) {
    const std::lock_guard lock(_impl->mutex);
    _impl->held.insert(name);
}

void PracticeServer::release(const std::string& name) {
    const std::lock_guard lock(_impl->mutex);
    _impl->held.erase(name);
    // All waiting requests look again; a batch stays if another of its names is held.
    _impl->woken.notify_all();
}

int PracticeServer::heldCount() const {
    const std::lock_guard lock(_impl->mutex);
    // A released request stays in the set until its thread has run, so the names are tested again.
    const auto isHeld = [this](auto* names) { return _impl->isHeld(*names); };
    return static_cast<int>(std::ranges::count_if(_impl->waiting, isHeld)) + _impl->delayed;
}

std::vector<Json::Value> PracticeServer::requests(const std::string& command) const {
    const std::lock_guard lock(_impl->mutex);
    const std::deque<Json::Value>& kept = _impl->requests[command];
    return {kept.begin(), kept.end()};
}

std::vector<Json::Value> PracticeServer::sent(const std::string& action) const {
    const std::lock_guard lock(_impl->mutex);
    std::vector<Json::Value> found;
    for (const Json::Value& batch : _impl->requests[batchCommand]) {
        for (const Json::Value& each : batch["data"]) {
            // A batch repeated under the same id is found twice, though it is performed once.
            if (each["name"] == action) found.push_back(each["params"]);
        }
    }
    return found;
}

// ---------------------------------------------------------------- the clock and the die

Number PracticeServer::now() const {
    const std::lock_guard lock(_impl->mutex);
    return _impl->now();
}

void PracticeServer::passTime(double seconds) {
    const std::lock_guard lock(_impl->mutex);
    _impl->inTurn([] {});  // the game begins before the time passes
    _impl->timePassed += std::max<Number>(0, std::llround(seconds * second));
}

double PracticeServer::secondsToMidnight() const {
    // Takes no lock here, as now() does so itself. The result is never 0: at midnight sharp it is
    // a whole day.
    const Number time = now();
    return static_cast<double>(startOfDay(time) + day - time) / second;
}

void PracticeServer::setClock(std::function<Number()> milliseconds) {
    const std::lock_guard lock(_impl->mutex);
    // Must not be empty, as it is called without a test.
    _impl->clock = std::move(milliseconds);
}

void PracticeServer::fixThrows(const std::vector<Number>& throws) {
    const std::lock_guard lock(_impl->mutex);
    _impl->inTurn([&] { _impl->game.state.fixedThrows.assign(throws.begin(), throws.end()); });
}

// ---------------------------------------------------------------- the state

void PracticeServer::edit(const std::function<void(Player&)>& change, const std::string& uid) {
    const std::lock_guard lock(_impl->mutex);
    // A refusal ends here as a report, and the caller of edit() goes on.
    const auto refused = _impl->inTurn([&] { return _impl->game.attempt("an edit", [&] { change(playerOf(uid)); }); });
    if (refused) _impl->report("an edit of " + uid + " is refused: " + *refused);
}

void PracticeServer::set(const std::string& path, const Json::Value& value, const std::string& uid) {
    const auto change = [&](Player& player) {
        if (path.starts_with("definitions.")) return setDefinition(splitFirstStep(path).second, value);
        const auto [record, within] = locate(path, player);
        // "user" alone names a record but nothing in it, and is refused.
        require(record && !within.empty(), "no such path: " + path);
        placeAt(record.edit(), within) = value;
    };
    edit(change, uid);
}

Json::Value PracticeServer::get(const std::string& path, const std::string& uid) const {
    const std::lock_guard lock(_impl->mutex);
    const Game::Turn turn(_impl->game, _impl->now());
    if (path.starts_with("definitions.")) return valueAt(*_impl->game.state.definitions, splitFirstStep(path).second);
    // No attempt() stands around this, so a refusal is caught here, reported, and gives null.
    try {
        const auto [record, within] = locate(path, playerOf(uid));
        return valueAt(record.json(), within);
    } catch (const Refusal& refused) {
        _impl->report(path + " of " + uid + " cannot be read: " + refused.message);
        return {};
    }
}

Json::Value PracticeServer::act(const std::string& uid, const std::string& action, const Json::Value& params) {
    Json::Value result;
    // The result stays null when the action is refused.
    edit([&](Player& player) { result = practice::act(player, action, params); }, uid);
    return result;
}

// ---------------------------------------------------------------- reports

std::vector<std::string> PracticeServer::takeReports() {
    const std::lock_guard lock(_impl->mutex);
    // Leaves an empty list behind, so each report is handed out once.
    return std::exchange(_impl->reports, {});
}

void PracticeServer::setReportListener(void (*listener)(const std::string&)) { reportListener = listener; }
