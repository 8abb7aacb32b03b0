/*
 * Finds what an action has added to a list, and puts the player's name into texts.
 */
#include "game/model/user/XUserUtil.h"

#include "game/model/user/XUserProfileManager.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

// Null on either side gives an empty array. An object that stands twice in now and not in old is
// added twice.
Array* XUserUtil::getDiffAdd(const Array* old, const Array* now) {
    Array* added = Array::create();
    if (!old || !now) return added;
    for (Ref* object : *now)
        if (!old->containsObject(object)) added->addObject(object);
    return added;
}

static std::string playerName() {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile ? profile->getName() : std::string();
}

static std::string fill(const std::string& text, const std::string& name) {
    // The mark itself goes through the translation, so a translated text must use the translated
    // mark.
    return XLStringUtil::replace(text, XLLocal::text("${我}"), name);
}

std::string XUserUtil::fillName(const std::string& text) { return fill(text, playerName()); }

// Only the name is escaped, so the text keeps its own markup.
std::string XUserUtil::fillNameInRichText(const std::string& text) { return fill(text, XLCoreTextParser::escape(playerName())); }
