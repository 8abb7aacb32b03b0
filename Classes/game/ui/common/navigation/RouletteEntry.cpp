/*
 * Checks whether a roulette or box is open and shows their common window. A caller takes the state
 * from openState, reads the tab with proposedTab and passes it to open. proposedTab counts from 1
 * and open from 0, so one has to be subtracted in between.
 */
#include "game/ui/common/navigation/RouletteEntry.h"

#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

static void tellClosed() { XLPostMessage(XLLocal::localized("活动没有开启!")); }

const XCAsObject* RouletteEntry::openState(const XCAsObject* answer) {
    const XCAsObject* state = answer->getPropertyAsObj("RouletteAndBox");
    for (const char* part : {"isOpenExchangeBox", "isOpenRoulette", "isOpenShortRoulette"}) {
        // One open part is enough.
        if (state && state->getPropertyBool(part)) return state;
    }
    tellClosed();
    return nullptr;
}

int RouletteEntry::proposedTab(const XCAsObject& state) { return state.getPropertyInt("hrearBoxnum"); }

bool RouletteEntry::open(int tab) {
    if (tab < 0) {
        tellClosed();
        return false;
    }
    auto* window = as<XUITabPanelController>(XWindows::create("ZolNewLuoPanAndBox"));
    // No message here, unlike for a negative tab.
    if (!window) return false;
    window->setCurTag(tab);
    window->showByDefaultAnim();
    return true;
}
