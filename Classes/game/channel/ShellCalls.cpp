// What the shell asks of the game, whichever channel it belongs to.
#include "engine/platform/Jni.h"
#include "engine/scene/Stage.h"
#include "game/world/XWorld.h"

// The shell's own pause: one of a channel's SDK neither adds to it nor ends it.
static const char shellPaused = 0;

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_ChannelUtil_gamePause(JNIEnv*, jclass) {
    runOnMainThread([] { Stage::get().pause(&shellPaused); });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_ChannelUtil_gameResume(JNIEnv*, jclass) {
    runOnMainThread([] { Stage::get().resume(&shellPaused); });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_wq3_endDirectorJNI(JNIEnv*, jobject) {
    runOnMainThread([] { Stage::get().quit(); });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_wq3_backToCoverJNI(JNIEnv*, jobject) {
    runOnMainThread([] { XWorld::sharedWorld()->replaceScene(XSceneType::Cover); });
}
