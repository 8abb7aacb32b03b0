#pragma once

#include "game/ui/common/plots/XNodePlotBar.h"
#include "xlib/scene/XLToolbar.h"

class XMenuStatus;
class XNodeOwnerBadge;

// What the toolbars of farms and private mines are built from.
class XToolbarPlots : public XLToolbar {
    XL_CLASS(XToolbarPlots, XLToolbar)

    XNodePlotBar* getBar() const { return _bar; }

protected:
    // Without the main task, and without the bottom right corner, where the bar goes.
    void addStatusMenu();
    // The ticker takes its place, above an owner's title.
    void hideTopRightMenu();
    void addBar(XNodePlotBar* bar);
    // The format takes the owner's name. Without a badge that is empty.
    void addOwnerTitle(const char* format, const XNodeOwnerBadge* owner);

    XMenuStatus* _menu = nullptr;  // a child

private:
    XNodePlotBar* _bar = nullptr;  // a child
};
