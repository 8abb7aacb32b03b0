/*
 * Fetches the pay and hands it, parsed, to the virtual showPay. The request starts in viewDidLoad,
 * so a subclass that overrides that method must call this one too, or showPay won't run.
 */
#include "game/ui/legion/pay/XUIJTPayPanel.h"

#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/legion/pay/PayActions.h"
#include "game/ui/legion/pay/XUIJTTaskListCtrl.h"

XL_REGISTER(XUIJTPayPanel)

void XUIJTPayPanel::getDate() {
    XActionDefault* action = readPay();
    action->setOnlyOnStage(this);
    action->send(this, &XUIJTPayPanel::refreshDate);
}

void XUIJTPayPanel::refreshDate(XActionDefault* action) { showPay(LegionPay::from(action->getData())); }

void XUIJTPayPanel::showRemark(Node* container, const std::string& remark) { showScrollingText(container, remark, 20); }

void XUIJTPayPanel::listClick(Ref*) { XUIJTTaskListCtrl::create()->showByDefaultAnim(); }

void XUIJTPayPanel::btnCloseClick(Ref*) { hideByDefaultAnim(); }
