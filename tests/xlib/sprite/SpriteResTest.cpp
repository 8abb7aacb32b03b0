/*
 * Checks how picture resources are found and parsed. The support object turns a number and a
 * resource name into a graph, the cache hands out one resource for a name and folder, and
 * createWithName loads a file directly. The first two tests read the game's assets, while the last
 * writes small binary files of its own to try damaged ones.
 */
#include "tests/xlib/layout/LayoutFixture.h"
#include "xlib/sprite/XLSpriteRes.h"

namespace {

using SpriteResTest = LayoutTest;

TEST_F(SpriteResTest, CommonPicturesHaveTheSizesOfIcons) {
    useLayouts(WQ3_ASSET_ROOT, WQ3_ASSET_ROOT);
    auto* support = XLSpriteResSupport::sharedSupport();
    for (auto [number, side] : {std::pair{524, 80.0f}, {525, 50.0f}, {526, 58.0f}}) {
        XLGraph* graph = support->getGraph(number, "res_common.xrs", XLBundleDir::Xui);
        ASSERT_NE(graph, nullptr) << number;
        EXPECT_EQ(graph->getContentSize(), (Size{side, side}));
    }
    EXPECT_EQ(support->getGraph(123456, "res_common.xrs", XLBundleDir::Xui), nullptr);
    EXPECT_EQ(support->getGraph(524, "nothing", XLBundleDir::Xui), nullptr);
}

TEST_F(SpriteResTest, OneResourceForAllFormsOfItsName) {
    useLayouts(WQ3_ASSET_ROOT, WQ3_ASSET_ROOT);
    auto* cache = XLSpriteResCache::sharedCache();
    XLSpriteRes* resource = cache->getSpriteResForName("res_common", XLBundleDir::Xui);
    ASSERT_NE(resource, nullptr);
    EXPECT_EQ(cache->getSpriteResForName("res_common.xrs", XLBundleDir::Xui), resource);
    EXPECT_EQ(cache->getSpriteResForName("res_common.bxrs", XLBundleDir::Xui), resource);
    EXPECT_EQ(cache->getSpriteResForName("res_common", XLBundleDir::Anim), nullptr);
}

TEST_F(SpriteResTest, FileThatEndsEarlyIsNoResource) {
    // Numbers are big-endian: one texture with number 7 and the length-prefixed name a.png, then
    // one module with number 3, texture 7 and the rect 1, 2, 4, 5. The length is given because the
    // text holds zero bytes.
    const std::string_view whole("\0\0\0\1"
                                 "\0\0\0\7"
                                 "\0\5a.png"
                                 "\0\0\0\1"
                                 "\0\0\0\3\0\0\0\7"
                                 "\0\0\0\1\0\0\0\2\0\0\0\4\0\0\0\5",
                                 43);
    own.write("assets/anim/whole.bxrs", whole);
    own.write("assets/anim/cut.bxrs", whole.substr(0, 42));
    own.write("assets/anim/many.bxrs", std::string_view("\x7f\xff\xff\xff", 4));
    // The second count is -1 as a signed int and passes as no modules, while the 0x7fffffff above
    // promises more than the file holds.
    own.write("assets/anim/empty.bxrs", std::string_view("\0\0\0\0\xff\xff\xff\xff", 8));
    own.write("assets/anim/two~words~7.bxrs", whole);
    setLayouts("{}");
    EXPECT_NE(XLSpriteResCache::sharedCache()->getSpriteResForName("two~words~7", XLBundleDir::Anim), nullptr);
    auto load = [](const char* name) { return XLSpriteRes::createWithName(name, XLBundleDir::Anim); };
    ASSERT_NE(load("whole"), nullptr);
    EXPECT_EQ(load("whole")->getModule(3)->rect, Rect(1, 2, 4, 5));
    // No a.png is written here, so the module has no texture although the resource loads.
    EXPECT_EQ(load("whole")->getTexture(load("whole")->getModule(3)), nullptr);
    EXPECT_NE(load("empty"), nullptr);
    EXPECT_EQ(load("cut"), nullptr);
    EXPECT_EQ(load("many"), nullptr);
}

}  // namespace
