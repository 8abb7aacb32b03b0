/*
 * Checks how long counted objects live and what the containers do with them. Probes count their
 * own deaths in an int of the test, which outlives them, so a test can tell a kept object from a
 * destroyed one. Objects from create() stay in the pool until it is drained, and tests drain it to
 * see what the other owners keep.
 */
#include "engine/base/Containers.h"

#include <gtest/gtest.h>

#include <chrono>

using namespace eng;

namespace {

struct Probe : Ref {
    explicit Probe(int& deaths) : deaths(deaths) {}
    ~Probe() override {
        // What a destructor does with itself must not destroy it again.
        RefPtr<Probe> self(this);
        ++deaths;
    }
    int& deaths;
};

TEST(Ref, DiesOnceAndEmptiesItsHandles) {
    int deaths = 0;
    WeakPtr<Probe> handle;
    {
        auto probe = RefPtr<Probe>::adopt(new Probe(deaths));
        handle = probe.get();
        // The second handle goes out of scope before the check below, so one handle can leave
        // while the other still has to be emptied.
        WeakPtr<Probe> second = handle;
        EXPECT_EQ(handle.get(), probe.get());
    }
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(handle.get(), nullptr);
}

TEST(Ref, PoolKeepsUntilDrained) {
    int deaths = 0;
    autorelease(new Probe(deaths));
    EXPECT_EQ(deaths, 0);
    drainPool();
    EXPECT_EQ(deaths, 1);
}

TEST(Ref, HasToBeTheFirstBase) {
    struct Named {
        virtual ~Named() = default;
    };
    // With Named in front, the Ref part does not begin where the object begins. Both ways of
    // making an object must end the program and name the class.
    struct RefComesSecond : Named, Ref {
        bool init() { return true; }
    };
    EXPECT_DEATH(make<RefComesSecond>(), "RefComesSecond");
    EXPECT_DEATH(makeWith<RefComesSecond>(&RefComesSecond::init), "RefComesSecond");
}

TEST(Array, RetainsAndFindsByIdentity) {
    auto array = RefPtr<Array>::adopt(new Array);
    auto* text = String::create("a");
    array->addObject(text);
    array->addObject(nullptr);
    // An index past the end appends. The null before it was skipped, so the count is 2.
    array->insertObject(String::create("a"), 99);
    EXPECT_EQ(array->count(), 2);
    EXPECT_EQ(array->indexOfObject(text), 0);
    EXPECT_EQ(array->indexOfObject(array), Array::invalidIndex);
    EXPECT_EQ(array->objectAtIndex(2), nullptr);
    EXPECT_EQ(array->at<Array>(0), nullptr);
    // The array grows while it is its own source. It must add the 2 objects it had, not run after
    // its own end.
    array->addObjectsFromArray(array);
    EXPECT_EQ(array->count(), 4);
    drainPool();
    EXPECT_EQ(array->at<String>(0)->getText(), "a");
}

TEST(Dictionary, KeepsOrderAndLaterValues) {
    auto dictionary = RefPtr<Dictionary>::adopt(new Dictionary);
    // Numbers and texts name the same keys: 7 is set as a number and removed below by a null value
    // for "7". Of 40 entries, 38 remain. The new value for 3 keeps its old place, and with 5 gone
    // the sixth entry is 6.
    for (int i = 0; i < 40; ++i) dictionary->setObject(String::create(std::to_string(i)), i);
    dictionary->setObject(String::create("later"), 3);
    dictionary->removeObjectForKey(5);
    dictionary->setObject(nullptr, "7");
    EXPECT_EQ(dictionary->count(), 38);
    EXPECT_EQ(dictionary->at<String>(3)->getText(), "later");
    EXPECT_EQ(dictionary->at<String>("39")->getText(), "39");
    EXPECT_EQ(dictionary->objectForKey("5"), nullptr);
    EXPECT_EQ(std::next(dictionary->begin(), 3)->key, "3");
    EXPECT_EQ(std::next(dictionary->begin(), 5)->key, "6");
    drainPool();
}

TEST(Dictionary, ALargeOneIsEmptiedInNoTime) {
    auto dictionary = RefPtr<Dictionary>::adopt(new Dictionary);
    const int count = 20000;
    // The dictionary holds itself 20000 times, so it can only die once all entries are out again.
    for (int i = 0; i < count; ++i) dictionary->setObject(dictionary, i);
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < count; i += 2) dictionary->removeObjectForKey(i);
    EXPECT_EQ(dictionary->count(), count / 2);
    // With the even keys gone, entry 7 has the key 2 * 7 + 1 = 15.
    EXPECT_EQ(std::next(dictionary->begin(), 7)->key, "15");
    for (int i = 1; i < count; i += 2) dictionary->removeObjectForKey(i);
    EXPECT_TRUE(dictionary->empty());
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
}

}  // namespace
