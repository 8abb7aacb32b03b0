/*
 * Puts the picture for a row's head number into the HeadIcon button, which the table's owner binds
 * to its cell.
 */
#include "game/ui/sect/XUIShiTuChangeHeadCell.h"

#include "game/ui/common/registry/XUILogicManager.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XUIShiTuChangeHeadCell)

void XUIShiTuChangeHeadCell::loadData(XCAsObject* row) {
    XLGraph* head = XUILogicManager::getKingGraph(row->getPropertyInt("头像序号"));
    head->setPosition(getPointCenter());
    getHeadIcon()->addChild(head);
}
