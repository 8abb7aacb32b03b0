// Every window of the game by the name of its class: screens open each other without including one another.
//
//     XWindows::open("XUITaskController");
//     XWindows::open("XUIMailController", nick);
//
// A window whose create takes nothing is known by its XL_REGISTER alone. One that takes something says what, in its source file:
//
//     XL_REGISTER(XUIMailController)
//     XL_WINDOW(XUIMailController, std::string)     // likewise int, float, bool and pointers to objects
#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/reflect/ValueBox.h"
#include "xlib/util/XLRead.h"

class XWindows {
public:
    // To be filled and shown by the caller. A name that no window has tells the player that it is not open, and gives null.
    template <class... Arguments>
    static XLUIViewController* create(std::string_view className, const Arguments&... arguments) {
        return createWith(className, {toObject(arguments)...});
    }
    // Shows it at once.
    template <class... Arguments>
    static XLUIViewController* open(std::string_view className, const Arguments&... arguments) {
        XLUIViewController* window = create(className, arguments...);
        if (window) window->showByDefaultAnim();
        return window;
    }
    // "This is not open yet."
    static void tellMissing();

    // --- For XL_WINDOW
    using Values = std::vector<Ref*>;
    using Creator = XLUIViewController* (*)(const Values& arguments);
    struct Entry {
        Entry(const char* name, Creator creator);
        ~Entry();
        Entry(const Entry&) = delete;
        const char* className;
        Creator creator;
        Entry* next;
    };
    template <class Window, class... Arguments>
    static XLUIViewController* createAs(const Values& given) {
        return [&]<size_t... I>(std::index_sequence<I...>)->XLUIViewController* {
            return Window::create(toValue<Arguments>(I < given.size() ? given[I] : nullptr)...);
        }
        (std::index_sequence_for<Arguments...>());
    }

private:
    static XLUIViewController* createWith(std::string_view className, const Values& arguments);

    static Ref* toObject(std::nullptr_t) { return nullptr; }
    static Ref* toObject(const Ref* object) { return const_cast<Ref*>(object); }
    static Ref* toObject(const char* text) { return String::create(text); }
    static Ref* toObject(const std::string& text) { return String::create(text); }
    template <class T>
    requires std::is_arithmetic_v<T>
    static Ref* toObject(const T& number) {
        if constexpr (std::is_floating_point_v<T>) return box(static_cast<float>(number));
        else if constexpr (std::is_same_v<T, int> || std::is_same_v<T, bool>) return box(number);
        else return box(static_cast<long long>(number));
    }

    // 0, empty or null where there is nothing of that kind. Numbers of all types are one kind.
    template <class T>
    static T toValue(Ref* object) {
        if constexpr (std::is_pointer_v<T>) {
            return as<std::remove_pointer_t<T>>(object);
        } else if constexpr (std::is_same_v<T, std::string>) {
            const auto* text = as<String>(object);
            return text ? text->getText() : std::string();
        } else if constexpr (std::is_floating_point_v<T>) {
            return as<String>(object) ? T{} : asFloat(object);
        } else {
            return as<String>(object) ? T{} : static_cast<T>(asLong(object));
        }
    }
};

#define XL_WINDOW(Self, ...) static XWindows::Entry windowEntry##Self(#Self, &XWindows::createAs<Self, __VA_ARGS__>);
