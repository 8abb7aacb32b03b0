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
    Settings::get().setInt(XGameConfig::UD_KEY_Lnternational, region);
    Settings::get().flush();
}

bool LoginMemory::isDomesticDevice() {
    return XGameConfig::sharedConfig()->getChannel() != channelAbroad && XLCountry::getIsChinese() == "isChinese";
}

// The keys that end in "_lnt" are those of the domestic region: players' devices have them that way round.
static const char* regionKey(const char* domestic, const char* other) {
    return LoginMemory::getRegion() == LoginMemory::Domestic ? domestic : other;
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

static const char* boundNameKey() {
    return regionKey(XGameConfig::UD_KEY_BINDED_USERNAMELnternational, XGameConfig::UD_KEY_BINDED_USERNAME);
}

std::string LoginMemory::getBoundName() { return Settings::get().getText(boundNameKey()); }

void LoginMemory::setBoundName(const std::string& name) { store(boundNameKey(), name); }

// ---------------------------------------------------------------- the servers

static const char* lastServersKey() {
    return regionKey(XGameConfig::UD_KEY_LASTSERVERLnternational, XGameConfig::UD_KEY_LASTSERVER);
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

std::string LoginMemory::getDeviceKey() {
    protectDeviceKey();
    const std::string key = Settings::secrets().getText(XGameConfig::UD_KEY_MACADDRESS);
    return key.empty() ? getDeviceDigest() : key;
}

void LoginMemory::setDeviceKey(const std::string& key) {
    Settings::secrets().setText(XGameConfig::UD_KEY_MACADDRESS, key);
    // A plain one goes only when this one is on the disk: a guest without his key has lost his account.
    if (!Settings::secrets().flush() || !Settings::get().has(XGameConfig::UD_KEY_MACADDRESS)) return;
    Settings::get().remove(XGameConfig::UD_KEY_MACADDRESS);
    Settings::get().flush();
}

void LoginMemory::protectDeviceKey() {
    const char* name = XGameConfig::UD_KEY_MACADDRESS;
    if (Settings::get().has(name)) setDeviceKey(Settings::secrets().getText(name, Settings::get().getText(name)));
}

std::string LoginMemory::getDeviceDigest() { return XCUtils::generaterPassword(XLMacAddress::getMacAddress()); }
