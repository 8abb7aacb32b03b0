#include "game/channel/XChannelManager.h"

#include "game/channel/AndroidChannels.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/world/XWindows.h"
#include "xlib/config/XGameConfig.h"

template <class... Utils>
static void registerAll(XChannelManager* manager) {
    (manager->registerChannelUtil(Utils::sharedUtil()), ...);
}

bool XChannelManager::init() {
    registerAll<XChannelUCUtil, XChannelDownjoyUtil, XChannelXiaoMiUtil, XChannelBaoRuanUtil, XChannel91AndroidUtil,
                XChannelAnZhiUtil, XChannelWanKeUtil, XChannelYiDongUtil, XChannelHiApkUtil, XChannelDuoKuUtil,
                XChannelWanDouJiaUtil, XChannelGooglePlayUtil, XChannelGooglePlayerFreeUtil, XChannelAliPayUtil>(this);
    return true;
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

XLUIViewController* XChannelManager::showPayPanel() {
    XWindows::tellMissing();
    return nullptr;
}
