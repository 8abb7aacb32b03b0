#pragma once

#include "game/channel/XChannelAbstractUtil.h"

// A channel on Android. Those with the channel cover log in through their SDK.
class XChannelAndroidUtil : public XChannelAbstractUtil {
    XL_CHANNEL(XChannelAndroidUtil, .name = "[ANDROID]")

    // Opens the SDK's login. The target hears of its end once, with this object, and finds the account in getParam(name).
    template <class T>
    void showLogin(T* target, void (T::*finished)(Ref*)) {
        setDelegate(target, finished, true);
        startLogin();
    }
    // The SDK's answer, as JSON.
    void showLoginFinished(const std::string& text);

    // Both go on only while the server takes payments. What is bought arrives with a later answer of the game server.
    bool startPayWithProduct(XPurchaseProduct* product) override;
    bool startPayWithoutProduct(Ref* object) override;
    virtual bool canStartPay() const;
    // The SDK's answer, as JSON.
    void payFinished(const std::string& text);

protected:
    virtual void startLogin();

    // A channel whose traits do not describe its payment has its own.
    virtual void startAndroidPay(Ref* object);
    virtual void startAndroidPayWithProduct(XPurchaseProduct* product);
    // Who pays, and on which server.
    static XCAsObject* getDefaultUserInfo();
    // "007" for the servers of area 7.
    static std::string getAreaCode();
    static std::string getPlayerUid();
    static void postPaymentReceived();

private:
    // The product is null for an open amount.
    XCAsObject* getPayParams(const XPurchaseProduct* product) const;
    // False when the server takes no payments, of which the player is told.
    bool beginPayment() const;
};

// The form that most SDKs have: they take products and open amounts, and say nothing of the end.
class XChannelAndroidDefaultUtil : public XChannelAndroidUtil {
protected:
    static constexpr XSdkPayment usualPayment = {.takesAnyAmount = true,
                                                 .takesProducts = true,
                                                 .notifyPath = "/pay/baoruanNotifyServlte",
                                                 .furtherKeys = {XPayKey{"money", XPayKey::Price}}};
};
