/*
 * Answers the client's requests about group purchases: browsing them, looking at one's own,
 * founding or altering one, joining, leaving and claiming the prize. Each action works on a copy
 * of the group, checks it with require, and makes a change last through join, leave or save.
 * Membership is kept twice, as "groupId" on the player and as an entry in the group, and the two
 * must agree. hasPeriods() picks the set of rules, and with it which keys an answer has.
 */
#include "practice/group/Group.h"

#include <algorithm>
#include <ctime>

namespace practice::group {
namespace {

constexpr const char* groupKeys = "groupId:text type:int password:text";
constexpr Number groupsPerPage = 6;

// Rounded up: a client that has counted them down finds that the time has come.
Number secondsUntil(Number time) { return std::max<Number>(0, (time - now() + second - 1) / second); }

void requireOpen() { require(definition("shopDefinition.groupIsOpen").asBool(), "团购功能暂未开启"); }

// Asks for both halves of the membership, so callers may use member(player.uid()) without a check
// for null. What comes back is a copy: a caller that changes it has to save it.
Group groupOf(const Player& player) {
    std::optional<Group> group = Group::find(player.text("groupId"));
    require(group && group->member(player.uid()), "您还没有参加团购");
    return *group;
}

// The older rules let a member go at any time. Under the newer ones the locked period holds him,
// and after the end a member with a prize has to claim it, which takes him out as well.
bool mayQuit(const Group& group, const Player& player) {
    return !hasPeriods() || group.isRecruiting() || (group.isOver() && !group.rewards(player));
}

// Under the newer rules, groups are created only during an event. The last two days of each cycle have none.
struct Event {
    Number start, end;  // of this one, or of the next

    // With a cycle of 7 days that began on day 0, events fill days 0 to 4, 7 to 11 and so on. On
    // day 9 this gives the event from 7 to 12; on day 13 that one has ended, and the answer is the
    // next, from 14 to 19.
    static Event current() {
        // At least 3 days, so that an event lasts a day or more once the two idle days are taken
        // off, and the remainder below has no zero to divide by.
        const Number cycle = std::max<Number>(3, definedNumber("shopDefinition.groupCycleTime")) * day, length = cycle - 2 * day;
        Number start = now() - (now() - shared("groupEvent").number("start")) % cycle;
        if (now() >= start + length) start += cycle;
        return {start, start + length};
    }
    // current() passes over an event that has ended, so there is no need to compare with the end.
    bool isRunning() const { return !hasPeriods() || now() >= start; }
};

bool hasLevelToCreate(const Player& player) { return player.number("level") >= definedNumber("shopDefinition.groupCreateLevel"); }

// ---------------------------------------------------------------- what the client is told

std::string dateText(Number time) {
    // The zone is added by hand and the sum read as UTC, so the date does not depend on the zone
    // that the server is set to.
    const std::time_t seconds = (time + timeZone) / second;
    std::tm date{};
    gmtime_r(&seconds, &date);
    // tm_mon counts from 0, tm_mday from 1.
    return std::to_string(date.tm_mon + 1) + "月" + std::to_string(date.tm_mday) + "日";
}

// Anonymity hides the name under the newer rules, and the recharge under the older ones.
bool hidesName(const Member& member) { return member.alias > 0 && hasPeriods(); }

// Falls back on the name kept in the group for members who are no players, such as the extras of
// the rivals' groups.
std::string shownName(const Member& member) {
    if (hidesName(member)) return "匿名" + std::to_string(member.alias);
    const Player* player = findPlayer("uid", member.uid);  // who may have another name since he joined
    return player ? player->text("name") : member.name;
}

// The prefix makes the keys: "这一档" gives "这一档最低人数", "下一档" gives "下一档最低人数".
void tellTier(Json::Value& told, const std::string& which, const Tier& tier) {
    told[which + "最低人数"] = tier.fewest;
    told[which + "最高人数"] = tier.most;
    told[which + "奖励战功"] = tier.exploits;
    told[which + "奖励军令"] = tier.tokens;
}

// The time left runs to the lock while the group recruits, then to the end, and stays at 0
// afterwards.
void tellPeriod(Json::Value& told, const Group& group) {
    told["是否征召期"] = group.isRecruiting();
    told["是否锁定期"] = !group.isRecruiting() && !group.isOver();
    told["团购是否结束"] = group.isOver();
    told["团购状态剩余时间"] = secondsUntil(group.isRecruiting() ? group.lockTime() : group.endTime());
}

// Needs a group with at least one member, which holds for stored groups because save() removes an
// empty one. The viewer matters for the bar and for whether he is in a group already.
Json::Value describe(const Group& group, const Player& viewer) {
    const Member& leader = group.members.front();
    Json::Value told = object({{"团购id", group.id},
                               {"玩家的uid", leader.uid},
                               {"玩家的姓名", shownName(leader)},
                               {"是否需要密码", group.type == withPassword},
                               {"玩家是否已经参加团购", !viewer.text("groupId").empty()},
                               {"达标人数", group.qualifiedCount()},
                               {"是否有下一档", group.nextTier() != nullptr}});
    tellTier(told, "这一档", group.tier());
    if (const Tier* next = group.nextTier()) tellTier(told, "下一档", *next);
    if (!hasPeriods()) return told;
    told["玩家的匿名显示"] = leader.alias;
    told["无法参团的备注"] = group.barFor(viewer);
    tellPeriod(told, group);
    return told;
}

// The player's own first.
std::vector<Group> runningGroups(const Player& viewer) {
    std::vector<Group> groups = Group::all();
    std::erase_if(groups, [](const Group& group) { return group.isOver(); });
    // The partition is stable, so the other groups keep their order and do not jump between pages.
    std::ranges::stable_partition(groups, [&](const Group& group) { return group.id == viewer.text("groupId"); });
    return groups;
}

void tellEvent(Json::Value& told, const Player& player) {
    const Event event = Event::current();
    told["本次团购活动已经结束"] = told["下次创建团购提示"] = !event.isRunning();
    told["团购活动开始时间"] = dateText(event.start);
    // The end is the first moment after the event. An event that ends at midnight before the 6th
    // is thus shown as ending on the 5th.
    told["团购活动结束时间"] = dateText(event.end - second);
    told["下次创建团购开启剩余时间"] = secondsUntil(event.start);
    told["无法创建团购提示"] = !hasLevelToCreate(player);
}

// The player's own group comes from find() and may have ended, whereas the list holds running
// groups alone. So "mine" can be present without being counted among them.
void tellSummary(Json::Value& told, const Player& player) {
    const std::optional<Group> mine = Group::find(player.text("groupId"));
    const std::vector<Group> running = runningGroups(player);
    const auto other = std::ranges::find_if(running, [&](const Group& group) { return !mine || group.id != mine->id; });
    told["我的充值玄币"] = player.number("groupMoney");
    told["团购充值金额"] = neededMoney();
    told["已有团购数"] = std::ssize(running);
    told["hasFirstGroupInfo"] = other != running.end();
    if (other != running.end()) told["第一个团购信息"] = describe(*other, player);
    told["hasMyGroupInfo"] = mine.has_value();
    if (mine) told["我的团购信息"] = describe(*mine, player);

    if (!hasPeriods()) {
        told["是否显示领取倒计时"] = mine && mine->isOver();
        told["团购倒计时"] = mine ? secondsUntil(mine->endTime()) : 0;
        told["领取倒计时"] = mine ? secondsUntil(mine->claimDeadline()) : 0;
        return;
    }
    tellEvent(told, player);
    if (mine) tellPeriod(told, *mine);
    told["我的团购是否亮红点"] = mine && mine->isOver();
    // In a group, a recharge counts until that ends.
    const Number limit = player.number("groupRechargeLimitTime");
    // Before the limit the countdown runs to the limit. Once that has passed, a member sees the
    // time until his group ends, and a player without a group sees 0.
    told["充值有效期倒计时"] = secondsUntil(mine && hasMoneyExpired(player) ? mine->endTime() : limit);
}

// Pages count from 0. Of 13 groups, page 1 shows the indices 6 to 11 and page 2 only 12; there the
// end is 18, so no page follows. A page beyond the last has no rows.
void tellPage(Json::Value& told, const std::vector<Group>& groups, Number page, const Player& player) {
    Json::Value& rows = told["团购总类"]["团购选择"] = list();
    const Number end = (page + 1) * groupsPerPage;
    for (Number i = page * groupsPerPage; i < std::min<Number>(end, std::ssize(groups)); ++i)
        rows.append(describe(groups[i], player));
    told["是否有上一页"] = page > 0;
    told["是否有下一页"] = end < std::ssize(groups);
}

Json::Value describeMembers(const Group& group) {
    Json::Value rows = list();
    for (const Member& member : group.members) {
        // The leader is the first member, so he is the one who finds no rows yet. This has to be
        // read before the append.
        const bool isLeader = rows.empty();
        rows.append(object({{"序号", rows.size() + 1},
                            {"玩家uid", member.uid},
                            {"玩家姓名", shownName(member)},
                            {"玩家充值玄币数", member.money},
                            {"是否显示匿名", member.alias > 0 && !hasPeriods()},
                            {"团主的匿名显示", isLeader ? member.alias : 0},
                            {"玩家是否团主", isLeader}}));
    }
    return rows;
}

}  // namespace

// ---------------------------------------------------------------- looking

ON_ACTION(GroupToolAction, "type:int page:int name:text") {
    constexpr Number summary = 0, search = 2;
    if (call.number("type") == summary) return tellSummary(call.answer, player);
    // A negative page would reach in front of the first group.
    require(call.number("page") >= 0, "没有这一页");
    std::vector<Group> groups = runningGroups(player);
    if (call.number("type") == search) {
        const std::string name = fromBase64(call.text("name"));
        // Compares with the name as shown, so an anonymous leader under the newer rules is found
        // by his alias and not by his real name.
        std::erase_if(groups,
                      [&](const Group& group) { return shownName(group.members.front()).find(name) == std::string::npos; });
    }
    tellPage(call.answer, groups, call.number("page"), player);
}

ON_ACTION(GroupInfoAction, groupKeys, "rewardType:int rewardNum:int") {
    constexpr Number anonymitySwitch = -100;
    Group group = groupOf(player);
    // Points into the copy's member list, so nothing may be added to or removed from that list
    // while it is in use.
    Member& me = *group.member(player.uid());
    if (call.number("rewardType") == anonymitySwitch) {
        // Switching on takes one more than the highest alias in the group, so that no two members
        // share one: with 0, 1 and 3 in use he becomes 4. Switching off puts back 0.
        me.alias = me.alias > 0 ? 0 : std::ranges::max(group.members, {}, &Member::alias).alias + 1;
        group.save();
    }
    Json::Value& told = call.answer;
    // The distance from the first member is his index; the leader is number 1.
    told["我的序号"] = &me - group.members.data() + 1;
    told["我的姓名"] = shownName(me);
    told["我的充值玄币"] = me.money;
    told["玩家是否匿名状态"] = me.alias > 0;
    told["我是否是这个团购的创建者"] = group.isLedBy(player);
    told["玩家的团购信息"] = describe(group, player);
    told["玩家的团购信息"]["是否可以领取奖励"] = group.rewards(player);
    told["团购密码"] = group.password;
    told["团购总人数"] = std::ssize(group.members);
    told["团购玩家"]["团购玩家信息"] = describeMembers(group);
    if (!hasPeriods()) return;
    told["玩家是否可以退出"] = mayQuit(group, player);
    // The same conditions as for a removal in GroupOutAction; they have to change together.
    told["我是否可以踢人"] = group.isLedBy(player) && group.isRecruiting();
    told["提示可以领取奖励了"] = group.rewards(player);
    told["提示可以退出团购了"] = group.isOver() && !group.rewards(player);
}

// ---------------------------------------------------------------- creating, joining and leaving

static Group found(Player& leader) {
    require(hasLevelToCreate(leader), "等级不足，无法创建团购");
    require(Event::current().isRunning(), "本次团购活动已经结束");
    Group group;
    group.id = newUid("group");
    group.start = now();
    // The default of -1 would keep guests away; from 0 on, the world's clock lets them in.
    group.guests = 0;
    // join() stores the group under its id and writes that id to the player, so the id must be set
    // by now.
    join(group, leader);
    return group;
}

ON_ACTION(GroupSetAction, groupKeys, "groupTime:int") {
    constexpr Number query = -1, longestDuration = 3;
    const std::optional<Group> mine = Group::find(player.text("groupId"));
    const bool hasLegion = !player.text("allianceName").empty();
    const Number type = call.number("type"), duration = call.number("groupTime");
    require(!mine || mine->isLedBy(player), "只有团主可以设置团购");
    if (type == query) {
        // Without a group of his own, the player is shown the defaults of an empty one.
        const Group settings = mine.value_or(Group());
        call.answer = object({{"type", settings.type},
                              {"password", settings.password},
                              {"玩家是否有军团", hasLegion},
                              {"团购选择时间档次", settings.duration}});
        return;
    }
    requireOpen();
    require(type >= forEverybody && type <= withPassword, "没有这种团购");
    require(type != forLegion || hasLegion, "您还没有加入军团");
    Group group = mine ? *mine : found(player);
    require(!group.isOver(), "团购已经结束");
    if (hasPeriods()) {
        // A running group can be lengthened but not shortened: from duration 1 it may go to 1, 2
        // or 3. A new one starts from 0.
        require(duration >= group.duration && duration <= longestDuration, "团购时长不能缩短");
        group.duration = duration;
    }
    // An empty field keeps the password that the group has.
    if (!call.text("password").empty()) group.password = fromBase64(call.text("password"));
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    // Tests the password that will be in force, whether it was just sent or kept from before.
    require(type != withPassword || (group.password.size() == 6 && std::ranges::all_of(group.password, isDigit)),
            "密码须为6位数字");
    // Comes after the password is settled, since it clears the password for every other type. It
    // also takes the leader's country and legion as they are now.
    group.restrictTo(static_cast<Type>(type), player);
    group.save();
}

ON_ACTION(GroupJoinAction, groupKeys) {
    requireOpen();
    require(player.text("groupId").empty(), "您已经参加了团购");
    std::optional<Group> group = Group::find(call.text("groupId"));
    require(group && !group->isOver(), "该团购已经结束");
    // barFor gives the reason as text, so an empty one means that he may join. The password is not
    // its concern and is tested next.
    require(group->barFor(player).empty(), group->barFor(player));
    require(group->type != withPassword || fromBase64(call.text("password")) == group->password, "团购密码错误");
    join(*group, player);
}

ON_ACTION(GroupOutAction, groupKeys, "outType:int playerId:text forceOut:bool") {
    constexpr Number removal = 1;
    Group group = groupOf(player);
    if (call.number("outType") == removal) {
        const std::string uid = call.text("playerId");
        require(group.isLedBy(player), "只有团主可以踢人");
        require(group.isRecruiting(), "现在不能踢人");
        // The leader cannot remove himself; he has to quit like the others.
        require(uid != player.uid() && group.member(uid), "该玩家不在您的团购中");
        return leave(group, uid);
    }
    require(mayQuit(group, player), "现在不能退出团购");
    // leave() would wipe a recharge that has expired, so the player is only warned at first and
    // stays in. A second request with "forceOut" carries it out.
    if (hasMoneyExpired(player) && !call.flag("forceOut") && hasPeriods()) call.answer["玩家团购充值已经到期提示"] = true;
    else leave(group, player.uid());
}

ON_ACTION(GroupGetRewardAction, groupKeys, "rewardType:int") {
    Group group = groupOf(player);
    require(group.rewards(player), "现在不能领取团购奖励");
    // One prize or the other, not both: type 0 gives exploits, any other number gives tokens.
    if (call.number("rewardType") == 0) player.give("exploits", group.tier().exploits);
    else player.give("token", group.tier().tokens);
    leave(group, player.uid());
    // leave() keeps a recharge that is still valid under the newer rules. Here it has earned its
    // prize and must not count for another group.
    clearMoney(player);
    player.add("groupTimes", 1);
}

}  // namespace practice::group
