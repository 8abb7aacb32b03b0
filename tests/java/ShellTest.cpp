// The native methods of ShellTest.java.
#include "engine/platform/JavaShell.h"
#include "engine/platform/Jni.h"

using namespace eng;

namespace {
// JNI writes class names with slashes instead of dots.
constexpr const char* testClass = "com/velmora/wq3/ShellTest";
}

extern "C" {

// Null tells Java that no call took place, which an empty text could not.
JNIEXPORT jstring JNICALL Java_com_velmora_wq3_ShellTest_callWithText(JNIEnv* env, jclass, jstring className, jstring method,
                                                                      jstring signature, jstring text) {
    auto result = JavaShell::call(textFromJava(env, className), textFromJava(env, method), textFromJava(env, signature),
                                  textFromJava(env, text));
    return result.called ? textToJava(env, result.text) : nullptr;
}

// The signature passed in must fit a text, an int, a boolean and a float, in this order.
JNIEXPORT jint JNICALL Java_com_velmora_wq3_ShellTest_callWithAll(JNIEnv* env, jclass, jstring method, jstring signature) {
    return JavaShell::call(testClass, textFromJava(env, method), textFromJava(env, signature), "ab", 2, true, 0.5f).number;
}

// The text is copied while the queued work is created, because env and the jstring may not be used
// after this native has returned.
JNIEXPORT void JNICALL Java_com_velmora_wq3_ShellTest_report(JNIEnv* env, jclass, jstring text) {
    runOnMainThread([text = textFromJava(env, text)] { JavaShell::call(testClass, "arrived", "(Ljava/lang/String;)V", text); });
}

// Runs what report() has queued.
JNIEXPORT void JNICALL Java_com_velmora_wq3_ShellTest_runFrame(JNIEnv*, jclass) { runMainQueue(); }
}
