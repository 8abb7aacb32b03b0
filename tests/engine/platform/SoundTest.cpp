/*
 * Plays silent files through SDL's dummy driver and checks what the shared Sound reports and what
 * SDL_mixer counts after different orders of calls. useDriver() closes Sound, so the next sound to
 * be played opens it again with the driver named last. The files hold WAV data under .mp3 names
 * and must play all the same.
 */
#include "engine/platform/Files.h"
#include "engine/platform/Sound.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

using namespace eng;

namespace {

// Silence as a WAV file.
std::string wave(double seconds) {
    // One channel with one byte a sample, so the rate is also the number of bytes a second: 0.05
    // seconds are 400 bytes.
    const uint32_t rate = 8000, size = static_cast<uint32_t>(rate * seconds);
    // Takes the low bytes as they lie in memory, which is the order WAV wants on a little-endian
    // machine.
    auto number = [](uint32_t value, size_t bytes) { return std::string(reinterpret_cast<char*>(&value), bytes); };
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(rate, 4) +
           number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) + std::string(size, '\x80');
}

class SoundTest : public testing::Test {
protected:
    SoundTest() {
        folder.write("long.mp3", wave(60));
        folder.write("short.mp3", wave(0.05));
        folder.write("broken.mp3", "no sound at all");
        useDriver("dummy");
    }
    // Ends the sound before the folder is removed, and leaves a working driver to the next test.
    ~SoundTest() override { useDriver("dummy"); }

    void useDriver(const char* name) {
        sound.close();
        setenv("SDL_AUDIODRIVER", name, 1);
    }

    TemporaryFolder folder;
    Sound& sound = Sound::get();
    std::string lasting = folder.path + "long.mp3", brief = folder.path + "short.mp3";
};

TEST_F(SoundTest, MusicPlaysOnceOrLooped) {
    sound.playMusic(brief, true);
    // Six times the length of the file, so only a loop can still be playing.
    SDL_Delay(300);
    EXPECT_TRUE(sound.isMusicPlaying());
    sound.playMusic(brief, false);
    EXPECT_TRUE(sound.isMusicPlaying());
    for (int i = 0; i < 100 && sound.isMusicPlaying(); ++i) SDL_Delay(50);
    EXPECT_FALSE(sound.isMusicPlaying());

    for (auto file : {"missing.mp3", "broken.mp3"}) {
        // Something must be playing here, to show that a file that fails also ends the music
        // before it.
        sound.playMusic(lasting);
        sound.playMusic(folder.path + file);
        EXPECT_FALSE(sound.isMusicPlaying()) << file;
        sound.playEffect(folder.path + file);
        EXPECT_EQ(Mix_Playing(-1), 0) << file;
    }
}

// What the game asks for while it is in the background counts afterwards; effects are over by then.
TEST_F(SoundTest, TheForegroundRestoresWhatWasPlaying) {
    const struct {
        const char* steps;  // p pause, r resume, s suspend, f foreground, n new music and effect, x stop
        bool music;
        int effects;
    } cases[] = {{"s", false, 0},   {"sf", true, 1},   {"ssf", true, 1}, {"psf", false, 1}, {"spf", false, 1}, {"psrf", true, 1},
                 {"psr", false, 0}, {"psfr", true, 1}, {"sn", false, 0}, {"snf", true, 1},  {"sxf", false, 1}, {"pn", true, 2}};
    for (const auto& each : cases) {
        sound.playMusic(lasting);
        sound.playEffect(lasting);
        for (const char* step = each.steps; *step; ++step) {
            if (*step == 'p') sound.pauseMusic();
            if (*step == 'r') sound.resumeMusic();
            if (*step == 's') sound.suspend();
            if (*step == 'f') sound.restore();
            if (*step == 'n') sound.playMusic(lasting), sound.playEffect(lasting);
            if (*step == 'x') sound.stopMusic();
        }
        EXPECT_EQ(sound.isMusicPlaying(), each.music) << each.steps;
        // Mix_Playing counts paused channels too, so the difference is the effects that are
        // running. In "pn" the pause leaves the first effect alone and the new one joins it: 2. In
        // "snf" the new effect is dropped and the first goes on: 1.
        EXPECT_EQ(Mix_Playing(-1) - Mix_Paused(-1), each.effects) << each.steps;
        // Leaves the background and empties the channels, so that the next case counts from zero.
        sound.restore();
        Mix_HaltChannel(-1);
    }
}

TEST_F(SoundTest, WithoutASoundCardItSaysSoOnce) {
    useDriver("none");
    int messages = 0;
    SDL_LogOutputFunction log;
    void* user;
    SDL_LogGetOutputFunction(&log, &user);
    auto count = [](void* messages, int, SDL_LogPriority, const char*) { ++*static_cast<int*>(messages); };
    SDL_LogSetOutputFunction(count, &messages);
    sound.playMusic(lasting);
    sound.suspend();
    sound.restore();
    sound.playEffect(lasting);
    SDL_LogSetOutputFunction(log, user);
    EXPECT_FALSE(sound.isMusicPlaying());
    EXPECT_EQ(messages, 1);

    useDriver("dummy");
    sound.playMusic(lasting);
    EXPECT_TRUE(sound.isMusicPlaying());
}

}  // namespace
