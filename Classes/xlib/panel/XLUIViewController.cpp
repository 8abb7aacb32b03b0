/*
 * Builds a panel's view once and brings it in and out by two action sequences that run on the
 * view. showByAnim loads the view, puts the controller on the toolbar and starts the first, whose
 * calls move the view's state on as it slides in. hideByAnim closes the view to touches and starts
 * the second, which ends by removing the controller. The hooks for subclasses and the hide
 * delegate are called from within these sequences.
 */
#include "xlib/panel/XLUIViewController.h"

#include "engine/text/TextField.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XLUIViewController)

static constexpr float slideSeconds = 0.2f;
// Lets hideByAnim find a show sequence that is still running.
static constexpr int showActionTag = 1;

// Where a panel comes from and goes to.
static Vec2 placeOutside(int animType) {
    switch (animType) {
        case XLUIViewController::animLeft: return {_screenOutLeftHalfPos.x, 0};
        case XLUIViewController::animBottom: return {0, _screenOutBottomHalfPos.y};
        case XLUIViewController::animTop: return {0, _screenOutTopHalfPos.y};
        default: return {};
    }
}

// Moves from wherever the view stands, so a panel hidden halfway in turns back from there without
// a jump.
static FiniteAction* slideTo(Vec2 place) { return EaseInOut::create(MoveTo::create(slideSeconds, place), 2); }

bool XLUIViewController::init() {
    const XLPanelLayout layout = getPanelLayout();
    return init(layout.name, XLBundleDir::Xui, layout.isDimmed);
}

bool XLUIViewController::init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed) {
    if (!XLController::init()) return false;
    // "config_main" becomes "config_main.xui". An empty name stays empty, and loadView then builds
    // no layout.
    setXuiName(xuiName.empty() || xuiName.ends_with(".xui") ? xuiName : xuiName + ".xui");
    setXuiDir(xuiDir);
    _isDimmed = dimmed;
    return true;
}

void XLUIViewController::loadView() {
    // Both showByAnim and ctrlWillAdd come here; whichever is second keeps the view that exists.
    if (getHasLoadView()) return;
    setHasLoadView(true);
    XLUIView* view = XLUIView::create();
    view->setContoller(this);
    view->setTouchEndRemoveSelf(getBoundaryTouchRemoveSelf());
    setUIView(view);
    if (!getXuiName().empty()) showLayout(view);
}

void XLUIViewController::showLayout(XLUIView* view) {
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName(getXuiName(), this, getXuiDir());
    setXuiNode(layout);
    // Added before the layout, so that it is drawn beneath it. An opacity of 153 out of 255 is 60
    // percent.
    if (_isDimmed) {
        auto* layer = XLLayerColor::create(0, _screenSize);
        layer->clearLayerProperties();
        layer->setOpacity(153);
        view->addChild(layer);
    }
    if (!layout) return;
    // Must come before the placing, since setPositionRelativeParent does nothing for a node
    // without a parent.
    view->addChild(layout);
    layout->setAnchorPoint(XL_HCENTER_VCENTER);
    layout->setPositionRelativeParent({}, XL_HCENTER_VCENTER);
    layout->setScale(XLMultiResolutionManager::sharedManager()->scaleXLUIView());
    if (getLabelTitle() && !getTitle().empty()) getLabelTitle()->setString(getTitle());
}

void XLUIViewController::showByAnim(int type) {
    setAnimType(type);
    // Keeps the panel alive to the end of this method, whatever the hooks below let go of.
    RefPtr<XLUIViewController> self = this;
    // What is typed would go into a field that this panel covers.
    if (TextField* field = Keyboard::get().getField()) field->detach();
    if (!getHasLoadView()) {
        viewWillLoad();
        loadView();
        // The panel is added before viewDidLoad, because hideByAnim does nothing without a parent
        // and the hook may want to hide it.
        if (XLToolbar* toolbar = getRefrence()->getCurToolbar()) toolbar->addCtrlChild(this);
        viewDidLoad();
    }
    XLUIView* view = getUIView();
    if (!view) return;
    // When viewDidLoad hides the panel, awaitShowing has not been called yet, so beginHiding has
    // not made the view invisible. The hide sequence is already running and removes the
    // controller.
    if (isHiding()) return view->setVisible(false);  // it has found no reason to be shown
    view->awaitShowing();
    if (!isReadByTapping()) ignoreSecondTap();
    Touches::get().interruptAll();  // a finger that is down already would still fire what lies below
    view->runAction(getAnimShowAction(type))->setTag(showActionTag);
    if (getAutoFadeBackground()) view->showFadeView();
}

void XLUIViewController::hideByAnim(int type) {
    XLUIView* view = getUIView();
    // A second call while hiding ends here, so the sequence does not start twice.
    if (!view || isHiding() || !getParent()) return;
    if (!isReadByTapping()) ignoreSecondTap();
    view->beginHiding();
    // The rest of the show sequence goes with it: doAnimShowFinish is not called for a panel
    // hidden on its way in.
    view->stopActionByTag(showActionTag);  // on its way in it turns back
    view->runAction(getAnimHideAction(type));
    view->hideFadeView();
}

void XLUIViewController::buttonClosedClicked(Ref*) { hideByDefaultAnim(); }

FiniteAction* XLUIViewController::getAnimShowAction(int type) {
    const bool slides = type != animNone;
    // The order matters: animShowStart can still fill the panel and Place moves it outside while
    // it is undrawn, and only then does beginShowing let it be seen. With animNone the two moves
    // are null and the calls keep their order.
    return Sequence::create(
        Call::create(this, &XLUIViewController::doAnimShowStart), slides ? Place::create(placeOutside(type)) : nullptr,
        Call::create(getUIView(), &XLUIView::beginShowing), slides ? slideTo({}) : nullptr,
        Call::create(getUIView(), &XLUIView::endShowing), Call::create(this, &XLUIViewController::doAnimShowFinish));
}

FiniteAction* XLUIViewController::getAnimHideAction(int type) {
    const bool slides = type != animNone;
    // Removal comes last, since doAnimHideFinish and the delegate still work with the panel.
    return Sequence::create(Call::create(this, &XLUIViewController::doAnimHideStart),
                            slides ? slideTo(placeOutside(type)) : nullptr, Hide::create(),
                            Call::create(this, &XLUIViewController::doAnimHideFinish),
                            Call::create(static_cast<XLController*>(this), &XLController::removeFromParent));
}

void XLUIViewController::doAnimHideStart() {
    animHideStart();
    tellHideDelegate(_hideStart);
}

void XLUIViewController::doAnimHideFinish() {
    animHideFinish();
    tellHideDelegate(_hideFinish);
}

void XLUIViewController::storeHideDelegate(Ref* target, ObjectSelector start, ObjectSelector finish) {
    // A call without a target or without members leaves an earlier delegate in place; any other
    // replaces it.
    if (!target || (!start && !finish)) return;
    _hideDelegate = target;
    _hideStart = start;
    _hideFinish = finish;
}

void XLUIViewController::tellHideDelegate(ObjectSelector& member) {
    RefPtr<Ref> target = _hideDelegate.get();
    // Emptied before the call, so each member is told at most once, even if the target hides the
    // panel again. The target is held weakly between calls, and nothing is told once it has gone.
    const ObjectSelector told = std::exchange(member, nullptr);
    if (target && told) (target.get()->*told)(this);
}

void XLUIViewController::postMessage(const std::string& text) { XLPostMessage(text); }
void XLUIViewController::postWaiting(const std::string& text) { XLPostWaiting(text); }
void XLUIViewController::hideWaiting() { XLHideWaiting(); }
