// A troop's skills, and the ways of their effects across the field.
#include "game/model/hero/XCISkill.h"
#include "game/model/view/XSpriteCreator.h"
#include "game/scene/battle/XSceneBattle.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLRead.h"

namespace {

enum MoveType : int { Undefined, Projectiles, OverSide, OnTargets, AlongRow, AcrossField, DownColumn };

// The skill's name rises first. The blow falls a little before pose and effect, one after the other, would be over.
constexpr float nameSeconds = 0.2f, leadSeconds = 0.5f, hitSeconds = 0.5f, sweepSeconds = 0.7f, secondsPerPoint = 0.0008f;
constexpr const char* castFigure = "jn_shifang";

// By the talent's grade, from 1.
constexpr int talentFramePictures[] = {1000, 999, 983, 955};

// The number is the second part of the id: one ending in "-405" is big, one ending in "-412" is
// not.
bool isBigHit(const std::string& skillId) {
    const int number = intAt(skillId, '-', 1);
    return number >= 400 && number <= 411;
}

bool isNeverMirrored(const std::string& effect) { return effect == "jn_podi" || effect == "jn_pojun"; }

const XCISkill* getISkill(const std::string& id) { return as<XCISkill>(XCItemSpecManager::sharedManager()->getItemForID(id)); }

// Without a skill record the command brings its own effect, and getSkillEffectMoveType falls back
// in the same way, so that name and way belong together.
std::string getSkillEffectName(const FightCommand& command, const XCISkill* skill) {
    return skill ? animationName(skill->getAnim()) : command.talentEffect;
}

int getSkillEffectMoveType(const FightCommand& command, const XCISkill* skill) {
    return skill ? skill->getAnimType() : command.talentMoveType;
}

// From the middle of the field to the edges of the screen, in points of the field.
Vec2 getScreenCorner() { return _screenHalfPos / XLMultiResolutionManager::sharedManager()->scaleXLSceneKd7(); }
Vec2 getScreenCenterPos() { return {-32, 0}; }
// At -222, -100 for the left side and 201, -100 for the right.
Vec2 getFromCenterPos(bool left) { return XBattleGroup::getOrginPoint(left) + Vec2{111, -100}; }
// Where the way along a troop's row begins, and the one down its column.
Vec2 getRowPos(const XBattleGroup* troop) { return {0, troop->getStation().y}; }
Vec2 getColPos(const XBattleGroup* troop) { return {troop->getStation().x, getScreenCorner().y}; }

// Where something of this width is just out of sight.
float getScreenBoundary(bool left, float width = 0) { return (left ? -1 : 1) * (getScreenCorner().x + width / 2); }

// It shows from the end of the wait until its motion is over.
void runEffect(XLSprite* effect, float wait, FiniteAction* motion, int times = -1) {
    // The effect takes itself off the scene at the end, so the motion has to be finite and nobody
    // may keep the pointer beyond it.
    effect->runAction(Sequence::create(Delay::create(wait), Call::create([=] { effect->startAnimationTimes(times); }), motion,
                                       RemoveSelf::create()));
}

}  // namespace

// Holds references to the name and the targets in useSkill, so it is good only during that call. A
// delayed action must copy what it needs instead of capturing it.
struct XBattleGroup::Cast {
    int moveType;
    const std::string& effect;
    const std::vector<Target>& targets;
    bool towardsLeft;
    float centerSeconds;
};

// Takes the blow by value because it fills in what the skill shows on those hit. The pose, the
// name and the effects are all started at once with their own delays; only the sum of their times
// decides when the blow falls.
void XBattleGroup::useSkill(const FightCommand& command, Blow blow) {
    if (textAt(command.skillId, '-', 0) == "TalentSkill") return playTalent(command.skillId);
    const XCISkill* skill = getISkill(command.skillId);
    if (skill && !skill->getSound().empty()) XSoundEngine::playEffect(skill->getSound());
    const std::string effect = getSkillEffectName(command, skill);
    // Without a skill id the blow stays without a skill, and takeDamage then shows no more than
    // for a plain attack.
    if (!command.skillId.empty()) blow.skill = {effect, isBigHit(command.skillId), skill && skill->getMultistage() >= 1};

    setAction(Striking);
    playSkillSFEffect(command, skill);
    playSkillName(skill);
    const float centerSeconds = playCenterEffect(skill);
    const float moveSeconds = playMainEffect(
        {getSkillEffectMoveType(command, skill), effect, blow.targets, getLeft() != command.isDisordered, centerSeconds});
    // With a pose of 0.6 seconds, no centre effect and a sweep of 0.7, the blow falls after 0.2 +
    // 0.6 + 0 + 0.7 - 0.5 = 1 second. A short pose without effects can give less than 0, which
    // strikeAfter raises to 0. The rest grows with the hits: three give 1.5 seconds.
    strikeAfter(nameSeconds + getActionTime(Striking) + centerSeconds + moveSeconds - leadSeconds, blow,
                hitSeconds * static_cast<float>(command.mostHits.value_or(1)));
}

// "TalentSkill-picture-grade" only shows whose talent is at work.
void XBattleGroup::playTalent(const std::string& skillId) {
    // "TalentSkill-12-3" shows picture 12 in frame 983. A grade outside 1 to 4 gets the first
    // frame. If the picture is missing nothing rises, but the fight goes on below.
    if (XLGraph* picture = commonPicture(intAt(skillId, '-', 1))) {
        const int grade = intAt(skillId, '-', 2);
        if (XLGraph* frame = commonPicture(talentFramePictures[grade >= 1 && grade <= 4 ? grade - 1 : 0])) {
            frame->setAnchorPoint(XL_HCENTER_BOTTOM);
            frame->setPosition(picture->getContentSize().width * 0.5f, picture->getContentSize().height * 0.072f);
            // As a child of the picture, the frame is scaled, raised and removed with it.
            picture->addChild(frame);
        }
        picture->setScale(0.6f);
        raise(picture);
    }
    // The empty blow has no targets and serves to bring on the next command half a second later,
    // while the picture, which lasts 1 second, is still up.
    strikeAfter(0, {}, hitSeconds);
}

void XBattleGroup::playSkillSFEffect(const FightCommand& command, const XCISkill* skill) {
    if (!skill && !command.isOfTalent) return;
    // The skill's own figure is used only if all these hold; otherwise, as for a talent without a
    // skill, the common one is shown.
    const bool hasOwn = skill && skill->getAttackRange() == -1 && skill->getAnimType() != OverSide && !isBigHit(skill->getId());
    playEffect(hasOwn ? animationName(skill->getAnim()) : castFigure);
}

void XBattleGroup::playSkillName(const XCISkill* skill) {
    if (skill && !skill->getIcon().empty())
        raise(XLBundle::sharedBundleForDir(XLBundleDir::Anim)->createSprite(skill->getIcon()));
}

void XBattleGroup::raise(Node* picture) {
    // Callers hand over the created sprite unchecked, so a missing picture has to end here.
    if (!picture) return;
    picture->setPosition(getGroupPos());
    picture->runAction(Sequence::create(MoveBy::create(nameSeconds, {0, 50}), Delay::create(0.8f), RemoveSelf::create()));
    _scene->addChild(picture, onTop);
}

// ---------------------------------------------------------------- the ways of an effect, each of which gives its seconds

float XBattleGroup::playCenterEffect(const XCISkill* skill) {
    // The time returned is added to the wait for the blow, so a skill without a centre effect must
    // give 0.
    if (!skill || skill->getAnimCenter().empty()) return 0;
    XLSpritePro* effect = addEffectToScene(animationName(skill->getAnimCenter()), getScreenCenterPos());
    // Undoes the mirroring by addEffectToScene: in the middle it looks the same from both sides.
    effect->setScaleX(1);
    runEffect(effect, nameSeconds, Delay::create(effect->getCurActionTime()), 1);
    return effect->getCurActionTime();
}

float XBattleGroup::playMainEffect(const Cast& cast) {
    // AlongRow and DownColumn take their place from the first target and so need at least one. A
    // type that is not handled moves nothing and gives 0; useSkill still lets the blow fall.
    switch (cast.moveType) {
        case Undefined: XLPostMessage("skill type error"); return 0;
        case Projectiles: return shootAtTargets(cast);
        case OverSide: return burstOverSide(cast);
        case OnTargets: return burstOnTargets(cast);
        case AlongRow: return cast.targets.empty() ? 0 : sweepRow(cast);
        case AcrossField: return sweepField(cast);
        case DownColumn: return cast.targets.empty() ? 0 : fallThroughColumn(cast);
        default: return 0;
    }
}

float XBattleGroup::shootAtTargets(const Cast& cast) {
    float seconds = 0;
    for (const Target& target : cast.targets) {
        const Vec2 goal = target.group->getGroupPos(), way = goal - getGroupPos();
        // The speed is the same for any distance: 500 points take 500 * 0.0008 = 0.4 seconds.
        seconds = std::hypot(way.x, way.y) * secondsPerPoint;
        runEffect(addEffectToScene(cast.effect, getGroupPos()), nameSeconds, MoveTo::create(seconds, goal));
    }
    return seconds;
}

float XBattleGroup::burstOverSide(const Cast& cast) {
    XLSpritePro* effect = addEffectToScene(cast.effect, getFromCenterPos(cast.towardsLeft));
    // Waits for the centre effect as well, which itself starts after nameSeconds, so that the two
    // follow each other.
    runEffect(effect, nameSeconds + cast.centerSeconds, Delay::create(effect->getCurActionTime()));
    return effect->getCurActionTime();
}

float XBattleGroup::burstOnTargets(const Cast& cast) {
    float seconds = 0;
    for (const Target& target : cast.targets) {
        XLSpritePro* effect = addEffectToScene(cast.effect, target.group->getGroupPos());
        seconds = effect->getCurActionTime();
        // Played once and removed when that single run is over.
        runEffect(effect, nameSeconds, Delay::create(seconds), 1);
    }
    return seconds;
}

float XBattleGroup::sweepRow(const Cast& cast) {
    // Starts at the middle of the field, at the height of the first target, and ends half its own
    // width beyond the edge. With an edge at 240 and a width of 100 that is 290, or -290 towards
    // the left.
    const Vec2 start = getRowPos(cast.targets.front().group);
    XLSpritePro* effect = addEffectToScene(cast.effect, start);
    runEffect(effect, nameSeconds,
              MoveTo::create(sweepSeconds, {getScreenBoundary(cast.towardsLeft, effect->getContentRect().size.width), start.y}));
    return sweepSeconds;
}

float XBattleGroup::sweepField(const Cast& cast) {
    XLSpritePro* effect = addEffectToScene(cast.effect, {getScreenBoundary(!cast.towardsLeft), 0});
    // Mirrored by the direction of the sweep, which replaces the facing set by addEffectToScene.
    effect->setScaleX(cast.towardsLeft ? -1 : 1);
    runEffect(effect, nameSeconds, MoveTo::create(sweepSeconds, {getScreenBoundary(cast.towardsLeft), 0}));
    return sweepSeconds;
}

float XBattleGroup::fallThroughColumn(const Cast& cast) {
    const Vec2 start = getColPos(cast.targets.front().group);
    XLSpritePro* effect = addEffectToScene(cast.effect, start);
    const float seconds = effect->getCurActionTime();
    // Half its height below the lower edge. With a corner at 160 and a height of 80 it falls from
    // 160 to -200.
    const Vec2 below{start.x, -getScreenCorner().y - effect->getContentRect().size.height / 2};
    // Stays below for as long again before it is removed, but only the fall itself counts for the
    // blow.
    runEffect(effect, nameSeconds, Sequence::create(MoveTo::create(seconds, below), Delay::create(seconds)));
    return seconds;
}

// ---------------------------------------------------------------- effects

// It shows nothing until it is started.
XLSpritePro* XBattleGroup::addEffectToScene(const std::string& name, Vec2 point) {
    // An empty name gives a bare sprite without data, which is returned but not put on the scene;
    // callers tell it by its missing parent.
    XLSpritePro* effect = name.empty() ? XLSpritePro::create() : XLSpritePro::createWithAnimName(name);
    if (!isNeverMirrored(name)) effect->setScaleX(getFacing());
    effect->setPosition(point);
    // One whose animation is missing would never finish.
    if (effect->getSpriteData()) _scene->addChild(effect, onTop);
    return effect;
}

// On the troop itself.
XLSpritePro* XBattleGroup::playEffect(const std::string& name, int times) {
    XLSpritePro* effect = addEffectToScene(name, getGroupPos());
    // Nothing is started off the scene, yet the sprite is returned, so that callers can set its
    // action or scale without a check.
    if (!effect->getParent()) return effect;
    if (name == castFigure) {
        // The cast figure is never mirrored and turns to 11 degrees in the course of one run.
        effect->setScaleX(1);
        effect->runAction(RotateTo::create(effect->getCurActionTime(), 11));
    }
    effect->startAnimationTimes(times);
    return effect;
}
