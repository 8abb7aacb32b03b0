/*
 * Sets gems into the sockets of the selected equipment and takes them out again. A tap on a gem in
 * the list makes it _chosenGem and flies its picture to the socket of its type, but nothing is
 * sent until the inlay button is pressed. A tap on a socket asks to remove the gem that is set
 * there, or sends a merely chosen one back to the list. Both answers meet in
 * equipInlayOrCancelActionSuccessed, which drops the choice and redraws. Sockets count from 0, the
 * tags of their places from 1.
 */
#include "game/ui/forge/XNodeInlay.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/equipment/XCGGemDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/equipment/EquipmentRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeInlay)

static constexpr int firstSocketTag = 1, immunitySocket = 3, auxiliarySocket = 4, noSocket = -1;

// Null and items that are no inlay items give noSocket; being -1, it matches no index in
// refreshGem, so without a choice no socket is skipped.
static int socketOf(const XPItem* gem) {
    const auto* spec = gem ? as<XCIInlayItem>(gem->getIItem()) : nullptr;
    return spec ? gemHole(spec->getType()) : noSocket;
}

bool XNodeInlay::init() {
    if (!XNodeStrengthenBase::init()) return false;
    for (auto& picture : _pictures) picture = GemSprite::createIn(getXuiNode());
    return true;
}

// ---------------------------------------------------------------- the list

Array* XNodeInlay::collectionItems(XCUserProfile* profile) {
    Array* items = XNodeStrengthenBase::collectionItems(profile);
    items->addObjectsFromArray(XPItem::createWithItems(profile->getPInlayItems()));
    return items;
}

// The cards come first.
Array* XNodeInlay::getListedItems(bool isSorted) {
    Array* items = XPItem::createGaiMingKaItems(getProfile()->getPShopGoods());
    // Up to and including lastGuidedLevel the base is asked for an unsorted list, whatever the
    // caller wants.
    items->addObjectsFromArray(XNodeStrengthenBase::getListedItems(isSorted && getProfile()->getLevel() > lastGuidedLevel));
    return items;
}

void XNodeInlay::tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) {
    XNodeStrengthenBase::tableViewSetupCell(table, cell);
    // Only equipment can be selected. Taps on gems and cards come to
    // tableViewCellCannotSelectedClicked.
    cell->setCanSelected(as<XPEquip>(cell->getItem()));
}

void XNodeInlay::tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) {
    // The choice was made for the equipment selected before. Left in place, it would make
    // refreshGem skip its socket for the new one.
    _chosenGem = nullptr;
    XNodeStrengthenBase::tableViewCellClicked(table, cell);
}

// ---------------------------------------------------------------- the sockets

std::string XNodeInlay::getGemIdAt(int socket) const {
    // Gives an empty id when no equipment is selected or the socket has no entry; the callers take
    // that for a free socket.
    const XPEquip* equip = getSelectedEquip();
    const auto* id = equip ? objectAt<String>(equip->getPEquip()->getInlayItems(), socket) : nullptr;
    return id ? id->getText() : "";
}

XCIInlayItem* XNodeInlay::getInlayItemWithIndex(int socket) const {
    return as<XCIInlayItem>(XCItemSpecManager::sharedManager()->getItemForID(getGemIdAt(socket)));
}

void XNodeInlay::refreshRight() {
    XNodeStrengthenBase::refreshRight();
    refreshGem();
}

void XNodeInlay::refreshGem() {
    for (int socket = 0; socket < socketCount; ++socket) {
        if (socket == socketOf(_chosenGem)) continue;  // it may still be on its way
        XCIInlayItem* gem = getInlayItemWithIndex(socket);
        if (gem) _pictures[socket]->showAt(firstSocketTag + socket, XModelInterface::createWithModel(gem), gem->getGrade());
        else _pictures[socket]->hide();
        resetLabelsInlayItemDes(socket, gem);
    }
}

void XNodeInlay::resetLabelsInlayItemDes(int socket, const XCIItem* gem) {
    if (auto* label = objectAt<XLLabelTTF>(getLabelsInlayItemDes(), socket)) label->setString(gem ? gem->getDescription() : "");
}

void XNodeInlay::layerInlayPositionClicked(Ref* sender) {
    const auto* place = as<Node>(sender);
    if (!place || !getSelectedEquip()) return;
    // Tag 1 is socket 0. The socket is remembered because removeInlay is called later and is not
    // told which one is meant.
    _lastSocket = place->getTag() - firstSocketTag;
    // A gem already set comes first. On an empty socket, a chosen gem goes back if the socket is
    // its own or is 3 or higher: with a gem for socket 1, a tap on 1, 3 or 4 returns it, and a tap
    // on 2 does nothing.
    if (!getGemIdAt(_lastSocket).empty()) askToRemove(_lastSocket);
    else if (_chosenGem && (_lastSocket == socketOf(_chosenGem) || _lastSocket >= immunitySocket)) setGemSpriteMoveBack();
}

// ---------------------------------------------------------------- setting a gem

bool XNodeInlay::getCanInlay(const XPItem* gem) const {
    // A gem's type decides its one socket, so it fits only while that socket is free. A refusal is
    // told to the player here, and callers just stop.
    const bool fits = socketOf(gem) != noSocket && getGemIdAt(socketOf(gem)).empty();
    if (!fits) XLPostMessage(XLLocal::localized("无法镶嵌，同类型宝石只能镶嵌一个"));
    return fits;
}

void XNodeInlay::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    auto* gem = as<XPInlayItem>(cell->getItem());
    if (!gem) {
        XLPostMessage(XLLocal::localized("该物品不是宝石，无法镶嵌"));
        return;
    }
    if (!requireSelectedEquip() || !getCanInlay(gem)) return;
    _chosenGem = gem;
    // Clears away an earlier choice. If a gem for socket 0 was chosen and now one for socket 2 is,
    // socket 0 is drawn again as the equipment has it, while socket 2 is skipped and left to the
    // flight below.
    refreshGem();
    const int socket = socketOf(gem);
    resetLabelsInlayItemDes(socket, gem->getIItem());
    _pictures[socket]->flyOut(cell, firstSocketTag + socket);
}

void XNodeInlay::setGemSpriteMoveBack() {
    // Worked out while _chosenGem is still set; the choice is dropped last.
    const int socket = socketOf(_chosenGem);
    resetLabelsInlayItemDes(socket, nullptr);
    _pictures[socket]->flyBack(getTableView());
    _chosenGem = nullptr;
}

void XNodeInlay::buttonInlayClicked(Ref*) {
    const XPEquip* equip = requireSelectedEquip();
    if (!equip) return;
    if (!_chosenGem) {
        XLPostMessage(XLLocal::localized("请选择一个镶嵌宝石"));
        return;
    }
    // Asked again, since the socket may have been filled after the gem was chosen.
    if (!getCanInlay(_chosenGem)) return;
    const int socket = socketOf(_chosenGem);
    auto* action = XActionDefault::create<XCREquipInlay>();
    action->request()->setPItemUid(equip->getPEquip()->getUid());
    action->request()->setGemUid(_chosenGem->getPItem()->getUid());
    action->request()->setHoleIndex(socket);
    action->setOnlyOnStage(this);
    // The socket is captured by value, because _chosenGem may be another by the time the answer
    // comes.
    action->send(this, [this, socket] { equipInlayOrCancelActionSuccessed(socket, "镶嵌成功"); });
}

// ---------------------------------------------------------------- taking one out

void XNodeInlay::askToRemove(int socket) {
    // Sockets 0 to 2 go to a window that gets the gem's grade and this page; 3 and 4 are settled
    // by a plain question about gold.
    if (socket < immunitySocket) {
        const XCIInlayItem* gem = getInlayItemWithIndex(socket);
        XWindows::open("XUIRemoveInlayCtrl", gem ? gem->getGrade() : 0, this);
        return;
    }
    const XCGGemDefinition* prices = XGlobalDefinition::sharedInstance()->getGemDefinition();
    const int gold = socket == auxiliarySocket ? prices->getAuxiliaryInlayUninlayGold() : prices->getInlayItemUninlayGold();
    // The socket goes along with the question and comes back as the second argument of
    // equipInlayCancelComfirm, so a later tap cannot change which one is meant.
    XLPostConfirm(XLLocal::localized("是否拆除已镶嵌的宝石？") + "\n" + XLLocal::localized_f("（花费%d元宝不降级拆除）", gold),
                  {this, &XNodeInlay::equipInlayCancelComfirm}, socket);
}

void XNodeInlay::equipInlayCancelComfirm(bool confirmed, int socket) {
    // Gold was agreed to, so no card is used.
    if (confirmed) sendRemoval(socket, false);
}

void XNodeInlay::removeInlay(bool useCard) { sendRemoval(_lastSocket, useCard); }

void XNodeInlay::sendRemoval(int socket, bool useCard) {
    const XPEquip* equip = getSelectedEquip();
    // The selection may have gone while the question was open.
    if (!equip) return;
    auto* action = XActionDefault::create<XCREquipUninlay>();
    action->request()->setPItemUid(equip->getPEquip()->getUid());
    action->request()->setHoleIndex(socket);
    action->request()->setUseFreeDegrade(useCard);
    action->setOnlyOnStage(this);
    action->send(this, [this, socket] { equipInlayOrCancelActionSuccessed(socket, "拆除成功"); });
}

void XNodeInlay::equipInlayOrCancelActionSuccessed(int socket, const char* success) {
    const int tag = firstSocketTag + socket;
    // The first picture only serves to work out the place; all of them share one parent, so each
    // would give the same position.
    playEffect({.animation = "ui_texiao_xiangqian",
                .sound = "yx_xiangqian.mp3",
                .parent = getXuiNode(),
                .position = _pictures[0]->positionOf(tag)});
    XWq3PopUpLabel::rise(XLLocal::localized(success), getXuiNode()->getChildByTag(tag),
                         {socket == auxiliarySocket ? 0 : 0.5f, 0.5f});
    // Must come before refreshRight, or refreshGem would skip the socket of the chosen gem, the
    // very one that has just been filled.
    _chosenGem = nullptr;
    refreshTableView();
    refreshRight();
}
