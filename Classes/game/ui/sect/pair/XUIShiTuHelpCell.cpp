/*
 * Shows one call for help and turns a tap on its button into a battle or a look at one. The texts
 * are picked by the kind of trouble and the buttons by the state of the call, each with a side for
 * the master and one for the apprentice. loadData stores the call first, because the text, the
 * button and the tap all read from it.
 */
#include "game/ui/sect/pair/XUIShiTuHelpCell.h"

#include "game/ui/common/battle/XBattleEntry.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIShiTuHelpCell)

namespace {

// The values are both the call's "type" and the index into texts, so the two must keep the same
// order.
enum Trouble : int { LostMine, Captive };

// By the trouble.
constexpr struct {
    const char *forMaster, *forApprentice;
} texts[] = {{"您的徒弟遭遇玩家抢矿,是否帮忙夺回失矿?", "%s 请求师父夺回失矿。"},
             {"您的徒弟遭遇本国玩家征服,是否帮忙解除俘虏关系?", "%s 请求师父解除俘虏关系。"}};

struct Button {
    const char* caption;
    bool isEnabled;
};
// By the state: not handled, won, lost.
constexpr struct {
    // State 1, for instance, gives the master a closed button that reports success, and the
    // apprentice an open one for the battle report.
    Button forMaster, forApprentice;
} buttons[] = {
    {{"救急", true}, {"尚未处理", false}}, {{"救助成功", false}, {"师父战报", true}}, {{"救助失败", false}, {"师父战报", true}}};

}  // namespace

void XUIShiTuHelpCell::loadData(XCAsObject* call) {
    setDataObj(call);
    showText();
    showButton();
}

void XUIShiTuHelpCell::showText() {
    const int trouble = getDataObj()->getPropertyInt("type");
    // An unknown type leaves the label unchanged.
    if (trouble < 0 || trouble >= std::ssize(texts)) return;
    const std::string time = getDataObj()->getPropertyStdStr("sendTime");
    getLabelName()->setString(isMaster() ? XLLocal::localized(texts[trouble].forMaster)
                                         : XLLocal::localized_f(texts[trouble].forApprentice, time.c_str()));
}

void XUIShiTuHelpCell::showButton() {
    const auto show = [this](const Button& button) {
        getButtonRespond()->setString(XLLocal::localized(button.caption));
        getButtonRespond()->setEnabled(button.isEnabled);
    };
    const int state = getDataObj()->getPropertyInt("处理状况");
    // Expiry outweighs the state: a call that was won but has expired shows the expired caption. A
    // state outside the table leaves the button unchanged.
    if (getDataObj()->getPropertyBool("是否过期")) show({"已过期", false});
    else if (state >= 0 && state < std::ssize(buttons))
        show(isMaster() ? buttons[state].forMaster : buttons[state].forApprentice);
}

void XUIShiTuHelpCell::buttonRespondClicked(Ref*) {
    const std::string uid = getDataObj()->getPropertyStdStr("uid");
    if (!isMaster()) return XBattleEntry::enterBattleFromShiTuMail(uid);
    switch (getDataObj()->getPropertyInt("type")) {
        // For a lost mine the uid holds two parts: "abc&7" would give the text "abc" and the
        // number 7.
        case LostMine: return XBattleEntry::enterBattleFromShiTuMineTake(textAt(uid, '&', 0), intAt(uid, '&', 1), true);
        case Captive: return XBattleEntry::enterBattleFromShiTuLordCounter("", getDataObj()->getPropertyInt("国家"), true);
    }
}
