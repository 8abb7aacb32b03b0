/*
 * Shows one legion's details on a card and lets a player without a legion apply to it. loadData
 * has to run before the button is pressed, since the application takes the legion's uid from the
 * stored object.
 */
#include "game/ui/legion/list/XNodeJTInfo.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTGraph.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/legion/LegionData.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLScreen.h"

XL_REGISTER(XNodeJTInfo)

static std::string countryName(int country) {
    // Indexed by the server's country number: 0 gives "魏国" and 2 "吴国", while -1 or 3 falls back to
    // "错国".
    static constexpr const char* names[] = {"魏国", "蜀国", "吴国"};
    return XLLocal::localized(country >= 0 && country < std::ssize(names) ? names[country] : "错国");
}

bool XNodeJTInfo::init() {
    if (!XLXUINode::init()) return false;
    // Membership is looked up once, when the card is made.
    getBtnRequest()->setEnabled(!XJTManager::isPlayerInJT());
    return true;
}

void XNodeJTInfo::loadData(XCAsObject* legion) {
    // Kept for btnRequestClick, which reads the uid from it later.
    setDataObj(legion);
    showIfPresent(getLabelJtName(), legion, "名字");
    getLabelJtLv()->setString(XLLocal::localized_f("等级：%d", legion->getPropertyInt("等级")));
    getLabelCountryName()->setString(countryName(legion->getPropertyInt("所属国家")));
    getLabelJTDescript()->setString(legion->getPropertyStdStr("军团宣言"));
    getLabelJTmenberName()->setString(legion->getPropertyStdStr("军团长"));
    getLabelRankName()->setNumber(legion->getPropertyInt("天下排名"));
    getLabelMenber()->setString(legion->getPropertyStdStr("成员数量"));
    showVipBadge(getXuiNode(), legion->getPropertyInt("玩家的vip状态"));

    // A legion for which no badge can be made still gets its card, just without the picture.
    if (XJTGraph* badge = XJTGraph::create(legion)) {
        badge->setPosition(17, 254);
        getXuiNode()->addChild(badge);
    }
}

void XNodeJTInfo::btnRequestClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceApply>();
    // The button stays enabled until the answer leads to handleS, which turns it off on this card.
    // A new card for the same legion starts with it enabled again if the player is still without
    // one.
    action->request()->setAllianceUid(asObject(getDataObj())->getPropertyStdStr("uid"));
    action->setPopUpLabel(XLLocal::localized("申请成功"), nullptr, XL_HCENTER_VCENTER);
    action->send(this, &XNodeJTInfo::handleS);
}
