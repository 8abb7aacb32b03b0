/*
 * Writes an answer about the group purchase into labels that belong to a mall's layout. show first
 * returns to the hidden state and then turns on what the answer calls for, so nothing of an
 * earlier answer remains among the labels that hide covers. The struct holds only pointers, which
 * must be set and alive at each call.
 */
#include "game/ui/recharge/GroupSummary.h"

#include "game/ui/common/group/GroupPeriod.h"
#include "game/ui/common/picture/CellParts.h"
#include "service/object/XCAsObject.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLLabelTTF.h"

void GroupSummary::hide() const {
    setAllVisible({labelCreate, labelNull, labelMyGroup1, myGroupTier.reward, myGroupTier.members, myGroupTier.nextTier,
                   myGroupTier.nextReward},
                  false);
}

void GroupSummary::show(const XCAsObject& answer) const {
    hide();  // two answers may follow each other
    const int mine = answer.getPropertyInt("我的充值玄币"), needed = answer.getPropertyInt("团购充值金额");
    labelGroupBuyRecharge->setString(XLLocal::localized_f("%d/%d玄币", mine, needed));
    // Reaching the sum exactly is enough: 299 of 300 is red, 300 of 300 is green.
    labelGroupBuyRecharge->setColor(mine < needed ? groupRed : groupGreen);

    if (answer.getPropertyBool("hasMyGroupInfo")) {
        labelMyGroup1->setString(XLLocal::localized("我的团购"));
        labelMyGroup1->setVisible(true);
        GroupTier::read(answer.getPropertyAsObj("我的团购信息")).showIn(myGroupTier);
    } else {
        labelCreate->setVisible(true);
    }

    const bool areThereOthers = answer.getPropertyBool("hasFirstGroupInfo");
    labelNull->setString(XLLocal::localized(areThereOthers ? "参加别人的团购" : "暂无团购"));
    labelNull->setVisible(true);
    labelGroupNum->setString(XLLocal::localized_f("正在进行的团购：%d个", answer.getPropertyInt("已有团购数")));
    labelGroupNum->setColor(groupRed);
    // Only turned on here, and hide leaves it alone, so a mall that wants it gone must hide it
    // itself.
    if (areThereOthers) labelGroupNum->setVisible(true);
}

std::string GroupSummary::getRewardsHelp() {
    // The break goes before each line but the first, so the text ends without one.
    std::string text;
    for (const char* line : {"2-5人团购奖励，赠送25万战功或50个军令", "6-10人团购奖励，赠送100万战功或150个军令",
                             "11-15人团购奖励，赠送200万战功或250个军令", "16-20人团购奖励，赠送300万战功或300个军令",
                             "21人及以上人数团购奖励，赠送400万战功或350个军令"})
        text += (text.empty() ? "" : "\n") + XLLocal::localized(line);
    return text;
}
