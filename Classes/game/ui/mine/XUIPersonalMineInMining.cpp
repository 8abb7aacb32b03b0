/*
 * Shows a working mine's hero, duration and yield as they stand in its record when the window
 * loads. Nothing is requested or refreshed afterwards.
 */
#include "game/ui/mine/XUIPersonalMineInMining.h"

#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/picture/HeroHead.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPersonalMineInMining)

static constexpr int firstRainbowTag = 10, lastRainbowTag = 17;

bool XUIPersonalMineInMining::init(XCPersonalMine* mine) {
    if (!mine || !init()) return false;
    // Must be set before viewDidLoad, which reads the record without a check.
    _mine = mine;
    setTitle(XLLocal::localized("私人矿区"));
    return true;
}

void XUIPersonalMineInMining::viewDidLoad() {
    showHeroBadge(getHeroHead(), ownedHero(_mine->getPheroId()), true);
    showScrollingText(getMineMessage(), "银矿正在开采中,开采结束需要及时地手动“收获”奖励。", 20);
    // What thieves took is subtracted before the division, which drops the rest: 1250000 less
    // 300000 shows as 95.
    getCoin()->setString(XLLocal::localized_f("%d万", (_mine->getMoney() - _mine->getStolenMoney()) / 10000));
    // The record counts in minutes, and 90 of them show as 1 hour.
    getTime()->setString(XLLocal::localized_f("%d小时", _mine->getMineTime() / 60));
    getExp()->setNumber(_mine->getExp());
    getGold()->setNumber(_mine->getGold());
    getToken()->setNumber(_mine->getToken());
    for (Node* piece : getXuiNode()->getChildren()) {
        // The pieces tagged 10 to 17 belong to the rainbow mine and are hidden for any other.
        if (piece->getTag() >= firstRainbowTag && piece->getTag() <= lastRainbowTag) piece->setVisible(_mine->getIsRainbow());
    }
}

void XUIPersonalMineInMining::btnCloseClick(Ref*) { hideByDefaultAnim(); }
