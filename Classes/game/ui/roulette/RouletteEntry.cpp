/*
 * Guards the way into the roulette and box window. openState takes the server's answer and passes
 * on its state if at least one part is open, and open then shows the window at a given tab. A
 * missing answer or state counts as closed.
 */
#include "game/ui/roulette/RouletteEntry.h"

#include "game/ui/roulette/ZolNewLuoPanAndBox.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

static void tellClosed() { XLPostMessage(XLLocal::localized("活动没有开启!")); }

const XCAsObject* RouletteEntry::openState(const XCAsObject* answer) {
    const XCAsObject* state = answer ? answer->getPropertyAsObj("RouletteAndBox") : nullptr;
    for (const char* part : {"isOpenExchangeBox", "isOpenRoulette", "isOpenShortRoulette"}) {
        if (state && state->getPropertyBool(part)) return state;
    }
    tellClosed();
    return nullptr;
}

int RouletteEntry::proposedTab(const XCAsObject& state) { return state.getPropertyInt("hrearBoxnum"); }

bool RouletteEntry::open(int tab) {
    // A negative tab counts as closed, and the player gets the same message as from openState.
    if (tab < 0) {
        tellClosed();
        return false;
    }
    ZolNewLuoPanAndBox* window = ZolNewLuoPanAndBox::create();
    if (!window) return false;
    window->setCurTag(tab);
    window->showByDefaultAnim();
    window->refUi();
    return true;
}
