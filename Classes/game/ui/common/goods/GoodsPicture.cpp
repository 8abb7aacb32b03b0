/*
 * Finds the picture for goods or a prize, and reads a prize out of its text. The kind is tried
 * first against a table of fixed pictures; after that the specification decides by its class, hero
 * before item. Talents take a path of their own, because their picture, quality and type come with
 * the row or the prize text.
 */
#include "game/ui/common/goods/GoodsPicture.h"

#include "game/model/item/XCIItem.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/picture/HeroHead.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

static constexpr struct FixedPicture {
    std::string_view kind;
    int picture;
} fixedPictures[] = {{"Gold", 424},     {"Coin", 420},     {"Crop", 434},  {"Token", 422},
                     {"Exploits", 421}, {"Package", 1169}, {"pearl", 1170}};

XLGraph* createGoodsPicture(std::string_view goods) {
    const std::string kind = goodsKindOf(goods);
    const auto* fixed = std::ranges::find(fixedPictures, kind, &FixedPicture::kind);
    // The kind alone is compared, so "Token" and "Token-1" share a picture and need no
    // specification.
    if (fixed != std::end(fixedPictures)) return commonPicture(fixed->picture);
    if (auto* hero = goodsSpec<XCIHero>(goods)) return createHeroHead(XPHero::create(hero));

    const auto* item = goodsSpec<XCIItem>(goods);
    if (!item || kind == "Talent") return nullptr;
    // A tool's icon text is itself the number of a common picture, so the icon creator is not
    // asked.
    if (kind == "Tool") return commonPicture(XLStringUtil::str2int(item->getIcon()));
    XLGraph* icon = XIconCreator::getDefault()->getGraph(item->getIcon());
    if (kind == "Equip") addBestBadge(icon);
    return icon;
}

XLGraph* createTalentPicture(int picture, std::string_view quality, int type) {
    XLGraph* icon = picture == -1 ? nullptr : commonPicture(picture);
    addTalentFrame(icon, quality, type);
    return icon;
}

XLGraph* createTalentPicture(const GoodsRow& row) {
    return createTalentPicture(row.data->getPropertyInt("icon"), row.data->getPropertyStdStr("color"),
                               row.data->getPropertyInt("type"));
}

// Each value is a position between the & signs, so the order must stay that of the prize text.
enum { idField, qualityField, pictureField, typeField, nameField };

// Members are initialised in the order of their declaration, so fields must stay declared before
// id, and id before kind. "Gold@500" gives the id and kind "Gold" and the count 500.
Prize::Prize(const std::string& text)
    : fields(XLStringUtil::split(textAt(text, '@', 0), '&')), id(textAt(fields, idField)), kind(goodsKindOf(id)) {
    // Read only when there is an @, so that a prize without one keeps the count of 1.
    if (text.find('@') != std::string::npos) count = intAt(text, '@', 1);
    if (kind == "Talent") name = textAt(fields, nameField);
    else if (const XCItemSpec* spec = goodsSpec(id)) name = spec->getName();
}

XLGraph* Prize::createPicture() const {
    if (kind != "Talent") return createGoodsPicture(id);
    return createTalentPicture(intAt(fields, pictureField), textAt(fields, qualityField), intAt(fields, typeField));
}

bool ownsHero(const XCIHero* spec) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!spec || !profile) return false;
    for (Ref* item : *profile->getPHeros()->getSource()) {
        auto* hero = as<XCPHero>(item);
        if (!hero) continue;
        const auto* kind = as<XCIHero>(hero->getItemSpec());
        // Either name is enough. The first test works even when the hero's own specification is
        // not at hand; the second needs it.
        if (hero->getName() == spec->getCnname() || (kind && kind->getName() == spec->getName())) return true;
    }
    return false;
}
