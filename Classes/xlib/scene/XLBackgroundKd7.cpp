/*
 * Reads the background of a level from a file that can hold several, and tells which tiles can be
 * walked on. The measures of the map come first in a record, because the layers after them need
 * the tile count. Each layer reads itself and may hand walkable data back through readPhyData,
 * which gathers it in _phyData for walkableAtTilePos.
 */
#include "xlib/scene/XLBackgroundKd7.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/scene/XLKd7Record.h"
#include "xlib/sprite/XLConfigKd7.h"

bool XLBackgroundKd7::initWithLevel(int level) {
    _level = level;
    _layerInfos = Array::create();
    return true;
}

// ---------------------------------------------------------------- reading

bool XLBackgroundKd7::read() {
    // The quotient picks the file and the remainder the record in it: with a split count of 10,
    // level 23 is record 3 of "b2.kd7".
    const int file = _level / XLConfigKd7::sharedConfig()->getBackSplitCount();
    XLDataInputStream* stream =
        XLBundle::sharedBundleForDir(XLBundleDir::World)->createStream("b" + std::to_string(file) + ".kd7");
    const bool complete = read(stream);
    // The result is kept first, so that the stream is closed after a failure too.
    stream->close();
    return complete;
}

static Size readSize(XLDataInputStream* stream) {
    auto width = static_cast<float>(stream->readUnsignedShort());
    return {width, static_cast<float>(stream->readUnsignedShort())};
}

bool XLBackgroundKd7::read(XLDataInputStream* stream) {
    if (!skipToKd7Record(stream, _level % XLConfigKd7::sharedConfig()->getBackSplitCount())) return false;
    _type = stream->readByte();
    _bgColor = stream->readInt();
    _tileSize = readSize(stream);
    _mapTileSize = readSize(stream);
    _mapSize = {_tileSize.width * _mapTileSize.width, _tileSize.height * _mapTileSize.height};
    for (int count = stream->readShort(); count > 0; --count) {
        XLBackLayerInfoKd7* layer = XLBackLayerInfoKd7::create();
        layer->setBg(this);
        // A damaged layer ends the reading, but those before it stay in the list.
        if (!layer->read(stream) || stream->isCutOff()) return false;
        _layerInfos->addObject(layer);
    }
    return !stream->isCutOff();
}

size_t XLBackgroundKd7::getTileCount() const {
    return static_cast<size_t>(_mapTileSize.width) * static_cast<size_t>(_mapTileSize.height);
}

bool XLBackgroundKd7::readPhyData(XLDataInputStream* stream) {
    const size_t count = getTileCount(), known = _phyData.size();
    // At one byte a tile, tested before the resize, so that data cut short leaves _phyData as it
    // was.
    if (count > static_cast<size_t>(stream->available())) return false;
    _phyData.resize(known + count);
    stream->readFully(_phyData.data() + known, static_cast<int>(count));
    return true;
}

// ---------------------------------------------------------------- tiles

static float tileAt(float place, float tile) { return tile > 0 ? std::trunc(std::trunc(place) / tile) : 0; }

// Fractions are dropped: 59.7 with tiles of 20 gives tile 2. A tile size of zero gives tile 0
// instead of a division by zero.
Vec2 XLBackgroundKd7::convertScenePosToTilePos(Vec2 point) const {
    return {tileAt(point.x, _tileSize.width), tileAt(point.y, _tileSize.height)};
}

bool XLBackgroundKd7::inBoundaryAtTilePos(Vec2 tile) const {
    return tile.x >= 0 && tile.y >= 0 && tile.x < _mapTileSize.width && tile.y < _mapTileSize.height;
}

bool XLBackgroundKd7::walkableAtTilePos(Vec2 tile) const {
    // Has to come first, as the casts below need places that are not negative.
    if (!inBoundaryAtTilePos(tile)) return true;
    // The data lies row by row: on a map 10 tiles wide, tile (3, 2) is at 2 * 10 + 3 = 23.
    const size_t index = static_cast<size_t>(tile.y) * static_cast<size_t>(_mapTileSize.width) + static_cast<size_t>(tile.x);
    // Zero blocks a tile. One without data is free, so a map with no such layer can be walked on
    // everywhere.
    return index >= _phyData.size() || _phyData[index] != 0;
}
