/*
 * Fills the small plate of one player on the war's map from his record. loadData writes name and
 * number, then leaves the flags and the VIP badge to two helpers, which adjust a layout made for
 * enemies when the player is a friend.
 */
#include "game/ui/legionwar/XNodeJTGroupInfo_war.h"

#include "game/ui/common/legion/FlagRow.h"
#include "game/ui/common/picture/VipBadge.h"
#include "service/object/XCAsObject.h"

XL_REGISTER(XNodeJTGroupInfo_war)

void XNodeJTGroupInfo_war::loadData(const XCAsObject* player, bool isFriend) {
    static constexpr float friendsNumberX = 74;
    getLabelName()->setString(player->getPropertyStdStr("玩家名字"));
    // The stored number counts from 0, so 0 is shown as 1. Adding 1LL makes the sum a long long,
    // which cannot overflow an int.
    getRanking()->setString(std::to_string(player->getPropertyInt("玩家排号") + 1LL));
    if (isFriend) getRanking()->setPositionX(friendsNumberX);
    showLostFlags(player->getPropertyInt("损失旗数"));
    showVip(player->getPropertyInt("玩家的vip状态"), isFriend);
}

// One who has lost none shows no flags at all.
void XNodeJTGroupInfo_war::showLostFlags(int lost) {
    // The dark flags are listed from the third back to the first, so that they fill up from the
    // other end. With 2 lost, the lit row is asked for 2 and the dark row for 3 - 2 = 1.
    const FlagRow lit{getFlagOne(), getFlagTwo(), getFlagThree()}, dark{getFlagThreeAn(), getFlagTwoAn(), getFlagOneAn()};
    const int all = static_cast<int>(lit.size());
    hideFlags(lit);
    hideFlags(dark);
    if (lost < 1 || lost > all) return;
    showFlags(lit, lost);
    showFlags(dark, all - lost);
}

void XNodeJTGroupInfo_war::showVip(int state, bool isFriend) {
    static constexpr int holderTag = 1, badgeTag = 100, numberTag = 101, trial = 0;
    static constexpr float trialGap = 8, digitsGap = 5;
    Node* holder = getXuiNode()->getChildByTag(holderTag);
    // This has to come first, as the badge and the number are looked up below by the tags passed
    // here.
    showVipBadge(holder, state, badgeTag, numberTag);
    Node *badge = holder->getChildByTag(badgeTag), *number = holder->getChildByTag(numberTag);
    if (isFriend) {
        badge->setPositionX(badge->getScaleX());
        number->setPositionX(number->getScaleX() + (state == trial ? trialGap : digitsGap));
    } else if (state == trial) {
        number->setPositionX(badge->getPositionX() + trialGap);
    }
}
