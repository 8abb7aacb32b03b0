/*
 * Searches for lords of one country and shows them as cells. Loading the view runs the same search
 * as the change button. A successful answer replaces the former cells, and a failed one leaves
 * them.
 */
#include "game/ui/pvp/XUIPVPSearchControll.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/list/PlacedCells.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/pvp/XNodePVPSearchCell.h"
#include "game/ui/pvp/XUIPVPBadSearchControll.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPVPSearchControll)

bool XUIPVPSearchControll::init(int countryId) {
    if (!XLUIViewController::init()) return false;
    _searchCountryId = countryId;
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // The player's own country has its own wording; a foreign one, or a missing profile, gets the
    // other.
    setTitle(XLLocal::localized(profile && profile->getCountry() == countryId ? "请选择征服目标" : "请选择征讨目标"));
    return true;
}

void XUIPVPSearchControll::viewDidLoad() { btnChangeClick(nullptr); }

void XUIPVPSearchControll::btnChangeClick(Ref*) {
    // The exchange sets the flag and returns its old value, so the first tap goes on and later
    // ones stop here until an answer clears it.
    if (std::exchange(_isSearching, true)) return;
    auto* action = XActionDefault::create<XCRSearchPVPTarget>();
    action->request()->setCountryId(_searchCountryId);
    action->startWaiting(getXuiNode());
    action->sendForOutcome(this, &XUIPVPSearchControll::handleChangeTarget);
}

void XUIPVPSearchControll::handleChangeTarget(XActionDefault* search) {
    // Cleared before the test for success, so that a failed search can be repeated.
    _isSearching = false;
    if (!search->isSuccessed()) return;
    replaceCells(getXuiNode(), rowsOf(search->getData(), "targets"), [this](XCAsObject* target) {
        // The cell reads its target's country under this key.
        target->setProperty("m_countryID", _searchCountryId);
        return XNodePVPSearchCell::create(target);
    });
}

void XUIPVPSearchControll::btnBadClick(Ref*) {
    XUIPVPBadSearchControll::create()->showByDefaultAnim();
    hideByDefaultAnim();
}
