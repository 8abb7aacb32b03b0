/*
 * Runs a ranking panel from one Contest description that a subclass hands to showContest. The last
 * reward is drawn at once from that description, while the list and the player's own rank come
 * later, together, in the answer to one request. Rows and the own line share the medal pictures,
 * and the virtual showStanding and showOwnStanding let the subclass fill in what differs. Reward
 * amounts are looked up by a band's position in the table, both for the last reward and for the
 * help text.
 */
#include "game/ui/common/ranking/XUIBandRanking.h"

#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIBandRanking)

namespace {

// lastRank is inclusive; a band begins one rank after the end of the one before it.
struct Band {
    int lastRank;
    const char* ranks;
};
// Keep the order ascending, since showLastReward searches it by halves. The position also picks
// the group in the rewards text, so a band added here needs its group there.
constexpr Band bands[] = {{1, "1"}, {2, "2"}, {3, "3"}, {10, "4-10"}, {XUIBandRanking::lastRewardedRank, "11-15"}};

struct Reward {
    int tokens = 0, gold = 0;
};

// The band must be an element of bands itself, not a copy, because its index comes from its
// address. With "a:5:100,b:4:80" the second band has index 1, takes "b:4:80" and gets 4 tokens and
// 80 gold.
Reward rewardOf(const Band& band, const std::string& rewards) {
    const std::string group = textAt(rewards, ',', static_cast<int>(&band - bands));
    return {intAt(group, ':', 1), intAt(group, ':', 2)};
}

// Ranks 1 to 3 have medals of their own, so rank 2 gives 1420. Others, 0 included, get the plain
// picture; the test comes before the index to stay within the array.
XLGraph* getIndexGraph(int rank) {
    static constexpr int medalPictures[] = {1284, 1420, 1279}, plainPicture = 1286;
    return commonPicture(rank >= 1 && rank <= std::ssize(medalPictures) ? medalPictures[rank - 1] : plainPicture);
}

}  // namespace

// The description and the button must be stored before showLastReward, which uses both. Copying a
// Contest copies only the pointers of its char texts, so these have to outlive the panel, as
// literals do.
void XUIBandRanking::showContest(const Contest& contest, Node* listContainer, XLMenuItem* claimButton) {
    _contest = contest;
    _claimButton = claimButton;
    _table = XLTableView::createIn(listContainer, this, XLLocal::localized("暂无排行"));
    _table->setPadding(1);
    showLastReward();

    auto* action = XActionDefault::create<XCRTop>();
    action->request()->setTopType(_contest.topType);
    action->startWaiting(getXuiNode());
    action->setOnlyOnStage(this);
    action->send(this, &XUIBandRanking::requestSuccessed);
}

// ---------------------------------------------------------------- the reward

static bool isRewarded(int rank) { return rank >= 1 && rank <= XUIBandRanking::lastRewardedRank; }

void XUIBandRanking::showLastReward() {
    constexpr int rankTag = 50, tokensTag = 51, goldTag = 52;
    const int rank = _contest.lastRank;
    // Finds the first band whose lastRank is not below the rank: 7 passes 1, 2 and 3 and stops at
    // 10, the band "4-10". isRewarded has to be asked first, for a rank above 15 would give the
    // end of the array, which must not be dereferenced.
    const Reward reward =
        isRewarded(rank) ? rewardOf(*std::ranges::lower_bound(bands, rank, {}, &Band::lastRank), _contest.rewards) : Reward();
    getXuiNode()->tsetString(rankTag, isRewarded(rank) ? std::to_string(rank) : XLLocal::localized("未上榜"));
    getXuiNode()->tsetNumber(tokensTag, reward.tokens);
    getXuiNode()->tsetNumber(goldTag, reward.gold);
    // A reward that is still to be fetched leaves the button as the layout made it.
    if (!isRewarded(rank)) closeClaim("不可领");
    else if (_contest.isRewardTaken) closeClaim("已领取");
}

// The caption is the untranslated key; it is localized here.
void XUIBandRanking::closeClaim(const char* caption) {
    _claimButton->setString(XLLocal::localized(caption));
    _claimButton->setEnabled(false);
}

void XUIBandRanking::claim(XActionDefault* action) {
    action->setOnlyOnStage(this);
    // The button closes only once the request has succeeded, so after a failure the player can try
    // again.
    action->send(this, [this] {
        XLPostMessage(XLLocal::localized("领取成功"));
        closeClaim("已领取");
    });
}

std::string XUIBandRanking::rewardLines(const std::string& rewards, const char* indent) {
    std::string lines;
    for (const Band& band : bands) {
        const Reward reward = rewardOf(band, rewards);
        lines += XLLocal::text_f("\n%s第%s名获得%d枚军令%d元宝奖励", indent, band.ranks, reward.tokens, reward.gold);
    }
    return lines;
}

void XUIBandRanking::helpClicked(Ref* sender) {
    constexpr const char* indent = "      ";
    // The rules end with a line feed and the first reward line begins with one, which leaves an
    // empty line between them.
    const std::string text = XLLocal::text_f("%s%s\n", indent, _contest.rules) + rewardLines(_contest.rewards, indent);
    XWq3TipNode::showm(sender, text, _contest.helpSize, 0, 0);
}

// ---------------------------------------------------------------- the list

void XUIBandRanking::requestSuccessed(XActionDefault* action) {
    const XCAsObject* data = action->getData();
    _table->setItems(createRankingEntries<XModelTopUnit>(data->getPropertyArray(translatedKey(data, _contest.listKey))), true);
    refreshMe(data->getPropertyInt("自己排名"), data->getPropertyStdStr("自己军团"));
}

void XUIBandRanking::refreshMe(int rank, const std::string& legion) {
    showOwnRank(getXuiNode(), rank, getIndexGraph(rank), XLLocal::localized(_contest.unranked), legion);
    // Without a profile there is no own unit, and the subclass's part of the line stays as it was.
    if (auto* own = XModelTopUnitUser::create()) showOwnStanding(own);
}

void XUIBandRanking::showOwnFlag(int placeTag, XLGraph* flag) {
    // The line can be refreshed more than once, so the former flag goes first, or they would pile
    // up.
    if (_ownFlag) _ownFlag->removeFromParent();
    _ownFlag = flag;
    showOverPlaceholder(getXuiNode()->getChildByTag(placeTag), flag);
}

void XUIBandRanking::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    constexpr int rankTag = 1, flagTag = 4, levelTag = 5, legionTag = 6, buttonTag = 7, medalTag = 20;
    XLNode* row = XLXUIReader::sharedReader()->createNodeFromName(_contest.rowLayout);
    // Without its layout the cell stays empty.
    if (!row) return;
    auto* entry = as<XModelTopUnit>(cell->getItem());
    row->tsetNumber(rankTag, entry->getIndex());
    copyPicture(row->tgetXLGraph(medalTag), getIndexGraph(entry->getIndex()));
    showStanding(row, entry);
    showOverPlaceholder(row->getChildByTag(flagTag), entry->getContryGraph());
    row->tsetString(levelTag, entry->getLevelString());
    row->tsetString(legionTag, entry->getLegionName());
    // Taps should open the player's card rather than select the row, and so go to
    // tableViewCellCannotSelectedClicked.
    cell->setCanSelected(false);
    cell->setContent(row);
    cell->bindButtonToCell(row->tgetXLMenuItem(buttonTag, true));
}

void XUIBandRanking::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    XWindows::open("XUIPlayerInfoController", as<XModelTopUnit>(cell->getItem())->getUid());
}
