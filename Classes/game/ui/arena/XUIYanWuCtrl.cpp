/*
 * Fills the arena's window from the answer to one request. viewDidLoad hides the panel and asks,
 * handleChangeTarget fills the sections and shows it, and handleFailure closes it. The player's
 * ranks and the reward button come from the profile instead, through profileChanged, which also
 * runs before and after a reward is taken. The sections add their nodes without removing older
 * ones, so a second call of handleChangeTarget on the same window would lay a new set over the
 * first.
 */
#include "game/ui/arena/XUIYanWuCtrl.h"

#include "game/model/user/CoolDowns.h"
#include "game/request/XActionDefault.h"
#include "game/ui/arena/ArenaCells.h"
#include "game/ui/arena/XNodeYanWuScrollL.h"
#include "game/ui/arena/XYanwuScrollR.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/ranking/RankingParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIYanWuCtrl)

// The objects of one of the answer's lists; none when that or the data are missing.
static Array* listOf(const XCAsObject* data, const char* key) {
    // The sections use this array without a check, so it must not become null.
    return objectsIn(rowsOf(data, translatedKey(data, key).c_str()));
}

static void follow(XWq3LabelCDTime* label, int kind) { label->startTimer(coolDownOfKind(kind)->lock, coolDownOfKind(kind)->end); }

void XUIYanWuCtrl::viewDidLoad() {
    getXuiNode()->setVisible(false);
    // Both handlers of the request end this waiting. Any new way out of the request must end it
    // too.
    _waiting.begin();
    XActionDefault* action = XActionDefault::create("LuoYangUpdateAction");
    action->startWaiting(getXuiNode());
    action->send(this, &XUIYanWuCtrl::handleChangeTarget, &XUIYanWuCtrl::handleFailure);
}

void XUIYanWuCtrl::handleFailure() {
    _waiting.end();
    hideByDefaultAnim();
}

void XUIYanWuCtrl::handleChangeTarget(XActionDefault* action) {
    _waiting.end();
    // The answer may come while the window is already closing, and then there is nothing left to
    // fill.
    if (isHiding()) return;
    const XCAsObject* data = action->getData();
    const XCAsObject* arena = data->getPropertyAsObj(translatedKey(data, "洛阳信息"));
    profileChanged();
    showLadder(listOf(arena, "洛阳排行榜"));
    // listOf takes a missing arena, but showFreeChallenges reads from it directly and needs this
    // check.
    if (arena) showFreeChallenges(arena);
    follow(getLabelCD(), CoolDown::ArenaReward);
    follow(getChanLabelCD(), CoolDown::Arena);
    refreshYanWuRwards(listOf(arena, "洛阳演武奖励"));
    showTargets(listOf(arena, "洛阳挑战目标"));
    refreshYanWuRec(listOf(data, "洛阳战斗记录"));
    getXuiNode()->setVisible(true);
}

void XUIYanWuCtrl::profileChanged() {
    getCurRankLabel()->setNumber(getProfile()->getLuoyangTop());
    getTopRankLabe()->setNumber(getProfile()->getLuoyangMaxTop());
    // The profile locks the reward only once it has changed. _isTaking keeps the button off
    // between the tap and the answer.
    getTakeBtn()->setEnabled(!_isTaking && !getProfile()->getLuoyangRewardLocked());
}

XLLabelTTF* XUIYanWuCtrl::addText(const std::string& text, const Size& box, Vec2 leftMiddle) {
    XLLabelTTF* label = XLLabelTTF::create(text);
    label->setExactFontSize(16);
    label->setAlignment(AlignX::Left, AlignY::Center);
    label->fitInto(box);
    label->setAnchorPoint(XL_LEFT_VCENTER);
    label->setPosition(leftMiddle);
    getXuiNode()->addChild(label);
    return label;
}

void XUIYanWuCtrl::addPicture(int number, Vec2 centre) {
    XLGraph* picture = commonPicture(number);
    // A number without a picture leaves its place empty, and the text beside it is still shown.
    if (!picture) return;
    picture->setPosition(centre);
    getXuiNode()->addChild(picture);
}

// ---------------------------------------------------------------- the lords

void XUIYanWuCtrl::showLadder(const Array* lords) {
    XNodeYanWuScrollL* ladder = XNodeYanWuScrollL::create(getScrollContainerL()->getContentSize());
    ladder->getTableView()->setItems(lords, true);
    getScrollContainerL()->addChild(ladder);
}

void XUIYanWuCtrl::showFreeChallenges(const XCAsObject* arena) {
    constexpr int countTag = 6;
    const int free = arena->getPropertyInt("剩余免费次数");
    // The two labels enclose the number set below. With 3 free challenges they read "今日还可免费挑战 3
    // 次"; with none left and a price of 20, "本次挑战需要 20 元宝".
    getLabel1()->setString(XLLocal::localized(free > 0 ? "今日还可免费挑战" : "本次挑战需要"));
    getLabel2()->setString(XLLocal::localized(free > 0 ? "次" : "元宝"));
    getXuiNode()->tsetNumber(countTag, free > 0 ? free : arena->getPropertyInt("需要元宝数"));
}

// The nearest above the player comes first.
static bool compareRank(Ref* a, Ref* b) { return arenaRankOf(as<XCAsObject>(a)) > arenaRankOf(as<XCAsObject>(b)); }

void XUIYanWuCtrl::showTargets(const Array* lords) {
    getTipLabel()->setVisible(lords->empty());
    Array* sorted = objectsIn(lords);
    // Greater rank numbers come first: 3, 9 and 6 end up as 9, 6, 3 from left to right.
    XLArrayUtil::sort(sorted, compareRank);
    XYanwuScrollR* cards = XYanwuScrollR::create(getScrollContainerR()->getContentSize());
    for (Ref* lord : *sorted) {
        XNodeYanwuCellR* card = XNodeYanwuCellR::create();
        if (!card) continue;
        card->setDataObj(as<XCAsObject>(lord));
        card->loadData();
        cards->addCell(card);
    }
    getScrollContainerR()->addChild(cards);
}

void XUIYanWuCtrl::refreshYanWuRec(const Array* records) {
    constexpr int winPicture = 635, lossPicture = 636;
    constexpr float lineHeight = 20;
    const Size room = getRecPos()->getContentSize();
    // Only whole lines that fit are shown: a room 90 high takes four lines of 20, however many
    // records there are.
    const int lines = std::min(records->count(), static_cast<int>(room.height / lineHeight));
    for (int i = 0; i < lines; ++i) {
        const auto* record = records->at<XCAsObject>(i);
        // Heights grow upwards, so each later record is placed 20 lower. Its picture stands 15 to
        // the left of the text.
        const Vec2 place = getRecPos()->getPosition() - Vec2(0, lineHeight * static_cast<float>(i));
        addPicture(record->getPropertyInt("结果") == 1 ? winPicture : lossPicture, place - Vec2(15, 0));
        addText(record->getPropertyStdStr("描述"), {room.width, lineHeight}, place);
    }
}

// ---------------------------------------------------------------- the reward

// A reward is of the first of these kinds that it has.
static constexpr struct RewardKind {
    const char* key;
    int picture;
} rewardKinds[] = {{"银币", 286}, {"元宝", 120}, {"战功", 289}, {"威望", 291}, {"紫水晶", 374}, {"橙水晶", 372}, {"粮草", 285}};

void XUIYanWuCtrl::refreshYanWuRwards(const Array* rewards) {
    std::vector<std::pair<int, int>> gains;  // pictures and amounts
    for (Ref* each : *rewards) {
        const auto* reward = as<XCAsObject>(each);
        const auto* kind = std::ranges::find_if(rewardKinds, [&](const RewardKind& one) { return reward->hasProperty(one.key); });
        // A reward of no known kind is left out before places are given, so it makes no gap.
        if (kind != std::end(rewardKinds)) gains.emplace_back(kind->picture, reward->getPropertyInt(kind->key));
    }
    constexpr int perRow = 4;
    constexpr Vec2 way{80, -21};
    // Rounds up, so that 4 gains take one row and 5 take two.
    const int rows = (static_cast<int>(gains.size()) + perRow - 1) / perRow;
    // The first row is raised by half the height of the others, since way.y is negative, and the
    // block stays centred on 80. Two rows lie at 90.5 and 69.5, a single one at 80.
    const Vec2 first{40, 80 - way.y * static_cast<float>(std::max(0, rows - 1)) / 2};
    for (int i = 0; i < std::ssize(gains); ++i) {
        // Fills a row before it starts the next. The sixth gain has i = 5, so it goes to column 1
        // of row 1, at x = 120.
        const Vec2 place = first + Vec2(way.x * static_cast<float>(i % perRow), way.y * static_cast<float>(i / perRow));
        addPicture(gains[i].first, place);
        addText("x" + XUILogicManager::getNumString(gains[i].second), {49, 22}, place + Vec2(15, 0));
    }
}

void XUIYanWuCtrl::btnTakeClick(Ref*) {
    // Must be set before profileChanged, which reads it to switch the button off, so that a second
    // tap cannot send another request.
    _isTaking = true;
    profileChanged();
    XActionDefault* action = XActionDefault::create("LuoYangRewardAction");
    action->startWaiting(getXuiNode());
    action->setPopUpLabel(XLLocal::localized("领取成功"), nullptr, XL_HCENTER_VCENTER);
    action->setOnlyOnStage(this);
    // Success and failure share a handler. Afterwards the profile alone decides whether the button
    // works again.
    action->send(this, &XUIYanWuCtrl::handleTakeS, &XUIYanWuCtrl::handleTakeS);
}

void XUIYanWuCtrl::handleTakeS() {
    _isTaking = false;
    profileChanged();
}
