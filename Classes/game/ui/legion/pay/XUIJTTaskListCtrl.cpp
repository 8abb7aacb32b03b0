/*
 * Lists what the members have given for the pay. viewDidLoad creates the table and then has
 * refreshUI send the request, whose answer handleS turns into rows; a cell writes a member's
 * numbers for the week and in all. The table must exist before the request goes out, since handleS
 * fills it.
 */
#include "game/ui/legion/pay/XUIJTTaskListCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/pay/LegionPay.h"
#include "service/object/XCAsObject.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIJTTaskListCellCtrl)
XL_REGISTER(XUIJTTaskListCtrl)

std::string XUIJTTaskListCellCtrl::int2strPerfect(int number) {
    // Whole units of 10000, rounded down: 123456 becomes "12万".
    return number < 100000 ? std::to_string(number) : std::to_string(number / 10000) + XLLocal::localized("万");
}

void XUIJTTaskListCellCtrl::loadData(XCAsObject* member) {
    showIfPresent(getLabelName(), member, "成员名字");
    showIfPresent(getLabelProc(), member, "职位");
    const auto show = [member](const std::string& prefix, const std::array<XLLabelTTF*, 4>& labels) {
        for (PayResource resource : payResources) {
            // The ledger has its own words: crop is found under "周补充粮食", not "周补充粮草".
            const int amount = member->getPropertyInt(prefix + payResourceKinds[resource].ledgerWord);
            // A negative amount leaves the label's text as it is.
            if (amount < 0) continue;
            // Resources that go in steps of 1, tokens and gold, are written out in full.
            labels[resource]->setString(stepOf(resource) > 1 ? int2strPerfect(amount) : std::to_string(amount));
        }
    };
    show("周补充", {getLabelpSendCoin(), getLabelpSendToken(), getLabelpSendGold(), getLabelpSendCrop()});
    show("总补充", {getLabelSendCoin(), getLabelSendToken(), getLabelSendGold(), getLabelSendCrop()});
}

void XUIJTTaskListCtrl::viewDidLoad() {
    _memberTable = XLTableView::createIn(getContainerMemberList(), this, "暂无成员");
    refreshUI();
}

void XUIJTTaskListCtrl::refreshUI() {
    XActionDefault* action = XActionDefault::create("AllianceTaskListAction");
    action->setOnlyOnStage(this);
    action->send(this, &XUIJTTaskListCtrl::handleS);
}

void XUIJTTaskListCtrl::handleS(XActionDefault* action) {
    _memberTable->setItems(rowsOf(action->getData(), "军团成员", "成员"), true);
}

void XUIJTTaskListCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillFixedCell<XUIJTTaskListCellCtrl>(cell); }

void XUIJTTaskListCtrl::btnCloseClick(Ref*) { hideByDefaultAnim(); }
