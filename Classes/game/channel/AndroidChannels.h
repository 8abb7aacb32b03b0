/*
 * Describes channels mostly by data: XL_CHANNEL turns each list of traits into getTraits(), which
 * the shared code of the base classes reads to choose the login, the top-up window and the way of
 * paying. Methods are declared only where a channel has screens of its own or builds its payment
 * request differently. Answers of the SDKs come back through the native methods in ShellCalls.cpp,
 * which call the object that sharedUtil() gives.
 */
#pragma once

#include "game/channel/XChannelAndroidUtil.h"

// ---------------------------------------------------------------- with accounts of their own

class XChannelDownjoyUtil : public XChannelAndroidUtil {
    // Designated initializers must keep the order in which XChannelTraits and XSdkPayment declare
    // their fields, and a field left out keeps its default. The uid is not part of the notify
    // address here, but travels under a key of its own.
    XL_CHANNEL(XChannelDownjoyUtil, .name = "Downjoy", .javaClass = "com/velmora/wq3/channel/DownjoyUtil",
               .useChannelCover = true, .pauseOnLogin = true,
               .payment = {.takesAnyAmount = true,
                           .notifyPath = "/pay/danglePayNotify",
                           .hasUidInAddress = false,
                           .furtherKeys = {XPayKey{"gameUserUid", XPayKey::Uid}},
                           .tellsResult = true})
};

// Sells products, so XPayKey::Price has a value to stand for; a channel that takes any amount
// could not use it. The fixed prices also decide which top-up window payPanelClass() picks while
// the shop's group is closed.
class XChannelXiaoMiUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelXiaoMiUtil, .name = "XiaoMi", .javaClass = "com.velmora.wq3.channel.XiaoMiUtil", .useChannelCover = true,
               .fixedPayments = true,
               .payment = {.takesProducts = true,
                           .notifyPath = "/pay/xiaomiPayNotify",
                           .furtherKeys = {XPayKey{"money", XPayKey::Price}},
                           .tellsResult = true})
};

class XChannelBaoRuanUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelBaoRuanUtil, .name = "BaoRuan", .javaClass = "com/velmora/wq3/channel/BaoRuanUtil",
               .useChannelCover = true, .pauseOnLogin = true,
               .payment = {.takesAnyAmount = true, .notifyPath = "/pay/baoruanNotifyServlte", .tellsResult = true})
};

// AreaAndName comes from the player and not from a product, so it can go with a payment of any
// amount.
class XChannel91AndroidUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannel91AndroidUtil, .name = "Android91", .javaClass = "com/velmora/wq3/channel/ChannelAndroid91Util",
               .useChannelCover = true, .pauseOnLogin = true,
               .payment = {.takesAnyAmount = true,
                           .notifyPath = "/pay/android91NotifyServlet",
                           .hasUidInAddress = false,
                           .furtherKeys = {XPayKey{"payDescription", XPayKey::AreaAndName}}})

    // The game stands still until enterUserFinished().
    virtual void enterUserCenter();
    // The text is ignored: however the visit ended, the game must go on. It is not parsed either,
    // so the last login or payment result stays as it was.
    virtual void enterUserFinished(const std::string&) { gameResume(); }
    // One of the SDK's own panels, by the SDK's number.
    enum PanelType : int {};
    // The enum names no values, but its fixed underlying type lets it hold any int, which is
    // passed to the shell unchanged.
    virtual void openPanel(PanelType type);
};

class XChannelWanKeUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelWanKeUtil, .name = "WanKe", .javaClass = "com/velmora/wq3/channel/WanKeUtil", .useChannelCover = true,
               .payment = {.takesAnyAmount = true, .notifyPath = "/pay/wanKeNotify"})
};

// Shares usualPayment with the other heirs of XChannelAndroidDefaultUtil in this file, so a change
// there reaches them all.
class XChannelHiApkUtil : public XChannelAndroidDefaultUtil {
    XL_CHANNEL(XChannelHiApkUtil, .name = "HiApk", .javaClass = "com/velmora/wq3/channel/HiApkUtil", .useChannelCover = true,
               .payment = usualPayment)
};

class XChannelDuoKuUtil : public XChannelAndroidDefaultUtil {
    XL_CHANNEL(XChannelDuoKuUtil, .name = "DuoKu", .javaClass = "com/velmora/wq3/channel/DuoKuUtil", .useChannelCover = true,
               .pauseOnLogin = true, .payment = usualPayment)

    virtual void enterUserCenter();
    virtual void logout();
};

// Unlike the other two users of usualPayment here, it sells at fixed prices.
class XChannelWanDouJiaUtil : public XChannelAndroidDefaultUtil {
    XL_CHANNEL(XChannelWanDouJiaUtil, .name = "WanDouJia", .javaClass = "com/velmora/wq3/channel/WanDouJiaUtil",
               .useChannelCover = true, .fixedPayments = true, .payment = usualPayment)

    virtual void logout();
};

// ---------------------------------------------------------------- with the game's own accounts

class XChannelAnZhiUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelAnZhiUtil, .name = "AnZhi", .javaClass = "com/velmora/wq3/channel/AnZhiUtil", .fixedPayments = true,
               .payment = {.takesProducts = true,
                           .notifyPath = "/pay/anzhiNotifyServlet",
                           .furtherKeys = {XPayKey{"payment", XPayKey::Price}}})
};

// Its own chargeInfoKey makes getChargeInfoKey() return "YiDong" and not "Android", so the top-up
// window shows this channel's products. Price and Gold both need a product, which takesProducts
// provides. No notifyPath is set, so it stays null.
class XChannelYiDongUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelYiDongUtil, .name = "YiDong", .javaClass = "com.velmora.wq3.channel.YiDongUtil", .fixedPayments = true,
               .otherTitle = true, .chargeInfoKey = "YiDong",
               .payment = {.takesProducts = true,
                           .furtherKeys = {XPayKey{"money", XPayKey::Price}, XPayKey{"gold", XPayKey::Gold}}})

    virtual void showHelp();
    virtual void showAbout();
    // The carrier's screens.
    virtual void showMore();
    virtual void showQuit();
};

// ---------------------------------------------------------------- that are told a sum and a payer, and nothing else

class XChannelPayerCodeUtil : public XChannelAndroidUtil {
protected:
    void startAndroidPayWithProduct(XPurchaseProduct* product) override;
    // Joined without a separator: area "12" and uid "345" give "12345".
    virtual std::string getPayerCode() const { return getAreaCode() + getPlayerUid(); }
};

class XChannelDomestic : public XChannelPayerCodeUtil {
    XL_CHANNEL(XChannelDomestic, .name = "YIDongQz", .javaClass = "com/velmora/wq3/channel/DomesticUtil", .fixedPayments = true)
};

class XChannelAliPayUtil : public XChannelPayerCodeUtil {
    XL_CHANNEL(XChannelAliPayUtil, .name = "AliPayQUENLOR", .javaClass = "com/velmora/wq3/channel/AliPayUtil",
               .fixedPayments = true)

    // Where its server tells the game's of a payment.
    static std::string verifyStirngUrl();

protected:
    // The qualified call is needed, as a plain getPayerCode() would call itself without end.
    // startAndroidPayWithProduct() reaches this override and sends the address, area code and uid
    // as one text in "serverneed2".
    std::string getPayerCode() const override { return verifyStirngUrl() + XChannelPayerCodeUtil::getPayerCode(); }
};
