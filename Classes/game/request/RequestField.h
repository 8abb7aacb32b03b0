#pragma once

#include "service/object/XCAsObject.h"

#include <type_traits>

// What C++ would quietly turn into a field's value, and the server would take for meant: a pointer or text as "true", a real
// number cut to a whole one, a null as a text.
template <class Value, class Field>
concept Misfit = (std::is_integral_v<Field> && (std::is_pointer_v<Value> || std::is_floating_point_v<Value>)) ||
                 (std::is_same_v<Field, std::string> && (std::is_null_pointer_v<Value> || std::is_arithmetic_v<Value>));

// A field of a request. A value of another kind does not compile.
#define XL_PARAM(Type, Key)       \
    XL_FIELD(Type, Key)           \
    template <Misfit<Type> Value> \
    void set##Key(Value) = delete;
