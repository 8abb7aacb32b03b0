/*
 * Tests two ways of passing calls on: notifications, which reach their observers within post, and
 * the main queue, which keeps work until runMainQueue is called. Both are shared by the whole
 * program, and both are changed here from inside the calls they make.
 */
#include "engine/time/MainQueue.h"
#include "engine/time/Notifications.h"

#include <gtest/gtest.h>

#include <thread>

using namespace eng;

namespace {

struct Listener : Ref {
    std::function<void()> onHeard;
    // Bare pointers that keep nothing alive. Once the second listener is destroyed, only the size
    // of this list is checked.
    std::vector<Ref*> heard;
    void hear(Ref* object) {
        heard.push_back(object);
        if (onHeard) onHeard();
    }
    void hearOnly(Ref*) { heard.push_back(this); }
};

TEST(Notifications, ReachObserversAtOnce) {
    auto& notifications = Notifications::get();
    auto first = RefPtr<Listener>::adopt(new Listener), second = RefPtr<Listener>::adopt(new Listener);
    notifications.addObserver(first.get(), &Listener::hearOnly, "bought");
    notifications.addObserver(first.get(), &Listener::hear, "bought");  // in place of the other
    notifications.addObserver(second.get(), &Listener::hear, "bought");
    notifications.addObserver(second.get(), &Listener::hear, "sold");
    notifications.post("bought", second);
    notifications.post("lost");
    // Had hearOnly stayed registered, first would have recorded itself too. The same observer and
    // name hold one method, the latest.
    EXPECT_EQ(first->heard, std::vector<Ref*>{second});
    EXPECT_EQ(second->heard, std::vector<Ref*>{second});

    // The first one removes itself, destroys the second, and adds a third that is told only next time.
    auto third = RefPtr<Listener>::adopt(new Listener);
    first->onHeard = [&] {
        notifications.removeObserver(first, "bought");
        second = nullptr;
        notifications.addObserver(third.get(), &Listener::hear, "bought");
    };
    // The first hears this before its removal counts, which makes two. The second is gone by its
    // turn and must be skipped.
    notifications.post("bought");
    EXPECT_EQ(first->heard.size(), 2u);
    EXPECT_TRUE(third->heard.empty());
    notifications.post("bought");
    EXPECT_EQ(first->heard.size(), 2u);
    EXPECT_EQ(third->heard.size(), 1u);
    notifications.removeObserver(third, "bought");
    notifications.post("bought");
    EXPECT_EQ(third->heard.size(), 1u);
}

TEST(MainQueue, RunsWorkOfOtherThreadsHere) {
    std::vector<std::thread::id> ran;
    std::thread([&] {
        runOnMainThread([&] {
            ran.push_back(std::this_thread::get_id());
            // Queued while the queue is running, so it waits for the next runMainQueue instead of
            // lengthening this one.
            runOnMainThread([&] { ran.push_back({}); });
        });
    }).join();
    // The thread has been joined, so its work is surely queued, and reading the list here races
    // with nothing.
    EXPECT_TRUE(ran.empty());
    runMainQueue();
    EXPECT_EQ(ran, std::vector{std::this_thread::get_id()});
    runMainQueue();
    EXPECT_EQ(ran.size(), 2u);
}

}  // namespace
