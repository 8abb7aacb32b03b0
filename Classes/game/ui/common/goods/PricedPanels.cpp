/*
 * Builds the detail panels of the mall, with an init for each kind of goods around the same steps:
 * the base init, the details, the price. Equipment also stores its price outside the panel,
 * because two of its init methods are given none. The hero panel looks up whether the player has
 * the hero, and that flag decides both whether the price is visible and what the trade button
 * says.
 */
#include "game/ui/common/goods/PricedPanels.h"

#include "game/model/army/XCIArmy.h"
#include "game/model/shop/XCShopEquip.h"
#include "game/model/user/PerPlayer.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/picture/HeroHead.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeShopEquipeInfo)
XL_REGISTER(XNodeShopInlayInfo)
XL_REGISTER(XNodeShopShopGoodInfo)
XL_REGISTER(XNodeShopToolInfo)
XL_REGISTER(XNodeShopTalentInfo)
XL_REGISTER(XNodeShopHeroInfo)

static constexpr float longTextSize = 15;

// ---------------------------------------------------------------- equipment

namespace {
// Lives outside the panels, so that a later one can read what an earlier one stored. It is 0 until
// then.
struct LastPrice {
    double value = 0;
};
}  // namespace

bool XNodeShopEquipeInfo::init(XCIEquip* spec, double price, int currencyType) {
    constexpr int storyTag = 20;
    if (!XNodePricedInfo::init()) return false;
    // Must be stored before showFigures, which writes the price label from this value and would
    // otherwise show the price of an earlier panel. With a specification the label therefore ends
    // as the rounded, unshortened amount.
    perPlayer<LastPrice>()->value = price;
    showPrice(price, currencyType);
    if (!spec) return true;
    XPEquip* equip = XPEquip::create(spec);
    XLGraph* icon = equip->getIconGrah();
    addBestBadge(icon);
    showFigures(EquipFigures(*equip), icon, equip->getMainPropertyIcon());
    setTagNode(storyTag, spec->getDescription());
    return true;
}

bool XNodeShopEquipeInfo::init(XPEquip* equip) {
    if (!equip || !XNodePricedInfo::init()) return false;
    XLGraph* icon = equip->getIconGrah();
    // A piece gets the badge only if it has a record whose main random is 0. The panels for a
    // specification and for an offer add it without this test.
    if (equip->getPEquip() && equip->getPEquip()->getMainRandom() == 0) addBestBadge(icon);
    showFigures(EquipFigures(*equip), icon, equip->getMainPropertyIcon());
    return true;
}

bool XNodeShopEquipeInfo::init(XCShopEquip* offer) {
    if (!offer || !XNodePricedInfo::init()) return false;
    XLGraph* icon = XIconCreator::getDefault()->getGraph(offer->getIcon());
    // There is no XPEquip to ask here, so the frame is added by hand, and the picture of the main
    // property is found by the offer's part.
    addItemFrame(icon);
    addBestBadge(icon);
    showFigures(EquipFigures(*offer), icon, XPEquip::getMainSprIcon(offer->getPartId()));
    return true;
}

// Shared by the three init methods. It writes straight into the nodes of the layout, so the base
// init must have succeeded first.
void XNodeShopEquipeInfo::showFigures(const EquipFigures& figures, Node* icon, const Sprite* mainPicture) {
    showIcon(icon);
    copyPicture(getMainPropSprite(), mainPicture);
    figures.showIn(getXuiNode());
    getPrice()->setString(roundedText(perPlayer<LastPrice>()->value));
}

void XNodeShopEquipeInfo::strengthen(Ref*) {
    XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Strengthen, nullptr);
}

void XNodeShopEquipeInfo::jinglian(Ref*) { XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Refining, nullptr); }

// ---------------------------------------------------------------- gems, cards, tools and talents

bool XNodeShopInlayInfo::init(XCIInlayItem* spec, double price, int currencyType, const std::string& text) {
    if (!XNodePricedInfo::init()) return false;
    if (spec) showItem(*spec, XPItem::create(spec)->getIconGrah(), spec->getGrade());
    // Has to follow showItem, so that the text has the last word over the description. With any
    // other currency the text is ignored.
    if (currencyType == PearlCurrency && !text.empty()) setTagNode(descriptionTag, text);
    showPrice(price, currencyType);
    return true;
}

bool XNodeShopShopGoodInfo::init(XCIShopGood* spec, double price, int currencyType) {
    if (!XNodePricedInfo::init()) return false;
    if (spec) showItem(*spec, createGoodsPicture(spec->getId()), spec->getGrade());
    showPrice(price, currencyType);
    return true;
}

bool XNodeShopToolInfo::init(XCITool* spec, double price, int currencyType) {
    if (!XNodePricedInfo::init()) return false;
    if (spec) showItem(*spec, createGoodsPicture(spec->getId()), spec->getGrade());
    showPrice(price, currencyType);
    return true;
}

bool XNodeShopTalentInfo::init(XCAsObject* row, double price, int currencyType) {
    if (!XNodePricedInfo::init()) return false;
    // The plain terms are read here, while the price comes from the caller. A null row becomes an
    // empty one, so the panel is still built, with empty fields and the price.
    const GoodsRow talent(row);
    if (XLGraph* icon = createTalentPicture(talent)) {
        icon->setScale(talent.data->getPropertyInt("type") == greatTalentType ? 0.6f : 0.7f);
        showIcon(icon);
    }
    setTagNode(nameTag, talent.name);
    setTagNode(levelTag, talent.data->getPropertyStdStr("color"));
    getNumber()->setString(XLLocal::localized_f("%s个", talent.amount.c_str()));
    showScrollingText(getContainerContent(), talent.description, longTextSize);
    showPrice(price, currencyType);
    return true;
}

// ---------------------------------------------------------------- heroes

// The army that is his alone, or else the best of his vocation.
static std::string armyTextOf(const XCIHero& hero) {
    const Array* armies = XCItemSpecManager::sharedManager()->getItemsForGroupID("IArmy");
    if (!armies) return "";
    // Only a fallback: an exclusive army returns at once, wherever it stands in the list, while
    // this text waits for the end of the loop. If several armies fit, the last one stays.
    std::string common;
    for (Ref* each : *armies) {
        const auto* army = as<XCIArmy>(each);
        if (!army) continue;
        // The check for empty keeps an army that belongs to no hero from matching a hero without
        // an id.
        if (!army->getExclusive().empty() && army->getExclusive() == hero.getId()) return army->getName();
        // Tier 1 is worded as 三级, the third level, so the tier is not the number that the player
        // reads.
        if (army->getType() == hero.getVocation() && army->getTier() == 1)
            common = XLLocal::localized_f("三级%s", army->getType().c_str());
    }
    return common;
}

bool XNodeShopHeroInfo::init(XCIHero* spec, double price, int currencyType) {
    if (!XNodePricedInfo::init()) return false;
    if (spec) showHero(XPHero::create(spec));
    showPrice(price, currencyType);
    // ownsHero is false for a null specification, so such a panel keeps its price visible. The
    // flag must be set before captionTradeButton is called, which otherwise offers to buy a hero
    // the player has.
    _isOwned = ownsHero(spec);
    constexpr int priceCaptionTag = 20;
    // Comes after showPrice, so that ownership has the last word on whether these nodes are seen.
    setAllVisible({getPrice(), getIconPrice(), getXuiNode()->getChildByTag(priceCaptionTag)}, !_isOwned);
    return true;
}

// The hero must have a specification, as it is dereferenced at once; init calls this only when it
// has one to create him from.
void XNodeShopHeroInfo::showHero(XPHero* hero) {
    constexpr int headTag = 100;
    const XCIHero& spec = *hero->getIHero();
    showHeroHead(getXuiNode()->tgetXLGraph(headTag), hero);
    getItemName()->setString(hero->getName());
    getItemName()->setColor(hero->getColor());

    // Base figures are cut and not rounded: 87.9 shows as "87", where roundedText alone would give
    // "88".
    const auto whole = [](float value) { return roundedText(std::trunc(value)); };
    const auto growth = [](float value) { return XLLocal::text_f("%.1f", value); };
    int tag = 0;
    // The position in this list is the tag in the layout: command is 1 and its growth 2, up to the
    // army at 8 and the skill's name at 9. A text put in between moves all later ones to other
    // labels.
    for (const std::string& text : {whole(spec.getCommand()), growth(spec.getCommandGrow()), whole(spec.getForce()),
                                    growth(spec.getForceGrow()), whole(spec.getIntel()), growth(spec.getIntelGrow()),
                                    XLLocal::localized(spec.getVocation()), armyTextOf(spec), hero->getSkillName()})
        setTagNode(++tag, text);
    // The skill's name above comes from the hero himself, so it is shown even when no
    // specification is found here and the description is left out.
    if (const XCItemSpec* skill = goodsSpec(spec.getSkill()))
        showScrollingText(getContainerContent(), skill->getDescription(), longTextSize);
}

void XNodeShopHeroInfo::captionTradeButton(XLMenuItem* button) const {
    if (_isOwned) setTradeCaption(button, "已拥有", false);
    else offerToBuy(button);
}
