#pragma once

#include "xlib/node/XLNode.h"

// Explains something in a framed box at the button that was tapped. The next touch closes it.
class XWq3TipNode : public XLNode {
public:
    // The sender is the button. The box begins at the place of the button's parent, or as near to it as the screen allows. It
    // grows when even the smallest letters are too large for it.
    static void show(Ref* sender, const std::string& text, const Size& size) { showm(sender, text, size, 0, 10); }
    // Moved by the given way.
    static void showm(Ref* sender, const std::string& text, const Size& size, int dx, int dy);

private:
    void removeInfo(Ref* sender);
};
