#pragma once

#include "xlib/sprite/XLSprite.h"

// How the record of a figure begins in the file of its scene.
struct _xlSpriteProInfo {
    int recordLength = 0;
    int classId = 0;
    int action = 0;
    int layer = 0;
    int flags = 0;
    int index = -1;
};

// A figure, building or flag that stands on a scene's map. It is drawn and moves on only while the screen shows it, and the scene
// draws it behind what stands further down.
class XLSpritePro : public XLSprite {
public:
    // The game uses the other bits to find out what the figure is.
    enum Flag : int { MirroredX = 1, MirroredY = 2, Visible = 8 };

    static XLSpritePro* create(XLController* controller = nullptr) { return make<XLSpritePro>(controller); }
    static XLSpritePro* createWithClassID(int classId, XLController* controller = nullptr) {
        return makeWith<XLSpritePro>(&XLSpritePro::initWithClassID, classId, controller);
    }
    static XLSpritePro* createWithAnimName(const std::string& name, XLController* controller = nullptr) {
        return makeWith<XLSpritePro>(&XLSpritePro::initWithAnimName, name, controller);
    }
    // Reads the rest of the record. The scene gives the figure its animation later, when it has read everything.
    static XLSpritePro* createWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream, XLController* controller) {
        return makeWith<XLSpritePro>(&XLSpritePro::initWithInfo, info, stream, controller);
    }
    virtual bool initWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream, XLController* controller);

    int getIndexID() const { return _indexId; }  // in the order of the scene's file; -1 for a figure that was made later
    XL_VALUE(int, Flag)
    bool getFlagValue(int bits) const { return getFlag() & bits; }
    void setFlagValue(int bits, bool on) { setFlag(on ? getFlag() | bits : getFlag() & ~bits); }
    XL_VALUE(int, Layer)
    // Values of the map's makers, such as the number of a building's site. One that is missing is 0.
    XL_VALUE(std::vector<int>, Parameters)
    int getParameter(int index) const;
    // For the game's controllers.
    XL_VALUE(int, State)
    XL_VALUE(bool, CanMove)

    // --- Where it is: relative to its position, and on the scene's map.
    XL_VALUE(Rect, CollideRect)
    XL_VALUE(Rect, ActiveRect)
    Rect getCollideRectInScene() const { return inScene(getCollideRect()); }
    Rect getActiveRectInScene() const { return inScene(getActiveRect()); }
    Rect getContentRectInScene() const { return inScene(getContentRect()); }
    Vec2 getPointInSceneWithPercentPoint(Vec2 ratio) const { return getPosition() + getPoint(ratio); }
    Vec2 getPointCenterInScene() const { return getPosition() + getPointCenter(); }

    bool updateInScreenState() override;
    // After a move. Without force, a figure off the screen keeps the order it has.
    void updateZOrder(bool force);

private:
    Rect inScene(const Rect& rect) const { return {getPosition() + rect.origin, rect.size}; }
    void readWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream);

    int _indexId = -1;
};
