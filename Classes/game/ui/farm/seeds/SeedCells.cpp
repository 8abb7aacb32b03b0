/*
 * Draws the 80 by 80 tiles of the seed shop and the warehouse. showTile builds what they share:
 * ground, icon, name strip, frame and selection mark. A shop tile then turns grey under a padlock
 * if its seed is locked, and a warehouse tile adds the amount in stock.
 */
#include "game/ui/farm/seeds/SeedCells.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/seeds/SeedDetails.h"
#include "game/ui/farm/seeds/SeedRules.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeFarmTile)
XL_REGISTER(XNodeCellSeed)
XL_REGISTER(XNodeWarehouseTile)
XL_REGISTER(XNodeCell_warehouseSeed)
XL_REGISTER(XNodeCell_warehouseFruit)

static constexpr Size tileSize{80, 80};

XLTableView* createTileList(Node* container, XLTableViewDelegate* delegate, const char* emptyMessage) {
    XLTableView* table = XLTableView::createIn(container, delegate, XLLocal::localized(emptyMessage));
    table->setPadding(6);
    table->getLabelEmpty()->setExactFontSize(20);
    return table;
}

void XNodeFarmTile::showTile(XLGraph* icon, const std::string& name, const std::string& customName) {
    constexpr int selectedPicture = 527;
    setContentSize(tileSize);
    // Children added later are drawn over earlier ones, so the ground comes first and the frame
    // follows the name strip.
    addFitted(this, commonPicture(seedGroundPicture));
    setIcon(icon, customName, tileSize);
    if (!name.empty()) {
        XLNode* strip = XLNode::create();
        strip->setPosition(4, 4);
        addNameStrip(strip, name, {255, 255, 255}, {72, 20}, 13);
        addChild(strip);
    }
    addFitted(this, commonPicture(seedFramePicture));
    XLGraph* mark = commonPicture(selectedPicture);
    if (mark) mark->setScale(1.3f);
    setSelectedNode(mark);
}

void XNodeFarmTile::setCheckVisible(bool visible) {
    constexpr int checkPicture = 339;
    // The check mark is made on the first call, even one that hides it. The weak pointer turns
    // null if the mark is destroyed, and the next call makes a new one.
    if (!_check) {
        _check = commonPicture(checkPicture);
        if (!_check) return;
        _check->setPosition(tileSize.width - 5, tileSize.height - 5);
        addChild(_check.get());
    }
    _check->setVisible(visible);
}

bool XNodeCellSeed::init(Ref* item) {
    constexpr int padlockTag = 10000;
    setSeed(as<XCISeed>(item));
    if (!getSeed() || !XLNode::init()) return false;
    XLGraph* icon = XIconCreator::getDefault()->getGraph(getSeed()->getIcon());
    showTile(icon, getSeed()->getCnname(), XLLocal::text_f("种子_%s", getSeed()->getCnname().c_str()));
    // The rights are read as the tile is made, and nothing in this class takes the padlock off
    // later. After an unlock the tile has to be made anew.
    if (!showsPadlock(*getSeed(), SeedRights::ofPlayer())) return true;

    icon->setGrayProgram();
    if (XLGraph* padlock = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("ui_suo.png")) {
        padlock->setAnchorPoint(XL_RIGHT_TOP);
        padlock->setPosition(tileSize.width - 8, tileSize.height - 6);
        addChild(padlock, 0, padlockTag);
    }
    return true;
}

void XNodeWarehouseTile::loadData(XCAsObject* row) {
    setDataObj(row);
    const XCISeed* seed = seedOf(row->getPropertyStdStr("seedId"));
    // A row with an unknown seed still gets ground and frame, but no icon, name or amount.
    if (!seed) return showTile(nullptr, "", "");
    const std::string name = isFruit() ? seed->getMaturingCNName() : seed->getCnname();
    showTile(XIconCreator::getDefault()->getGraph(isFruit() ? seed->getMaturingIcon() : seed->getIcon()), name, name);
    if (name.empty()) return;
    // Anchored at the middle of its right edge, so longer amounts grow to the left from x = 72.
    XLLabelTTF* count = addText(shortAmountText(row->getPropertyInt("count")), 18, {72, 35}, {1, 0.5f}, {255, 0, 0});
    count->setExactFontSize(18);
    addTextGround(count);
}
