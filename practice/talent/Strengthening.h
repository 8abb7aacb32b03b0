#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Feeds it the talents with these uids, as many as it still needs, or refuses.
void strengthenTalent(Player& player, const Record& talent, std::vector<std::string> materials);
// Adds to an answer how far the talent has come, and what its next grades need.
void tellTalentGrowth(Json::Value& answer, const Data& talent);

}  // namespace practice
