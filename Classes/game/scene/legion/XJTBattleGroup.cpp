/*
 * Turns one hero's troop into a figure on the map and plays its part in the commands of the lane.
 * An attack runs as one sequence on the attacker's node: the lunge, the damage to the targets, a
 * short rest, and then the call that makes the lane go on. The lane therefore depends on that
 * sequence reaching its end.
 */
#include "game/scene/legion/XJTBattleGroup.h"

#include "game/model/army/XCIArmy.h"
#include "game/scene/legion/XJTBattlePlayer.h"
#include "game/scene/legion/XSceneJT.h"
#include "game/ui/common/battle/DamageNumber.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"

#include <climits>

// The order is that of the actions in the figure's animation, as the values go straight to
// setCurAction.
enum Pose : int { StandLeft, StandRight, CheerLeft, CheerRight };

static const char* figureOf(const std::string& armyId) {
    static constexpr const char *scholarFigure = "jt_bing3", *footFigure = "jt_bing2", *archerFigure = "jt_bing4",
                                *riderFigure = "jt_bing5";
    static constexpr std::pair<const char*, const char*> figures[] = {
        {"文官", scholarFigure}, {"步将", footFigure}, {"弓将", archerFigure}};
    const auto* army = as<XCIArmy>(XCItemSpecManager::sharedManager()->getItemForID(armyId));
    for (const auto& [type, figure] : figures) {
        if (army && army->getType() == XLLocal::localized(type)) return figure;
    }
    // Also for an id that gives no army.
    return riderFigure;
}

// A side is a slanted block of three by three, whose front rank faces the other.
static Vec2 placeInSide(Station station) {
    // The column is mirrored for the right side. Grid index 5 is row 1, with column 2 on the left,
    // at (135, 22), but column 0 on the right, at (45, -22).
    const int index = Station::gridIndex(station.tag);
    const int row = index / 3, column = station.left ? index % 3 : 2 - index % 3;
    return {static_cast<float>(45 * (column + row)), static_cast<float>(22 * (column - row))};
}

bool XJTBattleGroup::init(const FightHero& hero, XJTBattlePlayer* player) {
    if (!XLController::init()) return false;
    _player = player;
    _isLeft = hero.station.left;
    // The maximum is raised to 0 first, since a clamp whose upper bound is below its lower one is
    // undefined.
    _maxHp = std::max(hero.soldiersMax, 0);
    _hp = std::clamp(hero.soldiers, 0, _maxHp);
    setTag(hero.station.tag);

    XLSpritePro* figure = XLSpritePro::createWithAnimName(figureOf(hero.armyId), this);
    figure->setPosition(player->getOrginPoint(_isLeft) + placeInSide(hero.station));
    figure->setCurAction(_isLeft ? StandLeft : StandRight, false);
    setNode(figure);
    player->getMap()->addCtrlChild(this, INT_MAX);
    return true;
}

FiniteAction* XJTBattleGroup::createJolt(float direction) const {
    // With 1 a left troop steps by (6, 3) and a right one by (-6, -3); the second move takes it
    // back.
    const Vec2 step = Vec2{6, 3} * (_isLeft ? direction : -direction);
    return Sequence::create(MoveBy::create(0.15f, step), MoveBy::create(0.15f, step * -1));
}

void XJTBattleGroup::atk(std::vector<Hit> hits) {
    // The hits are moved into the action because it outlives this call. Their weak pointers allow
    // a target to vanish before the blow lands.
    const auto playTakeDamage = [hits = std::move(hits)] {
        for (const auto& [target, damage] : hits) {
            if (target) target->takeDamage(damage);
        }
        XSoundEngine::playEffect("yx_aida.mp3");
    };
    const auto goOn = [player = _player] {
        if (player) player->playNextCommandJT();
    };
    // The lunge takes 0.3 seconds and the rest another 0.3, so the next command follows after
    // about 0.6.
    getNode()->runAction(Sequence::create(createJolt(1), Call::create(playTakeDamage), Delay::create(0.3f), Call::create(goOn)));
}

void XJTBattleGroup::takeDamage(int damage) {
    if (damage == 0) return;
    if (damage > 0) getNode()->runAction(createJolt(-1));
    // What is taken off is the number that popDamageNumber returns, not the raw damage.
    changGroupCount(popDamageNumber(getNode()->getParent(), getNode()->getPosition(), damage));
}

// A troop that has fallen is not shown again.
void XJTBattleGroup::changGroupCount(int lost) {
    // Counted in long long, so that a large gain cannot overflow. With 100 of 500 left, a loss of
    // -600 gives 700 and is cut to 500.
    _hp = static_cast<int>(std::clamp<long long>(static_cast<long long>(_hp) - lost, 0, _maxHp));
    if (_hp == 0) getNode()->setVisible(false);
}

void XJTBattleGroup::playSuccessAction() { getNodeSprite()->setCurAction(_isLeft ? CheerLeft : CheerRight, false); }
