#include "game/world/XWindows.h"

#include "xlib/reflect/XLReflection.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

// A plain pointer, since entries are made in any order while the library loads.
static XWindows::Entry* firstEntry = nullptr;

XWindows::Entry::Entry(const char* name, Creator make) : className(name), creator(make), next(firstEntry) { firstEntry = this; }

XWindows::Entry::~Entry() {
    Entry** place = &firstEntry;
    while (*place && *place != this) place = &(*place)->next;
    if (*place) *place = next;
}

XLUIViewController* XWindows::createWith(std::string_view className, const Values& arguments) {
    for (const Entry* entry = firstEntry; entry; entry = entry->next)
        if (entry->className == className) return entry->creator(arguments);
    if (XLReflection::findClass(className)) return XLReflection::create<XLUIViewController>(className);
    tellMissing();
    return nullptr;
}

void XWindows::tellMissing() { XLPostMessage(XLLocal::localized("功能暂未开放")); }
