#pragma once

#include "engine/scene/Node.h"

#include <json/json.h>

#include <string>
#include <vector>

// The figures at and below a node that a player cannot read whole, and why: digits are missing or too small, an edge cuts them
// off, or another text lies over them.
std::vector<std::string> unreadableFigures(eng::Node* root);

// Makes all that an answer of the server counts as large as the sum of two may be. Times, ranks and kinds stay.
void enlargeAmounts(Json::Value& answer);
