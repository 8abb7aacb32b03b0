// What the shell asks of the game, and what the SDKs report through it.
#include "engine/platform/Jni.h"
#include "engine/scene/Stage.h"
#include "game/channel/AndroidChannels.h"
#include "game/channel/StoreChannels.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/world/XWorld.h"

// The shell's own pause: one of a channel's SDK neither adds to it nor ends it.
static const char shellPaused = 0;

// Java may call from a thread of its own, so the stage is touched only in the task handed to the
// main thread. The address of shellPaused is the key of this pause; its value plays no part.
extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_ChannelUtil_gamePause(JNIEnv*, jclass) {
    runOnMainThread([] { Stage::get().pause(&shellPaused); });
}

// Must pass the same key as gamePause above, since a resume with another key would leave that
// pause standing.
extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_ChannelUtil_gameResume(JNIEnv*, jclass) {
    runOnMainThread([] { Stage::get().resume(&shellPaused); });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_wq3_endDirectorJNI(JNIEnv*, jobject) {
    runOnMainThread([] { Stage::get().quit(); });
}

// The native methods of the activity class take a jobject, as they belong to an instance; the
// static ones of the channel classes take a jclass.
extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_wq3_backToCoverJNI(JNIEnv*, jobject) {
    runOnMainThread([] { XWorld::sharedWorld()->replaceScene(XSceneType::Cover); });
}

// ---------------------------------------------------------------- results as JSON

// A native method of a channel's class, which hands its text to a member of the utility.
#define RESULT(JavaClass, method, Util, member)                                                                                  \
    extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_##JavaClass##_##method(JNIEnv* env, jclass, jstring result) { \
        runOnMainThread([text = textFromJava(env, result)] { Util::sharedUtil()->member(text); });                               \
    }
// RESULT copies the text in the capture list, while still on the calling thread: env belongs to
// that thread, and the jstring is valid only until the native method returns. The task on the main
// thread must therefore never hold either of them.
#define LOGIN_AND_PAYMENT(JavaClass, Util)                           \
    RESULT(JavaClass, showLoginFinishedJNI, Util, showLoginFinished) \
    RESULT(JavaClass, showPayFinishedJNI, Util, payFinished)

// The first argument becomes part of the exported name and must match the last step of the
// channel's javaClass. A misspelt one still compiles, but Java throws UnsatisfiedLinkError when it
// calls the method.
LOGIN_AND_PAYMENT(ChannelAndroid91Util, XChannel91AndroidUtil)
LOGIN_AND_PAYMENT(BaoRuanUtil, XChannelBaoRuanUtil)
LOGIN_AND_PAYMENT(DownjoyUtil, XChannelDownjoyUtil)
LOGIN_AND_PAYMENT(WanKeUtil, XChannelWanKeUtil)
LOGIN_AND_PAYMENT(XiaoMiUtil, XChannelXiaoMiUtil)
LOGIN_AND_PAYMENT(HiApkUtil, XChannelHiApkUtil)
LOGIN_AND_PAYMENT(DuoKuUtil, XChannelDuoKuUtil)
LOGIN_AND_PAYMENT(WanDouJiaUtil, XChannelWanDouJiaUtil)
RESULT(GooglePlayUtil, requestFinishedJNI, XChannelGooglePlayUtil, requestFinished)
RESULT(AmazonUtil, requestFinishedJNI, XChannelAmazonUtil, requestFinished)
RESULT(ChannelAndroid91Util, enterUserCenterFinishedJNI, XChannel91AndroidUtil, enterUserFinished)

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_ChannelAndroid91Util_gameResumeJNI(JNIEnv*, jclass) {
    // A second way out of the pause of enterUserCenter(), without a result text. It works because
    // gamePause() and gameResume() both use the utility itself as the key.
    runOnMainThread([] { XChannel91AndroidUtil::sharedUtil()->gameResume(); });
}

// Nothing waits for these two: their servers tell the game's.
extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_AliPayUtil_requestFinishedJNI(JNIEnv*, jclass, jstring) {}
// The empty bodies are needed: a Java call to a native method without an implementation throws
// UnsatisfiedLinkError.
extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_DomesticUtil_requestFinishedJNI(JNIEnv*, jclass, jstring) {}

// ---------------------------------------------------------------- results as single values

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_uc_wq3_loginUCFinishedJNI(JNIEnv* env, jclass, jint code, jstring message,
                                                                                 jstring sid) {
    // Both strings are copied before the change of thread, for the same reason as in RESULT; the
    // code is a plain number and can be captured as it is.
    runOnMainThread([code, message = textFromJava(env, message), sid = textFromJava(env, sid)] {
        XChannelUCUtil::sharedUtil()->loginFinished(code, message, sid);
    });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_uc_wq3_enterUserCenterFinishedJNI(JNIEnv*, jclass, jint, jstring) {
    // Code and message are dropped, so the utility learns only that the visit is over.
    runOnMainThread([] { XChannelUCUtil::sharedUtil()->enterUserCenterFinished(); });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_uc_wq3_showPaySuccessedJNI(JNIEnv*, jclass, jstring, jfloat, jint,
                                                                                  jstring) {
    // Nothing of the order is passed on, neither its sum nor its texts.
    runOnMainThread([] { XChannelUCUtil::sharedUtil()->showPaySuccessed(); });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_uc_wq3_showPayFailedJNI(JNIEnv* env, jclass, jint, jstring message) {
    // Only the message goes on; the numeric code is dropped.
    runOnMainThread([message = textFromJava(env, message)] { XChannelUCUtil::sharedUtil()->showPayFailed(message); });
}
