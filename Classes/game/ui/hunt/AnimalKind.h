#pragma once

#include "game/ui/hunt/HuntTotals.h"

#include <string_view>

// A record of the server's table of animals.
struct AnimalKind {
    enum Index { Tiger, Pig, Deer, Rabbit, Mythical };
    // As the definitions have it now. What they lack is empty or 0.
    static AnimalKind of(Index index);
    // For a draw from 0 to 99 and the marks of tiger, pig and deer: "80@50@20".
    static Index forDraw(int draw, std::string_view marks);

    std::string name, figure;
    int hitPoints = 0, points = 0;
    HuntTotals worth;
};

// One of the numbers from 0 to count - 1, all equally likely.
int drawBelow(int count);
