// How a client learns of the game: the specifications, its player, the definitions and the time.
#include "practice/kit/inner/Game.h"

#include <openssl/evp.h>

namespace practice {

static std::string md5(const std::string& content) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    EVP_Digest(content.data(), content.size(), digest, &length, EVP_md5(), nullptr);
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        constexpr const char* digits = "0123456789abcdef";
        text += {digits[digest[i] >> 4], digits[digest[i] & 15]};
    }
    return text;
}

// The client downloads the specifications again when this names another sum for them.
ON_COMMAND("status") {
    const Game& game = Game::current();
    const std::string sum = md5(game.specsStandIn.value_or(game.content.specsXml));
    call.answer["item.itemSpec"]["xml"] = object({{"md5", sum}, {"timestamp", sum.substr(0, 8)}});
}

Json::Value logIn(Player& player) {
    Game::current().runHooks(Hook::Login, &player, now());
    Json::Value told;
    Replica().catchUp(player, told);
    return told["user"];
}

// The client reads no changes from the answers before this one.
ON_ACTION(LoginAfterDataAction) { Game::current().forgetWhatWasTold(player); }

// Each client sends it every thirty seconds, wherever the player is.
ON_ACTION(HeartbeatAction) { call.repeatsChanges = true; }

ON_ACTION(SyncGlobalAction) {
    call.answer["global"] = toJsonText(*Game::current().state.definitions);
    call.carriesChanges = false;
}

ON_ACTION(SyncGlobalUpdateAction) {
    const State& state = Game::current().state;
    Json::Value changed = object();
    for (const std::string& section : state.changedSections) changed[section] = (*state.definitions)[section];
    call.answer["global"] = toJsonText(changed);
}

ON_ACTION(SyncTimeAction) {
    call.answer = object({{"serverTime", now()}, {"timeZone", timeZone}});
    call.carriesChanges = false;
}

}  // namespace practice
