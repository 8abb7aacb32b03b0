#pragma once

#include "xlib/node/XLNode.h"

// Explains something in a framed box beside the button that was tapped. The next touch closes it.
class XWq3TipNode : public XLNode {
public:
    // The sender is the button. The box begins at the place of the button's parent.
    static void show(Ref* sender, const std::string& text, const Size& size) { showBox(sender, text, size, size, {0, 10}); }
    // Moved by the given way, and with a narrower text.
    static void showm(Ref* sender, const std::string& text, const Size& size, int dx, int dy);

private:
    static void showBox(Ref* sender, const std::string& text, const Size& size, const Size& textSize, Vec2 offset);
    void removeInfo(Ref* sender);
};
