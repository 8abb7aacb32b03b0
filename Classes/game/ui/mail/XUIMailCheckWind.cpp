/*
 * Keeps the mail it was opened for and passes its ids on to the player window or to the battle
 * entry. Buttons that the mail gives no ground for are disabled on loading.
 */
#include "game/ui/mail/XUIMailCheckWind.h"

#include "game/ui/common/battle/XBattleEntry.h"
#include "game/world/XWindows.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XUIMailCheckWind)

bool XUIMailCheckWind::init(XCPReceiveMail* mail) {
    setPmail(mail);
    // Without a mail init fails, which is why the other methods use getPmail() unchecked.
    return mail && XLUIViewController::init();
}

void XUIMailCheckWind::viewDidLoad() {
    static constexpr int counterTag = 0, playerInfoTag = 1;
    getXuiNode()->tgetXLMenuItem(counterTag, true)->setEnabled(getPmail()->getIsAtked() && getPmail()->getIsCanReatk());
    // A report can lack the other player's uid, and then there is nobody to show.
    getXuiNode()->tgetXLMenuItem(playerInfoTag, true)->setEnabled(!getPmail()->getTargetUid().empty());
}

void XUIMailCheckWind::btnShowPlayerInfoClick(Ref*) { XWindows::open("XUIPlayerInfoController", getPmail()->getTargetUid()); }
void XUIMailCheckWind::btnShowBattleClick(Ref*) { XBattleEntry::enterBattleFromMail(getPmail()->getReportId()); }
void XUIMailCheckWind::btnCloseClick(Ref*) { hideByDefaultAnim(); }

void XUIMailCheckWind::btnCounterClick(Ref*) {
    XBattleEntry::enterBattleFromMailCounter(getPmail()->getUid(), getPmail()->getTargetUid(), getPmail()->getCountryID(), true);
}
