/*
 * Keeps pictures on the graphics card and shares one texture per file. addFile makes a texture
 * that may know only its size while the file is read beside the main thread; arrive collects
 * finished files, bringArrived puts some on the card in each turn, and getName brings one at once
 * when it is asked for. Textures without a source can't be made again, so keepPainted reads them
 * back before the context may go, and getName restores them from that copy. The cache drops unused
 * textures, oldest request first, when it holds too many pixels.
 */
#include "engine/render/Texture.h"

#include "engine/platform/Files.h"
#include "engine/render/Graphics.h"
#include "engine/render/PictureReading.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/time/MainQueue.h"

#include <GLES2/gl2.h>
#include <malloc.h>

#include <unordered_set>

namespace eng {

// As they lie on the card: a window's last row comes first.
static Image readPixels(int width, int height) {
    Image image{width, height, std::vector<uint8_t>(static_cast<size_t>(width) * height * 4)};
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    return image;
}

Image readFramebuffer(int width, int height) {
    Image image = readPixels(width, height);
    const size_t row = static_cast<size_t>(width) * 4;
    // Swaps rows from both ends towards the middle. With a height of 4 it swaps 0 with 3 and 1
    // with 2; with 3 it swaps 0 with 2 and leaves row 1; a height of 0 ends at once.
    for (size_t low = 0, high = static_cast<size_t>(height); low + 1 < high--; ++low) {
        std::swap_ranges(&image.pixels[low * row], &image.pixels[low * row] + row, &image.pixels[high * row]);
    }
    return image;
}

// ---------------------------------------------------------------- Texture

static void setFilter(bool nearest) {
    GLint filter = nearest ? GL_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
}

// Those whose pixels are nowhere else: render targets, and texts that were painted into a picture.
static std::unordered_set<Texture*>& painted() {
    // Never destroyed, so textures that go at program exit can still take themselves out.
    static auto* textures = new std::unordered_set<Texture*>;
    return *textures;
}

Texture::~Texture() {
    if (_width && !_source) painted().erase(this);
    if (const GLuint name = _name) glDeleteTextures(1, &name);
}

bool Texture::init(const Image& image, Source source) {
    if (image.empty()) return false;
    _source = std::move(source);
    if (!_source) painted().insert(this);
    update(image);
    return true;
}

void Texture::update(const Image& image) {
    if (image.empty()) return;
    _width = image.width;
    _height = image.height;
    if (hasGraphics() && !image.pixels.empty()) upload(image);
}

void Texture::upload(const Image& image) const {
    GLuint name = _name;
    const bool isNew = !name;
    if (isNew) glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    if (isNew) {
        // Sizes that are no powers of two can only be clamped.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        setFilter(_nearest);
        _name = name;
    }
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, image.width, image.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    Stage::get().getRenderer().countTextureUpload();
}

unsigned Texture::getName() const {
    if (_name || !hasGraphics() || _width == 0) return _name;
    // The kept copy is moved out, as the card holds the pixels from here on.
    Image image = _source ? _source() : std::exchange(_kept, {});
    // A file may have gone meanwhile. It is not looked for in every frame.
    if (image.empty()) image = {_width, _height, std::vector<uint8_t>(static_cast<size_t>(_width) * _height * 4)};
    upload(image);
    return _name;
}

void Texture::updateRegion(int x, int y, const Image& image) {
    if (!_name || image.empty()) return;
    glBindTexture(GL_TEXTURE_2D, _name);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    Stage::get().getRenderer().countTextureUpload();
}

void Texture::keepPainted() {
    if (!hasGraphics()) return;
    GLuint framebuffer = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    for (Texture* texture : painted()) {
        // Its kept copy, if there is one, is still waiting for getName and must not be
        // overwritten.
        if (!texture->_name) continue;
        // OpenGL ES 2 can't read a texture directly, so each is attached to a framebuffer and read
        // from there. The rows are not turned, as upload expects them in the same order.
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->_name, 0);
        texture->_kept = readPixels(texture->_width, texture->_height);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &framebuffer);
}

void Texture::forgetKept() {
    for (Texture* texture : painted()) {
        // Without a name the copy is still needed: getName uploads it when the texture is next
        // asked for.
        if (texture->_name) texture->_kept = {};
    }
}

void Texture::setNearest(bool nearest) {
    if (nearest == _nearest) return;
    _nearest = nearest;
    if (!_name) return;
    glBindTexture(GL_TEXTURE_2D, _name);
    setFilter(nearest);
}

// ---------------------------------------------------------------- TextureCache

// 60 MB. What is beyond goes until a quarter is free, so that this happens seldom.
static constexpr size_t mostPixels = 15'000'000, wantedPixels = mostPixels / 4 * 3;

static size_t pixelsOf(const Texture* texture) {
    return static_cast<size_t>(texture->getPixelsWide()) * texture->getPixelsHigh();
}

TextureCache& TextureCache::get() {
    static auto* cache = new TextureCache;
    return *cache;
}

Texture* TextureCache::addFile(const std::string& name) {
    if (name.empty()) return nullptr;
    if (auto known = place(name); known != _textures.end()) {
        known->second.lastAsked = ++_asked;
        return keepForFrame(known->second.texture.get());
    }
    std::string file = Files::get().fullPath(name);
    const bool exists = !file.empty();
    if (!exists) file = name;
    // One that was missing may have been downloaded since.
    auto failed = _failed.find(file);
    // Tries again only when the file has appeared or gone since: a missing name stored with false
    // is refused while it is missing, a broken file stored with true while it exists.
    if (failed != _failed.end() && failed->second == exists) return nullptr;
    Texture* texture = createFromFile(file);
    if (texture) add(file, texture);
    else _failed[file] = exists;
    return texture;
}

void TextureCache::add(const std::string& file, Texture* texture) {
    // Room is made before the new texture is in the map, so it can't be dropped itself; the total
    // may therefore pass the limit.
    if (countPixels() > mostPixels) makeRoom();
    _textures[file] = {texture, ++_asked};
}

size_t TextureCache::countPixels() const {
    size_t pixels = 0;
    for (const auto& [file, entry] : _textures) pixels += pixelsOf(entry.texture);
    return pixels;
}

// ---------------------------------------------------------------- reading beside the main thread

Texture* TextureCache::createFromFile(const std::string& file) {
    Image image = Image::measure(file);
    PictureReading::Reading reading;
    // A file whose size can't be measured is loaded whole at once, and if that is empty too, no
    // texture is made.
    if (image.empty()) image = Image::load(file);
    else if (hasGraphics()) reading = PictureReading::begin(file, [this, file] { arrive(file); });
    return Texture::create(image, [file, reading = std::move(reading)]() mutable {
        // The first call takes what was read beside the main thread. Later ones, after the card
        // has lost the picture, load the file again.
        const PictureReading::Reading first = std::exchange(reading, nullptr);
        return first ? first->take() : Image::load(file);
    });
}

void TextureCache::arrive(const std::string& file) {
    _arrived.push_back(file);
    // Only the first entry asks for a turn, since bringArrived asks again itself while entries are
    // left.
    if (_arrived.size() == 1) runOnMainThread([this] { bringArrived(); });
    if (file == _readingAhead) readNext();
}

// A few in each frame.
void TextureCache::bringArrived() {
    constexpr size_t atOnce = 500'000;
    size_t pixels = 0, count = 0;
    // The limit is checked before each picture, so one larger than it still gets through. Of three
    // with 400,000 pixels, two go up now and the third waits for the next turn.
    for (; count < _arrived.size() && pixels < atOnce; ++count) {
        const Texture* texture = find(_arrived[count]);
        if (!texture || texture->isOnCard()) continue;
        texture->getName();
        pixels += pixelsOf(texture);
    }
    _arrived.erase(_arrived.begin(), _arrived.begin() + static_cast<ptrdiff_t>(count));
    if (!_arrived.empty()) runOnMainThread([this] { bringArrived(); });
}

void TextureCache::loadAhead(std::vector<std::string> names) {
    _ahead = std::move(names);
    readNext();
}

void TextureCache::readNext() {
    _readingAhead.clear();
    // Stops beyond 11,250,000 pixels, well before the 15,000,000 above which add starts to drop
    // textures.
    if (countPixels() > wantedPixels) _ahead.clear();
    while (_readingAhead.empty() && !_ahead.empty()) {
        const std::string file = Files::get().fullPath(_ahead.front());
        _ahead.erase(_ahead.begin());
        if (file.empty() || _textures.contains(file)) continue;
        const Texture* texture = addFile(file);
        // Ends the loop; arrive goes on with the next name when this file has been read.
        if (texture && !texture->isOnCard()) _readingAhead = file;
    }
}

TextureCache::Textures::iterator TextureCache::place(const std::string& key) {
    auto known = _textures.find(key);
    return known != _textures.end() ? known : _textures.find(Files::get().fullPath(key));
}

Texture* TextureCache::find(const std::string& key) {
    auto known = place(key);
    return known == _textures.end() ? nullptr : known->second.texture.get();
}

// The one reference is the cache's own.
static bool isUnused(const Texture* texture) { return texture->getReferenceCount() == 1; }

static void giveMemoryBack() {
#ifdef __GLIBC__
    malloc_trim(0);  // it would keep the gaps between what is left
#endif
}

void TextureCache::removeUnused() {
    std::erase_if(_textures, [](const auto& named) { return isUnused(named.second.texture); });
    giveMemoryBack();
}

// Whoever has asked for a picture in this frame may still take it.
void TextureCache::makeRoom() {
    std::vector<std::pair<unsigned, std::string>> unused;
    for (const auto& [file, entry] : _textures) {
        if (isUnused(entry.texture)) unused.emplace_back(entry.lastAsked, file);
    }
    // Pairs compare their first part first, so the texture asked for longest ago leads.
    std::ranges::sort(unused);
    size_t pixels = countPixels();
    for (const auto& [asked, file] : unused) {
        // From 16,000,000 pixels, unused ones go until 11,250,000 or fewer are left; those in use
        // stay, even if the total remains above that.
        if (pixels <= wantedPixels) break;
        const auto oldest = _textures.find(file);
        pixels -= pixelsOf(oldest->second.texture);
        _textures.erase(oldest);
    }
    giveMemoryBack();
}

}  // namespace eng
