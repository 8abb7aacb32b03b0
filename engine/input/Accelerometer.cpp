/*
 * Passes readings to listeners tied to an owner through a weak handle, and drops those whose owner
 * is gone at the next report, enabled or not.
 */
#include "engine/input/Touch.h"

namespace eng {

Accelerometer& Accelerometer::get() {
    static auto* accelerometer = new Accelerometer;
    return *accelerometer;
}

void Accelerometer::addListener(Ref* owner, std::function<void(float x, float y, float z)> listener) {
    if (owner && listener) _listeners.push_back(std::make_shared<Listener>(Listener{owner, std::move(listener)}));
}

void Accelerometer::removeListeners(Ref* owner) {
    for (auto& listener : _listeners) {
        if (listener->owner == owner) listener->owner.reset();
    }
}

void Accelerometer::report(float x, float y, float z) {
    std::erase_if(_listeners, [](const auto& listener) { return !listener->owner; });
    if (!_enabled) return;
    const auto listeners = _listeners;  // a listener may add and remove others
    for (const auto& listener : listeners) {
        // Entries are shared with the copy, so an owner removed during the round is skipped too;
        // the RefPtr keeps the owner alive through its call.
        if (RefPtr<Ref> owner = listener->owner.get()) listener->call(x, y, z);
    }
}

}  // namespace eng
