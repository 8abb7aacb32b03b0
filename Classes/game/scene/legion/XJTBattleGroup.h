#pragma once

#include "game/model/battle/FightProcess.h"
#include "xlib/ctrl/XLController.h"

class XJTBattlePlayer;

// One troop of a fight in a lane: a small figure that lunges, shakes, falls and cheers. Its tag is its station within its side.
class XJTBattleGroup : public XLController {
public:
    // It joins the map of its lane.
    static XJTBattleGroup* create(const FightHero& hero, XJTBattlePlayer* player) { return make<XJTBattleGroup>(hero, player); }
    using XLController::init;
    bool init(const FightHero& hero, XJTBattlePlayer* player);

    struct Hit {
        WeakPtr<XJTBattleGroup> target;
        int damage;
    };
    // At its end the lane plays its next command.
    void atk(std::vector<Hit> hits);
    // As the server sends it: negative for a gain, and raised for a critical hit.
    void takeDamage(int damage);
    void playSuccessAction();
    int getHp() const { return _hp; }

private:
    // A step towards the enemy and back, or with -1 away from him.
    FiniteAction* createJolt(float direction) const;
    void changGroupCount(int lost);

    WeakPtr<XJTBattlePlayer> _player;
    bool _isLeft = true;
    int _hp = 0, _maxHp = 0;
};
