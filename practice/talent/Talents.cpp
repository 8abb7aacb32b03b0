#include "practice/kit/Kit.h"

namespace practice {

// An owned talent repeats what its kind says, since the client draws it from the record alone.
ON_START {
    for (const Record& talent : player.items("PTalent")) {
        const Data kind = specOf(talent);
        for (const char* key : {"name", "color"}) talent[key] = kind.text(key);
        talent["type"] = kind.number("type");
        talent["icon"] = std::atoi(kind.text("icon").c_str());
    }
}

// A teacher is gone, but his talents stay with the player.
AFTER_ACTION(HeroTeachAction) {
    for (const Record& talent : player.items("PTalent")) {
        if (talent.text("pHeroId") == call.text("materialHeroUid")) talent["pHeroId"] = "";
    }
}

}  // namespace practice
