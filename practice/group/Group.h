// The groups of the group purchase. "shopDefinition.isNewGame" chooses between two sets of rules: a group recruits and is then
// locked, or it runs for some days and can be left at any time.
#pragma once
#include "practice/kit/Kit.h"

#include <optional>

namespace practice::group {

enum Type : Number { forEverybody, forCountry, forLegion, withPassword };

struct Member {
    std::string uid, name;
    Number money = 0;
    Number alias = 0;  // the number that he hides behind, if he does
};

struct Tier {
    Number fewest, most, exploits, tokens;
};

// A copy, which counts once it is saved.
struct Group {
    std::string id;
    Number type = forEverybody, duration = 0, start = 0;
    std::string password, legion;
    Number country = 0;
    Number guests = -1;           // who have come by themselves; -1 where none do
    std::vector<Member> members;  // the leader first

    static std::vector<Group> all();
    static std::optional<Group> find(const std::string& id);
    // A group without members is gone.
    void save() const;

    Member* member(const std::string& uid);
    bool isLedBy(const Player& player) const { return members.front().uid == player.uid(); }
    bool hasRealPlayer() const;
    // Lets those join who are as the leader is, or know the password.
    void restrictTo(Type who, const Player& leader);
    // Why the player may not join; empty when he may.
    std::string barFor(const Player& player) const;

    Number lockTime() const;
    Number endTime() const;
    // Only under the older rules is a reward lost that is not claimed by then.
    Number claimDeadline() const { return endTime() + 2 * day; }
    bool isRecruiting() const { return now() < lockTime(); }
    bool isOver() const { return now() >= endTime(); }

    Number qualifiedCount() const;
    const Tier& tier() const;
    const Tier* nextTier() const;
    bool rewards(const Player& player) const;
};

bool hasPeriods();
Number neededMoney();

void join(Group& group, Player& player);
// Also for a member who is no player.
void leave(Group& group, std::string uid);
// What he has recharged counts for no further group.
void clearMoney(Player& player);
// Whether it would count no longer if he were in no group.
bool hasMoneyExpired(const Player& player);

}  // namespace practice::group
