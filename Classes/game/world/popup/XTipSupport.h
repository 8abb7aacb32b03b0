#pragma once

#include "engine/engine.h"

// Buttons that show a tip. A layout names the text in place of an attribute: att=tip.当前等级.
class XTipSupport : public Ref {
public:
    static XTipSupport* sharedSupport() { return shared<XTipSupport>(); }
    virtual bool init() { return true; }

    // Nodes that are no buttons stay as they are.
    virtual void bindUserProfileAttToNode(const std::string& name, Node* node);
    virtual void buttonClicked(Ref* sender);
};
