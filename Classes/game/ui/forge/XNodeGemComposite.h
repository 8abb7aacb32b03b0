#pragma once

#include "game/model/view/XPItem.h"
#include "game/ui/forge/GemSprite.h"
#include "game/ui/forge/XNodeStrengthenBase.h"

// The forge's page on which equal gems are merged into a better one.
class XNodeGemComposite : public XNodeStrengthenBase {
    XL_LAYOUT(XNodeGemComposite, XNodeStrengthenBase, "strengthen_gemcomposite")
    XL_NODE(Array, LabelsGem)  // what the gems do: the material, the result, the material
    XL_HANDLER(buttonComposite)
    XL_HANDLER(layerInlayPositionClicked)

    using XNodeStrengthenBase::init;
    bool init() override;
    // Here it composes all that can be.
    void buttonAutoClicked(Ref* sender) override;

    Array* collectionItems(XCUserProfile* profile) override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void resetLabelsGem(XPItem* material = nullptr, XPItem* result = nullptr);
    void setMoveTo(XLTableViewCell* cell);
    void setMoveBack();
    void setMoveHide();
    void setMoveSuccessed(XPItem* result);

    void gemCompositeActionSuccessed(XActionDefault* action);
    void autoGemCompositeActionSuccessed();

    int _materialCount = 0;
    RefPtr<XPInlayItem> _chosenGem;
    std::vector<RefPtr<GemSprite>> _materials;
    RefPtr<GemSprite> _result;
};
