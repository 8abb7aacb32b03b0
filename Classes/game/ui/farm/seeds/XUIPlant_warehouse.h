#pragma once

#include "game/ui/window/PageContent.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// The farm's seeds and fruits, on a page each. Every turn to one asks the server.
class XUIPlant_warehouse : public XLUIViewController, public TabHolder {
    XL_PANEL(XUIPlant_warehouse, XLUIViewController, "plant_warehouse", dimmed)
    XL_NODE(XLNode, Main)
    XL_NODE(XLMenuItem, SeedClick)
    XL_NODE(XLMenuItem, FruitClick)
    XL_HANDLER(seedClicked)
    XL_HANDLER(fruitClicked)

    using XLUIViewController::init;
    bool init() override;
    void viewDidLoad() override { seedClicked2(); }

    virtual void seedClicked2();
    virtual void fruitClicked2();
    virtual void postMsg(const std::string& message);

    void lightTabOf(const Node* page, bool isLit) override;

private:
    template <class Page>
    void showPage(const XLMenuItem* tab);
};
