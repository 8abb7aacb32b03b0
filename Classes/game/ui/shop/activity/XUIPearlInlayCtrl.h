#pragma once

#include "game/ui/shop/goods/XNodeGoodsDetailList.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLGraph.h"

// Asks whether to give pearls and a gem for uncommon goods. The opener sends the purchase.
class XUIPearlInlayCtrl : public XLUIViewController {
    XL_PANEL(XUIPearlInlayCtrl, XLUIViewController, "xui_confirmPearlInlayItem", dimmed)
    virtual void setView(const std::string& priceText, const std::string& materialId, XNodeGoodsDetailList* opener);

    XL_NODE(XLGraph, IconPrice)
    XL_NODE(XLGraph, IconItem)
    XL_NODE(XLLabelTTF, LabelPrice)
    XL_NODE(XLLabelTTF, LabelMaterial)
    XL_HANDLER(buttonYesClicked)
    XL_HANDLER(buttonNoClicked)

private:
    RefPtr<XNodeGoodsDetailList> _opener;
};
