/*
 * Reads pictures on a few detached threads that share one queue under a mutex. begin() queues a
 * reading and may start a thread; a thread takes readings from the front until none wait, then
 * ends. A flag in the reading decides whether a thread or take() loads the file, and a promise
 * carries the image across.
 */
#include "engine/render/PictureReading.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/time/MainQueue.h"

#include <deque>
#include <mutex>
#include <system_error>
#include <thread>

namespace eng {

namespace {

struct Queue {
    std::mutex mutex;
    std::deque<PictureReading::Reading> waiting;
    unsigned threads = 0;
};

// Never destroyed: threads may still read while the process ends.
Queue& queue() {
    static auto* instance = new Queue;
    return *instance;
}

}  // namespace

PictureReading::Reading PictureReading::begin(const std::string& file, std::function<void()> done) {
    // Between 1 and 4 threads: 4 cores give 3, 16 give 4, and an unknown number, reported as 0,
    // gives 1.
    static const unsigned mostThreads = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
    Reading reading(new PictureReading(file, std::move(done)));
    std::lock_guard lock(queue().mutex);
    queue().waiting.push_back(reading);
    if (queue().threads < mostThreads) {
        try {
            // The lock is still held, so the new thread cannot lower the count before it has been
            // raised.
            std::thread(work).detach();
            ++queue().threads;
        } catch (const std::system_error&) {
            // The system has none to spare. Whoever needs the picture reads it, unless a later one finds a thread for all.
        }
    }
    return reading;
}

bool PictureReading::isIdle() {
    std::lock_guard lock(queue().mutex);
    return queue().threads == 0;
}

void PictureReading::work() {
    for (;;) {
        Reading next;
        {
            std::lock_guard lock(queue().mutex);
            if (queue().waiting.empty()) {
                // Counted down under the same lock that found the queue empty, so begin() cannot
                // leave a reading to a thread that is about to end.
                --queue().threads;
                return;
            }
            next = std::move(queue().waiting.front());
            queue().waiting.pop_front();
        }
        if (next.use_count() > 1) next->read();
        runOnMainThread(next->_done);
    }
}

void PictureReading::read() {
    if (!_isBegun.test_and_set()) _image.set_value(Image::load(_file));
}

Image PictureReading::take() {
    read();
    // The clock starts after read(), so what is measured is the wait for another thread and not a
    // load done here.
    const auto start = std::chrono::steady_clock::now();
    Image image = _image.get_future().get();
    Stage::get().getRenderer().countWaiting(std::chrono::steady_clock::now() - start);
    return image;
}

}  // namespace eng
