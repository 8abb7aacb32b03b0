/*
 * Sets up one troop on the field and keeps its soldiers, name and anger in step with its numbers.
 * init stores the hero, places the node by its station, then adds the soldiers, buff sprite and
 * top bar, which all take their places from that node. refreshData loads the numbers with which
 * the hero came and needs init first. Losses and gains go through changGroupCount, which clamps
 * the strength, handles the fall, has the scene refresh its top info and redraws the soldiers.
 * Poses go through setAction, which leads back to the resting pose.
 */
#include "game/scene/battle/XBattleGroup.h"

#include "game/model/army/XCIArmy.h"
#include "game/model/hero/HeroRecords.h"
#include "game/model/view/XSpriteCreator.h"
#include "game/scene/battle/XSceneBattle.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"

namespace {

constexpr int soldierCount = 9, fullAnger = 100, restActionTag = 2013020315;
constexpr const char* plainArmyFigure = "bz_baierbing";
// By their tags. The one in the middle is the last to fall.
constexpr int fallingOrder[soldierCount] = {1, 9, 4, 6, 7, 3, 2, 8, 5};

// How far the top and the bottom row of a troop stand towards the enemy.
constexpr struct {
    const char* armyType;
    float top, bottom;
} ranks[] = {{"文官", -10, -10}, {"步将", 10, -10}, {"弓将", 10, 10}};

// The middle row is never shifted, and a type that is not in ranks gives straight rows. The first
// soldier of a "步将" troop on the left stands at 10 - 29 = -19, 13 from the station; on the right,
// where facing is -1, at -10 - 29 = -39, 13.
Vec2 getSubPos(int index, const std::string& armyType, float facing) {
    float shifts[3] = {};
    for (auto [type, top, bottom] : ranks) {
        if (armyType != XLLocal::localized(type)) continue;
        shifts[0] = top;
        shifts[2] = bottom;
    }
    const int row = index / 3, column = index % 3;
    return {shifts[row] * facing + 29.0f * static_cast<float>(column - 1), 13 - 19.0f * static_cast<float>(row)};
}

const XCIHero* findHeroNamed(const std::string& name) {
    const Array* heroes = XCItemSpecManager::sharedManager()->getItemsForGroupID("IHero");
    for (int i = 0; heroes && i < heroes->count(); ++i) {
        const auto* hero = heroes->at<XCIHero>(i);
        if (hero && hero->getName() == name) return hero;
    }
    return nullptr;
}

}  // namespace

// Columns are mirrored for the right side, so that column 0 lies farthest from the middle on both.
// The slant moves the top row 20 points towards the middle and the bottom row 20 away. Index 0
// gives x = -333 + 0 + 20 = -313 on the left and 90 + 240 - 20 = 310 on the right.
Vec2 XBattleGroup::getPositionByTag(bool left, int tag) {
    const int index = Station::gridIndex(tag);
    const auto row = static_cast<float>(index / 3), column = static_cast<float>(left ? index % 3 : 2 - index % 3);
    const float slant = (1 - row) * (left ? 20 : -20);
    return getOrginPoint(left) + Vec2{column * 120 + slant, -row * 80};
}

// ---------------------------------------------------------------- setting up

bool XBattleGroup::init(XSceneBattle* scene, const FightHero& hero) {
    _topBar = XNodeBattleGroupTopBar::create();
    if (!_topBar || !init()) return false;
    _scene = scene;
    // Must come before the tag and the position, since getLeft reads the hero.
    _hero = hero;
    setTag(hero.station.tag);
    setNode(XLSpritePro::create(this));
    getNode()->setPosition(getPositionByTag(getLeft(), getTag()));
    getNode()->setVisible(false);
    setEnabled(true);
    scene->addCtrlChild(this);

    // An unknown army is only reported; the troop still appears, with the plain figure.
    const auto* army = as<XCIArmy>(XCItemSpecManager::sharedManager()->getItemForID(hero.armyId));
    if (!army) XLPostMessage("no armyid");
    addSoldiers(army ? animationName(army->getAnim()) : plainArmyFigure, army ? army->getType() : "");

    _buffSprite = XLSpritePro::create();
    _buffSprite->setPosition(getStation() + Vec2{0, 65});
    _buffSprite->startAnimation();
    scene->addChild(_buffSprite, onTop);
    _topBar->setPosition(getStation() + Vec2{-50, 50});
    scene->addChild(_topBar, onTop);
    setAction(Standing);
    return true;
}

void XBattleGroup::addSoldiers(const std::string& figure, const std::string& armyType) {
    for (int index = 0; index < soldierCount; ++index) {
        XLSpritePro* soldier = XLSpritePro::createWithAnimName(figure);
        soldier->setScaleX(getFacing());
        soldier->setPosition(getStation() + getSubPos(index, armyType, getFacing()));
        soldier->setOpacity(0);
        soldier->runAction(FadeIn::create(1));
        soldier->startAnimation();
        _scene->addChild(soldier, onTop, index + 1);
        _soldiers.emplace_back(soldier);
        // The first rectangle replaces the empty one, so that the point 0, 0 does not get into the
        // union. The result serves for touches and as the middle of the troop.
        _contentRect = index == 0 ? soldier->getContentRectInScene() : _contentRect.unionWith(soldier->getContentRectInScene());
    }
}

void XBattleGroup::refreshData() {
    showName();
    _topBar->setVisible(false);
    setInvincibleTwo(false);
    setHp(_hero->soldiers);
    // Never below 0, because std::clamp in changGroupCount needs an upper bound that is not under
    // the lower one.
    setMAXHP(std::max(_hero->soldiersMax, 0));
    setMp(_hero->anger);
    // Does not end the second invincibility, which is therefore cleared separately above.
    hideBuff(0);
    // No loss, but it brings the strength within its bounds and shows the right number of
    // soldiers.
    changGroupCount(0, false);
}

void XBattleGroup::showName() {
    XLLabelTTF* label = _topBar->getFirstNameLabel();
    if (!_hero->name) return label->setString(XLLocal::localized("敌"));
    if (_hero->name->empty()) return;
    label->setString(*_hero->name);
    if (const XCIHero* hero = findHeroNamed(*_hero->name)) label->setColor(XUILogicManager::getHeroColor(hero->getColor()));
}

// ---------------------------------------------------------------- soldiers and anger

void XBattleGroup::changGroupCount(int loss, bool deadToOne) {
    // The sum is made in long long so that a great gain cannot overflow. With 500 of 600 men, a
    // loss of -200 gives 700 and is cut to 600. deadToOne ignores the loss and leaves one man.
    setHp(static_cast<int>(std::clamp<long long>(deadToOne ? 1 : static_cast<long long>(getHp()) - loss, 0, getMAXHP())));
    if (getHp() == 0) doDeadLogic();
    _scene->refreshTopInfo();
    showSoldiers();
}

void XBattleGroup::showSoldiers() {
    // At least one soldier stands while any men are left. 50 of 100 gives 450 / 100 = 4, so the
    // first five in fallingOrder vanish; 1 of 1000 gives 0, raised to 1. The clamp before this
    // keeps the divisor above 0 whenever men are left.
    const long long standing = getHp() > 0 ? std::max(1LL, 1LL * soldierCount * getHp() / getMAXHP()) : 0;
    for (int i = 0; i < soldierCount; ++i)
        _soldiers[static_cast<size_t>(fallingOrder[i] - 1)]->setVisible(i >= soldierCount - standing);
}

void XBattleGroup::doDeadLogic() {
    hideBuff(0);
    _topBar->setVisible(false);
}

void XBattleGroup::setMp(int anger) {
    anger = std::min(anger, fullAnger);
    ProgressTimer* bar = _topBar->getTimerBar();
    // An older run of the bar would otherwise go on beside the new one. The new run starts from
    // _mp, which must therefore keep the old value until the end.
    if (anger >= 0) bar->stopAllActions();
    if (anger == 0) bar->setPercentage(0);
    if (anger > 0) bar->runAction(ProgressFromTo::create(0.1f, static_cast<float>(_mp), static_cast<float>(anger)));
    _topBar->getNuNameLabel()->setString(std::to_string(anger));
    _mp = anger;
    if (anger == fullAnger) setAction(Angry);
}

void XBattleGroup::setTopBarVisible() {
    if (getHp() > 0) _topBar->setVisible(!_topBar->isVisible());
}

// Every pose ends in the resting one, which thereby follows the buffs. The first soldier keeps the time for all.
void XBattleGroup::setAction(Pose pose) {
    for (XLSpritePro* soldier : _soldiers) soldier->setCurAction(pose, false);
    Node* first = _soldiers.front();
    // Without this the timer of an earlier pose would cut the new one short. The resting pose
    // comes through here too and sets its own timer, so it is chosen anew each time it runs out.
    first->stopActionByTag(restActionTag);
    first->runAction(Sequence::create(Delay::create(getActionTime(pose)), Call::create([this] { setStayAction(); })))
        ->setTag(restActionTag);
}
