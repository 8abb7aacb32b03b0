#pragma once

#include "engine/base/Ref.h"

#include <string>
#include <vector>

namespace eng {

// Named notifications, delivered at once. An observer is a target and a member function; it ends with its target.
class Notifications {
public:
    static Notifications& get();

    // One target and name make one observer: adding the pair again replaces its member function.
    void addObserver(Ref* target, ObjectSelector member, const std::string& name);
    template <class T>
    void addObserver(T* target, void (T::*member)(Ref*), const std::string& name) {
        addObserver(static_cast<Ref*>(target), objectSelector(member), name);
    }
    void removeObserver(Ref* target, const std::string& name);

    // Observers may be added and removed while it is delivered; those removed are not called any more.
    void post(const std::string& name, Ref* object = nullptr);

private:
    struct Observer {
        WeakPtr<Ref> target;
        ObjectSelector member;
        std::string name;
    };
    void dropEnded();

    std::vector<Observer> _observers;  // without a member once removed
    int _posting = 0;
};

}  // namespace eng
