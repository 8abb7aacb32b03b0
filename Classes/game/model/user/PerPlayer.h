// What screens remember of the player outside his profile. It is made on first use and goes when he leaves for the cover, so
// the next player finds it as on a client that has just been started.
//
//     static XMineManager* sharedManager() { return perPlayer<XMineManager>(); }
#pragma once

#include "engine/engine.h"

#include <any>
#include <typeindex>

// Empty until it is filled.
std::any& perPlayerSlot(std::type_index type);
void dropPerPlayerState();

// Of a plain record, or of a class with an init.
template <class T>
T* perPlayer() {
    std::any& slot = perPlayerSlot(typeid(T));
    if constexpr (std::is_base_of_v<eng::Ref, T>) {
        if (!slot.has_value()) {
            const auto made = eng::RefPtr<T>::adopt(new T);
            slot = made;
            made->init();
        }
        return std::any_cast<eng::RefPtr<T>&>(slot);
    } else {
        if (!slot.has_value()) slot = T{};
        return std::any_cast<T>(&slot);
    }
}
