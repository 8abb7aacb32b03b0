#pragma once
#include <string>

namespace practice {

// The answer to a batch, still well-formed and successful, but with members of its data left out or of another kind. The changes
// to the player are either all there or all missing, so that he can play on. The same seed does the same damage.
std::string damageBatch(const std::string& answer, int seed);

}  // namespace practice
