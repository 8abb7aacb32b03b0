/*
 * Joins the pictures that the city lists with those of the common resources, if there are any, and
 * passes them to the texture cache.
 */
#include "game/world/ReadAhead.h"

void readPicturesAhead(const XLSceneKd7& city) {
    std::vector<std::string> files = city.listPictures();
    if (const XLSpriteRes* common = XLSpriteResSupport::sharedSupport()->getCommonRes())
        std::ranges::copy(common->listFiles(), std::back_inserter(files));
    TextureCache::get().loadAhead(std::move(files));
}
