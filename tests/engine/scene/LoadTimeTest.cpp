#include "engine/engine.h"

#include <gtest/gtest.h>
#include <malloc.h>

namespace {

struct Trace {
    const char* name;
    size_t bytesLeft;
};

template <class T>
Trace buildAndDestroy(const char* name) {
    (new T)->release();  // the heap counts what it keeps for the next one as used
    size_t before = mallinfo2().uordblks;
    (new T)->release();
    return {name, mallinfo2().uordblks - before};
}

// While the library loads, its registry builds one object of every class: there is no window, no frame and no main yet.
const Trace traces[] = {
    buildAndDestroy<Node>("node"),
    buildAndDestroy<Scene>("scene"),
    buildAndDestroy<Layer>("layer"),
    buildAndDestroy<ColorLayer>("colour layer"),
    buildAndDestroy<Sprite>("sprite"),
    buildAndDestroy<ProgressTimer>("progress timer"),
    buildAndDestroy<Label>("label"),
    buildAndDestroy<TextField>("text field"),
    buildAndDestroy<Menu>("menu"),
    buildAndDestroy<MenuItem>("menu item"),
    buildAndDestroy<ImageItem>("image item"),
    buildAndDestroy<ScrollView>("scroll view"),
    buildAndDestroy<Sequence>("action"),
};

TEST(LoadTime, ObjectsLeaveNothingBehind) {
    for (const Trace& trace : traces) EXPECT_EQ(trace.bytesLeft, 0u) << trace.name;
}

}  // namespace
