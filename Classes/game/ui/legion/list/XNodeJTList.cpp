/*
 * Loads the list of legions once and shows it either as a grid or as ranking strips, both read
 * from the same stored answer. The two views take turns in one scroll container, and the global
 * definition decides which comes first. A tapped badge asks for that legion's details, which slide
 * in as a card beside the list. The ranking strips use createViewAction and showDetails too, so a
 * change there affects both views.
 */
#include "game/ui/legion/list/XNodeJTList.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTGraph.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/list/XNodeJTInfo.h"
#include "game/ui/legion/list/XNodeJTRankList.h"
#include "game/ui/legion/list/XUIJTCreate.h"
#include "game/ui/window/PageContent.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XJTCellItem)
XL_REGISTER(XNodeJTList)

static constexpr int selectedPicture = 527;
// Tags of the two buttons that switch the view; without rankings there is nothing to switch to,
// and init hides them.
static constexpr int viewButtonTags[] = {0, 1};

bool XJTCellItem::init(Ref* legion) {
    XJTGraph* badge = XJTGraph::create(asObject(legion));
    // The badge is the whole cell, so a legion without one makes init fail before the base is set
    // up.
    if (!badge || !XLNode::init()) return false;
    setIcon(badge, asObject(legion)->getPropertyStdStr("名字"));
    setSelectedNode(commonPicture(selectedPicture));
    return true;
}

static bool hasRankings() { return XGlobalDefinition::sharedInstance()->getAllianceDefinition()->getIsOpenNewRank(); }

bool XNodeJTList::init() {
    if (!XNodeProfilePage::init()) return false;
    // The first request; the window calls reload again when it turns to this page and finds it
    // outdated.
    reload();
    getBtnCreateJt()->setEnabled(!XJTManager::isPlayerInJT());
    for (const int tag : viewButtonTags) getXuiNode()->getChildByTag(tag)->setVisible(hasRankings());
    getLabel()->setString(XLLocal::localized(hasRankings() ? "军团排名是以军团成员整体活跃和贡献来排名，每月1号0点刷新"
                                                           : "军团排名是以军团等级和成员贡献来排名，每天凌晨4点刷新"));
    return true;
}

void XNodeJTList::reload() { askForContent(this, XActionDefault::create<XCRAllianceList>(), &XNodeJTList::showList); }

void XNodeJTList::showList(XActionDefault* action) {
    // Must be stored before a view is built, as both handlers read it. They ignore their sender,
    // hence the null.
    setDataObj(objectIn(action, "军团列表"));
    if (hasRankings()) buttonAchievementClicked(nullptr);
    else buttonComprehensivetClicked(nullptr);
}

void XNodeJTList::buttonComprehensivetClicked(Ref*) {
    // Clears whichever view was there, since both use this container.
    getScrollContainer()->removeAllChildren();
    XLTableView* table = XLTableView::createIn(getScrollContainer(), this, "暂无军团");
    table->setPadding(XJTCellItem::padding);
    table->setItems(rowsOf(getDataObj(), "军团"), true);
}

void XNodeJTList::buttonAchievementClicked(Ref*) {
    getScrollContainer()->removeAllChildren();
    XNodeJTRankList* rankings = XNodeJTRankList::create(getDataObj());
    // Gives the strips the page on which their details are to appear.
    rankings->setJtList(this);
    getScrollContainer()->addChild(rankings);
}

void XNodeJTList::btnCreateJTClick(Ref*) { XUIJTCreate::create()->showByDefaultAnim(); }

void XNodeJTList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XJTCellItem::create(cell->getItem()));
}

void XNodeJTList::tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) {
    // The table is held until the answer comes, because switching to the rankings meanwhile
    // removes it from the container. This way of sending also reports failures, which the handler
    // needs in order to free the selection.
    createViewAction(cell->getItem())->sendForOutcome(this, [this, table = RefPtr(table)](XActionDefault* answered) {
        if (answered->isSuccessed()) showDetails(answered, CardEntry::FromLeft);
        else table->clearSelection();  // the selected legion takes no tap
    });
}

// Prepares the request without sending it, so that each view can treat the answer in its own way.
XActionDefault* XNodeJTList::createViewAction(Ref* legion) {
    auto* action = XActionDefault::create<XCRAllianceView>();
    action->request()->setAllianceUid(asObject(legion)->getPropertyStdStr("uid"));
    return action;
}

void XNodeJTList::showDetails(const XActionDefault* answered, CardEntry entry) {
    // The player may have left the page before the answer came.
    if (!isOnStage()) return;
    XNodeJTInfo* card = XNodeJTInfo::create();
    card->loadData(objectIn(answered, "军团"));
    slideCardIn(getClipZone(), card, entry);
}
