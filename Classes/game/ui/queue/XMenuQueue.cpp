/*
 * Shows some of the player's cool-downs in rows, at init and then once a second. The seven units
 * are made once; each refresh updates them all, sorts them and prints as many as there are title
 * labels. Units thus move between rows, while the nodes of a row stay where they are.
 */
#include "game/ui/queue/XMenuQueue.h"

#include "game/model/user/CoolDowns.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/queue/XUIQueueController.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XMenuQueue)

static void reverse(Array* nodes) {
    // Swaps pairs from both ends: five nodes need two swaps and the middle one stays. A null array
    // is left alone.
    for (int i = 0; nodes && i < nodes->count() / 2; ++i) nodes->exchangeObjectsAtIndexes(i, nodes->count() - 1 - i);
}

bool XMenuQueue::init() {
    if (!XLXUINode::init()) return false;
    // The layout hands them over from the bottom up.
    for (Array* nodes : {getLabelsTitle(), getLabelsCDTime(), getGraphsIcon()}) reverse(nodes);
    // Has to come before refresh, which walks through the units.
    fillUnits();
    schedule(&XMenuQueue::tick, 1);
    refresh();
    return true;
}

static constexpr int fixedRows = 2;  // battle and taxes

void XMenuQueue::fillUnits() {
    static constexpr int freeQueues = 2, paidQueues = 3;
    _units = Array::createWith(XMenuQueueUnit::create(CoolDown::Battle), XMenuQueueUnit::create(CoolDown::Taxes));
    for (int i = 0; i < freeQueues; ++i) _units->addObject(XMenuQueueUnit::create(CoolDown::FreeQueue, i));
    for (int i = 0; i < paidQueues; ++i) _units->addObject(XMenuQueueUnit::create(CoolDown::PaidQueue, i));
}

bool XMenuQueue::compareUnits(Ref* a, Ref* b) {
    // Tuples compare from left to right, and false sorts before true: owned queues first, then
    // unlocked ones, then the shortest rest. An unlocked queue with 50 seconds left therefore
    // comes before a locked one with 10.
    const auto rank = [](const XMenuQueueUnit* unit) { return std::tuple(!unit->getOpen(), unit->getLock(), unit->getRest()); };
    return rank(as<XMenuQueueUnit>(a)) < rank(as<XMenuQueueUnit>(b));
}

void XMenuQueue::refresh() {
    // The ranks are read from the clocks of the units, so all of them are updated before the sort.
    for (Ref* unit : *_units) as<XMenuQueueUnit>(unit)->updateData();
    XLArrayUtil::sort(_units, compareUnits, fixedRows);
    for (int row = 0; getLabelsTitle() && row < getLabelsTitle()->count(); ++row) showRow(row, _units->at<XMenuQueueUnit>(row));
}

void XMenuQueue::showRow(int row, const XMenuQueueUnit* unit) {
    auto *title = objectAt<XLLabelTTF>(getLabelsTitle(), row), *time = objectAt<XLLabelTTF>(getLabelsCDTime(), row);
    auto* icon = objectAt<XLGraph>(getGraphsIcon(), row);
    if (!title || !time || !icon) return;
    setAllVisible({title, time, icon}, unit);
    if (!unit) return;

    title->setString(unit->getTitle());
    title->setColor(unit->getColor());
    time->setString(unit->getDes());
    time->setColor(unit->getColor());
    if (!unit->getGraph()) return;
    copyPicture(icon, unit->getGraph());
    // The unit has scaled its picture to the size of the menu, so the row's icon takes over that
    // scale too.
    icon->setScale(unit->getGraph()->getScaleX());
}

void XMenuQueue::buttonQueueClicked(Ref*) { XUIQueueController::create()->showByDefaultAnim(); }
