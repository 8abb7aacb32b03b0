#include "practice/kit/Kit.h"

namespace practice {

Hook::Hook(Event when, const char* what, const char* where, Body function, std::initializer_list<const char*> keyTexts)
    : event(when), name(what), file(where), body(function) {
    for (const char* text : keyTexts) keys.append(text).append(" ");
    // The order in which a program's files begin is the linker's whim.
    all().insert(std::ranges::upper_bound(all(), file, {}, &Hook::file), this);
}

std::vector<const Hook*>& Hook::all() {
    static std::vector<const Hook*> hooks;
    return hooks;
}

}  // namespace practice
