#pragma once

#include "game/request/XActionDefault.h"
#include "game/ui/forge/XNodeStrengthenItem.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"

// What the forge's pages have in common: a list of the player's things and, if the layout has a place for it, the selected piece
// of equipment. A page names its layout with XL_LAYOUT.
class XNodeStrengthenBase : public XNodeProfilePage, public XLTableViewDelegate {
    XL_CLASS(XNodeStrengthenBase, XNodeProfilePage)
    using XNodeProfilePage::init;
    bool init(const std::string& layoutName) override;

    XL_HANDLER(buttonAutoClicked)  // leaves the forge for the heroes' equipment
    XL_NODE(XLNode, ItemsContainer)
    XL_OPTIONAL_NODE(XLNode, ItemDesContainer)
    XL_OPTIONAL_NODE(XLLabelTTF, LabelTip)

    void onEnter() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

    // Draws all beside the list, for what is selected.
    virtual void refreshRight();
    // Lists the player's things anew. The selected piece stays so. When it has gone none is, since the buttons ask nothing.
    virtual void refreshTableView();
    // What is listed, before it is sorted: here the equipment that has holes for gems.
    virtual Array* collectionItems(XCUserProfile* profile);

    // Shown from the next refreshRight on.
    void setEquipChangeValue(int beatback, int crit, int decrease) { _change = {beatback, crit, decrease}; }
    void resetEquipChangeValue() { _change = {}; }
    // Over the picture of the selected piece.
    void addEffectToEquip(const std::string& animation, const std::string& sound);
    void startActionToEquip(XActionDefault* action);

protected:
    // Up to this level the guide points at places of the list, which therefore opens unsorted.
    static constexpr int lastGuidedLevel = 15;

    XLTableView* getTableView() const { return _table; }
    const RefiningChange& getEquipChange() const { return _change; }
    void profileChanged() override;
    // All of the list, in its order.
    virtual Array* getListedItems(bool isSorted);

    // Null when none is selected; the second one then asks the player to select one.
    XPEquip* getSelectedEquip() const;
    XPEquip* requireSelectedEquip() const;
    // Waits at the selected piece alone, so the player may turn to another one or leave meanwhile. Then the listener hears
    // nothing. Nothing is sent while an answer is out: it may change the price and the piece.
    void sendAtEquip(XActionDefault* action, std::function<void(XActionDefault*)> succeeded);
    bool isWaitingAtEquip() const;
    // Lets a text rise from the picture of the selected piece.
    void popLabelAtEquip(const std::string& text, bool isGrey = false);

private:
    void listItems(bool isSorted);

    RefPtr<XLTableView> _table;
    RefPtr<XNodeStrengthenItem> _description;
    WeakPtr<XActionDefault> _sentAtEquip;
    RefiningChange _change;
};
