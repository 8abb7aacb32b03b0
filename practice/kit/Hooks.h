#pragma once
#include "practice/kit/Call.h"
#include "practice/kit/Player.h"

#include <vector>

// Each of these lines is followed by a body in braces, inside namespace practice. Hooks of one kind run in the order of
// their files' paths.

// ---------------------------------------------------------------- with `call` and `player`

// ON_ACTION(CropDealAction, "type:int count:int") { … }   Its keys may come in several texts, or in none.
#define ON_ACTION(name, ...) PRACTICE_CALL_HOOK(Action, #name, __VA_ARGS__)
// When another feature's action has not been refused; `call.answer` is still open. A purchase that lacked a premium currency is
// no refusal: it is answered, and nothing was bought.
#define AFTER_ACTION(name) PRACTICE_CALL_HOOK(AfterAction, #name, )
#define AFTER_EVERY_ACTION PRACTICE_CALL_HOOK(AfterAction, "", )
// A request outside the batches: ON_COMMAND("user.user.login").
#define ON_COMMAND(name) PRACTICE_CALL_HOOK(Command, name, )
// A plain address, ON_ADDRESS("/pay/order"), by GET or POST. `call` has the members of a JSON body, a form or the query.
// `call.answer` is the whole reply, and a text goes out as it is.
#define ON_ADDRESS(path) PRACTICE_CALL_HOOK(Address, path, )

// ---------------------------------------------------------------- with `player`, for each of them

// Completes what the players.json files have given him.
#define ON_START PRACTICE_PLAYER_HOOK(Start)
#define ON_LOGIN PRACTICE_PLAYER_HOOK(Login)
// The clock has gone from `since` to now(): before every request, and at each midnight on the way.
#define ON_TIME PRACTICE_PLAYER_HOOK(Time)
#define ON_NEW_DAY PRACTICE_PLAYER_HOOK(NewDay)

// ---------------------------------------------------------------- once for all, after the same hook of the players

// Adds the players who are easier computed than listed, between ON_START and ON_WORLD_START.
#define ON_POPULATE PRACTICE_WORLD_HOOK(Populate)
#define ON_WORLD_START PRACTICE_WORLD_HOOK(Start)
#define ON_WORLD_TIME PRACTICE_WORLD_HOOK(Time)
#define ON_WORLD_NEW_DAY PRACTICE_WORLD_HOOK(NewDay)

// Specifications that are easier computed than listed: specs.add("IGoods", "IGoods", object({{"id", …}, …})). It runs
// once for the whole program, after the tables, and has nothing else of the kit.
#define ON_SPECS PRACTICE_HOOK(PRACTICE_NAME(__COUNTER__), Specs, "", (::practice::SpecWriter & specs), )

namespace practice {

struct SpecWriter {
    virtual void add(const std::string& group, const std::string& className, Json::Value columns) = 0;

protected:
    ~SpecWriter() = default;
};

// What the lines above register.
struct Hook {
    enum Event { Action, AfterAction, Command, Address, Start, Populate, Login, Time, NewDay, Specs };
    struct Body {
        Body(void (*body)(Call&, Player&)) : ofCall(body) {}
        Body(void (*body)(Player&, Number)) : ofPlayer(body) {}
        Body(void (*body)(Number)) : ofWorld(body) {}
        Body(void (*body)(SpecWriter&)) : ofSpecs(body) {}
        void (*ofCall)(Call&, Player&) = nullptr;
        void (*ofPlayer)(Player&, Number since) = nullptr;
        void (*ofWorld)(Number since) = nullptr;
        void (*ofSpecs)(SpecWriter&) = nullptr;
    };

    Hook(Event event, const char* name, const char* file, Body body, std::initializer_list<const char*> keys);
    static std::vector<const Hook*>& all();

    Event event;
    std::string name, file, keys;
    Body body;
};

}  // namespace practice

#define PRACTICE_JOIN(a, b) a##b
#define PRACTICE_NAME(number) PRACTICE_JOIN(hook, number)
#define PRACTICE_HOOK(function, event, name, parameters, ...)                                                                   \
    static void function parameters;                                                                                            \
    static const ::practice::Hook PRACTICE_NAME(__COUNTER__)(::practice::Hook::event, name, __FILE__, function, {__VA_ARGS__}); \
    static void function parameters
#define PRACTICE_CALL_HOOK(event, name, ...)                                                                                 \
    PRACTICE_HOOK(PRACTICE_NAME(__COUNTER__), event, name, ([[maybe_unused]] Call & call, [[maybe_unused]] Player & player), \
                  __VA_ARGS__)
#define PRACTICE_PLAYER_HOOK(event) \
    PRACTICE_HOOK(PRACTICE_NAME(__COUNTER__), event, "", ([[maybe_unused]] Player & player, [[maybe_unused]] Number since), )
#define PRACTICE_WORLD_HOOK(event) PRACTICE_HOOK(PRACTICE_NAME(__COUNTER__), event, "", ([[maybe_unused]] Number since), )
