#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// The opening story, which also asks him whether he wants to read the announcement.
bool hasHeardTheStory(const Player& lord);

}  // namespace practice
