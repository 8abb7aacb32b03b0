/*
 * Lists the open activities and shows the chosen one beside them. loadData filters and sorts the
 * records for the table, and a click on a cell copies the record's name, reward button state, go
 * key and description into the page. The two buttons then work from what was copied, not from the
 * record. Taking a reward needs two requests in turn: the prize itself, then "SyncActivityAction",
 * whose answer goes through activitiesOf back into loadData.
 */
#include "game/ui/reward/XNodeActive2.h"

#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/reward/XUIRewardActiveCtrlNew.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeActive2)
XL_REGISTER(XNodeActiveCellItem)

bool XNodeActive2::init() {
    if (!XLXUINode::init()) return false;
    _table = XLTableView::createIn(getTabelViewContainer(), this, XLLocal::localized("暂无活动"));
    return true;
}

// ---------------------------------------------------------------- the list

const Array* XNodeActive2::activitiesOf(const XCAsObject* answer) { return rowsOf(answer, "活动列表", "活动"); }

// Sorts by ascending order value, compared as numbers, so that 2 comes before 10.
static bool compareActivety(Ref* a, Ref* b) {
    Ref *first = as<XCAsObject>(a)->getProperty("order"), *second = as<XCAsObject>(b)->getProperty("order");
    if (first && second) return asInt(first) < asInt(second);
    XLPostMessage("must have order");
    return false;
}

void XNodeActive2::loadData(const Array* activities) {
    Array* running = Array::create();
    for (XCAsObject* activity : objectsOf<XCAsObject>(activities)) {
        // Only the exact text "open" keeps an activity in the list.
        if (activity->getPropertyStdStr("open") == "open") running->addObject(activity);
    }
    XLArrayUtil::sort(running, compareActivety);
    // With nothing to choose, the name and both buttons would refer to no activity, so they are
    // hidden together.
    setAllVisible({getLabelAciName(), getBtnTake(), getBtnGo()}, !running->empty());
    // The description belongs to the activity chosen before, which may no longer be in the new
    // list.
    getContainerContent()->removeAllChildren();
    _table->setItems(running, true);
}

void XNodeActive2::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XNodeActiveCellItem::create(cell->getItem()));
}

bool XNodeActiveCellItem::init(Ref* activity) {
    static constexpr int selectedPicture = 233;
    const auto* record = as<XCAsObject>(activity);
    if (!record || !XLXUIRow::init()) return false;
    getLabelContent()->setString(record->getPropertyStdStr("name"));
    setSelectedNode(commonPicture(selectedPicture));
    return true;
}

// ---------------------------------------------------------------- the chosen one

void XNodeActive2::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    const auto* activity = as<XCAsObject>(cell->getItem());
    getLabelAciName()->setString(activity->getPropertyStdStr("name"));
    // Two separate properties steer the button: hasButton decides whether it is seen, showButton
    // whether it can be pressed. An activity can thus show a disabled button.
    getBtnTake()->setVisible(activity->getPropertyBool("hasButton"));
    getBtnTake()->setEnabled(activity->getPropertyBool("showButton"));
    const char* goKey = activity->getPropertyStr("redirect");
    // A record without a redirect gets noGoKey, which disables the go button below and which
    // leaveFor ignores.
    setGoStr(goKey ? goKey : std::string(noGoKey));
    getBtnGo()->setEnabled(getGoStr() != noGoKey);
    showScrollingText(getContainerContent(), activity->getPropertyStdStr("describe"), 20);
}

void XNodeActive2::btnTakeClick(Ref*) {
    // The label doubles as the key of the request, so its text has to remain exactly the
    // activity's name. Shortening or decorating it for display would send a different name.
    const std::string name = getLabelAciName()->getString();
    if (name.empty()) return;
    auto* action = XActionDefault::create<XCRActivityPrize>();
    action->request()->setActivityName(name);
    action->setPopUpAtts(nullptr);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeActive2::handleTakeS);
}

// Runs once the prize request is answered and fetches the list anew, so that the buttons follow
// the new state of the activities.
void XNodeActive2::handleTakeS() {
    XActionDefault* action = XActionDefault::create("SyncActivityAction");
    action->setOnlyOnStage(this);
    action->send(this, &XNodeActive2::handleTakeSFresh);
}

void XNodeActive2::handleTakeSFresh(XActionDefault* action) { loadData(activitiesOf(action->getData())); }

void XNodeActive2::btnGoClick(Ref*) { XUIRewardActiveCtrlNew::leaveFor(getGoStr(), GoFrom::Activity); }
