#pragma once

#include "game/ui/common/talent/XNodeTalentLeftStrengCell.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XCPTalent;
class XUITalentMainCtrl;

// One talent and the three things that can be done with it. Each of its buttons closes it.
class XNodeTalentChangeUpShowCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XNodeTalentChangeUpShowCtrl, XLUIViewController, "talent_change_up_show")
    using XLUIViewController::init;
    bool init(XCAsObject* detail);

    // Asks the server about a talent and opens on the answer, so far to the right, unless the panel that asks has gone.
    static void request(Node* opener, const std::string& heroId, const std::string& talentUid, float shift);
    // Lets the panels show that a talent has been put into a hole.
    static void showFitted();

    XL_NODE(XLNode, Change)  // all that is seen of the window
    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLGraph, IconMain)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelMain)
    XL_NODE(XLMenuItem, ButtonReplace)
    XL_HANDLER(buttonReplaceClicked)
    XL_HANDLER(buttonGradeUpClicked)
    XL_HANDLER(buttonClearClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void showTexts();
    void showPictures();
    const char* getReplaceCaption() const;
    const Array* getHoles() const;
    // The one that it will be put into, or -1 when he has to choose.
    int getHoleFor(const XCPTalent* talent) const;
    void fit();
    void showTakenOut();
    // The main window goes on with the hero whom the server has named. Null when it has closed.
    XUITalentMainCtrl* handHeroToMain() const;

    RefPtr<XCAsObject> _detail;
    std::string _talentUid, _heroId;
    bool _isInstalled = false;
};

class XNodeTalentChangeUpCell : public XNodeTalentLeftStrengCell {
    XL_LAYOUT(XNodeTalentChangeUpCell, XNodeTalentLeftStrengCell, "talent_change_up_cell")

protected:
    float getBarLength() const override { return 9; }
};
