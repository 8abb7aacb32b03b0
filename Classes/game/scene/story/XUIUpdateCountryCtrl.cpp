/*
 * Asks the server for the terms of a change of country, offers the other countries and sends the
 * chosen one. Two requests of the same kind, told apart by their type, do this: the query on
 * loading, whose answer sets up the panel, and the change on confirmation. Success leads through a
 * message back to the cover scene.
 */
#include "game/scene/story/XUIUpdateCountryCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/world/XWorld.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIUpdateCountryCtrl)

// What is asked of the server.
static constexpr int change = 1, query = 2;

void XUIUpdateCountryCtrl::viewDidLoad() {
    _marker.addTo(getXuiNode());
    _marker.setVisible(false);
    // Stays disabled until showOffer has an answer that allows the change.
    getBtnEnterUpdateCountry()->setEnabled(false);
    ask(query, &XUIUpdateCountryCtrl::showOffer);
}

void XUIUpdateCountryCtrl::ask(int type, void (XUIUpdateCountryCtrl::*succeeded)(XActionDefault*)) {
    auto* action = XActionDefault::create<XCRUpdateCountry>();
    // During the query on loading this is still -1, as nothing has been selected.
    action->request()->setCountryId(_selectedCountry);
    action->request()->setType(type);
    action->send(this, succeeded);
}

void XUIUpdateCountryCtrl::showOffer(XActionDefault* query) {
    static constexpr int priceTag = 200;
    const XCAsObject* answer = query->getData();
    // A missing or unknown country disables the button and hides every choice. With 1 as the
    // player's own, 0 and 2 stay visible.
    const int own = answer->hasProperty("country") ? answer->getPropertyInt("country") : -1;
    const bool isKnown = own >= 0 && own < countryCount;

    _marker.setVisible(false);
    getXuiNode()->tsetString(priceTag, answer->getPropertyStdStr("money"));
    getBtnEnterUpdateCountry()->setEnabled(isKnown && answer->getPropertyBool("isupdateCountry"));
    for (int country = 0; country < countryCount; ++country) {
        if (Node* menu = getXuiNode()->getChildByTag(country)) menu->setVisible(isKnown && country != own);
    }
}

void XUIUpdateCountryCtrl::selectNode(int country) {
    _marker.setVisible(true);
    _marker.moveTo(country);
    _selectedCountry = country;
}

void XUIUpdateCountryCtrl::btnSelCountryClick(Ref* sender) { selectNode(as<Node>(sender)->getTag()); }
void XUIUpdateCountryCtrl::btnConfirmClick(Ref*) { ask(change, &XUIUpdateCountryCtrl::countryChanged); }
void XUIUpdateCountryCtrl::btnCloseClicked(Ref*) { hideByDefaultAnim(); }

void XUIUpdateCountryCtrl::countryChanged(XActionDefault*) {
    XLPostMessage(XLLocal::localized("更换国家成功，请重新登陆游戏"), true, {this, &XUIUpdateCountryCtrl::confirmForce});
}

// Both arguments are ignored, so the cover scene follows whatever the answer to the message was.
void XUIUpdateCountryCtrl::confirmForce(bool, int) {
    Dictionary* data = Dictionary::create();
    data->setObject(Node::create(), "openServer");
    getRefrence()->getWorld()->replaceScene(XSceneType::Cover, data);
}
