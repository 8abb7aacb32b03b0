#include "game/ui/sect/SectRules.h"

#include "game/ui/sect/SectParts.h"
#include "xlib/text/XLLocal.h"

std::string sectRules(RulesOf place) {
    const XCGShiTuDefinition* sect = sectDefinition();
    const Evaluation best = Evaluation::best(), worst = Evaluation::worst();
    const bool isOpening = place == RulesOf::OpeningDialog;
    return joinLines({
        XLLocal::localized("师徒小贴示:"),
        XLLocal::localized(isOpening ? "1、师门人数:同一国家的一师一徒;" : "1、师门人数：同一国家的一师一徒;"),
        XLLocal::localized_f("2、师门保证金：%d元宝，当保证金为0时，为保障师徒功能正常使用，需重新缴纳;", sect->getNeedGold()),
        XLLocal::localized_f(isOpening ? "3、出师条件:徒弟≥%d级+%d亲密度;" : "3、出师条件：徒弟≥%d级+%d亲密度;",
                             sect->getOutNeedGrade(), sect->getOutNeedIntimacy()),
        XLLocal::localized_f(isOpening ? "4、徒弟出师奖励:%d元宝+%d点名望;" : "4、徒弟出师奖励：%d元宝+%d点名望;",
                             sect->getRewardGold(), sect->getLearnEnoughForChuShiPro()),
        XLLocal::localized_f(isOpening ? "5、师父出师奖励:(%d～%d)元宝+(%d～%d)名望(根据徒弟评价而定);"
                                       : "5、师父出师奖励：(%d～%d)元宝+(%d～%d)名望(根据徒弟评价而定);",
                             worst.gold, best.gold, worst.fame, best.fame),
        XLLocal::localized_f("6、退出师门：将各扣除%d元宝保证金和%d点名望，但若强制退出，将额外再扣除%d点名望；",
                             sect->getOutGold(), sect->getPeaceOutForChuShiPro(), fameLostByForce()),
        XLLocal::localized_f("7、名望:所有玩家初始名望为%d，名望越高，玩家在师门表现越佳。", sect->getOpeneChuShiPro()),
    });
}
