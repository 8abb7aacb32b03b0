#include "game/model/user/PerPlayer.h"

#include <map>

static std::map<std::type_index, std::any>& slots() {
    static auto* all = new std::map<std::type_index, std::any>;
    return *all;
}

std::any& perPlayerSlot(std::type_index type) { return slots()[type]; }

// What goes may ask for another while it does.
void dropPerPlayerState() { std::exchange(slots(), {}).clear(); }
