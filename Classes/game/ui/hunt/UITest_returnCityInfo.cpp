/*
 * Passes the player's yes on to the running hunt.
 */
#include "game/ui/hunt/UITest_returnCityInfo.h"

#include "game/ui/hunt/HuntGround.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(UITest_returnCityInfo)

bool UITest_returnCityInfo::init(const std::string& question) {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("返回主城"));
    // Kept until viewDidLoad() puts it into the label.
    _question = question;
    return true;
}

void UITest_returnCityInfo::yesClicked(Ref*) {
    hideByDefaultAnim();
    // The hunt may have ended while the question stood open; then there is no ground to finish.
    if (HuntGround* ground = HuntGround::current()) ground->finish();
}

void UITest_returnCityInfo::noClicked(Ref*) { hideByDefaultAnim(); }
