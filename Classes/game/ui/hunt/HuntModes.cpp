/*
 * Carries the player from a button for one of three modes to the hunting scene. One table holds
 * what differs between the modes, and both the price labels and startHunt() read it. startHunt()
 * asks the server, HuntCheck reads the answer, and then the hunt is either entered at once or
 * offered at its price by UITest_gameInfo, which calls enterHunt() itself. The multiple travels
 * through XUILogicManager and the archer through the stored settings, so startHunt() writes both
 * before the scene changes.
 */
#include "game/ui/hunt/HuntModes.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroPicker.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/hunt/UITest_gameInfo.h"
#include "game/world/XWorld.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

// Only the normal mode has different types for a free and a paid hunt, and only it has no gold
// price. The questions must keep their number of %d in step with that: gold and tokens, or tokens
// alone.
static constexpr HuntMode modes[] = {
    {.multiple = 1,
     .freeType = 0,
     .paidType = 4,
     .freeHuntsKey = "普通打猎免费次数",
     .getFreeHunts = &XCUserProfile::getHuntingFreeTime,
     .getGold = nullptr,
     .tip = "小提示:每日有数次免费机会使用此功能~",
     .question = "是否花费%d军令使用“一倍打猎”功能"},
    {.multiple = 2,
     .freeType = 1,
     .paidType = 1,
     .freeHuntsKey = "huntingDoubleFreeTime",
     .getFreeHunts = &XCUserProfile::getHuntingDoubleFreeTime,
     .getGold = &XCGUserProfileDefinition::getDoubleHuntingGold,
     .tip = "小提示:月卡,周卡或VIP6以上每日有数次免费机会使用此功能哦~",
     .question = "是否花费%d元宝和%d军令使用“双倍打猎”功能"},
    {.multiple = 3,
     .freeType = 2,
     .paidType = 2,
     .freeHuntsKey = "huntingTripleFreeTime",
     .getFreeHunts = &XCUserProfile::getHuntingTripleFreeTime,
     .getGold = &XCGUserProfileDefinition::getTripleHuntingGold,
     .tip = "小提示:VIP11以上每日有数次免费机会使用此功能~",
     .question = "是否花费%d元宝和%d军令使用“三倍打猎”功能"},
};

const HuntMode& HuntMode::of(int multiple) {
    const HuntMode* mode = std::ranges::find(modes, multiple, &HuntMode::multiple);
    // A multiple of 5, say, finds no row and falls back to the first.
    return mode == std::end(modes) ? modes[0] : *mode;
}

int HuntMode::freeHunts() const {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Without a profile no hunt counts as free, so the mode is treated as a paid one.
    return profile ? (profile->*getFreeHunts)() : 0;
}

// ---------------------------------------------------------------- prices

static void showPrice(const HuntMode& mode, XLLabelTTF* label, XLLabelTTF* tokensLabel) {
    const std::string tokens = XLLocal::localized_f("%d个军令", huntSettings().getNomalHuntingToken());
    const bool isFree = mode.freeHunts() >= 1;
    // The main label shows the first that applies: free hunts left, the gold price, or the tokens.
    // The normal mode has no gold price, so its tokens stand here and it passes no second label.
    label->setString(isFree         ? XLLocal::localized_f("免费%d次", mode.freeHunts())
                     : mode.getGold ? XLLocal::localized_f("%d元宝", (huntSettings().*mode.getGold)())
                                    : tokens);
    if (!tokensLabel) return;
    tokensLabel->setString(tokens);
    // A free hunt costs no tokens either, so their label is hidden, and comes back once the free
    // hunts are used up.
    tokensLabel->setVisible(!isFree);
}

void HuntPriceLabels::refresh() const {
    showPrice(HuntMode::of(1), normal, nullptr);
    showPrice(HuntMode::of(2), twofold, twofoldTokens);
    showPrice(HuntMode::of(3), threefold, threefoldTokens);
}

// ---------------------------------------------------------------- starting

HuntCheck::HuntCheck(const XActionDefault* answer) {
    const XCAsObject* data = answer->getData();
    // The message stays unset when the answer has none, which tellRefusal() tells apart from an
    // empty text.
    if (const char* text = data->getPropertyStr("message")) message = text;
    archerId = data->getPropertyStdStr("已选择打猎英雄Id");
}

void HuntCheck::tellClosed() { XLPostMessage(XLLocal::localized("活动还未开放 敬请期待~")); }

void HuntCheck::tellRefusal() const { message ? XLPostMessage(*message) : tellClosed(); }

void startHunt(int multiple, Node* page, std::function<void()> withoutArcher) {
    const HuntMode& mode = HuntMode::of(multiple);
    auto* action = XActionDefault::create<XCRHuntingGameCheck>();
    action->request()->setHuntingType(mode.freeHunts() >= 1 ? mode.freeType : mode.paidType);
    action->setOnlyOnStage(page);
    // The mode may be captured by reference, since it lies in the static table and outlives the
    // request.
    action->send(page, [&mode, withoutArcher = std::move(withoutArcher)](XActionDefault* answer) {
        const HuntCheck check(answer);
        // Only the normal mode shows the server's own message; the other two say that the hunt is
        // not open, whatever the reason.
        if (!check.isAllowed()) return mode.multiple == 1 ? check.tellRefusal() : HuntCheck::tellClosed();
        // An empty id is stored as well, which wipes the archer of an earlier hunt.
        storeArcher(check.archerId);
        if (check.archerId.empty()) return withoutArcher();
        // Here the server's count decides, not the profile's that chose the type of the request,
        // as the two may differ by now.
        if (answer->getData()->getPropertyInt(mode.freeHuntsKey) >= 1) return enterHunt(mode.multiple);
        XUILogicManager::sharedManger()->setHuntingGameMutiple(mode.multiple);
        UITest_gameInfo::create(mode.multiple)->showByDefaultAnim();
    });
}

void enterHunt(int multiple) {
    XUILogicManager::sharedManger()->setHuntingGameMutiple(multiple);
    XWorld::sharedWorld()->replaceScene(XSceneType::Hunting);
}

void storeArcher(const std::string& specId) {
    const XPHero* archer = specId.empty() ? nullptr : firstHeroWithStatus(HeroStatus::hunting);
    Settings::get().setText(XGameConfig::UD_KEY_GAMEIHEROID, specId);
    // The specification alone does not tell which of the player's heroes hunts, so the uid comes
    // from the first hero with the hunting status.
    Settings::get().setText(XGameConfig::UD_KEY_GAMEPHEROID, archer ? archer->getPHero()->getUid() : "");
    Settings::get().flush();
}

void openArcherPicker() { HeroPicker::openFor(HeroProject::Hunting); }
