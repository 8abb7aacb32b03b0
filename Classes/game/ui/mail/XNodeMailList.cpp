/*
 * Runs a tab of the mailbox from list to reading area. Showing the tab calls refreshNode, which
 * collects the mails and fills the table, and the table asks back for a row for each cell. A click
 * on a row sets the selected mail, has the derived tab fill the reading area and then shows it.
 * The composer and the reading area take turns in the same place. A deletion goes to the server
 * first, and handleDeleteMailAll then brings the tab up to date. initWithMailbox must come before
 * all this, as it creates the table and the body.
 */
#include "game/ui/mail/XNodeMailList.h"

#include "game/request/XActionDefault.h"
#include "game/request/mail/MailRequests.h"
#include "game/ui/mail/XMailCellItem.h"
#include "game/ui/mail/XMailScrollView.h"
#include "game/ui/mail/XNodeMailSendWindow.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XNodeMailList)

bool XNodeMailList::initWithMailbox(Mailbox mailbox) {
    if (!XNodeProfilePage::init()) return false;
    _mailbox = mailbox;
    _body = XMailScrollView::createIn(getScrollMailContainer());
    _table = XLTableView::createIn(getTabelViewContainer(), this, XLLocal::localized("暂无信件"));
    _table->reselectOnClick = true;  // which leads back from a letter that was begun
    setMailVisible(false);
    return true;
}

// The list is filled before the tab appears. On leaving, the composer is hidden, so that the tab
// does not come back with it over the reading area.
void XNodeMailList::setVisible(bool visible) {
    if (visible) refreshNode();
    else if (_composer) _composer->setVisible(false);
    XNodeProfilePage::setVisible(visible);
}

// ---------------------------------------------------------------- the list

Array* XNodeMailList::collectMails() const {
    // Indexed by the value of Mailbox, so both must keep the same order: Service is 2 and leads to
    // getPGMails.
    static constexpr decltype(&XCUserProfile::getPReceiveMails) collections[] = {
        &XCUserProfile::getPReceiveMails, &XCUserProfile::getPSendMails, &XCUserProfile::getPGMails,
        &XCUserProfile::getPRewardMails};
    Array* mails = Array::create();
    const XCItemsCollection* collection = (getProfile()->*collections[static_cast<int>(_mailbox)])();
    // The mails go into an array of their own, since sorting it for the table must not reorder the
    // player's collection.
    for (XCPMail* mail : objectsOf<XCPMail>(collection->getSource())) mails->addObject(mail);
    return mails;
}

void XNodeMailList::refreshNode() {
    Array* mails = collectMails();
    // The questions to customer service stand in the order in which they were asked.
    if (_mailbox == Mailbox::Service) _table->setItems(mails, true);
    else XMailManager::setupMailsToScroll(_table, mails);
    // With an empty list nothing can stay selected, and the reading area is hidden below.
    // Otherwise the selected mail, if there is one, stays open.
    if (mails->empty()) _selectedMail = nullptr;
    setMailVisible(_selectedMail);
}

void XNodeMailList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XMailCellItem::create(cell->getItem()));
}

void XNodeMailList::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    if (_composer) _composer->setVisible(false);
    // Set before the two calls below, because derived tabs look at the selected mail when they
    // decide which buttons to show.
    _selectedMail = as<XCPMail>(cell->getItem());
    showMail(_selectedMail);
    setMailVisible(true);
}

// Null when the table has no cell for the mail, so callers must check.
XMailCellItem* XNodeMailList::getRowOf(const XCPMail* mail) const {
    const XLTableViewCell* cell = _table->getCellFromItem(mail);
    return cell ? as<XMailCellItem>(cell->getContent()) : nullptr;
}

void XNodeMailList::setMailVisible(bool visible) { getScrollMailContainer()->setVisible(visible); }

// ---------------------------------------------------------------- writing

void XNodeMailList::addComposer(bool toCustomerService) {
    _composer = XNodeMailSendWindow::create(toCustomerService);
    _composer->setFatherNode(this);
    _composer->setVisible(false);
    addChild(_composer);
}

void XNodeMailList::showComposer() {
    // A letter already begun stays as it is.
    if (_composer->isVisible()) return;
    ignoreSecondTap();  // its buttons lie over those of the mail
    setMailVisible(false);
    _composer->setVisible(true);
}

// ---------------------------------------------------------------- deleting

void XNodeMailList::deleteSelectedMail() {
    if (_selectedMail) deleteMails(_selectedMail->getUid());
}

// What he sees, and not what a filter hides.
void XNodeMailList::btnDeleteAllClick(Ref*) {
    std::string uids;
    // Each uid is followed by a bar, the last one too: mails "7" and "8" give "7|8|". A single
    // deletion sends its uid without one.
    for (const XCPMail* mail : objectsOf<XCPMail>(_table->getItems())) uids += mail->getUid() + "|";
    deleteMails(uids);
}

void XNodeMailList::deleteMails(const std::string& uids) {
    auto* action = XActionDefault::create<XCRMailRemove>();
    action->request()->setMailboxType(static_cast<int>(_mailbox));
    action->request()->setMailUids(uids);
    // The rows stay until the server has answered. What happens then is left to the derived tab,
    // which may have filters to keep.
    action->send(this, [this] {
        XLPostMessage(XLLocal::localized("删除邮件成功"));
        handleDeleteMailAll();
    });
}
