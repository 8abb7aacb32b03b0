#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/render/Graphics.h"
#include "engine/render/Image.h"

#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

namespace eng {

// A picture on the graphics card. Without a window it still has its size.
class Texture : public Ref {
public:
    // Makes the picture again, in the same size.
    using Source = std::function<Image()>;

    ~Texture() override;
    // Null for an empty image. One without a source is kept in memory while the game is in the background. One of which only the
    // size is known gets its pixels from the source when it is first drawn.
    static Texture* create(const Image& image, Source source = {}) { return make<Texture>(image, std::move(source)); }
    bool init(const Image& image, Source source = {});

    // Replaces the pixels; the size may change.
    void update(const Image& image);
    // A part of it, with x and y of the image's top left corner.
    void updateRegion(int x, int y, const Image& image);

    Size getContentSize() const { return {static_cast<float>(_width), static_cast<float>(_height)}; }
    int getPixelsWide() const { return _width; }
    int getPixelsHigh() const { return _height; }
    bool isOnCard() const { return _name; }
    // Brings the picture to the card when it is not there. 0 without a window.
    unsigned getName() const;

    // Nearest pixel instead of smoothing.
    void setNearest(bool nearest);

    // For the stage: before the graphics context may go, and once the game goes on.
    static void keepPainted();
    static void forgetKept();

private:
    void upload(const Image& image) const;

    mutable GraphicsName _name;
    int _width = 0, _height = 0;
    bool _nearest = false;
    Source _source;
    mutable Image _kept;
};

// One texture for each file, known by its full path.
class TextureCache {
public:
    static TextureCache& get();

    // Begins to load the file when it is not there yet. Null when it is missing or cut off, which is told once.
    Texture* addFile(const std::string& name);
    // Loads files one after the other and as long as there is room, so that nobody waits for them later. They take the place of
    // those that an earlier call has left.
    void loadAhead(std::vector<std::string> names);
    Texture* find(const std::string& key);
    // Drops what nobody else holds.
    void removeUnused();

private:
    struct Entry {
        RefPtr<Texture> texture;
        unsigned lastAsked = 0;
    };
    using Textures = std::unordered_map<std::string, Entry>;
    // By the key itself, or by the full path of the file that it names.
    Textures::iterator place(const std::string& key);
    size_t countPixels() const;
    void add(const std::string& file, Texture* texture);
    void makeRoom();
    Texture* createFromFile(const std::string& file);
    void arrive(const std::string& file);
    void bringArrived();
    void readNext();

    Textures _textures;
    unsigned _asked = 0;                // how often
    std::vector<std::string> _arrived;  // read, but not on the card yet
    std::vector<std::string> _ahead;
    std::string _readingAhead;
    std::unordered_map<std::string, bool> _failed;  // broken files with true, names without a file with false
};

}  // namespace eng
