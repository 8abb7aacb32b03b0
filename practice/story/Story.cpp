#include "practice/kit/Kit.h"

namespace practice {

ON_ACTION(UploadKd7VarsAction, "vars:list") { player["kd7vars"] = call.list("vars"); }

ON_ACTION(RegisterAddHeroAction, "heroId:text") {
    const Data hero = spec(call.text("heroId"));
    // A tutorial that was broken off asks again.
    player.removeItem(player.findItem("PHero", "uid", "hero-first"));
    player.addItem("PHero", object({{"uid", "hero-first"},
                                    {"itemId", hero.text("id")},
                                    {"level", 1},
                                    {"isEmploied", true},
                                    {"soldier", 100},
                                    {"soldierMax", 100}}));
    player["guidePHeroUid"] = "hero-first";
}

}  // namespace practice
