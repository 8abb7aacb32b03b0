/*
 * Translates an order's name and JSON details into calls of PracticeServer, and any exception on
 * the way into null.
 */
#include "practice/kit/inner/Orders.h"

#include "practice/kit/Kit.h"

namespace practice {

static PracticeServer::Fault readFault(const Json::Value& details) {
    using Kind = PracticeServer::Fault::Kind;
    static const std::map<std::string, Kind> kinds = {
        {"refuse", Kind::Refuse}, {"http", Kind::HttpStatus}, {"delay", Kind::Delay},  {"cut", Kind::CutOff},
        {"drop", Kind::Drop},     {"garble", Kind::Garble},   {"damage", Kind::Damage}};
    PracticeServer::Fault fault;
    // An unknown kind throws here, before setFault is called, so an ill-formed fault changes
    // nothing.
    fault.kind = kinds.at(details["kind"].asString());
    // What the details leave out keeps the value of a fresh Fault.
    fault.times = details.get("times", fault.times).asInt();
    fault.code = details.get("code", fault.code).asInt();
    fault.text = details.get("text", fault.text).asString();
    fault.seconds = details.get("seconds", fault.seconds).asDouble();
    fault.afterwards = details.get("afterwards", fault.afterwards).asBool();
    return fault;
}

Json::Value obeyOrder(PracticeServer& server, const std::string& name, const Json::Value& details) try {
    const Data order(details);
    const std::string uid = order.has("player") ? order.text("player") : knownPlayer;
    if (name == "fault") {
        server.setFault(order.text("command"), readFault(details));
    } else if (name == "hold") {
        server.hold(order.text("command"));
    } else if (name == "release") {
        server.release(order.text("command"));
    } else if (name == "time") {
        // With "midnight" the seconds count from the next midnight: 60 leads to one minute after
        // it.
        server.passTime(order.real("seconds") + (order.flag("midnight") ? server.secondsToMidnight() : 0));
        return object({{"now", server.now()}});
    } else if (name == "throws") {
        std::vector<Number> throws;
        for (const Json::Value& each : details["throws"]) throws.push_back(each.asInt64());
        server.fixThrows(throws);
    } else if (name == "set" || name == "get") {
        // After setting, the value is read back, so the answer shows what the server now holds.
        if (name == "set") server.set(order.text("path"), details["value"], uid);
        return object({{"value", server.get(order.text("path"), uid)}});
    } else if (name == "act") {
        return server.act(uid, order.text("action"), details["params"]);
    } else {
        // Null marks an unknown name; known orders with nothing to tell give an empty object
        // below.
        return {};
    }
    return object();
} catch (const std::exception&) {
    return {};
}

}  // namespace practice
