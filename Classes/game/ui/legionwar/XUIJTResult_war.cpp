/*
 * Fills the window that closes a war. Once the window is on show, loadData pairs each label with
 * the key of its value in the record it is given, names and outcome as texts, the rest as numbers.
 * The attack counts come from the stored war instead.
 */
#include "game/ui/legionwar/XUIJTResult_war.h"

#include "game/ui/legionwar/WarFigures.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIJTResult_war)

bool XUIJTResult_war::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("争霸结束"));
    return true;
}

void XUIJTResult_war::loadData(const XCAsObject* end) {
    showTexts(end, {{getWarResult(), "结果"}, {getOneName(), "我方军团名"}, {getTwoName(), "敌方军团名"}});
    showNumbers(end, {{getOneFlag(), "我方旗数"},
                      {getTwoFlag(), "敌方旗数"},
                      {getFightCoin(), "战利品银币奖励"},
                      {getFightPrestige(), "战利品威望奖励"},
                      {getWarCoin(), "银币奖励"},
                      {getWarPrestige(), "威望奖励"},
                      {getWarExploits(), "战功奖励"},
                      {getWarToken(), "军令奖励"},
                      {getSpecialGold(), "元宝奖励"}});
    // The labels for attacks stand in neither list above, so the window itself is handed over.
    showAttacks(storedWar(), this);
}

void XUIJTResult_war::btnCloseClick(Ref*) { hideByDefaultAnim(); }
