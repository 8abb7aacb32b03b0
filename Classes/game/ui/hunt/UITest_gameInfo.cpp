/*
 * Words the price question for one mode and enters the hunt on yes, without a request of its own.
 */
#include "game/ui/hunt/UITest_gameInfo.h"

#include "game/ui/hunt/HuntModes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(UITest_gameInfo)

bool UITest_gameInfo::init(int multiple) {
    _multiple = multiple;
    return XUIPanelContoller::init();
}

void UITest_gameInfo::profileChanged() {
    const HuntMode& mode = HuntMode::of(_multiple);
    const int tokens = huntSettings().getNomalHuntingToken();
    getHuiyuanResult()->setString(mode.tip);
    // The arguments must follow the order in the question: gold before tokens, or tokens alone
    // where the mode has no gold price.
    getGameResult()->setString(mode.getGold ? XLLocal::localized_f(mode.question, (huntSettings().*mode.getGold)(), tokens)
                                            : XLLocal::localized_f(mode.question, tokens));
}

void UITest_gameInfo::yesClicked(Ref*) { enterHunt(_multiple); }

void UITest_gameInfo::noClicked(Ref*) { hideByDefaultAnim(); }
