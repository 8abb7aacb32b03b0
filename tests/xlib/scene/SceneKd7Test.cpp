/*
 * Checks that a scene is built correctly from its binary files. The helpers background() and
 * pack() write the two files byte by byte, load() stores them in a temporary folder, lets the
 * world change to the scene and returns it, and the tests compare figures, pictures, tiles and the
 * script with what was written. The files count y downwards from the top of the map and the scene
 * counts it upwards, so many expected values contain 480, the height of the map, minus a number
 * from the file.
 */
#include "tests/xlib/layout/LayoutFixture.h"
#include "tests/xlib/util/Bytes.h"
#include "xlib/action/XLMoveTo.h"
#include "xlib/scene/XLKd7Record.h"
#include "xlib/scene/XLSceneKd7.h"
#include "xlib/world/XLWorld.h"

namespace {

struct TestWorld : XLWorld {
    void setCurClass(int) override {
        // The world makes scenes by the name of their class, so this choice decides what
        // replaceScene() builds. Here it is the same for each type.
        setCurSceneClassName("XLSceneKd7");
        setCurToolbarClassName("XLToolbar");
    }
    Node* createNodeMessage(const std::string&, bool, const XLDialogHandler&, const std::string&) override {
        return Node::create();
    }
    Node* createNodeWaiting(const std::string&) override { return Node::create(); }
    Node* createNodeConfirm(const std::string&, const XLDialogHandler&, int, const std::string&) override {
        return Node::create();
    }
};

// A figure: its layer, flags and place. It collides in a rectangle of 20 x 30 that ends at its feet.
struct Figure {
    int layer, flags, x, y;
    std::vector<int> parameters;
};

struct SceneKd7Test : LayoutTest {
    void SetUp() override {
        LayoutTest::SetUp();
        // The test's own folder supplies the scene files and the asset folder the pictures they
        // name.
        useLayouts(own.path, WQ3_ASSET_ROOT);
        world = RefPtr<TestWorld>::adopt(new TestWorld);
        world->init();
    }

    // 1280 x 480 points: a picture, tiles with a blocked one, another picture, mirrored, and a picture that is missing.
    static Bytes background() {
        Bytes bytes;
        // Tiles of 32 x 16 points in 40 columns and 30 rows give 1280 x 480. The last 5 is the
        // number of layers that follow.
        bytes.w({0}).b({5}).i({0x123456}).w({32, 16, 40, 30, 5});
        // Pictures are named here with a leading slash and below without one, and both have to be
        // found.
        bytes.b({0}).text("/home_ground.png").b({0}).w({100, 50, 0, 0}).w({0, 0, 0, 0, 0, 0});
        bytes.b({3}).text("").b({1}).b({1, 2, 3, 4, 5}).w({5}).append(16, 'x');
        // One byte for each of the 40 * 30 tiles. The only zero has index 81 = 2 * 40 + 1, which
        // is column 1 of row 2.
        bytes.append(81, '\1').append(1, '\0').append(40 * 30 - 82, '\1');
        bytes.b({4}).text("").b({0});
        bytes.b({0}).text("home_ground.png").b({0}).w({0, 0, 0, 0}).w({3, 0, 0, 0, 0, 0});
        bytes.b({0}).text("nothing.png").b({0}).w({0, 0, 0, 0}).w({0, 0, 0, 0, 0, 0});
        return bytes;
    }
    static Bytes pack(std::initializer_list<int> layerMap, const std::vector<Figure>& figures, int background = 0) {
        Bytes bytes;
        bytes.w({0}).text("map").w({background}).b({2}).append(16, 'x');
        // Entry n of this list is the layer in the scene for figures on layer n of the file.
        bytes.b({static_cast<int>(layerMap.size())}).b(layerMap);
        bytes.w({2}).text("").text("hello");
        bytes.w({static_cast<int>(figures.size())});
        for (const Figure& figure : figures) {
            // The length does not count itself: 3 bytes, 4 of flags and 1 more, then ten words of
            // 2 bytes make 28, and each parameter adds 2.
            bytes.w({28 + 2 * static_cast<int>(figure.parameters.size())}).b({3, 4, figure.layer}).i({figure.flags}).b({0});
            bytes.w({figure.x, figure.y}).w({-10, -30, 20, -30}).w({1, 2, 3, 4});
            for (int value : figure.parameters) bytes.w({value});
        }
        return bytes.w({0, 0});
    }
    XLSceneKd7* load(const std::string& scene, const std::string& ground = background()) {
        own.write("assets/world/b0.kd7", ground);
        own.write("assets/world/s0.kd7", scene);
        world->replaceScene(1);
        // The change of scenes is spread over several frames, so the new scene is only there after
        // some steps.
        step(20);
        return as<XLSceneKd7>(world->getCurScene());
    }
    static XLSpritePro* figureOf(XLSceneKd7* scene, int i) {
        return scene->getCtrlChildren()->at<XLController>(i)->getNodeSpritePro();
    }

    RefPtr<TestWorld> world;
};

TEST_F(SceneKd7Test, FiguresStandWhereTheMapPutsThem) {
    XLSceneKd7* scene = load(pack({0, 0, 1}, {{2, 0x100B, 200, 300, {7, -8}}, {0, 0x3, 300, 100, {}}, {3, 8, 0, 0, {}}}));
    ASSERT_EQ(scene->getCtrlChildren()->count(), 3);
    XLSpritePro* figure = figureOf(scene, 0);
    // 300 from the top of a map 480 high is 180 from its bottom.
    EXPECT_EQ(figure->getPosition(), (Vec2{200, 180}));
    // The figure is on layer 2 of the file, and entry 2 of {0, 0, 1} is 1.
    EXPECT_EQ(figure->getLayer(), 1);
    // A layer is worth 10000, and within it a smaller y lies further in front.
    EXPECT_EQ(figure->getZOrder(), 10000 - 180 + 10000);
    EXPECT_EQ(figure->getCollideRectInScene(), Rect(190, 180, 20, 30));
    // The file has y = 2 downwards and a height of 4. The lower edge is thus 6 below the feet, and
    // y becomes -6.
    EXPECT_EQ(figure->getActiveRect(), Rect(1, -6, 3, 4));
    EXPECT_EQ(figure->getParameter(1), -8);
    // Only two parameters were written, and asking for more gives 0.
    EXPECT_EQ(figure->getParameter(2), 0);
    EXPECT_EQ(figure->getCurAction(), 4);
    EXPECT_EQ(Vec2(figure->getScaleX(), figure->getScaleY()), Vec2(-1, -1));
    EXPECT_TRUE(figure->isVisible());
    EXPECT_TRUE(figure->getFlagValue(0x1000));

    // Unlike figure 0, this one lacks the flag 8. It is still built and placed, but hidden.
    EXPECT_FALSE(figureOf(scene, 1)->isVisible());
    EXPECT_EQ(figureOf(scene, 1)->getLayer(), 0);
    // The map has entries 0 to 2 and the figure asks for 3. It still counts among the controllers,
    // but is not put into the scene.
    EXPECT_FALSE(figureOf(scene, 2)->getParent()) << "on a layer that the map lacks";
    EXPECT_EQ(scene->getScript()->getText(1), "hello");
    EXPECT_EQ(scene->getMapViewRect(), Rect(0, 0, 1280, 480));
}

TEST_F(SceneKd7Test, WithoutMapOfLayersAllFiguresStandAboveTheGround) {
    // The layer 1 from the file is ignored. The ground has the layers 0 to 4, so 5 is the first
    // above them.
    EXPECT_EQ(figureOf(load(pack({}, {{1, 8, 0, 0, {}}})), 0)->getLayer(), 5);
}

TEST_F(SceneKd7Test, PicturesLieWhereTheirLayersPutThem) {
    XLSceneKd7* scene = load(pack({}, {}));
    std::vector<Sprite*> pictures;
    for (const auto& child : scene->getChildren()) {
        if (auto* picture = as<Sprite>(child)) pictures.push_back(picture);
    }
    // The third picture has no file and is left out without harm to the other two.
    ASSERT_EQ(pictures.size(), 2u);
    const Size size = pictures[0]->getContentSize();
    // x is the middle of the picture and y its lower edge: 50 points from the top, then the
    // picture's own height.
    EXPECT_EQ(pictures[0]->getPosition(), Vec2(100 + size.width / 2, 480 - 50 - size.height));
    // This is 10000 minus the y above, the same rule as for figures, so that both sort together.
    EXPECT_EQ(pictures[0]->getZOrder(), 10000 + 50 + static_cast<int>(size.height) - 480);
    EXPECT_TRUE(pictures[1]->isFlippedX() && pictures[1]->isFlippedY());

    const XLBackgroundKd7* ground = scene->getBackground();
    // 65 / 32 and 33 / 16 are both 2 when cut to whole tiles.
    EXPECT_EQ(ground->convertScenePosToTilePos({65, 33}), (Vec2{2, 2}));
    EXPECT_FALSE(ground->walkableAtTilePos({1, 2}));
    EXPECT_TRUE(ground->walkableAtTilePos({2, 1}));
    // Column 41 is outside the map. Taken as an index, 1 * 40 + 41 would be 81, the blocked tile,
    // so the column must be checked before the index is worked out.
    EXPECT_TRUE(ground->walkableAtTilePos({41, 1}));
}

TEST_F(SceneKd7Test, DamagedFilesGiveAnEmptyScene) {
    auto isEmpty = [](XLSceneKd7* scene) {
        return scene->getCtrlChildren()->count() == 0 && scene->getScript() && !scene->getBackground();
    };
    const std::string whole = pack({0}, {{0, 8, 1, 1, {4}}});
    // Wherever the file is cut, nothing of it may be used. There still has to be a script object,
    // since callers ask the scene for it.
    for (size_t length = 0; length < whole.size(); length += 7) EXPECT_TRUE(isEmpty(load(whole.substr(0, length)))) << length;

    Bytes hugeMap;
    // This claims 65535 * 65535 tiles, over four billion, while only a few bytes follow. The size
    // must be compared with what is left before memory is taken for it.
    hugeMap.w({0}).b({0}).i({0}).w({1, 1, 0xffff, 0xffff, 1}).b({3}).text("").b({0, 0, 0});
    for (const std::string& ground : {background().substr(0, 60), static_cast<std::string>(hugeMap)}) {
        XLSceneKd7* scene = load(whole, ground);
        EXPECT_FALSE(scene->getBackground());
        // Damage to the ground costs only the ground, and the figure from the intact scene file
        // stays.
        EXPECT_EQ(scene->getCtrlChildren()->count(), 1);
    }
}

TEST_F(SceneKd7Test, RecordsOfAFileAreFoundByTheirNumber) {
    Bytes file;
    // A count, the length of each record, then the records. Record 1 starts after the 1 byte of
    // record 0, at 11. Its own length of -3 is not needed to find it, and records 2 and 3 are
    // beyond the count.
    file.w({2}).i({1, -3}).b({10, 11, 12});
    own.write("records", file);
    for (auto [record, first] : {std::pair{0, 10}, {1, 11}, {2, -1}, {3, -1}}) {
        XLDataInputStream* stream = XLDataInputStream::createWithFile(own.path + "/records");
        ASSERT_EQ(skipToKd7Record(stream, record), first > 0) << record;
        if (first > 0) {
            EXPECT_EQ(stream->readByte(), first);
        }
    }
}

TEST_F(SceneKd7Test, MovingFiguresPassBehindWhatStandsFurtherDown) {
    XLSceneKd7* scene = load(pack({1}, {{0, 8, 300, 300, {}}, {0, 8, 300, 200, {}}}));
    XLSpritePro *still = figureOf(scene, 0), *walker = figureOf(scene, 1);
    // In the scene the walker is at y = 280 and the other at 180, so the walker is behind.
    EXPECT_LT(walker->getZOrder(), still->getZOrder());
    // On its way to y = 100 it passes 180, so the order has to be renewed during the move and not
    // only when the figure is placed.
    walker->runAction(XLMoveToWithZOrder::create(0.1f, {300, 100}));
    step(5);
    EXPECT_GT(walker->getZOrder(), still->getZOrder());
}

TEST_F(SceneKd7Test, FiguresOffTheScreenRest) {
    // The view opens on the middle of the map, x = 640, so a figure at x = 10 is beyond its left
    // edge.
    XLSceneKd7* scene = load(pack({1}, {{0, 8, 640, 300, {}}, {0, 8, 10, 300, {}}}));
    step(10);
    EXPECT_TRUE(figureOf(scene, 0)->getIsInScreen());
    EXPECT_FALSE(figureOf(scene, 1)->getIsInScreen());
    // A sprite that belongs to no scene counts as on the screen.
    EXPECT_TRUE(XLSpritePro::create()->updateInScreenState());
}

TEST_F(SceneKd7Test, LeavingStopsTheScript) {
    XLSceneKd7* scene = load(pack({}, {}));
    // Held here so that it can still be asked after its scene has left the stage.
    RefPtr<XLKd7Script> script = scene->getScript();
    EXPECT_TRUE(script->isRun());
    world->pushScene(1);
    step(20);
    EXPECT_FALSE(script->isRun());
    world->popScene();
    step(20);
    // Coming back does not start the script again by itself.
    EXPECT_FALSE(script->isRun());
}

// The tools wrote it.
TEST_F(SceneKd7Test, HomeCityIsComplete) {
    // Both folders are the asset folder now, so the scene comes from the real files and not from
    // pack().
    useLayouts(WQ3_ASSET_ROOT, WQ3_ASSET_ROOT);
    world->replaceScene(1);
    step(20);
    auto* scene = as<XLSceneKd7>(world->getCurScene());
    EXPECT_GT(scene->getCtrlChildren()->count(), 20);
    for (int i = 0; i < scene->getCtrlChildren()->count(); ++i) {
        EXPECT_TRUE(figureOf(scene, i)->getSpriteData()) << i;
        EXPECT_EQ(figureOf(scene, i)->getParent(), scene) << i;
    }
    EXPECT_EQ(scene->getContentSize(), (Size{1600, 960}));
    EXPECT_TRUE(std::ranges::any_of(scene->getChildren(), [](const auto& child) { return as<Sprite>(child); })) << "the ground";
}

}  // namespace
