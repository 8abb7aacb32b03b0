/*
 * Gives the player's heroes as lists or singly, read from the current profile at each call.
 * heroRecords filters the raw records by whether they are hired, and the sorted lists wrap its
 * result in views and sort these. The other methods wrap the profile's heroes directly. Since the
 * views are made anew, two of them for the same hero are different objects and have to be compared
 * by uid.
 */
#include "game/ui/common/hero/HeroLists.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/XPItem.h"
#include "xlib/util/XLArrayUtil.h"

Array* heroRecords(bool hired) {
    Array* records = Array::create();
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile) return records;
    for (Ref* item : *profile->getPHeros()->getSource()) {
        const auto* hero = as<XCPHero>(item);
        // The item itself is added, because hero is a pointer to const.
        if (hero && hero->getIsEmploied() == hired) records->addObject(item);
    }
    return records;
}

static Array* sortedHeroes(bool hired) {
    Array* heroes = XModelInterface::createWithModels(heroRecords(hired));
    XLArrayUtil::sort(heroes, XPItem::sortEveryThingModelFunction);
    return heroes;
}

Array* sortedHiredHeroes() { return sortedHeroes(true); }

Array* sortedFreeHeroes() { return sortedHeroes(false); }

Array* ownedHeroes() {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile ? XModelInterface::createWithItemsCollection(profile->getPHeros()) : Array::create();
}

XPHero* ownedHero(const std::string& uid) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile ? XPHero::create(profile->getPHeros()->getItemByUID(uid)) : nullptr;
}

XPHero* firstHeroWithStatus(int status) {
    // Wraps all heroes to find one, and the profile's order decides among several.
    for (XPHero* hero : objectsOf<XPHero>(ownedHeroes())) {
        if (hero->getPHero()->getStatus() == status) return hero;
    }
    return nullptr;
}
