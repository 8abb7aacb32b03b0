/*
 * Lists the talents that can be used as materials, keeps track of the ticked ones and forecasts
 * their effect. An answer from the server fills _growth and the rows. Every change of ticks goes
 * through setTicked, after which refreshS updates the count, the one-key button and the
 * strengthening panel. A tick is held twice, as a flag in _materials and as a uid in _ticked, and
 * the two must agree. Rows of _materials, _cells and the table share one index.
 */
#include "game/ui/talent/strengthen/XNodeTalentRightStrengCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/talent/XCGTalentDefinition.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "game/ui/talent/catalogue/CatalogueCells.h"
#include "game/ui/talent/strengthen/XNodeTalentLeftStrengCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeTalentRightStrengCtrl)

bool XNodeTalentRightStrengCtrl::init(const std::string& heroId, const std::string& talentUid) {
    if (!XLXUINode::init()) return false;
    // Lets the strengthening panel reach this picker, both to read the ticks and to ask for a new
    // forecast.
    talentPanels()->setTalentRightStrengCtrl(this);
    _heroId = heroId;
    _talentUid = talentUid;
    _table = createAnswerList(getItemsContainer(), this, "暂无天赋", 40);
    _table->reselectOnClick = true;
    getLabelLimit()->setString(XLLocal::localized_f(
        "本界面每次最多加载%d个天赋材料", XGlobalDefinition::sharedInstance()->getTalentDefinition()->getTalentMaterialMax()));
    refresh();
    return true;
}

// ---------------------------------------------------------------- the list

void XNodeTalentRightStrengCtrl::refresh() {
    static constexpr int materialsGroup = -2, firstKind = 1;
    auto* action = XActionDefault::create<XCRTalentRightShow>();
    // The type is the tag of the chosen tab, or -1 for all kinds.
    action->request()->setType(_type);
    action->request()->setSecondType(materialsGroup);
    action->request()->setPheroId(_heroId);
    action->request()->setPTalentId(_talentUid);
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, [this, asked = _type](XActionDefault* answer) {
        // The player may have changed tabs while the request was under way. An answer for the
        // earlier type is dropped, or it would fill the list with the wrong kind.
        if (asked != _type) return;
        if (answer->isSuccessed()) return handleEnd(answer->getData());
        // The next tap on the tab asks again. That of all kinds cannot be found by its tag, which is that of any node.
        getXuiNode()->tgetXLMenuItem(firstKind, true)->getButtonGroup()->clearSelection();
    });
}

void XNodeTalentRightStrengCtrl::handleEnd(const XCAsObject* data) {
    // Filled before anything below runs, because refreshS forecasts grade and cost from it.
    _growth = {.grade = data->getPropertyInt("天赋等阶"),
               .maxGrade = data->getPropertyInt("最高等阶"),
               .usedMaterials = data->getPropertyInt("强化到下一级已经使用的材料数"),
               .materialsToMax = data->getPropertyInt("强化到最高阶还需要多少材料"),
               .materialsPerGrade = data->getPropertyStdStr("天赋强化根据等级需要的材料数"),
               .silverPerMaterial = data->getPropertyInt("天赋强化每加一个材料需要消耗的银币数")};
    showTalentHero(_heroId, getIcon(), getLabelName());
    // The rows must be in place before the ticks are trimmed, since the trimming looks up each uid
    // in _materials.
    showMaterials(rowsOf(data, "天赋列表", "天赋"));

    if (_ticked.empty()) {
        showCount();
        // With nothing ticked the search would begin at the first row, so any low material is
        // enough to enable the button.
        if (std::ranges::any_of(_materials, &TalentMaterial::isLow)) getButtonOneKey()->setEnabled(true);
        return;
    }
    // Drops ticks whose talent is no longer listed. Otherwise they would still be counted, priced
    // and sent as materials.
    std::erase_if(_ticked, [this](const std::string& uid) { return !std::ranges::count(_materials, uid, &TalentMaterial::uid); });
    refreshS();
}

void XNodeTalentRightStrengCtrl::showMaterials(const Array* rows) {
    Array* listed = Array::create();
    _materials.clear();
    for (int i = 0; rows && i < rows->count(); ++i) {
        auto* row = rows->at<XCAsObject>(i);
        const std::string uid = row ? row->getPropertyStdStr("uid") : "";
        // Null rows are skipped, and so is the talent itself, which must not be offered as its own
        // material. Both lists skip the same rows, so their indices stay equal.
        if (!row || uid == _talentUid) continue;
        listed->addObject(row);
        // The tick flag is restored from _ticked, which outlives a reload of the list.
        _materials.push_back({.uid = uid,
                              .isLow = row->getPropertyInt("品阶") <= 1 && row->getPropertyInt("颜色图片") <= 1,
                              .isTicked = std::ranges::count(_ticked, uid) > 0});
    }
    // Sized before the table gets its items, because tableViewSetupCell writes to _cells by row.
    // The old cells are forgotten here, as they belonged to the earlier rows.
    _cells.assign(_materials.size(), nullptr);
    _table->setItems(listed, true);
}

void XNodeTalentRightStrengCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    const unsigned row = cell->getIndex().index;
    // A cell takes its tick from the data when it is set up, so a row ticked before it had a cell
    // still shows correctly.
    _cells[row] = fillCell<XNodeTalentRightEndCell>(cell, _materials[row].isTicked);
}

void XNodeTalentRightStrengCtrl::buttonTalentClicked(Ref* sender) {
    _type = as<Node>(sender)->getTag();
    // The ticks belong to the old tab and are cleared row by row while _materials still holds it.
    // The new list comes only with the answer.
    for (int row = 0; row < std::ssize(_materials); ++row) setTicked(row, false);
    refresh();
    refreshS();
}

void XNodeTalentRightStrengCtrl::buttonBackClicked(Ref*) {
    XUITalentMainCtrl::refreshOpen(XUITalentMainCtrl::Left::Holes, XUITalentMainCtrl::Right::Summary);
}

// ---------------------------------------------------------------- ticking

void XNodeTalentRightStrengCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    toggle(static_cast<int>(cell->getIndex().index));
}

void XNodeTalentRightStrengCtrl::toggle(int row) {
    setTicked(row, !_materials[row].isTicked);
    refreshS();
    bringIntoView(row);
}

void XNodeTalentRightStrengCtrl::buttonOneKeyClicked(Ref*) {
    if (_materials.empty()) return XLPostMessage(XLLocal::localized("天赋列表为空，无法勾选"));
    // Each press goes on behind the last ticked row. If 15 low rows are listed and none is ticked,
    // the first press ticks rows 0 to 11 and the second rows 12 to 14.
    const OneKeyChoice choice = chooseByOneKey(_materials);
    for (int row : choice.rows) setTicked(row, true);
    refreshS();
    // An end of -1 means that no row was looked at, so there is nothing to scroll to.
    if (choice.end >= 0) bringIntoView(choice.end);
}

void XNodeTalentRightStrengCtrl::setTicked(int row, bool ticked) {
    TalentMaterial& material = _materials[row];
    material.isTicked = ticked;
    // Erasing first keeps a uid from standing in the list twice, and moves one that is ticked
    // again to the end.
    std::erase(_ticked, material.uid);
    if (ticked) _ticked.push_back(material.uid);
    // A row without a live cell has only its data changed.
    if (_cells[row]) _cells[row]->setTicked(ticked);
}

// A row that shows already stays under the player's finger.
void XNodeTalentRightStrengCtrl::bringIntoView(int row) {
    // What is stored is the content of the cell, and its parent is the table cell that knows
    // whether it is in view.
    const auto* cell = _cells[row] ? as<XLTableViewCell>(_cells[row]->getParent()) : nullptr;
    if (cell && !cell->isInView()) _table->doSelectedRange(cell->getItem());
}

void XNodeTalentRightStrengCtrl::showCount() {
    getLabelHas()->setString(XLLocal::localized_f("当前已选中%d个", static_cast<int>(_ticked.size())));
}

void XNodeTalentRightStrengCtrl::refreshS() {
    const int count = static_cast<int>(_ticked.size());
    showCount();
    // Only low rows behind the last ticked one count, so ticking the bottom row by hand disables
    // the button even if low rows above it are free.
    getButtonOneKey()->setEnabled(!chooseByOneKey(_materials).rows.empty());
    // Where no forecast can be made, the last one is kept. It starts at 0, which the panel shows
    // as no next grade.
    _forecastGrade = forecastGrade(_growth, count).value_or(_forecastGrade);
    // The strengthening panel may not be there. The cost is multiplied in 64 bits: 12 materials at
    // 200 silver give 2400.
    if (XNodeTalentLeftStrengCtrl* panel = talentPanels()->getTalentLeftStrengCtrl())
        panel->refreshUI(_forecastGrade > _growth.grade, _forecastGrade, 1LL * _growth.silverPerMaterial * count, count);
}
