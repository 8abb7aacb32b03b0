#pragma once

#include "engine/base/Ref.h"

#include <json/value.h>

#include <string>

using namespace eng;

// What the client was shipped with: "config.json" and the texts of its language. Here stand also the keys of all stored settings.
class XGameConfig : public Ref {
public:
    static XGameConfig* sharedConfig() { return shared<XGameConfig>(); }
    // Without a usable file the version is 0, and there is neither channel nor gateway.
    bool init();
    void setDefaultValues();

    const Json::Value& getConfig() const { return _config; }
    int getVersion() const { return _version; }
    std::string getVersionString() const;  // "1.2.3" for 10203
    std::string getChannel() const;
    bool isDebug() const;
    // What the server is told. The configured language chooses only the texts.
    std::string getLang() const { return "cn"; }
    std::string getPlatform() const { return "android"; }
    bool isAndroid() const { return true; }
    bool isIOS() const { return false; }
    bool isWin32() const { return false; }

    // The text in the player's language, or the key itself.
    std::string getLangTrans(const std::string& key) const;

    static constexpr const char* UD_KEY_GATEWAY = "zorv_g";
    static constexpr const char* UD_KEY_PASSWORD = "zorv_p";  // in Settings::secrets() only
    static constexpr const char* UD_KEY_USERNAME = "zorv_u";
    static constexpr const char* UD_KEY_MACADDRESS = "zorv_m";
    static constexpr const char* UD_KEY_SOUNDBGM = "zorv_sbg";
    static constexpr const char* UD_KEY_SOUNDEFF = "zorv_sef";
    static constexpr const char* UD_KEY_LASTSERVER = "zorv_sev";
    static constexpr const char* UD_KEY_BUTTONOPEN_LEFT = "zorv_bu_left";
    static constexpr const char* UD_KEY_BUTTONOPEN_RIGHTBOTTOM = "zorv_bu_leftbottom";
    static constexpr const char* UD_KEY_BUTTONOPEN_LEFTTOP = "zorv_bu_leftTop";
    static constexpr const char* UD_KEY_ISMAC_LOGIN = "zorv_mac";
    static constexpr const char* UD_KEY_BINDED_USERNAME = "zorv_bindUser";
    static constexpr const char* SHOP_KEY_REDBUTTON = "shop_redbutton";
    static constexpr const char* SHOP_KEY_REDGOOD = "shop_redgood";
    static constexpr const char* SHOP_KEY_ACTIVITY = "shop_redactivity";
    static constexpr const char* SHITU_KEY_OPEN = "shitu_open";
    static constexpr const char* SHITU_KEY_INVITED = "shitu_invited";
    static constexpr const char* SHITU_KEY_INVITED_ALL = "shitu_invited_all";
    static constexpr const char* SHITU_KEY_INTIMACY = "shitu_intimacy";
    static constexpr const char* SHITU_KEY_SIGN = "shitu_sign";
    static constexpr const char* SHITU_KEY_COMON = "shitu_comon";
    static constexpr const char* UD_KEY_ARROWCOUNT = "zorv_arrowCount";
    static constexpr const char* UD_KEY_LIANGCAO = "zorv_liangcao";
    static constexpr const char* UD_KEY_JUNLING = "zorv_junling";
    static constexpr const char* UD_KEY_JINGYAN = "zorv_jingyan";
    static constexpr const char* UD_KEY_ZHANGONG = "zorv_zhangong";
    static constexpr const char* UD_KEY_INLAYID = "zorv_inlay";
    static constexpr const char* UD_KEY_SHENGYUGAMECISHU = "zorv_shengYuGameCiShu";
    static constexpr const char* UD_KEY_GAMEPHEROID = "zorv_gamePHeroID";
    static constexpr const char* UD_KEY_GAMEIHEROID = "zorv_gameIHeroID";
    static constexpr const char* UD_KEY_GAMEISEEDID = "zorv_gameISeedID";
    static constexpr const char* UD_KEY_HUNTING_PAYTYPE = "zorv_hunting_payType";
    // 1 for the first set of gateways, 2 for the second, 0 before a choice. While it is 1, the last servers and the bound name
    // are kept under the keys that end in "_lnt".
    static constexpr const char* UD_KEY_Lnternational = "lnternational";
    static constexpr const char* UD_KEY_LASTSERVERLnternational = "zorv_sev_lnt";
    static constexpr const char* UD_KEY_BINDED_USERNAMELnternational = "zorv_bindUser_lnt";

private:
    Json::Value _config, _texts;
    int _version = 0;
};
