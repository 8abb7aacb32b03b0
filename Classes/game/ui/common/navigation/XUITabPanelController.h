#pragma once

#include "game/ui/window/PageContent.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

// A window with tabs. Its pages are nodes that are made by the names of their classes:
//
//     bool XUITopController::init() {
//         if (!XUITabPanelController::init("top_background", XLLocal::localized("排行榜"), dimmed)) return false;
//         setNodeClasses({"XNodeTopBase", "XNodeTopPrestige"});
//         return true;
//     }
//
// The layout template "tabs" gives the buttons and the place of the pages.
class XUITabPanelController : public XUIPanelContoller, public TabHolder {
    XL_CLASS(XUITabPanelController, XUIPanelContoller)
    using XUIPanelContoller::init;
    virtual bool init(const std::string& xuiName, const std::string& title, bool dimmed);

    XL_NODE(XLNode, ContentContainer)
    XL_HANDLER(buttonTabButtonClicked)

    XL_VALUE(std::vector<std::string>, NodeClasses)  // of the pages, by tab
    XL_VALUE(std::vector<int>, CtrlTypes)            // XUIControllerCreator::Type that opens each tab; those without one are open
    XL_VALUE(bool, RemoveOld)                        // a page ends when its tab is left
    XL_VALUE(int, CurTag)                            // the tab, from 0; set before the window is shown, it opens there

    void viewDidLoad() override;
    void refreshUI() override;
    // Tells the player why not.
    virtual bool canOpenByTag(int tag);

    // The page of the present tab, and one for a tab without a class.
    virtual Node* doCreateNode();
    virtual Node* createNodeWithTag(int /*tag*/) { return nullptr; }
    // The window that shows this node as its page, or null.
    static XUITabPanelController* windowOfPage(Node* page);
    void lightTabOf(const Node* page, bool isLit) override;

private:
    void lightTab(bool isLit);  // the present one

    WeakPtr<Node> _page;
    bool _isPageOutdated = false;
};
