#pragma once

#include "game/ui/mail/XMailManager.h"
#include "game/ui/window/XNodeProfilePage.h"

class XMailCellItem;
class XMailScrollView;
class XNodeMailSendWindow;

// A tab of the mailbox that lists one of the player's four mailboxes, with the area in which the selected mail is read. It begins
// anew each time that it is shown.
class XNodeMailList : public XNodeProfilePage, public XLTableViewDelegate {
    XL_CLASS(XNodeMailList, XNodeProfilePage)
    XL_NODE(XLNode, TabelViewContainer)
    XL_NODE(XLNode, ScrollMailContainer)
    XL_HANDLER(btnDeleteAllClick)

    void setVisible(bool visible) override;
    virtual void refreshNode();
    // The reading area, with all that belongs to it.
    virtual void setMailVisible(bool visible);
    // The composer has sent its mail, and is hidden.
    virtual void mailSent() { refreshNode(); }

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    // As the server numbers them.
    enum class Mailbox { Received, Sent, Service, Rewards };
    bool initWithMailbox(Mailbox mailbox);
    void addComposer(bool toCustomerService);
    // In place of the reading area, and empty, unless a letter has been begun there.
    void showComposer();

    // In the order of the player's collection.
    Array* collectMails() const;
    // Fills the reading area.
    virtual void showMail(XCPMail*) {}
    XMailCellItem* getRowOf(const XCPMail* mail) const;
    void deleteSelectedMail();
    // The server has deleted them, and the player has been told.
    virtual void handleDeleteMailAll() { refreshNode(); }

    XLTableView* _table = nullptr;
    XMailScrollView* _body = nullptr;
    XNodeMailSendWindow* _composer = nullptr;  // null in a tab in which nothing is written
    RefPtr<XCPMail> _selectedMail;

private:
    void deleteMails(const std::string& uids);

    Mailbox _mailbox = Mailbox::Received;
};
