#pragma once

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLCache.h"

// One picture file of a sprite resource.
class XLSpriteImagePath : public Ref {
public:
    std::string name, fullPath;
    int imageId = 0;
};

// A numbered part of such a picture.
class XLSpriteModule : public Ref {
public:
    int imageId = 0, moduleId = 0;
    Rect rect;  // in pixels of the image, y down
};

// Small pictures that stand together in a few files, each known by its number. A file "name.bxrs" lists them.
class XLSpriteRes : public Ref {
public:
    // Null when the file is missing or ends early.
    static XLSpriteRes* createWithName(const std::string& name, XLBundleDir dir) {
        return makeWith<XLSpriteRes>(&XLSpriteRes::initWithName, name, dir);
    }
    virtual bool initWithName(const std::string& name, XLBundleDir dir);

    const std::string& getName() const { return _name; }
    const std::string& getFileName() const { return _fileName; }
    XLBundleDir getBundleDir() const { return _dir; }
    Dictionary* getImages() const { return _images; }    // XLSpriteImagePath by image id
    Dictionary* getModules() const { return _modules; }  // XLSpriteModule by module id

    // The files of its pictures.
    std::vector<std::string> listFiles() const;
    XLSpriteModule* getModule(int moduleId) const { return _modules->at<XLSpriteModule>(static_cast<long long>(moduleId)); }
    // The picture that the module is cut from; null when it is missing.
    Texture* getTexture(const XLSpriteModule* module) const;

private:
    void readImageName(XLDataInputStream* stream);
    void readModule(XLDataInputStream* stream);

    std::string _name, _fileName;
    RefPtr<Dictionary> _images, _modules;
    XLBundleDir _dir = XLBundleDir::Root;
};

// Every resource that was read so far.
class XLSpriteResCache : public XLCache {
public:
    static XLSpriteResCache* sharedCache() { return shared<XLSpriteResCache>(); }
    // The name may end in ".xrs" or ".bxrs". Null when there is no such resource.
    XLSpriteRes* getSpriteResForName(const std::string& name, XLBundleDir dir);

protected:
    Ref* createObjectForKey(const std::string& key) override;
    Ref* createObjectForKey(int) override { return nullptr; }
    const char* getCacheName() override { return "XLSpriteResCache"; }
    bool isIntKey() override { return false; }
};

// Makes pictures by their number. Screens take most of theirs from the common resource.
class XLSpriteResSupport : public Ref {
public:
    static XLSpriteResSupport* sharedSupport() { return shared<XLSpriteResSupport>(); }
    virtual bool init();

    // Each is a new node, or null when there is no such picture.
    virtual XLGraph* getGraphFromCommonRes(int moduleId) { return getGraph(moduleId, _commonRes); }
    virtual XLGraph* getGraph(int moduleId, const std::string& name, XLBundleDir dir) {
        return getGraph(moduleId, XLSpriteResCache::sharedCache()->getSpriteResForName(name, dir));
    }
    virtual XLGraph* getGraph(int moduleId, const XLSpriteRes* res);

    virtual XLSpriteRes* getCommonRes() { return _commonRes; }

private:
    RefPtr<XLSpriteRes> _commonRes;
};

// A new picture of the common resource; null when there is none of this number.
inline XLGraph* commonPicture(int number) { return XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(number); }
