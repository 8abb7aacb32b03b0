#pragma once

#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLNode.h"

// Ties a node to an attribute of the player's profile.
class XLXUIReaderBinderProtocol {
public:
    virtual ~XLXUIReaderBinderProtocol() = default;
    virtual void bindUserProfileAttToNode(const std::string& attName, Node* node) = 0;
};

// Builds the nodes of a layout (see assets/). An owner gets those that the layout names through its setters, and its functions
// are called by the layout's buttons. What the owner does not know is left out silently, since several owners share a layout.
class XLXUIReader : public Ref {
public:
    static XLXUIReader* sharedReader() { return shared<XLXUIReader>(); }
    virtual bool init() { return true; }

    virtual XLXUIReaderBinderProtocol* getBinder() const { return _binder; }
    virtual void setBinder(XLXUIReaderBinderProtocol* binder) { _binder = binder; }

    // The name may end in ".xui". Pictures come from the given folder. Null when there is no such layout; an entry that cannot be
    // built is left out.
    XLNode* createNodeFromName(std::string_view name, Ref* owner = nullptr, XLBundleDir dir = XLBundleDir::Xui);
    // The whole layout as one flat picture.
    XLGraph* createGraphFromName(std::string_view name, XLBundleDir dir = XLBundleDir::Xui);

    // What every button of a layout calls: runs the function that the layout names for it.
    virtual void buttonClicked(Ref* sender);

private:
    XLXUIReaderBinderProtocol* _binder = nullptr;
};

// Nodes that one property collects are ordered from the lowest row up, and within a row from the left.
bool _compareXUINodesYX(Ref* a, Ref* b);
