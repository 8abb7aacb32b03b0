#pragma once

#include "xlib/layout/XLXUINode.h"

class XActionDefault;
class XCAsObject;

// A row of the helper with a button that leads to its feature, and as a rule closes the helper.
class HelperGoCell : public XLXUIRow {
    XL_CLASS(HelperGoCell, XLXUIRow)
    XL_VALUE(std::string, GoStr)
    XL_HANDLER(btnGo)

protected:
    // Below the level the button is disabled, and names it.
    bool initWithWay(const std::string& goKey, int openLevel);
    XLMenuItem* getGoButton() const;

private:
    void ask(XActionDefault* action, void (*open)(XCAsObject* answer), bool closesOnFailure = false);
};
