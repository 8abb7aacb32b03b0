/*
 * Lets an officer choose how much to add to the pool, up to what the week's need still lacks.
 * showPay gives each resource a slider through offer, the sliders write into _supply, and
 * suppleClick sends it; after success the window announces the amounts and closes.
 */
#include "game/ui/legion/pay/XUIJTTaskOfficerCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/pay/PayActions.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIJTTaskOfficerCtrl)

static constexpr int remarkButtonTag = 100;

// An entry that is neither "true" nor "false" keeps the max button enabled here, whereas PayPlan
// requires "true".
static bool isUsed(PayResource resource) {
    return payUseOf(XGlobalDefinition::sharedInstance()->getAllianceDefinition()->getWhichTaskOpen(), resource) != "false";
}

void XUIJTTaskOfficerCtrl::viewDidLoad() {
    XUIJTPayPoolPanel::viewDidLoad();
    getXuiNode()->getChildByTag(remarkButtonTag)->setVisible(XUILogicManager::getUserFast()->getIsAllianceLeader());
    for (PayResource resource : payResources) _poolRows[resource].maxButton->setEnabled(isUsed(resource));
}

void XUIJTTaskOfficerCtrl::showPay(const LegionPay& pay) {
    showPlaces(pay);
    XLLabelTTF* const poolLabels[] = {getLabelLeftCoin(), getLabelLeftToken(), getLabelLeftGold(), getLabelLeftCrop()};
    for (PayResource resource : payResources) {
        poolLabels[resource]->setNumber(pay.pool[resource]);
        // A negative pool counts as empty, which also keeps the difference within int.
        offer(resource, pay.need(resource) - std::max(pay.pool[resource], 0));
    }
}

void XUIJTTaskOfficerCtrl::offer(PayResource resource, int lack) {
    Row& row = _poolRows[resource];
    addSlider(row, {0.5f, 0.8f}, [this, resource](int steps) {
        _supply[resource] = steps * stepOf(resource);
        _poolRows[resource].label->setNumber(_supply[resource]);
    });
    // Whole steps: a lack of 2500 silver lets the slider go to 2.
    row.slider->setMinMaxValue(0, std::max(lack, 0) / stepOf(resource), 0);
    if (lack > 0) return;
    row.maxButton->setEnabled(false);
    row.label->setColor({255, 0, 0});
    row.label->setString(XLLocal::localized("已补满"));
}

void XUIJTTaskOfficerCtrl::suppleClick(Ref*) {
    if (_supply == PayAmounts{}) return hideByDefaultAnim();
    // The copy keeps the announced amounts equal to those sent, even if a slider moves before the
    // reply.
    supplyPay(_supply)->send(this, [this, supply = _supply] { handleS(supply); });
}

void XUIJTTaskOfficerCtrl::handleS(const PayAmounts& supplied) {
    announce("补充军饷成功", supplied);
    hideByDefaultAnim();
}
