/*
 * Creates the five mail pages and shows the one whose index equals the current tab. The static
 * openers choose the tab before the window is shown; afterwards the tapped button does, through
 * its tag. A nick given on opening leads straight to a new letter on the sent page. On closing,
 * the battle notice of the open menu is brought up to date.
 */
#include "game/ui/mail/XUIMailController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/control/StatusMenu.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mail/XNodeMailNotice.h"
#include "game/ui/mail/XNodeMailReceive.h"
#include "game/ui/mail/XNodeMailRewards.h"
#include "game/ui/mail/XNodeMailSend.h"
#include "game/ui/mail/XNodeMailToGM.h"
#include "game/ui/mail/XUINodeMailBattle.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIMailController)
XL_WINDOW(XUIMailController, std::string)

XUIMailController* XUIMailController::showOn(Tab tab) {
    XUIMailController* mailbox = create();
    mailbox->_tab = tab;
    mailbox->showByDefaultAnim();
    return mailbox;
}

void XUIMailController::showBattleMail() {
    // The page exists only once viewDidLoad has run, hence the check.
    if (XNodeMailReceive* page = showOn(Received)->_receivedPage) page->clickBattleMail();
}

void XUIMailController::showRewardsMail() { showOn(Rewards); }

bool XUIMailController::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("信件"));
    return true;
}

bool XUIMailController::init(const std::string& nick) {
    _nick = nick;
    // An empty nick keeps the tab at Notice and starts no letter.
    if (!nick.empty()) _tab = Sent;
    return init();
}

void XUIMailController::viewDidLoad() {
    _receivedPage = XNodeMailReceive::create();
    XNodeMailSend* sentPage = XNodeMailSend::create();
    // The order must be that of Tab, because refreshUI finds the page by its index: tab 2, Sent,
    // shows the third.
    _pages = {XNodeMailNotice::create(), _receivedPage, sentPage, XNodeMailToGM::create(), XNodeMailRewards::create()};
    for (Node* page : _pages) getXuiNode()->addChild(page);
    getXuiNode()->getChildByTag(Rewards)->setVisible(
        XGlobalDefinition::sharedInstance()->getMailDefinition()->getOpenMailRewards());
    getXuiNode()->tgetXLMenuItem(_tab, true)->selected();
    refreshUI();
    // This comes last, so that the composer opens on a page that is already visible.
    if (!_nick.empty()) sentPage->setNewMail(_nick);
}

void XUIMailController::btnSwitchClick(Ref* sender) {
    _tab = XUILogicManager::getTagFromObj(sender);
    refreshUI();
}

void XUIMailController::refreshUI() {
    for (int tab = 0; Node * page : _pages) page->setVisible(tab++ == _tab);
}

// He has perhaps read what the notice tells of.
void XUIMailController::ctrlWillRemove() {
    XLUIViewController::ctrlWillRemove();
    const StatusMenu* menu = StatusMenu::getOpen();
    if (auto* notice = menu ? as<XUINodeMailBattle>(menu->getBattleNotice()) : nullptr) notice->refreshNode();
}
