#pragma once

#include "xlib/layout/XLXUINode.h"

// Stands in the middle of a page whose answer has not come, or was a refusal. A tap on it asks again.
class XNodeRetry : public XLXUINode {
    XL_LAYOUT(XNodeRetry, XLXUINode, "retry")
    XL_HANDLER(retryClicked)

    static void showOn(Node* page, std::function<void()> askAgain);
    static void removeFrom(Node* page);

private:
    std::function<void()> _askAgain;
};
