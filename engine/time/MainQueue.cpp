#include "engine/time/MainQueue.h"

#include <mutex>
#include <utility>
#include <vector>

namespace eng {

namespace {

struct Queue {
    std::mutex mutex;
    std::vector<std::function<void()>> work;
};

// Never destroyed: threads may still hand over work while the process ends.
Queue& queue() {
    static auto* instance = new Queue;
    return *instance;
}

}  // namespace

void runOnMainThread(std::function<void()> work) {
    if (!work) return;
    std::lock_guard lock(queue().mutex);
    queue().work.push_back(std::move(work));
}

void runMainQueue() {
    std::vector<std::function<void()>> work;
    {
        std::lock_guard lock(queue().mutex);
        work.swap(queue().work);
    }
    for (auto& task : work) task();
}

}  // namespace eng
