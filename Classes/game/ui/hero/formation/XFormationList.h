#pragma once

#include "game/ui/hero/formation/XFormationUnitManager.h"
#include "xlib/list/XLTableView.h"

// The player's formations with the texts and the grid of the selected one, and all that he can ask the server about it.
class XFormationList : public Ref, public XLTableViewDelegate {
public:
    // Of the host's layout.
    struct Nodes {
        Node *root, *container;
        XLLabelTTF *name, *description, *exploits;
    };
    // The host keeps it.
    static XFormationList* create(XFormationHost* host, const Nodes& nodes) { return make<XFormationList>(host, nodes); }
    bool init(XFormationHost* host, const Nodes& nodes);

    XLTableView* getTable() const { return _table; }
    XFormationUnitManager* getGrid() const { return _grid; }
    XPFormation* getSelectedFormation() const { return as<XPFormation>(_table->getSelectedItem()); }

    // Fills the list anew. The selected formation stays so; at first it is the enabled one.
    void refreshFormation();
    // Draws the grid, for the hero whom the host has selected.
    void refreshFormationHero() { _grid->refresh(getSelectedFormation(), _host->getSelectedPHero()); }

    // Each tells the player what he has yet to select. An answer that finds the list off stage changes nothing on it.
    void levelUp();
    void enable();
    // Places the selected hero on the selected position, or takes him off when he stands there.
    void deploy(std::function<void(bool succeeded)> answered);

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void refreshFormationInfo();
    XPFormation* requireFormation() const;
    template <class Request>
    auto* createAction(XPFormation* formation, const std::string& news);

    XFormationHost* _host = nullptr;
    Nodes _nodes{};
    XLTableView* _table = nullptr;  // a child of the container
    RefPtr<XFormationUnitManager> _grid;
};
