#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// The farm's seeds and fruits, on a page each. A page loads what it shows, so every turn to one asks the server.
class XUIPlant_warehouse : public XLUIViewController {
    XL_PANEL(XUIPlant_warehouse, XLUIViewController, "plant_warehouse", dimmed)
    XL_NODE(XLNode, Main)
    XL_NODE(XLMenuItem, SeedClick)
    XL_NODE(XLMenuItem, FruitClick)
    XL_HANDLER(seedClicked)
    XL_HANDLER(fruitClicked)

    using XLUIViewController::init;
    bool init() override;
    void viewDidLoad() override { seedClicked2(); }

    // Each makes its page anew.
    virtual void seedClicked2();
    virtual void fruitClicked2();
    virtual void postMsg(const std::string& message);

private:
    void showPage(Node* page, const XLMenuItem* tab);
};
