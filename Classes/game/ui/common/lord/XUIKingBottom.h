#pragma once

#include "xlib/layout/XLXUINode.h"

class XActionDefault;

// The lower half of the player's own card: his latest fights with other lords, as many as there is room for.
class XUIKingBottom : public XLXUINode {
    XL_LAYOUT(XUIKingBottom, XLXUINode, "king_zhengzhan")
    void askForRecords();

private:
    void handleS2(XActionDefault* records);
};
