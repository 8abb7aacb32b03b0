#pragma once
#include "practice/kit/Player.h"

namespace practice {

// To be called when what his taxes yield has changed: his client shows it before he collects them.
void assessTaxes(Player& player);

}  // namespace practice
