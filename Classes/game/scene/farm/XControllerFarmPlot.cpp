/*
 * Draws a farm plot from its record and follows the growth of its crop. showRecord lays out land,
 * crop and hand anew by the crop's status and starts a countdown while the crop ripens. The ticks
 * write the clock and, at half time, have the scene tell the server that the crop is growing; the
 * end of the countdown reports it ripe. The pieces hang on the plot's node under tags, so one can
 * be replaced without touching the others. Subclasses decide whether the hand is offered and what
 * it does.
 */
#include "game/scene/farm/XControllerFarmPlot.h"

#include "engine/action/Actions.h"
#include "game/model/view/XIconCreator.h"
#include "game/scene/farm/FarmScenes.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "game/ui/farm/Farm.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenu.h"

XL_REGISTER(XControllerFarmPlot)

void XControllerFarmPlot::ready() {
    XControllerPlot::ready();
    getNode()->setVisible(false);
}

// Asks for the record first, so it may be called before an answer has brought one.
XCISeed* XControllerFarmPlot::getSeed() const { return getPlant() ? seedOf(getPlant()->getCropId()) : nullptr; }

XSceneFarm* XControllerFarmPlot::getFarm() const { return as<XSceneFarm>(getPlotScene()); }

// ---------------------------------------------------------------- the look

void XControllerFarmPlot::showRecord() {
    const int status = getPlant()->getStatus();
    const XCISeed* seed = getSeed();
    const bool isRipening = seed && PlantStatus::isRipening(status);
    // A clock that goes on stays until its next tick.
    if (!isRipening) getNode()->removeChildByTag(Clock);
    // The level of an empty plot also carries the Hand tag, so this loop takes it away too once
    // something is sown.
    for (const Tag tag : {Crop, Hand}) getNode()->removeChildByTag(tag);

    showLand();
    // Looks at the crop's id and not at the seed: a crop of unknown kind gets neither a level nor
    // a picture.
    if (getPlant()->getCropId().empty() && getPlant()->getIsOpen()) showLevel();
    if (!seed) return;
    showCrop(*seed);
    if (isRipening) startCountdown(getPlant()->getEndTime());
    if (status == PlantStatus::Ripe && offersHand()) showHand();
}

void XControllerFarmPlot::showBare() {
    // The countdown stops first, since a further tick would create the clock again.
    stopCountdown();
    for (const Tag tag : {Clock, Crop, Hand}) getNode()->removeChildByTag(tag);
}

void XControllerFarmPlot::showLand() {
    constexpr int lockPicture = 918;
    const bool isOpen = getPlant()->getIsOpen();
    // Actions count from 0 and levels from 1: level 3 shows action 2. Levels 0 and 1 both show
    // action 0, as does locked land.
    getNodeSprite()->setCurAction(isOpen ? std::max(getPlant()->getPlantLevel(), 1) - 1 : 0, false);
    getNode()->removeChildByTag(Lock);
    if (XLGraph* lock = isOpen ? nullptr : commonPicture(lockPicture)) getNode()->addChild(lock, 0, Lock);
}

void XControllerFarmPlot::showLevel() {
    XLLabelTTF* label = XLLabelTTF::create(XLLocal::localized_f("%d级", getPlant()->getPlantLevel()));
    label->setColor(Color3B{0, 255, 0});
    getNode()->addChild(label, 0, Hand);
}

// Only the three statuses below have a picture; with another one nothing is drawn. The herb has
// places of its own, higher than those of other crops.
void XControllerFarmPlot::showCrop(const XCISeed& seed) {
    const bool isHerb = seed.getId() == immortalHerb;
    const auto show = [&](const std::string& name, Vec2 place, Vec2 placeOfHerb) {
        XLGraph* picture = XIconCreator::getDefault()->getGraph(name);
        picture->setPosition(isHerb ? placeOfHerb : place);
        getNode()->addChild(picture, 0, Crop);
    };
    switch (getPlant()->getStatus()) {
        case PlantStatus::Sown: return show(isHerb ? "plant_xianCaoZhongZi.png" : "plant_zhongzi.png", {-2, -2}, {-2, 24});
        case PlantStatus::Growing: return show(seed.getGrowingIcon(), {0, 5}, {0, 30});
        case PlantStatus::Ripe: return show(seed.getIconOnScene(), {0, 20}, {0, 30});
    }
}

void XControllerFarmPlot::showHand() {
    XLMenuItem* hand = XLMenuItem::createWithNormalSprite(XIconCreator::getDefault()->getGraph("plant_baiShou.png"));
    hand->setTarget(this, &XControllerFarmPlot::handClicked);
    XLMenu* menu = XLMenu::create();
    menu->setPosition(30, 40);
    menu->addChild(hand);
    getNode()->addChild(menu, 0, Hand);
}

void XControllerFarmPlot::addQiPao(const std::string& text) {
    constexpr int aboveAll = 20;
    // The old bubble goes together with its timer, so a new text gets its full three seconds and
    // two bubbles don't overlap.
    getNode()->removeChildByTag(Bubble);
    XLGraph* bubble = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("lzj_qipao.png");
    if (!bubble) return;
    XLLabelTTF* label = XLLabelTTF::create(text);
    label->setExactFontSize(16);
    label->setColor(Color3B{76, 34, 14});
    label->setAlignment(AlignX::Center, AlignY::Center);
    label->fitInto({132, 54});
    label->setPosition(XLNodeUtil::getPoint(bubble, {0.5f, 0.6f}));  // above its tail
    bubble->addChild(label);
    bubble->setPosition(-50, 70);
    bubble->runAction(Sequence::create(Delay::create(3), RemoveSelf::create()));
    getNode()->addChild(bubble, aboveAll, Bubble);
}

// ---------------------------------------------------------------- growth

void XControllerFarmPlot::countdownTicked(int seconds) {
    // The first tick creates the clock and later ones reuse it. That is why showRecord can leave a
    // running clock alone and needn't create one.
    auto* clock = as<XLLabelTTF>(getNode()->getChildByTag(Clock));
    if (!clock) {
        clock = XLLabelTTF::create("");
        clock->setExactFontSize(16);
        clock->setPosition(0, 50);
        getNode()->addChild(clock, 1, Clock);
    }
    clock->setString(clockText(seconds));
    addTextGround(clock);

    const XCISeed* seed = getSeed();
    // The maturing time is in minutes, the countdown in seconds: for 90 minutes the half is
    // reached at 90 * 60 / 2 = 2700 seconds left. The long long factor keeps the product from
    // overflowing an int.
    const bool isHalfGrown = seed && seconds <= seed->getMaturingTime() * 60LL / 2;
    // Leaves before _halfGrown is touched, so a half time that falls into a running request is
    // told by a later tick.
    if (!isHalfGrown || getPlant()->getStatus() != PlantStatus::Sown || isRequestInFlight() || isBusy()) return;
    const long long end = getPlant()->getEndTime();
    // exchange stores this end time and returns the one before. They differ on the first tick that
    // gets here and are equal afterwards, so a crop is told once; the next crop, with another end
    // time, is told again.
    if (std::exchange(_halfGrown, end) != end) getFarm()->refreshPlant(getindex(), PlantStatus::Growing);
}

void XControllerFarmPlot::countdownEnded() {
    getNode()->removeChildByTag(Clock);
    getFarm()->refreshPlant(getindex(), PlantStatus::Ripe);
}
