#pragma once

#include "game/ui/sect/XUIOldManDialog.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Offers to open the player's sect for a deposit.
class XUIOldManOpenController : public XUIOldManDialog {
    XL_PANEL(XUIOldManOpenController, XUIOldManDialog, "shitu_openShiMen", dimmed)
    XL_NODE(XLMenuItem, ButtonShowHelp)
    XL_NODE(XLLabelTTF, LabelAdd1)  // the offer
    XL_NODE(XLLabelTTF, LabelAdd2)  // what there is to be won
    XL_HANDLER(openShiTuClick)
    XL_HANDLER(showHelpClicked)
    XL_HANDLER(bottonCloseClicked)

    using XUIOldManDialog::init;
    bool init() override;
    void viewDidLoad() override;

protected:
    void profileChanged() override;

private:
    void loadData(XActionDefault* answer);
};
