/*
 * Declares the common base of the malls, with the nodes of their one layout and the points where
 * they differ. A subclass can change the badges through getBadgeKind() and the treatment of a
 * group answer through handle(), while refresh() starts the request that leads there.
 */
#pragma once

#include "game/ui/common/pay/RechargeMall.h"
#include "game/ui/recharge/GroupSummary.h"
#include "game/ui/recharge/XUIRechargePanel.h"

// What the two malls share: one layout, with the products beside a summary of the group purchase.
class XUIRechargeMallPanel : public XUIRechargePanel, public RechargeMall {
    XL_CLASS(XUIRechargeMallPanel, XUIRechargePanel)

    void viewDidLoad() override;
    void refresh() override;

    XL_NODE(XLLabelTTF, LabelDescript)
    XL_HANDLER(buttonShopClicked)
    XL_HANDLER(buttonVipClicked)

    // The marks of the offer for new players
    XL_NODE(XLLabelTTF, LabelNewRecharge1)
    XL_NODE(XLLabelTTF, LabelNewRecharge2)
    XL_NODE(XLGraph, BtnNewRecharge1)
    XL_NODE(XLGraph, BtnNewRecharge2)

    // The group purchase
    XL_NODE(XLLabelTTF, LabelGroupBuyRecharge)
    XL_NODE(XLLabelTTF, LabelLeftTime)
    XL_NODE(XLLabelTTF, LabelCreate)
    XL_NODE(XLLabelTTF, LabelNextStart)
    XL_NODE(XLLabelTTF, LabelMyGroup1)
    XL_NODE(XLLabelTTF, LabelMyGroup2)
    XL_NODE(XLLabelTTF, LabelMyGroup3)
    XL_NODE(XLLabelTTF, LabelMyGroup4)
    XL_NODE(XLLabelTTF, LabelMyGroup5)
    XL_NODE(XLLabelTTF, LabelNull)
    XL_NODE(XLLabelTTF, LabelGroupNum)
    XL_NODE(XLGraph, RedIcon)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    // The number is handed to the unit of each product cell; a mall without badges on its products
    // keeps this default.
    virtual int getBadgeKind() const { return 0; }
    void showTotal();
    void showOfferMarks(bool isXuanbiDoubled, bool isGoldGiven);

    GroupSummary getSummaryLines() const;
    // By default the answer goes straight to the labels; an override that wants them filled this
    // way must call this one.
    virtual void handle(const XCAsObject& summary) { getSummaryLines().show(summary); }
    // Judged by the group id in the profile, where an empty id means no group, and not by the last
    // summary received.
    bool isInGroup() const;
};
