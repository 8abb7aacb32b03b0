#pragma once

#include <string>

// The game's music and sound effects, by file name, behind the player's two switches. Both are off until sInit has read them.
class XSoundEngine {
public:
    static void sInit();

    static std::string getSoundPath(const std::string& name);
    static void playBGM(const std::string& name, bool loop);
    static void playEffect(const std::string& name);
    static void preLoadBGM(const std::string& name);
    static void preLoadEffect(const std::string& name);
    static void stopBGM();
    static void pauseBGM();
    static void resume();

    // Stored at once. Neither starts or stops what is playing.
    static void setEnableBGM(bool enabled);
    static void setEnableEffect(bool enabled);
    static bool getCanPlayBGM();
    static bool getCanPlayEFF();
};
