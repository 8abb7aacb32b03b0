/*
 * Loads, stores, multiplies and adds the winnings of a hunt. One table pairs the four amounts with
 * their settings keys, and the loops run over it; the gem's id is text, so each method handles it
 * apart.
 */
#include "game/ui/hunt/HuntTotals.h"

#include "service/item/XCItemSpecManager.h"
#include "xlib/config/XGameConfig.h"

// A new amount is neither stored nor added until it has a row here.
static constexpr std::pair<int HuntTotals::*, const char*> amounts[] = {{&HuntTotals::grain, XGameConfig::UD_KEY_LIANGCAO},
                                                                        {&HuntTotals::tokens, XGameConfig::UD_KEY_JUNLING},
                                                                        {&HuntTotals::experience, XGameConfig::UD_KEY_JINGYAN},
                                                                        {&HuntTotals::exploits, XGameConfig::UD_KEY_ZHANGONG}};

HuntTotals HuntTotals::stored() {
    HuntTotals totals{.gemId = Settings::get().getText(XGameConfig::UD_KEY_INLAYID)};
    for (const auto& [amount, key] : amounts) totals.*amount = Settings::get().getInt(key);
    return totals;
}

void HuntTotals::store() const {
    for (const auto& [amount, key] : amounts) Settings::get().setInt(key, this->*amount);
    Settings::get().setText(XGameConfig::UD_KEY_INLAYID, gemId);
}

void HuntTotals::clear() {
    HuntTotals().store();
    // store() does not flush, so whoever needs the values on the disk must do it after the call,
    // as here.
    Settings::get().flush();
}

HuntTotals HuntTotals::times(int multiple) const {
    // The copy takes the gem along unmultiplied: 10 grain and a gem, times 3, give 30 grain and
    // the same gem.
    HuntTotals product = *this;
    for (const auto& [amount, key] : amounts) product.*amount *= multiple;
    return product;
}

HuntTotals& HuntTotals::operator+=(const HuntTotals& more) {
    for (const auto& [amount, key] : amounts) this->*amount += more.*amount;
    // There is room for one gem: a later one replaces it, and winnings without a gem leave it.
    if (!more.gemId.empty()) gemId = more.gemId;
    return *this;
}

std::string HuntTotals::gemName() const {
    const XCItemSpec* gem = gemId.empty() ? nullptr : XCItemSpecManager::sharedManager()->getItemForID(gemId);
    return gem ? gem->getName() : "";
}
