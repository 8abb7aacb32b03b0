// The player's own group: its members, its tier, and the reward at its end.
#pragma once

#include "game/request/XActionDefault.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XUIMyGroupBase : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIMyGroupBase, XLUIViewController, "shop_group_my")
    XL_NODE(XLNode, MemberContainer)
    XL_NODE(XLMenuItem, ButtonOut)
    XL_NODE(XLMenuItem, ButtonTi)  // removes a member
    XL_NODE(XLMenuItem, ButtonSet)
    XL_NODE(XLMenuItem, ButtonShow)  // hides the player's name, or shows it again
    XL_NODE(XLMenuItem, ButtonExp)
    XL_NODE(XLMenuItem, ButtonToken)
    XL_NODE(XLLabelTTF, LabelPassword)
    XL_NODE(XLLabelTTF, LabelGroup1)
    XL_NODE(XLLabelTTF, LabelGroup2)
    XL_NODE(XLLabelTTF, LabelGroup3)
    XL_NODE(XLLabelTTF, LabelGroup4)
    XL_NODE(XLLabelTTF, LabelMyNum)
    XL_NODE(XLLabelTTF, LabelMyName)
    XL_NODE(XLLabelTTF, LabelMyMoney)
    XL_NODE(XLLabelTTF, LabelExploits)
    XL_NODE(XLLabelTTF, LabelToken)
    XL_HANDLER(buttonSetClicked)
    XL_HANDLER(buttonShowClicked)
    XL_HANDLER(buttonOutClicked)
    XL_HANDLER(buttonTiClicked)
    XL_HANDLER(buttonExploitsClicked)
    XL_HANDLER(buttonTokenClicked)

    void viewDidLoad() override;
    // Asks for the group again.
    void refreshUI() override;
    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView*, XLTableViewCell* cell) override;

protected:
    struct Wording {
        const char *hideName, *askHideName, *askShowName, *askQuit;
    };
    virtual Wording getWording() const = 0;
    virtual XLUIViewController* createSettings() const = 0;
    // The creator has chosen a member, or the list has for him. Nobody chosen counts as the player.
    virtual void memberChosen(bool isPlayer) = 0;

    // The answer to refreshUI. That to a change of anonymity goes to showGroup alone.
    virtual void handles(const XCAsObject& answer) { showGroup(answer); }
    virtual void showGroup(const XCAsObject& answer);
    void quit(bool isForced);
    virtual void quitAnswered(const XCAsObject& answer);

private:
    void showReward(const XCAsObject* group);
    void showMembers(const XCAsObject& answer);
    void claim(int rewardType);
    void leaveGroup();
    void Confirm(bool yes);
    void ConfirmShow(bool yes);
    void ConfirmExploits(bool yes);
    void ConfirmToken(bool yes);

    RefPtr<XLTableView> _tableView;
    std::string _selectedMemberUid;
    bool _isCreator = false, _isAnonymous = false;
};

class XUIMyGroupController : public XUIMyGroupBase {
    XL_CLASS(XUIMyGroupController, XUIMyGroupBase)
    void viewDidLoad() override;

protected:
    Wording getWording() const override;
    XLUIViewController* createSettings() const override;
    void memberChosen(bool isPlayer) override;
};

// Here the server says, by the group's period, who may leave and who may be removed.
class XUINewMyGroupController : public XUIMyGroupBase {
    XL_CLASS(XUINewMyGroupController, XUIMyGroupBase)
    void viewDidLoad() override;

protected:
    Wording getWording() const override;
    XLUIViewController* createSettings() const override;
    void memberChosen(bool isPlayer) override;
    void handles(const XCAsObject& answer) override;
    void showGroup(const XCAsObject& answer) override;
    void quitAnswered(const XCAsObject& answer) override;

private:
    void Confirm1(bool yes);

    bool _canQuit = false, _canKick = false;
};
