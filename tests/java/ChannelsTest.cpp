// The native methods of ChannelsTest.java.
#include "engine/engine.h"
#include "engine/platform/Jni.h"
#include "game/channel/AndroidChannels.h"
#include "game/channel/StoreChannels.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/recharge/XPurchaseProduct.h"
#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/world/XWorld.h"

namespace {

// showLogin wants an object and a member function to call back. This one ignores the call.
struct Waiter : Ref {
    bool init() { return true; }
    void finished(Ref*) {}
};

// The braced list calls sharedUtil() on every class given before the first name is compared, so a
// search for one channel fetches them all. The first match wins, and an unknown name gives null.
template <class... Utils>
XChannelAndroidUtil* findAmong(const std::string& name) {
    for (XChannelAndroidUtil* util : std::initializer_list<XChannelAndroidUtil*>{Utils::sharedUtil()...}) {
        if (util->getThisChannelName() == name) return util;
    }
    return nullptr;
}

// A channel can be named from Java only if its class stands in this list. The callers use the
// result unchecked, so the name has to match one.
XChannelAndroidUtil* utilOf(JNIEnv* env, jstring name) {
    return findAmong<XChannelUCUtil, XChannelDownjoyUtil, XChannelXiaoMiUtil, XChannelBaoRuanUtil, XChannel91AndroidUtil,
                     XChannelAnZhiUtil, XChannelWanKeUtil, XChannelYiDongUtil, XChannelHiApkUtil, XChannelDuoKuUtil,
                     XChannelWanDouJiaUtil, XChannelGooglePlayUtil, XChannelAliPayUtil, XChannelAmazonUtil, XChannelDomestic>(
        textFromJava(env, name));
}

// Makes the calls that only some channels have, chosen by the type of the object. Just the first
// fitting branch runs, and a channel that fits none does nothing.
void doAllElse(XChannelAndroidUtil* util) {
    if (auto* duoKu = as<XChannelDuoKuUtil>(util)) {
        duoKu->enterUserCenter();
        duoKu->logout();
    } else if (auto* android91 = as<XChannel91AndroidUtil>(util)) {
        android91->openPanel(XChannel91AndroidUtil::PanelType(3));
        android91->enterUserCenter();
    } else if (auto* yiDong = as<XChannelYiDongUtil>(util)) {
        yiDong->showMore();
        yiDong->showQuit();
    } else if (auto* store = as<XChannelGooglePlayUtil>(util)) {
        store->eventJNI(XChannelGooglePlayUtil::LevelReached);
        store->acknowledgeReceipt();
    } else if (auto* wanDouJia = as<XChannelWanDouJiaUtil>(util)) {
        wanDouJia->logout();
    } else if (auto* uc = as<XChannelUCUtil>(util)) {
        uc->enterUserCenter();
    }
}

}  // namespace

// Builds the symbol by which the JVM finds a native method: NATIVE(void, ask) defines
// Java_com_velmora_wq3_ChannelsTest_ask. The package, class and method names must therefore equal
// those on the Java side.
#define NATIVE(Result, name) extern "C" JNIEXPORT Result JNICALL Java_com_velmora_wq3_ChannelsTest_##name

// Opens the stage and sets the current user and a server definition with canPay on. The other
// natives reach this state through singletons, so this one has to be called first.
NATIVE(void, beginGame)(JNIEnv*, jclass) {
    Files::get().setSearchFolders({WQ3_ASSET_ROOT});
    Stage::get().open({{800, 480}, "test", true});
    XCUserProfile* player = XCUserProfile::create();
    player->setUid("lord-1");
    player->setName("刘玄德");
    player->setLevel(35);
    XUserProfileManager::sharedManager()->setUserProfile(player);
    XGlobalDefinition::readText(R"({"serverDefinition": {"canPay": true, "ucServerId": 77}})", true);
}

// Any task other than "login" and "else" means a payment. A channel with fixed payments gets a
// product, the others start without one.
NATIVE(void, ask)(JNIEnv* env, jclass, jstring channel, jstring task) {
    XChannelAndroidUtil* util = utilOf(env, channel);
    const std::string what = textFromJava(env, task);
    if (what == "login") util->showLogin(make<Waiter>(), &Waiter::finished);
    else if (what == "else") doAllElse(util);
    else if (util->getFixedPayments()) util->startPayWithProduct(XPurchaseProduct::create());
    else util->startPayWithoutProduct(nullptr);
}

NATIVE(jstring, lastMessage)(JNIEnv* env, jclass, jstring channel) { return textToJava(env, utilOf(env, channel)->getMsg()); }
NATIVE(jstring, version)(JNIEnv* env, jclass) { return textToJava(env, XChannelGooglePlayUtil::getNowVersion()); }
NATIVE(jboolean, isPaused)(JNIEnv*, jclass) { return Stage::get().isPaused(); }
NATIVE(jboolean, isOnCover)(JNIEnv*, jclass) { return XWorld::sharedWorld()->getCurType() == XSceneType::Cover; }

// Java gets control back only after the stage has both run and closed.
NATIVE(void, runUntilTheEnd)(JNIEnv*, jclass) {
    Stage::get().run();
    Stage::get().close();
}
