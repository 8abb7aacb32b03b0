// What the calendar and the achievements of a pair give.
#pragma once
#include "practice/gem/Gems.h"
#include "practice/sect/Sect.h"

namespace practice {

struct Prize {
    struct Kind {
        const char *key, *name;
        int dayPicture, smallPicture;  // in the calendar, and in the row of an achievement
    };
    static constexpr Kind coin{"coin", "银币", 1801, 286}, crop{"crop", "粮草", 1802, 285},
        exploits{"exploits", "战功", 1803, 290}, token{"token", "军令", 1804, 289}, gold{"gold", "元宝", 1805, 292},
        intimacy{"intimacy", "亲密度", 0, 916}, gem{"inlay", "宝石", 0, 10000};

    const Kind* kind = nullptr;
    Number amount = 0;

    // There is one kind of gem, which is shown by its icon.
    static Data gemSpec() { return spec(gemId(0, 1)); }

    // Gives the words for it: "银币+5000".
    std::string giveTo(Player& player) const {
        if (kind == &gem) giveGem(player, gemSpec().text("id"), amount);
        else if (kind == &intimacy) addIntimacy(player, amount);
        else player.give(kind->key, amount);
        return kind->name + ("+" + std::to_string(amount));
    }
};

}  // namespace practice
