/*
 * Fills the timed reward panel with the daily online series. The table of kinds drives it: a row's
 * index is the amount's position in the prize text, the cell's kind and, plus one, the tag of its
 * place. getStage reports where the player stands, addCells works out the amounts to show, and
 * createTakeAction builds the request for a level.
 */
#include "game/ui/reward/XUIRewardOnlineNewCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/reward/Places.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIRewardOnlineNewCtrl)
XL_REGISTER(XNodeRewardOnlineNewCell)

static constexpr struct {
    int picture;
    const char* format;
    // Whether the amount in the prize text is meant per player level or as it stands.
    bool growsWithLevel;
} kinds[] = {{421, "战功 %d", true}, {434, "粮草 %d", true}, {425, "威望 %d", true}, {422, "军令 %d", false}};

bool XUIRewardOnlineNewCtrl::init() {
    if (!TimedRewardPanel::init()) return false;
    setTitle(XLLocal::localized("在线奖励"));
    return true;
}

TimedRewardPanel::Stage XUIRewardOnlineNewCtrl::getStage() const {
    // The player's level is part of the stage, so that two stages compare as different after a
    // level-up, when the amounts shown change too.
    return {XGlobalDefinition::sharedInstance()->getPrizeDefinition()->getEveryDayOnlineResourcePrizes(),
            getProfile()->getEveryDayOnlinePrizeLevel(), getProfile()->getEveryDayOnlinePrizeTime(),
            getProfile()->getEveryDayOnlinePrizeFinish(), getProfile()->getLevel()};
}

void XUIRewardOnlineNewCtrl::addCells(const std::string& amounts) {
    static constexpr int firstPlaceTag = 1;
    for (int kind = 0; kind < std::ssize(kinds); ++kind) {
        const long long amount = intAt(amounts, '@', kind);
        if (!amount) continue;
        // Multiplied as long long, because the product can exceed an int: 50,000,000 at level 60
        // is 3,000,000,000, which the next line caps at 2,147,483,647 for display.
        const long long total = kinds[kind].growsWithLevel ? amount * getProfile()->getLevel() : amount;
        const int shown = static_cast<int>(std::min<long long>(total, std::numeric_limits<int>::max()));
        // Places are fixed by kind, so kind 2 goes to tag 3 even when an earlier amount was zero
        // and left a gap.
        addAtPlace(getXuiNode(), XNodeRewardOnlineNewCell::create(kind, shown), firstPlaceTag + kind);
    }
}

XActionDefault* XUIRewardOnlineNewCtrl::createTakeAction(int level) const {
    auto* action = XActionDefault::create<XCREverydayOnlinePrize>();
    action->request()->setLevel(level);
    return action;
}

// The kind indexes the table unchecked and must be a valid row.
bool XNodeRewardOnlineNewCell::init(int kind, int amount) {
    return initWithPicture(commonPicture(kinds[kind].picture), XLLocal::localized_f(kinds[kind].format, amount));
}
