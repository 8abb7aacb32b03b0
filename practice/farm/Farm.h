// What the actions of the farm share. A player's plots are hidden as "plots", each as the client reads it; his warehouse as
// "seeds" and "fruits", counts by the id of the seed.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

namespace PlotStatus {
inline constexpr Number empty = 1, sown = 2, growing = 3, ripe = 4;
}
inline constexpr const char* immortalHerb = "ISeed-9";

inline Number farmSetting(const std::string& key) { return definedNumber("userProfileDefinition." + key); }

// Up to date with the clock and with his rights.
Json::Value& plotsOf(Player& owner);
// Refuses an id that names none.
Json::Value& plotOf(Player& owner, Number plantId);
void sow(Json::Value& plot, const Data& seed, Number time = now());
// The hero who farms, or none.
Record farmHeroOf(const Player& owner);
// The keys that every answer with a farm has.
void describeFarm(Call& call, Player& owner);

// Refuses what is no seed.
Data seedSpec(const std::string& id);
// Into "seeds" or "fruits". A negative count takes, and refuses when there are too few.
void store(Player& player, const std::string& shelf, const std::string& seedId, Number count);

}  // namespace practice
