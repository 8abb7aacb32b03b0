#include "practice/story/Story.h"

#include "practice/hero/Heroes.h"

namespace practice {

bool hasHeardTheStory(const Player& lord) {
    constexpr int chapter = 2, lastChapter = 4;
    const Json::Value& progress = lord.json()["kd7vars"];
    // The first level that he builds is in his own city.
    return lord.number("level") > 1 || (progress.size() > chapter && progress[chapter].asInt() == lastChapter);
}

ON_ACTION(UploadKd7VarsAction, "vars:list") { player["kd7vars"] = call.list("vars"); }

ON_ACTION(RegisterAddHeroAction, "heroId:text") {
    // A tutorial that was broken off asks again.
    player.removeItem(player.findItem("PHero", "uid", "hero-first"));
    giveHero(player, call.text("heroId"), true, object({{"uid", "hero-first"}}));
    player["guidePHeroUid"] = "hero-first";
}

}  // namespace practice
