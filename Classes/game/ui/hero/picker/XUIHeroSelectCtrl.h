#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/common/hero/HeroProjects.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XFormationList;
class XHeroSelectSidePanel;
class XNodeHeroSelectRightUpCtrl;

// The hero picker: the player's heroes by quality, of whom he sends one into a formation, to hunt, to the farm or into a mine.
// It opens on the formations.
//
//     picker->showByDefaultAnim();
//     picker->chooseProject(HeroProject::Hunting);
class XUIHeroSelectCtrl : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIHeroSelectCtrl, XUIPanelContoller, "hero_select", dimmed)
    using XUIPanelContoller::init;
    bool init() override;
    // It opens on this hero, if the player has him.
    bool init(const std::string& heroUid);

    XL_NODE(XLNode, ItemsLeftContainer)
    XL_NODE(XLNode, ItemsRightUpContainer)
    XL_NODE(XLNode, ItemsRightDownContainer)
    XL_NODE(XLMenuItem, ButtonUp)     // sends or recalls
    XL_NODE(XLMenuItem, ButtonJiegu)  // hires or dismisses
    XL_NODE(XLGraph, GraphEmployPrice)
    XL_NODE(XLLabelTTF, LabelEmployPrice)
    XL_HANDLER(buttonUpClicked)
    XL_HANDLER(buttonDismissClicked)
    XL_HANDLER(buttonTalentClicked)
    XL_HANDLER(buttonTabButtonClicked)

    // --- For other windows, once it is shown
    // Turns to his quality and selects him. Nothing happens for a hero whom the player does not have.
    void showHero(const std::string& uid);
    // As a tap on the project's card.
    void chooseProject(int index);
    // The highlighted one, or null.
    XPHero* getSelectedPHero() const { return as<XPHero>(_heroTable->getSelectedItem()); }
    int getProjectIndex() const { return _projectIndex; }

    // --- For the cards and the side panels
    // False for a project that the game does not have; the player is told so.
    bool switchToProject(int index);
    // Fills the list anew. The selected hero stays so, or else the first is selected.
    void refreshTableView();
    void updateDeployButton();
    void refreshButtons();

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void profileChanged() override;

    // --- The list and the details
    Array* getHeros(int colorTab) const;
    void showDetails(XPHero* hero);
    void refreshTalent();

    // --- The projects
    const HeroProject& project() const { return heroProjects[_projectIndex]; }
    bool suitsProject(XPHero* hero) const;
    bool worksInProject(XPHero* hero) const;
    void showSidePanel(Node* panel);
    XFormationList* formations() const;       // null in the other projects
    XHeroSelectSidePanel* workPanel() const;  // null in that of the formations
    void showButtonsFor(XPHero* hero);
    void showButtonsForNobody();
    void setDeployText(bool recalls);

    // --- Sending
    void deployInFormation();
    void sendToWork(XPHero* hero);
    void sendHunting(XPHero* hero);
    void sendFarming(XPHero* hero);
    void sendMining(XPHero* hero);
    void hunterChosen(const std::string& specId);
    template <class Request>
    auto* createAction();

    int _projectIndex = HeroProject::Formation, _colorTab = 0;
    std::string _firstHeroUid, _selectedHeroUid;
    // Children of the containers.
    XLTableView* _heroTable = nullptr;
    XNodeHeroSelectRightUpCtrl* _projectList = nullptr;
    WeakPtr<Node> _sidePanel;
};
