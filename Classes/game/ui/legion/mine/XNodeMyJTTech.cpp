/*
 * Shows the legion's technologies one at a time and leads to the ways of raising them and to the
 * pay panels. refresh() fetches the rows and then runs the ordinary click handler, so the first
 * display and a player's choice take the same path. The chosen button's tag is kept in
 * _selectedType, which the donation panel and the request for raising by gold both use.
 */
#include "game/ui/legion/mine/XNodeMyJTTech.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/mine/ChoiceMarker.h"
#include "game/ui/legion/mine/Technologies.h"
#include "game/ui/legion/mine/XUIJTLvUpCtrl.h"
#include "game/ui/legion/pay/XUIJTTaskGetCtrl.h"
#include "game/ui/legion/pay/XUIJTTaskOfficerCtrl.h"
#include "game/ui/legion/pay/XUIJTTaskSetCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeMyJTTech)

static constexpr int markerPicture = 104;

bool XNodeMyJTTech::init() {
    if (!XNodeMyJTPage::init()) return false;
    // The picture may be missing; then _marker stays empty and the page is built without it.
    if (XLGraph* marker = commonPicture(markerPicture)) {
        marker->setScale(1.2f, 1);
        marker->setPosition(235.5f, 267.5f);
        getXuiNode()->addChild(marker);
        _marker = marker;
    }
    getGrahSel()->setScale(1.5f);
    // The donation panel reloads the page through this registration.
    XJTManager::sharedManager()->setJTTech(this);
    return true;
}

// Does nothing when no page is registered.
void XNodeMyJTTech::refreshOpenPage() {
    if (XNodeMyJTTech* page = XJTManager::sharedManager()->getJTTech()) page->refresh();
}

void XNodeMyJTTech::refresh() {
    auto* action = XActionDefault::create<XCRAllianceTechList>();
    action->request()->setAllianceUid(membershipUid());
    action->request()->setUid(XUILogicManager::getUserFast()->getUid());
    askForContent(this, action, &XNodeMyJTTech::handleR);
}

void XNodeMyJTTech::handleR(XActionDefault* action) {
    setTechArr(rowsOf(action->getData(), "军团科技", "科技"));
    // Stands in for a press on the menu item fetched with 0. It must follow setTechArr, because
    // the handler reads the rows, and it means that a refresh gives up the player's earlier
    // choice.
    btnSelClick(getXuiNode()->tgetXLMenuItem(0, true));
}

void XNodeMyJTTech::btnSelClick(Ref* sender) {
    auto* button = as<XLMenuItem>(sender);
    if (!button) return;
    // The tag serves as row index in TechArr, as index for legionTechnology and as type for the
    // server, so a change in the order of the buttons has to fit all three.
    _selectedType = button->getTag();
    moveMarkerOnto(_marker, button);
    copyPicture(getGrahSel(), as<Sprite>(button->getSelectedImage()));

    const auto* technology = objectAt<XCAsObject>(getTechArr(), _selectedType);
    // Without a row for the tag the button is still marked as chosen, but the labels keep their
    // former texts.
    if (!technology) return;
    getLabelLV()->setNumber(technology->getPropertyInt("等级"));
    showIfPresent(getLabelName(), technology, "名称");
    showIfPresent(getLabelDescript(), technology, "描述");
    // Progress towards the next level: 30 of a needed 100 reads "30/100".
    getLabelProcess()->setString(
        XLLocal::text_f("%d/%d", technology->getPropertyInt("当前值"), technology->getPropertyInt("需要值")));
}

// ---------------------------------------------------------------- raising one

void XNodeMyJTTech::btnLvupClick(Ref*) { XUIJTLvUpCtrl::create(_selectedType)->showByDefaultAnim(); }

void XNodeMyJTTech::btnLvupGoldClick(Ref*) {
    const LegionTechnology* technology = legionTechnology(_selectedType);
    // A type that is not in the table gives an empty name, and the question is still asked.
    const std::string name = technology ? XLLocal::localized(technology->name) : "";
    // The price comes from the global definition and serves the question; the request itself
    // carries just the type.
    const int price = XGlobalDefinition::sharedInstance()->getAllianceDefinition()->getTechDonateGold();
    XLPostConfirm(XLLocal::localized_f("是否使用%d元宝强制升级%s科技？", price, name.c_str()),
                  {this, &XNodeMyJTTech::confirmFinished}, -1);
}

void XNodeMyJTTech::confirmFinished(bool confirmed, int) {
    if (!confirmed) return;
    auto* action = XActionDefault::create<XCRAllianceTechLevelUpByGold>();
    // Read at confirmation, not when the question was put.
    action->request()->setTechType(_selectedType);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeMyJTTech::refresh);
}

// ---------------------------------------------------------------- the pay

void XNodeMyJTTech::btnSetTaskClick(Ref*) {
    auto* panel = XUIJTTaskSetCtrl::create();
    // Set before the panel is shown, so that it knows its opener from the start.
    panel->setOpener(this);
    panel->showByDefaultAnim();
}

void XNodeMyJTTech::btnOficerTaskClick(Ref*) { XUIJTTaskOfficerCtrl::create()->showByDefaultAnim(); }

void XNodeMyJTTech::btnGetTaskClick(Ref*) { XUIJTTaskGetCtrl::create()->showByDefaultAnim(); }
