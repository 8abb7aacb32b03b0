// The cities of the world map, and how a legion takes one from another: it applies, both gather, and the battle is fought.
#pragma once
#include "practice/legion/Legions.h"

namespace practice {

inline constexpr Number signUpTime = 20 * second, gatheringTime = 2 * minute;

// A city is the shared record of its id. While it is contested it has an "attacker" and a "defender", the "bracket", and once
// the clock runs the "battleTime". Each of the two legions has its "seats" under its uid.
class City : public Record {
public:
    // Refuses when there is none.
    explicit City(const std::string& id) : Record(shared(spec(id).text("id"))) {}

    std::string name() const { return spec(uid()).text("name"); }
    // Each is none, which is false, when there is none.
    Legion holder() const { return legion("holder"); }
    Legion attacker() const { return legion("attacker"); }
    Legion defender() const { return legion("defender"); }

    bool isContested() const { return has("attacker"); }
    bool isGathering() const { return has("battleTime") && now() >= number("battleTime") - gatheringTime; }
    bool isFoughtForBy(const Player& player) const;

private:
    Legion legion(const char* key) const { return has(key) ? Legion(shared(text(key))) : Legion(); }
};

std::vector<City> allCities();

// One who has gathered. His bonus is in per cent.
struct SeatedLord {
    Player* lord;
    Number seat, bonus;
};
// By their seats.
std::vector<SeatedLord> fightersOf(const City& city, const Legion& legion);

// Lets those of the others sit down whose time has come.
void gatherRivals(const City& city);
// Ends the contest: the victor holds the city, and "lastBattle" is the uid by which it is replayed.
void fightBattle(const City& city);
// As the client plays it. Refuses when there is none.
Json::Value keptBattle(const std::string& uid);

}  // namespace practice
