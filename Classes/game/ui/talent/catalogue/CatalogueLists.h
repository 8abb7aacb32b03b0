// The three lists of the catalogue, of which one shows at a time.
#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"

class XCAsObject;

class XNodeTalentList : public XLXUINode, public XLTableViewDelegate {
    XL_CLASS(XNodeTalentList, XLXUINode)
    using XLXUINode::init;
    bool init() override;

    // Asks the server for the groups of a kind (-1), or for the talents of one of them.
    void refreshUIS(const std::string& heroUid, int type, int secondType);
    // The same as the last time.
    void refreshUI();
    // Empties and hides it.
    void putAway();

    XL_NODE(XLNode, ItemsContainer)

    void tableViewSetupCell(XLTableView*, XLTableViewCell*) override {}

protected:
    virtual void enterRegistry() {}
    virtual Array* getRows(const XCAsObject* data) const;
    const std::string& getHeroId() const { return _heroId; }

private:
    std::string _heroId;
    int _type = 0, _secondType = 0;
    RefPtr<XLTableView> _table;
};

// The groups of the first three kinds, one for each main attribute.
class XNodeTalentRightShortCtrl : public XNodeTalentList {
    XL_LAYOUT(XNodeTalentRightShortCtrl, XNodeTalentList, "talent_package_short")
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void enterRegistry() override;
};

// The groups of the great talents, one for each effect.
class XNodeTalentRightLongCtrl : public XNodeTalentList {
    XL_LAYOUT(XNodeTalentRightLongCtrl, XNodeTalentList, "talent_package_long")
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void enterRegistry() override;
};

// The player's talents of one group.
class XNodeTalentRightEndCtrl : public XNodeTalentList {
    XL_LAYOUT(XNodeTalentRightEndCtrl, XNodeTalentList, "talent_package_end")
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void enterRegistry() override;
    Array* getRows(const XCAsObject* data) const override;
};
