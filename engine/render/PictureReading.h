#pragma once

#include "engine/render/Image.h"

#include <atomic>
#include <functional>
#include <future>
#include <memory>

namespace eng {

// A picture file that other threads read and decode while the game goes on. It is named by its full path, since the search
// folders belong to the main thread.
class PictureReading {
public:
    using Reading = std::shared_ptr<PictureReading>;

    // One that everybody has given up by its turn is not read. In any case, done is then called on the main thread.
    static Reading begin(const std::string& file, std::function<void()> done);
    // For benchmarks: nothing is being read.
    static bool isIdle();

    // Waits for the picture, or reads it here when nobody has come to it yet. Only once.
    Image take();

private:
    explicit PictureReading(const std::string& file, std::function<void()> done) : _file(file), _done(std::move(done)) {}
    static void work();
    void read();

    const std::string _file;
    const std::function<void()> _done;
    std::atomic_flag _isBegun;
    std::promise<Image> _image;
};

}  // namespace eng
