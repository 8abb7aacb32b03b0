/*
 * Shows an enemy's state in the war and starts the attack on him. refreshUI requests the state,
 * and handlUi enables the buttons and fills in the numbers and flags from the answer. Attacks and
 * refills both rely on the base to check that the player's uid is known.
 */
#include "game/ui/legionwar/XUIJTCtrlEnemy_War.h"

#include "game/request/legion/LegionBattleRequests.h"
#include "game/ui/common/battle/Spying.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/legion/FlagRow.h"
#include "game/ui/legionwar/WarFigures.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIJTCtrlEnemy_War)

void XUIJTCtrlEnemy_War::viewDidLoad() {
    hideFlags({getFlagOne(), getFlagTwo(), getFlagThree()});
    refreshUI();
}

void XUIJTCtrlEnemy_War::refreshUI() { load<XCRAllianceWarEnemyUi>(getEnemyName()); }

void XUIJTCtrlEnemy_War::handlUi(XActionDefault* answered) {
    const XCAsObject* enemy = objectIn(answered, "敌军界面");
    getFightStatus()->setEnabled(enemy->getPropertyBool("征讨按钮状态"));
    getShowWar()->setEnabled(enemy->getPropertyBool("战报"));
    getSupplement()->setEnabled(enemy->getPropertyBool("补兵按钮状态"));
    showTexts(enemy, {{getNiceName(), "niceName"}});
    showNumbers(enemy, {{getTimesNum(), "攻打次数"},
                        {getWarCoin(), "银币"},
                        {getWarPrestige(), "威望"},
                        {getWarExploits(), "战功"},
                        {getWarToken(), "军令"},
                        {getSpecialGold(), "元宝"}});
    showFlags({getFlagOne(), getFlagTwo(), getFlagThree()}, enemy->getPropertyInt("最佳进攻旗数"));
}

void XUIJTCtrlEnemy_War::btnFightClick(Ref*) {
    if (checkPlayer()) XBattleEntry::enterBattleFromJT_War(getPlayerUid(), getIndex(), true);
}

void XUIJTCtrlEnemy_War::btnSupplement(Ref*) {
    // The price of a refill is spyPrice(), the same that isPaidFor later tests the gold against,
    // so the two must change together.
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝补兵?", spyPrice()), {this, &XUIJTCtrlEnemy_War::supplementBack}, -1);
}

void XUIJTCtrlEnemy_War::supplementBack(bool yes, int) {
    // Nothing is sent if the player declines, the enemy's uid is empty or the gold is short.
    if (isPaidFor(yes)) XActionDefault::create("AllianceWarSoldierSupplementAction")->send();
}
