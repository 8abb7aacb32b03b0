/*
 * Shows the price and the gem of a pearl exchange, and hands the decision back to the panel that
 * opened it. setView has to run before a button is tapped, as it stores the opener whose request
 * sends the purchase.
 */
#include "game/ui/shop/activity/XUIPearlInlayCtrl.h"

#include "game/model/equipment/GemRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPearlInlayCtrl)

static bool ownsGem(const XCItemSpec* spec) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!spec || !profile) return false;
    for (Ref* item : *profile->getPInlayItems()->getSource()) {
        // Specs are compared by address, so any gem of the player's with this very spec will do.
        if (auto* gem = as<XCPInlayItem>(item); gem && gem->getItemSpec() == spec) return true;
    }
    return false;
}

void XUIPearlInlayCtrl::setView(const std::string& priceText, const std::string& materialId, XNodeGoodsDetailList* opener) {
    _opener = opener;
    getLabelPrice()->setString(priceText);
    const XCItemSpec* material = goodsSpec(materialId);
    const std::string name = material ? material->getName() : "";
    const bool isOwned = ownsGem(material);
    getLabelMaterial()->setString(isOwned ? name : XLLocal::localized_f("缺少“%s”", name.c_str()));
    getLabelMaterial()->setColor(isOwned ? Color3B{0, 255, 0} : Color3B{255, 0, 0});
    // Without the gem its name is shown in red as missing, and the placeholder picture stays.
    if (isOwned) setIconItem(XLNodeUtil::replacePlaceholder(getIconItem(), createGoodsPicture(materialId)));
}

void XUIPearlInlayCtrl::buttonYesClicked(Ref*) {
    // The opener is taken out before the call, so a second tap while the panel is closing sends
    // nothing.
    if (const auto opener = std::exchange(_opener, nullptr)) opener->request();
    hideByDefaultAnim();
}

void XUIPearlInlayCtrl::buttonNoClicked(Ref*) { hideByDefaultAnim(); }
