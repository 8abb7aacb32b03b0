// The package's button that buys and sells.
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/shop/XCShopEquip.h"
#include "game/model/view/QualityColor.h"
#include "game/model/view/XPItem.h"
#include "game/request/XActionDefault.h"
#include "game/request/equipment/EquipmentRequests.h"
#include "game/ui/package/XUIPackageController.h"
#include "game/world/XWorld.h"
#include "game/world/popup/XNodeConfirm.h"
#include "xlib/text/XLLocal.h"

// "是否出售", the name in the colour of its quality, and "?", in one line.
static void askAbout(const std::string& name, const std::string& quality, float fontSize, const XLDialogHandler& handler) {
    XNodeConfirm* question = XNodeConfirm::create();
    Node* notify = XWorld::sharedWorld()->getCurNotify();
    // Without the dialog or a place to put it there is no question, and so no sale.
    if (!question || !notify) return;
    XLLabelTTF* before = XLLabelTTF::create(XLLocal::localized("是否出售"), fontSize);
    XLLabelTTF* named = XLLabelTTF::create(name, fontSize);
    XLLabelTTF* after = XLLabelTTF::create("?", fontSize);
    named->setColor(qualityColor(quality));

    Node* container = question->getMessageContainer();
    const auto widthOf = [](const Node* node) { return node->getContentSize().width; };
    // In a container of 400, with 80 and 10 for the outer labels, the room is 310. A name of 100
    // starts the line at 85, the most allowed; one of 200 starts it at 55, which centres it. A
    // wider name than the room is fitted into it first, or the start would be negative.
    const float room = widthOf(container) - widthOf(before) - widthOf(after);
    if (widthOf(named) > room) named->fitInto({room, named->getContentSize().height});
    float x = std::min(85.0f, (room - widthOf(named)) / 2);
    for (XLLabelTTF* label : {before, named, after}) {
        // With this anchor x is the left edge of a label, so each one begins where the one before
        // it ends.
        label->setAnchorPoint(XL_LEFT_BOTTOM);
        label->setPosition(x, 45);
        container->addChild(label);
        x += widthOf(label);
    }
    question->setDelegate(handler);
    notify->addChild(question, 1);
}

Ref* XUIPackageController::getSellItem() const {
    // A find has no row in the table, so the trade goes by the record itself, wrapped in a new
    // model at each call.
    if (_shelf.tab == PackageTab::Search) return _itemSearched ? XPItem::createWithItem(_itemSearched) : nullptr;
    return _listedShelf == _shelf ? _table->getSelectedItem() : nullptr;
}

void XUIPackageController::buttonTradeClicked(Ref* sender) {
    Ref* entry = getSellItem();
    if (!entry) return;
    if (isBuying()) buy(entry, as<Node>(sender));
    else askToSell(entry);
}

void XUIPackageController::buy(Ref* entry, Node* button) {
    const XCGEquipDefinition* rules = XGlobalDefinition::sharedInstance()->getEquipDefinition();
    const auto* offer = as<XCShopEquip>(entry);
    auto* action = XActionDefault::create<XCREquipBuy>();
    // The type of the entry decides both id and currency, and the two have to agree: a gold offer
    // sends its own id, a silver one the id of its specification.
    action->request()->setEquipItemId(offer ? offer->getId() : as<XPItem>(entry)->getIItem()->getId());
    action->request()->setMoneyId(offer ? rules->getSaleTypeGold() : rules->getSaleTypeCoin());
    action->setWaitingText(XLLocal::localized("购买"));
    action->setPopUpLabel(XLLocal::localized("购买成功"), button, XL_HCENTER_VCENTER);
    // Goes out without a question and without a handler; the shelf and its list are not touched
    // here.
    action->send();
}

void XUIPackageController::askToSell(Ref* entry) {
    // The callbacks and entriesWithoutSold go by this entry and not by the selection, which may
    // have changed when he answers.
    _askedAbout = entry;  // the list may be filled anew under the question
    // The two kinds need callbacks of their own, because they keep the ids for the sale in
    // different places.
    if (auto* item = as<XPItem>(entry)) {
        const std::string quality = item->getIItem() ? item->getIItem()->getColor() : "";
        askAbout(item->getName(), quality, 20, {this, &XUIPackageController::sellEquipeCallBack});
    } else if (const auto* talent = as<XCAsObject>(entry)) {
        askAbout(talent->getPropertyStdStr("名字"), talent->getPropertyStdStr("颜色图片"), 30,
                 {this, &XUIPackageController::sellTalentCallBack});
    }
}

void XUIPackageController::sellEquipeCallBack(bool confirmed) {
    const auto* item = as<XPItem>(_askedAbout.get());
    // Refusing ends here without a request, and so does a model that has no owned record behind
    // it.
    if (confirmed && item && item->getPItem()) sell(item->getPItem()->getUid(), item->getPItem()->getItemId());
}

void XUIPackageController::sellTalentCallBack(bool confirmed) {
    const auto* talent = as<XCAsObject>(_askedAbout.get());
    if (confirmed && talent) sell(talent->getPropertyStdStr("uid"), talent->getPropertyStdStr("itemId"));
}

void XUIPackageController::sell(const std::string& uid, const std::string& itemId) {
    auto* action = XActionDefault::create<XCRItemSell>();
    action->request()->setPItemUid(uid);
    action->request()->setItemId(itemId);
    action->setWaitingText(XLLocal::localized("出售"));
    action->setPopUpLabel(XLLocal::localized("出售成功"), XWorld::sharedWorld()->getCurToolbar(), XL_HCENTER_VCENTER);
    action->setOnlyOnStage(this);
    action->send(this, &XUIPackageController::handleSell);
}

void XUIPackageController::handleSell() {
    // This tab has no list. The find stays on offer if some of its stack is left, which
    // refreshCallBack checks.
    if (_shelf.tab == PackageTab::Search) return refreshCallBack();
    // Nothing can be traded until showEntries has run again; for talents that means until the
    // answer comes.
    _listedShelf.reset();
    // Has to be set before the refresh, in which showEntries hides the button of a bag that the
    // sale has emptied.
    _hasSoldHere = true;
    refreshUI();
}
