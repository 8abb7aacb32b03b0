// The login server, and the way into the two game servers: "game" has the known player, "new" has nobody yet.
#include "practice/kit/Kit.h"
#include "practice/settings/Settings.h"
#include "practice/story/Story.h"

namespace practice {

// A role as the login server lists it.
static Json::Value role(const char* number, const std::string& name, const char* server, const std::string& userName) {
    return list({number, name, server, server, userName});
}

static Json::Value account() {
    Json::Value roles = list({role("1", playerOf(knownPlayer).text("name"), "1", knownPlayer)});
    const Player& beginner = playerOf(newPlayer);
    if (beginner.hidden().flag("isRegistered")) roles.append(role("2", beginner.text("name"), "2", newPlayer));
    return object({{"uid", "practice"},
                   {"platformUid", "practice"},
                   {"platformSid", "practice-session"},
                   {"registerTime", Number(1700000000000)},
                   {"roles", roles}});
}

ON_COMMAND("service.pushServerList.pushServerList") {
    const auto server = [](int id, const char* name, const char* area, const char* gateway, int online, int status) {
        return object({{"serverId", std::to_string(id)},
                       {"serverName", name},
                       {"areaId", id},
                       {"areaName", area},
                       {"gameServerURL", serverUrl() + gateway},
                       {"onlineNum", online},
                       {"status", status},
                       {"canLogin", status != 0},
                       {"canRegister", status != 0}});
    };
    Json::Value servers = list({server(1, "一区", "练习", "/game", 12, 1), server(2, "二区", "新服", "/new", 3, 5),
                                server(3, "三区", "维护", "/game", 0, 0)});
    servers[0]["push"] = true;
    servers[1]["isnew"] = true;
    call.answer = object({{"server", servers}, {"needUpdate", false}, {"isShowListView", 1}});
}

ON_COMMAND("service.macAddressLogin.macAddressLogin") {
    call.answer = account();
    call.answer["mac"] = "practice-device";
}

ON_COMMAND("user.user.login") {
    if (!call.gateway.empty()) {
        call.answer = logIn(player);
        call.answer["sessionId"] = "practice-game-session";
        return;
    }
    require(!call.text("username").empty(), "请输入用户名");
    // Whoever logs in by name has a second role on the first server to choose, which leads to the same player.
    call.answer = account();
    call.answer["roles"].append(role("2", "白袍小将", "1", "practice_1b"));
    call.answer["roleNum"] = call.answer["roles"].size();
}

ON_COMMAND("user.user.register") {
    if (call.gateway.empty()) {  // an account, not a role
        const Data account(call.object("account"));
        require(!account.text("username").empty(), "请输入用户名");
        require(!account.text("password2").empty(), "请输入密码");
        return;
    }
    player["name"] = "";  // until now he had one only for the lists
    nameLord(player, call.text("name"));
    player["gender"] = call.flag("gender");
    player["country"] = call.number("country");
    player["icon"] = call.number("icon");
    player.hidden()["isRegistered"] = true;
}

// The client offers what has been announced since he was there last. To a newcomer all of it is new until the story has asked
// him.
ON_START { player.hidden()["loginTime"] = now() - day; }
ON_LOGIN {
    const bool isNewcomer = player.number("troopIndex") == 0 && !hasHeardTheStory(player);
    player["lastLastLoginTime"] = isNewcomer ? 0 : player.hidden().number("loginTime");
}
// The last step of the way in. Who has failed before it has read nothing yet.
AFTER_ACTION(LoginAfterDataAction) { player.hidden()["loginTime"] = now(); }

ON_COMMAND("service.bindMac.bindMac") {
    require(!call.text("regName").empty(), "请输入用户名");
    shared("device")["account"] = call.text("regName");
}

ON_COMMAND("service.getNameBinding.getNameBinding") {
    call.answer = object({{"regName", shared("device").json().get("account", "练习账号")}, {"account", true}});
}

}  // namespace practice
