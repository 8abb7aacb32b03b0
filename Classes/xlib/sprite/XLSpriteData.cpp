/*
 * Reads an animation file and finds its data by name or number. The sections are taken in the
 * order in which they stand: resource name, frames, actions, rectangles, masks. Later ones lean on
 * earlier ones, since steps are checked against the frames, and rectangles and masks are matched
 * to the actions by position. The first section that fails ends the reading, and initWithName
 * returns false.
 */
#include "xlib/sprite/XLSpriteData.h"

#include "xlib/sprite/XLConfigKd7.h"

// ---------------------------------------------------------------- reading

// As many items as the file announces, or as it holds.
template <class Item, class Read>
static void readItems(XLDataInputStream* stream, int count, std::vector<Item>& items, Read read) {
    // The bytes that are left limit the reservation, so a damaged count can't claim much memory:
    // 60000 items announced with 50 bytes left reserve 50.
    items.reserve(static_cast<size_t>(std::clamp(count, 0, stream->available())));
    // An item is added before it is read, so one that the file's end cuts short stays in the list.
    // Callers have to ask isCutOff() themselves; for the frames readAction does it.
    for (int i = 0; i < count && !stream->isCutOff(); ++i) read(items.emplace_back());
}

static Vec2 readPoint(XLDataInputStream* stream) {
    auto x = static_cast<float>(stream->readShort());
    return {x, static_cast<float>(stream->readShort())};
}

static Rect readRect(XLDataInputStream* stream) {
    // Declared one after the other, so the origin is surely read before the size.
    Vec2 origin = readPoint(stream), size = readPoint(stream);
    return {origin.x, origin.y, size.x, size.y};
}

bool XLSpriteData::initWithName(const std::string& name) {
    _name = name;
    XLDataInputStream* stream = XLBundle::sharedBundleForDir(XLBundleDir::Anim)->createStream(name + ".bxam");
    // The result is kept for later so that the stream is closed after a failure too.
    bool complete = read(stream);
    stream->close();
    return complete;
}

bool XLSpriteData::read(XLDataInputStream* stream) {
    const std::string resource = stream->readUTF()->getText();
    readFrame(stream);
    // Evaluated from left to right, which has to be the order in the file.
    if (!readAction(stream) || !readActionsContentRect(stream) || !readActionsAlpha(stream)) return false;
    // Asked for last, so a file that fails above never fetches its resource.
    _resource = XLSpriteResCache::sharedCache()->getSpriteResForName(resource, XLBundleDir::Anim);
    return true;
}

void XLSpriteData::readFrame(XLDataInputStream* stream) {
    readItems(stream, stream->readUnsignedShort(), _frames, [stream](XLSpriteFrame& frame) {
        // The count of modules takes two bytes, those of the rectangles and points below only one.
        readItems(stream, stream->readUnsignedShort(), frame.modules, [stream](XLSpriteFModule& module) {
            module.moduleId = stream->readUnsignedShort();
            module.offset = readPoint(stream);
            module.flags = stream->readByte();
        });
        readItems(stream, stream->readUnsignedByte(), frame.rects, [stream](XLSpriteFRect& rect) {
            rect.rect = readRect(stream);
            rect.tag = stream->readUnsignedByte();
        });
        readItems(stream, stream->readUnsignedByte(), frame.points, [stream](XLSpriteFPoint& point) {
            point.position = readPoint(stream);
            point.vector.x = static_cast<float>(stream->readByte());
            point.vector.y = static_cast<float>(stream->readByte());
            point.tag = stream->readUnsignedByte();
        });
    });
}

// False when a step shows a frame that does not exist.
bool XLSpriteData::readAction(XLDataInputStream* stream) {
    bool sound = true;
    readItems(stream, stream->readUnsignedShort(), _actions, [&](XLSpriteAction& action) {
        // Without passing over these two bytes, the count of steps would be read from them.
        stream->skipBytes(2);
        readItems(stream, stream->readUnsignedShort(), action.frames, [&](XLSpriteAFrame& step) {
            step.frameIndex = stream->readUnsignedShort();
            step.offset = readPoint(stream);
            // Stored in tenths of a second: 5 becomes 0.5, and 25.5 is the longest step.
            step.duration = static_cast<float>(stream->readUnsignedByte()) * 0.1f;
            step.flags = stream->readByte();
            step.tag = stream->readUnsignedByte();
            // Only noted here, while reading goes on. The frames have to be read before the
            // actions for this comparison.
            sound = sound && step.frameIndex < static_cast<int>(_frames.size());
        });
    });
    return sound && !stream->isCutOff();
}

// The rectangles and masks stand in the order of the actions. There may be more of them, but not fewer.
bool XLSpriteData::readActionsContentRect(XLDataInputStream* stream) {
    const auto count = static_cast<size_t>(stream->readUnsignedShort());
    // Surplus rectangles are read as well, or the masks would be looked for in the wrong place.
    for (size_t i = 0; i < count && !stream->isCutOff(); ++i) {
        Rect rect = readRect(stream);
        // The file gives the top edge with y going down; here the origin is the bottom edge with y
        // going up. A top of -60 and a height of 50 give 10.
        rect.origin.y = -rect.origin.y - rect.size.height;
        if (i < _actions.size()) _actions[i].contentRect = rect;
    }
    return count >= _actions.size() && !stream->isCutOff();
}

bool XLSpriteData::readActionsAlpha(XLDataInputStream* stream) {
    const int count = stream->readInt();
    // Surplus masks may stay unread, as nothing is read after them.
    if (count < static_cast<int>(_actions.size())) return false;
    for (XLSpriteAction& action : _actions) {
        const int length = stream->readInt();
        // Checked before the buffer is made, so its size never exceeds what the stream still
        // holds.
        if (length < 0 || length > stream->available()) return false;
        std::vector<uint8_t> bits(static_cast<size_t>(length));
        stream->readFully(bits.data(), length);
        action.alphaMask = XLData::createWithBytes(bits.data(), length);
    }
    return !stream->isCutOff();
}

// ---------------------------------------------------------------- use

const XLSpriteAction* XLSpriteData::getAction(int index) const {
    // XLSprite relies on null for -1, its action before one is set.
    return index >= 0 && index < static_cast<int>(_actions.size()) ? &_actions[static_cast<size_t>(index)] : nullptr;
}

float XLSpriteData::getActionTime(int index) const {
    float seconds = 0;
    if (const XLSpriteAction* action = getAction(index)) {
        for (const XLSpriteAFrame& step : action->frames) seconds += step.duration;
    }
    return seconds;
}

XLSpriteData* XLSpriteDataCache::getSpriteDataForName(const std::string& name) { return as<XLSpriteData>(objectForKey(name)); }

// Goes by way of the name, so a number and its name lead to the same cache key.
XLSpriteData* XLSpriteDataCache::getSpriteDataForClassID(int classId) {
    return getSpriteDataForName(XLConfigKd7::sharedConfig()->getNameFromIndex(classId));
}
