#pragma once

#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XUIPackageController;

// The package's tab on which somebody is sent to a place to look for equipment.
class XNodeSearchPanel : public XNodeProfilePage {
    XL_LAYOUT(XNodeSearchPanel, XNodeProfilePage, "package_search_panel")
    using XNodeProfilePage::init;
    // The window shows what is found.
    virtual bool init(XUIPackageController* window);
    // Nothing is marked, and nobody can be sent.
    void refreshDefaultState();

    XL_NODE(XLMenuItem, BtnSearch)
    XL_NODE(XLLabelTime, SearchUseTimeLabel)
    XL_NODE(XLLabelTTF, SearchCostLabel)
    XL_NODE(XLGraph, IconGold)
    XL_NODE(XLGraph, IconCoin)
    XL_NODE(XLGraph, IconToken)
    XL_NODE(XWq3LabelCDTime, LabelCD)
    XL_HANDLER(showSearchInfo)
    XL_HANDLER(btnClickPlace)  // tagged from 0
    XL_HANDLER(btnClickHead)   // tagged from 10
    XL_HANDLER(btnSearchClick)

private:
    void profileChanged() override { showTerms(); }
    void showTerms();
    void handleEquipeSearch(XActionDefault* action);

    WeakPtr<XUIPackageController> _window;
    WeakPtr<Node> _placeMarker, _searcherMarker;
    int _place = 0, _searcher = 0;
};

// What the tips about searching say.
std::string searchHelp(bool costsTokens);
