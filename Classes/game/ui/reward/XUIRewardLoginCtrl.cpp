/*
 * Shows the prizes for five login days and a picture for the number of days reached. The day cells
 * are made once, in viewDidLoad, from the prize definition. The picture is drawn by
 * timesObserverNotif, at loading and again when the profile changes.
 */
#include "game/ui/reward/XUIRewardLoginCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIRewardLoginCtrl)
XL_REGISTER(XNodeRewardLoginCell)

static constexpr int dayCount = 5;

void XUIRewardLoginCtrl::viewDidLoad() {
    const std::string prizes = XGlobalDefinition::sharedInstance()->getPrizeDefinition()->getLoginSignPrize();
    PrizeCell::addAll<XNodeRewardLoginCell>(getXuiNode(), prizes, dayCount);
    timesObserverNotif();
}

void XUIRewardLoginCtrl::timesObserverNotif() {
    static constexpr int countTag = 6, noDayPicture = 427;
    Node* place = getXuiNode()->getChildByTag(countTag);
    // Cleared before the range check, so that pictures don't pile up and a count outside 0 to 5
    // leaves the place empty.
    place->removeAllChildren();
    const int days = getProfile()->getLoginSignTitalTimes();
    if (days < 0 || days > dayCount) return;
    // The pictures follow one another by day: 0 days uses 427, 3 days 430 and 5 days 432.
    if (XLGraph* count = commonPicture(noDayPicture + days)) place->addChild(count);
}

// ---------------------------------------------------------------- a day

bool XNodeRewardLoginCell::init(const std::string& amounts, int day) {
    static constexpr int dayTag = 0, growingAmounts = 2;
    if (!initWithAmounts(amounts, day, growingAmounts)) return false;
    // Days are counted from 0 in the code and from 1 on screen, so day 0 reads "第1天".
    getXuiNode()->tsetString(dayTag, XLLocal::localized_f("第%d天", day + 1));
    return true;
}

XActionDefault* XNodeRewardLoginCell::createTakeAction() const {
    auto* action = XActionDefault::create<XCRSignPrizeDraw>();
    action->request()->setBoxOrderNum(getIndex());
    action->setPopUpAtts(nullptr);
    return action;
}
