#include "game/channel/XChannelManager.h"

#include "game/channel/AndroidChannels.h"
#include "game/channel/StoreChannels.h"
#include "game/channel/XChannelUCUtil.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLJson.h"
#include "xlib/world/XLWorld.h"

template <class... Utils>
static void registerAll(XChannelManager* manager) {
    (manager->registerChannelUtil(Utils::sharedUtil()), ...);
}

bool XChannelManager::init() {
    registerAll<XChannelUCUtil, XChannelDownjoyUtil, XChannelXiaoMiUtil, XChannelBaoRuanUtil, XChannel91AndroidUtil,
                XChannelAnZhiUtil, XChannelWanKeUtil, XChannelYiDongUtil, XChannelHiApkUtil, XChannelDuoKuUtil,
                XChannelWanDouJiaUtil, XChannelGooglePlayUtil, XChannelGooglePlayerFreeUtil, XChannelAliPayUtil,
                XChannelAmazonUtil, XChannelDomestic>(this);
    return true;
}

void XChannelManager::registerChannelUtil(XChannelAndroidUtil* util) {
    if (std::ranges::find(_utils, util, &RefPtr<XChannelAndroidUtil>::get) == _utils.end()) _utils.emplace_back(util);
}

std::string XChannelManager::getCurChannel() const { return XGameConfig::sharedConfig()->getChannel(); }

XChannelAndroidUtil* XChannelManager::getCurUtil() const {
    for (const auto& util : _utils) {
        if (util->isThisChannel()) return util;
    }
    return nullptr;
}

std::string XChannelManager::getCoverClassName() const {
    const XChannelAndroidUtil* util = getCurUtil();
    return util && util->getUseChannelCover() ? util->getCoverClassName() : "XSceneCover";
}

bool XChannelManager::isQuenlorZivIve() const {
    const XChannelAndroidUtil* util = getCurUtil();
    return util && util->isQuenlorZivIve();
}

// ---------------------------------------------------------------- paying

XChannelAbstractUtil* XChannelManager::getPayUtil() const {
    if (XChannelAndroidUtil* util = getCurUtil()) return util;
    return XGameConfig::sharedConfig()->isIOS() ? XChannelAppStoreUtil::sharedUtil() : nullptr;
}

static void tellUnsupported(const char* format) {
    const XGameConfig* config = XGameConfig::sharedConfig();
    XLPostMessage(XLLocal::localized_f(format, config->getPlatform().c_str(), config->getChannel().c_str()));
}

XLUIViewController* XChannelManager::showPayPanel() {
    if (XChannelGooglePlayerFreeUtil::sharedUtil()->isThisChannel()) {
        const std::string contact = asText(jsonAt(XGameConfig::sharedConfig()->getConfig(), "contact"));
        XLPostMessage(XLLocal::localized_f("充值请联系GM，客服号码：%s", contact.c_str()));
        return nullptr;
    }
    if (XChannelAbstractUtil* util = getPayUtil()) return util->showPayPanel();
    tellUnsupported("此平台(%s)或渠道(%s)不支持支付功能");
    return nullptr;
}

void XChannelManager::startPayWithProduct(XPurchaseProduct* product) {
    XChannelAbstractUtil* util = getPayUtil();
    if (!util || !util->startPayWithProduct(product)) tellUnsupported("此平台(%s)或渠道(%s)不支持定额支付功能");
}

void XChannelManager::startPayWithountProduct(Ref* object) {
    XChannelAndroidUtil* util = getCurUtil();
    if (!util && XGameConfig::sharedConfig()->isAndroid()) util = XChannelAndroidUtil::sharedUtil();
    if (!util || !util->startPayWithoutProduct(object)) tellUnsupported("此平台(%s)或渠道(%s)不支持不定额支付功能");
}
