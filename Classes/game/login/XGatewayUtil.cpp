/*
 * Picks the address that calls to the server use and stores it in XCConfig as "gateway". init()
 * reads the named login addresses and settles which entry is in use; setGateway() then takes
 * either the result of _getStringUrl() or the address of the server chosen in XServerManager. The
 * login address depends on debug mode, the player's region, a remembered address and _tryCount,
 * which moves on with each unlocked request.
 */
#include "game/login/XGatewayUtil.h"

#include "engine/platform/Settings.h"
#include "game/login/LoginMemory.h"
#include "game/login/XServerManager.h"
#include "service/remote/XCConfig.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLJson.h"
#include "xlib/util/XLRead.h"

#include <SDL_log.h>

XGateway* XGateway::create(const std::string& name, const std::string& url) {
    XGateway* gateway = make<XGateway>();
    gateway->setName(name);
    gateway->setURL(url);
    return gateway;
}

bool XGatewayUtil::init() {
    const Json::Value& server = jsonAt(XGameConfig::sharedConfig()->getConfig(), "server");
    const Json::Value& list = jsonAt(server, "list");
    _gateways = Array::create();
    for (auto each = list.begin(); each != list.end(); ++each) _gateways->addObject(XGateway::create(each.name(), asText(*each)));

    _canSelect = XGameConfig::sharedConfig()->isDebug();
    const std::string usual = asText(jsonAt(server, "default"));
    // In debug mode the tester's stored choice serves both regions; otherwise each region has its
    // own entry.
    if (_canSelect) {
        _selected = _selectedInternational = find(Settings::get().getText(XGameConfig::UD_KEY_GATEWAY, usual));
    } else {
        _selected = find(usual);
        _selectedInternational = find(asText(jsonAt(server, "defaultLnternational")));
    }
    _tryCount = 0;
    urlLocked = false;
    return true;
}

// A name that is not in the list means its first entry.
XGateway* XGatewayUtil::find(const std::string& name) const {
    for (Ref* each : *_gateways) {
        auto* gateway = as<XGateway>(each);
        if (gateway->getName() == name) return gateway;
    }
    return _gateways->at<XGateway>(0);
}

// The names stay, so the present selection still holds and leads to the new address from the next
// setGateway() for the login server on.
void XGatewayUtil::useServer(const std::string& url) {
    for (Ref* each : *_gateways) as<XGateway>(each)->setURL(url);
}

void XGatewayUtil::setSelected(XGateway* gateway) {
    if (!_canSelect || !gateway) return;
    _selected = gateway;
    Settings::get().setText(XGameConfig::UD_KEY_GATEWAY, gateway->getName());
    Settings::get().flush();
}

void XGatewayUtil::setGateway(int type) {
    std::string url;
    if (type == XGatewayType::Login) {
        url = _getStringUrl();
        if (url.empty()) SDL_Log("[error] config.json names no login server");
    } else if (type == XGatewayType::Game) {
        const XServer* server = XServerManager::sharedManager()->getServer();
        if (server) url = server->getGameServerURL();
    }
    if (!url.empty()) XCConfig::setConfig("gateway", url);
}

// While no region is stored, the device decides it and a lock survives the call. With a stored
// region the lock is released.
bool XGatewayUtil::isDomestic() {
    if (LoginMemory::getRegion() != LoginMemory::Undecided) {
        urlLocked = false;
    } else {
        LoginMemory::setRegion(LoginMemory::isDomesticDevice() ? LoginMemory::Domestic : LoginMemory::International);
    }
    return LoginMemory::getRegion() == LoginMemory::Domestic;
}

std::string XGatewayUtil::_getStringUrl() {
    // This comes before the check of urlLocked because isDomestic() may release it. Debug mode
    // skips isDomestic().
    const XGateway* gateway = _canSelect || isDomestic() ? _selected : _selectedInternational;
    if (urlLocked) return _chosenUrl;
    if (!gateway) return {};

    ++_tryCount;
    const std::string primary = textAt(gateway->getURL(), '|', 0);
    std::string secondary = textAt(gateway->getURL(), '|', 1);
    if (secondary.empty()) secondary = primary;
    const std::string remembered = LoginMemory::getGateway();

    // With "a|b" and nothing remembered, successive calls give a, b, a, b.
    if (remembered.empty() || remembered == primary) {
        _chosenUrl = _tryCount % 2 ? primary : secondary;
    } else {
        // With "c" remembered they give c, b, a and then c again, as the fourth call sets the
        // count back to 1.
        if (_tryCount > 3) _tryCount = 1;
        _chosenUrl = _tryCount == 1 ? remembered : _tryCount == 2 ? secondary : primary;
    }
    return _chosenUrl;
}
