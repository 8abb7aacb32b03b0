/*
 * Tells the world the channel's cover class before it asks for the front scene, and passes each
 * return to the foreground on to the world.
 */
#include "game/scene/start/XApplication.h"

#include "engine/scene/Stage.h"
#include "game/channel/XChannelManager.h"
#include "game/model/prize/XNewHandUtil.h"
#include "game/world/XWorld.h"

bool XApplication::init() {
    // The stage itself stops frames and sound while the player is away.
    Stage::get().addLifeListener(this, [this](bool foreground) {
        if (foreground) willEnterForeground();
    });
    return true;
}

void XApplication::launch() {
    XWorld* world = XWorld::sharedWorld();
    world->setCoverClassName(XChannelManager::sharedManager()->getCoverClassName());
    Stage::get().runScene(world->frontScene());
}

void XApplication::willEnterForeground() {
    XWorld::sharedWorld()->applicationWillEnterForeground();
    XNewHandUtil* link = XNewHandUtil::sharedXNewHandUtil();
    // Only LinkOpened is moved on to BackInGame; a return in any other state leaves the number
    // alone.
    if (link->getNewHandNum() == XNewHandUtil::LinkOpened) link->updateNewHandNum(XNewHandUtil::BackInGame);
}
