/*
 * Keeps a list of observers and calls those of a name one after the other, within post(). Removal
 * clears the member function; the entry goes in dropEnded(), which waits while a post is running.
 */
#include "engine/time/Notifications.h"

namespace eng {

Notifications& Notifications::get() {
    static auto* notifications = new Notifications;
    return *notifications;
}

void Notifications::addObserver(Ref* target, ObjectSelector member, const std::string& name) {
    if (!target || !member) return;
    dropEnded();
    for (Observer& observer : _observers) {
        // An entry removed during a post is not revived; the pair is added anew at the end, beyond
        // the count of that post.
        if (observer.member && observer.target.get() == target && observer.name == name) {
            observer.member = member;
            return;
        }
    }
    _observers.push_back({target, member, name});
}

void Notifications::removeObserver(Ref* target, const std::string& name) {
    for (Observer& observer : _observers) {
        if (observer.target.get() == target && observer.name == name) observer.member = nullptr;
    }
    dropEnded();
}

void Notifications::post(const std::string& name, Ref* object) {
    // An observer may destroy both, and the list may grow under the loop.
    const std::string posted = name;
    RefPtr<Ref> keptObject = object;
    ++_posting;
    // The count is taken once, so observers added meanwhile miss this notification.
    for (size_t i = 0, count = _observers.size(); i < count; ++i) {
        ObjectSelector member = _observers[i].member;
        RefPtr<Ref> target = _observers[i].target.get();
        if (member && target && _observers[i].name == posted) (target.get()->*member)(object);
    }
    --_posting;
}

void Notifications::dropEnded() {
    // Erasing would shift the entries under the indexes of a running post().
    if (_posting > 0) return;
    std::erase_if(_observers, [](const Observer& observer) { return !observer.member || !observer.target.get(); });
}

}  // namespace eng
