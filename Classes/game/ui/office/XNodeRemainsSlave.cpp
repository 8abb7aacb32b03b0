/*
 * Shows the captives as a list together with the details of the selected one. Entering hides the
 * page and asks for fresh content; the answer goes to showCaptives, which fills the table, reveals
 * the page and passes on through profileChanged to refreshUI. Later profile changes and the answer
 * to a release also go through profileChanged, while a click in the list needs refreshUI alone.
 */
#include "game/ui/office/XNodeRemainsSlave.h"

#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/ranking/XModelTopUnit.h"
#include "game/ui/office/Titles.h"
#include "game/ui/window/PageContent.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeRemainsSlave)

static constexpr int countTag = 1, portraitTag = 2, nameTag = 3, levelTag = 4, titleTag = 5, lordTag = 6, stateTag = 7,
                     tributeTag = 9;
static constexpr int selectedPicture = 234, rowNameTag = 1;
static constexpr Color3B white{255, 255, 255};

bool XNodeRemainsSlave::init() {
    if (!XNodeProfilePage::init()) return false;
    _table = XLTableView::createIn(getContainer(), this, XLLocal::localized("暂无俘虏"));
    getXuiNode()->setVisible(false);
    return true;
}

void XNodeRemainsSlave::onEnter() {
    XNodeProfilePage::onEnter();
    // Being hidden also marks the table as still to be filled for this visit, which showCaptives
    // reads.
    getXuiNode()->setVisible(false);
    reload();
}

void XNodeRemainsSlave::reload() {
    XActionDefault* action = XActionDefault::create("UpdateTributeRecordAction");
    action->startWaiting(this);
    askForContent(this, action, &XNodeRemainsSlave::showCaptives);
}

void XNodeRemainsSlave::showCaptives() {
    // Must come before the page is made visible. A hidden page means the first answer since
    // entering, so the list is set anew; for a reload of an open page profileChanged does the
    // refilling.
    if (!getXuiNode()->isVisible()) _table->setItems(getProfile()->getPSlaves()->getSource(), false);
    getXuiNode()->setVisible(true);
    profileChanged();
}

// ---------------------------------------------------------------- the list

void XNodeRemainsSlave::profileChanged() {
    // Changes that arrive before the first answer can be dropped, since showCaptives reads the
    // profile's current list.
    if (!getXuiNode()->isVisible()) return;
    // The table comes first because refreshUI takes the selected captive from it.
    refillKeepingOnlyRecord(_table.get(), getProfile()->getPSlaves()->getSource());
    refreshUI();
}

void XNodeRemainsSlave::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    const auto* captive = as<XCPSlave>(cell->getItem());
    XLXUIRow* row = XLXUIRow::create("remains_slave_row");
    if (!captive || !row) return;
    row->getXuiNode()->tsetString(rowNameTag, captive->getName());
    row->setSelectedNode(commonPicture(selectedPicture));
    cell->setContent(row);
}

// ---------------------------------------------------------------- the selected one

void XNodeRemainsSlave::refreshUI() {
    getXuiNode()->tsetString(
        countTag, XLLocal::localized_f("俘虏（%d/%d）", getProfile()->getPSlaves()->count(), getProfile()->getSlaveNum()));
    XCPSlave* captive = getSelectedSlave();
    // The portrait is hidden here because showNobody resets only the texts.
    getXuiNode()->getChildByTag(portraitTag)->setVisible(captive);
    if (captive) showCaptive(captive);
    else showNobody();
}

// Ends each line with a newline and then removes the last one, so "a" and "b" become "a\nb". A
// null array gives an empty text, and entries without a String are skipped.
static std::string joinLines(const Array* lines) {
    std::string text;
    for (int i = 0; lines && i < lines->count(); ++i) {
        if (const auto* line = lines->at<String>(i)) text += line->getText() + "\n";
    }
    if (!text.empty()) text.pop_back();
    return text;
}

void XNodeRemainsSlave::showCaptive(XCPSlave* record) {
    // This short-lived model supplies the icon, colour, title and state name, so it is given the
    // record before any of them is read.
    XModelSlaveUnit* captive = XModelSlaveUnit::create();
    captive->setPSlave(record);
    XLNode* layout = getXuiNode();
    layout->tsetTexture(portraitTag, captive->getIconGraph());
    layout->tsetString(nameTag, record->getName(), captive->getColor());
    layout->tsetString(levelTag, XLLocal::localized_f("%d级", record->getLevel()));
    // The model's title name is used only if the id belongs to a known title.
    layout->tsetString(titleTag, findTitle(record->getTitleId()) ? captive->getTitleName() : "-");
    layout->tsetString(lordTag, getProfile()->getName());
    layout->tsetString(stateTag, captive->getStateName(), captive->getColor());
    layout->tsetString(tributeTag, joinLines(record->getTributaryRecord()));
}

void XNodeRemainsSlave::showNobody() {
    // White takes back the colour that showCaptive gave to the name and the state.
    for (const int tag : {nameTag, levelTag, titleTag, lordTag, stateTag}) getXuiNode()->tsetString(tag, "-", white);
    getXuiNode()->tsetString(tributeTag, "");
}

void XNodeRemainsSlave::buttonDeleteSlaveClicked(Ref*) {
    const XCPSlave* captive = getSelectedSlave();
    // With nothing selected no request is sent.
    if (!captive) return;
    auto* action = XActionDefault::create<XCRFireSlave>();
    action->request()->setSlaveUid(captive->getSlaveUid());
    action->setPopUpLabel(XLLocal::localized("免除成功"), nullptr, XL_HCENTER_VCENTER);
    action->send(this, &XNodeRemainsSlave::profileChanged);
}
