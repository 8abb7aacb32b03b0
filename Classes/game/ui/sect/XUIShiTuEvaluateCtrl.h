#pragma once

#include "game/ui/common/list/RowMark.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// Graduation: the apprentice grades his master, and both get their rewards. Whether he may is for the server to say.
class XUIShiTuEvaluateCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIShiTuEvaluateCtrl, XLUIViewController, "shitu_evaluate")
    XL_NODE(XLNode, ItemContainer)
    XL_NODE(XLLabelTTF, LabelAdd)  // his own reward
    XL_HANDLER(buttonEnterClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handle(XActionDefault* answer);

    XLTableView* _gradeTable = nullptr;
    RowMark _choiceFrame;
    int _selectedRow = 0;
};
