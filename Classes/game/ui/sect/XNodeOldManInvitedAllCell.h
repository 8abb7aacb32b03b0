#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"

class XActionDefault;

// A player whom the search proposes. He can be invited, and looked at for gold.
class XNodeOldManInvitedAllCell : public XLXUINode {
    XL_LAYOUT(XNodeOldManInvitedAllCell, XLXUINode, "shitu_search_all_cell")
    XL_HANDLER(btnCheckClick)
    XL_HANDLER(btnInvitedClick)

    using XLXUINode::init;
    virtual bool init(XCAsObject* candidate);
    // Shows what the look has found.
    virtual void startHandleCheckS(XCAsObject* report);

private:
    void showCandidate(const XCAsObject* candidate);
    void searchCallBack(bool yes, int);
    void handleCheckS(XActionDefault* answer);
    void handleS(XActionDefault* answer);

    std::string _candidateUid;
    int _type = 0;  // a SoughtRole
};
