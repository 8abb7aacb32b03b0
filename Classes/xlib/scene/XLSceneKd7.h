#pragma once

#include "xlib/scene/XLBackgroundKd7.h"
#include "xlib/scene/XLScene.h"
#include "xlib/script/XLKd7Script.h"
#include "xlib/sprite/XLSpritePro.h"

// A map that was drawn and written outside the game: its background, the figures on it, and a script of what happens there. A
// subclass gives the figures the controllers of their kind.
class XLSceneKd7 : public XLScene {
    XL_CLASS(XLSceneKd7, XLScene)
    bool init() override;
    // From the file of its level. A scene whose file is missing or damaged is empty.
    void read() override;
    void read(XLDataInputStream* stream);
    void setup() override;
    void ready() override;
    void willLeave() override;

    int getLevel() const { return _level; }
    // The files of the pictures of a scene that has been read: those of its figures and of its ground.
    std::vector<std::string> listPictures() const;
    // Which map it is. Set before read().
    void setLevel(int level) { _level = level; }
    XLBackgroundKd7* getBackground() const { return _background; }
    XLKd7Script* getScript() const { return _script; }
    Rect getMapViewRect() const override;

    // Between the map's file, which counts from the top, and the scene. (0, 0) without a background.
    Vec2 convertKd7PosToGLPosInScene(Vec2 point) const;
    Vec2 convertGLPosToKd7PosInScene(Vec2 point) const { return convertKd7PosToGLPosInScene(point); }

    // Lower on the map is further in front, within 10,000 numbers for each layer.
    int findSpriteZOrder(const XLSpritePro* sprite) const;
    void updateSpriteZOrder(XLSpritePro* sprite);

protected:
    // Whatever controller it makes, its node comes from XLSpritePro::createWithInfo, which reads the rest of the record.
    virtual XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream);
    virtual void setupLayerWithLayerInfo(XLBackLayerInfoKd7* layer, int index);

private:
    bool readRecord(XLDataInputStream* stream);
    void readBackground(int level);
    void readSprites(XLDataInputStream* stream);
    std::vector<XLSpritePro*> getSprites() const;
    void setupSprites(int layerCount);
    void placeSprite(XLSpritePro* sprite, int layer);

    int _level = 0;
    std::vector<int> _layerMap;  // the background's layer for each layer of figures
    RefPtr<XLBackgroundKd7> _background;
    RefPtr<XLKd7Script> _script;
};
