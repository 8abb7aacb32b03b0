/*
 * Carries a channel's wishes to the static methods of its Java class, by way of callShell and
 * callShellWithText. A purchase with a payer code goes out as JSON and is not followed further
 * here, since the provider's server informs the game's. The help and about texts do not reach the
 * shell: they open a window of the game itself.
 */
#include "game/channel/AndroidChannels.h"

#include "game/login/LoginMemory.h"
#include "game/model/recharge/XPurchaseProduct.h"
#include "game/world/XWindows.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLJson.h"
#include "xlib/util/XLRead.h"

static const std::string noSettings = "{}";

void XChannel91AndroidUtil::enterUserCenter() {
    // The pause comes before the call, so that the SDK's resume cannot overtake it. If the shell
    // lacks the method, no answer will ever end the pause, so it is ended at once.
    gamePause();
    if (!callShell("enterUserCenterJNI")) gameResume();
}

void XChannel91AndroidUtil::openPanel(PanelType type) { callShell("openPanelJNI", "(I)V", static_cast<int>(type)); }

void XChannelDuoKuUtil::enterUserCenter() { callShellWithText("enterUserManagerJNI", noSettings); }

void XChannelDuoKuUtil::logout() { callShellWithText("logoutJNI", noSettings); }

void XChannelWanDouJiaUtil::logout() { callShellWithText("logoutJNI", noSettings); }

static void showText(const std::string& title, const std::string& text) {
    XWindows::open("XUIAnnounController", "xui_help", title, text);
}

void XChannelYiDongUtil::showHelp() {
    showText("帮助",
             "游戏说明：本游戏为三国题材的战争策略游戏，通过升级主城、招募武将、强化装备、募集士兵挑战副本的强大部队。\n \n"
             "操作说明：\n触屏点击建筑或按钮选择相应功能\n \n"
             "资费说明：本联网游戏终身免费，因通讯产生的流量费用由中国移动收取，收费标准请咨询当地10086。");
}

void XChannelYiDongUtil::showAbout() { showText("关于", asText(jsonAt(XGameConfig::sharedConfig()->getConfig(), "website"))); }

void XChannelYiDongUtil::showMore() { callShell("showMoreJNI"); }

void XChannelYiDongUtil::showQuit() { callShell("showQuitJNI"); }

void XChannelPayerCodeUtil::startAndroidPayWithProduct(XPurchaseProduct* product) {
    // Otherwise the success of an earlier purchase would still stand while this one runs.
    clearContent();
    XCAsObject* request = XCAsObject::create();
    request->setProperty("money", product->getPayment());
    request->setProperty("introduce", product->getDescriptionFixedPayment());
    // Virtual: an heir may put more in front of area code and uid.
    request->setProperty("serverneed2", getPayerCode());
    callShellWithText("requestPaymentJNI", request->toJsonString());
}

std::string XChannelAliPayUtil::verifyStirngUrl() {
    constexpr size_t lastStep = 4;  // of the gateway's path, whose place the servlet takes
    const Json::Value& gateways = jsonAt(XGameConfig::sharedConfig()->getConfig(), "server");
    const bool isInternational = LoginMemory::getRegion() == LoginMemory::International;
    const std::string name = asText(jsonAt(gateways, isInternational ? "defaultLnternational" : "default"));
    std::string address = textAt(asText(jsonAt(jsonAt(gateways, "list"), name)), '|', 0);
    // Without the size check, a shorter text would make the unsigned subtraction wrap round to a
    // huge length. With it, 20 characters become 16, and 3 stay 3.
    if (address.size() >= lastStep) address.resize(address.size() - lastStep);
    return XLLocal::localized_f("%spay/aliPayServlet/", address.c_str());
}
