/*
 * Finds the creator of a window by its class name, in a linked list that the static entries of
 * XL_WINDOW fill. A name without an entry falls back on reflection; one unknown there too ends in
 * a message to the player and null.
 */
#include "game/world/XWindows.h"

#include "xlib/reflect/XLReflection.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

// A plain pointer, since entries are made in any order while the library loads.
static XWindows::Entry* firstEntry = nullptr;

XWindows::Entry::Entry(const char* name, Creator make) : className(name), creator(make), next(firstEntry) { firstEntry = this; }

XWindows::Entry::~Entry() {
    // place points at the link and not at the entry, so the first entry needs no case of its own.
    Entry** place = &firstEntry;
    while (*place && *place != this) place = &(*place)->next;
    if (*place) *place = next;
}

XLUIViewController* XWindows::createWith(std::string_view className, const Values& arguments) {
    for (const Entry* entry = firstEntry; entry; entry = entry->next)
        if (entry->className == className) return entry->creator(arguments);
    if (!XLReflection::findClass(className)) {
        tellMissing();
        return nullptr;
    }
    // Reflection takes no arguments, so they are dropped here and the window still opens.
    if (!arguments.empty())
        std::fprintf(stderr, "%s has no XL_WINDOW and opens without what it is given\n", std::string(className).c_str());
    return XLReflection::create<XLUIViewController>(className);
}

void XWindows::tellMissing() { XLPostMessage(XLLocal::localized("功能暂未开放")); }
