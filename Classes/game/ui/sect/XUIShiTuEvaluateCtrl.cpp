/*
 * Lets an apprentice grade his master and graduate with the same request. The rows come from the
 * sect definition, so the table is filled without asking the server. A tap stores the row's index
 * and the enter button sends it. The answer then shows the reward, closes this panel and the info
 * window, and refreshes the old man.
 */
#include "game/ui/sect/XUIShiTuEvaluateCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/sect/Parting.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XUIShiTuEvaluateCell.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIShiTuEvaluateCtrl)

static constexpr int choicePicture = 233, choiceTag = 1000;

void XUIShiTuEvaluateCtrl::viewDidLoad() {
    _gradeTable = XLTableView::createIn(getItemContainer(), this, XLLocal::localized("暂无评价"));
    _gradeTable->setPadding(2);
    _gradeTable->getLabelEmpty()->setFontSize(20);
    // His own reward does not depend on the row that he picks; the rows show what his master gets.
    getLabelAdd()->setString(XLLocal::localized_f("（您的出师奖励：%d元宝，%d名望）", sectDefinition()->getRewardGold(),
                                                  sectDefinition()->getLearnEnoughForChuShiPro()));
    refreshUI();
}

void XUIShiTuEvaluateCtrl::refreshUI() { _gradeTable->setItems(sectDefinition()->getEvaluateAttrNum(), true); }

void XUIShiTuEvaluateCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    auto* row = XUIShiTuEvaluateCell::create();
    row->loadData(asText(cell->getItem()));
    cell->setContent(row);
}

void XUIShiTuEvaluateCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    _choiceFrame.moveTo(cell, commonPicture(choicePicture), {1.2f, 0.8f}, choiceTag);
    _selectedRow = static_cast<int>(cell->getIndex().row);
}

void XUIShiTuEvaluateCtrl::buttonEnterClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuLearnEnough>();
    // The request carries the row's place in the definition's list, not the grade written in it,
    // so the order of that list matters.
    action->request()->setNum(_selectedRow);
    action->request()->setIsLearnEnough(true);
    action->send(this, &XUIShiTuEvaluateCtrl::handle);
}

void XUIShiTuEvaluateCtrl::handle(XActionDefault* answer) {
    // The figures shown are those of the answer, not the ones that the label took from the
    // definition.
    const XCAsObject* reward = answer->getData();
    XWq3PopUpLabel::showReward(
        joinLines({XLLocal::localized_f("领取出师奖励%d元宝成功！", reward->getPropertyInt("可以领取元宝数")),
                   XLLocal::localized_f("名望增加%d点", reward->getPropertyInt("增加的名望数"))}));
    hideByDefaultAnim();
    closeInfoWindow();
    if (OldManFigure* oldMan = oldManFigure()) oldMan->refresh();
}

void XUIShiTuEvaluateCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
