/*
 * Creates scenes with their toolbars by class name, moves between them and posts messages above
 * the current one. enterScene creates the new pair, tells the old scene that it will leave, then
 * lets build() assemble the tree and hands it to the Stage inside a transition. Pushed-over places
 * wait in _below until popScene takes them back. _current and XLRefrence must change together, so
 * both ways end in resetRefrence. The free functions at the end reach the world through
 * XLRefrence.
 */
#include "xlib/world/XLWorld.h"

#include "xlib/reflect/XLReflection.h"
#include "xlib/world/XLNotifyNode.h"
#include "xlib/world/XLRefrence.h"

bool XLWorld::init() {
    XLRefrence::sharedRefrence()->setWorld(this);
    _preSceneData = Dictionary::create();
    _prePreSceneData = Dictionary::create();
    return true;
}

// ---------------------------------------------------------------- scenes

XLWorld::Place XLWorld::makePlace() const {
    Place place;
    // The names may fail to give an object, so callers check both pointers before they use the
    // place.
    place.scene = XLReflection::create<XLScene>(_sceneClassName);
    place.toolbar = XLReflection::create<XLToolbar>(_toolbarClassName);
    return place;
}

void XLWorld::enterScene(int type, Dictionary* data, bool push) {
    // Kept so that a failed creation can put the names back; the current scene has not been told
    // anything by then.
    std::string sceneClass = _sceneClassName, toolbarClass = _toolbarClassName;
    RefPtr<Dictionary> given = data ? data : Dictionary::create();
    setCurClass(type);
    Place next = makePlace();
    if (!next.scene || !next.toolbar) {
        _sceneClassName = sceneClass;
        _toolbarClassName = toolbarClass;
        return;
    }

    sceneWillChange(type);
    if (_current.scene) _current.scene->willLeave();
    if (push) _below.push_back(_current);
    _previousType = std::exchange(_curType, type);
    // The data moves down by one: after entering B with b and then C with c, C gets c as its
    // pre-scene data and b as the one before. Without given data an empty dictionary takes the
    // place.
    _prePreSceneData = _preSceneData;
    _preSceneData = given;
    _current = next;

    Scene* transition = createTransitionScene(build());
    if (push) Stage::get().pushScene(transition);
    else Stage::get().replaceScene(transition);
}

void XLWorld::popScene() {
    // The lowest scene cannot be popped.
    if (_below.empty()) return;
    sceneWillChange(_below.back().type);
    _current.scene->willLeave();
    Stage::get().popScene();
    _current = _below.back();
    _below.pop_back();
    _curType = _current.type;
    // Last, since it copies from _current, which has to be the uncovered place by now.
    resetRefrence();
}

Scene* XLWorld::createScene() {
    // Uses the class names as they stand. On failure _current is left as it was.
    Place place = makePlace();
    if (!place.scene || !place.toolbar) return nullptr;
    _current = place;
    return build();
}

// The steps of scene and toolbar take turns: each may use what the other has done in the step before.
Scene* XLWorld::build() {
    _current.type = _curType;
    _current.root = Scene::create();
    _current.notify = XLNotifyNode::create();
    // Before the steps below, so that code they call finds the new scene, toolbar and notify node
    // as the current ones.
    resetRefrence();

    // A copy: the steps go on with this place even if one of them changes _current.
    auto [type, root, scene, toolbar, notify] = _current;
    scene->setPreSceneData(_preSceneData);
    scene->setPrePreSceneData(_prePreSceneData);
    scene->setType(type);
    scene->setToolbar(toolbar);
    // Scene and toolbar know each other before either of them reads.
    toolbar->setScene1(scene);

    scene->read();
    toolbar->read();
    scene->setup();
    toolbar->setup();
    // Only the scene goes into the layer that pans and zooms; toolbar and notify node hang on the
    // root and stay put.
    if (scene->getUseLayerPanZoom()) {
        XLLayerPanZoom* layer = XLLayerPanZoom::create();
        layer->setDelegate(scene);
        layer->setPanBoundsRect(scene->getMapViewRect());
        layer->setPositionForBoundsCenter(false);
        layer->addChild(scene);
        root->addChild(layer);
    } else {
        root->addChild(scene);
    }
    scene->ready();
    toolbar->ready();
    // Added after the scene, and the notify node after both, so that messages lie on top.
    root->addChild(toolbar);
    root->addChild(notify);
    return root;
}

void XLWorld::resetRefrence() {
    XLRefrence* refrence = XLRefrence::sharedRefrence();
    refrence->setCurRoot(_current.root);
    refrence->setCurScene(_current.scene);
    refrence->setCurToolbar(_current.toolbar);
    refrence->setCurNotify(_current.notify);
}

Scene* XLWorld::createTransitionScene(Scene* root) { return Transition::crossFade(0.5f, root); }

// ---------------------------------------------------------------- messages

void XLWorld::postMessage(const std::string& text, bool modal, const XLDialogHandler& handler, const std::string& title) {
    // Without a notify node nothing is shown and the handler is not called. A message that is not
    // modal drops its handler and title, as it goes by itself.
    auto* notify = as<XLNotifyNode>(getCurNotify());
    if (notify && modal) notify->showDialog(createNodeMessage(text, true, handler, title));
    else if (notify) notify->showMessage(createNodeMessage(text, false, {}, {}));
}

void XLWorld::postWaiting(const std::string& text) {
    if (auto* notify = as<XLNotifyNode>(getCurNotify())) notify->showWaiting(createNodeWaiting(text));
}

void XLWorld::hideWaiting() {
    if (auto* notify = as<XLNotifyNode>(getCurNotify())) notify->hideWaiting();
}

void XLWorld::postConfirm(const std::string& text, const XLDialogHandler& handler, int tag, const std::string& title) {
    if (auto* notify = as<XLNotifyNode>(getCurNotify())) notify->showDialog(createNodeConfirm(text, handler, tag, title));
}

// Looked up at each call and null while no world is registered; the functions below then do
// nothing.
static XLWorld* world() { return XLRefrence::sharedRefrence()->getWorld(); }

void XLPostMessage(const std::string& text, bool modal, const XLDialogHandler& handler, const std::string& title) {
    if (world()) world()->postMessage(text, modal, handler, title);
}

void XLPostWaiting(const std::string& text) {
    if (world()) world()->postWaiting(text);
}

void XLHideWaiting() {
    if (world()) world()->hideWaiting();
}

void XLPostConfirm(const std::string& text, const XLDialogHandler& handler, int tag, const std::string& title) {
    if (world()) world()->postConfirm(text, handler, tag, title);
}
