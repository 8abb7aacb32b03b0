#pragma once

#include "game/ui/common/ranking/RankingParts.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;

// A page of the ranking window: the best lords, and below them the player's own line. It ranks by level; the other pages
// (RankingPages.h) put their own figures into two of its columns.
class XNodeTopBase : public XNodeProfilePage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeTopBase, XNodeProfilePage, "top_base")
    using XNodeProfilePage::init;
    bool init() override;

    XL_NODE(XLNode, Container)

    void reload() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;

    // The tags of the two columns that differ from page to page.
    struct Columns {
        int first, second;
    };
    static constexpr Columns headers{4, 5}, rowValues{4, 5}, ownValues{10, 11};

    virtual int getTopType() const;
    virtual const char* getListKey() const { return "等级排行"; }
    virtual void refreshTitle() {}
    virtual void refreshMe(int rank, const std::string& legion, XModelTopUnitUser* me);
    virtual void fillTableCell(XLNode* row, XModelTopUnit* entry);

private:
    void requestSuccessed(XActionDefault* action);
    Array* getListFromData(const XCAsObject* data) const;

    WeakPtr<XLTableView> _table;
    WeakPtr<Node> _ownFlag;
    int _rank = unknownRank;  // the player's own
    std::string _legion;
};
