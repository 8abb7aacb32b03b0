/*
 * Keeps named settings in one map for the whole process and derives the gateways and the
 * description of the app from them. The gateway getters build their text from the map at each
 * call, whereas XCRemoting is handed its address whenever "gateway" is set.
 */
#include "service/remote/XCConfig.h"

#include "service/XCZazaCloud.h"
#include "service/profile/XCAbstractUserProfile.h"
#include "service/remote/XCRemoting.h"
#include "xlib/config/XGameConfig.h"

#include <map>

static std::map<std::string, std::string>& values() {
    // Made on first use and never deleted, so it can be reached during static initialization and
    // at exit.
    static auto* values = new std::map<std::string, std::string>;
    return *values;
}

void XCConfig::setConfig(const std::string& name, const std::string& value) {
    values()[name] = value;
    // The value has to be stored before this, because getRestGateway reads it back from the map:
    // "G" gives "G/rest".
    if (name == "gateway") XCRemoting::setDefaultGateway(getRestGateway());
}

std::string XCConfig::getConfigStr(const std::string& name, const std::string& missing) {
    // Uses find, as the index operator would add an empty entry for a missing name.
    auto value = values().find(name);
    return value == values().end() ? missing : value->second;
}

std::string XCConfig::getRestGateway() { return getConfigStr("gateway") + "/rest"; }

std::string XCConfig::getFileGateway() { return getConfigStr("gateway") + "/file"; }

std::string XCConfig::getLanguageType() { return XGameConfig::sharedConfig()->getLang(); }

XCAsObject* XCConfig::getAppInfo() {
    XGameConfig* config = XGameConfig::sharedConfig();
    XCAbstractUserProfile* profile = XCZazaCloud::sharedInstance()->getUserProfile();
    XCAsObject* info = XCAsObject::create();
    for (const char* name : {"platformAppId", "platformUserId"}) info->setProperty(name, getConfigStr(name));
    // Without a profile the id is an empty text, so the key is there in either case.
    info->setProperty("gameUserId", profile ? profile->getUid() : "");
    info->setProperty("lang", config->getLang());
    info->setProperty("channelId", config->getChannel());
    info->setProperty("version", config->getVersion());
    info->setProperty("platform", config->getPlatform());
    info->setProperty("debug", config->isDebug());
    std::string session = getConfigStr("sessionId");
    // Left out when empty, unlike the ids above, which are then entered as empty texts.
    if (!session.empty()) info->setProperty("sessionId", session);
    return info;
}
