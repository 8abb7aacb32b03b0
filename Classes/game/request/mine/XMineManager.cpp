/*
 * Fetches the list of public mines, keeps the latest one and answers questions about single mines
 * from it. Answers come in through handleS, which replaces the whole list; the lookups then filter
 * it by zone and number on each call. The looks of a mine are chosen on first demand and kept
 * apart from the list, so a new list does not change them.
 */
#include "game/request/mine/XMineManager.h"

#include "game/request/XActionDefault.h"
#include "game/request/mine/MineRequests.h"
#include "game/world/XWorld.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLTimeUtil.h"

void XMineManager::request() { XActionDefault::create<XCRMineMap>()->send(this, &XMineManager::handleS); }

void XMineManager::enterMine(std::function<void(bool)> finished) {
    auto* request = XActionDefault::create<XCRMineMap>();
    request->setOnlyOnStage(XLRefrence::sharedRefrence()->getCurScene());
    // The mines are stored before the scene is replaced, so that the map finds the new list. A
    // failure keeps both the old list and the scene, but still reports to the caller.
    request->sendForOutcome(this, [this, finished](XActionDefault* action) {
        if (action->isSuccessed()) {
            handleS(action);
            XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Mine);
        }
        if (finished) finished(action->isSuccessed());
    });
}

void XMineManager::handleS(XActionDefault* action) { handleS(action->getData()->getPropertyAsObj("矿json")); }

// Without mines in the answer the previous list stays.
void XMineManager::handleS(const XCAsObject* mines) {
    if (mines) setMineDataArr(mines->getPropertyArray("矿map"));
}

// ---------------------------------------------------------------- one mine

Array* XMineManager::getMineZoneByID(int zone) const {
    Array* mines = Array::create();
    // An empty array rather than null, because getMine loops over the result unchecked.
    if (!getMineDataArr()) return mines;
    for (Ref* item : *getMineDataArr()) {
        auto* mine = as<XCAsObject>(item);
        if (mine && mine->getPropertyInt(XLLocal::localized("区号")) == zone) mines->addObject(mine);
    }
    return mines;
}

XCAsObject* XMineManager::getMine(int zone, int number) const {
    for (Ref* item : *getMineZoneByID(zone)) {
        // getMineZoneByID has already checked the type of each entry, so a static cast is enough.
        auto* mine = static_cast<XCAsObject*>(item);
        if (mine->getPropertyInt(XLLocal::localized("序号")) == number) return mine;
    }
    return nullptr;
}

String* XMineManager::getMineOwnerFast(int number) const {
    const XCAsObject* mine = getMineFast(number);
    return mine ? mine->getPropertyCCStr(XLLocal::localized("拥有者")) : nullptr;
}

int XMineManager::getMineOwnerLvFast(int number) const {
    const XCAsObject* mine = getMineFast(number);
    return mine ? mine->getPropertyInt(XLLocal::localized("拥有者等级")) : 0;
}

String* XMineManager::getMineAllianceFast(int number) const {
    const XCAsObject* mine = getMineFast(number);
    return mine ? mine->getPropertyCCStr(XLLocal::localized("拥有者军团")) : nullptr;
}

// ---------------------------------------------------------------- how it looks

int XMineManager::getMineAction(int number) {
    const XCAsObject* mine = getMineFast(number);
    // Nothing is chosen for a mine that is yet to come.
    if (!mine) return -1;
    if (!_actions) _actions = Dictionary::create();
    // The number alone repeats from zone to zone, so the zone is part of the key: mine 3 of zone 1
    // is "1-3".
    const std::string key = std::to_string(getZoneID()) + "-" + std::to_string(number);
    if (const auto* chosen = _actions->at<NumberBox<int>>(key)) return chosen->getValue();

    const int height = mine->getPropertyInt(XLLocal::localized("矿级别")) - 1;
    const int either = static_cast<int>(XLTimeUtil::currentTimeInMS() % 2);
    // Level 1 gives 0 or 1, level 2 gives 2 or 3, levels 3 to 6 give 4 or 5, and from level 7 on
    // it is 0. The parity of the clock picks one of each pair.
    const int action = height > 5 ? 0 : height >= 2 ? either + 4 : either + 2 * height;
    _actions->setObject(box(action), key);
    return action;
}

XLGraph* XMineManager::getMineGraph(int number) {
    static constexpr int pictures[] = {656, 654, 651, 653, 647, 645};
    const int action = getMineAction(number);
    // The -1 of an absent mine must not index the table, so it falls back to picture 0.
    const bool known = action >= 0 && action < static_cast<int>(std::size(pictures));
    return XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(known ? pictures[action] : 0);
}
