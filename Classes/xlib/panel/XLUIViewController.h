#pragma once

#include "xlib/asset/XLBundle.h"
#include "xlib/ctrl/XLController.h"
#include "xlib/panel/XLUIView.h"
#include "xlib/widget/XLLabelTTF.h"

// Declares a panel, in place of XL_CLASS: its layout, the nodes that the layout hands over and the functions that it calls.
//
//     class XUIConfigCtrl : public XLUIViewController {
//         XL_PANEL(XUIConfigCtrl, XLUIViewController, "config_main", dimmed)
//         XL_NODE(XLMenuItem, ButtonExchange)
//         XL_HANDLER(btnBGMClick)
//         void viewDidLoad() override;        // everything is in its place
//     };
//     XUIConfigCtrl::create()->showByDefaultAnim();
//
// Without "dimmed" the screen behind the panel keeps its brightness.
#define XL_PANEL(Self, Base, ...) \
    XL_CLASS(Self, Base)          \
    XLPanelLayout getPanelLayout() const override { return {__VA_ARGS__}; }

struct XLPanelLayout {
    const char* name = "";
    bool isDimmed = false;
};

// The base of every panel, window and dialog. It slides in over the current scene, and is gone once it has been hidden: each
// opening makes a new one.
class XLUIViewController : public XLController {
    XL_CLASS(XLUIViewController, XLController)
    static constexpr bool dimmed = true;

    bool init() override;
    // A dimmed panel has a dark layer behind it.
    virtual bool init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed);
    virtual XLPanelLayout getPanelLayout() const { return {}; }

    // --- Opening and closing
    virtual void show() { showByAnim(getAnimType()); }
    virtual void hide() { hideByAnim(getAnimType()); }
    virtual void showByDefaultAnim() { showByAnim(getDefaultAnim()); }
    virtual void hideByDefaultAnim() { hideByAnim(getDefaultAnim()); }
    static constexpr int animNone = 0, animLeft = 1, animBottom = 2, animTop = 3;
    virtual int getDefaultAnim() const { return animTop; }
    virtual void showByAnim(int type);
    virtual void hideByAnim(int type);
    // From the call that hides it on. It takes no tap any more.
    bool isHiding() const { return getUIView() && getUIView()->isHiding(); }
    // What close buttons call.
    XL_OPTIONAL_HANDLER(buttonClosedClicked)

    // --- For panels to fill
    virtual void viewWillLoad() {}
    virtual void viewDidLoad() {}  // the layout is built, its nodes are bound, and the panel stands on the toolbar
    virtual void refreshUI() {}    // shows the data as it is now
    virtual void animShowStart() {}
    virtual void animShowFinish() {}
    virtual void animHideStart() {}
    virtual void animHideFinish() {}
    // Whether the next tap at the same place counts at once, as it does for one who reads on.
    virtual bool isReadByTapping() const { return false; }

    // --- To be set before the panel is shown
    XL_OPTIONAL_NODE(XLLabelTTF, LabelTitle)
    XL_VALUE(std::string, Title)
    // Only with this a tap beside the content closes the panel; never a dimmed one, whose dark layer counts as content.
    XL_VALUE(bool, BoundaryTouchRemoveSelf)
    XL_VALUE(bool, AutoFadeBackground)  // the screen behind darkens slowly
    XL_VALUE(int, AnimType)
    XL_VALUE(std::string, XuiName)
    XL_VALUE(XLBundleDir, XuiDir)  // where the layout's pictures are

    // Tells the target, with this panel, when hiding starts and when it is over. Either member may be null.
    template <class T>
    void setDelegateAnimHide(T* target, void (T::*start)(Ref*), void (T::*finish)(Ref*)) {
        storeHideDelegate(target, start ? objectSelector(start) : nullptr, finish ? objectSelector(finish) : nullptr);
    }

    virtual XLUIView* getUIView() const { return as<XLUIView>(getNode()); }
    virtual void setUIView(XLUIView* view) { setNode(view); }
    // The root of the layout.
    XL_VALUE(XLNode*, XuiNode)
    XL_VALUE(bool, HasLoadView)
    // Builds the view, once.
    virtual void loadView();
    void ctrlWillAdd() override { loadView(); }

    virtual void postMessage(const std::string& text);
    virtual void postWaiting(const std::string& text);
    virtual void hideWaiting();

protected:
    virtual FiniteAction* getAnimShowAction(int type);
    virtual FiniteAction* getAnimHideAction(int type);
    virtual void doAnimShowStart() { animShowStart(); }
    virtual void doAnimShowFinish() { animShowFinish(); }
    virtual void doAnimHideStart();
    virtual void doAnimHideFinish();

private:
    void showLayout(XLUIView* view);
    void storeHideDelegate(Ref* target, ObjectSelector start, ObjectSelector finish);
    void tellHideDelegate(ObjectSelector& member);

    bool _isDimmed = false;
    WeakPtr<Ref> _hideDelegate;
    ObjectSelector _hideStart = nullptr, _hideFinish = nullptr;
};
