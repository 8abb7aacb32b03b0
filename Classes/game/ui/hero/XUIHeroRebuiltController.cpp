/*
 * Lets a hero draw other troops and compare them with his own on two cards. A draw is free while
 * free times are left and otherwise needs a confirmed price; its success shows the offer card with
 * the buttons to keep or drop it. Both cards are filled from the hero's record, the offer from its
 * temporary army id. Keeping sends a second request and closes the window when that succeeds,
 * while dropping only closes it.
 */
#include "game/ui/hero/XUIHeroRebuiltController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/hero/TroopCard.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIHeroRebuiltController)

static constexpr int currentPlaceTag = 1, offerPlaceTag = 2;
// In a card.
static constexpr int titleTag = 1, nameTag = 2, descriptionTag = 9, figureTag = 10, markTag = 12;

static int freeRebuilds() {
    // Without a profile there are no free draws, so the player is asked to pay.
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile ? profile->getRebuiltFreeTimes() : 0;
}

namespace {
// An amount with its currency: tokens when the flag is set, gold otherwise. The question and the
// purse check both take it from rebuildPrice, so they go by the same rule.
struct Price {
    bool isInTokens = false;
    int amount = 0;
};
}  // namespace

static Price rebuildPrice() {
    const XCGHeroDefinition* rules = XGlobalDefinition::sharedInstance()->getHeroDefinition();
    if (rules->getHeroRebuiltHuoBi()) return {true, rules->getHeroRebuiltNeedToken()};
    return {false, rules->getHeroRebuiltNeedGold()};
}

// ---------------------------------------------------------------- the cards

void XUIHeroRebuiltController::viewDidLoad() {
    // Both cards must exist before showOffer, which hides one of them and refreshes both.
    _currentCard = addCard(currentPlaceTag, XLLocal::localized("现有兵种"));
    _offerCard = addCard(offerPlaceTag, XLLocal::localized("重修兵种"));
    showOffer(false);
}

XLNode* XUIHeroRebuiltController::addCard(int placeTag, const std::string& title) {
    XLNode* card = XLXUIReader::sharedReader()->createNodeFromName("hero_panel_rebuilt_unit");
    card->tsetString(titleTag, title);
    // The layout has to hold a node with this tag, as the result is used unchecked.
    getXuiNode()->getChildByTag(placeTag)->addChild(card);
    return card;
}

// The offer card and its two buttons appear and vanish together, so troops can be kept or dropped
// by button only while they are seen.
void XUIHeroRebuiltController::showOffer(bool shown) {
    _offerCard->setVisible(shown);
    getButtonComfirm()->setVisible(shown);
    getButtonCancel()->setVisible(shown);
    refreshUI();
}

void XUIHeroRebuiltController::refreshUI() {
    const XCPHero* hero = getRecord();
    // Without a record, both cards are shown with no army.
    refreshWithArmy(_currentCard, hero ? armyOfId(hero->getArmyId()) : nullptr);
    refreshWithArmy(_offerCard, hero ? armyOfId(hero->getArmyTempId()) : nullptr);
    profileChanged();
}

// The figures on the cards would begin anew.
void XUIHeroRebuiltController::profileChanged() { getLabelRebuiltCount()->setString(std::to_string(freeRebuilds())); }

void XUIHeroRebuiltController::refreshWithArmy(XLNode* card, const XCIArmy* army) {
    TroopCard{card, nameTag, card->getChildByTag(figureTag), card->getChildByTag(markTag)}.show(army);
    card->tsetString(descriptionTag, army ? army->getDescription() : "-");
}

// ---------------------------------------------------------------- drawing other troops

void XUIHeroRebuiltController::buttonRebuiltClicked(Ref*) {
    // Free draws are sent at once, without a question.
    if (freeRebuilds() > 0) return startRebuiltAction();
    const Price price = rebuildPrice();
    XLPostConfirm(price.isInTokens ? XLLocal::localized_f("重修次数已经用完，是否使用%d军令强制重修？", price.amount)
                                   : XLLocal::localized_f("重修次数已经用完，是否使用%d元宝强制重修？", price.amount),
                  {this, &XUIHeroRebuiltController::startRebuiltActionConfirm}, -1);
}

void XUIHeroRebuiltController::startRebuiltActionConfirm(bool yes, int) {
    if (!yes) return;
    // The price is worked out anew rather than carried over from the question, whose tag of -1 is
    // ignored here.
    const Price price = rebuildPrice();
    XGamePayUtil* purse = XGamePayUtil::sharedUtil();
    if (price.isInTokens ? purse->isTokenEnough(price.amount, true) : purse->isGoldEnough(price.amount, true))
        startRebuiltAction();
}

void XUIHeroRebuiltController::startRebuiltAction() {
    if (!getRecord()) return;
    auto* action = XActionDefault::create<XCRHeroRebuilt>();
    action->request()->setHeroUid(getRecord()->getUid());
    // The answer calls back into this window, so it is tied to the window being on stage.
    action->setOnlyOnStage(this);
    action->send(this, &XUIHeroRebuiltController::rebuiltActionSuccessed);
}

// Showing the offer also refreshes the cards, which brings in the newly drawn army. Further draws
// take the same way.
void XUIHeroRebuiltController::rebuiltActionSuccessed() { showOffer(true); }

// ---------------------------------------------------------------- keeping them

void XUIHeroRebuiltController::buttonComfirmClicked(Ref*) {
    if (!getRecord()) return;
    auto* action = XActionDefault::create<XCRHeroRebuiltUpdate>();
    action->request()->setHeroUid(getRecord()->getUid());
    // The message is put together before sending, while the temporary id still names the offer. If
    // no army has that id, the request goes out without a message.
    if (const XCIArmy* offer = armyOfId(getRecord()->getArmyTempId())) {
        // The army's name is escaped so that its characters are not read as text markup; the
        // hero's marked name is passed as it is.
        action->setPopUpLabel(XLLocal::localized_f("“%s”重修为“%s”", getPHero()->getMarkedName().c_str(),
                                                   XLCoreTextParser::escape(offer->getName()).c_str()),
                              nullptr, XL_HCENTER_VCENTER);
    }
    action->setOnlyOnStage(this);
    action->send(this, &XUIHeroRebuiltController::comfirmActionSuccessed);
}

void XUIHeroRebuiltController::comfirmActionSuccessed() {
    showOffer(false);
    hideByDefaultAnim();
}

// No request is sent, so the record keeps its temporary army id as far as this window is
// concerned.
void XUIHeroRebuiltController::buttonCancelClicked(Ref*) { hideByDefaultAnim(); }
