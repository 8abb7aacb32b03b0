#include "game/ui/legionwar/XUIJTWareHouse_war.h"

#include "game/ui/legionwar/WarFigures.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIJTWareHouse_war)

bool XUIJTWareHouse_war::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("我的争霸奖励"));
    return true;
}

void XUIJTWareHouse_war::loadData(const XCAsObject* prizes) {
    showNumbers(prizes, {{getAllAllianceGetCoin(), "银币奖励"},
                         {getAllAllianceGetPrestige(), "威望奖励"},
                         {getAllAllianceGetExploits(), "战功奖励"},
                         {getAllAllianceGetToken(), "军令奖励"},
                         {getAllAllianceGetGold(), "元宝奖励"},
                         {getAllCoin(), "银币库量"},
                         {getAllPrestige(), "威望库量"},
                         {getAllExploits(), "战功库量"},
                         {getAllToken(), "军令库量"},
                         {getAllGold(), "元宝库量"}});
}

void XUIJTWareHouse_war::refreshUI() {
    XActionDefault* action = XActionDefault::create("AllianceWarUserPrizeShowAction");
    action->setOnlyOnStage(this);
    action->send(this, &XUIJTWareHouse_war::hanlPrizeGet1);
}

void XUIJTWareHouse_war::hanlPrizeGet1(XActionDefault* left) { loadData(objectIn(left, "奖励")); }

void XUIJTWareHouse_war::btnPrizeGet(Ref*) {
    XActionDefault* action = XActionDefault::create("AllianceWarUserPrizeAction");
    action->setOnlyOnStage(this);
    action->send(this, &XUIJTWareHouse_war::hanlPrizeGet);
}

void XUIJTWareHouse_war::hanlPrizeGet(XActionDefault* taken) {
    const XCAsObject* prizes = objectIn(taken, "奖励");
    loadData(prizes);
    showGains(prizes);
    refreshUI();
}

void XUIJTWareHouse_war::showGains(const XCAsObject* prizes) const {
    static constexpr struct {
        const char *text, *key;
        float height;  // in widths of the window; 0 for the middle of the screen
        float side;    // two at one height stand beside each other
    } gains[] = {{"获得%d银币", "银币奖励", 0, 0},
                 {"获得%d威望", "威望奖励", 1.f / 3, 0},
                 {"获得%d战功", "战功奖励", 1.f / 4, 0},
                 {"获得%d军令", "军令奖励", 1.f / 2, -0.55f},
                 {"获得%d元宝", "元宝奖励", 1.f / 2, 0.55f}};
    for (const auto& gain : gains) {
        auto* label = XWq3PopUpLabel::create(XLLocal::localized_f(gain.text, prizes->getPropertyInt(gain.key)));
        if (!label || !label->startHideAnimation(nullptr, XL_HCENTER_VCENTER) || gain.height == 0) continue;
        label->setPosition(label->getPositionX() + gain.side * label->getBoundingBox().size.width,
                           gain.height * getXuiNode()->getContentSize().width);
    }
}

void XUIJTWareHouse_war::btnCloseClick(Ref*) { hideByDefaultAnim(); }
