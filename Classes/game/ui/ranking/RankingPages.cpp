/*
 * Turns the ranking by level into three others by overriding single steps of XNodeTopBase. The
 * base still sends the request, runs the table and writes what the pages share, such as rank,
 * name, flag and legion. Each override that fills a line calls the base first and then writes its
 * own figures over the level, and with fights over the title as well. The page's own line and the
 * rows use different tags, so the column pairs of the base say where to write.
 */
#include "game/ui/ranking/RankingPages.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeTopPrestige)
XL_REGISTER(XNodeTopFighting)
XL_REGISTER(XNodeTopFirst)

static const XCGUserProfileDefinition* topTypes() { return XGlobalDefinition::sharedInstance()->getUserProfileDefinition(); }

// ---------------------------------------------------------------- prestige

int XNodeTopPrestige::getTopType() const { return topTypes()->getPrestigeTop(); }

// The second header is left alone, because that column keeps the title written by the base.
void XNodeTopPrestige::refreshTitle() { getXuiNode()->tsetString(headers.first, XLLocal::localized("威望")); }

void XNodeTopPrestige::refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me) {
    XNodeTopBase::refreshMe(rank, legion, me);
    // Has to follow the base call, which writes the level into this same label.
    getXuiNode()->tsetNumber(ownValues.first, getProfile()->getPrestige());
}

void XNodeTopPrestige::fillTableCell(XLNode* row, XModelTopUnit* entry) {
    XNodeTopBase::fillTableCell(row, entry);
    row->tsetNumber(rowValues.first, entry->getPrestige());
}

// ---------------------------------------------------------------- fights

static bool countsPoints() { return XGlobalDefinition::sharedInstance()->getBattleDefinition()->getUsePvpPoint(); }

int XNodeTopFighting::getTopType() const { return topTypes()->getFightingTop(); }

void XNodeTopFighting::refreshTitle() {
    getXuiNode()->tsetString(headers.first, XLLocal::localized("征战状态"));
    // Asks countsPoints just as showRecord does, so that the header fits the figures below it.
    getXuiNode()->tsetString(headers.second, XLLocal::localized(countsPoints() ? "战斗积分" : "战绩"));
}

// Serves the player's line and the rows alike: the columns are tags 10 and 11 on the page, 4 and 5
// in a row.
void XNodeTopFighting::showRecord(XLNode* line, Columns columns, const XModelTopUnit* lord) {
    line->tsetString(columns.first, lord->getStateName(), lord->getColor());
    if (countsPoints()) line->tsetNumber(columns.second, asInt(box(lord->getPvpPoint())));
    else line->tsetString(columns.second, lord->getWinLossTimesStr());
}

void XNodeTopFighting::refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me) {
    XNodeTopBase::refreshMe(rank, legion, me);
    showRecord(getXuiNode(), ownValues, me);
}

void XNodeTopFighting::fillTableCell(XLNode* row, XModelTopUnit* entry) {
    XNodeTopBase::fillTableCell(row, entry);
    showRecord(row, rowValues, entry);
}

// ---------------------------------------------------------------- first strike

// The whole includes the bonus, which a VIP is shown apart.
static void showFirstStrikeInLine(XLNode* line, int tag, float whole, int bonus, bool isVip) {
    constexpr Color3B white{255, 255, 255}, yellow{255, 255, 0};
    // A whole of 12.5 with a bonus of 3 reads "9.50+3↑" for a VIP and "12.50" for others. The
    // colour is set in both cases, so it doesn't depend on what the label had before.
    if (isVip) line->tsetString(tag, XLLocal::text_f("%.2f+%d↑", whole - static_cast<float>(bonus), bonus), yellow);
    else line->tsetString(tag, XLLocal::text_f("%.2f", whole), white);
}

int XNodeTopFirst::getTopType() const { return topTypes()->getFirstTop(); }

void XNodeTopFirst::refreshTitle() { getXuiNode()->tsetString(headers.first, XLLocal::localized("先攻值")); }

void XNodeTopFirst::refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me) {
    XNodeTopBase::refreshMe(rank, legion, me);
    // The profile's bonus itself decides here whether the player is shown as a VIP.
    const int bonus = getProfile()->getFirstStrikeVipAdd();
    showFirstStrikeInLine(getXuiNode(), ownValues.first, getProfile()->getFirstStrike(), bonus, bonus > 0);
}

void XNodeTopFirst::fillTableCell(XLNode* row, XModelTopUnit* entry) {
    XNodeTopBase::fillTableCell(row, entry);
    // A row goes by the VIP type instead, so a VIP without a bonus appears with "+0↑".
    showFirstStrikeInLine(row, rowValues.first, asFloat(String::create(entry->getFirst())), entry->getFirstStrikeVipAddNum(),
                          entry->getVipType() > 0);
}
