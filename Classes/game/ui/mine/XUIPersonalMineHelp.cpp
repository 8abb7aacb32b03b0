/*
 * Shows the rules of robbing as one scrolling text with the level limit filled in from the
 * settings.
 */
#include "game/ui/mine/XUIPersonalMineHelp.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/control/ScrollingText.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPersonalMineHelp)

void XUIPersonalMineHelp::viewDidLoad() {
    constexpr const char* rules = "1.玩家自己的私人矿区处于正在开采的状态，才能使用摸金功能。\n \n"
                                  "2.当采矿结束时，玩家需要手动进行收获，否则其他玩家可进行摸金。\n \n"
                                  "3.等级未超过%d级的玩家无法被偷盗。\n \n"
                                  "4.当可收获银币为最大值的一半时，无法再被摸金。";
    // The level is the farm's.
    const int level = XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getPlantSearchLevelUp();
    // The text is also the key for its translation, so a changed word needs a changed entry. Its
    // single %d takes the level.
    showScrollingText(getHelpMessage(), XLLocal::localized_f(rules, level), 20);
}

void XUIPersonalMineHelp::okClicked(Ref*) { hideByDefaultAnim(); }
