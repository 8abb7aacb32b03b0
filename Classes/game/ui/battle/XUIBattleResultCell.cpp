/*
 * Turns one reward entry into a picture with an amount and perhaps a bonus. loadData cuts the
 * entry into fields and lets the kind at its start choose between currency, item and talent, each
 * of which reads the remaining fields in its own way. An entry of an unknown kind sets neither
 * picture nor amount.
 */
#include "game/ui/battle/XUIBattleResultCell.h"

#include "game/model/item/XCIItem.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/talent/TalentPictures.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIBattleResultCell)

namespace {

constexpr struct Currency {
    std::string_view kind;
    int picture;
    bool hasBonus = false;
} currencies[] = {{"gold", 424}, {"coin", 420}, {"prestige", 425, true}, {"expolits", 421, true}, {"crop", 434}, {"pearl", 1170}};

constexpr std::string_view itemKinds[] = {"Equip", "InlayItem", "ShopGood", "Tool"};

// The icon of a tool is the number of a picture.
Node* itemPicture(const std::string& id, std::string_view kind) {
    const auto* item = as<XCIItem>(XCItemSpecManager::sharedManager()->getItemForID(id));
    if (!item) return nullptr;
    const std::string icon = item->getIcon();
    return kind == "Tool" ? commonPicture(XLStringUtil::str2int(icon)) : XIconCreator::getDefault()->getGraph(icon);
}

}  // namespace

void XUIBattleResultCell::loadData(const std::string& entry) {
    const std::vector<std::string> fields = XLStringUtil::split(entry, '_');
    // "Equip-3_1" gives the id "Equip-3", the kind "Equip" and the amount 1. The whole id is
    // needed to look up the item, the kind only to choose the branch.
    const std::string id = textAt(fields, 0), kind = textAt(id, '-', 0);
    // Hidden from the start; only a bonus above 0 shows it again.
    getLabel2()->setVisible(false);

    if (const Currency* currency = std::ranges::find(currencies, kind, &Currency::kind); currency != std::end(currencies)) {
        showReward(commonPicture(currency->picture), intAt(fields, 1));
        // "prestige_20_5" shows +20 and, beside it, +5↑.
        if (currency->hasBonus) showBonus(intAt(fields, 2));
    } else if (std::ranges::count(itemKinds, kind)) {
        showReward(itemPicture(id, kind), intAt(fields, 1));
    } else if (kind == "talent") {
        showTalent(fields);
    }
}

void XUIBattleResultCell::showReward(Node* picture, int amount) {
    // Written before the picture is checked, so an unknown item still shows its amount.
    getLabel1()->setString(XLLocal::localized_f("+%d", amount));
    if (!picture) return;
    const Size place = getIcon()->getContentSize();
    picture->setPosition(place.width / 2, place.height / 2);
    getIcon()->addChild(picture, -1);  // behind the frame
}

void XUIBattleResultCell::showBonus(int bonus) {
    if (bonus <= 0) return;
    getLabel2()->setString(XLLocal::localized_f("+%d↑", bonus));
    getLabel2()->setVisible(true);
}

void XUIBattleResultCell::showTalent(const std::vector<std::string>& fields) {
    // "talent_12_3_1_4" means picture 12, quality 3, type 1 and an amount of 4.
    getLabel1()->setString(XLLocal::localized_f("+%d", intAt(fields, 4)));
    XLGraph* picture = commonPicture(intAt(fields, 1));
    if (!picture) return;
    const int type = intAt(fields, 3);
    addTalentFrame(picture, textAt(fields, 2), type);
    // The great type is drawn a little smaller than the others.
    putTalentInto(getIcon(), picture, type == greatTalentType ? 0.5f : 0.55f);
}
