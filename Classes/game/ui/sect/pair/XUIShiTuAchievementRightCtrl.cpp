/*
 * Loads the achievements of one category and lists them as rows with collect buttons. init builds
 * the table before it sends the request, because the answer is written into that table. If the
 * listing does not arrive, the category page is told to drop its selection. That page also uses
 * createListing, for the categories and the summary.
 */
#include "game/ui/sect/pair/XUIShiTuAchievementRightCtrl.h"

#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/pair/XUIShiTuAchievementCtrl.h"
#include "game/ui/sect/pair/XUIShiTuAchievementRightCell.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuAchievementRightCtrl)

bool XUIShiTuAchievementRightCtrl::init(int category) {
    if (!XLXUINode::init()) return false;
    XShiTuManager::sharedManager()->setShiTuAchievementRightCtrl(this);
    _achievementTable = createAnswerList(getItemContainer(), this, XLLocal::localized("暂无师徒成就"), 20);
    _achievementTable->setPadding(0);
    // The last function looks the page up only when it runs and captures nothing, so it holds no
    // pointer to a page that may have been replaced meanwhile.
    createListing(category, this)->send(this, &XUIShiTuAchievementRightCtrl::handle, [] {
        if (auto* page = XShiTuManager::sharedManager()->getShiTuAchievementCtrl()) page->releaseCategory();
    });
    return true;
}

XActionDefault* XUIShiTuAchievementRightCtrl::createListing(int category, Node* page) {
    auto* action = XActionDefault::create<XCRShiTuAchievement>();
    action->request()->setCategoryNum(category);
    // Stands where a collecting request puts the number of a single achievement.
    action->request()->setNum(-1);
    action->setOnlyOnStage(page);
    return action;
}

void XUIShiTuAchievementRightCtrl::handle(XActionDefault* listing) {
    _achievementTable->setItems(rowsOf(listing->getData(), "成就列表", "师徒成就"), true);
}

void XUIShiTuAchievementRightCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillCell<XUIShiTuAchievementRightCell>(cell);
}
