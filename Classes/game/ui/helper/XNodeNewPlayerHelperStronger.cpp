/*
 * Shows a list of topics and, for the chosen one, two more lists whose entries are named by id in
 * the topic's record. A click on a topic runs refreshTableView, which looks the ids up in
 * XCItemSpecManager and refills both lists. Each list has its own cell class, which accepts one
 * record type and fails on others. The cells of the two dependent lists get their button and its
 * level check from HelperGoCell.
 */
#include "game/ui/helper/XNodeNewPlayerHelperStronger.h"

#include "game/model/helper/HelperRecords.h"
#include "game/ui/helper/HelperParts.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeNewPlayerHelperStronger)
XL_REGISTER(XWq3CellLeftXNodeNewPlayerHelperStronger)
XL_REGISTER(XWq3CellRightTopXNodeNewPlayerHelperStronger)
XL_REGISTER(XWq3CellRightBottomXNodeNewPlayerHelperStronger)

bool XNodeNewPlayerHelperStronger::init() {
    if (!XLXUINode::init()) return false;
    const std::string nothing = XLLocal::localized("暂无");
    // The three pointers are assigned before any items are set, since tableViewSetupCell tells the
    // lists apart by them and takes whatever is neither _topics nor _ways for _means.
    _topics = XLTableView::createIn(getLeftContainer(), this, nothing);
    _ways = XLTableView::createIn(getRightTopContainer(), this, nothing);
    _means = XLTableView::createIn(getRightBottomContainer(), this, nothing);
    for (XLTableView* table : {_topics, _ways, _means}) table->setPadding(0);
    _topics->setItems(XCItemSpecManager::sharedManager()->getItemsForGroupID("IStronger1"), true);
    return true;
}

// Without ids the list keeps what it has.
template <class Spec>
static void fill(XLTableView* table, const std::string& ids) {
    if (ids.empty()) return;
    Array* specs = Array::create();
    // For "7,9" the list gets the specifications of 7 and 9, in this order, in place of its former
    // ones.
    for (const std::string& id : XLStringUtil::split(ids, ','))
        specs->addObject(as<Spec>(XCItemSpecManager::sharedManager()->getItemForID(id)));
    table->setItems(specs, true);
}

void XNodeNewPlayerHelperStronger::refreshTableView() {
    const auto* topic = as<XCIStronger1>(_topics->getSelectedItem());
    // With no topic chosen both lists stay as they are.
    if (!topic) return;
    fill<XCIStronger2>(_ways, topic->getObtainNum2());
    fill<XCIStronger3>(_means, topic->getObtainNum3());
}

void XNodeNewPlayerHelperStronger::tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) {
    if (table == _topics) cell->setContent(XWq3CellLeftXNodeNewPlayerHelperStronger::create(cell->getItem()));
    else if (table == _ways) cell->setContent(XWq3CellRightTopXNodeNewPlayerHelperStronger::create(cell->getItem()));
    else cell->setContent(XWq3CellRightBottomXNodeNewPlayerHelperStronger::create(cell->getItem()));
}

void XNodeNewPlayerHelperStronger::tableViewCellClicked(XLTableView* table, XLTableViewCell*) {
    // Clicks in the other two lists change nothing here; their rows act through the button of
    // HelperGoCell.
    if (table == _topics) refreshTableView();
}

// ---------------------------------------------------------------- the cells

enum { nameTag = 1, gainTag, descriptionTag, adviceTag, pictureTag = 10 };

bool XWq3CellLeftXNodeNewPlayerHelperStronger::init(Ref* model) {
    const auto* topic = as<XCIStronger1>(model);
    // A topic leads nowhere, so this cell goes straight to XLXUIRow::init and needs neither a
    // profile nor a level.
    if (!topic || !XLXUIRow::init()) return false;
    getXuiNode()->tsetString(nameTag, topic->getName());
    getXuiNode()->tsetString(gainTag, topic->getObtain());
    showHelperIcon(getImg(), topic->getIcon());
    markWhenChosen(this, "newPlayerStrongerChosen");
    return true;
}

bool XWq3CellRightTopXNodeNewPlayerHelperStronger::init(Ref* model) {
    const auto* way = as<XCIStronger2>(model);
    // initWithWay also makes the layout, so getXuiNode can be used only after it. It fails without
    // a profile, while a level that is too low only disables the button.
    if (!way || !initWithWay(way->getJump(), way->getOpenLevel())) return false;
    getXuiNode()->tsetString(nameTag, way->getName());
    getXuiNode()->tsetString(gainTag, way->getIncome());
    getXuiNode()->tsetString(descriptionTag, way->getDescription());
    getXuiNode()->tsetString(adviceTag, way->getRecommend());
    showHelperIcon(getImg(), way->getIcon());
    return true;
}

bool XWq3CellRightBottomXNodeNewPlayerHelperStronger::init(Ref* model) {
    const auto* source = as<XCIStronger3>(model);
    if (!source || !initWithWay(source->getJump(), source->getOpenLevel())) return false;
    getXuiNode()->tsetString(nameTag, source->getName());
    showPictureRow(getXuiNode()->getChildByTag(pictureTag), source->getIconOld1());
    return true;
}
