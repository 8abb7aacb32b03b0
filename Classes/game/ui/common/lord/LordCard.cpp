/*
 * Fills a lord's card by writing into the tagged nodes of its layout. showOther reads the data of
 * an answer, and showSelf the player's own profile. showSelf adds nodes to the card and belongs to
 * its first filling; showSelfAnew only rewrites texts and can be repeated. The description field
 * reports back to this object when typing ends, and the new text is then sent to the server.
 */
#include "game/ui/common/lord/LordCard.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/lord/XUIKingBottom.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/ranking/FirstStrike.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

namespace {

constexpr const char* noDescription = "这个家伙很懒，什么也没留下";

std::string stock(int amount, int limit) {
    return XUILogicManager::getNumString(amount) + "/" + XUILogicManager::getNumString(limit);
}

void hideTagged(Node* card, LordCard::Tag tag) {
    if (Node* label = card->getChildByTag(tag)) label->setVisible(false);
}

// Adds a new head on each call and removes none, so a second call on the same card would stack
// another one over the first.
void showStateAndHead(XLNode* card, int status, int icon, Vec2 headPlace) {
    hideTagged(card, LordCard::Country);
    card->tsetString(LordCard::State, XUILogicManager::getStateName(status), XUILogicManager::getColor(status));
    XLGraph* head = XUILogicManager::getKingGraph(icon);
    head->setPosition(headPlace);
    card->addChild(head);
}

}  // namespace

LordCard::~LordCard() {
    // The field belongs to the layout and can outlive this object, so it must not keep a pointer
    // to it. The weak pointer is null if the field went first.
    if (_descriptionField) _descriptionField->setDelegate(nullptr);
}

void LordCard::showOther(XLNode* card, const XCAsObject& lord, Vec2 headPlace) {
    // Only the fallback is localized; a text from the answer is shown as it came. An empty text
    // that is present counts as given.
    const auto textOf = [&](const char* key, const char* fallback) {
        return lord.getPropertyStr(key) ? lord.getPropertyStdStr(key) : XLLocal::localized(fallback);
    };
    // With the format unchanged by localization, the name "Li" at level 30 gives "Li(30级)".
    card->tsetString(Name, XLLocal::localized_f("%s(%d级)", textOf("name", "无").c_str(), lord.getPropertyInt("level")));
    card->tsetString(Title, textOf("title", "无"));
    card->tsetString(Lord, textOf("lordName", "无"));
    card->tsetString(Description, textOf("description", noDescription));
    card->tsetString(Coin, stock(lord.getPropertyInt("coin"), lord.getPropertyInt("attrMaxCoin")));
    card->tsetString(Crop, stock(lord.getPropertyInt("crop"), lord.getPropertyInt("attrMaxCrop")));
    // The VIP addition matters only together with "first"; without that the label gets a plain
    // "0".
    if (Ref* first = lord.getProperty("first")) showFirstStrike(card, asFloat(first), lord.getPropertyInt("firstStrikeVipAdd"));
    else card->tsetString(FirstStrike, "0");
    showVipBadge(card, lord.getPropertyInt("玩家的vip状态"));
    showStateAndHead(card, asInt(lord.getProperty("status")), lord.getPropertyInt("icon"), headPlace);
}

void LordCard::showSelfAnew(XLNode* card, const XCUserProfile& profile, const char* nameFormat) {
    // Null for an id without a specification, and then the title reads as none.
    const XCItemSpec* title = XCItemSpecManager::sharedManager()->getItemForID(profile.getTitleId());
    card->tsetString(Name, XLLocal::localized_f(nameFormat, profile.getName().c_str(), profile.getLevel()));
    card->tsetString(Title, title ? title->getName() : XLLocal::localized("无"));
    card->tsetString(Lord, profile.getLordName().empty() ? XLLocal::localized("无") : profile.getLordName());
    card->tsetString(Coin, stock(profile.getCoin(), profile.getAttrMaxCoin()));
    card->tsetString(Crop, stock(profile.getCrop(), profile.getAttrMaxCrop()));
    card->tsetString(Soldiers, stock(profile.getSoldier(), profile.getSoldierMax()));
    card->tsetString(Prestige, XUILogicManager::getNumString(profile.getPrestige()));
    card->tsetString(Exploits, XUILogicManager::getNumString(profile.getExploits()));
    card->tsetString(Gold, XUILogicManager::getNumString(profile.getGold()));
}

void LordCard::showSelf(XLNode* card, const XCUserProfile& profile, const char* nameFormat) {
    showSelfAnew(card, profile, nameFormat);
    // The profile's PK value is the status here: it picks both the name and the colour of the
    // state, as "status" does in showOther.
    showStateAndHead(card, profile.getPkValue(), profile.getIcon(), usualHeadPlace);
    addDescriptionField(card, profile.getDescription());
    if (XUIKingBottom* fights = XUIKingBottom::create()) {
        // It joins the card before it asks, since its request is marked with setOnlyOnStage.
        card->addChild(fights);
        fights->askForRecords();
    }
}

void LordCard::addDescriptionField(XLNode* card, const std::string& description) {
    // The field replaces the plain label that showOther fills, so that label has to go or both
    // texts would be seen.
    hideTagged(card, Description);
    _descriptionField =
        XUILogicManager::getTextFieldFast(card->getChildByTag(DescriptionField), XLLocal::localized(noDescription), 20);
    if (!_descriptionField) return;
    // An empty description goes in as it is; the default text was handed over separately when the
    // field was made.
    _descriptionField->setString(description);
    _descriptionField->setDelegate(this);
}

bool LordCard::onTextFieldDetachWithIME(TextField* field) {
    // The keyboard also goes when he is led back to the cover.
    if (!isTypedTextAllowed(field) || !XUILogicManager::getUserFast()) return false;
    // The text goes out whenever typing ends and the checks pass; it is not compared here with the
    // description that was there before.
    auto* action = XActionDefault::create<XCRUpdateDescription>();
    action->request()->setDescription(field->getString());
    action->send();
    return false;
}
