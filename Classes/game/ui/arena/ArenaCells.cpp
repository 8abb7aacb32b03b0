/*
 * Fills the two kinds of arena cells from a lord's object and starts the fight from the card. A
 * tap on the card checks the cool-down first and then the free limit; a free challenge starts at
 * once, a paid one only after the player confirms the price. Both ways end in challenge.
 */
#include "game/ui/arena/ArenaCells.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/ranking/RankingParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

#include <cmath>

XL_REGISTER(XNodeYanwuCellL)
XL_REGISTER(XNodeYanwuCellR)

static int numberOf(const XCAsObject* lord, const char* key) { return lord->getPropertyInt(translatedKey(lord, key)); }
static std::string nameOf(const XCAsObject* lord) { return lord->getPropertyStdStr(translatedKey(lord, "君主")); }

int arenaRankOf(const XCAsObject* lord) { return numberOf(lord, "排名"); }

void XNodeYanwuCellL::loadData() {
    const XCAsObject* lord = getDataObj();
    if (!lord) return;
    getLvLabel()->setString(XLLocal::localized_f("等级%d", numberOf(lord, "等级")));
    getNameLabel()->setString(nameOf(lord));
    getNameLabel()->setColor(XUILogicManager::getColor(numberOf(lord, "征战状态")));
    copyPicture(getCountryFlagGraph(), XUILogicManager::getContryGraph(numberOf(lord, "国家")));
    getRankLvLabel()->setNumber(arenaRankOf(lord));
    copyPicture(getRankGraph(), createRankMedal(arenaRankOf(lord)));
    showVipBadge(getXuiNode(), lord->getPropertyInt("玩家的vip状态"));
}

void XNodeYanwuCellR::loadData() {
    const XCAsObject* lord = getDataObj();
    if (!lord) return;
    getLvLabel()->setString(XLLocal::localized_f("%d级", numberOf(lord, "等级")));
    getRankLabel()->setNumber(arenaRankOf(lord));
    getNameLabel()->setString(nameOf(lord));
    showOverPlaceholder(getHeadGraph(), XUILogicManager::getKingGraph(lord->getPropertyInt("icon")));
}

// Each paid challenge of a day costs twice as much as the one before.
static int priceAfter(long long paidChallenges, int firstPrice) {
    // A first price of 10 gives 10 after no paid challenge and 80 after three. The exponent stops
    // at 32, so the cast to int is sound for any count.
    const double price = std::ldexp(firstPrice, static_cast<int>(std::min(paidChallenges, 32LL)));
    // The price is worked out as a double because it may outgrow an int: 10 doubled 32 times is
    // held at 2147483647 here.
    return static_cast<int>(std::clamp<double>(price, 0, std::numeric_limits<int>::max()));
}

void XNodeYanwuCellR::btnChallengeClick(Ref*) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile || !getDataObj()) return;
    // During the cool-down the tap opens the window for it, and neither asks for a price nor
    // fights.
    if (profile->getLuoyangLocked()) return XUICoolingTimeController::create(CoolDown::Arena)->showByDefaultAnim();
    const XCGBattleDefinition* rules = XGlobalDefinition::sharedInstance()->getBattleDefinition();
    // With a limit of 5, a count of 4 gives -1 and the fight is free, while a count of 5 gives 0
    // and costs the first price.
    const long long paid = static_cast<long long>(profile->getLuoyangBattleTimes()) - rules->getLuoyangBattleFreeLimit();
    if (paid < 0) return challenge();
    XLPostConfirm(XLLocal::localized_f("是否消耗%d元宝进行挑战？", priceAfter(paid, rules->getLuoyangBattleLimitGold())),
                  {this, &XNodeYanwuCellR::bindConfirm}, -1);
}

void XNodeYanwuCellR::bindConfirm(bool confirmed) {
    if (confirmed) challenge();
}

// The opponent is named by rank alone, read from the card when the fight starts.
void XNodeYanwuCellR::challenge() const { XBattleEntry::enterBattleFromYanwu(arenaRankOf(getDataObj()), true); }
