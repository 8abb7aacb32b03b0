/*
 * Draws the counters over a hunt and runs its countdown. The init method registers the toolbar,
 * builds the counters and starts a tick of one second, which ends the hunt through the scene once
 * the time is used up. The totals are not kept here: updateCount reads them from storage, so a
 * change has to be stored before it is called. The number of hunts left today comes by request,
 * and its counter is built when the first answer arrives.
 */
#include "game/scene/hunt/XToolBarTouCai_test.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/hero/XUIHeroDetailController.h"
#include "game/ui/hunt/HuntGround.h"
#include "game/ui/hunt/HuntModes.h"
#include "game/ui/hunt/UITest_countTTF.h"
#include "game/ui/hunt/UITest_returnCityBtn_node.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLMath.h"
#include "xlib/widget/XLMenu.h"

XL_REGISTER(XToolBarTouCai_test)

bool XToolBarTouCai_test::init() {
    if (!XLToolbar::init()) return false;
    XUILogicManager::sharedManger()->setXToolBarTouCai_test(this);
    Node* returnButton = UITest_returnCityBtn_node::create();
    returnButton->setPosition(getPoint({0.9f, 0.8f}));
    addChild(returnButton, true);

    _arrowCounter = addCounter("剩余弓箭数", {0.14f, 0.94f});
    _junlingCounter = addCounter("获得军令", {0.28f, 0.94f});
    _liangcaoCounter = addCounter("获得粮草", {0.42f, 0.94f});
    _jingyanCounter = addCounter("获得武将经验", {0.67f, 0.94f});
    _zhangongCounter = addCounter("获得战功", {0.14f, 0.89f});
    if (huntSettings().getIsOpenMiniGameTop()) _integralCounter = addCounter("当前积分", {0.87f, 0.94f});
    addHeroHead();
    // This counter is not kept in a field, so the multiple stays as it was when the toolbar was
    // built.
    addCounter("当前倍数:", {0.0625f, 0.78f})->show(XUILogicManager::sharedManger()->getHuntingGameMutiple());
    _clock = addCounter("剩余时间:", {0.0625f, 0.73f});
    // Needs the clock made just above, and shows 03:00 at once, as the first tick comes later.
    showTime();
    schedule(&XToolBarTouCai_test::updateTime, 1);
    return true;
}

// ---------------------------------------------------------------- the counters

UITest_countTTF* XToolBarTouCai_test::addCounter(const char* caption, Vec2 place) {
    auto* counter = UITest_countTTF::create(XLLocal::localized(caption));
    counter->setPosition(getPoint(place));
    addChild(counter, true);
    return counter;
}

void XToolBarTouCai_test::updateCount() {
    const HuntTotals totals = HuntTotals::stored();
    _arrowCounter->show(Settings::get().getText(XGameConfig::UD_KEY_ARROWCOUNT));
    _junlingCounter->show(totals.tokens);
    _liangcaoCounter->show(totals.grain);
    _jingyanCounter->show(totals.experience);
    _zhangongCounter->show(totals.exploits);
}

void XToolBarTouCai_test::showPoints(int points) {
    if (_integralCounter) _integralCounter->show(points);
}

static std::string describe(const HuntTotals& gain) {
    const auto part = [](int amount, const char* what) { return "+" + std::to_string(amount) + XLLocal::localized(what); };
    // Experience is named even when it is 0, the other amounts from 1 on. A gain of 120
    // experience, 2 tokens and no grain starts with +120 and +2, and leaves the grain out.
    std::string text = part(gain.experience, "经验");
    if (gain.tokens >= 1) text += part(gain.tokens, "军令");
    if (gain.grain >= 1) text += part(gain.grain, "粮草");
    if (gain.exploits >= 1) text += part(gain.exploits, "战功");
    if (const std::string gem = gain.gemName(); !gem.empty()) text += "+" + XLLocal::localized("获得") + gem;
    return text;
}

void XToolBarTouCai_test::showGain(const HuntTotals& gain, Vec2 place) {
    // The old text goes first, so that two gains in quick succession do not overlap.
    removeChildByTag(gainTag);
    XLLabelTTF* label = XLLabelTTF::create(describe(gain), 20.0f);
    label->setColor({255, 255, 0});
    label->setShadowVisible(true);
    addChild(label, 0, gainTag, true);
    // Keeps the whole text inside the toolbar. With a drawn width of 200 and a toolbar 1000 wide,
    // half is 100, so an x of 30 becomes 100 and an x of 970 becomes 900.
    const float half = label->getContentSize().width * label->getScale() / 2;
    label->setPosition(MINMAX(place.x, half, getContentSize().width - half), place.y);
    label->runAction(Sequence::create(Parallel::create(FadeOut::create(2), MoveBy::create(2, {0, 100})), RemoveSelf::create()));
}

void XToolBarTouCai_test::checkCount() {
    auto* action = XActionDefault::create<XCRCheckTodayCount>();
    action->request()->setIsInScene(true);
    action->setOnlyOnStage(this);
    action->send(this, &XToolBarTouCai_test::serviceFinished);
}

void XToolBarTouCai_test::serviceFinished(XActionDefault* answer) {
    const int count = answer->getData()->getPropertyInt("count");
    Settings::get().setInt(XGameConfig::UD_KEY_SHENGYUGAMECISHU, count);
    // Built once; later answers change the number in the same counter.
    if (!_todayCounter) _todayCounter = addCounter("剩余次数", {0.9f, 0});
    _todayCounter->show(count);
}

// ---------------------------------------------------------------- the archer

void XToolBarTouCai_test::addHeroHead() {
    // The head is drawn from the item id of the hero, while a tap looks up the owned hero under a
    // second setting.
    const std::string id = Settings::get().getText(XGameConfig::UD_KEY_GAMEIHEROID);
    auto* cell = XWq3CellHero::create(XPHero::create(XCItemSpecManager::sharedManager()->getItemForID(id)));
    if (!cell) return;
    cell->getSelectedNode()->setVisible(false);
    XLMenuItem* head = XLMenuItem::createWithNormalSprite(cell);
    head->setTarget(this, &XToolBarTouCai_test::heroHeadClick);
    head->setAnchorPoint(XL_LEFT_TOP);
    setNodeScale(head);
    XLMenu* menu = XLMenu::create();
    menu->setPosition(0, getContentSize().height - 10);
    menu->addChild(head);
    addChild(menu);
}

void XToolBarTouCai_test::heroHeadClick(Ref*) {
    // The hero is looked up at the time of the tap, and nothing opens if he is not found.
    if (XPHero* hero = ownedHero(Settings::get().getText(XGameConfig::UD_KEY_GAMEPHEROID)))
        XUIHeroDetailController::create(hero)->showByDefaultAnim();
}

// ---------------------------------------------------------------- the clock

void XToolBarTouCai_test::showTime() { _clock->show(XLLocal::text_f("%02d:%02d", _timeLeft / 60, _timeLeft % 60)); }

// Counts ticks from 180, so 65 left is shown as 01:05. The tick goes on after zero until stopClock
// is called, and would call finish again each time.
void XToolBarTouCai_test::updateTime(float) {
    --_timeLeft;
    showTime();
    // The cast is to a reference and throws if the scene is not a HuntGround, so this toolbar
    // belongs over no other scene.
    if (_timeLeft <= 0) dynamic_cast<HuntGround&>(*getScene1()).finish();
}

void XToolBarTouCai_test::stopClock() { unschedule(&XToolBarTouCai_test::updateTime); }
