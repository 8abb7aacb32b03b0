/*
 * Presents a finished fight from one data object, which init keeps and the later steps read.
 * viewDidLoad writes the losses, lets showOutcome choose the banner, music and animation, and
 * lists the rewards in a table whose cells are made in tableViewSetupCell. A win with tribute also
 * shows a button that sends a request to the server. From here the player either leaves the battle
 * scene or replays the fight.
 */
#include "game/ui/battle/XUIBattleResult.h"

#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/battle/XUIBattleResultCell.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/world/BattleScene.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIBattleResult)

namespace {

// The numbers are those of the "result" property and also index the outcomes below, so the order
// of both must stay the same.
enum Result { Lost, Won, Drawn };
// These tags find nodes of the layout: 0, 1, 2, 11, 12 and 2000. A name put in between would shift
// the ones after it.
enum Tag { BannerTag, AttackLossTag, DefendLossTag, GradeTag = 11, GlowTag, TributeTag = 2000 };

constexpr struct Outcome {
    const char *title, *banner;
} outcomes[] = {{"战斗失败", "%s 失败"}, {"战斗胜利", "%s 获得胜利"}, {"不可能平局", "%s 不可能平局"}};

constexpr float glowSeconds = 0.4f, shineSeconds = 0.5f, inkSeconds = 0.3f;

// Null for a number outside 0 to 2, which keeps an unknown result from reading past the table.
const Outcome* outcomeOf(int result) { return result >= Lost && result <= Drawn ? &outcomes[result] : nullptr; }

XLBundle* pictures() { return XLBundle::sharedBundleForDir(XLBundleDir::Xui); }

BattleScene* battleScene() { return dynamic_cast<BattleScene*>(XLRefrence::sharedRefrence()->getCurScene()); }

}  // namespace

// Refuses null data, because viewDidLoad and the button handlers read _battleData without checking
// it. An unknown result only posts a message and sets no title; init still succeeds.
bool XUIBattleResult::init(XCAsObject* battleData) {
    if (!battleData || !init()) return false;
    _battleData = battleData;
    _result = battleData->getPropertyInt("result");
    if (const Outcome* outcome = outcomeOf(_result)) setTitle(XLLocal::localized(outcome->title));
    else XLPostMessage("check result");
    return true;
}

void XUIBattleResult::viewDidLoad() {
    // Must come before showOutcome, which shows the button again for a win with tribute.
    part(TributeTag)->setVisible(false);
    showOutcome();
    XLNode* layout = getXuiNode();
    layout->tgetXLLabelTTF(AttackLossTag)
        ->setString(XLLocal::localized_f("进攻损失： %d", _battleData->getPropertyInt("attackLoss")));
    layout->tgetXLLabelTTF(DefendLossTag)
        ->setString(XLLocal::localized_f("防守损失： %d", _battleData->getPropertyInt("defendLoss")));
    showRewards();
    if (const std::string message = _battleData->getPropertyStdStr("message"); !message.empty()) XLPostMessage(message);
}

void XUIBattleResult::showOutcome() {
    const Outcome* outcome = outcomeOf(_result);
    if (!outcome) return;
    // The banner names the first of the fighters whether he won or lost; without one the name is
    // left empty.
    const auto* attacker = objectAt<XCAsObject>(_battleData->getPropertyArray("fightHeaders"), 0);
    const std::string name = attacker ? attacker->getPropertyStdStr("name") : "";
    getXuiNode()->tgetXLLabelTTF(BannerTag)->setString(XLLocal::localized_f(outcome->banner, name.c_str()));

    // A draw has a title and a banner, but neither music nor animation.
    if (_result == Won) {
        XSoundEngine::playBGM("yy_shengli.mp3", false);
        showWinAnim();
        if (_battleData->getPropertyBool("isTribute")) offerTribute();
    } else if (_result == Lost) {
        XSoundEngine::playBGM("yy_shibai.mp3", false);
        showLoseAnim();
    }
}

void XUIBattleResult::showRewards() {
    Array* entries = Array::create();
    // The entries are joined by "@": "coin_500@Equip-3_1" gives two cells.
    for (const std::string& entry : XLStringUtil::split(_battleData->getPropertyStdStr("reward"), '@'))
        entries->addObject(String::create(entry));
    auto* table = XLTableHorizontalView::createIn(getItemsContainer(), this, XLLocal::localized("暂无奖励"));
    table->getLabelEmpty()->setFontSize(20);
    table->setItems(entries, true);
}

void XUIBattleResult::tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    XUIBattleResultCell* reward = XUIBattleResultCell::create();
    if (reward) reward->loadData(asText(cell->getItem()));
    cell->setCanSelected(false);
    cell->setContent(reward);
}

// ---------------------------------------------------------------- the word and the grade

void XUIBattleResult::showWinAnim() {
    // The glow comes first because its width sets the path of the shine. For a picture 200 wide
    // the shine runs from -100 to 100, starting when the copies have closed in, and then removes
    // itself.
    const float width = showGlow("ui_zhandou_win02.png");
    if (Sprite* shine = pictures()->createSprite("ui_zhandou_win03.png")) {
        shine->setPosition(-width / 2, 0);
        shine->setVisible(false);
        shine->runAction(Sequence::create(Delay::create(glowSeconds), Show::create(), MoveBy::create(shineSeconds, {width, 0}),
                                          RemoveSelf::create()));
        part(GlowTag)->addChild(shine);
    }
    showGrade(0.3f);
}

void XUIBattleResult::showLoseAnim() {
    showGlow("ui_zhandou_lose.png");
    showGrade(0.4f);
}

// Faint copies of all sizes close in, and together are solid. Gives the picture's width.
float XUIBattleResult::showGlow(const char* picture) {
    float width = 0;
    for (int i = 0; i < 10; ++i) {
        Sprite* copy = pictures()->createSprite(picture);
        if (!copy) break;
        width = copy->getContentSize().width;
        // Copy 0 is invisible and at normal size; copy 9 has an opacity of 90 out of 255 and
        // starts at 2.8 times the size. They all reach size 1 together and stay there, one on top
        // of the other.
        copy->setOpacity(static_cast<uint8_t>(i * 10));
        copy->setScale(1 + 0.2f * static_cast<float>(i));
        copy->runAction(ScaleTo::create(glowSeconds, 1));
        part(GlowTag)->addChild(copy);
    }
    return width;
}

// A stroke of ink is drawn, and the grade is stamped on it.
void XUIBattleResult::showGrade(float fallSeconds) {
    if (ProgressTimer* ink = pictures()->createProgressTimer("ui_zhandou_moji.png")) {
        // The bar grows along x only, beginning at its left edge.
        ink->setBarChangeRate({1, 0});
        ink->setMidpoint({0, 1});
        ink->runAction(Sequence::create(Delay::create(glowSeconds), ProgressFromTo::create(inkSeconds, 0, 100)));
        part(GradeTag)->addChild(ink);
    }
    const std::string name = XLStringUtil::format("ui_win_%d.png", _battleData->getPropertyInt("assess"));
    Sprite* grade = pictures()->createSprite(name);
    // If the picture for this grade is missing, its file name is shown as plain text, without the
    // stamping.
    if (!grade) return part(GradeTag)->addChild(XLLabelTTF::create(name, 20));
    grade->setScale(3);
    grade->setVisible(false);
    // The ink is drawn from 0.4 to 0.7 seconds and the grade appears at 1.0, three times its size.
    // After a win it shrinks to 0.8 by 1.3 seconds and settles at full size by 1.5; after a defeat
    // both steps end 0.1 seconds later.
    grade->runAction(Sequence::create(Delay::create(glowSeconds + 2 * inkSeconds), Show::create(),
                                      ScaleTo::create(fallSeconds, 0.8f), ScaleTo::create(0.2f, 1)));
    part(GradeTag)->addChild(grade);
}

// ---------------------------------------------------------------- taking the loser captive

void XUIBattleResult::offerTribute() {
    Node* button = part(TributeTag);
    const auto tilt = [](float degrees) { return RotateTo::create(0.15f, degrees); };
    button->setVisible(true);
    // Plays once, for 2.1 seconds: four tilts of 0.15, then jumps lasting 1 and 0.5. The last tilt
    // returns to 0 and the jumps have no displacement, so the button ends upright where it began.
    button->runAction(
        Sequence::create(tilt(10), tilt(0), tilt(-10), tilt(0), JumpBy::create(1, {}, 8, 2), JumpBy::create(0.5f, {}, 2, 1)));
}

void XUIBattleResult::btnTribute(Ref*) {
    if (!_battleData->hasProperty("targerTributeId")) return XLPostMessage(XLLocal::localized("玩家信息错误"));
    auto* action = XActionDefault::create<XCRBattleTribute>();
    action->request()->setTargetId(_battleData->getPropertyStdStr("targerTributeId"));
    action->setOnlyOnStage(this);
    action->send(this, &XUIBattleResult::returnTribute);
}

void XUIBattleResult::returnTribute(XActionDefault* action) {
    const XCAsObject* answer = action->getData();
    // In this case the player is asked whether to open the Slaves panel. The button and the data
    // stay as they are, so that he can try again afterwards.
    if (answer->hasProperty("openBuildUI"))
        return XLPostConfirm(answer->getPropertyStdStr("alertString"), {this, &XUIBattleResult::alertBack}, -1);
    part(TributeTag)->setVisible(false);
    _battleData->setProperty("isTribute", false);  // or the panel after a replay would offer him again
}

void XUIBattleResult::alertBack(bool yes, int) {
    if (yes) XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Slaves, nullptr);
}

// ---------------------------------------------------------------- the ways on

void XUIBattleResult::btnCloseClick(Ref*) {
    // Disabled first, so that a second tap cannot ask the scene to exit again.
    getBottonClose()->setEnabled(false);
    // The flag is false after a win; after other results canShowBackHow decides.
    if (BattleScene* scene = battleScene()) scene->exitBattle(_result != Won && XBattleEntry::canShowBackHow());
}

void XUIBattleResult::btnReplayClick(Ref*) {
    BattleScene* scene = battleScene();
    if (!scene) return;
    scene->replayBattle();
    XWorld::sharedWorld()->playSceneBGM(XSceneType::Battle);
    // Comes last, since leaving the parent may destroy this panel.
    removeFromParent();
}
