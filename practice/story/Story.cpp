#include "practice/hero/Heroes.h"

namespace practice {

ON_ACTION(UploadKd7VarsAction, "vars:list") { player["kd7vars"] = call.list("vars"); }

ON_ACTION(RegisterAddHeroAction, "heroId:text") {
    // A tutorial that was broken off asks again.
    player.removeItem(player.findItem("PHero", "uid", "hero-first"));
    giveHero(player, call.text("heroId"), true, object({{"uid", "hero-first"}}));
    player["guidePHeroUid"] = "hero-first";
}

}  // namespace practice
