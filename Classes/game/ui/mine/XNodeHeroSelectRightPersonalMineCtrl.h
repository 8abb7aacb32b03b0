#pragma once

#include "game/ui/common/hero/XHeroSelectSidePanel.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The hero picker's side panel for the private mines: a slot for each with its hero, and the figures of the one that was tapped.
class XNodeHeroSelectRightPersonalMineCtrl : public XHeroSelectSidePanel {
    XL_LAYOUT(XNodeHeroSelectRightPersonalMineCtrl, XHeroSelectSidePanel, "hero_select_right_down_personMine")
    XL_NODE(XLLabelTTF, LabelType)
    XL_NODE(XLLabelTTF, LabelTime)
    XL_NODE(XLLabelTTF, LabelReward)
    XL_NODE(XLLabelTTF, LabelExperience)
    XL_NODE(XLMenuItem, EnterMine)
    XL_NODE(XLGraph, SlotLight)  // behind the mine to which a hero would be sent
    XL_HANDLER(buttonClicked)    // a slot, tagged with the number of its mine
    XL_HANDLER(enterMineClicked)

    using XHeroSelectSidePanel::init;
    bool init() override;
    void refreshUI(const std::string& heroUid) override;
    bool isBack() const override;

    void selectFirst();

private:
    XLMenuItem* slotOf(int mineNumber) const;
    XCAsObject* selectedMine() const;  // null before the first answer
    void askForMines(const std::string& heroUid);
    void handleEnd(XActionDefault* answer);
    void showDetails(const XCAsObject& mine);
    void moveToSlot(Node* mark, int mineNumber);

    Node* _selectionFrame = nullptr;  // a child of the layout, around the mine whose figures are shown
    bool _firstAnswerPending = true;
};
