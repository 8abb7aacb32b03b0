/*
 * Adds to the mail list what only received mails need: filters by kind, replies, and ways from a
 * battle report to the battle. Showing a mail fills the reading area and clicks its row, which
 * reports it as read. The buttons beside the text depend on the type of the selected mail, so
 * setMailVisible must run again when the selection changes. A report of a legion's battle or war
 * is first asked for from the server, and its answer leads to another map, while other reports
 * open in a window. Filters last until the next refreshNode.
 */
#include "game/ui/mail/XNodeMailReceive.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionBattleRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mail/XMailCellItem.h"
#include "game/ui/mail/XMailScrollView.h"
#include "game/ui/mail/XNodeMailSendWindow.h"
#include "game/ui/mail/XUIMailCheckWind.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XNodeMailReceive)

bool XNodeMailReceive::init() {
    if (!initWithMailbox(Mailbox::Received)) return false;
    _table->setDefaultSelected(false);
    addComposer(false);
    return true;
}

// ---------------------------------------------------------------- the filters

static constexpr int typeOfFilter[] = {MailType::System, MailType::BattleReport, MailType::Player};

// The tag of a filter button is its index in typeOfFilter: 0 for system mails, 1 for battle
// reports, 2 for mails of players. The buttons are released before the list is filled, so that
// they agree with the full list.
void XNodeMailReceive::refreshNode() {
    for (int tag = 0; tag < std::ssize(typeOfFilter); ++tag) getXuiNode()->tgetXLMenuItem(tag, true)->setSelected(false);
    _isFiltered = false;
    XNodeMailList::refreshNode();
}

// One that is pressed hides its kind.
void XNodeMailReceive::btnFilterClick(Ref*) {
    const auto isListed = [this](const XCPMail* mail) {
        const auto filter = std::ranges::find(typeOfFilter, mail->getTypeId());
        const int tag = static_cast<int>(filter - typeOfFilter);
        // A type without a filter, such as Reward, is not found and gets tag 3, for which
        // typeOfFilter has no entry. The test against the end comes first, so no button is looked
        // up for it and the mail is left out.
        return filter != std::end(typeOfFilter) && !getXuiNode()->tgetXLMenuItem(tag, true)->isSelected();
    };
    std::vector<XCPMail*> all = objectsOf<XCPMail>(collectMails());
    std::ranges::reverse(all);
    Array* listed = Array::create();
    for (XCPMail* mail : all) {
        if (isListed(mail)) listed->addObject(mail);
    }
    // From now on a deletion filters again instead of going back to the full list.
    _isFiltered = true;
    XMailManager::setupMailsToScroll(_table, listed);
}

// ---------------------------------------------------------------- reading and writing

void XNodeMailReceive::showMail(XCPMail* mail) {
    _body->setContentStr2(mail->getContent());
    getMailSenderLabel()->setString(
        XLLocal::localized_f("发件人:%s(%s)", mail->getSenderName().c_str(), XMailManager::getSendDate(mail).c_str()));
    // The row tells the server, and only if it does not yet count the mail as read. A mail may
    // have no row at the moment, and then nothing is sent.
    if (XMailCellItem* row = getRowOf(mail)) row->btnClickMailCell();
}

void XNodeMailReceive::setMailVisible(bool visible) {
    XNodeMailList::setMailVisible(visible);
    setAllVisible({getMailSenderLabel(), getSenderDateLabel(), getBtnDeletOne()}, visible);
    // Only a player's mail can be answered, and only a battle report leads to a battle. With no
    // mail selected both buttons are hidden, even if visible is true.
    getFastReplyButton()->setVisible(visible && isSelected(MailType::Player));
    getCheckOutButton()->setVisible(visible && isSelected(MailType::BattleReport));
}

void XNodeMailReceive::btnNewMailClick(Ref*) { showComposer(); }

void XNodeMailReceive::btnReplyClick(Ref*) {
    if (!_selectedMail) return;
    // If the composer is already open this does nothing, and only the receiver changes below.
    showComposer();
    _composer->setReceiver(_selectedMail->getSenderName());
}

void XNodeMailReceive::btnDeleteOneClick(Ref*) { deleteSelectedMail(); }

// None takes its place: one that is shown counts as read. What was hidden stays so, or a second tap would delete it too.
void XNodeMailReceive::handleDeleteMailAll() {
    // Cleared first, because refreshNode shows the reading area whenever a mail is selected.
    _selectedMail = nullptr;
    if (!_isFiltered) return refreshNode();
    // The filter reads the state of the buttons and not the sender, so null will do. It does not
    // touch the reading area, which is therefore hidden separately.
    btnFilterClick(nullptr);
    setMailVisible(false);
}

// ---------------------------------------------------------------- battle reports

void XNodeMailReceive::clickBattleMail() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const auto mails = objectsOf<XCPReceiveMail>(collectMails());
    const auto report = std::ranges::find_if(mails, [&](const XCPReceiveMail* mail) {
        const bool isAgainstHim = mail->getIsAtked() || mail->getTargetUid() == profile->getUid();
        return mail->getTypeId() == MailType::BattleReport && !mail->getHasRead() && isAgainstHim;
    });
    if (report != mails.end()) _table->selectedItem(*report, true, false);
}

// Does the same as the check-out button, but only while that button can be seen. Taps on other
// kinds of mail do nothing.
void XNodeMailReceive::clickMail(Ref* sender) {
    if (isSelected(MailType::BattleReport) && getCheckOutButton()->isVisible()) btnCheckOutClick(sender);
}

void XNodeMailReceive::btnCheckOutClick(Ref*) {
    enum { LegionBattle = 100, LegionWar = 201, LegionWarLog = 202 };  // in place of the other's country
    if (!_selectedMail) return;
    switch (_selectedMail->getCountryID()) {
        case LegionBattle: {
            auto* action = XActionDefault::create<XCRAllianceBattleReplay>();
            action->request()->setReplayBattleUid(_selectedMail->getReportId());
            return ask(action, &XNodeMailReceive::handelJTS);
        }
        case LegionWar: return ask(XActionDefault::create<XCRAllianceWarEnterScene>(), &XNodeMailReceive::handleWar);
        case LegionWarLog: return ask(XActionDefault::create<XCRAllianceWarLog>(), &XNodeMailReceive::handleWarLog);
        // An ordinary report has a real country here, say 3, and matches none of the cases above.
        // It needs no request, as the window is made from the mail itself.
        default:
            if (auto* window = XUIMailCheckWind::create(as<XCPReceiveMail>(_selectedMail.get()))) window->showByDefaultAnim();
    }
}

// A player who has left the mailbox is not taken to another map.
void XNodeMailReceive::ask(XActionDefault* action, void (XNodeMailReceive::*answered)(XActionDefault*)) {
    action->setOnlyOnStage(this);
    action->send(this, answered);
}

void XNodeMailReceive::handelJTS(XActionDefault* answer) {
    // The battle is stored before the scene changes, so that the manager has it when the new scene
    // starts.
    XJTManager::sharedManager()->setBattleProcess(answer->getData());
    XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::JT);
}

// Both answers about a war enter the same map, and the first argument tells it whether the data is
// the war as it stands or a record of one.
void XNodeMailReceive::handleWar(XActionDefault* answer) {
    XJTManager_War::sharedManager()->enterMap(XJTManager_War::Answer::Live, answer->getData());
}

void XNodeMailReceive::handleWarLog(XActionDefault* answer) {
    XJTManager_War::sharedManager()->enterMap(XJTManager_War::Answer::Record, answer->getData());
}
