#pragma once

#include "engine/base/Ref.h"

#include <type_traits>

using namespace eng;

// Who hears, once, how something ended: a target, kept alive until then, with a member function for each outcome.
template <class... Arguments>
class XCOneShotDelegate {
public:
    // Either member may be missing. Without a target nothing changes.
    template <class T>
    void set(T* target, void (std::type_identity_t<T>::*succeeded)(Arguments...),
             void (std::type_identity_t<T>::*failed)(Arguments...)) {
        if (!target) return;
        _target = target;
        _succeeded = static_cast<Selector>(succeeded);
        _failed = static_cast<Selector>(failed);
    }

    void tell(bool success, Arguments... arguments) {
        // Emptied first: the target may set itself up for the next time while it is called.
        RefPtr<Ref> target = std::move(_target);
        Selector member = success ? _succeeded : _failed;
        if (target && member) (target.get()->*member)(arguments...);
    }

private:
    using Selector = void (Ref::*)(Arguments...);

    RefPtr<Ref> _target;
    Selector _succeeded = nullptr, _failed = nullptr;
};
