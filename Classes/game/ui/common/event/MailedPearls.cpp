#include "game/ui/common/event/MailedPearls.h"

#include "game/ui/common/time/LateCall.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

std::string mailedPearlsText(const char* milestone, int pearls) {
    return XLLocal::localized(milestone) + "\n" + XLLocal::localized_f("%d颗珍珠已发送到您的邮箱", pearls);
}

void tellOfMailedPearls(const char* milestone, int pearls) {
    constexpr float secondsToRead = 2;
    if (pearls <= 0) return;
    callLater(secondsToRead, [text = mailedPearlsText(milestone, pearls)] { XWq3PopUpLabel::showReward(text); });
}
