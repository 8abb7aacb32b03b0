#include "game/login/LoginMemory.h"

#include "engine/platform/Settings.h"
#include "service/remote/XCUtils.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLDevice.h"
#include "xlib/util/XLStringUtil.h"

static void store(const char* key, const std::string& value) {
    Settings::get().setText(key, value);
    Settings::get().flush();
}

int LoginMemory::getRegion() { return Settings::get().getInt(XGameConfig::UD_KEY_Lnternational); }

void LoginMemory::setRegion(int region) {
    if (getRegion() != Undecided && region != getRegion()) setGateway("");  // which belongs to the one that is left
    Settings::get().setInt(XGameConfig::UD_KEY_Lnternational, region);
    Settings::get().flush();
}

int LoginMemory::getOtherRegion() {
    switch (getRegion()) {
        case Domestic: return International;
        case International: return Domestic;
        default: return Undecided;
    }
}

bool LoginMemory::isDomesticDevice() {
    return XGameConfig::sharedConfig()->getChannel() != channelAbroad && XLCountry::getIsChinese() == "isChinese";
}

// The keys that end in "_lnt" are those of the domestic region: players' devices have them that way round.
static const char* regionKey(int region, const char* domestic, const char* other) {
    return region == LoginMemory::Domestic ? domestic : other;
}

bool LoginMemory::isDeviceLogin() { return Settings::get().getBool(XGameConfig::UD_KEY_ISMAC_LOGIN, true); }

void LoginMemory::setDeviceLogin(bool byDevice) {
    Settings::get().setBool(XGameConfig::UD_KEY_ISMAC_LOGIN, byDevice);
    Settings::get().flush();
}

// ---------------------------------------------------------------- the account

std::string LoginMemory::getUsername() { return Settings::get().getText(XGameConfig::UD_KEY_USERNAME); }

std::string LoginMemory::getPassword() { return Settings::secrets().getText(XGameConfig::UD_KEY_PASSWORD); }

void LoginMemory::setAccount(const std::string& username, const std::string& password) {
    store(XGameConfig::UD_KEY_USERNAME, username);
    Settings::secrets().setText(XGameConfig::UD_KEY_PASSWORD, password);
    Settings::secrets().flush();
}

static const char* boundNameKey(int region) {
    return regionKey(region, XGameConfig::UD_KEY_BINDED_USERNAMELnternational, XGameConfig::UD_KEY_BINDED_USERNAME);
}

std::string LoginMemory::getBoundName() { return Settings::get().getText(boundNameKey(getRegion())); }

void LoginMemory::setBoundName(const std::string& name, int region) { store(boundNameKey(region), name); }

// ---------------------------------------------------------------- the servers

static const char* lastServersKey() {
    return regionKey(LoginMemory::getRegion(), XGameConfig::UD_KEY_LASTSERVERLnternational, XGameConfig::UD_KEY_LASTSERVER);
}

std::vector<std::string> LoginMemory::getLastServers() {
    return XLStringUtil::split(Settings::get().getText(lastServersKey()), '@');
}

void LoginMemory::addServer(const std::string& fullName) {
    const std::vector<std::string> known = getLastServers();
    if (known.empty()) return store(lastServersKey(), fullName);
    if (known[0] != fullName) store(lastServersKey(), fullName + "@" + known[0]);
}

static constexpr const char* gatewayKey = "connetGatWay";

std::string LoginMemory::getGateway() { return Settings::get().getText(gatewayKey); }

void LoginMemory::setGateway(const std::string& url) { store(gatewayKey, url); }

// ---------------------------------------------------------------- the device

static const char* deviceKeyName(int region) { return regionKey(region, "zorv_m_domestic", "zorv_m_international"); }

std::string LoginMemory::getDeviceKey() {
    const std::string key = Settings::secrets().getText(deviceKeyName(getRegion()));
    return key.empty() ? getDeviceDigest() : key;
}

void LoginMemory::setDeviceKey(const std::string& key, int region) {
    Settings::secrets().setText(deviceKeyName(region), key);
    Settings::secrets().flush();
}

void LoginMemory::moveOldDeviceKey() {
    const char* oldName = XGameConfig::UD_KEY_MACADDRESS;
    const bool wasProtected = Settings::secrets().has(oldName);
    const std::string key = (wasProtected ? Settings::secrets() : Settings::get()).getText(oldName);
    if (key.empty()) return;
    const bool isMoved =
        Settings::secrets().has(deviceKeyName(Domestic)) || Settings::secrets().has(deviceKeyName(International));
    if (!isMoved) Settings::secrets().setText(deviceKeyName(getRegion()), key);
    Settings::secrets().remove(oldName);
    // A plain one goes only when the new one is on the disk: a guest without his key has lost his account.
    if (!Settings::secrets().flush()) return;
    Settings::get().remove(oldName);
    Settings::get().flush();
}

std::string LoginMemory::getDeviceDigest() { return XCUtils::generaterPassword(XLMacAddress::getMacAddress()); }
