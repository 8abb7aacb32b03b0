#pragma once

#include "game/ui/window/PageContent.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// The window of a master and his apprentice: four pages, their chat below, and the way out of the sect.
class XUIShiTuInfoCtrl : public XLUIViewController, public XLTableViewDelegate, public TabHolder {
    XL_PANEL(XUIShiTuInfoCtrl, XLUIViewController, "shitu_info", dimmed)
    XL_NODE(XLNode, ShiMenContainer)
    XL_NODE(XLNode, ShiMenHelpContainer)
    XL_NODE(XLNode, ChatContainer)
    XL_NODE(XLMenuItem, ButtonOut)
    XL_NODE(XLMenuItem, ButtonInfo)
    XL_NODE(XLMenuItem, ButtonTip)
    XL_NODE(XLLabelTTF, LabelIntimacy)
    XL_NODE(XLLabelTTF, LabelFame)
    XL_NODE(XLLabelTTF, LabelAlive)
    XL_NODE(XLLabelTTF, LabelAdd)
    XL_NODE(XLMenuItem, ButtonShowHelp)
    XL_HANDLER(buttonCloseClicked)
    XL_HANDLER(buttonRefreshClicked)
    XL_HANDLER(showHelpClicked)
    XL_HANDLER(buttonIntimacyClickd)
    XL_HANDLER(buttonOutClicked)

    enum Page : int { Achievements, SignIn, CallsForHelp, PartnerCard };  // the tags of their buttons
    int currentTab = Achievements;
    int achievementCategory = 0;

    using XLUIViewController::init;
    bool init() override { return init(Achievements); }
    bool init(int page);
    void viewDidLoad() override;

    // Builds the page anew, and perhaps what stands below it. Answers for the former page are dropped.
    virtual void refreshUI(bool withChat);
    void refreshUI() override { refreshUI(true); }
    void lightTabOf(const Node* page, bool isLit) override;
    // Shows what the profile says of the pair.
    virtual void refresh();

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void aliveObserverNotif();
    void chuShiProObserverNotif();
    void outLightObserverNotif();
    void tipObserverNotif();
    void tipClicked(Ref* sender);

    void showAchievements();
    void askForCalls();
    void askForCard();
    void handle(XActionDefault* calls);
    void handleCheckS(XActionDefault* spy);
    void loadData(XActionDefault* info);
    void getDate(XActionDefault* intimacy);

    WeakPtr<XLTableView> _helpTable;
    WeakPtr<Node> _cardPage, _intimacyButton;
};
