/*
 * Takes pictures from the icon bundle, and draws the name as a label where the file is missing or
 * gives no texture.
 */
#include "game/model/view/XIconCreator.h"

#include "game/model/battle/InstanceRecords.h"
#include "game/model/view/NameInPlace.h"
#include "xlib/asset/XLBundle.h"

Texture* XIconCreator::getTexture(const std::string& name) {
    XLBundle* icons = XLBundle::sharedBundleForDir(XLBundleDir::Icon);
    Texture* texture = icons->fileExistsWithName(name) ? icons->createTexture(name) : nullptr;
    return texture ? texture : nameInPlace(name)->getSpriteLabel()->getTexture();
}

// What is not a troop's specification, null included, asks for the icon "none".
Texture* XIconCreator::getTexture(Ref* troop) {
    auto* spec = as<XCITroop>(troop);
    return getTexture(spec ? spec->getHead() : "none");
}
