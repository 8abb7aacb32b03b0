#pragma once

#include "game/channel/XChannelAndroidUtil.h"

// ---------------------------------------------------------------- with accounts of their own

class XChannelDownjoyUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelDownjoyUtil, .name = "Downjoy", .javaClass = "com/velmora/wq3/channel/DownjoyUtil",
               .useChannelCover = true, .pauseOnLogin = true)
};

class XChannelXiaoMiUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelXiaoMiUtil, .name = "XiaoMi", .javaClass = "com.velmora.wq3.channel.XiaoMiUtil", .useChannelCover = true,
               .fixedPayments = true)
};

class XChannelBaoRuanUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelBaoRuanUtil, .name = "BaoRuan", .javaClass = "com/velmora/wq3/channel/BaoRuanUtil",
               .useChannelCover = true, .pauseOnLogin = true)
};

class XChannel91AndroidUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannel91AndroidUtil, .name = "Android91", .javaClass = "com/velmora/wq3/channel/ChannelAndroid91Util",
               .useChannelCover = true, .pauseOnLogin = true)

    // The game stands still until gameResume().
    virtual void enterUserCenter();
    // One of the SDK's own panels, by the SDK's number.
    enum PanelType : int {};
    virtual void openPanel(PanelType type);
};

class XChannelWanKeUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelWanKeUtil, .name = "WanKe", .javaClass = "com/velmora/wq3/channel/WanKeUtil", .useChannelCover = true)
};

class XChannelHiApkUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelHiApkUtil, .name = "HiApk", .javaClass = "com/velmora/wq3/channel/HiApkUtil", .useChannelCover = true)
};

class XChannelDuoKuUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelDuoKuUtil, .name = "DuoKu", .javaClass = "com/velmora/wq3/channel/DuoKuUtil", .useChannelCover = true,
               .pauseOnLogin = true)

    virtual void enterUserCenter();
    virtual void logout();
};

class XChannelWanDouJiaUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelWanDouJiaUtil, .name = "WanDouJia", .javaClass = "com/velmora/wq3/channel/WanDouJiaUtil",
               .useChannelCover = true, .fixedPayments = true)

    virtual void logout();
};

// ---------------------------------------------------------------- with the game's own accounts

class XChannelAnZhiUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelAnZhiUtil, .name = "AnZhi", .javaClass = "com/velmora/wq3/channel/AnZhiUtil", .fixedPayments = true)
};

class XChannelYiDongUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelYiDongUtil, .name = "YiDong", .javaClass = "com.velmora.wq3.channel.YiDongUtil", .fixedPayments = true,
               .otherTitle = true)

    virtual void showHelp();
    virtual void showAbout();
    // The carrier's screens.
    virtual void showMore();
    virtual void showQuit();
};

class XChannelGooglePlayUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelGooglePlayUtil, .name = "GooglePlayQuenlorHn", .javaClass = "com/velmora/wq3/channel/GooglePlayUtil",
               .fixedPayments = true)

    // What the shell reports to the network that has brought the player.
    enum Event : int { RoleCreated = 1, LevelReached = 2 };
    virtual void eventJNI(int type);
};

class XChannelGooglePlayerFreeUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelGooglePlayerFreeUtil, .name = "GooglePlayJwFreeQz", .javaClass = "com/velmora/wq3/googlejwfree/wq3",
               .fixedPayments = true)
};

class XChannelAliPayUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelAliPayUtil, .name = "AliPayQUENLOR", .javaClass = "com/velmora/wq3/channel/AliPayUtil",
               .fixedPayments = true)
};
