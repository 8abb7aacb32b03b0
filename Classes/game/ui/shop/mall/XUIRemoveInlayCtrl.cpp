/*
 * Lets the player choose how a gem is taken out: without a card, or with the card that suits its
 * grade. The window removes nothing itself. It hides and passes the choice to the opener, which it
 * has held since init. If the card is missing, it asks whether to go to the mall instead.
 */
#include "game/ui/shop/mall/XUIRemoveInlayCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/item/GemRemover.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "game/world/XWindows.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIRemoveInlayCtrl)
XL_WINDOW(XUIRemoveInlayCtrl, int, Node*)

static constexpr int lastPlainGrade = 8;
static constexpr struct Card {
    const char *id, *question;
} plainCard{"ShopGood-2", "普通宝石免降级卡张数为0，无法免降级拆除该宝石，是否进入商城购买"},
    seniorCard{"ShopGood-3", "高级宝石免降级卡张数为0，无法免降级拆除该宝石，是否进入商城购买"};

static bool owns(const Card& card) {
    // Without a profile no card counts as owned, which leads to the question.
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    return profile && std::ranges::any_of(objectsOf<XCOwnedItem>(profile->getPShopGoods()->getSource()),
                                          [&](const XCOwnedItem* good) { return good->getItemId() == card.id; });
}

bool XUIRemoveInlayCtrl::init(int grade, Node* opener) {
    _grade = grade;
    _opener = opener;
    return XLUIViewController::init();
}

void XUIRemoveInlayCtrl::btnClosedClick(Ref*) { hideByDefaultAnim(); }

void XUIRemoveInlayCtrl::btnCommonClick(Ref*) { remove(false); }

void XUIRemoveInlayCtrl::btnSpecialClick(Ref*) {
    // Grade 8 is the last to use the plain card, and grade 9 the first to use the senior one.
    const Card& card = _grade > lastPlainGrade ? seniorCard : plainCard;
    if (owns(card)) remove(true);
    else XLPostConfirm(card.question, {this, &XUIRemoveInlayCtrl::comfirm}, -1);
}

void XUIRemoveInlayCtrl::remove(bool useCard) {
    hideByDefaultAnim();
    // If the opener is no GemRemover, the window just closes and the gem stays.
    if (auto* remover = dynamic_cast<GemRemover*>(_opener.get())) remover->removeInlay(useCard);
}

void XUIRemoveInlayCtrl::comfirm(bool yes) {
    // After a no this window stays open, so the gem can still be taken out without a card.
    if (!yes) return;
    hideByDefaultAnim();
    // The mall takes the place of the opener's window. The cards are among the first goods of this tab.
    XLUIViewController* mall = XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::ShopMall, _opener);
    if (auto* tabs = as<XUIShopMallController>(mall)) tabs->selectTab(XUIShopMallController::resourcesTab);
}
