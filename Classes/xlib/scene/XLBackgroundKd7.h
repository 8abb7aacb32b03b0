#pragma once

#include "xlib/scene/XLBackLayerInfoKd7.h"

// What a scene stands on: a map of tiles with its layers of pictures, and the tiles on which nobody can walk.
class XLBackgroundKd7 : public Ref {
public:
    static XLBackgroundKd7* createWithLevel(int level) {
        return makeWith<XLBackgroundKd7>(&XLBackgroundKd7::initWithLevel, level);
    }
    virtual bool initWithLevel(int level);

    // From the file of its level. False when that is missing or damaged.
    bool read();
    bool read(XLDataInputStream* stream);
    // The next tiles on which one can walk, or not.
    bool readPhyData(XLDataInputStream* stream);

    int getLevel() const { return _level; }
    // Drawing programs wrote these two; the game needs neither.
    int getType() const { return _type; }
    int getBgColor() const { return _bgColor; }
    const Size& getTileSize() const { return _tileSize; }
    const Size& getMapTileSize() const { return _mapTileSize; }
    const Size& getMapSize() const { return _mapSize; }  // in points
    size_t getTileCount() const;
    const std::vector<int8_t>& getPhyData() const { return _phyData; }

    // XLBackLayerInfoKd7, the lowest first. They are not needed once the scene has their nodes.
    Array* getLayerInfos() const { return _layerInfos; }
    void releaseLayerInfo() { _layerInfos = nullptr; }

    Vec2 convertScenePosToTilePos(Vec2 point) const;
    bool inBoundaryAtTilePos(Vec2 tile) const;
    // Nothing is in the way outside the map.
    bool walkableAtTilePos(Vec2 tile) const;

private:
    int _level = 0, _type = 0, _bgColor = 0;
    RefPtr<Array> _layerInfos;
    Size _tileSize, _mapTileSize, _mapSize;
    std::vector<int8_t> _phyData;
};
