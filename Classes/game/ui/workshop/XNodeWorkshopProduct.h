#pragma once

#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/workshop/XNodeWorkshopPage.h"

// The workshop's page on which goods are made and sold.
class XNodeWorkshopProduct : public XNodeWorkshopPage {
    XL_LAYOUT(XNodeWorkshopProduct, XNodeWorkshopPage, "workshop_base")
    XL_NODE(XLNode, Container)
    XL_NODE(XLNode, LvupProductionLabel)
    XL_NODE(XLLabelTTF, ForceProductCostLabel)
    XL_NODE(XLLabelTTF, ProductTimesLabel)
    XL_NODE(XLGraph, CdPosNode)
    XL_NODE(XWq3LabelCDTime, CdLabel)
    XL_HANDLER(btnShowProductInfoClick)
    XL_HANDLER(btnOneKeyProductClick)
    XL_HANDLER(btnLvupProductClick)

    using XNodeWorkshopPage::init;
    bool init() override;
    void refreshNode(int goodsType) override;

    // --- For the rows
    bool isUpOutputSelected() const { return _upOutputSelected; }
    // Over a row or the whole page. Nothing can be touched until it calls back.
    static void playProduction(Node* place, std::function<void()> finished);

protected:
    void profileChanged() override;

private:
    XModelGoodsUnit* createRow() override;
    void refreshCounters();
    void confirmOneKey(bool confirmed, int tag);

    bool _upOutputSelected = false;
};
