// A war of two legions. It belongs to the one that asked for the match, which stands on the left; the other only defends itself
// and fights back.
#pragma once
#include "practice/battle/Fight.h"
#include "practice/legion/Legions.h"

namespace practice {

// One who holds a position: his "uid", "name" and "level", the "lord" whose army he leads, and the "soldiers" that he has bought.
// A member leads his own army; the volunteers who fill the ranks borrow a rival's.
struct Fighter : Data {
    enum Camp : int { Own, Enemy };
    Fighter() = default;  // none, which is false
    Fighter(const Json::Value& entry, Camp camp, int place) : Data(entry), camp(camp), place(place) {}

    std::string uid() const { return text("uid"); }
    // A member may have changed his name since the war began.
    std::string name() const { return uid() == text("lord") ? lord().text("name") : text("name"); }
    Player& lord() const { return playerOf(text("lord")); }
    Side army() const;

    Camp camp = Own;
    int place = 0;
};

// The uids of its "attacker" and "defender", the "flags" that it was worth, and those of them that were "taken" by it first.
using Attack = Data;

// The shared record of its uid.
class War : public Record {
public:
    enum Phase : int { Preparation, Battle, Over };
    static constexpr int attacksEach = 2, flagsEach = 3, placesOfAGroup = 10;

    War() = default;  // none, which is false
    explicit War(const Record& record) : Record(record) {}
    // With all who have petitioned, against the legion that is nearest in level.
    static War declare(const Legion& legion);
    static War runningOf(const Legion& legion);
    static War lastFinishedOf(const Legion& legion);
    // Each Monday a legion may ask for a match again.
    static bool hasBegunThisWeek(const Legion& legion) { return legion.number("warWeek") == startOfWeek(now()); }

    Phase phase() const;
    Number endOfPhase() const { return number(phase() == Preparation ? "begin" : "end"); }
    std::string nameOf(Fighter::Camp camp) const { return json()["names"][camp].asString(); }

    // The strongest first. Both camps are of one size.
    std::vector<Fighter> fighters(Fighter::Camp camp) const;
    int size() const { return static_cast<int>(json()["camps"][0].size()); }
    Fighter findFighter(const std::string& uid) const;
    // Refuses when he is not in this camp.
    Fighter fighter(const std::string& uid, Fighter::Camp camp) const;
    void addSoldiers(const Fighter& fighter) const {
        (*this)["camps"][fighter.camp][fighter.place]["soldiers"] = fighter.number("soldiers") + 1;
    }

    std::vector<Attack> attacksBy(const Fighter& fighter) const { return attacksWith("attacker", fighter.uid()); }
    std::vector<Attack> attacksOn(const Fighter& fighter) const { return attacksWith("defender", fighter.uid()); }
    // The first with the most flags, or none.
    static Attack bestOf(const std::vector<Attack>& attacks);
    Number flagsLostBy(const Fighter& fighter) const { return bestOf(attacksOn(fighter)).number("flags"); }
    Number flagsOf(Fighter::Camp camp) const;
    Number attacksOf(Fighter::Camp camp) const { return std::ssize(attacksWith("camp", camp)); }

    Fight fight(const Fighter& attacker, const Fighter& defender) const;
    std::string replay(const Attack& attack) const;

    // Lets those attack whose time has come, and ends the war at its hour.
    void advance() const;

private:
    std::vector<Attack> attacksWith(const char* key, const Json::Value& value) const;
    void playTurn(int turn) const;
    void finish() const;
};

}  // namespace practice
