#pragma once

#include "game/model/army/XCIArmy.h"
#include "game/model/view/XPHero.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

// Draws other troops for a hero, as often as the player likes, and shows them beside his own until he keeps or drops them.
class XUIHeroRebuiltController : public XUIPanelContoller {
    XL_PANEL(XUIHeroRebuiltController, XUIPanelContoller, "hero_panel_rebuilt")

    XL_VALUE(XPHero*, PHero)  // to be set before it is shown

    XL_NODE(XLMenuItem, ButtonRebuilt)
    XL_NODE(XLMenuItem, ButtonComfirm)
    XL_NODE(XLMenuItem, ButtonCancel)
    XL_NODE(XLLabelTTF, LabelRebuiltCount)
    XL_HANDLER(buttonRebuiltClicked)
    XL_HANDLER(buttonComfirmClicked)
    XL_HANDLER(buttonCancelClicked)

    void viewDidLoad() override;
    void refreshUI() override;

private:
    void profileChanged() override;
    const XCPHero* getRecord() const { return getPHero() ? getPHero()->getPHero() : nullptr; }
    XLNode* addCard(int placeTag, const std::string& title);
    static void refreshWithArmy(XLNode* card, const XCIArmy* army);
    void showOffer(bool shown);

    void startRebuiltActionConfirm(bool yes, int tag);
    void startRebuiltAction();
    void rebuiltActionSuccessed();
    void comfirmActionSuccessed();

    RefPtr<XLNode> _currentCard, _offerCard;
};
