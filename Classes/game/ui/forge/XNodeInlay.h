#pragma once

#include "game/model/view/XPItem.h"
#include "game/ui/common/item/GemRemover.h"
#include "game/ui/forge/GemSprite.h"
#include "game/ui/forge/XNodeStrengthenBase.h"

#include <array>

// The forge's page on which gems are set into the five sockets of a piece of equipment, and taken out again.
class XNodeInlay : public XNodeStrengthenBase, public GemRemover {
    XL_LAYOUT(XNodeInlay, XNodeStrengthenBase, "strengthen_inlay")
    XL_NODE(Array, LabelsInlayItemDes)  // what the gem in each socket does
    XL_HANDLER(buttonInlayClicked)
    XL_HANDLER(layerInlayPositionClicked)

    using XNodeStrengthenBase::init;
    bool init() override;

    // Empties the socket that was tapped last.
    void removeInlay(bool useCard) override;

    Array* collectionItems(XCUserProfile* profile) override;
    void refreshRight() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    Array* getListedItems(bool isSorted) override;

private:
    static constexpr int socketCount = 5;

    // Of the selected piece. A socket whose gem is unknown is filled all the same.
    std::string getGemIdAt(int socket) const;
    XCIInlayItem* getInlayItemWithIndex(int socket) const;
    // Tells the player when it cannot.
    bool getCanInlay(const XPItem* gem) const;

    void refreshGem();
    void resetLabelsInlayItemDes(int socket, const XCIItem* gem);
    void setGemSpriteMoveBack();

    void askToRemove(int socket);
    void equipInlayCancelComfirm(bool confirmed, int socket);
    void sendRemoval(int socket, bool useCard);
    void equipInlayOrCancelActionSuccessed(int socket, const char* success);

    int _lastSocket = 0;
    RefPtr<XPInlayItem> _chosenGem;
    std::array<RefPtr<GemSprite>, socketCount> _pictures;
};
