/*
 * Checks that a cache makes an object once per key and drops it when nobody else holds it. The
 * subclass counts how often it is asked to make something, and drainPool stands for the end of a
 * frame.
 */
#include "xlib/util/XLCache.h"

#include <gtest/gtest.h>

namespace {

struct Names : XLCache {
    int made = 0;
    Ref* createObjectForKey(const std::string& key) override {
        ++made;
        return key == "none" ? nullptr : String::create(key);
    }
    Ref* createObjectForKey(int key) override { return createObjectForKey(std::to_string(key)); }
    const char* getCacheName() override { return "Names"; }
    bool isIntKey() override { return false; }
};

TEST(Cache, MakesOnceAndSweepsWhatNobodyHolds) {
    Names* cache = shared<Names>();
    EXPECT_EQ(cache->objectForKey("a"), cache->objectForKey("a"));
    EXPECT_EQ(cache->objectForKey(5), cache->objectForKey(5));
    EXPECT_EQ(cache->made, 2);
    EXPECT_EQ(cache->objectForKey("none"), nullptr);
    EXPECT_EQ(cache->objectForKey("none"), nullptr);
    // A null result is not kept, so "none" is made twice: a, 5, none, none.
    EXPECT_EQ(cache->made, 4);

    RefPtr<Ref> held = cache->objectForKey("a");
    WeakPtr<Ref> unused = cache->objectForKey(5);
    XLCache::removeAllSharedCachesUnusedObject();
    EXPECT_TRUE(unused) << "in use until the frame ends";
    // The pool still holds the object of key 5, so the sweep before this could not drop it.
    drainPool();
    XLCache::removeAllSharedCachesUnusedObject();
    EXPECT_FALSE(unused);
    EXPECT_EQ(cache->objectForKey("a"), held);

    cache->removeObjectForKey("a");
    EXPECT_NE(cache->objectForKey("a"), held);
    drainPool();
}

}  // namespace
