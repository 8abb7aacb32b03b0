/*
 * Sets up the market window as a tab panel with a single page, which is given by its class name.
 */
#include "game/ui/market/XUITradeContoller.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUITradeContoller)

bool XUITradeContoller::init() {
    if (!XUITabPanelController::init("trade_background", XLLocal::localized("市场"), dimmed)) return false;
    setNodeClasses({"XNodeTrade"});
    return true;
}
