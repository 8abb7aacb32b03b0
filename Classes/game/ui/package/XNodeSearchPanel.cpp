/*
 * Lets the player choose a place and a searcher, shows the price and time of the search, and sends
 * the request. Both choices are numbers taken from the tags of the buttons, and a change of either
 * runs showTerms, which works out the terms from the formula definition. After the answer an
 * effect plays, and then the window gets what was found.
 */
#include "game/ui/package/XNodeSearchPanel.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/equipment/EquipmentRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/package/XUIPackageController.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeSearchPanel)

static constexpr int markerPicture = 104, firstSearcherTag = 10;
// He takes no time, and gold or tokens in the place of silver.
static constexpr int masterSearcher = 3;

static bool masterTakesTokens() {
    return XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getIsOpenTokenSearch();
}

std::string searchHelp(bool costsTokens) {
    return XLLocal::localized(costsTokens
                                  ? "装备搜寻是获得武将战马、头盔、盾牌、兵书的最好途径。选择一个地点和一个搜寻人即可搜寻，"
                                    "根据选择的地点和人物需要消耗时间和银币或军令。"
                                  : "装备搜寻是获得武将战马、头盔、盾牌、兵书的最好途径。选择一个地点和一个搜寻人即可搜寻，"
                                    "根据选择的地点和人物需要消耗时间和银币或元宝。");
}

// Without a button it only goes.
static void moveMarker(WeakPtr<Node>& marker, Node* button) {
    // The old marker goes before the new one is made, so a group of buttons does not show two.
    if (marker) marker->removeFromParent();
    marker = button ? commonPicture(markerPicture) : nullptr;
    if (!marker) return;
    marker->setPosition(XLNodeUtil::getPointCenter(button));
    // The button keeps the picture alive as its child; the member is only a weak pointer.
    button->addChild(marker.get());
}

bool XNodeSearchPanel::init(XUIPackageController* window) {
    if (!XNodeProfilePage::init()) return false;
    _window = window;
    getLabelCD()->startTimer("SearchEquipLocked", "SearchEquipCd");
    // Both taps are played here, so that the markers and the two numbers agree from the start. The
    // first one already runs showTerms, with _searcher still at its default of 0.
    btnClickPlace(getXuiNode()->tgetXLMenuItem(0, true));
    btnClickHead(getXuiNode()->tgetXLMenuItem(firstSearcherTag, true));
    return true;
}

void XNodeSearchPanel::refreshDefaultState() {
    // Only the markers go. _place and _searcher keep their numbers, and the terms shown stay those
    // of the last choice.
    moveMarker(_placeMarker, nullptr);
    moveMarker(_searcherMarker, nullptr);
    getBtnSearch()->setEnabled(false);
}

void XNodeSearchPanel::btnClickPlace(Ref* sender) {
    moveMarker(_placeMarker, as<Node>(sender));
    _place = XUILogicManager::getTagFromObj(sender);
    showTerms();
}

void XNodeSearchPanel::btnClickHead(Ref* sender) {
    moveMarker(_searcherMarker, as<Node>(sender));
    // Tag 13 gives 3, the master searcher.
    _searcher = XUILogicManager::getTagFromObj(sender) - firstSearcherTag;
    showTerms();
}

void XNodeSearchPanel::showTerms() {
    const XCGFormulaDefinition* terms = XGlobalDefinition::sharedInstance()->getFormulaDefinition();
    const bool isMaster = _searcher == masterSearcher, costsTokens = isMaster && masterTakesTokens();
    // Others cost the same at each place. The master's price in gold grows by a quarter of his
    // base with each place: a base of 40 gives 10 at place 0 and 30 at place 2. Multiplying before
    // dividing loses less: a base of 10 gives 7 at place 2, not 6.
    long long cost = intAt(terms->getSearchEquipMoney(), '@', _searcher);
    if (costsTokens) cost = intAt(terms->getSearchEquipMoneyToken(), '@', _place);
    else if (isMaster) cost = cost * (_place + 1) / 4;

    // A finger may already be on the button when the price changes under it. An unchanged price
    // leaves touches alone, which matters because profileChanged comes here too.
    if (const std::string text = std::to_string(cost); text != getSearchCostLabel()->getString()) {
        Touches::get().interruptAll();  // it has not seen this price
        getSearchCostLabel()->setString(text);
    }
    getSearchUseTimeLabel()->setTime(isMaster ? 0 : 60.0f * intAt(terms->getSearchEquipTime(), '@', _place));
    getIconCoin()->setVisible(!isMaster);
    getIconGold()->setVisible(isMaster && !costsTokens);
    getIconToken()->setVisible(costsTokens);
}

void XNodeSearchPanel::showSearchInfo(Ref* sender) { XWq3TipNode::show(sender, searchHelp(masterTakesTokens()), {331, 82}); }

void XNodeSearchPanel::btnSearchClick(Ref*) {
    // During the lock the window of the cooling time opens and no request goes out. Without a
    // profile the lock is not known, and the request is sent.
    if (const XCUserProfile* profile = XUILogicManager::getUserFast(); profile && profile->getSearchEquipLocked())
        return XUICoolingTimeController::create(CoolDown::EquipSearch)->showByDefaultAnim();

    auto* action = XActionDefault::create<XCREquipSearch>();
    action->request()->setAddressNum(_place);
    action->request()->setGuyNum(_searcher);
    action->setWaitingText(XLLocal::localized("搜寻"));
    action->setOnlyOnStage(this);
    action->send(this, &XNodeSearchPanel::handleEquipeSearch);
}

void XNodeSearchPanel::handleEquipeSearch(XActionDefault* action) {
    const Effect effect{
        .animation = "ui_texiao_souxun", .sound = "yx_souxun.mp3", .parent = this, .position = Vec2{279, 235}, .covers = true};
    // The array is held by a RefPtr, as the effect calls back later. The window is held weakly and
    // may be gone by then, hence the check.
    playEffect(effect, this, [this, found = RefPtr(action->getItemsAdd())] {
        if (_window) _window->showFound(found);
    });
}
