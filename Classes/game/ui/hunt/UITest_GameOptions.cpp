/*
 * Fills the hunt's main window and leads from it to a hunt, the hero picker or the full ranking.
 * Prices, pearls and the archer's badge are drawn from the profile and the settings in
 * profileChanged(), which runs on loading and again when the profile changes. The ranking's
 * summary needs a request of its own, sent only if the settings open the ranking; otherwise its
 * parts are hidden. The three hunting buttons differ only in the multiple they hand to
 * startHunt().
 */
#include "game/ui/hunt/UITest_GameOptions.h"

#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/common/ranking/RankingParts.h"
#include "game/ui/hunt/HuntModes.h"
#include "game/ui/hunt/XUIHuntingGameTop.h"
#include "game/world/XWindows.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(UITest_GameOptions)
XL_WINDOW(UITest_GameOptions, std::string)

namespace {
// The summary of the ranking.
enum Tag { First = 1, Rank, Points = 4, GapCaption, Gap, Last };
}  // namespace

bool UITest_GameOptions::init(const std::string& heroId) {
    if (!XUIPanelContoller::init()) return false;
    setTitle(XLLocal::localized("狩猎小游戏"));
    _heroId = heroId;
    return true;
}

void UITest_GameOptions::viewDidLoad() {
    // Forgets the archer of an earlier hunt; startHunt() stores one again from the server's
    // answer.
    storeArcher("");
    profileChanged();
    if (huntSettings().getIsOpenMiniGameTop()) askForRanking();
    else hideRanking();
}

void UITest_GameOptions::profileChanged() {
    constexpr int pearlsOfTheHunt = 2;
    HuntPriceLabels{getLabelNomal(), getLabelDouble(), getLabelDoubleToken(), getLabelTriple(), getLabelTripleToken()}.refresh();
    const int limit = huntSettings().getPearlHuntLimit();
    // Earned pearls are held between 0 and the limit, so the remainder is too: 12 earned of 10
    // shows 0/10. The inner max keeps the upper bound from falling below the lower one, which
    // std::clamp does not allow.
    const int earned = std::clamp(intAt(getProfile()->getPearlWay(), pearlsOfTheHunt), 0, std::max(limit, 0));
    getLabelPearl()->setString(XLLocal::localized_f("本周狩猎可获得珍珠%d/%d", limit - earned, limit));
    showHeroBadge(getHeroHead(), XPHero::create(XCItemSpecManager::sharedManager()->getItemForID(_heroId)), false);
}

// ---------------------------------------------------------------- the ranking

void UITest_GameOptions::hideRanking() {
    getButtonTop()->setVisible(false);
    // Runs over the tags 1 to 7, so the layout needs a child for each, also for 3, which the enum
    // does not name.
    for (int tag = First; tag <= Last; ++tag) getXuiNode()->getChildByTag(tag)->setVisible(false);
    // The shift is relative, so a second call would move the button another 99 to the left.
    getButtonSelect()->setPositionX(getButtonSelect()->getPositionX() - 99);
}

void UITest_GameOptions::askForRanking() {
    auto* action = XActionDefault::create<XCRTop>();
    action->request()->setTopType(XUIHuntingGameTop::topType);
    action->startWaiting(getXuiNode());
    action->setOnlyOnStage(this);
    action->send(this, &UITest_GameOptions::requestSuccessed);
}

void UITest_GameOptions::requestSuccessed(XActionDefault* answer) {
    XLNode* summary = getXuiNode();
    const int points = getProfile()->getHuntingIntegral();
    // The player's own points come from the profile and are shown even if the ranking turns out
    // empty.
    summary->tsetNumber(Points, points);
    const XCAsObject* data = answer->getData();
    const Array* rows =
        createRankingEntries<XModelTopUnit>(data->getPropertyArray(translatedKey(data, XUIHuntingGameTop::listKey)));
    // Without rows there is nobody to compare with, and the lookup of the last row below would ask
    // for index -1.
    if (rows->empty()) return;

    const int rank = data->getPropertyInt("自己排名");
    // A rank of 0, or one behind the last rewarded place, counts as unranked.
    const bool isRanked = rank >= 1 && rank <= XUIBandRanking::lastRewardedRank;
    summary->tsetString(Rank, isRanked ? std::to_string(rank) : XLLocal::localized("未上榜"));
    summary->tsetString(GapCaption, XLLocal::localized(isRanked ? "与上一名相差积分" : "距离上榜相差积分"));
    // The first has nobody ahead. Rank 5 compares with row 3, which holds rank 4 as rows count
    // from 0; an unranked player compares with the last row. With 120 points there and 90 of his
    // own, the gap is 30.
    if (rank == 1) summary->tsetNumber(Gap, 0);
    else if (const auto* ahead = rows->at<XModelTopUnit>(isRanked ? rank - 2 : rows->count() - 1))
        summary->tsetString(Gap,
                            std::to_string(static_cast<long long>(XLStringUtil::str2int(ahead->getHuntingIntegral())) - points));
}

void UITest_GameOptions::topClicked(Ref*) { XUIHuntingGameTop::create()->showByDefaultAnim(); }

// ---------------------------------------------------------------- the way into the hunt

void UITest_GameOptions::start(int multiple) {
    // The RefPtr keeps the window alive for as long as the callback may still need it.
    startHunt(multiple, getNode(), [panel = RefPtr(this)] { panel->chooseHeroClicked(nullptr); });
}

void UITest_GameOptions::startHuntingClicked(Ref*) { start(1); }

void UITest_GameOptions::oneKeyHuntingClicked(Ref*) { start(2); }

void UITest_GameOptions::doubleHuntingClicked(Ref*) { start(3); }

void UITest_GameOptions::chooseHeroClicked(Ref*) {
    openArcherPicker();
    hideByDefaultAnim();
}

void UITest_GameOptions::outClicked(Ref*) { hideByDefaultAnim(); }
