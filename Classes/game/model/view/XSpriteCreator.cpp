/*
 * Turns an animation's file name into a playing sprite: "horse.xam" is looked up as "horse.bxam"
 * in the animation bundle, and without that file the result is nameInPlace(name).
 */
#include "game/model/view/XSpriteCreator.h"

#include "game/model/view/NameInPlace.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/sprite/XLSprite.h"

Node* XSpriteCreator::getSprite(const std::string& name, int action) {
    const std::string figure = name.ends_with(".xam") ? animationName(name) : "";
    if (!XLBundle::sharedBundleForDir(XLBundleDir::Anim)->fileExistsWithName(figure + ".bxam")) return nameInPlace(name);

    XLSprite* sprite = XLSprite::createWithAnimName(figure);
    sprite->setCurAction(action, false);
    sprite->startAnimation();
    return sprite;
}
