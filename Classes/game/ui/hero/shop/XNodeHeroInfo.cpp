/*
 * Fills a card with one hero's picture, name, vocation, skill and price, and sells him. loadData
 * does this once; later profile changes go only through showOffer, which redoes the price and the
 * state of the button. A hero already owned and one just bought both end in showAsOwned.
 */
#include "game/ui/hero/shop/XNodeHeroInfo.h"

#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/picture/HeroHead.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeHeroInfo)

static constexpr int portraitTag = 100;
// Its heroes serve any lord.
static constexpr int neutralCountry = 3;

void XNodeHeroInfo::loadData(XPHero* hero) {
    setDataObj(hero);
    const XCIHero* spec = hero ? hero->getIHero() : nullptr;
    // The hero is stored before this return, so DataObj may be null or lack a specification. That
    // is why profileChanged and buttonTradeClicked check both again.
    if (!spec) return;
    showHeroHead(getXuiNode()->tgetXLGraph(portraitTag), hero);
    getItemName()->setString(spec->getCnname());
    getItemName()->setColor(hero->getColor());
    getItemVocation()->setString(spec->getVocation());
    if (const XCItemSpec* skill = XCItemSpecManager::sharedManager()->getItemForID(spec->getSkill())) {
        getItemSkill()->setString(skill->getName());
        getItemSkillDescript()->setString(skill->getDescription());
    }
    showOffer(*spec);
}

void XNodeHeroInfo::profileChanged() {
    if (getDataObj() && getDataObj()->getIHero()) showOffer(*getDataObj()->getIHero());
}

void XNodeHeroInfo::showOffer(const XCIHero& spec) {
    getItemPrice()->setNumber(spec.getPrice());
    const XCUserProfile* profile = getProfile();
    // A lord of country 1 gets the button for heroes of countries 1 and 3, but not for those of
    // country 2.
    getTradeButton()->setVisible(spec.getCountry() == profile->getCountry() || spec.getCountry() == neutralCountry);
    for (Ref* item : *profile->getPHeros()->getSource()) {
        const auto* owned = as<XCPHero>(item);
        // Ownership is matched by name, not by id.
        if (owned && owned->getName() == spec.getCnname()) showAsOwned();
    }
}

// Nothing here enables the button again, so a card cannot be reused for another hero.
void XNodeHeroInfo::showAsOwned() {
    getTradeButton()->setString(XLLocal::localized("已拥有"));
    getTradeButton()->setEnabled(false);
}

void XNodeHeroInfo::buttonTradeClicked(Ref*) {
    const XCIHero* spec = getDataObj() ? getDataObj()->getIHero() : nullptr;
    if (!spec) return;
    auto* action = XActionDefault::create<XCRBuyHero>();
    action->request()->setHeroId(spec->getId());
    // The name goes into rich text, so it is escaped to keep its characters from being read as
    // markup.
    action->setPopUpLabel(XLLocal::localized_f("武将“%s”已成功购买", XLCoreTextParser::escape(spec->getName()).c_str()), nullptr,
                          XL_HCENTER_VCENTER);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeHeroInfo::handleS);
}

void XNodeHeroInfo::handleS() { showAsOwned(); }
