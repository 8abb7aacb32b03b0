/*
 * Sorts the map's positions into left and right while it loads, and fills them with one army group
 * from the stored war. flushGroup does the filling, first from ready() and again when the bar
 * above changes the group or gets a newer war.
 */
#include "game/scene/legion/XSceneJT_War.h"

#include "game/scene/legion/XCtrlJTSelector_War.h"
#include "game/ui/legionwar/WarFigures.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XSceneJT_War)

static constexpr int warLevel = 60, placesOfAGroup = 10;

bool XSceneJT_War::init() {
    if (!XSceneScript::init()) return false;
    setLevel(warLevel);
    return true;
}

XLController* XSceneJT_War::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    static constexpr FigureKind kinds[] = {{0x400000, "XCtrlJTSelector_War"}};
    auto* position = as<XCtrlJTSelector_War>(createCtrlOfKind(kinds, info, stream));
    // Other figures go to the base class. Action 0 puts a position on the left, any other value on
    // the right.
    if (!position) return XSceneScript::createCtrlWithInfo(info, stream);
    position->getNode()->setVisible(false);
    (info.action == 0 ? _leftGroups : _rightGroups).emplace_back(position);
    return position;
}

void XSceneJT_War::ready() {
    flushGroup(XJTManager_War::sharedManager()->getZoneID());
    XSceneScript::ready();
    // Taking the wish resets it to -1, so the window opens on one map only. 0 is a valid position,
    // hence the test for >= 0.
    if (const int position = std::exchange(XJTManager_War::sharedManager()->openMenu, -1); position >= 0)
        XCtrlJTSelector_War::openWindow(position);
}

// In the order of the list, from the army group's first number on.
static void fillSide(std::span<const RefPtr<XCtrlJTSelector_War>> positions, int index, const Array* players, int zone) {
    // All are hidden first, as a group may have fewer players than positions. The left side counts
    // from 0, the right from firstEnemy, so the two don't share a start.
    for (const auto& position : positions) {
        position->setindex(index++);
        position->getNode()->setVisible(false);
    }
    auto next = positions.begin();
    for (const XCAsObject* player : objectsOf<XCAsObject>(players)) {
        if (next == positions.end()) return;
        // Group 2 begins with number 20 and takes players until its positions are full. Group 0
        // takes them from the top of the list without looking at their numbers.
        if (zone == 0 || player->getPropertyInt("玩家排号") >= static_cast<long long>(zone) * placesOfAGroup)
            (*next++)->loadData(player);
    }
}

void XSceneJT_War::flushGroup(int zone) {
    fillSide(_leftGroups, 0, rowsOf(storedWar(), "左方人员", "左方玩家信息"), zone);
    fillSide(_rightGroups, XCtrlJTSelector_War::firstEnemy, rowsOf(storedWar(), "右方人员", "右方玩家信息"), zone);
}
