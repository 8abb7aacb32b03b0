/*
 * Starts the tutorial on its map, and in debug mode lets the player decline it and go straight to
 * the home scene.
 */
#include "game/scene/story/XSceneFirst.h"

#include "game/world/XWorld.h"
#include "xlib/config/XGameConfig.h"

XL_REGISTER(XSceneFirst)
XL_REGISTER(XToolbarFirst)

static constexpr int tutorialMap = 2;

bool XSceneFirst::init() {
    if (!XSceneScript::init()) return false;
    setLevel(tutorialMap);
    return true;
}

void XSceneFirst::ready() {
    XSceneScript::ready();
    if (!XGameConfig::sharedConfig()->isDebug()) return;
    // The script stands still until scriptConfirm gets the answer; otherwise the story would start
    // behind the question.
    getScript()->setRun(false);
    XLPostConfirm("是否进行新手引导(debug版本)？\n\n（如果选否，后果自负）", {this, &XSceneFirst::scriptConfirm}, -1);
}

// Without the tutorial, the stories of the following scenes rest too.
void XSceneFirst::scriptConfirm(bool yes, int) {
    XLKd7Script::setDefaultRun(yes);
    if (yes) return getScript()->setRun(true);
    XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Home);
}
