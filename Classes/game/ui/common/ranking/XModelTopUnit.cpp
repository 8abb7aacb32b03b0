/*
 * Turns raw keyed values into what a ranking or player card draws: numbers, texts, colours and
 * pictures. In the base class the getters read the row from fillSource at the moment they are
 * called, through number() and text(), so nothing is cached. The composed getters, such as the
 * state's name or the level text, call the virtual ones, so a subclass that overrides only the raw
 * value changes them as well. XModelTopUnitUser takes its values from the live profile,
 * XModelSlaveUnit some of its own from the captive.
 */
#include "game/ui/common/ranking/XModelTopUnit.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

// Replaces the row and returns the object itself, so that calls can be chained after create(). A
// null row is allowed: the getters then give their fallbacks.
XModelTopUnit* XModelTopUnit::fillSource(XCAsObject* row) {
    _row = row;
    return this;
}

// Asks for the key first, so that a stored 0 differs from a missing value: a row without "国家"
// gives -1, one that holds 0 gives 0.
int XModelTopUnit::number(const char* key, int fallback) const {
    return _row && _row->hasProperty(key) ? _row->getPropertyInt(key) : fallback;
}

// The fallback must not be null, since a std::string is built from it.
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

// Read as a long long of its own, because number() would narrow the value to an int.
float XModelTopUnit::getProtectionTime() const {
    return _row ? XUserProfileManager::restTimeWithMills(_row->getPropertyLongLong("保护时间")) : 0;
}

std::string XModelTopUnit::getWinLossTimesStr() const { return XLLocal::localized_f("%d胜/%d败", getWinTimes(), getLossTimes()); }

// number() would drop the fraction.
float XModelTopUnit::getPvppoint() const { return _row ? _row->getPropertyFloat("战斗积分") : 0; }

// ---------------------------------------------------------------- the player himself

static std::string titleName(const std::string& id) {
    // An id without an item spec is shown as it is, instead of an empty title.
    const XCItemSpec* title = XCItemSpecManager::sharedManager()->getItemForID(id);
    return title ? title->getName() : id;
}

// Fails without a profile, which is why the getters below use _profile unchecked. Callers have to
// test what create() gives them.
bool XModelTopUnitUser::init() {
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    return _profile && XModelTopUnit::init();
}

std::string XModelTopUnitUser::getName() const { return _profile->getName(); }
int XModelTopUnitUser::getContry() const { return _profile->getCountry(); }
int XModelTopUnitUser::getState() const { return _profile->getPkValue(); }
int XModelTopUnitUser::getLevel() const { return _profile->getLevel(); }
int XModelTopUnitUser::getFirstStrikeVipAddNum() const { return _profile->getFirstStrikeVipAdd(); }
std::string XModelTopUnitUser::getTitleName() const { return titleName(_profile->getTitleId()); }
std::string XModelTopUnitUser::getLegionName() const { return XLLocal::localized("无"); }
int XModelTopUnitUser::getWinTimes() const { return _profile->getPvpWinTimes(); }
int XModelTopUnitUser::getLossTimes() const { return _profile->getPvpLoss(); }
// getPvpPoint() of the base class calls this one, so both spellings give the profile's points.
float XModelTopUnitUser::getPvppoint() const { return _profile->getPvpPoint(); }
int XModelTopUnitUser::getPlantIntegral() const { return _profile->getPlantIntegral(); }
// Keeps the last two decimal digits: 103 gives 3.
int XModelTopUnitUser::getVipLevel() const { return _profile->getVipShowLevel() % 100; }
bool XModelTopUnitUser::getIsNewHandVip() const { return _profile->getIsNewHandVip(); }
bool XModelTopUnitUser::getIsNewHandExtend() const { return _profile->getIsNewHandExtend(); }
bool XModelTopUnitUser::getIsVipAlive() const { return _profile->getIsVipAlive(); }

// ---------------------------------------------------------------- captives

std::string XModelSlaveUnit::getTitleName() const { return getPSlave() ? titleName(getPSlave()->getTitleId()) : std::string(); }
// The captive's icon is text, so it is converted here; the inherited getIconGraph() then picks the
// picture by it.
int XModelSlaveUnit::getIconID() const { return getPSlave() ? XLStringUtil::str2int(getPSlave()->getIcon()) : 0; }
