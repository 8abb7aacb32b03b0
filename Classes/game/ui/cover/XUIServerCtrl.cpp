/*
 * Lets the player choose a server from a table or from four places beside it, two for recommended
 * servers and two for those entered before. Each click writes the choice to the shared
 * XServerManager at once, so confirming only has to announce it, while closing first puts the
 * opening choice back. A new list, also one for the other region, passes through refreshUI, which
 * rebuilds the places and chooses again.
 */
#include "game/ui/cover/XUIServerCtrl.h"

#include "game/login/LoginMemory.h"
#include "game/login/XServerManager.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/world/CoverScene.h"
#include "service/event/XCZazaCloudEvent.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIServerCtrl)
XL_REGISTER(XNodeServerCell)

static constexpr int selectedPicture = 584;

// The layout has four places outside the table. Their buttons carry these tags; the server that is shown there has its own.
static constexpr int recommendedPlace = 0, lastPlace = 2, placesOfAKind = 2, serverTag = 10, noPlace = -1;

static XServerManager* manager() { return XServerManager::sharedManager(); }

bool XNodeServerCell::init(XServer* server) {
    static constexpr int nameTag = 1, statusTag = 2, recommendedTag = 3, lightGroundTag = 4;
    // Without a server there is no cell, a case that showAt relies on for places that stay empty.
    if (!server || !XWq3CellItem::init()) return false;
    setServer(server);
    getXuiNode()->tsetString(nameTag, server->getServerName());
    getXuiNode()->tsetString(statusTag, server->getStatusStr(), server->getStatusColor());
    if (Node* ground = getXuiNode()->getChildByTag(lightGroundTag)) ground->setVisible(server->isStatusDark());
    if (Node* mark = getXuiNode()->getChildByTag(recommendedTag)) mark->setVisible(server->getPush());
    setSelectedNode(commonPicture(selectedPicture));
    return true;
}

// ---------------------------------------------------------------- the servers

void XUIServerCtrl::viewDidLoad() {
    _table = XLTableView::createIn(getTabelViewContainer(), this, XLLocal::localized("服务器列表为空"));
    _table->setDefaultSelected(false);
    // Kept as a name and not as a pointer, because a refresh may bring a list with other objects.
    if (const XServer* chosen = manager()->getServer()) _openingName = chosen->getFullName();
    refreshUI();
}

void XUIServerCtrl::refreshUI() {
    const Array* servers = manager()->getServerList();
    _table->setItems(servers, true);
    // The old cells with tags 10 to 13 must go first, or cellAt could still find them under the
    // same tags.
    for (int place = recommendedPlace; place < lastPlace + placesOfAKind; ++place)
        getXuiNode()->removeChildByTag(serverTag + place);

    for (int i = 0; i < placesOfAKind; ++i) showAt(recommendedPlace + i, manager()->getRecommendServerList()->at<XServer>(i));

    const std::vector<std::string> lastNames = LoginMemory::getLastServers();
    int place = lastPlace;
    XServer* chosen = servers->at<XServer>(0);
    for (Ref* each : *servers) {
        auto* server = as<XServer>(each);
        // The places fill in the order of the server list, not of the remembered names, and a
        // third match is passed over. With servers A, B, C, D and the names {D, B}, B goes to
        // place 2 and D to place 3, and D is chosen as the last one found.
        if (place == lastPlace + placesOfAKind || std::ranges::find(lastNames, server->getFullName()) == lastNames.end())
            continue;
        showAt(place++, server);
        chosen = server;
    }
    // He sees which one "确定" will take: it may be another than the cover has named.
    if (chosen) manager()->setServer(chosen);
    // place is one past the last that was filled: after two matches it is 4, so place 3 is marked.
    // With no match it is still 2, and the first server is selected in the table instead.
    if (place > lastPlace) markPlace(place - 1);
    else if (chosen) _table->selectedItem(chosen, false, false);

    // Remembers which region the list on show belongs to, for the replies to compare with or to go
    // back to.
    _listedRegion = LoginMemory::getRegion();
    nameRegionButton(getLnternationalbtn());
}

// The caption names the region to which a press would switch, not the present one.
void XUIServerCtrl::nameRegionButton(XLMenuItem* button) {
    const int region = LoginMemory::getOtherRegion();
    if (region == LoginMemory::Domestic) button->setString(XLLocal::localized("我在中国"));
    if (region == LoginMemory::International) button->setString(XLLocal::localized("我在国际"));
}

// The layout's button stays beneath and takes the clicks under its tag, 0 to 3, while the cell
// gets that tag plus 10.
void XUIServerCtrl::showAt(int place, XServer* server) {
    const Node* button = getXuiNode()->getChildByTag(place);
    XNodeServerCell* cell = XNodeServerCell::create(server);
    if (!button || !cell) return;
    cell->getSelectedNode()->setVisible(false);
    cell->setPosition(button->getPosition());
    getXuiNode()->addChild(cell, 0, serverTag + place);
}

XNodeServerCell* XUIServerCtrl::cellAt(int place) const { return getXuiNode()->childByTag<XNodeServerCell>(serverTag + place); }

// Keeps the table and the four places from being marked together. markPlace(3) clears the table's
// selection and lights only the cell with tag 13. markPlace(noPlace) darkens all four and leaves
// the table's selection alone.
void XUIServerCtrl::markPlace(int marked) {
    if (marked != noPlace) _table->clearSelection();
    for (int place = recommendedPlace; place < lastPlace + placesOfAKind; ++place) {
        if (const XNodeServerCell* cell = cellAt(place)) cell->getSelectedNode()->setVisible(place == marked);
    }
}

void XUIServerCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XNodeServerCell::create(as<XServer>(cell->getItem())));
}

// ---------------------------------------------------------------- the choice

void XUIServerCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    manager()->setServer(as<XServer>(cell->getItem()));
    markPlace(noPlace);
}

void XUIServerCtrl::btnSelectServer(Ref* sender) {
    auto* button = as<XLMenuItem>(sender);
    const XNodeServerCell* cell = button ? cellAt(button->getTag()) : nullptr;
    if (!cell) return;
    manager()->setServer(cell->getServer());
    markPlace(button->getTag());
}

void XUIServerCtrl::tellChoice() {
    hideByDefaultAnim();
    // XUICoverCtrl listens for this name and redraws its labels with the server that is sent
    // along.
    Notifications::get().post("CHANGESERVER", manager()->getServer());
}

void XUIServerCtrl::btnConfirmClick(Ref*) { tellChoice(); }

void XUIServerCtrl::buttonClosedClicked(Ref*) {
    for (Ref* each : *manager()->getServerList()) {
        // If the list no longer holds a server of that name, the present choice stands.
        if (auto* server = as<XServer>(each); server->getFullName() == _openingName) manager()->setServer(server);
    }
    tellChoice();
}

// ---------------------------------------------------------------- a new list

void XUIServerCtrl::btnFlushClick(Ref*) {
    _waiting.begin();
    manager()->requestServerList(this, &XUIServerCtrl::serverRequestSuccessed, &XUIServerCtrl::serverRequestFailed);
}

void XUIServerCtrl::serverRequestSuccessed(XCZazaCloudEvent*) {
    _waiting.end();
    auto* cover = dynamic_cast<CoverScene*>(getRefrence()->getCurScene());
    // The regions must be compared before refreshUI, which makes them equal. The cover is told
    // even if this panel has been closed meanwhile, whereas the table is rebuilt only while it is
    // still open.
    if (cover && _listedRegion != LoginMemory::getRegion()) cover->regionChanged();
    if (getParent()) refreshUI();
}

void XUIServerCtrl::serverRequestFailed(XCZazaCloudEvent* event) {
    _waiting.end();
    LoginMemory::setRegion(_listedRegion);  // he has not got to the other one
    if (getParent()) XLPostMessage(event->getMessage());
}

void XUIServerCtrl::btnLnternationalClick(Ref* sender) {
    // The region changes before the request goes out, and serverRequestFailed sets it back if no
    // list comes.
    LoginMemory::setRegion(LoginMemory::getOtherRegion());
    btnFlushClick(sender);
}
