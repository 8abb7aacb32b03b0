#pragma once

#include "xlib/node/XLNode.h"

// A bar with a marker that rides on its end.
class XNodeStrengthenProgress : public XLNode {
public:
    static XNodeStrengthenProgress* create() { return make<XNodeStrengthenProgress>(); }
    bool init() override;

    // From 0 to 100.
    void setValue(float percent, bool animated);

private:
    RefPtr<ProgressTimer> _bar;
    RefPtr<Node> _marker;
};
