#include "practice/kit/Kit.h"

namespace practice {

// Nobody is a minor here, unless "hidden.hoursPlayed" is set. He then hears of it once.
AFTER_ACTION(CityButtonShowAction) {
    if (!player.hidden().has("hoursPlayed")) return;
    call.answer["未成年提示"] = player.hidden().number("hoursPlayed");
    player.hidden().edit().removeMember("hoursPlayed");
}

}  // namespace practice
