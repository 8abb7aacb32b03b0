/*
 * Turns the server's record of a group into plain numbers and writes them into four labels. read
 * copies the properties once, so showIn needs no record any more. What showIn writes depends on
 * whether there is a next tier and on how the exploits are to be shortened.
 */
#include "game/ui/common/group/GroupTier.h"

#include "game/ui/common/goods/Currency.h"
#include "service/object/XCAsObject.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLLabelTTF.h"

GroupTier GroupTier::read(const XCAsObject* group) {
    // Without a group all numbers are 0 and hasNextTier is false, which showIn treats as the
    // highest tier.
    if (!group) return {};
    return {.hasNextTier = group->getPropertyBool("是否有下一档"),
            .nextTierMinCount = group->getPropertyInt("下一档最低人数"),
            .nextTierMaxCount = group->getPropertyInt("下一档最高人数"),
            .nextTierExploits = group->getPropertyInt("下一档奖励战功"),
            .nextTierTokens = group->getPropertyInt("下一档奖励军令"),
            .tierMinCount = group->getPropertyInt("这一档最低人数"),
            .tierMaxCount = group->getPropertyInt("这一档最高人数"),
            .tierExploits = group->getPropertyInt("这一档奖励战功"),
            .tierTokens = group->getPropertyInt("这一档奖励军令"),
            .qualifiedCount = group->getPropertyInt("达标人数")};
}

// Makes the label visible again as well, because an earlier showIn at the highest tier may have
// hidden it.
static void show(XLLabelTTF* label, const std::string& text) {
    label->setString(text);
    label->setVisible(true);
}

void GroupTier::showIn(const Labels& labels, Amounts amounts) const {
    // Decides between 万 and the plain number. 25000 exploits read "2万" when Shortened but "25000"
    // when Exact; 20000 read "2万" in both. 0 is written plainly.
    const auto isInMyriads = [amounts](int exploits) {
        return exploits != 0 && (amounts == Amounts::Shortened || exploits % myriad == 0);
    };
    show(labels.reward, isInMyriads(tierExploits)
                            ? XLLocal::localized_f("奖励:%d万战功或%d个军令", tierExploits / myriad, tierTokens)
                            : XLLocal::localized_f("奖励:%d战功或%d个军令", tierExploits, tierTokens));
    if (!hasNextTier) {
        show(labels.members, XLLocal::localized_f("达标人数:%d/%d人以上", qualifiedCount, tierMinCount));
        show(labels.nextTier, XLLocal::localized("您的团购已达到最高档次"));
        return labels.nextReward->setVisible(false);
    }
    show(labels.members, XLLocal::localized_f("达标人数:%d/%d-%d人", qualifiedCount, tierMinCount, tierMaxCount));
    // The bracket opened here is closed by the text of nextReward, so the two labels have to be
    // shown together.
    show(labels.nextTier, XLLocal::localized_f("(下一档需%d-%d人，奖励：", nextTierMinCount, nextTierMaxCount));
    show(labels.nextReward, isInMyriads(nextTierExploits)
                                ? XLLocal::localized_f("%d万战功或%d个军令)", nextTierExploits / myriad, nextTierTokens)
                                : XLLocal::localized_f("%d战功或%d个军令)", nextTierExploits, nextTierTokens));
}
