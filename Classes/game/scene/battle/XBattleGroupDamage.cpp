// A troop's plain attacks, the blows that it takes, and its buffs.
#include "game/model/view/XSpriteCreator.h"
#include "game/scene/battle/XSceneBattle.h"
#include "game/ui/common/battle/DamageNumber.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/util/XLRead.h"
#include "xlib/xml/XLPropertyList.h"

namespace {

constexpr float attackRestSeconds = 0.3f;
constexpr const char *hitFigure = "tx_aida", *bigHitFigure = "tx_dazhong", *counterFigure = "tx_fanji";
constexpr const char* hitSound = "yx_aida.mp3";
// An effect with two actions has the second for where it strikes.
constexpr int strikingAction = 1;
constexpr int invincibility = 10;

bool isSecondInvincibility(int buff) { return buff >= 100 && buff <= 103; }

// True for exactly two actions: a third one, or no effect at all, makes it false.
bool hasStrikingAction(const XLSpriteData* effect) {
    return effect && effect->getAction(strikingAction) && !effect->getAction(strikingAction + 1);
}

Action* getBaojiAction() {
    return Sequence::create(Parallel::create(MoveBy::create(0.15f, {0, 20}), ScaleTo::create(0.15f, 1.2f)), Delay::create(0.5f),
                            RemoveSelf::create());
}

XLBundle* animations() { return XLBundle::sharedBundleForDir(XLBundleDir::Anim); }

// Plays the buff's sound and gives its animation; empty for a buff that has none.
std::string announceBuff(int id) {
    // Read at the first call and kept until the program ends. Each call for a listed buff plays
    // its sound again, even if only the animation is wanted.
    static const auto* table = new RefPtr<Dictionary>(readPropertyList(asText(animations()->createString("skillPerform.plist"))));
    const auto* entry = *table ? (*table)->at<Dictionary>(id) : nullptr;
    if (!entry) return {};
    if (const std::string sound = asText(entry->objectForKey("sound")); !sound.empty()) XSoundEngine::playEffect(sound);
    return animationName(asText(entry->objectForKey("buffName")));
}

}  // namespace

// ---------------------------------------------------------------- striking

void XBattleGroup::strikeAfter(float seconds, const Blow& blow, float restSeconds) {
    // The blow is captured by value, since the caller's own is gone when the delay is over. A
    // negative wait counts as none. The scene is asked for the next command here, so callers must
    // not ask for it as well.
    getNode()->runAction(Sequence::create(Delay::create(std::max(seconds, 0.0f)),
                                          Call::create([this, blow] { _scene->playTakeDamage(blow); }),
                                          Delay::create(restSeconds), Call::create([this] { _scene->playNextCommand(); })));
}

void XBattleGroup::atk(const Blow& blow) {
    setAction(Striking);
    strikeAfter(getActionTime(Striking), blow, attackRestSeconds);
}

void XBattleGroup::blockAtk(const Blow& blow) {
    XLSpritePro* sign = XLSpritePro::createWithAnimName(counterFigure);
    sign->setPosition(getStation());
    sign->startAnimationOnce();
    // The sign rises in a tenth of its first action's time: with an action of 1 second it is up
    // after 0.1 and gone after 0.5.
    sign->runAction(
        Sequence::create(MoveBy::create(sign->getActionTime(0) / 10, {0, 45}), Delay::create(0.4f), RemoveSelf::create()));
    _scene->addChild(sign, onTop);
    atk(blow);
}

// ---------------------------------------------------------------- being hit

void XBattleGroup::takeDamage(const FightCommand::Target& damage, const std::optional<SkillHit>& skill) {
    // A big hit shows even when no men are lost. The shove and the Hit pose need a real loss,
    // while a gain, which is negative, gets its number.
    if (skill && skill->isBig) {
        playEffect(bigHitFigure);
        XSoundEngine::playEffect(hitSound);
        playSkillBeatEffect(skill->effect, 1);
    }
    if (damage.value > 0) {
        playEffect(hitFigure, std::max(damage.hits, 1));
        XSoundEngine::playEffect(hitSound);
        runDamAnim(damage.value);
        setAction(Hit);
    }
    if (skill && hasStrikingAction(XLSpriteDataCache::sharedCache()->getSpriteDataForName(skill->effect)))
        playSkillBeatEffect(skill->effect, skill->repeats ? std::max(damage.hits, 1) : 1);
    playNumber(damage);
}

void XBattleGroup::runDamAnim(int value) {
    // Away from the enemy: to the left for the left troop, to the right for the other. The second
    // move takes back the first, so the soldiers keep their places.
    const Vec2 back{(value > criticalThreshold() ? -28 : -7) * getFacing(), 0};
    for (Node* soldier : _soldiers)
        soldier->runAction(Sequence::create(MoveBy::create(0.1f, back), MoveBy::create(0.1f, back * -1)));
}

// It comes from the enemy's side.
void XBattleGroup::playSkillBeatEffect(const std::string& effect, int times) {
    XLSpritePro* sprite = playEffect(effect, times);
    sprite->setCurAction(strikingAction, false);
    // Has to follow playEffect, which sets the scale by the troop's own facing.
    sprite->setScaleX(-getFacing());
}

void XBattleGroup::playNumber(const FightCommand::Target& damage) {
    // Zero shows no number and leaves the strength alone, even with deadToOne.
    if (damage.value == 0) return;
    if (Sprite* mark = damage.value >= criticalThreshold() ? animations()->createSprite("tx_baoji.png") : nullptr) {
        mark->setPosition(getStation() + Vec2{0, 75});
        mark->runAction(getBaojiAction());
        _scene->addChild(mark, onTop);
    }
    // The loss is what popDamageNumber returns, not damage.value itself.
    changGroupCount(popDamageNumber(_scene, getStation(), damage.value, damage.hits), damage.deadToOne);
}

// ---------------------------------------------------------------- buffs

void XBattleGroup::addBuff(int id) {
    // The same buff may be in the list more than once; hideBuff takes out all its copies.
    _buffs.push_back(id);
    showBuff(id);
}

void XBattleGroup::showBuff(int id) {
    if (id == invincibility) setInvincible(true);
    // The second invincibility is not set while the first holds. If 10 and then 101 are added,
    // only Invincible is set; when 10 ends, hideBuff shows 101 again, and that sets InvincibleTwo.
    if (isSecondInvincibility(id) && !getInvincible()) setInvincibleTwo(true);
    const std::string icon = announceBuff(id);
    // A buff without an animation still sets its flags, and the picture of the buff before it
    // stays.
    if (icon.empty()) return;
    _buffSprite->setVisible(true);
    _buffSprite->setSpriteDataWithName(icon);
    _buffSprite->setTag(id);
}

// The second invincibility outlasts the end of all buffs.
void XBattleGroup::hideBuff(int id) {
    if (id == 0 || id == invincibility) setInvincible(false);
    if (isSecondInvincibility(id) && !getInvincible()) setInvincibleTwo(false);
    std::erase_if(_buffs, [id](int each) { return id == 0 || each == id; });
    // The latest buff that is left comes back through showBuff, with its sound and its flags.
    if (_buffs.empty()) _buffSprite->setVisible(false);
    else showBuff(_buffs.back());
}

void XBattleGroup::playBuffDamage(int id, const FightCommand::Target& damage) {
    XLSpritePro* effect = playEffect(announceBuff(id));
    // Without an animation the effect has no sprite data, which hasStrikingAction takes as false,
    // and the damage still follows.
    if (hasStrikingAction(effect->getSpriteData())) effect->setCurAction(strikingAction, false);
    takeDamage(damage);
}
