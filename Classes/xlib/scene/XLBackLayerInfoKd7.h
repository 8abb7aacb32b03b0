#pragma once

#include "xlib/util/XLDataInputStream.h"
#include "xlib/widget/XLGraph.h"

class XLBackgroundKd7;

// One layer of a scene's background. A picture becomes a node; a layer of tiles has none.
class XLBackLayerInfoKd7 : public Ref {
public:
    enum Type : int { Picture, LoosePicture, Tiles, Physical };

    static XLBackLayerInfoKd7* create() { return make<XLBackLayerInfoKd7>(); }
    virtual bool init() { return true; }
    // The background tells how many tiles there are, and takes what is known of where one can walk. False when the layer is
    // damaged.
    bool read(XLDataInputStream* stream);

    XLBackgroundKd7* getBg() const { return _background; }
    void setBg(XLBackgroundKd7* background) { _background = background; }
    int getType() const { return _type; }
    const std::string& getImageName() const { return _imageName; }

    // The layer's node in its place on the map; null when it shows nothing or its picture is missing.
    Node* setup();

private:
    bool readValues(XLDataInputStream* stream, size_t count);
    XLGraph* setupImageClip();

    WeakPtr<XLBackgroundKd7> _background;
    int _type = Picture;
    std::string _imageName;
    Vec2 _corner;              // the picture's top left one, counted from that of the map
    std::vector<int> _values;  // of a picture: whether it is mirrored comes first
};
