/*
 * Looks up noble titles by id and composes the texts on what a title brings. Both describing
 * functions pass their opening text and hero format to one helper, which adds a line for the hero,
 * one for each item reward and one for the resources. A part that does not apply comes back empty
 * and is left out.
 */
#include "game/ui/office/Titles.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/item/XCIItem.h"
#include "game/model/world/XCGCountryDefinition.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

#include <algorithm>
#include <cctype>

// In the order of a title's userItems.
static constexpr const char* resourceFormats[] = {"粮草%s ", "军令%s ", "战功%s ", "元宝%s "};

static XCItemSpec* findSpec(const std::string& id) { return XCItemSpecManager::sharedManager()->getItemForID(id); }

XCITitle* findTitle(const std::string& id) { return as<XCITitle>(findSpec(id)); }

// Raises the number after the dash by one, so "Title-3" leads to "Title-4". Adding in long long
// keeps the largest int from overflowing.
XCITitle* findTitleAbove(const std::string& id) {
    const std::string rank = textAt(id, '-', 1);
    // The cast is needed because isdigit is undefined for negative values, which a char of a
    // multibyte text may have.
    if (rank.empty() || !std::isdigit(static_cast<unsigned char>(rank.front()))) return nullptr;
    return findTitle("Title-" + std::to_string(XLStringUtil::str2int(rank) + 1LL));
}

// Empty when the title brings him no hero.
static std::string heroLine(const char* format, const XCITitle& title, int country) {
    const XCGCountryDefinition* countries = XGlobalDefinition::sharedInstance()->getCountryDefinition();
    const int order[] = {countries->getCountryWei(), countries->getCountryShu(), countries->getCountryWu()};
    // The title's hero ids stand in this same order, so the country's place is also the index of
    // its hero, 1 for the second country. Any other country gets no line.
    const int* place = std::ranges::find(order, country);
    if (place == std::end(order)) return {};
    const XCItemSpec* hero = findSpec(textAt(title.getHeroId(), static_cast<int>(place - order)));
    return hero && !hero->getName().empty() ? XLLocal::localized_f(format, hero->getName().c_str()) : "";
}

// Of a reward such as "Equip-101_2".
static std::string itemLine(const std::string& reward) {
    // "Equip-101_2" splits into the id "Equip-101", the count "2" and the kind "Equip". Kinds
    // other than the two below give no line, even if the item exists.
    const std::string id = textAt(reward, '_', 0), count = textAt(reward, '_', 1), kind = textAt(id, '-', 0);
    const auto* item = as<XCIItem>(findSpec(id));
    if (!item || count.empty()) return {};
    if (kind == "Equip") return XLLocal::localized_f("获得装备“%s”%s件", item->getCnname().c_str(), count.c_str());
    if (kind == "InlayItem") return XLLocal::localized_f("%s %s个", item->getCnname().c_str(), count.c_str());
    return {};
}

static std::string resourcesLine(const XCITitle& title) {
    std::string line;
    for (int i = 0; i < std::ssize(resourceFormats); ++i) {
        // The index picks both the amount and its format: with the amounts 100, 0 and 5, only the
        // first and third formats are used.
        const std::string amount = textAt(title.getUserItems(), i);
        if (!amount.empty() && amount != "0") line += XLLocal::localized_f(resourceFormats[i], amount.c_str());
    }
    return line;
}

static std::string withRewards(std::string text, const char* heroFormat, const XCITitle& title, int country) {
    // A newline goes in only between two parts that are not empty, so neither a blank description
    // nor a skipped reward leaves an empty line.
    const auto addLine = [&text](const std::string& line) { text += text.empty() || line.empty() ? line : "\n" + line; };
    addLine(heroLine(heroFormat, title, country));
    if (const Array* items = title.getItemId()) {
        for (Ref* reward : *items) addLine(itemLine(asText(reward)));
    }
    addLine(resourcesLine(title));
    return text;
}

std::string describeTitle(const XCITitle& title, int country) {
    return withRewards(title.getDescription(), "可获得武将“%s”", title, country);
}

std::string describePromotion(const XCITitle& title, int country) {
    return withRewards(XLLocal::localized_f("官爵升至“%s”", title.getName().c_str()), "获得武将“%s”", title, country);
}
