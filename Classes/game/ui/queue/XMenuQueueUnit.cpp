/*
 * Ties one kind of cool-down to its title, picture and clock. A kind that is not in the table
 * makes init fail. The clock follows the profile's lock and end entries, and getDes chooses
 * between its time, the count of uses and the idle text.
 */
#include "game/ui/queue/XMenuQueueUnit.h"

#include "game/model/user/CoolDownIdle.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/text/XLLocal.h"

namespace {

constexpr struct Look {
    int kind;
    const char* title;
    int picture;
} looks[] = {
    {CoolDown::Taxes, "银币征收", 470},     {CoolDown::Harvest, "粮食收获", 468},    {CoolDown::Enhancing, "装备强化", 435},
    {CoolDown::Training, "武将升级", 436},  {CoolDown::Production, "作坊生产", 437}, {CoolDown::FreeQueue, "建筑队列", 473},
    {CoolDown::PaidQueue, "建筑队列", 473}, {CoolDown::Battle, "战斗冷却", 471},
};

constexpr float iconSize = 20;

}  // namespace

bool XMenuQueueUnit::init(int type, int index) {
    const Look* look = std::ranges::find(looks, type, &Look::kind);
    if (look == std::end(looks)) return false;
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    _type = type;
    _title = XLLocal::localized(look->title);
    _graph = commonPicture(look->picture);
    if (_graph) _graph->scaleToSize(iconSize, true);

    const CoolDown* coolDown = coolDownOfKind(type);
    _clock = XWq3LabelCDTime::create();
    // Only a kind with several queues keeps the index; for the others it is dropped, whatever the
    // caller gave.
    _clock->setBoolEndIndex(coolDown->lock, coolDown->end, coolDown->hasQueues() ? index : noIndex);
    updateData();
    return true;
}

std::string XMenuQueueUnit::getDes() const {
    // The lock goes first, so a locked kind shows its time even if it is counted. Once unlocked, a
    // counted kind shows its uses, even with time left.
    if (getLock()) return _clock->getString();
    if (isCounted(_type)) return usesOf(_type, _profile).getText();
    return getRest() > 0 ? _clock->getString() : idleTextOf(_type);
}
