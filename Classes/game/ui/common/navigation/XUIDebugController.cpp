/*
 * Shows the state of the shared caches before anything is freed, then drops unused textures and,
 * after them, the caches' other unused objects.
 */
#include "game/ui/common/navigation/XUIDebugController.h"

#include "game/world/XWorld.h"
#include "xlib/util/XLCache.h"

XL_REGISTER(XUIDebugController)

void XUIDebugController::buttonRemoveUnusedClicked(Ref*) {
    XLCache::showAllSharedCachesState();
    TextureCache::get().removeUnused();
    XLCache::removeAllSharedCachesUnusedObject();
}

// The panel goes with its scene.
void XUIDebugController::buttonClosedClicked(Ref*) { getRefrence()->getWorld()->replaceScene(XSceneType::Home); }
