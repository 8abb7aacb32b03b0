#include "game/ui/legion/pay/XUIJTPayPanel.h"

#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/legion/pay/PayActions.h"
#include "game/ui/legion/pay/XUIJTTaskListCtrl.h"
#include "xlib/richtext/XLCoreTextParser.h"

XL_REGISTER(XUIJTPayPanel)

void XUIJTPayPanel::getDate() {
    XActionDefault* action = readPay();
    action->setContentOf(getXuiNode(), [this] { getDate(); });
    action->send(this, &XUIJTPayPanel::refreshDate);
}

void XUIJTPayPanel::refreshDate(XActionDefault* action) { showPay(LegionPay::from(action->getData())); }

// The leader may use mark-up, but a stray "&" or "<" must not cost him the whole text.
void XUIJTPayPanel::showRemark(Node* container, const std::string& remark) {
    const bool isMarkUp = XLCoreTextParser::create()->parse(remark);
    showScrollingText(container, isMarkUp ? remark : XLCoreTextParser::escape(remark), 20);
}

void XUIJTPayPanel::listClick(Ref*) { XUIJTTaskListCtrl::create()->showByDefaultAnim(); }

void XUIJTPayPanel::btnCloseClick(Ref*) { hideByDefaultAnim(); }
