/*
 * Runs a round of shooting on three timers: addAnim() brings animals, dynamicAnim() walks them and
 * fire() moves the single arrow. The touch handlers drag the bow and call shoot(); a kill goes
 * through collect() into the stored totals and the toolbar. finish() stops the round and starts
 * the settlement, whose failure comes back to settlementFailed(). _isOver bars new shots and hits,
 * _isSettled bars a second settlement, and a null _arrow means that the next shot may go.
 */
#include "game/scene/hunt/Scene_test.h"

#include "game/scene/hunt/XToolBarTouCai_test.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/hunt/AddReward_Test.h"
#include "game/ui/hunt/HuntModes.h"
#include "game/world/XWorld.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/scene/XLBackgroundKd7.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(Scene_test)

namespace {

constexpr float tick = 0.05f;
constexpr const char* bowFigure = "hunting_GongJian";
enum BowAction { Arrow = 0, AtRest = 1, Drawn = 4 };

// In points for each tick, by the archer's colour.
float arrowSpeedOf(XPHero* archer) {
    // At 0.05 seconds a tick, 30 points a tick make 600 a second. No archer, an archer without
    // hero data or a colour not listed here falls through to 20.
    static constexpr std::pair<const char*, float> speeds[] = {{"绿", 30}, {"蓝", 35}, {"黄", 40},
                                                               {"红", 45}, {"紫", 50}, {"橙", 55}};
    for (const auto& [color, speed] : speeds) {
        if (archer && archer->getIHero() && archer->getIHero()->getColor() == color) return speed;
    }
    return 20;
}

}  // namespace

bool Scene_test::init() {
    if (!XLScene::init()) return false;
    multiTouchDisabled = true;
    setAnchorPoint(XL_HCENTER_VCENTER);
    setPosition(_screenHalfPos);
    // collect() adds to the stored totals, so whatever an earlier round left there has to go
    // first.
    HuntTotals::clear();
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Gives a threshold from 8 to 29 arrows. In every other case it stays empty, and drawKind()
    // uses the ordinary draw throughout.
    if (profile && profile->getHuntingBossOutTimes() == 1) _mythicalThreshold = 8 + drawBelow(22);
    return true;
}

void Scene_test::ready() {
    XLScene::ready();
    // Comes before the scale, the bow and the timers because it sets the content size, from which
    // the edges and the animals' heights are worked out.
    addBackground();
    setScale(XLMultiResolutionManager::sharedManager()->scaleWithScreenSize());
    XUILogicManager::sharedManger()->setScene_test(this);
    _gameMultiple = XUILogicManager::sharedManger()->getHuntingGameMutiple();
    _arrowSpeed = arrowSpeedOf(firstHeroWithStatus(HeroStatus::hunting));
    setArrowCount(huntSettings().getHuntingBowNum());
    addBow();
    schedule(&Scene_test::addAnim, 1);
    setWalkingInterval(tick);
}

XToolBarTouCai_test* Scene_test::toolbar() const { return as<XToolBarTouCai_test>(getToolbar()); }

void Scene_test::addBackground() {
    XLBackgroundKd7* background = XLBackgroundKd7::createWithLevel(36);
    if (!background->read()) return;
    setContentSize(background->getMapSize());
    for (XLBackLayerInfoKd7* layer : objectsOf<XLBackLayerInfoKd7>(background->getLayerInfos())) {
        if (Node* picture = layer->getType() == XLBackLayerInfoKd7::Picture ? layer->setup() : nullptr) addChild(picture);
    }
}

XLSpritePro* Scene_test::addFigure(XLSpritePro* figure, Vec2 place, float secondsToAppear) {
    figure->setPosition(place);
    figure->startAnimation();
    figure->setOpacity(0);
    figure->runAction(FadeIn::create(secondsToAppear));
    addChild(figure);
    return figure;
}

void Scene_test::addBow() {
    _bow = addFigure(XLSpritePro::createWithAnimName(bowFigure), getPoint({0.5f, 0.2f}), 1);
    _bow->setTag(bowTag);
    // Keeps the bow in front of every animal; shoot() gives the arrow the same order.
    _bow->setZOrder(std::numeric_limits<int>::max());
    _bow->setCurAction(AtRest, false);
}

float Scene_test::rightEdge() const {
    const float width = getContentSize().width;
    // With a map 960 wide and 1280 points visible, the right edge is (960 + 1280) / 2 = 1120 and
    // the left one 960 - 1120 = -160. With only 800 visible the sum gives 880, so the map's own
    // 960 and 0 hold.
    return std::max(width, (width + _screenSize.width / getScale()) / 2);
}

// ---------------------------------------------------------------- the end

// An arrow in the air flies on, and hits nothing.
void Scene_test::stop() {
    _isOver = true;
    // The timer of fire() is left alone on purpose: fire() still has to take a flying arrow off
    // the scene, and then ends its own timer.
    unschedule(&Scene_test::addAnim);
    unschedule(&Scene_test::dynamicAnim);
    toolbar()->stopClock();
}

// Its timers would run on through the fade.
void Scene_test::willLeave() {
    XLScene::willLeave();
    stop();
}

void Scene_test::finish() {
    stop();
    // The round can be ended from more than one side, for instance by the clock and then by the
    // player. Only the first call sends the settlement, until settlementFailed() clears the flag.
    if (std::exchange(_isSettled, true)) return;
    AddReward_Test* settlement = AddReward_Test::create();
    // The scene may be gone by the time the failure is reported, hence the weak pointer.
    settlement->whenFailed = [scene = WeakPtr<Scene_test>(this)](bool isRefused) {
        if (scene) scene->settlementFailed(isRefused);
    };
    settlement->AddReward(false, false);
}

// He can try again by the way out. What is refused once more he has to leave behind, or he would never get away.
void Scene_test::settlementFailed(bool isRefused) {
    constexpr int mostRefusals = 2;
    constexpr float secondsToRead = 1.5f;
    if (isRefused) ++_refusals;
    // The first refusal counts 1 and reopens finish(); the second counts 2, keeps _isSettled true
    // and leaves for the mini-game map after 1.5 seconds. Failures that are not refusals don't
    // count, so they can be retried without limit.
    if (_refusals < mostRefusals) {
        _isSettled = false;
        return;
    }
    const auto leave = [] { XWorld::sharedWorld()->replaceScene(XSceneType::MiniGame); };
    runAction(Sequence::create(Delay::create(secondsToRead), Call::create(leave)));
}

// ---------------------------------------------------------------- the animals

AnimalKind::Index Scene_test::drawKind() {
    // With a threshold of 12, ordinary animals come while more than 12 arrows are left, and the
    // first one added at 12 or fewer is the mythical one. The reset below makes the threshold work
    // only once.
    if (!_mythicalThreshold || _arrowCount > *_mythicalThreshold)
        return AnimalKind::forDraw(drawBelow(100), huntSettings().getHuntingPercent());
    _mythicalThreshold.reset();
    return AnimalKind::Mythical;
}

void Scene_test::addAnim(float) {
    // Killed animals are erased from the vector, so the limit applies to the living ones and each
    // kill makes room for another.
    if (std::ssize(_animals) >= huntSettings().getHuntingAnimalMaxNum()) return;
    const AnimalKind::Index kind = drawKind();
    // A ground 640 high gives top 384 and bottom 192. Tigers and mythical animals walk at 384, the
    // others anywhere from 192 to 384, both included.
    const int height = static_cast<int>(getContentSize().height), top = height * 6 / 10, bottom = height * 3 / 10;
    const bool keepsFarAway = kind == AnimalKind::Tiger || kind == AnimalKind::Mythical;
    const float x = leftEdge() + static_cast<float>(drawBelow(static_cast<int>(rightEdge() - leftEdge()) + 1));
    const int y = keepsFarAway ? top : bottom + drawBelow(top - bottom + 1);
    // Who is nearer is drawn in front, and all are above the ground.
    addFigure(_animals.emplace_back(kind).getanim(), {x, static_cast<float>(y)}, 1)->setZOrder(top - y);
}

void Scene_test::setWalkingInterval(float seconds) {
    // The guard keeps a change of pace from reviving the walk after stop(). An animal goes the
    // same distance at each call, whatever the interval, so a shorter one makes all of them
    // faster.
    if (!_isOver) schedule(&Scene_test::dynamicAnim, seconds);
}

void Scene_test::dynamicAnim(float) {
    for (Animal& animal : _animals) animal.step(leftEdge(), rightEdge());
}

// ---------------------------------------------------------------- the bow

int Scene_test::xOf(const Touch* touch) const { return static_cast<int>(convertToNodeSpace(touch->getLocation()).x); }

// The newest finger counts, unless another one has the bow.
bool Scene_test::onTouchBegan(Touch* touch) {
    if (_finger && _isDragging) return false;
    _finger = touch;
    _touchBeganX = xOf(touch);
    // A touch beside the bow, or after the end, is still accepted but does not drag. That way its
    // end reaches onTouchEnded(), which can show the hint on how to shoot.
    if (_isOver || !_bow->getContentRectInScene().containsPoint(convertToNodeSpace(touch->getLocation()))) return true;
    _isDragging = true;
    XSoundEngine::playEffect("yx_LaGong.mp3");
    _bow->setCurAction(Drawn, false);
    return true;
}

// A bow that has left the screen could not be taken up again.
void Scene_test::onTouchMoved(Touch* touch) {
    if (touch != _finger.get() || !_isDragging) return;
    _bow->setPositionX(std::clamp(static_cast<float>(xOf(touch)), leftEdge(), rightEdge()));
}

// After too short a drag the bow stays drawn.
void Scene_test::onTouchEnded(Touch* touch) {
    constexpr int shortestDrag = 10;
    if (touch != _finger.get()) return;
    _finger = nullptr;
    // Only start and end are compared: from 300 to 308 makes 8 and brings the hint, to 310 is
    // enough. Dragging far away and back again counts as no drag.
    if (!_isOver && std::abs(xOf(touch) - _touchBeganX) < shortestDrag)
        return XLPostMessage(XLLocal::localized("请左右移动弓箭进行射击"));
    // One arrow flies at a time. Letting go while another is in the air only relaxes the bow and
    // costs nothing.
    if (_isDragging && !_isOver && !_arrow && _arrowCount > 0) shoot();
    relaxBow();
}

void Scene_test::onTouchCancelled(Touch* touch) {
    if (touch != _finger.get()) return;
    _finger = nullptr;
    relaxBow();
}

void Scene_test::relaxBow() {
    _isDragging = false;
    _bow->setCurAction(AtRest, false);
}

// ---------------------------------------------------------------- the arrows

void Scene_test::setArrowCount(int count) {
    _arrowCount = count;
    // Written before the toolbar is told, since updateCount() takes no number and has to find it
    // by itself.
    Settings::get().setText(XGameConfig::UD_KEY_ARROWCOUNT, std::to_string(count));
    toolbar()->updateCount();
}

void Scene_test::shoot() {
    XSoundEngine::playEffect("yx_FangGong.mp3");
    // The arrow is paid for at the shot, so the count can be 0 while the last one still flies;
    // fire() therefore decides when the round ends.
    setArrowCount(_arrowCount - 1);
    _arrow = addFigure(XLSpritePro::createWithAnimName(bowFigure), _bow->getPosition(), 0.1f);
    _arrow->setTag(arrowTag);
    _arrow->setZOrder(_bow->getZOrder());
    _arrow->setCurAction(Arrow, false);
    schedule(&Scene_test::fire, tick);
}

void Scene_test::fire(float) {
    _arrow->setPositionY(_arrow->getPositionY() + _arrowSpeed);
    const bool isGone = _arrow->getPositionY() >= getContentSize().height;
    // Above the ground no hit is looked for. Below that the arrow flies on until it strikes, and a
    // strike uses it up even if the animal survives.
    if (!isGone && (_isOver || !hitAnimalAt(_arrow->getPosition()))) return;
    // Clearing the member together with the removal lets the next shot go and leaves no pointer to
    // a removed child.
    std::exchange(_arrow, nullptr)->removeFromParent();
    unschedule(&Scene_test::fire);
    // Reached only when the last arrow is off the scene, so its hit is already in the totals
    // before they are settled.
    if (_arrowCount <= 0 && !_isOver) finish();
}

bool Scene_test::hitAnimalAt(Vec2 point) {
    // Takes the first match, which is the oldest animal under the point, so an arrow never hits
    // two at once.
    const auto prey = std::ranges::find_if(_animals, [&](const Animal& animal) { return animal.covers(point); });
    if (prey == _animals.end()) return false;
    XSoundEngine::playEffect("yx_aida.mp3");
    if (!prey->takeHit()) return true;
    // Has to come before the removal and the erasure: it reads the kind and the position from the
    // element that erase() destroys.
    collect(*prey);
    prey->getanim()->removeFromParent();
    _animals.erase(prey);
    return true;
}

void Scene_test::collect(const Animal& prey) {
    const AnimalKind& kind = prey.getKind();
    HuntTotals gain = kind.worth.times(_gameMultiple);
    if (kind.name == "mythical") {
        const std::vector<std::string> gems = XLStringUtil::split(huntSettings().getDropInlay(), '&');
        // Picks one entry of the list by chance. Three entries parted by & give an index from 0 to
        // 2.
        gain.gemId = textAt(gems, drawBelow(static_cast<int>(gems.size())));
    }
    (HuntTotals::stored() += gain).store();
    // While this switch is off no points are added, so the total that the toolbar gets stays 0.
    if (huntSettings().getIsOpenMiniGameTop()) _integralTotal += kind.points;

    toolbar()->showGain(gain, convertToWorldSpace(prey.getanim()->getPosition() * 0.8f));
    toolbar()->updateCount();
    toolbar()->showPoints(_integralTotal);
}
