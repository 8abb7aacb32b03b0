#include "game/ui/common/event/MailedPearls.h"

#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLRefrence.h"

void tellOfMailedPearls(const char* milestone, int pearls) {
    constexpr float secondsToRead = 2;
    XLToolbar* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    if (pearls <= 0 || !toolbar) return;
    const std::string text = XLLocal::localized(milestone) + "\n" + XLLocal::localized_f("%d颗珍珠已发送到您的邮箱", pearls);
    toolbar->runAction(
        Sequence::create(Delay::create(secondsToRead), Call::create([text] { XWq3PopUpLabel::showReward(text); })));
}
