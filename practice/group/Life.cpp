// The groups of the rivals, and what time and recharges do to all groups.
#include "practice/group/Group.h"
#include "practice/recharge/Recharge.h"

#include <algorithm>

namespace practice::group {
namespace {

// The count includes the leader.
struct Founding {
    const char* leader;
    Type type;
    int members;
    bool isAnonymous = false;
};

constexpr Founding foundings[] = {
    {"rival-16", forEverybody, 4},        {"rival-15", withPassword, 8},  {"rival-17", forLegion, 6},
    {"rival-20", forEverybody, 13, true}, {"rival-30", forEverybody, 28}, {"rival-02", forEverybody, 1},
    {"rival-21", forCountry, 9},          {"rival-22", forCountry, 16},   {"rival-26", forCountry, 21},
    {"rival-09", withPassword, 3},        {"rival-12", forEverybody, 7},  {"rival-25", forLegion, 11},
    {"rival-07", forEverybody, 2},        {"rival-13", forEverybody, 5},  {"rival-28", forEverybody, 19},
};

constexpr Number guestInterval = 2 * minute, mostGuests = 7;

// Somebody who lives in this group alone. Every fourth recharges too little.
Member extra(const Group& group, Number index) {
    constexpr const char* homes[] = {"洛阳", "襄阳", "汉中", "建业", "邺城", "长沙", "北海"};
    constexpr const char* callings[] = {"游侠", "太守", "商贾", "谋士", "都尉"};
    // The last character of the id makes groups differ. In "group-101", index 3 gives 3 + 49 = 52,
    // hence home 3 and calling 2: "建业商贾".
    const Number seed = index + group.id.back();
    // Index 3 pays a fifth of what is needed, 4 pays double, 5 triple and 6 the plain sum.
    return {group.id + "-" + std::to_string(index), std::string(homes[seed % 7]) + callings[seed % 5],
            index % 4 == 3 ? neededMoney() / 5 : neededMoney() * (1 + index % 3), 0};
}

void admitGuests(Group& group) {
    // One guest for every full two minutes, up to 7, and none for the time after the end. After
    // five minutes 2 are due, and those missed are made up at once.
    const Number due = std::min(mostGuests, (std::min(now(), group.endTime()) - group.start) / guestInterval);
    if (group.guests < 0 || group.guests >= due) return;
    while (group.guests < due) group.members.push_back(extra(group, ++group.guests));
    group.save();
}

// A group that has ended waits for the player; without him it begins again.
void goOn(Group& group) {
    if (!group.isOver()) return;
    // Past the deadline the real players are taken out, which also clears their recharge, so the
    // group can begin again below. If nobody is left, save() stores nothing.
    if (!hasPeriods() && now() >= group.claimDeadline()) {
        for (const char* uid : {knownPlayer, newPlayer}) {
            if (group.member(uid)) leave(group, uid);
        }
    }
    if (group.hasRealPlayer()) return;
    group.start = now();
    group.save();
}

}  // namespace

// Founds the rivals' groups. Their guests stay at -1, so the members listed here are all that come
// by themselves.
ON_WORLD_START {
    shared("groupEvent")["start"] = startOfDay(now()) - day;
    Number index = 0;
    for (const Founding& founding : foundings) {
        Player& leader = playerOf(founding.leader);
        Group group;
        group.id = "group-" + std::to_string(101 + index);
        group.duration = index % 4;
        // Between 4 h 7 min and 20 h 35 min ago, so that the groups stand at different points of
        // their time.
        group.start = now() - (index % 5 + 1) * (4 * hour + 7 * minute);
        group.password = "123456";
        group.restrictTo(founding.type, leader);
        // Must precede join(), which copies the money into the leader's entry. Double the need
        // makes him qualify.
        leader["groupMoney"] = 2 * neededMoney();
        join(group, leader);
        if (founding.isAnonymous) group.members.front().alias = 1;
        for (int i = 1; i < founding.members; ++i) group.members.push_back(extra(group, i));
        // join() saved the group with its leader alone; the alias and the extras came later.
        group.save();
        ++index;
    }
}

ON_WORLD_TIME {
    // Most requests come within the second of the last one.
    if (now() / second == since / second) return;
    for (Group& group : Group::all()) {
        // Guests come first, because goOn() may move the start to now, and then none would be due.
        admitGuests(group);
        goOn(group);
    }
}

// A member keeps an expired recharge until he leaves.
ON_TIME {
    if (hasMoneyExpired(player) && player.text("groupId").empty()) clearMoney(player);
}

// The total equals the amount only when it was 0 before, so the first recharge sets the limit and
// later ones do not extend it. A group that is over takes no more money, which fixes its tier
// against late recharges.
ON_RECHARGE {
    if (player.add("groupMoney", amount) == amount && hasPeriods())
        player["groupRechargeLimitTime"] = now() + definedNumber("shopDefinition.groupRechargeLimitTime") * hour;
    std::optional<Group> group = Group::find(player.text("groupId"));
    if (!group || group->isOver()) return;
    if (Member* member = group->member(player.uid())) member->money = player.number("groupMoney");
    group->save();
}

}  // namespace practice::group
