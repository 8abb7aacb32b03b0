/*
 * Loads the configuration and then the texts of the language that it names, and answers all later
 * questions from these two JSON values. The order in init matters, since the name of the language
 * file comes out of the configuration.
 */
#include "xlib/config/XGameConfig.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLJson.h"
#include "xlib/widget/XLLabelTTF.h"

#include <cstdio>

static Json::Value readJson(XLBundleDir dir, const std::string& name) {
    Json::Value value;
    if (!parseJson(XLBundle::sharedBundleForDir(dir)->createString(name)->getText(), value))
        std::fprintf(stderr, "%s is missing or no JSON; the game goes on without it\n", name.c_str());
    return value;
}

bool XGameConfig::init() {
    _config = readJson(XLBundleDir::Root, "config.json");
    _version = asInt(jsonAt(_config, "version"));
    std::string texts = "lang." + asText(jsonAt(_config, "lang")) + ".json";
    // Asked first, so that a language without a file leaves the texts null without the message
    // that readJson prints.
    const bool hasTexts = XLBundle::sharedBundleForDir(XLBundleDir::Lang)->fileExistsWithName(texts);
    _texts = hasTexts ? readJson(XLBundleDir::Lang, texts) : Json::Value();
    return true;
}

void XGameConfig::setDefaultValues() { XLLabelTTF::setDefaultColor({255, 255, 255}); }

std::string XGameConfig::getVersionString() const {
    // The minor and the last part take two decimal digits each and are printed without padding:
    // 10010 gives 1, 10 / 100 = 0 and 10, so "1.0.10".
    return std::to_string(_version / 10000) + "." + std::to_string(_version % 10000 / 100) + "." + std::to_string(_version % 100);
}

std::string XGameConfig::getChannel() const { return asText(jsonAt(_config, "channel")); }

bool XGameConfig::isDebug() const { return asBool(jsonAt(_config, "debug")); }

std::string XGameConfig::getLangTrans(const std::string& key) const {
    const Json::Value& text = jsonAt(_texts, key);
    // An entry that is no string counts as absent.
    return text.isString() ? text.asString() : key;
}
