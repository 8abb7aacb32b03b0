/*
 * Marks the country button that was tapped and sends the choice to the server on confirmation.
 */
#include "game/scene/story/XUISelectCountryCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"

XL_REGISTER(XUISelectCountryCtrl)

void XUISelectCountryCtrl::viewDidLoad() {
    _marker.addTo(getXuiNode());
    selectNode(0);
}

void XUISelectCountryCtrl::selectNode(int button) {
    static constexpr int random = 3;
    _marker.moveTo(button);
    // The country for button 3 is fetched at the tap, not at confirmation; any other tag, such as
    // 1, is itself the country.
    _selectedCountry =
        button == random ? XGlobalDefinition::sharedInstance()->getCountryDefinition()->getCountryRandom() : button;
}

void XUISelectCountryCtrl::btnSelCountryClick(Ref* sender) { selectNode(as<Node>(sender)->getTag()); }

void XUISelectCountryCtrl::btnConfirmClick(Ref*) {
    auto* action = XActionDefault::create<XCRRegisterCountry>();
    action->request()->setCountryId(_selectedCountry);
    action->send(this, &XUISelectCountryCtrl::handleSelectS);
}
