/*
 * Checks how pictures travel between PNG files, memory and textures: saving and loading, the cache
 * that hands out one texture per path, reading ahead, and what happens when a file is bad or no
 * thread can start. The tests write small pictures into a folder that lasts as long as the test
 * object, then ask the shared cache or Sprite::create for them. Whatever the cache gives out
 * unheld lives until the pool is drained by step(), so the order of step() and removeUnused()
 * matters.
 */
#include "engine/platform/Files.h"
#include "engine/render/Sprite.h"
#include "tests/engine/StageFixture.h"

#include <pthread.h>

#include <chrono>
#include <filesystem>
#include <thread>

using namespace eng;

namespace {

class TextureTest : public StageTest {
protected:
    // Members are initialised before the constructor's body runs, so folder already has its value
    // here.
    TextureTest() { std::filesystem::create_directories(folder); }
    ~TextureTest() override { std::filesystem::remove_all(folder); }

    // The process id keeps test processes that run side by side out of each other's files.
    const std::string folder = testing::TempDir() + "textures-" + std::to_string(getpid()) + "/";
    TextureCache& cache = TextureCache::get();
};

TEST_F(TextureTest, PicturesSurviveTheDiskWithTheirTransparency) {
    // Premultiplied in memory, plain in the file.
    const Image image{2, 1, {100, 50, 0, 128, 0, 0, 0, 0}};
    ASSERT_TRUE(image.savePng(folder + "a.png"));
    const Image read = Image::load(folder + "a.png");
    EXPECT_EQ(read.width, 2);
    // At alpha 128 a value of 100 is about 199 in the file (100 * 255 / 128). Coming back, 199 *
    // 128 / 255 is 99.9, which would fall to 99 if it were cut off instead of rounded.
    EXPECT_EQ(read.pixels, image.pixels);
}

TEST_F(TextureTest, MissingAndBrokenPicturesAreToldOnce) {
    const std::string broken = folder + "broken.png", missing = folder + "missing.png";
    ASSERT_TRUE(Image({9, 9, std::vector<uint8_t>(324, 50)}).savePng(broken));
    std::filesystem::resize_file(broken, std::filesystem::file_size(broken) - 20);  // a download that was cut off
    for (const std::string& path : {broken, missing}) {
        testing::internal::CaptureStderr();
        EXPECT_EQ(Sprite::create(path), nullptr);
        EXPECT_NE(testing::internal::GetCapturedStderr().find(path), std::string::npos);
        testing::internal::CaptureStderr();
        // The failure is remembered by path, whichever way the picture was first asked for.
        EXPECT_EQ(cache.addFile(path), nullptr);
        EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
    }
    // It has been downloaded.
    ASSERT_TRUE(Image({1, 1, {1, 2, 3, 255}}).savePng(missing));
    EXPECT_NE(cache.addFile(missing), nullptr);
}

TEST_F(TextureTest, OneTextureForEachFileUntilNobodyNeedsIt) {
    const Image image{3, 2, std::vector<uint8_t>(24, 255)};
    for (const char* name : {"used.png", "unused.png"}) ASSERT_TRUE(image.savePng(folder + name));
    RefPtr<Sprite> sprite = Sprite::create(folder + "used.png");
    ASSERT_TRUE(sprite);
    EXPECT_EQ(sprite->getContentSize(), (Size{3, 2}));
    EXPECT_EQ(cache.addFile(folder + "used.png"), sprite->getTexture());
    cache.addFile(folder + "unused.png");
    step();  // the pool lets go
    cache.removeUnused();
    EXPECT_EQ(cache.find(folder + "used.png"), sprite->getTexture());
    EXPECT_EQ(cache.find(folder + "unused.png"), nullptr);
    // The step above emptied the pool, so this was the last hold on the sprite and, through it, on
    // the texture.
    sprite.reset();
    cache.removeUnused();
    EXPECT_EQ(cache.find(folder + "used.png"), nullptr);
}

TEST_F(TextureTest, PicturesAreReadAheadBesideTheMainThread) {
    const Image image{3, 2, std::vector<uint8_t>(24, 255)};
    for (const char* name : {"a.png", "b.png"}) ASSERT_TRUE(image.savePng(folder + name));
    cache.loadAhead({folder + "a.png", folder + "missing.png", folder + "b.png"});
    // The cache has an entry before the picture is read, so finding a texture is not enough.
    const auto isThere = [&](const char* name) {
        const Texture* texture = cache.find(folder + name);
        return texture && texture->isOnCard();
    };
    EXPECT_FALSE(isThere("a.png"));
    cache.find(folder + "a.png")->getName();  // drawn before its turn
    // The missing file stands before b.png in the list, so b.png also shows that a failure does
    // not stop the rest.
    for (int frame = 0; frame < 5000 && !isThere("b.png"); ++frame) {
        step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_TRUE(isThere("a.png"));
    EXPECT_TRUE(isThere("b.png"));
}

TEST_F(TextureTest, WithoutAThreadWhoNeedsThePictureReadsIt) {
    ASSERT_TRUE(Image({1, 1, {0, 0, 255, 255}}).savePng(folder + "blue.png"));
    pthread_attr_t usual, impossible;
    pthread_getattr_default_np(&usual);
    pthread_attr_init(&impossible);
    // No thread can get a stack of 2^50 bytes, so starting one fails. The default holds for the
    // whole process and is put back right after the sprite is made.
    pthread_attr_setstacksize(&impossible, size_t{1} << 50);
    ASSERT_EQ(pthread_setattr_default_np(&impossible), 0);
    Sprite* sprite = Sprite::create(folder + "blue.png");
    pthread_setattr_default_np(&usual);
    ASSERT_NE(sprite, nullptr);
    sprite->setAnchorPoint({0, 0});
    scene->addChild(sprite);
    step();
    EXPECT_EQ(pixel({0, 0}), Color4B(0, 0, 255));
}

}  // namespace
