// Every window of the game by the name of its class: screens open each other without including one another.
//
//     XWindows::open("XUIMailController");
//     XWindows::open("XUIChatController", box(0));
//
// A window whose create takes nothing is known by its XL_REGISTER alone. One that takes something says what, in its source file:
//
//     XL_REGISTER(XUIChatController)
//     XL_WINDOW(XUIChatController, int)             // bool, long long, float, std::string and classes likewise
#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/reflect/ValueBox.h"

class XWindows {
public:
    // To be filled and shown by the caller. A window that the game does not have yet tells the player so, and is null.
    static XLUIViewController* create(std::string_view className, Ref* argument = nullptr);
    // Shows it at once.
    static XLUIViewController* open(std::string_view className, Ref* argument = nullptr);
    // "This is not open yet."
    static void tellMissing();

    // The argument as the window wants it: 0, empty or null where there is none of that kind.
    template <class T>
    static T argumentAs(Ref* argument) {
        if constexpr (std::is_pointer_v<T>) {
            return as<std::remove_pointer_t<T>>(argument);
        } else if constexpr (std::is_same_v<T, std::string>) {
            const auto* text = as<String>(argument);
            return text ? text->getText() : std::string();
        } else {
            const auto* number = as<NumberBox<T>>(argument);
            return number ? number->getValue() : T{};
        }
    }

    using Creator = XLUIViewController* (*)(Ref* argument);
    // Put into the table while the library loads.
    struct Entry {
        Entry(const char* name, Creator creator);
        const char* className;
        Creator creator;
        const Entry* next;
    };
};

#define XL_WINDOW(Self, Argument)                                                                  \
    static const XWindows::Entry windowEntry##Self(#Self, [](Ref* argument) -> XLUIViewController* { \
        return Self::create(XWindows::argumentAs<Argument>(argument));                             \
    });
