/*
 * Decides from the player's mails whether the notice is visible, and which mailbox page a tap
 * opens. Visibility is worked out only in refreshNode, so it can lag behind the mails; a tap looks
 * at the rewards again.
 */
#include "game/ui/mail/XUINodeMailBattle.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/mail/MailRecords.h"
#include "game/model/user/NewPlayerOffer.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/picture/NoticeGlow.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mail/XUIMailController.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUINodeMailBattle)

static bool hasUrgentMail(const XCUserProfile& profile) {
    static constexpr int systemMail = 0, battleReport = 2;
    const bool isNewPlayer = restOfNewPlayerOffer() > 0;
    return std::ranges::any_of(objectsOf<XCPReceiveMail>(profile.getPReceiveMails()->getSource()), [&](const auto* mail) {
        if (mail->getHasRead()) return false;
        // An unread battle report counts only if the player was attacked, and an unread system
        // mail only while the new player offer lasts. Other types do not count.
        return mail->getTypeId() == battleReport ? mail->getIsAtked() : mail->getTypeId() == systemMail && isNewPlayer;
    });
}

static bool hasReward(const XCUserProfile& profile) {
    // With the rewards switched off their tab is hidden too, so a notice would lead nowhere.
    return XGlobalDefinition::sharedInstance()->getMailDefinition()->getOpenMailRewards() &&
           std::ranges::any_of(objectsOf<XCPRewardMail>(profile.getPRewardMails()->getSource()), &XCPRewardMail::getHaveAtta);
}

bool XUINodeMailBattle::init() {
    if (!XLXUINode::init()) return false;
    refreshNode();
    addNoticeGlow(getXuiNode(), getIcon());
    return true;
}

void XUINodeMailBattle::refreshNode() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    setVisible(profile && (hasUrgentMail(*profile) || hasReward(*profile)));
}

void XUINodeMailBattle::showMailBtnClick(Ref*) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Rewards go first when there is also an urgent mail.
    if (profile && hasReward(*profile)) XUIMailController::showRewardsMail();
    else XUIMailController::showBattleMail();
}
