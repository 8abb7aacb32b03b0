/*
 * Keeps the list of formations, the texts of the selected one and its grid in step, and sends the
 * requests about it. Every refill ends in the same path as a click on a cell: the grid is cleared,
 * texts and grid are drawn, and then the host is told. Levelling up and enabling refill the list
 * on success, whereas deploying hands its outcome to the caller. The requests share createAction,
 * which needs a formation that requireFormation has found.
 */
#include "game/ui/hero/formation/XFormationList.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/XPItem.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/FormationRequests.h"
#include "game/ui/common/cell/XWq3CellFormation.h"
#include "game/ui/common/list/Refill.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/world/XLWorld.h"

bool XFormationList::init(XFormationHost* host, const Nodes& nodes) {
    _host = host;
    _nodes = nodes;
    // The table comes first, because the selected formation is read from it. This object is its
    // delegate and supplies the cells.
    _table = XLTableView::createIn(nodes.container, this, "暂无阵法");
    _grid = XFormationUnitManager::create(nodes.root, host);
    return true;
}

// ---------------------------------------------------------------- the list

static Array* sortedFormations() {
    XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    // A missing profile gives an empty list, so the callers need no check for null.
    Array* formations = profile ? XModelInterface::createWithItemsCollection(profile->getPFormations()) : Array::create();
    XLArrayUtil::sort(formations, XPItem::sortEveryThingModelFunction);
    return formations;
}

static Ref* firstEnabled(const Array* formations) {
    for (Ref* formation : *formations) {
        if (as<XPFormation>(formation)->getPFormation()->getIsEnable()) return formation;
    }
    return nullptr;
}

void XFormationList::refreshFormation() {
    // To be read before the refill, which may change the selection.
    const bool isFirstFill = !getSelectedFormation();
    refillKeepingRecord(_table, sortedFormations(), false);
    // If no formation is enabled this selects null, and the texts become dashes.
    if (isFirstFill) _table->selectedItem(firstEnabled(_table->getItems()), false, false);
    // Setting the selection does not count on a click being reported; the details are redrawn by
    // this call. The cell may be null, as it is not used.
    tableViewCellClicked(_table, _table->getSelectedCell());
}

void XFormationList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellFormation::create(cell->getItem()));
}

void XFormationList::tableViewCellClicked(XLTableView*, XLTableViewCell*) {
    // Refreshing the grid keeps the marked position when the selected hero is not in the
    // formation. Without clearing first, a mark from the former formation would remain.
    _grid->clear();
    refreshFormationInfo();
    refreshFormationHero();
    // The host comes last, so that it finds the texts and the grid already drawn.
    _host->formationChosen();
}

void XFormationList::refreshFormationInfo() {
    XPFormation* formation = getSelectedFormation();
    if (!formation) {
        for (XLLabelTTF* label : {_nodes.name, _nodes.description, _nodes.exploits}) label->setString("-");
        return;
    }
    const XCPFormation* record = formation->getPFormation();
    _nodes.name->setString(XLLocal::localized_f("%s %d级", formation->getName().c_str(), record->getLevel()));
    _nodes.description->setString(formation->getIFormation() ? formation->getIFormation()->getDescription() : "");
    _nodes.exploits->setString(XLLocal::text_f("x%d", record->getNextLevelExecute()));
}

// ---------------------------------------------------------------- requests

XPFormation* XFormationList::requireFormation() const {
    // Tells the player and still returns null, so each caller has to stop by itself.
    if (!getSelectedFormation()) XLPostMessage(XLLocal::localized("请选择一个阵法"));
    return getSelectedFormation();
}

template <class Request>
auto* XFormationList::createAction(XPFormation* formation, const std::string& news) {
    auto* action = XActionDefault::create<Request>();
    action->request()->setFormationUid(formation->getPFormation()->getUid());
    action->setPopUpLabel(news, nullptr, XL_HCENTER_VCENTER);
    // The list is not a node and cannot be on stage, so its table stands for it.
    action->setOnlyOnStage(_table);
    return action;
}

void XFormationList::levelUp() {
    XPFormation* formation = requireFormation();
    if (!formation) return;
    // The news is written before the answer and so names the coming level: 4 becomes 5. The limit
    // keeps the addition from overflowing at INT_MAX.
    const int level = std::min(formation->getPFormation()->getLevel(), INT_MAX - 1) + 1;
    createAction<XCRFormationLevelUp>(formation, XLLocal::localized_f("“%s”升至%d级", formation->getMarkedName().c_str(), level))
        ->send(this, &XFormationList::refreshFormation);
}

void XFormationList::enable() {
    XPFormation* formation = requireFormation();
    if (!formation) return;
    createAction<XCRFormationEnable>(formation, XLLocal::localized_f("“%s”已启用", formation->getMarkedName().c_str()))
        ->send(this, &XFormationList::refreshFormation);
}

// The callback runs only once a request has been answered, not when a selection is missing. It
// must hold a function, since calling an empty one throws.
void XFormationList::deploy(std::function<void(bool succeeded)> answered) {
    XPFormation* formation = requireFormation();
    if (!formation) return;
    const int position = _grid->getSelectedForPos();
    if (position == XFormationUnitManager::noPosition) return XLPostMessage(XLLocal::localized("请在阵法中选择一个位置"));
    XPHero* hero = _host->getSelectedPHero();
    if (!hero) return XLPostMessage(XLLocal::localized("请选择一个英雄"));

    // Decides both the request and its news: a hero already on the selected position is taken off,
    // and in any other case he is placed there.
    const bool places = !_grid->isOnSelectedPos(hero);
    auto* action = createAction<XCRHeroDeployFormation>(
        formation, XLLocal::localized_f(places ? "“%s”已上阵" : "“%s”已下阵", hero->getMarkedName().c_str()));
    action->request()->setIsOn(places);
    action->request()->setDeployIndex(position);
    action->request()->setHeroUid(hero->getPHero()->getUid());
    action->sendForOutcome(this, [answered](XActionDefault* finished) { answered(finished->isSuccessed()); });
}
