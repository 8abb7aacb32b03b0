#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

// The server's notice, as it is when the mailbox opens.
class XNodeMailNotice : public XLXUINode {
    XL_LAYOUT(XNodeMailNotice, XLXUINode, "mail_notice")
    XL_NODE(XLLabelTTF, NoticeTitle)
    XL_NODE(XLNode, TabelViewContainer)

    using XLXUINode::init;
    bool init() override;
};
