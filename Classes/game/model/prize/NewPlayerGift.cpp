/*
 * Picks this channel's gift address out of one setting, in which entries stand between | and each
 * reads channel@isOn@address.
 */
#include "game/model/prize/NewPlayerGift.h"

#include "game/model/definition/XCGPublicDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

std::string newPlayerGiftAddress() {
    enum { channel, isOn, address };
    const std::string entries = XGlobalDefinition::sharedInstance()->getPublicDefinition()->getNewHandAddress();
    for (const std::string& entry : XLStringUtil::split(entries, '|')) {
        // The address has index 2, so an entry with fewer than two @ has none and is passed over.
        if (std::ranges::count(entry, '@') < address) continue;
        if (textAt(entry, '@', channel) != XGameConfig::sharedConfig()->getChannel()) continue;
        // The first entry of the channel decides. Only the exact text false switches it off.
        return textAt(entry, '@', isOn) == "false" ? "" : textAt(entry, '@', address);
    }
    return "";
}
