#pragma once

#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace eng {

// Calls into the application shell on the phone, made on the main thread. Without a Java machine, and for a class or
// method that is missing, nothing happens and the caller is told so. A method returns nothing, a text, an int or a
// boolean.
class JavaShell {
public:
    using Argument = std::variant<std::string, int, bool, float>;
    struct Call {
        std::string className, method, signature;  // "com/velmora/wq3/…", "getMac", "()Ljava/lang/String;"
        std::vector<Argument> arguments;
    };
    struct Result {
        bool called = false;  // to its end: a method that throws counts as not called
        std::string text;     // what a method that returns a text has returned
        int number = 0;       // the same for int and boolean
    };

    template <class... Args>
    static Result call(const std::string& className, const std::string& method, const std::string& signature,
                       const Args&... args) {
        return call(Call{className, method, signature, {Argument(args)...}});
    }
    static Result call(const Call& call);

    // Takes the calls instead of the Java machine; for tests, and for the desktop. None removes it.
    static void setRecorder(std::function<Result(const Call&)> recorder);

    // Hands the Java machine over when the library is loaded by one (a JavaVM*).
    static void setMachine(void* machine);
};

}  // namespace eng
