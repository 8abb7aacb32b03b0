/*
 * Shows a world boss with the time left to stay and the attacks left, and starts attacks on it.
 * Two timers run once the view has loaded: one redraws the time each second, the other asks the
 * server for the attacks left every 20 seconds. That count decides whether the challenge button
 * enters the battle or offers a paid attack, and it has a say in whether the one-key challenge
 * appears. The one-key challenge ends with a report and hides the panel.
 */
#include "game/ui/boss/XUIBossController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XPHero.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/battle/Gains.h"
#include "game/ui/common/battle/TroopCaptions.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/item/ChanceWord.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/CellParts.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIBossController)

static constexpr int headTag = 1, frameTag = 2, nameTag = 3, coinTag = 4, exploitsTag = 5, chanceTag = 6, dropTag = 7;
static constexpr int dialogTag = 8, timeTag = 9;
static constexpr int plainFramePicture = 524;
static constexpr float pollSeconds = 20;

static const XCGBattleDefinition* rules() { return XGlobalDefinition::sharedInstance()->getBattleDefinition(); }

// Missing data counts as a stay of 0 seconds.
bool XUIBossController::init(XCAsObject* data) { return init(data, XCountdown(data ? data->getPropertyInt("leftTime") : 0)); }

bool XUIBossController::init(XCAsObject* data, const XCountdown& stay) {
    if (!XUIPanelContoller::init()) return false;
    // viewDidLoad reads both the data and the stay, so both must be set before it runs.
    setDataObj(data);
    _stay = stay;
    return true;
}

// ---------------------------------------------------------------- what it shows

void XUIBossController::viewDidLoad() {
    if (const XCAsObject* data = getDataObj()) _troopId = data->getPropertyStdStr("troopID");
    // Looked up only while the stay lasts, so _troop may be null and each use has to allow for
    // that.
    if (!_stay.isOver()) _troop = as<XCITroop>(XCItemSpecManager::sharedManager()->getItemForID(_troopId));
    if (_troop) {
        showTroop();
        showTalents();
    }
    getButtonFastChallenge()->setVisible(false);
    // The refresh and the request are called once by hand, as their timers first fire only after a
    // whole interval.
    refreshUI(0);
    timesRequestStart(0);
    schedule(&XUIBossController::timesRequestStart, pollSeconds);
    schedule(&XUIBossController::refreshUI, 1);
}

// A boss who is one of the game's heroes has the frame of that hero's quality.
static XLGraph* createFrame(const XCITroop* troop) {
    // Boss and hero are matched by name alone; the first match wins, and without one the plain
    // frame is used.
    const Array* heroes = XCItemSpecManager::sharedManager()->getItemsForGroupID("IHero");
    for (int i = 0; heroes && i < heroes->count(); ++i) {
        auto* hero = heroes->at<XCIHero>(i);
        if (hero && hero->getName() == troop->getName()) return XPHero::create(hero)->getBorderGraph80();
    }
    return commonPicture(plainFramePicture);
}

void XUIBossController::showTroop() {
    const XLNode* layout = getXuiNode();
    showTroopHead(layout->tgetCCSprite(headTag), _troop);
    copyPicture(layout->tgetCCSprite(frameTag), createFrame(_troop));
    layout->tgetXLLabelTTF(nameTag)->setString(XLLocal::localized_f("%s    %d级", _troop->getName().c_str(), _troop->getLevel()));
    layout->tgetXLLabelTTF(coinTag)->setNumber(_troop->getCoin());
    layout->tgetXLLabelTTF(exploitsTag)->setNumber(_troop->getExpolit());
    layout->tgetXLLabelTTF(dialogTag)->setString(_troop->getDialog());
    XLLabelTTF* drop = layout->tgetXLLabelTTF(dropTag);
    showTroopDrop(drop, layout->tgetXLLabelTTF(chanceTag), _troop, chanceWord<float>(_troop->getOdds()));
    drop->setVisible(!_troop->getDropItem().empty());
}

void XUIBossController::showTalents() {
    const auto show = [](Node* holder, XLGraph* picture, float scale, Vec2 offset) {
        // The offsets below count from the holder's lower left corner to the picture's own, which
        // this anchor provides.
        picture->setAnchorPoint(XL_LEFT_BOTTOM);
        picture->setScale(scale);
        picture->setPosition(offset);
        holder->addChild(picture);
    };
    show(getTalent1(), commonPicture(949), 0.45f, {0, -2});
    show(getTalent2(), commonPicture(964), 0.44f, {4, 0});
    show(getTalent3(), commonPicture(957), 0.43f, {3, 0});
}

void XUIBossController::refreshUI(float) {
    getXuiNode()->tgetXLLabelTime(timeTag)->setTime(static_cast<float>(_stay.getSeconds()));
    getButtonChallenge()->setEnabled(!_stay.isOver());
    // Time rules only whether the button is enabled; whether it is visible is up to
    // timesRequestSuccessed.
    getButtonFastChallenge()->setEnabled(!_stay.isOver());
}

void XUIBossController::timesRequestStart(float) {
    getLabelTimes()->setString("");
    XActionDefault* action = XActionDefault::create("WorldBossTimesAction");
    // A failed poll stays silent, as the next one follows within 20 seconds and a message could
    // come back each time.
    action->setPostErrorMessage(false);
    action->setOnlyOnStage(this);
    action->startWaiting(getLabelTimes());
    XLNodeUtil::scaleToSize(action->getWaitingNode(), {16, 16}, true);
    action->send(this, &XUIBossController::timesRequestSuccessed);
}

void XUIBossController::timesRequestSuccessed(XActionDefault* action) {
    // An answer without the count leaves _attacksLeft at its last value and the label without a
    // number.
    if (!action->getData()->hasProperty("atkTimes")) return;
    _attacksLeft = action->getData()->getPropertyInt("atkTimes");
    // With 3 attacks left of 5 the label reads 3/5; without a troop the total is unknown and the 3
    // stands alone.
    getLabelTimes()->setString(_troop ? XLLocal::text_f("%d/%d", _attacksLeft, _troop->getAttackTimes())
                                      : std::to_string(_attacksLeft));
    // Once visible the button stays so: no later answer hides it.
    if (_attacksLeft == 0 && rules()->getIsBossOneKey()) getButtonFastChallenge()->setVisible(true);
}

// ---------------------------------------------------------------- one attack

void XUIBossController::buttonChallengeClicked(Ref*) {
    // Only a count of exactly 0 leads to the paid offer.
    if (_attacksLeft != 0) return XBattleEntry::enterBattleFromBoss(Dictionary::create());
    XBattleEntry::offerPaidAttack(BattleType::Boss, {this, &XUIBossController::forceBattleConfirm});
}

void XUIBossController::forceBattleConfirm(bool yes) {
    // The gold is checked only after a yes, since a no already ends the condition.
    if (!yes || !XGamePayUtil::sharedUtil()->isGoldEnough(XBattleEntry::getPaidAttackPrice(BattleType::Boss), true)) return;
    Dictionary* data = Dictionary::create();
    // This entry sets the paid attack apart from the ordinary one, which passes an empty
    // dictionary.
    data->setObject(box(true), "isForceBossBattle");
    XBattleEntry::enterBattleFromBoss(data);
}

// ---------------------------------------------------------------- many by one key

void XUIBossController::buttonFastChallengeClicked(Ref*) {
    XLPostConfirm(XLLocal::localized_f("是否使用%d元宝进行一键挑战？\n\n"
                                       "一键挑战最多可以连续挑战10次，战斗过程中会自动扣除元宝和消耗粮草来补充兵力。",
                                       rules()->getBossOneKeyGold()),
                  {this, &XUIBossController::battleFastConfirm}, -1);
}

void XUIBossController::battleFastConfirm(bool yes) {
    if (yes) XActionDefault::create("WorldBossOneKeyActivityAction")->send(this, &XUIBossController::loadData);
}

static void showReport(const XCAsObject* report) {
    Gains gains;
    gains.addSeries(report);
    for (const char* key : {"英雄", "获得宝箱"}) gains.addLine(XLLocal::localized(report->getPropertyStdStr(key)));
    gains.addNames(report->getPropertyStdStr("获得天赋"), '@');
    gains.addCount("获得%d个天赋洗练锁", report->getPropertyInt("获得天赋洗练锁"));
    gains.addCount("获得%d个天赋洗练石", report->getPropertyInt("获得天赋洗练石"));
    gains.addCostsOfSeries(report);
    const std::string error = report->getPropertyStdStr("一键副本记录错误"),
                      warning = report->getPropertyStdStr("天赋超过警告上限");
    // The line break is put in only if both texts are there.
    gains.show(error + (error.empty() || warning.empty() ? "" : "\n") + warning);
}

void XUIBossController::loadData(XActionDefault* action) {
    // Without a troop this message takes the place of the report; the panel is hidden in either
    // case.
    if (!_troop) XLPostMessage("battle not found. troop ID = " + _troopId);
    else showReport(action->getData());
    hide();
}
