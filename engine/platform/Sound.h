#pragma once

#include <memory>
#include <string>

namespace eng {

// One track of music and any number of effects, by file name. A missing file, or a machine without sound, is silent.
class Sound {
public:
    static Sound& get();

    void playMusic(const std::string& file, bool looped = true);
    void stopMusic();
    void pauseMusic();
    void resumeMusic();
    bool isMusicPlaying() const;

    void preloadEffect(const std::string& file);
    void playEffect(const std::string& file);

    // Around a stay in the background: what was playing goes on afterwards, and nothing else.
    void suspend();
    void restore();
    void close();

private:
    Sound();
    ~Sound();
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace eng
