/*
 * Damages a batch answer for tests: damageBatch walks the results and damage strikes random parts,
 * both drawing from one generator.
 */
#include "practice/kit/inner/Damage.h"

#include "practice/kit/Data.h"

#include <random>

namespace practice {

static void damage(Json::Value& value, std::mt19937& dice) {
    if (dice() % 4 != 0) {
        // A plain value or an empty container has no parts and so comes through unharmed.
        for (Json::Value& part : value) damage(part, dice);
        return;
    }
    const Json::Value others[] = {{}, "", "?", -1, 0, 2147483647, true, object(), list(), list({{}, 1})};
    value = others[dice() % std::size(others)];
}

std::string damageBatch(const std::string& answer, int seed) {
    std::mt19937 dice(static_cast<unsigned>(seed));
    Json::Value batch = fromJsonText(answer);
    for (Json::Value& result : batch["data"]) {
        Json::Value& data = result["data"];
        // One result in four loses its data whole, to an empty object or to null.
        if (dice() % 4 == 0) data = dice() % 2 ? object() : Json::Value();
        if (!data.isObject()) continue;
        for (const std::string& name : data.getMemberNames()) {
            if (name != "user" && name != "items") damage(data[name], dice);
        }
    }
    return toJsonText(batch);
}

}  // namespace practice
