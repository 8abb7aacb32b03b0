/*
 * Shows the title and the plain text of the server's notice, read once on creation.
 */
#include "game/ui/mail/XNodeMailNotice.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/mail/XMailScrollView.h"

XL_REGISTER(XNodeMailNotice)

bool XNodeMailNotice::init() {
    if (!XLXUINode::init()) return false;
    const XCGNoticeDefinition* notice = XGlobalDefinition::sharedInstance()->getNoticeDefinition();
    // Having no notice is no failure: the page is created all the same, with its layout untouched.
    if (!notice) return true;
    getNoticeTitle()->setString(notice->getTitle());
    XMailScrollView::createIn(getTabelViewContainer())->setContentStr1(notice->getContent());
    return true;
}
