/*
 * Shows the player's winnings and lets him take them. Two requests answer in the same shape, with
 * an object under "奖励": refreshUI only asks how things stand, while btnPrizeGet takes what is due.
 * Both answers go through loadData. After a taking, the gains also float over the screen, and
 * refreshUI asks again so that the labels end on what is left.
 */
#include "game/ui/legionwar/XUIJTWareHouse_war.h"

#include "game/ui/legionwar/WarFigures.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLScreen.h"

XL_REGISTER(XUIJTWareHouse_war)

bool XUIJTWareHouse_war::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("我的争霸奖励"));
    return true;
}

// The first five keys are what can be taken now, the last five the stock. After a taking,
// showGains reads the same first five keys from the same object.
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

// The labels show the amounts just taken until the answer to refreshUI replaces them, so that
// request comes last.
void XUIJTWareHouse_war::hanlPrizeGet(XActionDefault* taken) {
    const XCAsObject* prizes = objectIn(taken, "奖励");
    loadData(prizes);
    showGains(prizes);
    refreshUI();
}

// None touches another, or the later ones would push the earlier ones away.
void XUIJTWareHouse_war::showGains(const XCAsObject* prizes) const {
    static constexpr struct {
        const char *text, *key;
        float row;   // from the middle of the screen up
        float side;  // two in one row stand beside each other
    } gains[] = {{"获得%d银币", "银币奖励", 0, 0},
                 {"获得%d威望", "威望奖励", 1, 0},
                 {"获得%d战功", "战功奖励", -1, 0},
                 {"获得%d军令", "军令奖励", 2, -0.55f},
                 {"获得%d元宝", "元宝奖励", 2, 0.55f}};
    static constexpr float distance = 1.1f;  // in heights of a label
    for (const auto& gain : gains) {
        auto* label = XWq3PopUpLabel::create(XLLocal::localized_f(gain.text, prizes->getPropertyInt(gain.key)));
        if (!label) continue;
        const Size size = label->getContentSize();
        // Positions are fractions of the screen, so the label's size is divided by the screen's. A
        // label 40 high on a screen 800 high stands in row 2 at 0.5 + 2 * 1.1 * 40 / 800 = 0.61.
        // Two labels of equal width in that row are 0.55 + 0.55 = 1.1 widths apart, which leaves a
        // tenth of a width between them.
        label->startHideAnimation(nullptr, {0.5f + gain.side * size.width / _screenSize.width,
                                            0.5f + gain.row * distance * size.height / _screenSize.height});
    }
}

void XUIJTWareHouse_war::btnCloseClick(Ref*) { hideByDefaultAnim(); }
