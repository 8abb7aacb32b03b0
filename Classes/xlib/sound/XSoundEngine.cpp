/*
 * Puts the player's two switches in front of the platform's sound player. sInit copies the stored
 * switches into two file-wide flags, and the play calls look at those before a name is turned into
 * a path. stopBGM asks no switch, so it also ends music that was still playing when the switch
 * went off.
 */
#include "xlib/sound/XSoundEngine.h"

#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/config/XGameConfig.h"

static bool s_musicOn = false, s_effectsOn = false;

// Flushes with each change rather than leaving it to a later write.
static void store(const char* key, bool enabled) {
    Settings::get().setBool(key, enabled);
    Settings::get().flush();
}

void XSoundEngine::sInit() {
    // The second argument counts while nothing is stored yet: music is on then.
    s_musicOn = Settings::get().getBool(XGameConfig::UD_KEY_SOUNDBGM, true);
    s_effectsOn = Settings::get().getBool(XGameConfig::UD_KEY_SOUNDEFF, true);
}

std::string XSoundEngine::getSoundPath(const std::string& name) {
    return XLBundle::sharedBundleForDir(XLBundleDir::Sound)->fullPathWithName(name);
}

void XSoundEngine::playBGM(const std::string& name, bool loop) {
    if (s_musicOn) Sound::get().playMusic(getSoundPath(name), loop);
}

void XSoundEngine::playEffect(const std::string& name) {
    if (s_effectsOn) Sound::get().playEffect(getSoundPath(name));
}

void XSoundEngine::preLoadBGM(const std::string&) {
    // Music is streamed: there is nothing to load beforehand.
}

void XSoundEngine::preLoadEffect(const std::string& name) { Sound::get().preloadEffect(getSoundPath(name)); }

void XSoundEngine::stopBGM() { Sound::get().stopMusic(); }

void XSoundEngine::pauseBGM() {
    if (s_musicOn) Sound::get().pauseMusic();
}

void XSoundEngine::resume() {
    if (s_musicOn) Sound::get().resumeMusic();
}

// The assignment inside the argument sets the flag and hands on the same value, so both agree.
void XSoundEngine::setEnableBGM(bool enabled) { store(XGameConfig::UD_KEY_SOUNDBGM, s_musicOn = enabled); }

void XSoundEngine::setEnableEffect(bool enabled) { store(XGameConfig::UD_KEY_SOUNDEFF, s_effectsOn = enabled); }

bool XSoundEngine::getCanPlayBGM() { return s_musicOn; }

bool XSoundEngine::getCanPlayEFF() { return s_effectsOn; }
