// The search for heroes on the page of recruiting.
#include "game/model/definition/XCGUserProfileDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/XCGHeroDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/event/MailedPearls.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/purchase/XUIBuyTokenCtrl.h"
#include "game/ui/hero/recruit/XNodeHeroRecruit.h"
#include "game/ui/hero/recruit/XUIHeroEventListController.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

// These numbers are also sent to the server through setTypeRecruit, so they cannot be renumbered
// here alone.
static constexpr int firstOffer = 1, secondOffer = 2;
static constexpr int markerPicture = 104;
// By the tags of their buttons.
static constexpr int (XCGHeroDefinition::*placeCodes[])() const = {&XCGHeroDefinition::getActiveTypeTalk,
                                                                   &XCGHeroDefinition::getActiveTypeWalk};

namespace {

// Nothing is cached: showOffers and startSearchYuanBaoRequest each build the offer anew from the
// definitions, so a changed price or currency counts from the next call.
struct SearchOffer {
    bool inTokens;  // else in gold
    int price, draws;

    static SearchOffer of(int number) {
        const XCGUserProfileDefinition* user = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
        const XCGHeroDefinition* hero = XGlobalDefinition::sharedInstance()->getHeroDefinition();
        // Each offer has its own currency flag, so one can be priced in tokens while the other is
        // in gold. Any number but firstOffer gives the second offer.
        if (number == firstOffer) {
            if (user->getIsSearchGoldOrToken()) return {true, hero->getHeroTokenRecruitNeed(), hero->getHeroTokenRecruitBout()};
            return {false, hero->getHeroGoldRecruitNeed(), hero->getHeroGoldRecruitBout()};
        }
        if (user->getIsSearchGoldOrTokenRight())
            return {true, hero->getHeroTokenRecruitNeedRight(), hero->getHeroTokenRecruitBoutRight()};
        return {false, hero->getHeroGoldRecruitNeedRight(), hero->getHeroGoldRecruitBoutRight()};
    }

    void show(XLLabelTTF* drawsLabel, XLLabelTTF* priceLabel, Node* goldIcon, Node* tokenIcon) const {
        drawsLabel->setString(XLLocal::localized_f("抽%d次", draws));
        priceLabel->setNumber(price);
        goldIcon->setVisible(!inTokens);
        tokenIcon->setVisible(inTokens);
    }

    // A player who cannot is shown where to get more.
    bool canBePaid() const {
        if (!inTokens) return XGamePayUtil::sharedUtil()->isGoldEnough(price, true);
        // Only the token branch opens a panel from here; the gold branch hands back the answer of
        // isGoldEnough as it is.
        if (XGamePayUtil::sharedUtil()->isTokenEnough(price, true)) return true;
        XUIBuyTokenCtrl::create()->showByDefaultAnim();
        return false;
    }
};

}  // namespace

// Runs from init and again on every profile change, since the currency flags come from the user's
// definition.
void XNodeHeroRecruit::showOffers() {
    SearchOffer::of(firstOffer).show(getL1(), getLabelName(), getIconGold(), getIconToken());
    SearchOffer::of(secondOffer).show(getL2(), getLabelName2(), getIconGold2(), getIconToken2());
}

// ---------------------------------------------------------------- the place

void XNodeHeroRecruit::buttonSearchItemClicked(Ref* sender) {
    const auto* button = as<Node>(sender);
    if (!button || button->getTag() == _searchPlace) return;
    // The tag doubles as the index into placeCodes, so the buttons in the layout need the tags 0
    // and 1. A click on the place already chosen changes nothing.
    _searchPlace = button->getTag();
    refreshSearchView();
}

void XNodeHeroRecruit::refreshSearchView() {
    const XLMenuItem* button = getXuiNode()->tgetXLMenuItem(_searchPlace, true);
    if (!button) return;
    // The marker is made once and then only moved. It takes the size of the first button it marks,
    // which suits buttons of equal size. If the picture cannot be had, the next call tries again.
    if (!_searchMarker) {
        _searchMarker = commonPicture(markerPicture);
        if (!_searchMarker) return;
        getXuiNode()->addChild(_searchMarker);
        _searchMarker->scaleToSize(button->getContentSize(), false);
    }
    // The marker is a child of the layout, so the button's centre is converted into the layout's
    // coordinates before it is used as a position.
    _searchMarker->setPosition(XLNodeUtil::convertPointToNodeSpace(button, getXuiNode(), XL_HCENTER_VCENTER));
}

// ---------------------------------------------------------------- the search

void XNodeHeroRecruit::buttonSearchYuanBaoClicked(Ref*) { startSearchYuanBaoRequest(firstOffer); }

void XNodeHeroRecruit::buttonSearchClicked(Ref*) { startSearchYuanBaoRequest(secondOffer); }

void XNodeHeroRecruit::startSearchYuanBaoRequest(int offer) {
    // Payment is checked before the place, so a player who is short sends nothing and does not
    // reach the message below.
    if (!SearchOffer::of(offer).canBePaid()) return;
    // Guards the index used below. With two entries in placeCodes, 0 and 1 pass, while -1 or 2
    // ends in the message.
    if (_searchPlace < 0 || _searchPlace >= std::ssize(placeCodes)) return XLPostMessage("m_searchTag value not found.");
    auto* action = XActionDefault::create<XCRHeroRecruit>();
    action->request()->setTypeRecruit(offer);
    // Calls the chosen getter on the hero definition: place 0 sends the value of
    // getActiveTypeTalk, place 1 that of getActiveTypeWalk.
    action->request()->setRecruitType(
        std::invoke(placeCodes[_searchPlace], XGlobalDefinition::sharedInstance()->getHeroDefinition()));
    action->request()->setIsGoldRecruit(true);  // a paid search, also when it is paid in tokens
    action->setOnlyOnStage(this);
    action->send(this, &XNodeHeroRecruit::searchYuanBaoRequestFinished);
}

void XNodeHeroRecruit::searchYuanBaoRequestFinished(XActionDefault* action) {
    const XCAsObject* data = action->getData();
    // The lists are refilled only when the answer names events. The pearls are handled either way,
    // so a search without events still reports them.
    if (const Array* events = data->getPropertyArray("eventIDs"); events && events->count() > 0) {
        std::vector<std::string> ids;
        for (Ref* id : *events) ids.push_back(asText(id));
        XUIHeroEventListController::showWithEvents(ids);
        recruitActionFinished();
    }
    tellOfMailedPearls(this, "累计寻访次数达标", data->getPropertyInt("pearl"));
}
