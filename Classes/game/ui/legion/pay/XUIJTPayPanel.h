#pragma once

#include "game/ui/legion/pay/LegionPay.h"
#include "game/ui/window/XUIPanelContoller.h"

class XActionDefault;

// A window of the legion's pay. It asks for the pay when it opens.
class XUIJTPayPanel : public XUIPanelContoller {
    XL_CLASS(XUIJTPayPanel, XUIPanelContoller)
    void viewDidLoad() override { getDate(); }

    XL_HANDLER(listClick)
    XL_HANDLER(btnCloseClick)

protected:
    // Never comes when the server refuses.
    virtual void showPay(const LegionPay&) {}
    static void showRemark(Node* container, const std::string& remark);

private:
    void getDate();
    void refreshDate(XActionDefault* action);
};
