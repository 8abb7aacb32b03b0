/*
 * Lists the gemless spare equipment of one part and quality, lets the player mark rows, and sends
 * the marked uids to the server in one request. The marks in _markedUids are the shared state: the
 * rows take their ticks from them, and so do the count and the select-all button. Choosing a part
 * or quality, like the answer to a sale, goes through refreshUI, which drops the marks and fills
 * the table again. Marking is refused while the player's silver is at its limit, so that check
 * stands before new marks are made.
 */
#include "game/ui/package/XUIPackageEquipSellController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/equipment/EquipmentRequests.h"
#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/list/DetailCard.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/package/PackageCards.h"
#include "game/ui/package/PackageEntries.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIPackageEquipSellController)

static constexpr int tickBoxPicture = 933, tickPicture = 932, markTag = 101;

// Expects a row's item to be an XPEquip with its equipment set; nothing is checked here.
static std::string uidOf(Ref* entry) { return as<XPEquip>(entry)->getPEquip()->getUid(); }

// Open slots may stand in the list as empty strings, so its length says nothing: two empty ids
// mean no gems, one empty and one filled id mean that there are some.
static bool holdsGems(const XCPEquip& piece) {
    return std::ranges::any_of(objectsOf<String>(piece.getInlayItems()), [](const String* id) { return !id->getText().empty(); });
}

static void tellOfTooMuchSilver() { XLPostMessage(XLLocal::localized("您的银币已经超过上限，请消耗部分银币后再进行出售！")); }

// Tells the player when there is none.
static bool checkRoomForSilver() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Reaching the limit already counts as full: with a limit of 1000, 999 passes and 1000 does
    // not. Without a profile the answer is no as well.
    if (profile && profile->getCoin() < XGlobalDefinition::sharedInstance()->getEquipDefinition()->getEquipRemoveMaxCoin())
        return true;
    tellOfTooMuchSilver();
    return false;
}

bool XUIPackageEquipSellController::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("装备批量出售"));
    return true;
}

void XUIPackageEquipSellController::viewDidLoad() {
    _table = XLTableView::createIn(getItemsContainer(), this, "暂无装备");
    _table->getLabelEmpty()->setFontSize(40);
    _table->setDefaultSelected(false);
    // A second tap on the same row has to arrive too, since tableViewCellClicked uses it to take
    // the mark off.
    _table->reselectOnClick = true;
    refreshUI();
    // The first piece gets its card but no mark. An empty list skips the silver check, and with it
    // the message.
    if (Ref* first = objectAt<Ref>(_table->getItems(), 0); first && checkRoomForSilver()) showCard(first);
}

void XUIPackageEquipSellController::refreshUI() {
    getClipZone()->removeAllChildren();
    getEmptyCard()->setVisible(true);
    // buttonSellClicked sends the marks without looking at the table, so one left over from the
    // former list would sell a piece that is no longer shown.
    _markedUids.clear();
    const auto isWanted = [this](const XCPEquip& piece, const XCIEquip& spec) {
        return !holdsGems(piece) && XPItem::findIndex(spec.getColor()) == _quality;
    };
    _table->setItems(spareEquipment(_part, isWanted), false);
    // Comes after setItems because areAllMarked compares the marks with the table's new items.
    showCount();
}

void XUIPackageEquipSellController::buttonEquipeClicked(Ref* sender) {
    _part = XUILogicManager::getTagFromObj(sender);
    refreshUI();
}

void XUIPackageEquipSellController::buttonColorClicked(Ref* sender) {
    _quality = XUILogicManager::getTagFromObj(sender);
    refreshUI();
}

void XUIPackageEquipSellController::showCard(Ref* entry) {
    getEmptyCard()->setVisible(false);
    slideCardIn(getClipZone(), XUIPackageEquipSellInfoController::create(as<XPEquip>(entry)));
}

void XUIPackageEquipSellController::showHelp(Ref* sender) {
    const std::string text = XLLocal::localized("1、作用：为了方便玩家快速清理出售背包中过多的装备") + "\n" +
                             XLLocal::localized("2、显示条件：未装备在武将身上、并且未镶嵌宝石的装备") + "\n" +
                             XLLocal::localized("3、操作方式：选中要出售的装备，然后点击一键出售按钮进行批量出售");
    XWq3TipNode::showm(sender, text, {450, 240}, 0, 0);
}

// ---------------------------------------------------------------- marking

bool XUIPackageEquipSellController::isMarked(const std::string& uid) const { return std::ranges::count(_markedUids, uid) > 0; }

// Comparing counts is enough, since a uid is added only when it is not marked yet and the marks
// are cleared whenever other items are listed. With an empty list 0 would equal 0, hence the first
// test.
bool XUIPackageEquipSellController::areAllMarked() const {
    return !_markedUids.empty() && std::ssize(_markedUids) == _table->getItems()->count();
}

void XUIPackageEquipSellController::showCount() {
    getLabelHas()->setString(XLLocal::localized_f("已选中%d件装备", static_cast<int>(_markedUids.size())));
    getButtonSelectAll()->setSelected(areAllMarked());
}

// Redraws the rows and keeps the marks, unlike refreshUI.
void XUIPackageEquipSellController::refresh() {
    showCount();
    _table->refreshUI();
}

void XUIPackageEquipSellController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellItem::create(cell->getItem()));
    if (!isMarked(uidOf(cell->getItem()))) return;
    XLGraph *box = commonPicture(tickBoxPicture), *tick = commonPicture(tickPicture);
    if (!box || !tick) return;
    // With both anchors in the corner, the tick's position counts from the corner of the box, one
    // point in and up.
    box->setAnchorPoint(XL_LEFT_BOTTOM);
    tick->setAnchorPoint(XL_LEFT_BOTTOM);
    tick->setPosition(1, 1);
    box->addChild(tick);
    cell->addChild(box, 1, markTag);
}

void XUIPackageEquipSellController::tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) {
    // Fetched before the refill, so that showCard at the end no longer depends on the cell.
    Ref* entry = cell->getItem();
    const std::string uid = uidOf(entry);
    // Unmarking needs no room for silver. A refused mark leaves before the count, the rows or the
    // card change.
    if (isMarked(uid)) std::erase(_markedUids, uid);
    else if (checkRoomForSilver()) _markedUids.push_back(uid);
    else return;
    showCount();
    // The next tap at this place is meant for the same piece.
    refillInPlace(table, table->getItems());
    showCard(entry);
}

void XUIPackageEquipSellController::buttonSelectAllClicked(Ref*) {
    // The early returns below leave the marks as they are, so the button must be set back to match
    // them first.
    showCount();  // the button has ticked itself
    if (_table->getItems()->empty()) return XLPostMessage(XLLocal::localized("装备列表为空，无法勾选"));
    if (!checkRoomForSilver()) return;
    if (areAllMarked()) {
        _markedUids.clear();
    } else {
        // Adds only what is missing: with 2 of 5 marked, three uids follow the two that are there.
        for (Ref* entry : *_table->getItems()) {
            if (!isMarked(uidOf(entry))) _markedUids.push_back(uidOf(entry));
        }
    }
    refresh();
}

// ---------------------------------------------------------------- selling

void XUIPackageEquipSellController::buttonSellClicked(Ref*) {
    if (_markedUids.empty()) return XLPostMessage(XLLocal::localized("您还未选中装备，无法出售！"));
    std::string uids;
    // Each uid is followed by the separator, the last one too: a and b become a@b@.
    for (const std::string& uid : _markedUids) uids += uid + '@';
    auto* action = XActionDefault::create<XCREquipOnekeySell>();
    action->request()->setEquipUids(uids);
    action->setOnlyOnStage(this);
    action->send(this, &XUIPackageEquipSellController::handleSell);
}

void XUIPackageEquipSellController::handleSell(XActionDefault* action) {
    constexpr int allSold = 1;
    const XCAsObject* answer = action->getData();
    // The number comes from the answer, not from the marks. If 3 of 5 were sold, the reward for 3
    // is shown, and a result other than 1 then adds the message about silver.
    if (const int sold = answer->getPropertyInt("num"); sold > 0)
        XWq3PopUpLabel::showReward(XLLocal::localized_f("成功出售%d件装备,获得%d银币", sold, answer->getPropertyInt("money")));
    if (answer->getPropertyInt("结果") != allSold) tellOfTooMuchSilver();
    // Runs whatever the result, as some pieces may be gone even when not all were sold.
    refreshUI();
}
