/*
 * Turns the id of a specification into texts, a colour and an icon, and writes them into a layout.
 * The class of the specification decides whether it is read as an event or as a hero, and the icon
 * is added afterwards for either. An empty or unknown id, a wrong class or a wrong item ends as a
 * text for the reader, so callers get an outcome in each case and need no error path.
 */
#include "game/ui/common/event/EventOutcome.h"

#include "game/model/event/EventRecords.h"
#include "game/model/hero/HeroRecords.h"
#include "game/model/item/XCIItem.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/XModelInterface.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

static XCItemSpec* specOf(const std::string& id) { return XCItemSpecManager::sharedManager()->getItemForID(id); }

static std::string itemGainedBy(const XCIEvent& event) {
    const auto* item = as<XCIItem>(specOf(event.getPriceItem()));
    if (!item) return XLLocal::localized_f("错误物品(id=%s,event=%s)", event.getPriceItem().c_str(), event.getId().c_str());
    return XLLocal::localized("获得“") + item->getName() + XLLocal::localized("”");
}

static std::string resourceChangedBy(const XCIEvent& event) {
    const std::string& resource = event.getPriceType();
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    // The amount grows with the player's level, except for 元宝 and 民心: a value of 50 at level 12
    // gives "+600". Without a profile the factor is 1.
    const bool growsWithLevel = profile && resource != "元宝" && resource != "民心";
    // Widened before the multiplication, so that value times level cannot overflow an int.
    const long long amount = static_cast<long long>(event.getPriceValue()) * (growsWithLevel ? profile->getLevel() : 1);
    // A negative number brings its own sign, so only the plus has to be added.
    return resource + (event.getPriceValue() >= 0 ? "+" : "") + std::to_string(amount);
}

static EventOutcome outcomeOf(const XCIEvent& event) {
    static constexpr Color3B lossColor{0, 255, 0};
    if (event.getPriceType() == "物品") return {.dialog = event.getDialog(), .result = itemGainedBy(event)};
    EventOutcome outcome{.dialog = event.getDialog(), .result = resourceChangedBy(event)};
    if (event.getPriceValue() < 0) outcome.color = lossColor;
    return outcome;
}

static EventOutcome outcomeOf(const XCIHero& hero) {
    return {.dialog = hero.getDialog(),
            .result = XLLocal::localized("寻访到“") + hero.getName() + XLLocal::localized("”，成为你的在野武将")};
}

EventOutcome EventOutcome::of(const std::string& id) {
    if (!XLStringUtil::hasContent(id)) return {.dialog = "eventID empty."};
    XCItemSpec* spec = specOf(id);
    if (!spec) return {.dialog = "item not found. item ID = " + id};

    EventOutcome outcome{.dialog = "event not def"};
    if (const auto* event = as<XCIEvent>(spec)) outcome = outcomeOf(*event);
    else if (const auto* hero = as<XCIHero>(spec)) outcome = outcomeOf(*hero);
    // This also runs for a specification of any other class, whose dialog stays "event not def".
    if (XModelInterface* model = XModelInterface::createWithModel(spec)) outcome.icon = model->getIconTexture();
    return outcome;
}

void EventOutcome::showIn(XLNode* layout) const {
    enum Tag { Icon = 1, Dialog, Result };
    if (!layout) return;
    // The texts are set before the icon is looked at, because a layout without a place, or an
    // outcome without an icon, ends the method early.
    layout->tsetString(Dialog, dialog);
    layout->tsetString(Result, result, color);
    Node* place = layout->getChildByTag(Icon);
    if (!place || !icon) return;
    XLGraph* picture = XLGraph::createWithTexture(icon);
    picture->setAnchorPoint(XL_LEFT_BOTTOM);
    place->addChild(picture);
}
