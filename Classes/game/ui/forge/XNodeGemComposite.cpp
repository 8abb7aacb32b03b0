/*
 * Merges equal gems into one, either for the gem that the player taps or for all at once. A tap on
 * a list cell sets _chosenGem and flies its pictures to the material places, and a tap on such a
 * place sends them back. The button asks the server, and a good answer draws the pictures into the
 * result. The choice, the pictures and the labels describe the same state, so a change to one has
 * to bring the others along. Both answers end by dropping the choice and refreshing the list.
 */
#include "game/ui/forge/XNodeGemComposite.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/equipment/EquipmentRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XNodeGemComposite)

static constexpr int firstMaterialTag = 1, resultTag = 4;

static const XCGGemDefinition* gemRules() { return XGlobalDefinition::sharedInstance()->getGemDefinition(); }

bool XNodeGemComposite::init() {
    if (!XNodeStrengthenBase::init()) return false;
    // Kept in full for the check of the gem's number. If five were needed, min(5, 4 - 1) would
    // give three pictures, but five gems would still be asked for.
    _materialCount = gemRules()->getGemMaterialNum();
    // More may be needed than there are places to show them on.
    for (int i = 0; i < std::min(_materialCount, resultTag - firstMaterialTag); ++i)
        _materials.push_back(GemSprite::createIn(getXuiNode()));
    _result = GemSprite::createIn(getXuiNode());
    resetLabelsGem();
    return true;
}

Array* XNodeGemComposite::collectionItems(XCUserProfile* profile) { return XPItem::createWithItems(profile->getPInlayItems()); }

void XNodeGemComposite::tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) {
    XNodeStrengthenBase::tableViewSetupCell(table, cell);
    // Gems are never selected as cells; their taps come to tableViewCellCannotSelectedClicked,
    // which keeps the choice in _chosenGem.
    cell->setCanSelected(false);
}

// A null gem, or one whose item is no inlay item, blanks its label, so a call without arguments
// clears all three. The material is written twice, on either side of the result.
void XNodeGemComposite::resetLabelsGem(XPItem* material, XPItem* result) {
    int index = 0;
    for (const XPItem* gem : {material, result, material}) {
        const auto* spec = gem ? as<XCIInlayItem>(gem->getIItem()) : nullptr;
        if (auto* label = objectAt<XLLabelTTF>(getLabelsGem(), index++)) label->setString(spec ? spec->getDescription() : "");
    }
}

// ---------------------------------------------------------------- choosing

void XNodeGemComposite::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    auto* gem = as<XPInlayItem>(cell->getItem());
    if (!gem) return;
    // One list entry must hold enough by itself: with three needed, a number of 2 is turned down
    // and 3 passes.
    if (gem->getPInlayItem()->getNumber() < _materialCount) {
        XLPostMessage(XLLocal::localized_f("宝石数量不足%d个", _materialCount));
        return;
    }
    // Set before the flight, because setMoveTo reads it for the labels.
    _chosenGem = gem;
    setMoveTo(cell);
}

void XNodeGemComposite::layerInlayPositionClicked(Ref* sender) {
    const auto* place = as<Node>(sender);
    // The result's place does not answer, and without a choice there is nothing to fly back.
    if (!place || place->getTag() == resultTag || !_chosenGem) return;
    _chosenGem = nullptr;
    setMoveBack();
}

void XNodeGemComposite::setMoveTo(XLTableViewCell* cell) {
    // This also stops the sequence that setMoveSuccessed may still have waiting, which would
    // otherwise write its labels over those of the new choice.
    _result->hide();
    int tag = firstMaterialTag;
    // The pictures all leave from the same cell, for tags 1, 2 and 3 in turn.
    for (GemSprite* each : _materials) each->flyOut(cell, tag++);
    resetLabelsGem(_chosenGem);
}

void XNodeGemComposite::setMoveBack() {
    _result->hide();
    for (GemSprite* each : _materials) each->flyBack(getTableView());
    resetLabelsGem();
}

void XNodeGemComposite::setMoveHide() {
    _result->hide();
    for (GemSprite* each : _materials) each->hide();
    resetLabelsGem();
}

// ---------------------------------------------------------------- composing one

void XNodeGemComposite::buttonComposite(Ref*) {
    if (!_chosenGem) {
        XLPostMessage(XLLocal::localized("请选择宝石"));
        return;
    }
    auto* action = XActionDefault::create<XCRGemComposite>();
    action->request()->setGemComActionType(gemRules()->getGemComActionTypeSingle());
    action->request()->setPItemUid(_chosenGem->getPItem()->getUid());
    // The answer works on this page's pictures and list, so it is tied to the page's being on
    // stage.
    action->setOnlyOnStage(this);
    action->send(this, &XNodeGemComposite::gemCompositeActionSuccessed);
}

void XNodeGemComposite::gemCompositeActionSuccessed(XActionDefault* action) {
    const std::string uid = action->getData()->getPropertyStdStr("gemComposite");
    // The answer carries only the uid, so the new gem is looked up in the profile, which must have
    // it by now. If nothing is found, the choice and the pictures stay as they were.
    XPItem* result = XPItem::createWithItem(getProfile()->getPInlayItems()->getItemByUID(uid));
    if (!result) {
        XLPostMessage(uid.empty() ? "uid == null?" : "pItem == null?");
        return;
    }
    setMoveSuccessed(result);
    _chosenGem = nullptr;
    refreshTableView();
}

void XNodeGemComposite::setMoveSuccessed(XPItem* result) {
    constexpr float growing = 0.05f;
    for (GemSprite* each : _materials) each->vanishInto(resultTag);
    // The player is told also when he goes on, or leaves, before the end.
    const float merging =
        playEffect({.animation = "ui_texiao_hecheng", .parent = getXuiNode(), .position = _result->positionOf(resultTag)},
                   XLRefrence::sharedRefrence()->getCurToolbar(), [place = WeakPtr(getXuiNode()->getChildByTag(resultTag))] {
                       // This may run after the page has gone, which is why the place is held
                       // weakly and the toolbar, not the page, is handed to playEffect.
                       XSoundEngine::playEffect("yx_hecheng.mp3");
                       XWq3PopUpLabel::rise(XLLocal::localized("合成成功"), place.get());
                   });

    // Comes before the scale and opacity below, because showAt sets them to 1 and 255.
    _result->showAt(resultTag, result, result->getPItem()->getLevel());
    _result->setScale(0.01f);
    _result->setOpacity(0);
    // The result stays unseen for the time that playEffect returned, then grows from 0.01 to full
    // size in 0.05 seconds. The RefPtr keeps the item alive until its label is written.
    _result->runAction(Sequence::create(Delay::create(merging),
                                        Call::create([this, result = RefPtr(result)] { resetLabelsGem(nullptr, result); }),
                                        Parallel::create(ScaleTo::create(growing, 1), FadeIn::create(growing))));
}

// ---------------------------------------------------------------- composing all

void XNodeGemComposite::buttonAutoClicked(Ref*) {
    auto* action = XActionDefault::create<XCRGemComposite>();
    // Unlike the single kind, this one names no gem.
    action->request()->setGemComActionType(gemRules()->getGemComActionTypeAll());
    action->setOnlyOnStage(this);
    action->send(this, &XNodeGemComposite::autoGemCompositeActionSuccessed);
}

void XNodeGemComposite::autoGemCompositeActionSuccessed() {
    setMoveHide();
    _chosenGem = nullptr;
    refreshTableView();
}
