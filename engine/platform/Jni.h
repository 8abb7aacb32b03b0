// For the functions that the Java shell calls. They run on a thread of Java's choice, so they take their texts over and
// leave the rest to the main thread:
//
//     extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_…(JNIEnv* env, jclass, jstring result) {
//         runOnMainThread([text = textFromJava(env, result)] { … });
//     }
#pragma once

#include "engine/time/MainQueue.h"

#include <jni.h>

#include <string>
#include <string_view>

namespace eng {

// Java hands texts over in UTF-16. What is invalid on either side becomes U+FFFD.
std::string textFromJava(JNIEnv* env, jstring text);
jstring textToJava(JNIEnv* env, std::string_view text);

}  // namespace eng
