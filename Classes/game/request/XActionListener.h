#pragma once

#include "engine/base/Ref.h"

#include <concepts>

using namespace eng;

class XActionDefault;

// What a target of the class T does when it hears of an action: one of its members, or a function that has captured what it
// needs. Either takes the action or nothing.
template <class T = Ref>
class XActionListener;

template <>
class XActionListener<Ref> {
public:
    XActionListener() = default;
    void operator()(Ref* target, XActionDefault* action) const {
        if (_member) (target->*_member)();
        if (_memberWithAction) (target->*_memberWithAction)(action);
        if (_function) _function(action);
    }

protected:
    void (Ref::*_member)() = nullptr;
    void (Ref::*_memberWithAction)(XActionDefault*) = nullptr;
    std::function<void(XActionDefault*)> _function;
};

template <class T>
class XActionListener : public XActionListener<> {
public:
    XActionListener(std::nullptr_t) {}
    XActionListener(void (T::*member)()) { _member = static_cast<decltype(_member)>(member); }
    XActionListener(void (T::*member)(XActionDefault*)) { _memberWithAction = static_cast<decltype(_memberWithAction)>(member); }
    template <std::invocable<XActionDefault*> Function>
    XActionListener(Function function) {
        _function = std::move(function);
    }
    template <std::invocable<> Function>
    XActionListener(Function function) {
        _function = [function = std::move(function)](XActionDefault*) mutable { function(); };
    }
};
