/*
 * Runs a ranking page from the request to the screen. init creates the table, draws the player's
 * line with what is known so far and sends the request through reload. requestSuccessed hands the
 * entries to the table, which has its rows built by tableViewSetupCell, and stores rank and legion
 * before the player's line is drawn again. The request type, the list key, the headers and the
 * filling of lines are virtual, so a derived page changes these without touching the flow.
 */
#include "game/ui/ranking/XNodeTopBase.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/window/PageContent.h"
#include "game/world/XWindows.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeTopBase)

bool XNodeTopBase::init() {
    if (!XNodeProfilePage::init()) return false;
    _table = XLTableView::createIn(getContainer(), this, XLLocal::localized("暂无排行"));
    _table->setPadding(1);
    // This and the calls below reach the overrides of the derived page, since init runs on the
    // finished object and not in a constructor.
    refreshTitle();
    // Draws the player's line before the answer is there, with unknownRank and an empty legion.
    profileChanged();
    reload();
    return true;
}

// ---------------------------------------------------------------- the request

int XNodeTopBase::getTopType() const { return XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getLevelTop(); }

void XNodeTopBase::reload() {
    auto* action = XActionDefault::create<XCRTop>();
    action->request()->setTopType(getTopType());
    action->startWaiting(getContainer());
    askForContent(this, action, &XNodeTopBase::requestSuccessed);
}

Array* XNodeTopBase::getListFromData(const XCAsObject* data) const {
    return data->getPropertyArray(translatedKey(data, getListKey()));
}

void XNodeTopBase::requestSuccessed(XActionDefault* action) {
    const XCAsObject* data = action->getData();
    _table->setItems(createRankingEntries<XModelTopUnit>(getListFromData(data)), true);
    _rank = data->getPropertyInt("自己排名");
    _legion = data->getPropertyStdStr("自己军团");
    // Must come after the two fields are set, since it draws from them.
    profileChanged();
}

// ---------------------------------------------------------------- the player's own line

void XNodeTopBase::profileChanged() {
    // A change of the profile brings no rank or legion, so those of the last answer are used
    // again.
    if (auto* me = XModelTopUnitUser::create()) refreshMe(_rank, _legion, me);
}

static int vipTypeOf(const XModelTopUnitUser* me) {
    // Level 0 gives 0 with either newcomer flag and -1 without. Level 5 gives 5 while the VIP is
    // alive and -1 otherwise.
    constexpr int none = -1, onTrial = 0;
    if (me->getVipLevel() == 0) return me->getIsNewHandVip() || me->getIsNewHandExtend() ? onTrial : none;
    return me->getIsVipAlive() ? me->getVipLevel() : none;
}

void XNodeTopBase::refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me) {
    constexpr int nameTag = 8, flagTag = 9, badgeTag = 102, badgeNumberTag = 103;
    XLNode* page = getXuiNode();
    showOwnRank(page, rank, createRankMedal(rank), XLLocal::localized("千名之外"), legion);
    page->tsetString(nameTag, me->getName(), me->getColor());
    // This method runs again with each answer and each change of the profile; without the removal
    // the flags would pile up. The pointer is weak, so it is null if the flag has gone with its
    // parent.
    if (_ownFlag) _ownFlag->removeFromParent();
    _ownFlag = me->getContryGraph();
    showOverPlaceholder(page->getChildByTag(flagTag), _ownFlag);
    page->tsetString(ownValues.first, me->getLevelString());
    page->tsetString(ownValues.second, me->getTitleName());
    showVipBadge(page, vipTypeOf(me), badgeTag, badgeNumberTag);
}

// ---------------------------------------------------------------- the rows

// The three pieces of the line below a row.
static void centreDivider(XLNode* row) {
    constexpr int firstTag = 50, middleTag = 51, lastTag = 52;
    // The way that brings the middle piece to the bottom centre is applied to all three, which
    // keeps their distances. With the centre at (349, 0) and the middle piece at (300, 2), each
    // moves by (49, -2).
    const Vec2 way = row->getPoint(XL_HCENTER_BOTTOM) - row->getChildByTag(middleTag)->getPosition();
    for (int tag = firstTag; tag <= lastTag; ++tag) {
        Node* piece = row->getChildByTag(tag);
        piece->setPosition(piece->getPosition() + way);
    }
}

void XNodeTopBase::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    constexpr int buttonTag = 7;
    XLNode* row = XLXUIReader::sharedReader()->createNodeFromName("top_unit");
    if (!row) return;
    row->setContentSize({698, 39});
    // Needs the size set just before, because the bottom centre follows from it.
    centreDivider(row);
    fillTableCell(row, as<XModelTopUnit>(cell->getItem()));
    // Rows are not selected; a click on one goes to tableViewCellCannotSelectedClicked, which
    // opens the lord's window.
    cell->setCanSelected(false);
    cell->setContent(row);
    cell->bindButtonToCell(row->tgetXLMenuItem(buttonTag, true));
}

void XNodeTopBase::fillTableCell(XLNode* row, XModelTopUnit* entry) {
    constexpr int rankTag = 1, nameTag = 2, flagTag = 3, legionTag = 6, medalTag = 20;
    row->tsetNumber(rankTag, entry->getIndex());
    row->tsetString(nameTag, entry->getName(), entry->getColor());
    showVipBadge(row, entry->getVipType());
    showOverPlaceholder(row->getChildByTag(flagTag), entry->getContryGraph());
    row->tsetString(rowValues.first, entry->getLevelString());
    row->tsetString(rowValues.second, entry->getTitleName());
    row->tsetString(legionTag, entry->getLegionName());
    copyPicture(row->tgetXLGraph(medalTag), createRankMedal(entry->getIndex()));
}

void XNodeTopBase::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    XWindows::open("XUIPlayerInfoController", as<XModelTopUnit>(cell->getItem())->getUid());
}
