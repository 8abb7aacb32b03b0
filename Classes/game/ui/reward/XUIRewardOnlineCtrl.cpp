/*
 * Fills the timed reward panel with the new server's series. getStage reads the prizes from the
 * definition and the player's standing from the profile, addCells turns one stage's amounts into
 * cells at tagged places, and createTakeAction builds the request for a level. The three resources
 * come from the amounts passed in, while the equipment is looked up in a text of its own. A cell
 * shows either a resource or a piece of equipment, and only the latter opens a tip.
 */
#include "game/ui/reward/XUIRewardOnlineCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/item/XNodeEquieInfoTip.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/reward/Places.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIRewardOnlineCtrl)
XL_REGISTER(XNodeRewardOnlineCell)

static const XCGPrizeDefinition* prizeSettings() { return XGlobalDefinition::sharedInstance()->getPrizeDefinition(); }

bool XUIRewardOnlineCtrl::init() {
    if (!TimedRewardPanel::init()) return false;
    setTitle(XLLocal::localized("开服奖励"));
    return true;
}

TimedRewardPanel::Stage XUIRewardOnlineCtrl::getStage() const {
    // The player's level is left out and stays 0, as these amounts don't grow with it.
    return {prizeSettings()->getOnlineResourcePrizes(), getProfile()->getOnlinePrizeLevel(), getProfile()->getOnlinePrizeTime(),
            getProfile()->getOnlinePrizeFinish()};
}

// A kind is also the tag of its place.
void XUIRewardOnlineCtrl::addCells(const std::string& amounts) {
    using Cell = XNodeRewardOnlineCell;
    for (const Cell::Kind kind : {Cell::Coin, Cell::Exploits, Cell::Gold}) {
        // The position in the text is the kind less one. For "500@0@20", coins show 500 at tag 1
        // and gold shows 20 at tag 3, while the zero leaves the place at tag 2 empty.
        if (const int amount = intAt(amounts, '@', kind - Cell::Coin)) addAtPlace(getXuiNode(), Cell::create(kind, amount), kind);
    }
    // The prize level is used directly as a position counted from 0, so level 2 picks the third
    // id.
    const std::string equipId = textAt(prizeSettings()->getOnlineEquipPrizes(), '@', getProfile()->getOnlinePrizeLevel());
    // An id that yields no equipment spec adds no cell.
    if (auto* spec = as<XCIEquip>(XCItemSpecManager::sharedManager()->getItemForID(equipId)))
        addAtPlace(getXuiNode(), Cell::create(XPEquip::create(spec)), Cell::Equipment);
}

XActionDefault* XUIRewardOnlineCtrl::createTakeAction(int level) const {
    auto* action = XActionDefault::create<XCROnlinePrizeDraw>();
    action->request()->setLevel(level);
    return action;
}

// ---------------------------------------------------------------- a cell

bool XNodeRewardOnlineCell::init(Kind resource, int amount) {
    // The rows follow the order of Kind from Coin on. There is none for Equipment, so that kind
    // must not be passed here.
    static constexpr struct {
        int picture;
        const char* format;
    } resources[] = {{420, "银币 %d"}, {421, "战功 %d"}, {424, "元宝 %d"}};
    const auto& shown = resources[resource - Coin];
    return initWithPicture(commonPicture(shown.picture), XLLocal::localized_f(shown.format, amount));
}

bool XNodeRewardOnlineCell::init(XPEquip* equip) {
    _equip = equip;
    // Without equipment the cell fails to initialise.
    return equip && initWithPicture(equip->getSmalIconGrah(), equip->getIEquip()->getName());
}

void XNodeRewardOnlineCell::btnCheckClick(Ref* sender) {
    // _equip is null in a resource cell, where a click therefore does nothing.
    XNodeEquieInfoTip* tip = _equip ? XNodeEquieInfoTip::create(_equip.get()) : nullptr;
    if (!tip) return;
    tip->setPosition(as<Node>(sender)->getParent()->getPosition());
    getXuiNode()->addChild(tip);
}
