/*
 * Counts down the player's protection and prints the scores of three countries. The countdown is
 * fed from two sides: a tick each second, which also shows or hides the nodes and picks their
 * colour, and a profile notification, which only sets the time. Both read restOfProtection()
 * afresh, so no remaining time is kept here. The scores come separately, through loadData.
 */
#include "game/ui/pvp/XNodePVPProtectTime.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/pvp/Protection.h"

XL_REGISTER(XNodePVPProtectTime)

bool XNodePVPProtectTime::init() {
    // These three nodes are used later without a test. The country labels may be missing, as
    // loadData tests each one.
    if (!XLXUINode::init() || !getTimeLabel() || !getContentLabel() || !getNodeBlank()) return false;
    getTimeLabel()->scheduleForDelegate(this, &XNodePVPProtectTime::minusTime, 1);
    // Hidden until the first tick finds some protection left.
    setProtectVisbel(false);
    return true;
}

// Under a replay it hears nothing, so it looks again when it comes back.
void XNodePVPProtectTime::onEnter() {
    XLXUINode::onEnter();
    getTimeLabel()->setTime(restOfProtection());
    XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XNodePVPProtectTime::timesObserverNotif, "protecedTime");
}

void XNodePVPProtectTime::onExit() {
    XLXUINode::onExit();
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

void XNodePVPProtectTime::timesObserverNotif(XUserProfileNotif*) { getTimeLabel()->setTime(restOfProtection()); }

void XNodePVPProtectTime::minusTime(float) {
    static constexpr float warningSeconds = 300;
    const float rest = restOfProtection();
    getTimeLabel()->setTime(rest);
    setProtectVisbel(rest > 0);
    // Red below five minutes: 299 seconds are red, 300 are still green.
    for (XLLabelTime* label : {getTimeLabel(), getContentLabel()}) label->setColor(rest < warningSeconds ? 0xFF0000 : 0x4EFF00);
}

void XNodePVPProtectTime::setProtectVisbel(bool visible) {
    getTimeLabel()->setVisible(visible);
    getContentLabel()->setVisible(visible);
    getNodeBlank()->setVisible(visible);
}

void XNodePVPProtectTime::loadData(XCAsObject* data) {
    const XCAsObject* scores = data ? data->getPropertyAsObj("国家积分") : nullptr;
    if (!scores) return;
    const std::pair<XLLabelTTF*, const char*> countries[] = {
        {getLabelWei(), "魏国积分"}, {getLabelShu(), "蜀国积分"}, {getLabelWu(), "吴国积分"}};
    for (const auto& [label, key] : countries) {
        if (label) label->setString(std::to_string(scores->getPropertyInt(key)));
    }
}
