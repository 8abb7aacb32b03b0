/*
 * Ties the number of each scene to its classes and music by one table, and holds back other scenes
 * while the player returns to the cover. replaceScene, pushScene and popScene ask
 * isReturningToCover before they leave the work to XLWorld. setCurClass and sceneWillChange supply
 * the class names and the music, and clear the badges of visits. The createNode methods build the
 * dialogs, notices and waiting screens.
 */
#include "game/world/XWorld.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeNotify.h"
#include "game/world/popup/XNodeWaiting.h"
#include "game/world/popup/XTipSupport.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/sound/XSoundEngine.h"

namespace {

// A name that is missing is an empty string and not null, so the methods below test its first
// character.
struct SceneClasses {
    const char* scene = "";
    const char* toolbar = "";
    const char* music = "";
};

// By XSceneType.
constexpr SceneClasses scenes[] = {
    {"XSceneCover", "XToolbarCover", "yy_fengmian.mp3"},
    {"XSceneHome", "XToolbarHome", "yy_zhucheng.mp3"},
    {"XSceneBattle", "XToolbarBattle", "yy_zhandou.mp3"},
    {"XSceneInstance", "XToolbarInstance", "yy_zhengzhan.mp3"},
    {"XSceneWorld", "XToolbarWorld", "yy_zhengzhan.mp3"},
    {"XSceneFirst", "XToolbarFirst", "yy_zhucheng.mp3"},
    {"XSceneDebug", "XToolbarDebug", ""},
    {"XSceneMine", "XToolBarMine", "yy_zhucheng.mp3"},
    {"XSceneJT", "XToolbarJT", "yy_zhengzhan.mp3"},
    {"XSceneJT_War", "XToolbarJT_War", "yy_zhengzhan.mp3"},
    {},
    {"Scene_test", "XToolBarTouCai_test", "yy_zhucheng.mp3"},
    {"Scene_PersonalMine", "XToolBarPersonalMine", "yy_zhucheng.mp3"},
    {"Scene_PersonalMine_Stolen", "XToolBarPersonalMine_Stolen", "yy_zhucheng.mp3"},
    {"XScene_MiniGame", "XToolBarMiniGame", "yy_zhucheng.mp3"},
    {"Scene_Plant", "XtoolBarPlant", "yy_zhucheng.mp3"},
    {"Scene_PlantStolen", "XtoolBarPlant_Stolen", "yy_zhucheng.mp3"},
};

// The number is the index in the table, so its rows must keep the order of XSceneType. None, which
// is 10, has an empty row, and a number outside the table gives the same.
SceneClasses sceneOf(int type) { return type >= 0 && type < static_cast<int>(std::size(scenes)) ? scenes[type] : SceneClasses{}; }

}  // namespace

bool XWorld::init() {
    if (!XLWorld::init()) return false;
    xlibInit();
    // setCurClass asks for this name instead of the one in the table, so it has to be filled
    // before the first cover; a later setCoverClassName replaces it.
    setCoverClassName(sceneOf(XSceneType::Cover).scene);
    XGameConfig::sharedConfig()->setDefaultValues();
    XLXUIReader::sharedReader()->setBinder(XUserProfileNotifCenter::sharedCenter());
    // Fetches the tip support at each call, so nothing of it is held here.
    XUserProfileNotifCenter::sharedCenter()->setTipBinder(
        [](const std::string& name, Node* node) { XTipSupport::sharedSupport()->bindUserProfileAttToNode(name, node); });
    return true;
}

void XWorld::replaceScene(int type, Dictionary* data) {
    // The cover itself must still get through, or the player could not arrive there.
    if (type != XSceneType::Cover && isReturningToCover()) return;
    // Leaves one scene for the cover to replace: with three on the stack it pops twice. It calls
    // the pop of XLWorld, since the one of this class does nothing while a farewell is on show.
    for (int scenes = Stage::get().getSceneCount(); type == XSceneType::Cover && scenes > 1; --scenes) XLWorld::popScene();
    XLWorld::replaceScene(type, data);
}

void XWorld::pushScene(int type, Dictionary* data) {
    if (!isReturningToCover()) XLWorld::pushScene(type, data);
}

void XWorld::popScene() {
    if (!isReturningToCover()) XLWorld::popScene();
}

bool XWorld::isReturningToCover() const {
    // The farewell is a weak pointer, so this part turns false by itself once that object is gone.
    // The second part covers the time in which the cover is already the current scene but its
    // transition still runs.
    return _farewell || (getCurType() == XSceneType::Cover && Stage::get().isInTransition());
}

Scene* XWorld::frontScene() {
    setCurSceneClassName("XSceneLogo");
    setCurToolbarClassName("XLToolbar");
    return createScene();
}

void XWorld::sceneWillChange(int type) {
    if (type != XSceneType::PlantStolen) setFarmOwner(nullptr);
    if (type == XSceneType::Cover) setMineOwner(nullptr);
    playSceneBGM(type);
}

void XWorld::playSceneBGM(int type) {
    // Stops before it looks for a tune, so that a scene without one, such as Debug, is silent.
    // Between two scenes with the same tune, such as Home and Mine, it is stopped and asked for
    // again.
    XSoundEngine::stopBGM();
    const char* music = sceneOf(type).music;
    if (*music) XSoundEngine::playBGM(music, true);
}

void XWorld::applicationWillEnterForeground() { XUserProfileManager::sharedManager()->applicationWillEnterForeground(); }

void XWorld::setCurClass(int type) {
    const SceneClasses classes = sceneOf(type);
    // A number without a scene leaves the class names as they were.
    if (!*classes.scene) return;
    setCurSceneClassName(type == XSceneType::Cover ? getCoverClassName() : classes.scene);
    setCurToolbarClassName(classes.toolbar);
}

Scene* XWorld::createTransitionScene(Scene* root) {
    // The first scene takes its leave slowly.
    return Transition::fadeThrough(getPreviousType() < 0 ? 1.0f : 0.5f, root);
}

// ---------------------------------------------------------------- messages

static XNodeConfirm* createDialog(const std::string& text, const XLDialogHandler& handler, const std::string& title,
                                  int buttons) {
    XNodeConfirm* dialog = XNodeConfirm::create();
    if (!dialog) return nullptr;
    // A long message may exchange the panel for a larger one, so the title and the buttons that
    // follow are set on the panel that stays.
    dialog->setMessage(text);
    dialog->setTitle(title);
    dialog->setButtonType(buttons);
    dialog->setDelegate(handler);
    return dialog;
}

Node* XWorld::createNodeMessage(const std::string& text, bool modal, const XLDialogHandler& handler, const std::string& title) {
    if (modal) return createDialog(text, handler, title, XNodeConfirm::Confirm);
    // A notice has no title and no buttons, so title and handler count only for a modal message.
    XNodeNotify* notice = XNodeNotify::create();
    notice->setMessage(text);
    return notice;
}

Node* XWorld::createNodeConfirm(const std::string& text, const XLDialogHandler& handler, int tag, const std::string& title) {
    XNodeConfirm* dialog = createDialog(text, handler, title, XNodeConfirm::YesNo);
    // The dialog reads its tag when a button is pressed, so it is early enough to set it here.
    if (dialog) dialog->setTag(tag);
    return dialog;
}

Node* XWorld::createNodeWaiting(const std::string& text) {
    XNodeWaiting* waiting = XNodeWaiting::create();
    waiting->setMessage(text);
    return waiting;
}
