#pragma once

#include "game/ui/common/navigation/GoKeys.h"
#include "service/object/XCAsObject.h"
#include "xlib/panel/XLUIViewController.h"

class XActionDefault;
class XNodeActive2;

// The running activities on one page, the day's vitality on the other, and a way to the roulettes.
class XUIRewardActiveCtrlNew : public XLUIViewController {
    XL_PANEL(XUIRewardActiveCtrlNew, XLUIViewController, "reward_active_2", dimmed)
    using XLUIViewController::init;
    bool init() override;
    // With the answer to "SyncActivityAction".
    bool init(XCAsObject* answer);
    void viewDidLoad() override;
    void loadData(const Array* activities);

    XL_HANDLER(btnSwitchClick)
    XL_HANDLER(btnSwitchClickBox)

    // Follows the key and closes the window, if one is open: also for a feature that is locked, and for an unknown key.
    static void leaveFor(std::string goKey, GoFrom page);

private:
    void showPage(int index);
    void handleActiveS1(XActionDefault* action);

    RefPtr<XCAsObject> _answer;
    // Children of the layout.
    XNodeActive2* _activities = nullptr;
    Node* _vitality = nullptr;
};
