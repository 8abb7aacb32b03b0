/*
 * Picks the instance to show, reads its map, gathers the troops on it, and after a fight scrolls
 * to the right troop and pops up what the fight has brought. read() has to run before ready(),
 * since it chooses the instance without which ready() stops early. ready() sorts the troops before
 * it looks for one to focus, because that search walks the list from its end and takes its order
 * for the way. On the return from a fight, the data of the scene before this one and of the one
 * before that decide what is shown.
 */
#include "game/scene/campaign/XSceneInstance.h"

#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/model/user/XUserUtil.h"
#include "game/scene/campaign/XControllerTroop.h"
#include "game/ui/battle/XUIBattleLoseCtrl.h"
#include "game/ui/common/battle/Gains.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XSceneInstance)

// What happens on the map waits until the scene has faded in.
static constexpr float arrival = 0.5f;

static XCUserProfile* profile() { return XUserProfileManager::sharedManager()->getUserProfile(); }
static XCustomProfile* campaign() { return XUserProfileManager::sharedManager()->getCustomProfile(); }

template <class T>
static T* entry(const Dictionary* data, const char* key) {
    return data ? data->at<T>(key) : nullptr;
}

// ---------------------------------------------------------------- which instance

// The one after the last that he has cleared; after the end of the campaign, that last one.
static XCIInstance* findInstanceInProgress() {
    const auto* cleared = as<XCIInstance>(XCItemSpecManager::sharedManager()->getItemForID(profile()->getInstanceChallenge()));
    if (!cleared) return nullptr;
    XCIInstance* next = nullptr;
    campaign()->getIInstance(cleared->getMap(), nullptr, nullptr, &next);
    // The condition covers both tests: a next instance is returned as it is, while a cleared one
    // with map 0 and no successor gives null, so that findInstance() goes on to the first
    // instance. With map 7 cleared and nothing after it, level 7 is looked up again.
    return next || cleared->getMap() == 0 ? next : campaign()->getIInstanceByLevel(cleared->getMap());
}

static XCIInstance* findInstance(const Dictionary* data) {
    // An instance asked for by the caller wins over all progress, and it is found even without a
    // profile.
    if (auto* asked = entry<XCIInstance>(data, "loadIInstance")) return asked;
    if (!profile() || !campaign()) return nullptr;
    if (XCIInstance* last = campaign()->getLastInstance()) return last;
    XCIInstance* inProgress = findInstanceInProgress();
    return inProgress ? inProgress : campaign()->getFirstInstance();
}

// Besides returning the level it stores the instance, on which ready() depends. Without an
// instance the level is 32767, the largest short.
int XSceneInstance::getInstanceLevel() {
    constexpr int noMap = std::numeric_limits<short>::max();
    setCurIInstance(findInstance(getPreSceneData()));
    return _curIInstance ? _curIInstance->getMap() : noMap;
}

void XSceneInstance::read() {
    setLevel(getInstanceLevel());
    XSceneScript::read();
}

void XSceneInstance::ready() {
    XSceneScript::ready();
    sortTroops();
    refreshTroops();
    if (!_curIInstance) return;
    setGeeseSprite();
    focusOrMoveToOneTroop();
    scheduleOnce(&XSceneInstance::popGetHeroInfo, arrival);
    scheduleOnce(&XSceneInstance::popBattleLoss, arrival);
}

// Off stage it hears nothing, so it looks again when it comes back.
void XSceneInstance::onEnter() {
    XSceneScript::onEnter();
    for (const char* progress : {"instanceChallenge", "troopChallenge"})
        XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XSceneInstance::userTroopOrInstanceChanged, progress);
    refreshTroops();
}

void XSceneInstance::onExit() {
    XSceneScript::onExit();
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

// ---------------------------------------------------------------- troops

XLController* XSceneInstance::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    // Troops are kept in the order of their creation here; sortTroops() puts them in the order of
    // the way later. What is no troop goes to the base class.
    static constexpr FigureKind kinds[] = {{0x2000, "XControllerTroop"}};
    auto* troop = as<XControllerTroop>(createCtrlOfKind(kinds, info, stream));
    if (!troop) return XSceneScript::createCtrlWithInfo(info, stream);
    _troopCtrls.emplace_back(troop);
    return troop;
}

void XSceneInstance::sortTroops() {
    // Troops with index -1 come to the front, so getFocusCtrl(), which starts at the back, reaches
    // them last. Those with equal indexes keep their order of creation.
    std::ranges::stable_sort(_troopCtrls, {}, [](const auto& troop) { return troop->getIndex(); });
}

void XSceneInstance::refreshTroops() {
    for (XControllerTroop* troop : _troopCtrls) troop->refresh();
}

XControllerTroop* XSceneInstance::getCtrlTroop(const XCITroop* troop) const {
    for (XControllerTroop* each : _troopCtrls) {
        // The test for null keeps a missing troop from matching a controller that has none either.
        if (troop && each->getTroop() == troop) return each;
    }
    return nullptr;
}

XControllerTroop* XSceneInstance::getFocusCtrl(int stepsBack) const {
    for (auto troop = _troopCtrls.rbegin(); troop != _troopCtrls.rend(); ++troop) {
        // Visibility is tested first, so that hidden troops do not use up a step. With 0, 1 and 2
        // visible and 3 hidden, stepsBack 0 gives troop 2, stepsBack 1 gives troop 1, and
        // stepsBack 3 gives null.
        if ((*troop)->getNode()->isVisible() && stepsBack-- == 0) return *troop;
    }
    return nullptr;
}

// ---------------------------------------------------------------- where the player looks

void XSceneInstance::focusTroop(const XCITroop* troop, bool animated) {
    if (const XControllerTroop* figure = getCtrlTroop(troop)) focusToPosition(figure->getNode()->getPosition(), animated);
}

bool XSceneInstance::hasJustOpenedNext(const XCITroop* fought) const {
    const XControllerTroop *last = getFocusCtrl(0), *beforeLast = getFocusCtrl(1);
    // If there is a last but one, there is also a last, so testing beforeLast is enough for both
    // pointers.
    return beforeLast && beforeLast->getTroop() == fought && fought->getId() == profile()->getTroopChallenge() &&
           last->getTroop() == campaign()->getNextTroop(fought);
}

void XSceneInstance::focusOrMoveToOneTroop() {
    const Dictionary* fight = getPrePreSceneData();
    // A fight with a StrategyID names its troop by id, not by object, so the troop is looked up
    // first. If no figure on this map has it, the view stays where it is.
    if (entry<Ref>(fight, "StrategyID")) {
        const std::string watched = asText(entry<String>(fight, "TroopID"));
        return focusTroop(as<XCITroop>(XCItemSpecManager::sharedManager()->getItemForID(watched)), false);
    }
    const bool hasWon = profile() && !profile()->getTroopChallenge().empty();
    const XCITroop* fought = hasWon ? entry<XCITroop>(fight, "userTroop") : nullptr;
    const auto* wasBeatenBefore = entry<NumberBox<bool>>(fight, "canSelectedWatch");
    if (fought && wasBeatenBefore && wasBeatenBefore->getValue()) return focusTroop(fought, false);
    if (fought && wasBeatenBefore && hasJustOpenedNext(fought)) {
        // The view rests on the beaten troop while the next one appears, and leaves halfway
        // through. If startShowAnim() returns 1, the move begins after 0.5 + 1 / 2 = 1 second.
        const float fading = getFocusCtrl(0)->startShowAnim(arrival);
        focusTroop(fought, false);
        return scheduleOnce(&XSceneInstance::moveToCurTroop, arrival + fading / 2);
    }
    if (const XControllerTroop* last = getFocusCtrl(0)) focusTroop(last->getTroop(), false);
}

void XSceneInstance::moveToCurTroop(float) {
    if (const XControllerTroop* last = getFocusCtrl(0)) focusTroop(last->getTroop(), true);
}

// ---------------------------------------------------------------- after a fight

void XSceneInstance::popGetHeroInfo(float) {
    const Dictionary* before = getPrePreSceneData();
    if (!before || !profile()) return;
    Gains gains;
    // Heroes and equipment are found by comparing the lists saved before the fight with those of
    // the profile now, so the profile must already hold the result.
    gains.addHeroes(XUserUtil::getDiffAdd(before->at<Array>("userHeros"), profile()->getPHeros()->getSource()));
    gains.addExploits(asInt(before->objectForKey("gainedExploits")));
    gains.addItems(XUserUtil::getDiffAdd(before->at<Array>("userEquips"), profile()->getPEquips()->getSource()));
    gains.addBoxes(before);
    gains.show();
}

void XSceneInstance::popBattleLoss(float) {
    // This reads the data of the scene just left, not the older ones that popGetHeroInfo() uses;
    // only the value 1 opens the panel.
    if (asInt(entry<String>(getPreSceneData(), "backShowHow")) == 1) XUIBattleLoseCtrl::create()->showByDefaultAnim();
}
