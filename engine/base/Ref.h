#pragma once

#include <cstddef>
#include <functional>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace eng {

class Ref;

// What weak handles point to instead of the object. It outlives the object for as long as a handle is left.
struct WeakAnchor {
    Ref* object;
    unsigned handles;
};

// The base of everything that is shared. It starts with one reference, which belongs to whoever constructed it, and
// is used on the main thread only.
//
// Ref has to be the first base of every class and never a virtual one: calls by name hand objects on as Ref pointers,
// and RefPtr works with classes that are only declared. make() stops the program at a class that breaks this.
class Ref {
public:
    Ref() = default;
    Ref(const Ref&) = delete;
    Ref& operator=(const Ref&) = delete;
    virtual ~Ref();

    void retain() { ++_references; }
    void release();
    unsigned getReferenceCount() const { return _references; }

    // The anchor that weak handles share, made on first use; none once the object is being destroyed.
    WeakAnchor* weakAnchor();

private:
    void emptyHandles();

    unsigned _references = 1;
    bool _dying = false;
    WeakAnchor* _anchor = nullptr;
};

namespace detail {
template <class T>
Ref* asRef(T* object) {
    // Where the class is only declared, nobody can tell.
    if constexpr (requires { sizeof(T); }) static_assert(std::is_base_of_v<Ref, T>, "only a Ref counts its references");
    return reinterpret_cast<Ref*>(const_cast<std::remove_const_t<T>*>(object));
}

[[noreturn]] void stopForBaseOrder(const std::type_info& type);

template <class T>
T* construct() {
    T* object = new T;
    if (static_cast<void*>(static_cast<Ref*>(object)) != object) stopForBaseOrder(typeid(T));
    return object;
}
}  // namespace detail

// Owns one reference. Assigning the object that is already held does nothing; another one is retained before the old
// one is released.
template <class T>
class RefPtr {
public:
    RefPtr() = default;
    RefPtr(std::nullptr_t) {}
    RefPtr(T* object) : _object(object) {
        if (_object) detail::asRef(_object)->retain();
    }
    RefPtr(const RefPtr& other) : RefPtr(other._object) {}
    RefPtr(RefPtr&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> RefPtr(const RefPtr<U>& other) : RefPtr(static_cast<T*>(other.get())) {}
    ~RefPtr() { reset(); }

    RefPtr& operator=(const RefPtr& other) { return *this = other._object; }
    RefPtr& operator=(RefPtr&& other) noexcept {
        if (this != &other) {
            T* old = std::exchange(_object, std::exchange(other._object, nullptr));
            if (old) detail::asRef(old)->release();
        }
        return *this;
    }
    RefPtr& operator=(T* object) {
        if (object == _object) return *this;
        if (object) detail::asRef(object)->retain();
        T* old = std::exchange(_object, object);
        if (old) detail::asRef(old)->release();
        return *this;
    }
    RefPtr& operator=(std::nullptr_t) {
        reset();
        return *this;
    }

    // Takes over the reference that a constructor left with the caller.
    static RefPtr adopt(T* object) {
        RefPtr pointer;
        pointer._object = object;
        return pointer;
    }

    void reset() {
        T* old = std::exchange(_object, nullptr);
        if (old) detail::asRef(old)->release();
    }
    T* get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    operator T*() const { return _object; }

private:
    T* _object = nullptr;
};

// Names an object without keeping it. It is empty from the moment the last reference goes.
template <class T>
class WeakPtr {
public:
    WeakPtr() = default;
    WeakPtr(T* object) { *this = object; }
    WeakPtr(const WeakPtr& other) : _anchor(other._anchor) {
        if (_anchor) ++_anchor->handles;
    }
    WeakPtr(WeakPtr&& other) noexcept : _anchor(std::exchange(other._anchor, nullptr)) {}
    ~WeakPtr() { reset(); }

    WeakPtr& operator=(WeakPtr other) {
        std::swap(_anchor, other._anchor);
        return *this;
    }
    WeakPtr& operator=(T* object) {
        reset();
        if (object) _anchor = detail::asRef(object)->weakAnchor();
        if (_anchor) ++_anchor->handles;
        return *this;
    }

    void reset() {
        WeakAnchor* anchor = std::exchange(_anchor, nullptr);
        if (anchor && --anchor->handles == 0 && !anchor->object) delete anchor;
    }
    T* get() const { return _anchor ? reinterpret_cast<T*>(_anchor->object) : nullptr; }
    T* operator->() const { return get(); }
    operator T*() const { return get(); }

private:
    WeakAnchor* _anchor = nullptr;
};

// Hands the caller's reference to the pool, which drops it at the end of the frame.
void poolAdd(Ref* object);
// Called by the frame loop, and by tests that run without one.
void drainPool();

template <class T>
T* autorelease(T* object) {
    if (object) poolAdd(detail::asRef(object));
    return object;
}

// Keeps an object alive to the end of the frame, though its owner lets it go now.
template <class T>
T* keepForFrame(T* object) {
    if (object) {
        detail::asRef(object)->retain();
        poolAdd(detail::asRef(object));
    }
    return object;
}

// The body of every "create": constructs, runs the matching init, and hands the object to the pool; null when init fails.
template <class T, class... Args>
T* make(Args&&... args) {
    T* object = detail::construct<T>();
    if (!object->init(std::forward<Args>(args)...)) {
        object->release();
        return nullptr;
    }
    return autorelease(object);
}

// The same for an init of another name, a member or a function: makeWith<Label>(&Label::initWithFont, text, font, size).
template <class T, class Init, class... Args>
T* makeWith(Init init, Args&&... args) {
    T* object = detail::construct<T>();
    if (!std::invoke(init, object, std::forward<Args>(args)...)) {
        object->release();
        return nullptr;
    }
    return autorelease(object);
}

// The body of every "shared…": made on first use, alive until the process ends.
template <class T>
T* shared() {
    static T* instance = nullptr;
    if (!instance) {
        instance = new T;
        instance->init();
    }
    return instance;
}

// The object as a T, or null when it is none.
template <class T>
T* as(Ref* object) {
    return dynamic_cast<T*>(object);
}

// Targets and member functions are how timers, buttons and answers call back.
using CallSelector = void (Ref::*)();
using ObjectSelector = void (Ref::*)(Ref*);
using TimeSelector = void (Ref::*)(float);

template <class T>
CallSelector callSelector(void (T::*member)()) {
    return static_cast<CallSelector>(member);
}
template <class T>
ObjectSelector objectSelector(void (T::*member)(Ref*)) {
    return static_cast<ObjectSelector>(member);
}
template <class T>
TimeSelector timeSelector(void (T::*member)(float)) {
    return static_cast<TimeSelector>(member);
}

}  // namespace eng
