/*
 * Declares a window that pages through a list: the arrows ask for a neighbouring page, and the
 * answer moves the current one.
 */
#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The player's enemies, page by page as the server keeps them.
class XUIPVPBadSearchControll : public XLUIViewController {
    XL_PANEL(XUIPVPBadSearchControll, XLUIViewController, "world_select_name_zhengtao", dimmed)
    XL_NODE(XLMenuItem, BtnLeft)
    XL_NODE(XLMenuItem, BtnRight)
    XL_NODE(XLLabelTTF, PageNum)
    XL_HANDLER(btnLeftClick)
    XL_HANDLER(btnRightClick)
    XL_HANDLER(btnHelpClick)

    using XLUIViewController::init;
    bool init() override;
    void viewDidLoad() override;

    // Pages count from 0.
    virtual void refesh(int page);
    virtual void handleChangeTarget(XActionDefault* page);

private:
    void turnTo(int page);
    void enableArrows(bool left, bool right);

    // The page last answered, from which the arrows count. One that is still awaited is not in it.
    int _curPage = 0;
};
