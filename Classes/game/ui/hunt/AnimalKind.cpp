/*
 * Reads animals from the server's table, where commas part the records and colons the fields, and
 * turns a random draw into one of four kinds.
 */
#include "game/ui/hunt/AnimalKind.h"

#include "engine/base/Random.h"
#include "game/ui/hunt/HuntModes.h"
#include "xlib/util/XLRead.h"

AnimalKind AnimalKind::of(Index index) {
    const std::string record = textAt(huntSettings().getHuntingAnimals(), ',', index);
    // A whole hunt's worth of them, three times over, still fits into an amount.
    constexpr int most = 1000000;
    const auto number = [&](int field) { return std::clamp(intAt(record, ':', field), 0, most); };
    return {.name = textAt(record, ':', 0),
            .figure = textAt(record, ':', 2),
            .hitPoints = number(1),
            .points = number(6),
            .worth = {.grain = number(3), .tokens = number(5), .experience = number(4), .exploits = number(7)}};
}

AnimalKind::Index AnimalKind::forDraw(int draw, std::string_view marks) {
    // The enum's values double as positions in the marks. With "80@50@20", 80 to 99 gives a tiger,
    // 51 to 79 a pig, 21 to 50 a deer and 0 to 20 a rabbit.
    if (draw >= intAt(marks, '@', Tiger)) return Tiger;
    if (draw > intAt(marks, '@', Pig)) return Pig;
    return draw > intAt(marks, '@', Deer) ? Deer : Rabbit;
}

// The bounds keep the result below count should the product round up to it, and give 0 for a count
// of 0.
int drawBelow(int count) { return std::max(std::min(static_cast<int>(randomUnit() * static_cast<float>(count)), count - 1), 0); }
