#pragma once

#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLLabelTTF.h"

class XCAsObject;

// At the gathering: raises the player's bonus for prestige, which may fail, or for gold.
class XNodeJTBattleInspire : public XNodeProfilePage {
    XL_LAYOUT(XNodeJTBattleInspire, XNodeProfilePage, "jt_battle_inspire")
    using XNodeProfilePage::init;
    bool init() override;

    XL_NODE(XLLabelTTF, LabelPrestige)
    XL_NODE(XLLabelTTF, LabelGold)
    XL_HANDLER(btnWeiWangClick)
    XL_HANDLER(btnGoldClick)

protected:
    void profileChanged() override;  // the prices are the server's settings

private:
    enum class Payment { Prestige, Gold };
    void inspire(Payment payment);
    static void showOutcome(const XCAsObject* entry, Payment payment, int cost);
};
