/*
 * Decides whether the player may go stealing, from his level or from the state of his own plots.
 * Both plot checks share checkAnyPlot() and differ in the list, the test and the refusal.
 */
#include "game/ui/common/plots/Visits.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

bool checkStealingLevel(int neededLevel) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Without a profile the answer is the same refusal as for too low a level.
    if (profile && profile->getLevel() >= neededLevel) return true;
    XLPostMessage(XLLocal::localized_f("玩家等级大于等于%d级才可以进行摸金哦，请加油升级吧！", neededLevel));
    return false;
}

static bool checkAnyPlot(const XCAsObject* data, const char* listKey, bool (*qualifies)(int status), const std::string& refusal) {
    const Array* plots = data ? data->getPropertyArray(listKey) : nullptr;
    if (!plots || plots->count() == 0) return false;
    // One fitting plot is enough. For a farm, the statuses 1 and 4 (empty and ripe) are refused,
    // while 1 and 2 pass.
    for (const XCAsObject* plot : objectsOf<XCAsObject>(plots)) {
        if (qualifies(plot->getPropertyInt("status"))) return true;
    }
    XLPostMessage(refusal);
    return false;
}

bool checkOwnFarmIsSown(const XCAsObject* data) {
    return checkAnyPlot(data, "Plants", PlantStatus::isRipening, XLLocal::localized("请先种植农场！"));
}

bool checkOwnMineIsWorked(const XCAsObject* data) {
    return checkAnyPlot(
        data, "Mines", [](int status) { return status == MineStatus::Mining; }, "请先开采矿区！");
}
