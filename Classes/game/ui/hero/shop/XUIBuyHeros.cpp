/*
 * Shows the heroes for sale, filtered by a country and a colour. The two kinds of button each
 * store their tag and call refreshUI, which drops the open card and fills the table anew. A click
 * on a hero builds an XNodeHeroInfo card in the clip zone, and the buying happens there.
 */
#include "game/ui/hero/shop/XUIBuyHeros.h"

#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/list/DetailCard.h"
#include "game/ui/hero/shop/XNodeHeroInfo.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIBuyHeros)

// The tags of the buttons. A country's is one more than its number.
static constexpr int firstCountryTag = 1;
// The second value is compared with the colour text of the specification, so it must match that
// text exactly and must not be localized.
static constexpr std::pair<int, const char*> colourTags[] = {{11, "白"}, {22, "绿"}, {33, "黄"}, {44, "紫"}};

// XPHero, in the order of the specifications.
static Array* heroesForSale(int country, std::string_view colour) {
    Array* heroes = Array::create();
    // A missing group gives an empty list, not null, so the caller can pass the result on
    // unchecked.
    const Array* specs = XCItemSpecManager::sharedManager()->getItemsForGroupID("IHero");
    if (!specs) return heroes;
    for (Ref* spec : *specs) {
        const auto* hero = as<XCIHero>(spec);
        if (hero && hero->getCanBuy() == 1 && hero->getCountry() == country && hero->getColor() == colour)
            heroes->addObject(XPHero::create(spec));
    }
    return heroes;
}

bool XUIBuyHeros::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("英雄"));
    setCurTag(1);
    return true;
}

void XUIBuyHeros::viewDidLoad() {
    _table = XLTableView::createIn(getHerosContainer(), this, XLLocal::localized("暂无英雄"));
    refreshUI();
}

void XUIBuyHeros::refreshUI() {
    // The card belongs to a hero of the old list, so it goes before the table is refilled.
    getClipZone()->removeAllChildren();
    for (const auto& [tag, colour] : colourTags) {
        // Country tag 1 asks for country 0, and tag 2 for country 1. A colour tag that is not in
        // the table leaves the old list standing.
        if (tag == _colourTag) _table->setItems(heroesForSale(_countryTag - firstCountryTag, colour), true);
    }
}

void XUIBuyHeros::buttonCountryClicked(Ref* sender) {
    if (const auto* button = as<Node>(sender)) _countryTag = button->getTag();
    refreshUI();
}

void XUIBuyHeros::buttonColourClicked(Ref* sender) {
    if (const auto* button = as<Node>(sender)) _colourTag = button->getTag();
    refreshUI();
}

void XUIBuyHeros::btnCloseClicked(Ref*) { hideByDefaultAnim(); }

// The table exists only from viewDidLoad on; before that nobody is selected.
XPHero* XUIBuyHeros::getSelectedPHero() const { return _table ? as<XPHero>(_table->getSelectedItem()) : nullptr; }

void XUIBuyHeros::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellHero::create(cell->getItem()));
}

void XUIBuyHeros::tableViewCellClicked(XLTableView*, XLTableViewCell*) {
    XNodeHeroInfo* card = XNodeHeroInfo::create();
    if (!card) return;
    card->loadData(getSelectedPHero());
    slideCardIn(getClipZone(), card);
}
