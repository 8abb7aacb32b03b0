#pragma once

#include "xlib/sprite/XLSpriteRes.h"

// How modules, and whole frames, are turned before they are shown.
enum XLSpriteFlags { XLSpriteFlipX = 1, XLSpriteFlipY = 2, XLSpriteTurned = 4 };

// A picture of the sprite resource in a frame. All that is placed in frames grows to the right and down.
struct XLSpriteFModule {
    int moduleId = 0;
    Vec2 offset;  // its top left corner
    int flags = 0;
};

struct XLSpriteFRect {
    Rect rect;
    int tag = 0;
};

// A place on the figure, for a label or another figure.
struct XLSpriteFPoint {
    Vec2 position, vector;
    int tag = 0;
};

// A still picture of the figure.
struct XLSpriteFrame {
    std::vector<XLSpriteFModule> modules;  // the later ones in front
    std::vector<XLSpriteFRect> rects;
    std::vector<XLSpriteFPoint> points;
};

// One step of an action: a frame for some time.
struct XLSpriteAFrame {
    int frameIndex = 0;
    Vec2 offset;
    float duration = 0;  // seconds
    int flags = 0;
    int tag = 0;
};

// Something that the figure does.
struct XLSpriteAction {
    std::vector<XLSpriteAFrame> frames;
    Rect contentRect;          // the figure's bounds in its own space, y up
    RefPtr<XLData> alphaMask;  // one bit for each of their pixels, set where the figure is
};

// The animation of a figure, read from a file "name.bxam". Every figure of that kind shares it.
class XLSpriteData : public Ref {
public:
    // Null when the file is missing, damaged or ends early.
    static XLSpriteData* createWithName(const std::string& name) {
        return makeWith<XLSpriteData>(&XLSpriteData::initWithName, name);
    }
    virtual bool initWithName(const std::string& name);
    bool read(XLDataInputStream* stream);

    const std::string& getName() const { return _name; }
    // Null when the resource is missing: the figure then acts without being seen.
    XLSpriteRes* getSpriteRes() const { return _resource; }
    const std::vector<XLSpriteFrame>& getFrames() const { return _frames; }
    const std::vector<XLSpriteAction>& getActions() const { return _actions; }
    // Null for an index outside the actions.
    const XLSpriteAction* getAction(int index) const;
    // In seconds; 0 for an index outside the actions.
    float getActionTime(int index) const;

private:
    void readFrame(XLDataInputStream* stream);
    bool readAction(XLDataInputStream* stream);
    bool readActionsContentRect(XLDataInputStream* stream);
    bool readActionsAlpha(XLDataInputStream* stream);

    std::string _name;
    RefPtr<XLSpriteRes> _resource;
    std::vector<XLSpriteFrame> _frames;
    std::vector<XLSpriteAction> _actions;
};

// Every animation that was read so far.
class XLSpriteDataCache : public XLCache {
public:
    static XLSpriteDataCache* sharedCache() { return shared<XLSpriteDataCache>(); }
    // Null when there is no such animation.
    XLSpriteData* getSpriteDataForName(const std::string& name);
    // By the number that the scenes give it.
    XLSpriteData* getSpriteDataForClassID(int classId);

protected:
    Ref* createObjectForKey(const std::string& key) override { return XLSpriteData::createWithName(key); }
    Ref* createObjectForKey(int) override { return nullptr; }
    const char* getCacheName() override { return "XLSpriteDataCache"; }
    bool isIntKey() override { return false; }
};
