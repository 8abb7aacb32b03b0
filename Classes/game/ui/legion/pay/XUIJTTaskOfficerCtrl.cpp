#include "game/ui/legion/pay/XUIJTTaskOfficerCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/pay/PayActions.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIJTTaskOfficerCtrl)

static constexpr int remarkButtonTag = 100;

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
        offer(resource, pay.need(resource) - std::max(pay.pool[resource], 0));
    }
}

// When the pool has changed, what he has chosen stays as far as it still fits.
void XUIJTTaskOfficerCtrl::offer(PayResource resource, int lack) {
    Row& row = _poolRows[resource];
    if (!row.slider) addSlider(row, {0.5f, 0.8f}, [this, resource](int steps) { choose(resource, steps); });
    row.slider->setMinMaxValue(0, std::max(lack, 0) / stepOf(resource), _supply[resource] / stepOf(resource));
    choose(resource, row.slider->getValue());
    const bool isFull = lack <= 0;
    row.maxButton->setEnabled(!isFull && isUsed(resource));
    row.label->setColor(isFull ? Color3B{255, 0, 0} : Color3B{255, 255, 255});
    if (isFull) row.label->setString(XLLocal::localized("已补满"));
}

void XUIJTTaskOfficerCtrl::choose(PayResource resource, int steps) {
    _supply[resource] = steps * stepOf(resource);
    _poolRows[resource].label->setNumber(_supply[resource]);
}

// Others may have filled the pool since the window has opened.
void XUIJTTaskOfficerCtrl::suppleClick(Ref*) {
    if (_supply == PayAmounts{}) return hideByDefaultAnim();
    const auto refused = [this] {
        if (!isHiding()) getDate();
    };
    supplyPay(_supply)->send(
        this, [this, supply = _supply] { handleS(supply); }, refused);
}

void XUIJTTaskOfficerCtrl::handleS(const PayAmounts& supplied) {
    announce("补充军饷成功", supplied);
    hideByDefaultAnim();
}
