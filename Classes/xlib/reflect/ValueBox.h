#pragma once

#include "engine/base/Containers.h"

using namespace eng;

// A number that containers can hold: of int, long long, float or bool.
template <class T>
class NumberBox : public Ref {
public:
    NumberBox() = default;
    explicit NumberBox(T value) : _value(value) {}
    static NumberBox* createWithValue(T value) { return autorelease(new NumberBox(value)); }
    T getValue() const { return _value; }

private:
    T _value{};
};

template <class T>
NumberBox<T>* box(T value) {
    return NumberBox<T>::createWithValue(value);
}

// Stands for "no value" (a JSON null) where containers need an object.
class NullBox : public Ref {
public:
    // Always the same object.
    static NullBox* null() {
        static auto* instance = new NullBox;
        return instance;
    }
};
