#include "game/ui/common/event/MailedPearls.h"

#include "game/ui/common/time/LateCall.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

void tellOfMailedPearls(const char* milestone, int pearls) {
    constexpr float secondsToRead = 2;
    if (pearls <= 0) return;
    const std::string text = XLLocal::localized(milestone) + "\n" + XLLocal::localized_f("%d颗珍珠已发送到您的邮箱", pearls);
    callLater(secondsToRead, [text] { XWq3PopUpLabel::showReward(text); });
}
