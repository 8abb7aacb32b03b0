/*
 * Puts nodes into the scene, draws a frame with step() and compares single pixels with expected
 * colours. Points on the stage count from the lower left, while the rows of an Image run from the
 * top, so a test that reads an image has to turn y round. Some tests draw the same content on the
 * stage and into a RenderTarget, since both ways must agree.
 */
#include "engine/menu/ScrollView.h"
#include "engine/render/Program.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Layer.h"
#include "tests/engine/StageFixture.h"

using namespace eng;

namespace {

constexpr Color4B black{0, 0, 0}, red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, white{255, 255, 255};

// Two by two: red and green above, blue and white below.
Texture* fourColors() {
    Image image{2, 2, {}};
    for (Color4B color : {red, green, blue, white}) {
        image.pixels.insert(image.pixels.end(), {color.r, color.g, color.b, color.a});
    }
    Texture* texture = Texture::create(image);
    // Enlarged 20 times, the picture would otherwise blend neighbouring colours, and exact
    // comparisons could fail.
    texture->setNearest(true);
    return texture;
}

class DrawingTest : public StageTest {
protected:
    template <class T>
    T* put(T* node, Vec2 position, int zOrder = 0) {
        node->setPosition(position);
        scene->addChild(node, zOrder);
        return node;
    }
};

TEST_F(DrawingTest, SpriteShowsItsPartOfThePictureTheRightWayUp) {
    struct {
        const char* name;
        std::function<void(Sprite*)> change;
        Color4B topLeft, bottomRight;
    } cases[] = {
        {"plain", [](Sprite*) {}, red, white},
        {"flipped in x", [](Sprite* s) { s->setFlippedX(true); }, green, blue},
        {"flipped in y", [](Sprite* s) { s->setFlippedY(true); }, blue, green},
        {"mirrored by its scale", [](Sprite* s) { s->setScaleX(-20); }, green, blue},
        {"turned clockwise", [](Sprite* s) { s->setRotation(90); }, blue, green},
        {"lower half",
         [](Sprite* s) {
             // The rectangle counts from the top, so row 1 holds blue and white. The size is set
             // to keep the sprite square.
             s->setTextureRect({0, 1, 2, 1});
             s->setContentSize({2, 2});
         },
         blue, white},
        {"other texture",
         [](Sprite* s) {
             s->setTexture(Texture::create({1, 1, {0, 255, 0, 255}}));
         },
         green, green},
        {"tinted",
         [](Sprite* s) {
             s->setColor({255, 0, 255});
         },
         red,
         {255, 0, 255}},
        {"half transparent", [](Sprite* s) { s->setOpacity(128); }, {128, 0, 0}, {128, 128, 128}},
        {"without texture", [](Sprite* s) { s->setTexture(nullptr); }, black, black},
    };
    // Held here, because the sprites come and go in the loop and two cases take the texture away
    // from theirs.
    const RefPtr<Texture> texture = fourColors();
    for (const auto& [name, change, topLeft, bottomRight] : cases) {
        SCOPED_TRACE(name);
        auto* sprite = put(Sprite::create(texture), {100, 100});
        sprite->setScale(20);
        change(sprite);
        step();
        // The sprite is 2 x 20 = 40 points wide around (100, 100), so it spans 80 to 120 and these
        // points lie in its upper left and lower right quarters. Turned by 90 degrees, for
        // example, blue moves from the lower left to the upper left.
        EXPECT_EQ(pixel({85, 115}), topLeft);
        EXPECT_EQ(pixel({115, 85}), bottomRight);
        sprite->removeFromParent();
    }
}

TEST_F(DrawingTest, RenderTargetLooksLikeWhatWasDrawnIntoIt) {
    // Half transparent on both ways: a wrong alpha would darken or lighten the copy.
    auto* layer = ColorLayer::create({200, 100, 50, 128}, {40, 40});
    auto* target = RenderTarget::create(80, 40);
    target->draw(layer);
    auto* copy = Sprite::create(target->getTexture());
    copy->setFlippedY(true);
    put(ColorLayer::create({0, 0, 255, 255}), {});
    put(copy, {140, 120});  // covers 100 to 180
    put(layer, {200, 100});
    step();
    EXPECT_EQ(pixel({110, 110}), pixel({210, 110}));
    EXPECT_EQ(pixel({170, 110}), blue) << "what was not drawn into is transparent";

    EXPECT_EQ(RenderTarget::create(0, 5)->getTexture(), nullptr);
    // A target without area has no texture, and drawing into it must do no harm.
    RenderTarget::create(0, 5)->draw(layer);
}

TEST_F(DrawingTest, RenderTargetIsUpsideDownAndKeepsWhatItHas) {
    auto* target = RenderTarget::create(20, 20);
    target->draw(ColorLayer::create(red, {20, 10}));
    auto* second = ColorLayer::create(green, {20, 5});
    second->setPosition(0, 15);
    // The red from the first drawing must stay. Green covers 15 to 20 from the bottom, which are
    // rows 0 to 4 of the image; row 7 lies in the gap between the two.
    target->draw(second);
    Image image = target->readImage();
    auto colorAt = [&](size_t row) {
        // Twenty pixels of four bytes make 80 bytes a row.
        return Color4B(image.pixels[row * 80], image.pixels[row * 80 + 1], 0, image.pixels[row * 80 + 3]);
    };
    EXPECT_EQ(colorAt(0), green);
    EXPECT_EQ(colorAt(7), Color4B(0, 0, 0, 0));
    EXPECT_EQ(colorAt(19), red);
    put(Sprite::create(target->getTexture()), {10, 10});
    step();
    // Red was drawn at the bottom and shows in the upper half.
    EXPECT_EQ(pixel({5, 15}), red);
}

TEST_F(DrawingTest, EqualStateIsOneCallHoweverManyQuads) {
    // More than one index buffer reaches; the last ones must not land on the first.
    Texture* texture = Texture::create({1, 1, {255, 0, 0, 255}});
    // Four corners each make 65536 vertices, as many as 16-bit indices can tell apart.
    for (int i = 0; i < 16384; ++i) put(Sprite::create(texture), {10.5f, 10.5f});
    step();
    EXPECT_EQ(stage.getRenderer().getCounts().drawCalls, 1);
    // This quad begins at vertex 65536. An index that wraps round to 0 would draw the first quad
    // again and leave (300, 200) black.
    auto* last = put(Sprite::create(texture), {300.5f, 200.5f});
    last->setColor({255, 255, 255});
    step();
    EXPECT_EQ(stage.getRenderer().getCounts().drawCalls, 2);
    EXPECT_EQ(stage.getRenderer().getCounts().quads, 16385);
    EXPECT_EQ(pixel({300, 200}), red);
    EXPECT_EQ(stage.getRenderer().getCounts().textureUploads, 0);
}

TEST_F(DrawingTest, GlobalOrderComesBeforeTheTree) {
    auto* low = put(ColorLayer::create(red), {}, 5);
    put(ColorLayer::create(green), {}, -5);
    // The z-order of 5 alone would put red on top; the global order of -1 draws it first, under
    // green.
    low->setGlobalOrder(-1);
    step();
    EXPECT_EQ(pixel({5, 5}), green);
}

// Draws into a target in the middle of the frame's drawing.
struct Painter : Node {
    static Painter* create() { return make<Painter>(); }
    void draw(Renderer& renderer, const Transform&) override {
        // Runs later, when the renderer reaches the command. The renderer is given its address, so
        // the command is a member and not a local variable.
        command.run = [this] { target->draw(ColorLayer::create(green, {10, 10})); };
        renderer.addCommand(&command);
    }
    RefPtr<RenderTarget> target = RenderTarget::create(10, 10);
    CustomCommand command;
};

TEST_F(DrawingTest, CommandsMayDrawElsewhere) {
    put(ColorLayer::create(red, {50, 50}), {0, 0});
    auto* painter = put(Painter::create(), {});
    put(ColorLayer::create(blue, {50, 50}), {100, 0});
    put(Sprite::create(painter->target->getTexture()), {205, 5});
    step();
    // Red comes before the painter and blue after it. Both must reach the stage, although a target
    // was drawn into between them.
    EXPECT_EQ(pixel({25, 25}), red);
    EXPECT_EQ(pixel({125, 25}), blue);
    EXPECT_EQ(pixel({205, 5}), green);
}

TEST_F(DrawingTest, ScrollViewsCutWithinEachOther) {
    auto* outer = put(ScrollView::create({50, 50}), {100, 100});
    auto* inner = ScrollView::create({50, 50});
    inner->setPosition(25, 0);
    outer->addChild(inner);
    inner->addChild(ColorLayer::create(red));
    put(ColorLayer::create(blue, {10, 10}), {170, 100});

    auto look = [this](Vec2 point) { return pixel(point); };
    auto check = [&](auto colorAt) {
        EXPECT_EQ(colorAt(Vec2{110, 110}), black) << "left of the inner one";
        // The outer view spans 100 to 150 and the inner one 125 to 175, so only 125 to 150 may be
        // red.
        EXPECT_EQ(colorAt(Vec2{130, 110}), red);
        EXPECT_EQ(colorAt(Vec2{160, 110}), black) << "right of the outer one";
        EXPECT_EQ(colorAt(Vec2{175, 105}), blue) << "drawn after both";
    };
    step();
    check(look);

    auto* target = RenderTarget::create(200, 200);
    target->clear({0, 0, 0, 1});
    target->draw(scene);
    Image image = target->readImage();
    check([&](Vec2 point) {
        // At y = 110 this is row 199 - 110 = 89, in rows of 200 pixels with four bytes each.
        const uint8_t* p = &image.pixels[(static_cast<size_t>(199 - point.y) * 200 + static_cast<size_t>(point.x)) * 4];
        return Color4B(p[0], p[1], p[2], p[3]);
    });
}

TEST_F(DrawingTest, BarGrowsFromItsMidpoint) {
    struct {
        Vec2 midpoint, rate;
        // A rate of 1 cuts that direction to a quarter and 0 leaves it full. The last bar starts
        // at 50 - 12.5 = 37.5, written as 37, which makes no difference to the points looked at.
        Rect filled;  // of 100 x 100, at a quarter
    } cases[] = {
        {{0, 0.5f}, {1, 0}, {0, 0, 25, 100}},
        {{1, 0.5f}, {1, 0}, {75, 0, 25, 100}},
        {{0.5f, 0}, {0, 1}, {0, 0, 100, 25}},
        {{0.5f, 0.5f}, {1, 1}, {37, 37, 25, 25}},
    };
    Image image{100, 100, std::vector<uint8_t>(40000, 255)};
    auto* timer = put(ProgressTimer::create(Sprite::create(Texture::create(image))), {50, 50});
    timer->setPercentage(25);
    for (const auto& [midpoint, rate, filled] : cases) {
        timer->setMidpoint(midpoint);
        timer->setBarChangeRate(rate);
        step();
        for (Vec2 point : {Vec2{3, 3}, {97, 3}, {3, 97}, {97, 97}, {50, 50}, {30, 50}, {70, 50}, {50, 30}, {50, 70}}) {
            EXPECT_EQ(pixel(point), filled.containsPoint(point) ? white : black) << testing::PrintToString(point);
        }
    }
}

TEST_F(DrawingTest, ProgramsColorWhatUsesThem) {
    const char* swap = R"(
        precision mediump float;
        uniform sampler2D u_texture;
        varying vec4 v_color;
        varying vec2 v_texCoord;
        void main() { gl_FragColor = (v_color * texture2D(u_texture, v_texCoord)).bgra; })";
    auto* program = Program::create(Program::standardVertexSource(), swap);
    ASSERT_NE(program, nullptr);
    put(ColorLayer::create(red, {10, 10}), {0, 0})->setProgram(program);
    // The same layer without the program must stay red, so a program may not carry over to the
    // next node.
    put(ColorLayer::create(red, {10, 10}), {10, 0});
    step();
    EXPECT_EQ(pixel({5, 5}), blue);
    EXPECT_EQ(pixel({15, 5}), red);

    // Keeps the expected message out of the test's output and lets the test see that there was
    // one.
    testing::internal::CaptureStderr();
    EXPECT_EQ(Program::create("nonsense", swap), nullptr);
    EXPECT_NE(testing::internal::GetCapturedStderr(), "");
}

}  // namespace
