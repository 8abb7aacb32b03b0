// The legions, and who serves in which. A test gives the player one in a line:
//
//     edit([](practice::Player& player) { practice::legionNamed("桃园盟").enlist(player, practice::Office::Leader); });
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// The highest first. These are the codes of the definitions.
enum class Office { Leader = 1, ViceLeader, Adviser, Overseer, Member };
// "军团长" … "无"
std::string nameOf(Office office);

enum class Technology { Level, Taxes, Farming, Exploits, Prestige };
inline constexpr int technologyCount = 5;

// A legion is the shared record of its uid, "shared.legion-1.notice" to a test, with "name", "country", "declaration" and
// "notice". Other features keep what they know of it under keys of their own.
class Legion : public Record {
public:
    Legion() = default;  // none, which is false
    explicit Legion(const Record& record) : Record(record) {}

    std::string name() const { return text("name"); }
    Number level() const { return levelOf(Technology::Level); }
    Number levelOf(Technology technology) const;
    Number capacity() const;

    // By office, and then by what they have contributed.
    std::vector<Player*> members() const;
    Player& leader() const;
    // Without any condition; he leaves the legion that he is in. As its leader he makes the one before him a plain member.
    void enlist(Player& player, Office office = Office::Member) const;

    // A line for its log.
    void addEvent(const std::string& text) const;
};

// The strongest first. At the start there are six, "legion-1" to "legion-6"; the player is in none.
std::vector<Legion> allLegions();
// Both refuse when there is none.
Legion legionWithUid(const std::string& uid);
Legion legionNamed(const std::string& name);
Legion foundLegion(Player& leader, const std::string& name);
// As soon as there are rivals, so that they stand before any feature's ON_WORLD_START.
void foundFirstLegions();

// ---------------------------------------------------------------- a player's membership

// His "PAlliance", which has a uid of its own, the "allianceUid", his "contribution" and the week's, "pcontribution"; or none.
Record membershipOf(const Player& player);
// None without one.
Legion findLegionOf(const Player& player);
// Refuses without one.
Legion legionOf(const Player& player);
// Refuses, too, unless he holds this office or a higher one. Every officer is at least an overseer.
Legion legionRunBy(const Player& player, Office atLeast);

// Who is in no legion has that of a member.
Office officeOf(const Player& player);
void appoint(Player& member, Office office);
void addContribution(Player& member, Number amount);
// A gain with what his legion's technology adds to it.
Number withTechnology(const Player& player, Technology technology, Number gain);
// With all that he has contributed. The last member takes the legion with him.
void leaveLegion(Player& member);

}  // namespace practice
