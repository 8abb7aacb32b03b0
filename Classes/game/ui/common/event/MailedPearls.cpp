/*
 * Words the notice of mailed pearls and shows it as a reward popup after a delay that runs on the
 * page.
 */
#include "game/ui/common/event/MailedPearls.h"

#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

std::string mailedPearlsText(const char* milestone, int pearls) {
    return XLLocal::localized(milestone) + "\n" + XLLocal::localized_f("%d颗珍珠已发送到您的邮箱", pearls);
}

void tellOfMailedPearls(Node* page, const char* milestone, int pearls) {
    constexpr float secondsToRead = 2;
    if (pearls <= 0) return;
    // The text is built now and kept by the callback, so milestone need not outlive this call.
    const auto tell = [text = mailedPearlsText(milestone, pearls)] { XWq3PopUpLabel::showReward(text); };
    page->runAction(Sequence::create(Delay::create(secondsToRead), Call::create(tell)));
}
