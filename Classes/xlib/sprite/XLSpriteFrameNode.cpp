/*
 * Builds the picture of one animation step out of child sprites, one for each module of the frame
 * whose texture can be found. setup() looks the frame up, and place() settles each sprite from the
 * flags and offsets of module and step together.
 */
#include "xlib/sprite/XLSpriteFrameNode.h"

bool XLSpriteFrameNode::init() {
    setColorPassedOn(true);
    setOpacityPassedOn(true);
    return XLNode::init();
}

// Places the picture by its top left corner. Mirroring the whole frame mirrors the places too.
static void place(Sprite* picture, const XLSpriteFModule& module, const XLSpriteAFrame& step) {
    Size size = picture->getContentSize();
    if (module.flags & XLSpriteTurned) std::swap(size.width, size.height);
    float x = step.offset.x, y = -step.offset.y;
    // With an offset of 10 and a width of 20 the picture covers x from 10 to 30. Mirrored it
    // covers -30 to -10, so its left edge is -10 - 20.
    x += step.flags & XLSpriteFlipX ? -module.offset.x - size.width : module.offset.x;
    y += step.flags & XLSpriteFlipY ? module.offset.y + size.height : -module.offset.y;

    // Exclusive or: a mirrored module in a mirrored frame shows unmirrored again.
    const int flags = module.flags ^ step.flags;
    picture->setFlippedX(flags & XLSpriteFlipX);
    picture->setFlippedY(flags & XLSpriteFlipY);
    if (flags & XLSpriteTurned) {
        picture->setRotation(90);
        // The clockwise turn about the top left corner swings the picture to the left of that
        // corner, so it is moved back.
        x += size.width;
    }
    picture->setAnchorPoint(XL_LEFT_TOP);
    picture->setPosition(x, y);
}

void XLSpriteFrameNode::setup(const XLSpriteData* data, const XLSpriteAFrame& step) {
    const XLSpriteRes* resource = data->getSpriteRes();
    if (!resource) return;
    // frameIndex is used unchecked, so the step must belong to this data.
    for (const XLSpriteFModule& module : data->getFrames()[static_cast<size_t>(step.frameIndex)].modules) {
        const XLSpriteModule* part = resource->getModule(module.moduleId);
        Texture* texture = resource->getTexture(part);
        if (!texture) continue;
        Sprite* picture = Sprite::create(texture, part->rect);
        place(picture, module, step);
        addChild(picture);
    }
}
