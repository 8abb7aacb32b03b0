/*
 * Plays one track of music and short effects through SDL_mixer. The device is opened by the first
 * sound that is played or preloaded, and a failure is remembered, so that later calls do nothing
 * until close(). Effects stay loaded in a map by file name, while the music is replaced with each
 * track. A pause by the game and a stay in the background are two separate flags, which
 * applyMusicPause() joins.
 */
#include "engine/platform/Sound.h"

#include "engine/platform/Files.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <map>

namespace eng {
namespace {

// As many effects can be heard at once; a further one is dropped while all channels are busy.
constexpr int channelCount = 32;

struct FreeMusic {
    void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
};
struct FreeChunk {
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};

// Read through a stream, since the mixer would believe a file's name about its content, and ours are all called ".mp3".
SDL_RWops* openFile(const std::string& file) {
    std::string path = Files::get().fullPath(file);
    return path.empty() ? nullptr : SDL_RWFromFile(path.c_str(), "rb");
}

}  // namespace

struct Sound::State {
    bool opened = false;
    bool silent = false;  // there is no sound card
    bool suspended = false;

    std::unique_ptr<Mix_Music, FreeMusic> music;
    bool musicPaused = false;

    std::map<std::string, std::unique_ptr<Mix_Chunk, FreeChunk>> effects;

    // The device is opened with the first sound.
    bool open() {
        if (opened || silent) return opened;
        opened = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                 Mix_OpenAudio(MIX_DEFAULT_FREQUENCY, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, 1024) == 0;
        silent = !opened;
        if (silent) SDL_Log("The game is silent: %s", SDL_GetError());
        if (opened) Mix_AllocateChannels(channelCount);
        return opened;
    }

    void applyMusicPause() const {
        if (!music) return;
        // Either reason is enough for silence. A track that the game paused before suspend()
        // therefore stays paused after restore(), and one started in the background waits.
        if (musicPaused || suspended) {
            Mix_PauseMusic();
        } else {
            Mix_ResumeMusic();
        }
    }

    Mix_Chunk* effect(const std::string& file) {
        if (!open()) return nullptr;
        auto known = effects.find(file);
        if (known != effects.end()) return known->second.get();
        SDL_RWops* stream = openFile(file);
        // The 1 makes the mixer close the stream, also when loading fails.
        Mix_Chunk* chunk = stream ? Mix_LoadWAV_RW(stream, 1) : nullptr;
        // Only a success is kept, so a file that failed is tried again the next time. The map owns
        // the chunk until close().
        if (chunk) effects[file].reset(chunk);
        return chunk;
    }
};

// Defined here because the unique_ptr needs the complete State to delete it.
Sound::Sound() : _state(std::make_unique<State>()) {}
Sound::~Sound() = default;

Sound& Sound::get() {
    static auto* sound = new Sound;
    return *sound;
}

void Sound::playMusic(const std::string& file, bool looped) {
    stopMusic();
    SDL_RWops* stream = _state->open() ? openFile(file) : nullptr;
    if (!stream) return;
    _state->music.reset(Mix_LoadMUS_RW(stream, 1));
    // -1 repeats without end, 1 plays the track once.
    if (!_state->music || Mix_PlayMusic(_state->music.get(), looped ? -1 : 1) != 0) return;
    _state->applyMusicPause();
}

void Sound::stopMusic() {
    // Freeing the music also halts it.
    _state->music.reset();
    _state->musicPaused = false;
}

void Sound::pauseMusic() {
    _state->musicPaused = true;
    _state->applyMusicPause();
}

void Sound::resumeMusic() {
    _state->musicPaused = false;
    _state->applyMusicPause();
}

// The mixer counts paused music as playing, hence the second question.
bool Sound::isMusicPlaying() const { return _state->music && Mix_PlayingMusic() && !Mix_PausedMusic(); }

void Sound::preloadEffect(const std::string& file) { _state->effect(file); }

void Sound::playEffect(const std::string& file) {
    // Effects of the background would all be heard at once on the way back.
    if (_state->suspended) return;
    if (Mix_Chunk* chunk = _state->effect(file)) Mix_PlayChannel(-1, chunk, 0);
}

void Sound::suspend() {
    _state->suspended = true;
    _state->applyMusicPause();
    // Music has no channel among these, so it is paused separately.
    if (_state->opened) Mix_Pause(-1);
}

void Sound::restore() {
    _state->suspended = false;
    _state->applyMusicPause();
    if (_state->opened) Mix_Resume(-1);
}

void Sound::close() {
    if (_state->opened) {
        stopMusic();
        // Chunks and music have to be freed while the mixer is still open.
        _state->effects.clear();
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    // With silent cleared too, the next sound tries to open the device again.
    _state->opened = _state->silent = false;
}

}  // namespace eng
