/*
 * Maps a folder and a bare file name to a path and loads from there. Asset folders take their file
 * names from one shared list, read at the first use, while the writable folder is looked up on the
 * disk. Pictures are loaded by the short path, streams and strings by the full one.
 */
#include "xlib/asset/XLBundle.h"

#include "xlib/util/XLJson.h"

#include <filesystem>

// Indexed by the value of XLBundleDir, so the order must match the enum; the two empty names
// belong to Writable and Root.
static constexpr const char* folderNames[] = {"anim", "icon", "map", "sound", "action", "world", "zaza", "xui", "lang", "", ""};

static const Json::Value& assetList() {
    static const auto* list = [] {
        auto* value = new Json::Value;
        parseJson(Files::get().readText("assets/list.json").value_or(""), *value);
        return value;
    }();
    return *list;
}

XLBundle* XLBundle::sharedBundleForDir(XLBundleDir dir) {
    // The array is never freed, so the bundles are not destroyed while the program exits.
    static RefPtr<XLBundle>* bundles = new RefPtr<XLBundle>[std::size(folderNames)];
    RefPtr<XLBundle>& bundle = bundles[static_cast<int>(dir)];
    if (!bundle) bundle = create(dir);
    return bundle;
}

const char* XLBundle::dirForDir(XLBundleDir dir) { return folderNames[static_cast<int>(dir)]; }

bool XLBundle::init(XLBundleDir dir) {
    _dir = dir;
    for (const Json::Value& name : jsonAt(assetList(), dirForDir(dir))) _files.insert(asText(name));
    return true;
}

std::string XLBundle::pathWithName(std::string_view name) const {
    // "/a.png" and "a.png" mean the same file here.
    if (name.size() > 1 && name.starts_with('/')) name.remove_prefix(1);
    if (_dir == XLBundleDir::Writable) return std::string(name);
    std::string folder = dirForDir(_dir);
    // An empty folder name adds no second slash: Root gives "assets/a.png".
    return "assets/" + folder + (folder.empty() ? "" : "/") + std::string(name);
}

std::string XLBundle::fullPathWithName(std::string_view name) const {
    std::string path = pathWithName(name);
    if (_dir == XLBundleDir::Writable) return Files::get().writablePath() + path;
    std::string found = Files::get().fullPath(path);
    // A file that is not found keeps its short path, so the result is not empty and the failure
    // shows only on opening.
    return found.empty() ? path : found;
}

bool XLBundle::fileExistsWithName(const std::string& name) const {
    std::error_code ignored;
    // With an error code, exists does not throw on a failed lookup but answers false. The asset
    // list is asked for the name exactly as given.
    return _dir == XLBundleDir::Writable ? std::filesystem::exists(fullPathWithName(name), ignored) : _files.contains(name);
}

bool XLBundle::removeFileWithName(const std::string& name) const {
    std::error_code ignored;
    // The folder is tested first, so for an asset folder the disk is not touched.
    return _dir == XLBundleDir::Writable && std::filesystem::remove(fullPathWithName(name), ignored);
}

ProgressTimer* XLBundle::createProgressTimer(const std::string& name) const {
    Sprite* sprite = createSprite(name);
    return sprite ? ProgressTimer::create(sprite) : nullptr;
}

CharMapLabel* XLBundle::createLabelAtlas(const std::string& text, const std::string& image, int itemWidth, int itemHeight,
                                         int firstCharacter) const {
    Texture* texture = createTexture(image);
    return texture ? CharMapLabel::create(text, texture, itemWidth, itemHeight, firstCharacter) : nullptr;
}

XLDataInputStream* XLBundle::createStream(const std::string& name) const {
    return XLDataInputStream::createWithFile(fullPathWithName(name));
}

XLData* XLBundle::createData(const std::string& name) const {
    std::string bytes = createString(name)->getText();
    return XLData::createWithBytes(bytes.data(), static_cast<int>(bytes.size()));
}

String* XLBundle::createString(const std::string& name) const {
    // A missing file gives an empty string object rather than null, which createData relies on.
    return String::create(Files::get().readText(fullPathWithName(name)).value_or(""));
}
