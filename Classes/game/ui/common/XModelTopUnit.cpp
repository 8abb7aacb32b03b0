/*
 * Presents one property row as ready-made values for the UI. Plain numbers and texts are read
 * through two shared helpers, while pictures, state names and colours come from XUILogicManager,
 * which is given the ids read here. The row has to be set with fillSource first; until then the
 * readers give their fallbacks.
 */
#include "game/ui/common/XModelTopUnit.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/XUILogicManager.h"
#include "xlib/text/XLLocal.h"

XModelTopUnit* XModelTopUnit::fillSource(XCAsObject* row) {
    _row = row;
    return this;
}

// A missing row and a row without the key give the same fallback, so a caller cannot tell them
// apart.
int XModelTopUnit::number(const char* key, int fallback) const {
    return _row && _row->hasProperty(key) ? _row->getPropertyInt(key) : fallback;
}

std::string XModelTopUnit::text(const char* key, const char* fallback) const {
    return _row && _row->hasProperty(key) ? _row->getPropertyStdStr(key) : fallback;
}

std::string XModelTopUnit::getName() const { return text("君主", XLLocal::localized("未知名称").c_str()); }
std::string XModelTopUnit::getContryName() const { return XLLocal::localized("未知"); }
XLGraph* XModelTopUnit::getContryGraph() const { return XUILogicManager::getContryGraph(getContry()); }
std::string XModelTopUnit::getStateName() const { return XUILogicManager::getStateName(getState()); }
Color3B XModelTopUnit::getColor() const { return XUILogicManager::getColor(getState()); }
std::string XModelTopUnit::getLevelString() const { return XLLocal::localized_f("%d级", getLevel()); }
XLGraph* XModelTopUnit::getIconGraph() const { return XUILogicManager::getKingGraph(getIconID()); }

// The property is read as 64 bits and turned into remaining time by restTimeWithMills; without a
// row it is 0.
float XModelTopUnit::getProtectionTime() const {
    return _row ? XUserProfileManager::restTimeWithMills(_row->getPropertyLongLong("保护时间")) : 0;
}

std::string XModelTopUnit::getWinLossTimesStr() const {
    return XLLocal::localized_f("%d胜/%d败", getWinTimes(), getLossTimes());
}

float XModelTopUnit::getPvppoint() const { return _row ? _row->getPropertyFloat("战斗积分") : 0; }
