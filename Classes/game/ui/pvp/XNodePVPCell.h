#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/node/XLNode.h"

// Another lord who may be attacked: what the cells of the search and of the list of enemies share.
class XNodePVPCell : public XLNode {
    XL_CLASS(XNodePVPCell, XLNode)

    // Shows what the spies have found.
    virtual void startHandleCheckS(XCAsObject* answer);

protected:
    enum Label : int { Name, Title, Legion, Lord, State, Master };

    // Fills the layout of the cell. False without either.
    bool initWithLayout(XLNode* layout, XCAsObject* target);
    // A fighting status, which the server sends as a text; -1 when it is missing.
    int getStatus(const char* key) const;
    // The name under this key, or "none".
    void showName(Label label, const char* key);
    // Empty when the server has named none: the buttons then do nothing.
    std::string getTargetUid() const { return _targetData->getPropertyStdStr("uid"); }
    int getTargetCountry() const { return _targetData->getPropertyInt("m_countryID"); }
    void enterBattle() const;

    XLNode* _cellNode = nullptr;
    RefPtr<XCAsObject> _targetData;
};
