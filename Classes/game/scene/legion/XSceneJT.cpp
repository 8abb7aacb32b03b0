/*
 * Collects the seats while the map loads, then numbers them and fills them from the stored
 * gathering. Each poll of the wait node brings a new gathering through showGathering, which stores
 * it before the seats are drawn again. When the battle starts, the seats are taken away and the
 * wait node's lanes play on the field. If a process is stored already, ready() goes straight to
 * the battle. Leaving the scene pauses the lanes, and entering resumes them.
 */
#include "game/scene/legion/XSceneJT.h"

#include "game/scene/legion/XNodeJTWaitTime.h"
#include "game/scene/legion/XNodeQuitJTBattle.h"
#include "game/scene/legion/XToolbarJT.h"
#include "game/ui/common/legion/XJTManager.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XSceneJT)

static constexpr int siegeLevel = 34;
static constexpr Vec2 middleOfLanes{400, 282};

// A report that was opened on this map leads to another of its kind, whose battle is the stored one by now.
XSceneJT::~XSceneJT() {
    if (!SiegeScene::current()) XJTManager::sharedManager()->cleanProcess();
}

bool XSceneJT::init() {
    if (!XSceneScript::init()) return false;
    setLevel(siegeLevel);
    return true;
}

XLController* XSceneJT::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    static constexpr FigureKind kinds[] = {{0x100000, "XCtrlJTSelector"}};
    auto* seat = as<XCtrlJTSelector>(createCtrlOfKind(kinds, info, stream));
    // Figures of other kinds are left to the base class. Among the seats, action 0 means the
    // attackers, and any other value the defenders.
    if (!seat) return XSceneScript::createCtrlWithInfo(info, stream);
    (info.action == 0 ? _redGroups : _blueGroups).emplace_back(seat);
    return seat;
}

Rect XSceneJT::getMapViewRect() const { return getMapCorner({1000, 650}); }

XToolbarJT* XSceneJT::getBattleToolbar() const { return as<XToolbarJT>(getToolbar()); }

XNodeJTWaitTime* XSceneJT::getWaitNode() const { return getBattleToolbar()->getWaitNode(); }

void XSceneJT::ready() {
    XSceneScript::ready();
    if (XCAsObject* battle = XJTManager::sharedManager()->getBattleProcess()) return getWaitNode()->startJTBattle(battle);
    // Sorting has to come before filling, because fillSeats takes a player's position as an index
    // into the sorted list.
    numberSeats(_redGroups);
    numberSeats(_blueGroups);
    refreshWaitingGroups();
}

// ---------------------------------------------------------------- the gathering

void XSceneJT::numberSeats(Seats& seats) {
    // The order comes from the map's first parameter, not from loading: seats with 30, 10 and 20
    // get the numbers 3, 1 and 2. Equal parameters keep their loading order.
    std::ranges::stable_sort(seats, {}, [](const auto& seat) { return seat->getNodeSpritePro()->getParameter(0); });
    int number = 0;
    for (const auto& seat : seats) seat->loadDataNum(++number);
}

int XSceneJT::fillSeats(const Seats& seats, const XCAsObject* side) {
    // All seats of the side are set back before any is filled, so a player who has left doesn't
    // stay on his.
    for (const auto& seat : seats) {
        seat->isManager = side->getPropertyBool("是否管理员");
        seat->isAttackSide = side->getPropertyBool("是攻击方");
        seat->loadDataInitREF();
    }
    int taken = 0;
    for (XCAsObject* entry : objectsOf<XCAsObject>(side->getPropertyArray("玩家信息"))) {
        const int number = entry->getPropertyInt("位置");
        // Positions count from 1: with ten seats, 1 to 10 are used, while 0 and 11 are skipped and
        // not counted. The first test keeps the count from passing the number of seats.
        if (taken == std::ssize(seats) || number < 1 || number > std::ssize(seats)) continue;
        // The country is known for the side only, so it is written into each entry before the seat
        // gets it.
        entry->setProperty("cid", side->getPropertyInt("军团国家"));
        seats[static_cast<size_t>(number - 1)]->loadData(entry);
        ++taken;
    }
    return taken;
}

void XSceneJT::showGathering(XCAsObject* gathering) {
    // Once the battle runs the seats are gone, and drawing a late gathering could ask for the
    // battle again.
    if (getWaitNode()->hasBattleStarted()) return;
    XJTManager::sharedManager()->setJTBattleObj(gathering);
    refreshWaitingGroups();
}

void XSceneJT::refreshWaitingGroups() {
    const XJTManager* legion = XJTManager::sharedManager();
    const XCAsObject *attackers = legion->getBattleAtkObj(), *defenders = legion->getBattleDefObj();
    // Attackers are seated even if the defenders are missing; after that the missing side leads to
    // the request for the battle instead of the head counts.
    const int attacking = attackers ? fillSeats(_redGroups, attackers) : 0;
    if (!attackers || !defenders) return getBattleToolbar()->getQuitNode()->btnTestClick(nullptr);
    getWaitNode()->showGathered(attacking, fillSeats(_blueGroups, defenders));
}

void XSceneJT::refreshCtrlByName(const XCAsObject* entry) {
    for (const Seats* seats : {&_blueGroups, &_redGroups}) {
        for (const auto& seat : *seats) {
            // Compares with the text of the name label, which showPlayer fills even while the flag
            // is on show. The search stops at the first match, blue seats before red.
            if (seat->isTaken() && seat->getGroupInfo()->getLabelName()->getString() == entry->getPropertyStdStr("玩家名字"))
                return seat->getGroupInfo()->showBonus(entry->getPropertyInt("玩家buff"));
        }
    }
}

void XSceneJT::refreshCtrlShowAllUserName() {
    for (const Seats* seats : {&_blueGroups, &_redGroups}) {
        for (const auto& seat : *seats) {
            // Goes by the flag that fillSeats took from the side's data, not by the list the seat
            // is in. Seats of the defending side keep what they show.
            if (seat->isAttackSide && seat->isTaken())
                seat->getGroupInfo()->showName(XJTManager::sharedManager()->showAllUserNames);
        }
    }
}

// ---------------------------------------------------------------- the battle

void XSceneJT::hideJTAllGroup() {
    for (const Seats* seats : {&_blueGroups, &_redGroups}) {
        for (const auto& seat : *seats) {
            seat->getNode()->setVisible(false);
            // Moved far off besides being hidden, so that a seat made visible again would still
            // not stand among the lanes.
            seat->getNode()->setPositionX(-111111);
        }
    }
    focusToPosition(middleOfLanes, false);
}

void XSceneJT::willLeave() {
    XSceneScript::willLeave();
    getWaitNode()->pauseAllPlayer();
}

void XSceneJT::onEnter() {
    XSceneScript::onEnter();
    // The scene may be entered before any lane exists, and then this does nothing.
    getWaitNode()->resumeAllPlayer();
}

void XSceneJT::replayBattle() { getWaitNode()->replayBattle(); }
