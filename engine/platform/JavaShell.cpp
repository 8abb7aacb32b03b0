/*
 * Calls static Java methods through JNI and converts texts between UTF-8 and UTF-16.
 * JavaShell::call() hands a call to the recorder if one is set; otherwise it opens a frame for
 * local references and lets callJava() convert the arguments, compare them with the signature and
 * choose the JNI function by the return type. Back in call(), a pending exception is cleared and
 * empties the result before the frame is closed. Until setMachine() has stored a machine, calls
 * without a recorder give an empty result.
 */
#include "engine/platform/JavaShell.h"

#include "engine/platform/Jni.h"

#include <SDL.h>
#include <utf8.h>

#include <iterator>

namespace eng {
namespace {

constexpr const char* textType = "Ljava/lang/String;";

JavaVM* javaMachine = nullptr;
std::function<JavaShell::Result(const JavaShell::Call&)>& recorder() {
    static auto* function = new std::function<JavaShell::Result(const JavaShell::Call&)>;
    return *function;
}

// Turns one argument into a jvalue and appends its type to types, so visiting the arguments in
// order spells the parameter list: a text, an int and a bool give "Ljava/lang/String;IZ".
struct JavaArgument {
    JNIEnv* env;
    std::string& types;

    jvalue operator()(const std::string& text) const {
        types += textType;
        return {.l = textToJava(env, text)};
    }
    jvalue operator()(int number) const {
        types += 'I';
        return {.i = number};
    }
    jvalue operator()(bool flag) const {
        types += 'Z';
        return {.z = flag};
    }
    jvalue operator()(float number) const {
        types += 'F';
        return {.f = number};
    }
};

// Makes the call when all of it fits. A Java exception may be left behind.
JavaShell::Result callJava(JNIEnv* env, const JavaShell::Call& call) {
    std::string types;
    std::vector<jvalue> arguments;
    for (const auto& argument : call.arguments) arguments.push_back(std::visit(JavaArgument{env, types}, argument));
    // Java takes the arguments on trust, and would crash over a number in the place of a text.
    if (!call.signature.starts_with("(" + types + ")")) {
        SDL_Log("%s%s is called with (%s).", call.method.c_str(), call.signature.c_str(), types.c_str());
        return {};
    }
    // The 2 stands for the brackets: with "(I)Z", types is "I", and the return type "Z" starts at
    // position 3.
    std::string returned = call.signature.substr(types.size() + 2);

    // Some channels write their classes with dots.
    std::string className = call.className;
    std::replace(className.begin(), className.end(), '.', '/');
    jclass type = env->FindClass(className.c_str());
    jmethodID method = type ? env->GetStaticMethodID(type, call.method.c_str(), call.signature.c_str()) : nullptr;
    if (!method) return {};

    JavaShell::Result result;
    // Set before the call, so that call() prints the exception of a method that throws, but not
    // that of a missing class or method.
    result.called = true;
    if (returned == "V") {
        env->CallStaticVoidMethodA(type, method, arguments.data());
    } else if (returned == "I") {
        result.number = env->CallStaticIntMethodA(type, method, arguments.data());
    } else if (returned == "Z") {
        result.number = env->CallStaticBooleanMethodA(type, method, arguments.data());
    } else if (returned == textType) {
        jobject text = env->CallStaticObjectMethodA(type, method, arguments.data());
        // JNI does not allow the string functions while an exception is pending.
        if (!env->ExceptionCheck()) result.text = textFromJava(env, static_cast<jstring>(text));
    } else {
        // For another return type, such as "J", the method is not run, and the result says so.
        return {};
    }
    return result;
}

}  // namespace

std::string textFromJava(JNIEnv* env, jstring text) {
    if (!text) return {};
    std::vector<jchar> units(static_cast<size_t>(env->GetStringLength(text)));
    env->GetStringRegion(text, 0, static_cast<jsize>(units.size()), units.data());
    std::string result;
    for (size_t i = 0; i < units.size(); ++i) {
        uint32_t letter = units[i];
        bool paired = (letter & 0xFC00) == 0xD800 && i + 1 < units.size() && (units[i + 1] & 0xFC00) == 0xDC00;
        if (paired) {
            // Each half carries ten bits: 0xD83D and 0xDE00 give 0x10000 + 0xF400 + 0x200 =
            // 0x1F600. The ++i skips the second half.
            letter = 0x10000 + ((letter & 0x3FF) << 10) + (units[++i] & 0x3FF);
        } else if ((letter & 0xF800) == 0xD800) {
            // Half a pair on its own is no letter, and utf8::append() would throw for it.
            letter = 0xFFFD;
        }
        utf8::append(letter, std::back_inserter(result));
    }
    return result;
}

jstring textToJava(JNIEnv* env, std::string_view text) {
    std::string valid;
    // utf8to16() throws on invalid input, so that is replaced first.
    utf8::replace_invalid(text.begin(), text.end(), std::back_inserter(valid));
    std::vector<jchar> units;
    utf8::utf8to16(valid.begin(), valid.end(), std::back_inserter(units));
    return env->NewString(units.data(), static_cast<jsize>(units.size()));
}

JavaShell::Result JavaShell::call(const Call& call) {
    if (recorder()) return recorder()(call);
    JNIEnv* env = nullptr;
    // GetEnv() fails on a thread that is not attached to the Java machine.
    if (!javaMachine || javaMachine->GetEnv(reinterpret_cast<void**>(&env), JNI_VERSION_1_6) != JNI_OK) return {};

    // The main thread never returns to Java, which would drop what a call leaves behind only then.
    if (env->PushLocalFrame(static_cast<jint>(call.arguments.size()) + 8) != 0) {
        env->ExceptionClear();
        return {};
    }
    Result result = callJava(env, call);
    if (env->ExceptionCheck()) {
        if (result.called) env->ExceptionDescribe();
        env->ExceptionClear();
        result = {};
    }
    // Frees the texts and the class that the call has used. A returned text has been copied into
    // result by now.
    env->PopLocalFrame(nullptr);
    return result;
}

void JavaShell::setRecorder(std::function<Result(const Call&)> function) { recorder() = std::move(function); }

void JavaShell::setMachine(void* machine) { javaMachine = static_cast<JavaVM*>(machine); }

}  // namespace eng

// Called by the Java machine that loads the library.
extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    eng::JavaShell::setMachine(machine);
    return JNI_VERSION_1_6;
}
