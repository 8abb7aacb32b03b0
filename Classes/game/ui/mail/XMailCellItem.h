#pragma once

#include "game/model/mail/MailRecords.h"
#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/widget/XLGraph.h"

// The row of a mail: how it begins, and a picture of its kind and state.
class XMailCellItem : public XWq3CellItem {
    XL_LAYOUT(XMailCellItem, XWq3CellItem, "mail_receive_cell")
    XL_NODE(XLLabelTTF, MailContentLabel)
    XL_NODE(XLLabelTTF, MailReadLabel)
    XL_NODE(XLGraph, MailTypeIcon)
    XL_NODE(XLGraph, MailStatusNode)

    // Takes an XCPMail.
    bool init(Ref* model) override;
    // Tells the server that the mail has been read, unless it knows.
    virtual void btnClickMailCell();
    // The server has taken note of that.
    void handleClick();
    // Its attachment has been collected.
    virtual void refAtta();

private:
    void showStatus(int picture);

    RefPtr<XCPMail> _mail;
    bool _isTelling = false;
};
