#pragma once

#include "xlib/util/XLData.h"
#include "xlib/util/XLDataInputStream.h"
#include "xlib/widget/XLGraph.h"

#include <set>

// The folders of the game's assets, and the one in which it keeps its own files.
enum class XLBundleDir { Anim, Icon, Map, Sound, Action, World, Zaza, Xui, Lang, Writable, Root };

// One such folder: it turns bare file names into paths and loaded things.
class XLBundle : public Ref {
public:
    // Always the same object for a folder.
    static XLBundle* sharedBundleForDir(XLBundleDir dir);
    // Empty for Writable and Root.
    static const char* dirForDir(XLBundleDir dir);

    static XLBundle* create(XLBundleDir dir) { return make<XLBundle>(dir); }
    bool init(XLBundleDir dir);
    XLBundleDir getBundleDir() const { return _dir; }
    // What the asset list names for this folder.
    const std::set<std::string>& listFiles() const { return _files; }

    // "assets/icon/a.png", and where that file lies.
    std::string pathWithName(std::string_view name) const;
    std::string fullPathWithName(std::string_view name) const;
    // By the asset list, without a look at the disk; only in the writable folder the disk is asked.
    bool fileExistsWithName(const std::string& name) const;
    // Only in the writable folder.
    bool removeFileWithName(const std::string& name) const;

    // Each is null when the file is missing or no picture.
    Sprite* createSprite(const std::string& name) const { return Sprite::create(pathWithName(name)); }
    Texture* createTexture(const std::string& name) const { return TextureCache::get().addFile(pathWithName(name)); }
    ProgressTimer* createProgressTimer(const std::string& name) const;
    XLGraph* createGraph(const std::string& name) const { return XLGraph::create(pathWithName(name)); }
    CharMapLabel* createLabelAtlas(const std::string& text, const std::string& image, int itemWidth, int itemHeight,
                                   int firstCharacter) const;

    // Without data when the file is missing.
    XLDataInputStream* createStream(const std::string& name) const;
    XLData* createData(const std::string& name) const;
    String* createString(const std::string& name) const;

private:
    XLBundleDir _dir = XLBundleDir::Root;
    std::set<std::string> _files;
};
