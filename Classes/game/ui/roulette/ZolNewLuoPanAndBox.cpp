/*
 * Builds the window with one tab for the boxes and one for each roulette. init reads from the
 * stored state which of them are open, and refUi later hides the closed tabs and closes the gaps.
 */
#include "game/ui/roulette/ZolNewLuoPanAndBox.h"

#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(ZolNewLuoPanAndBox)

bool ZolNewLuoPanAndBox::init() {
    if (!XUITabPanelController::init("lunpanbaoxiang", XLLocal::localized("轮盘宝箱"), false)) return false;
    const XCAsObject* state = BoxAndRouletteManager::state();
    _showBoxes = state->getPropertyBool("isOpenExchangeBox");
    _showRoulette = state->getPropertyBool("isOpenRoulette");
    // The short roulette keeps its tab while it waits to open, that is with wellBegin above 0.
    _showShortRoulette = state->getPropertyBool("isOpenShortRoulette") || state->getPropertyLongLong("wellBegin") > 0;
    // In the same order as the tab tags 0, 1 and 2 in refUi.
    setNodeClasses({"SellBox", "ZolNewLuoPan", "ZolNewLuoPanShort"});
    return true;
}

void ZolNewLuoPanAndBox::viewDidLoad() {
    XUITabPanelController::viewDidLoad();
    refUi();
}

void ZolNewLuoPanAndBox::refUi() {
    // The index is the number of earlier tabs shown: with none the last tab moves by 228, with one
    // by 112, with both it stays.
    constexpr float lastShiftByTabsBefore[] = {228, 112, 0};
    placeTab(0, _showBoxes, 0);
    placeTab(1, _showRoulette, _showBoxes ? 0 : 114);
    placeTab(2, _showShortRoulette, lastShiftByTabsBefore[_showBoxes + _showRoulette]);
}

void ZolNewLuoPanAndBox::placeTab(int tag, bool isShown, float shift) {
    Node* tab = getXuiNode() ? getXuiNode()->getChildByTag(tag) : nullptr;
    if (!tab) return;
    tab->setVisible(isShown);
    if (isShown) tab->setPosition(tab->getPosition() - Vec2{shift, 0});
}
