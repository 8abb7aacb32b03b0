/*
 * Looks a kind of cool-down up in one table, whose rows hold either a text or a function that
 * reads the counts of the day. The three public functions all go through idleOf, so a further kind
 * needs just a row here.
 */
#include "game/model/user/CoolDownIdle.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/model/workshop/WorkshopRecords.h"
#include "xlib/text/XLLocal.h"

namespace {

CoolDownUses taxes(const XCUserProfile& profile) { return {profile.getTaxesdTimes(), profile.getTaxesdMaxTimes()}; }

CoolDownUses harvests(const XCUserProfile& profile) { return {profile.getGainTimes(), profile.getAttrMaxGainTimes()}; }

// The limit comes from the workshop definition, while taxes and harvests find theirs in the
// profile.
CoolDownUses productions(const XCUserProfile& profile) {
    return {profile.getProductionGoodsTimes(),
            XGlobalDefinition::sharedInstance()->getWorkShopDefinition()->getProductionTimesMax()};
}

constexpr struct Idle {
    int kind;
    const char* text = nullptr;
    CoolDownUses (*uses)(const XCUserProfile&) = nullptr;
} idles[] = {
    {.kind = CoolDown::Taxes, .uses = taxes},
    {.kind = CoolDown::Harvest, .uses = harvests},
    {.kind = CoolDown::Production, .uses = productions},
    {.kind = CoolDown::Enhancing, .text = "可强化"},
    {.kind = CoolDown::Training, .text = "可升级"},
    {.kind = CoolDown::Battle, .text = "可战斗"},
    {.kind = CoolDown::FreeQueue, .text = "可建设"},
    {.kind = CoolDown::PaidQueue, .text = "可建设"},
    {.kind = CoolDown::VipQueue, .text = "可建设"},
};

// A kind without a row, such as Tower, gets neither text nor function: it counts as uncounted and
// its text is empty.
Idle idleOf(int kind) {
    const auto* found = std::ranges::find(idles, kind, &Idle::kind);
    return found == std::end(idles) ? Idle{.kind = kind} : *found;
}

}  // namespace

std::string idleTextOf(int kind) {
    const char* text = idleOf(kind).text;
    return text ? XLLocal::localized(text) : "";
}

bool isCounted(int kind) { return idleOf(kind).uses; }

// Both checks must precede the call: the profile is dereferenced, and an uncounted kind has a null
// function pointer.
CoolDownUses usesOf(int kind, const XCUserProfile* profile) {
    return profile && isCounted(kind) ? idleOf(kind).uses(*profile) : CoolDownUses();
}
