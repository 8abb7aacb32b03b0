/*
 * Walks up from a node through its parents, to the panel it is in or to the nearest holder of
 * tabs. markOutdated uses the second walk to keep a page's flag and its tab in step.
 */
#include "game/ui/window/PageContent.h"

#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/panel/XLUIViewController.h"

XLUIView* openViewOf(Node* node) {
    while (node && !as<XLUIView>(node)) node = node->getParent();
    auto* view = as<XLUIView>(node);
    // A hiding panel ends the search with null; one further out is not tried.
    return view && !view->isHiding() ? view : nullptr;
}

static TabHolder* tabHolderOf(const Node* page) {
    for (Node* above = page->getParent(); above; above = above->getParent()) {
        const auto* view = as<XLUIView>(above);
        // A view stands for its controller, which is no node among the parents but may be what
        // holds the tabs.
        Ref* owner = view ? static_cast<Ref*>(view->getContoller()) : above;
        if (auto* holder = dynamic_cast<TabHolder*>(owner)) return holder;
    }
    return nullptr;
}

void markOutdated(Node* page, bool isOutdated) {
    if (auto* known = as<XNodeProfilePage>(page)) known->_isOutdated = isOutdated;
    if (TabHolder* holder = tabHolderOf(page)) holder->lightTabOf(page, !isOutdated);
}
