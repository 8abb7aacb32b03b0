/*
 * Builds a map from one record of a level file and keeps its figures in order of depth. read()
 * finds the record by level and fills the background, the controllers and the script. setup() then
 * makes child nodes of them, ready() completes controllers and script, and willLeave() stops the
 * script. The level must be set before read(), and read() must come before setup(), which needs
 * the script.
 */
#include "xlib/scene/XLSceneKd7.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/scene/XLKd7Record.h"
#include "xlib/sprite/XLConfigKd7.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XLSceneKd7)

bool XLSceneKd7::init() {
    if (!XLScene::init()) return false;
    setUseLayerPanZoom(true);
    setEnableSpriteScheduler(true);
    return true;
}

// ---------------------------------------------------------------- reading

void XLSceneKd7::read() {
    XLScene::read();
    // Each file holds a run of levels. With a split count of 10, level 23 is record 3 of s2.kd7.
    const int file = _level / XLConfigKd7::sharedConfig()->getSceneSplitCount();
    XLDataInputStream* stream =
        XLBundle::sharedBundleForDir(XLBundleDir::World)->createStream("s" + std::to_string(file) + ".kd7");
    read(stream);
    stream->close();
}

void XLSceneKd7::read(XLDataInputStream* stream) {
    const int record = _level % XLConfigKd7::sharedConfig()->getSceneSplitCount();
    // A record that isn't found or is cut off leaves no controllers but a new script, because
    // setup(), ready() and willLeave() use the script without a check.
    if (skipToKd7Record(stream, record) && readRecord(stream)) return;
    removeAllCtrlChildren();
    _script = XLKd7Script::create();
}

bool XLSceneKd7::readRecord(XLDataInputStream* stream) {
    stream->readUTF();  // its name, for those who draw it
    const int background = stream->readShort();
    // The byte counts entries of 8 bytes that aren't used here: 3 skips 24 bytes.
    stream->skipBytes(stream->readByte() * 8);
    // The place in the list is a layer of figures, the value a layer of the background. The list
    // 2, 0 puts figures of layer 0 on background layer 2.
    for (int count = stream->readByte(); count > 0; --count) _layerMap.push_back(stream->readByte());
    std::vector<std::string> texts;
    for (int count = stream->readShort(); count > 0 && !stream->isCutOff(); --count) {
        const std::string text = stream->readUTF()->getText();
        // An empty text is kept in its place, since the script finds texts by index.
        texts.push_back(text.empty() ? text : XLLocal::localized(text));
    }
    readSprites(stream);
    _script = XLKd7Script::create();
    _script->setTexts(texts);
    _script->read(stream);
    // Background and sprite data are loaded only for a whole record, so a damaged one leaves no
    // background behind.
    if (stream->isCutOff()) return false;

    // The background must come before the loop: converting a position needs the height of its map.
    if (background >= 0) readBackground(background);
    for (XLSpritePro* sprite : getSprites()) {
        sprite->setPosition(convertKd7PosToGLPosInScene(sprite->getPosition()));
        sprite->setSpriteData(XLSpriteDataCache::sharedCache()->getSpriteDataForClassID(sprite->getClassID()));
        sprite->resetCurAction();
    }
    return true;
}

void XLSceneKd7::readBackground(int level) {
    RefPtr<XLBackgroundKd7> background = XLBackgroundKd7::createWithLevel(level);
    // _background stays null on failure, and then every figure is put at (0, 0).
    if (!background->read()) return;
    _background = background;
    setContentSize(background->getMapSize());
}

void XLSceneKd7::readSprites(XLDataInputStream* stream) {
    const int count = stream->readShort();
    for (int i = 0; i < count && !stream->isCutOff(); ++i) {
        _xlSpriteProInfo info;
        info.recordLength = stream->readShort();
        info.classId = stream->readUnsignedByte();
        info.action = stream->readUnsignedByte();
        info.layer = stream->readByte();
        info.flags = stream->readInt();
        info.index = i;
        XLController* controller = createCtrlWithInfo(info, stream);
        // Only the controller joins the scene here. Its sprite becomes a child later, in
        // placeSprite().
        controller->setParent(this);
        getCtrlChildren()->addObject(controller);
    }
}

XLController* XLSceneKd7::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    XLController* controller = XLController::create();
    controller->setNode(XLSpritePro::createWithInfo(info, stream, controller));
    return controller;
}

std::vector<std::string> XLSceneKd7::listPictures() const {
    std::vector<std::string> files;
    // Once the scene is built, its ground has its picture.
    if (const Array* layers = _background ? _background->getLayerInfos() : nullptr) {
        for (Ref* layer : *layers) {
            const std::string& name = static_cast<XLBackLayerInfoKd7*>(layer)->getImageName();
            files.push_back(XLBundle::sharedBundleForDir(XLBundleDir::Map)->pathWithName(name));
        }
    }
    for (const XLSpritePro* figure : getSprites()) {
        const XLSpriteRes* pictures = figure->getSpriteData() ? figure->getSpriteData()->getSpriteRes() : nullptr;
        // Nothing removes duplicates: a file that several figures use is listed for each of them.
        if (pictures) std::ranges::copy(pictures->listFiles(), std::back_inserter(files));
    }
    return files;
}

// ---------------------------------------------------------------- building

void XLSceneKd7::setup() {
    XLScene::setup();
    const int layers = _background ? _background->getLayerInfos()->count() : 0;
    for (int i = 0; i < layers; ++i) setupLayerWithLayerInfo(_background->getLayerInfos()->at<XLBackLayerInfoKd7>(i), i);
    setupSprites(layers);
    // Not earlier, as the layer infos are used up to the end of the loop above. setupSprites()
    // needs only their count.
    if (_background) _background->releaseLayerInfo();
    addChild(_script);
    _script->setup();
}

// Without a map of layers all figures stand above the whole background. With one, those on a layer that it doesn't name are not
// shown.
void XLSceneKd7::setupSprites(int layerCount) {
    const std::vector<XLSpritePro*> sprites = getSprites();
    if (_layerMap.empty()) {
        // Background layers count from 0, so with three of them the figures get layer 3, above the
        // last.
        for (XLSpritePro* sprite : sprites) placeSprite(sprite, layerCount);
    }
    for (int from = 0; from < static_cast<int>(_layerMap.size()); ++from) {
        const int layer = _layerMap[static_cast<size_t>(from)];
        // An entry outside the background's layers leaves its figures without a parent, so they
        // are not drawn. Without a background this holds for every entry.
        if (layer < 0 || layer >= layerCount) continue;
        for (XLSpritePro* sprite : sprites) {
            // One that has been placed may now carry this number.
            if (!sprite->getParent() && sprite->getLayer() == from) placeSprite(sprite, layer);
        }
    }
}

void XLSceneKd7::placeSprite(XLSpritePro* sprite, int layer) {
    // The layer is set first, because findSpriteZOrder() reads it.
    sprite->setLayer(layer);
    addChild(sprite, findSpriteZOrder(sprite));
}

std::vector<XLSpritePro*> XLSceneKd7::getSprites() const {
    std::vector<XLSpritePro*> sprites;
    for (Ref* controller : *getCtrlChildren()) {
        if (auto* sprite = static_cast<XLController*>(controller)->getNodeSpritePro()) sprites.push_back(sprite);
    }
    return sprites;
}

// On layer 2, y = 300 gives 20000 - 300 + 10000 = 29700, and y = 100 gives 29900, which is in
// front. While y is at least 0 and below 10,000, layer 2 keeps to 20001 through 30000 and meets no
// other layer.
static int zOrderOf(int layer, float y) { return static_cast<int>(static_cast<float>(layer * 10000) - y + 10000); }

void XLSceneKd7::setupLayerWithLayerInfo(XLBackLayerInfoKd7* layer, int index) {
    // Layers of other types get no node but still count in the index, so the numbers in _layerMap
    // stay right.
    if (layer->getType() != XLBackLayerInfoKd7::Picture) return;
    if (Node* picture = layer->setup()) addChild(picture, zOrderOf(index, picture->getPositionY()));
}

void XLSceneKd7::ready() {
    XLScene::ready();
    _script->ready();
}

// A scene that comes back keeps its script stopped until somebody starts it.
void XLSceneKd7::willLeave() {
    XLScene::willLeave();
    _script->setRun(false);
}

// ---------------------------------------------------------------- the map

Rect XLSceneKd7::getMapViewRect() const {
    if (!_background) return {};
    // The size on the screen follows the scene's own scale: a map 2000 wide at scale 0.5 gives
    // 1000.
    const Size& size = _background->getMapSize();
    return {0, 0, size.width * getScaleX(), size.height * getScaleY()};
}

// On a map 640 high, y = 100 becomes 540, and 540 becomes 100 again. That is why the way back can
// use the same method.
Vec2 XLSceneKd7::convertKd7PosToGLPosInScene(Vec2 point) const {
    return _background ? Vec2{point.x, _background->getMapSize().height - point.y} : Vec2();
}

int XLSceneKd7::findSpriteZOrder(const XLSpritePro* sprite) const { return zOrderOf(sprite->getLayer(), sprite->getPositionY()); }

void XLSceneKd7::updateSpriteZOrder(XLSpritePro* sprite) {
    // Under another parent the order is that parent's matter, and before setup() there is none to
    // change.
    if (sprite->getParent() == this) sprite->setZOrder(findSpriteZOrder(sprite));
}
