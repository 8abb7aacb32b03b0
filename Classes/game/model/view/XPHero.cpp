/*
 * Shows a hero by joining his record with the specifications of his skill and with the player's
 * equipment.
 */
#include "game/model/view/XPHero.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/QualityColor.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

Color3B XPHero::getColor() { return getIHero() ? qualityColor(getIHero()->getColor()) : Color3B(); }

// No skill gives the word for none; a skill without a specification shows its id.
std::string XPHero::getSkillName() {
    std::string id = getIHero() ? getIHero()->getSkill() : "";
    if (id.empty()) return XLLocal::localized("无");
    XCItemSpec* skill = XCItemSpecManager::sharedManager()->getItemForID(id);
    return skill ? skill->getName() : id;
}

// The hero holds only the uid of each piece, which is looked up in the profile. An empty place, a
// hero without a record or no login gives null.
XModelInterface* XPHero::getPEquip(int index) {
    std::string uid = getPHero() ? textAt(getPHero()->getEquips(), index) : "";
    XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return uid.empty() || !profile ? nullptr : createWithModel(profile->getPEquips()->getItemByUID(uid));
}

XLGraph* XPHero::getBorderGraph80() {
    std::string quality = getIHero() ? getIHero()->getColor() : "";
    // Any other quality, an empty one included, gets picture 524.
    return commonPicture(quality == "绿" ? 557 : quality == "黄" ? 560 : quality == "紫" ? 664 : 524);
}

XLGraph* XPHero::getBorderGraphNormal58() { return commonPicture(526); }

XLGraph* XPHero::getBorderGraphNormal50() { return commonPicture(525); }
