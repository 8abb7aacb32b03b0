/*
 * Reads the lists of images and modules of a sprite resource and turns a module number into a
 * texture and the part of it to show. A module names its image by id, and the image knows the full
 * path, so a texture is asked for only when a module is used. The cache folds name and directory
 * into one text key and takes them apart again when it has to create the resource. The support
 * class makes nodes from any resource and holds on to the common one.
 */
#include "xlib/sprite/XLSpriteRes.h"

#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

bool XLSpriteRes::initWithName(const std::string& name, XLBundleDir dir) {
    _name = name;
    _fileName = name + ".bxrs";
    _dir = dir;
    _images = Dictionary::create();
    _modules = Dictionary::create();
    XLDataInputStream* stream = XLBundle::sharedBundleForDir(dir)->createStream(_fileName);
    // The image list comes before the module list in the stream, so these two calls cannot change
    // places.
    readImageName(stream);
    readModule(stream);
    stream->close();
    // Both loops stop at a cut off stream without telling, so this one check at the end finds a
    // failure in either list.
    return !stream->isCutOff();
}

void XLSpriteRes::readImageName(XLDataInputStream* stream) {
    const int count = stream->readInt();
    for (int i = 0; i < count && !stream->isCutOff(); ++i) {
        auto* image = autorelease(new XLSpriteImagePath);
        image->imageId = stream->readInt();
        image->name = stream->readUTF()->getText();
        image->fullPath = XLBundle::sharedBundleForDir(_dir)->fullPathWithName(image->name);
        _images->setObject(image, image->imageId);
    }
}

void XLSpriteRes::readModule(XLDataInputStream* stream) {
    const int count = stream->readInt();
    for (int i = 0; i < count && !stream->isCutOff(); ++i) {
        auto* module = autorelease(new XLSpriteModule);
        module->moduleId = stream->readInt();
        module->imageId = stream->readInt();
        // The stream holds x, y, width and height in this order.
        for (float* edge : {&module->rect.origin.x, &module->rect.origin.y, &module->rect.size.width, &module->rect.size.height})
            *edge = static_cast<float>(stream->readInt());
        _modules->setObject(module, module->moduleId);
    }
}

std::vector<std::string> XLSpriteRes::listFiles() const {
    std::vector<std::string> files;
    for (const auto& [number, image] : *_images) files.push_back(static_cast<XLSpriteImagePath*>(image.get())->fullPath);
    return files;
}

Texture* XLSpriteRes::getTexture(const XLSpriteModule* module) const {
    auto* image = module ? _images->at<XLSpriteImagePath>(static_cast<long long>(module->imageId)) : nullptr;
    return image ? TextureCache::get().addFile(image->fullPath) : nullptr;
}

XLSpriteRes* XLSpriteResCache::getSpriteResForName(const std::string& name, XLBundleDir dir) {
    std::string_view bare = name;
    for (std::string_view ending : {".xrs", ".bxrs"}) {
        // At most one ending is removed, so "a.bxrs" and "a" share one key. The dot keeps ".xrs"
        // from matching a name that ends in ".bxrs".
        if (!bare.ends_with(ending)) continue;
        bare.remove_suffix(ending.size());
        break;
    }
    return as<XLSpriteRes>(objectForKey(std::string(bare) + "~" + std::to_string(static_cast<int>(dir))));
}

Ref* XLSpriteResCache::createObjectForKey(const std::string& key) {
    // The last '~' is the one that getSpriteResForName() added: "a~b~2" splits into the name "a~b"
    // and the directory 2.
    const size_t nameLength = key.rfind('~');  // the name may hold one too
    auto dir = static_cast<XLBundleDir>(intAt(key.substr(nameLength + 1), '~', 0));
    return XLSpriteRes::createWithName(key.substr(0, nameLength), dir);
}

bool XLSpriteResSupport::init() {
    // Without this file the common resource stays null, and getGraph() then answers null for each
    // number.
    if (XLBundle::sharedBundleForDir(XLBundleDir::Xui)->fileExistsWithName("res_common.bxrs"))
        _commonRes = XLSpriteResCache::sharedCache()->getSpriteResForName("res_common", XLBundleDir::Xui);
    return true;
}

XLGraph* XLSpriteResSupport::getGraph(int moduleId, const XLSpriteRes* res) {
    const XLSpriteModule* module = res ? res->getModule(moduleId) : nullptr;
    Texture* texture = res ? res->getTexture(module) : nullptr;
    // A texture is found only for a module that exists, so module is not null where its rect is
    // read.
    return texture ? XLGraph::createWithTexture(texture, module->rect) : nullptr;
}
