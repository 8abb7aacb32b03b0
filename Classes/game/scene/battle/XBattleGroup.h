#pragma once

#include "game/model/battle/FightProcess.h"
#include "game/scene/battle/XNodeBattleGroupTopBar.h"
#include "xlib/ctrl/XLController.h"
#include "xlib/sprite/XLSpritePro.h"

#include <climits>

class XCISkill;
class XSceneBattle;

// One hero's troop on the battlefield: nine soldiers who thin out as it loses men. It plays its blows and tells its scene when
// they fall and when they are over. Its tag is its station, and its node, which shows nothing, keeps that time.
class XBattleGroup : public XLController {
public:
    // The actions of an army's figure.
    enum Pose : int { Standing, Hit, Striking, Angry, Protected };

    struct Target : FightCommand::Target {
        XBattleGroup* group;
    };
    // What a skill shows on those whom it hits.
    struct SkillHit {
        std::string effect;
        bool isBig = false, repeats = false;
    };
    struct Blow {
        std::vector<Target> targets;
        bool hasDamages = false;
        std::optional<SkillHit> skill{};
    };

    // It places itself on the scene.
    static XBattleGroup* create(XSceneBattle* scene, const FightHero& hero) { return make<XBattleGroup>(scene, hero); }
    using XLController::init;
    bool init(XSceneBattle* scene, const FightHero& hero);
    // As it came to the fight.
    void refreshData();

    // --- Its state
    bool getLeft() const { return _hero->station.left; }
    XL_VALUE(int, Hp)  // its soldiers
    XL_VALUE(int, MAXHP)
    int getMp() const { return _mp; }  // its anger
    void setMp(int anger);
    // Negative is a gain.
    void changGroupCount(int loss, bool deadToOne);
    // Shows or hides name and anger, while it lives.
    void setTopBarVisible();
    XNodeBattleGroupTopBar* getTopBar() const { return _topBar; }
    const std::vector<RefPtr<XLSpritePro>>& getGroup() const { return _soldiers; }

    // --- Its blows. Each ends with the scene's next command.
    void atk(const Blow& blow);
    void blockAtk(const Blow& blow);
    void useSkill(const FightCommand& command, Blow blow);

    // --- What is done to it
    void takeDamage(const FightCommand::Target& damage, const std::optional<SkillHit>& skill = {});
    void addBuff(int id);
    // 0 ends all.
    void hideBuff(int id);
    void playBuffDamage(int id, const FightCommand::Target& damage);
    XL_VALUE(bool, Invincible)
    XL_VALUE(bool, InvincibleTwo)
    XLSpritePro* getBuffSprite() const { return _buffSprite; }

    // --- Where it is, on the scene
    static Vec2 getOrginPoint(bool left) { return {left ? -333.0f : 90.0f, 0}; }
    static Vec2 getPositionByTag(bool left, int tag);
    Vec2 getStation() const { return getNode()->getPosition(); }
    Vec2 getGroupPos() const { return _contentRect.origin + Vec2(_contentRect.size) / 2; }
    bool containsPoint(Vec2 point) const override { return getEnabled() && _contentRect.containsPoint(point); }

private:
    static constexpr int onTop = INT_MAX;  // all that is on the field is drawn in the order in which it came

    // XBattleGroup.cpp
    void addSoldiers(const std::string& figure, const std::string& armyType);
    void showName();
    void showSoldiers();
    void doDeadLogic();
    void setAction(Pose pose);
    void setStayAction() { setAction(getInvincible() || getInvincibleTwo() ? Protected : Standing); }
    float getActionTime(Pose pose) const { return _soldiers.front()->getActionTime(pose); }
    float getFacing() const { return getLeft() ? 1 : -1; }

    // XBattleGroupDamage.cpp
    void strikeAfter(float seconds, const Blow& blow, float restSeconds);
    void runDamAnim(int value);
    void playSkillBeatEffect(const std::string& effect, int times);
    void playNumber(const FightCommand::Target& damage);
    void showBuff(int id);

    // XBattleGroupSkill.cpp
    struct Cast;
    void playTalent(const std::string& skillId);
    void playSkillSFEffect(const FightCommand& command, const XCISkill* skill);
    void playSkillName(const XCISkill* skill);
    void raise(Node* picture);
    float playCenterEffect(const XCISkill* skill);
    float playMainEffect(const Cast& cast);
    float shootAtTargets(const Cast& cast);
    float burstOverSide(const Cast& cast);
    float burstOnTargets(const Cast& cast);
    float sweepRow(const Cast& cast);
    float sweepField(const Cast& cast);
    float fallThroughColumn(const Cast& cast);
    XLSpritePro* addEffectToScene(const std::string& name, Vec2 point);
    XLSpritePro* playEffect(const std::string& name, int times = 1);

    XSceneBattle* _scene = nullptr;  // which owns it
    std::optional<FightHero> _hero;
    std::vector<RefPtr<XLSpritePro>> _soldiers;
    RefPtr<XLSpritePro> _buffSprite;
    RefPtr<XNodeBattleGroupTopBar> _topBar;
    Rect _contentRect;
    int _mp = 0;
    std::vector<int> _buffs;  // in the order in which they came
};
