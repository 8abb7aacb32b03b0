// The tiles of the seed shop and of the warehouse.
#pragma once

#include "game/model/farm/FarmRecords.h"
#include "game/ui/common/cell/XWq3CellItem.h"

XLTableView* createTileList(Node* container, XLTableViewDelegate* delegate, const char* emptyMessage);

class XNodeFarmTile : public XWq3CellItem {
    XL_CLASS(XNodeFarmTile, XWq3CellItem)
    virtual void setCheckVisible(bool visible);

protected:
    // The icon may be null. Guides find the tile by `customName`.
    void showTile(XLGraph* icon, const std::string& name, const std::string& customName);

private:
    WeakPtr<Node> _check;
};

// A seed on sale, grey and with a padlock while it is locked.
class XNodeCellSeed : public XNodeFarmTile {
    XL_CLASS(XNodeCellSeed, XNodeFarmTile)
    using XNodeFarmTile::init;
    bool init(Ref* item) override;
    XL_VALUE(XCISeed*, Seed)
};

// A row of the warehouse, with its "seedId" and "count".
class XNodeWarehouseTile : public XNodeFarmTile {
    XL_CLASS(XNodeWarehouseTile, XNodeFarmTile)
    XL_VALUE(XCAsObject*, DataObj)
    void loadData(XCAsObject* row);

protected:
    virtual bool isFruit() const { return false; }
};

class XNodeCell_warehouseSeed : public XNodeWarehouseTile {
    XL_CLASS(XNodeCell_warehouseSeed, XNodeWarehouseTile)
};

class XNodeCell_warehouseFruit : public XNodeWarehouseTile {
    XL_CLASS(XNodeCell_warehouseFruit, XNodeWarehouseTile)

protected:
    bool isFruit() const override { return true; }
};
