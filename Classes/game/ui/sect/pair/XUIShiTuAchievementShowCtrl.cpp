/*
 * Writes the pair's results and the state of the graduation into one panel. The answer is
 * required, and init fails without it. The results go to numbered labels in the order of the
 * answer, while the graduation part depends on the user's role and takes its figures from the sect
 * definition.
 */
#include "game/ui/sect/pair/XUIShiTuAchievementShowCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XUIShiTuEvaluateCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIShiTuAchievementShowCtrl)

bool XUIShiTuAchievementShowCtrl::init(XCAsObject* answer) {
    if (!answer || !XLXUINode::init()) return false;
    showResults(*answer);
    showGraduation(answer->getPropertyBool("玩家是否可以出师了"));
    return true;
}

void XUIShiTuAchievementShowCtrl::showResults(const XCAsObject& answer) {
    // The tag runs on through both loops: each result takes two labels and the totals take the
    // next three. With three results, tags 1 to 6 hold the rows and 7 to 9 the totals, so the
    // layout has to match the number of results.
    int tag = 0;
    for (const auto* result : objectsOf<XCAsObject>(rowsOf(&answer, "成就结果列表", "成就结果"))) {
        for (const char* key : {"成就", "亲密度"}) getXuiNode()->tsetString(++tag, result->getPropertyStdStr(key));
    }
    for (const char* key : {"合计成就", "合计亲密度", "玩家等级"}) getXuiNode()->tsetString(++tag, answer.getPropertyStdStr(key));
}

void XUIShiTuAchievementShowCtrl::showGraduation(bool isAllowed) {
    const bool isTeacher = XUILogicManager::getUserFast()->getIsTeacher();
    // An apprentice gets the button, which is open only when he may graduate. A teacher gets a
    // coloured text instead; for an apprentice that label is left as it was.
    getButtonLearnEnough()->setVisible(!isTeacher);
    getButtonLearnEnough()->setEnabled(isAllowed);
    if (isTeacher) {
        getLabelLearnEnough()->setString(XLLocal::localized(isAllowed ? "徒弟可出师" : "未满足出师条件"));
        getLabelLearnEnough()->setColor(isAllowed ? 0x00FF00 : 0xFF0000);
    }
    const XCGShiTuDefinition* rules = sectDefinition();
    getLabelNeed()->setString(
        XLLocal::localized_f("出师:徒弟≥%d级+%d亲密度", rules->getOutNeedGrade(), rules->getOutNeedIntimacy()));
    getLabelWin()->setString(
        XLLocal::localized_f("奖励:%d元宝+%d点名望", rules->getRewardGold(), rules->getLearnEnoughForChuShiPro()));
}

void XUIShiTuAchievementShowCtrl::learnEnoughClicked(Ref*) { XUIShiTuEvaluateCtrl::create()->showByDefaultAnim(); }
