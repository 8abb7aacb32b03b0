/*
 * Reads one layer of a background from a stream and makes the node of a picture. The background
 * has to be set before read, since layers of tiles and walkable data depend on its tile count.
 * setup works from the corner and values that read has stored.
 */
#include "xlib/scene/XLBackLayerInfoKd7.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/scene/XLBackgroundKd7.h"
#include "xlib/util/XLScreen.h"

bool XLBackLayerInfoKd7::read(XLDataInputStream* stream) {
    _type = stream->readByte();
    _imageName = stream->readUTF()->getText();
    if (_imageName.size() > 1 && _imageName.front() == '/') _imageName.erase(0, 1);
    if (stream->readBoolean()) {
        stream->skipBytes(5);
        // A count of 6 skips 6 / 2 * 8 = 24 bytes.
        stream->skipBytes(stream->readShort() / 2 * 8);
    }
    switch (_type) {
        case Picture:
        case LoosePicture:
            _corner.x = static_cast<float>(stream->readShort());
            _corner.y = static_cast<float>(stream->readShort());
            stream->skipBytes(4);
            return readValues(stream, _type == Picture ? 6 : 5);
        case Tiles: return readValues(stream, getBg()->getTileCount());
        case Physical: return getBg()->readPhyData(stream);
        default: return !stream->isCutOff();
    }
}

bool XLBackLayerInfoKd7::readValues(XLDataInputStream* stream, size_t count) {
    // Tested before memory is reserved, at two bytes a value, so a damaged count fails here.
    if (count > static_cast<size_t>(stream->available()) / 2) return false;
    _values.reserve(count);
    while (_values.size() < count) _values.push_back(stream->readShort());
    return true;
}

Node* XLBackLayerInfoKd7::setup() { return _type == Picture || _type == LoosePicture ? setupImageClip() : nullptr; }

XLGraph* XLBackLayerInfoKd7::setupImageClip() {
    XLGraph* graph = XLBundle::sharedBundleForDir(XLBundleDir::Map)->createGraph(_imageName);
    if (!graph) return nullptr;
    const Size size = graph->getContentSize();
    graph->setAnchorPoint(XL_HCENTER_BOTTOM);
    // The file counts down from the top, the node up from the bottom: on a map 600 high, a picture
    // 50 high with its corner at 100 stands at 450.
    graph->setPosition(_corner.x + size.width / 2, getBg()->getMapSize().height - _corner.y - size.height);
    // Bit 1 mirrors sideways and bit 2 upside down, so 3 does both. read fails for a picture
    // without values, so the first one exists after a successful read.
    graph->setFlippedX(_values[0] & 1);
    graph->setFlippedY(_values[0] & 2);
    graph->setIsFixArtifacts(true);
    return graph;
}
