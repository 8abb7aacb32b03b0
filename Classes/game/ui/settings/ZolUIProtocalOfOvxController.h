#pragma once

#include "xlib/panel/XLUIViewController.h"

#include <json/value.h>

// The user agreement: two documents to page through, each with a switch by which the player says that he has read it.
// Once he has agreed, the screen that asked for it goes on.
//
//     auto* agreement = XLReflection::create<ZolUIProtocalOfOvxController>("ZolUIProtocalOfOvxController");
//     agreement->setOpener(this, ZolUIProtocalOfOvxController::second, &Cover::login, &Cover::registerAccount);
//     agreement->showByDefaultAnim();
class ZolUIProtocalOfOvxController : public XLUIViewController {
    XL_PANEL(ZolUIProtocalOfOvxController, XLUIViewController, "protocal_zol")
    using XLUIViewController::init;
    virtual bool init(const std::string& layout, XLBundleDir dir) { return init(layout, dir, !dimmed); }
    XL_NODE(XLNode, ContentContainer1)
    XL_NODE(XLNode, ContentContainer2)
    XL_NODE(Node, ReadedAlready1)
    XL_NODE(Node, ReadedAlready2)
    XL_NODE(Node, Confirm)
    XL_NODE(Node, Treaty)
    XL_NODE(Node, Information)
    XL_NODE(Node, BtnUpOne)
    XL_NODE(Node, BtnUpTwo)
    XL_NODE(Node, BtnDownOne)
    XL_NODE(Node, BtnDownTwo)
    XL_HANDLER(btnReadedAlready1)
    XL_HANDLER(btnReadedAlready2)
    XL_HANDLER(btnConfirm)
    XL_HANDLER(btnUpOne)
    XL_HANDLER(btnUpTwo)
    XL_HANDLER(btnDownOne)
    XL_HANDLER(btnDownTwo)

    // Who goes on, and with which of his two ways.
    static constexpr int second = 2;
    template <class T>
    void setOpener(T* opener, int kind, void (T::*firstWay)(Ref*), void (T::*secondWay)(Ref*)) {
        _opener = opener;
        _goOn = objectSelector(kind == second ? secondWay : firstWay);
    }

    void viewDidLoad() override;

private:
    struct Document {
        Json::Value pages;
        int page = 1;
        bool isRead = false;
    };
    void turnTo(int document, int page);

    Document _documents[2];
    WeakPtr<Ref> _opener;
    ObjectSelector _goOn = nullptr;
};
