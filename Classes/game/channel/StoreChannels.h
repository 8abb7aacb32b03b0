// The stores sell products at fixed prices and hand back a receipt, which the game server checks before it credits anything.
#pragma once

#include "game/channel/ReceiptRelay.h"
#include "game/channel/XChannelAndroidUtil.h"
#include "game/login/LoginMemory.h"
#include "xlib/util/XLData.h"
#include "xlib/world/XLWaiting.h"

// A store on Android. The overlay stands from the beginning of a purchase to the server's word.
class XChannelStoreUtil : public XChannelAndroidUtil {
public:
    // The store's answer, as JSON. The "msg" of a success is the receipt.
    void requestFinished(const std::string& text);

protected:
    void startAndroidPayWithProduct(XPurchaseProduct* product) override;
    virtual XCAsObject* createPurchaseRequest(const XPurchaseProduct* product) const;
    virtual ReceiptRelay::Errand errandFor(XCAsObject* receipt) = 0;

private:
    void startVerifyReceiptAction(XCAsObject* receipt);
    void endPurchase();

    // While the store has the purchase.
    XLWaiting _waiting;
    std::string _payerUid;
};

class XChannelGooglePlayUtil : public XChannelStoreUtil {
    XL_CHANNEL(XChannelGooglePlayUtil, .name = LoginMemory::channelAbroad, .javaClass = "com/velmora/wq3/channel/GooglePlayUtil",
               .fixedPayments = true, .chargeInfoKey = "GooglePlay")

    // What the shell reports to the network that has brought the player.
    enum Event : int { RoleCreated = 1, LevelReached = 2 };
    virtual void eventJNI(int type);
    // Of the application; empty without the shell.
    static std::string getNowVersion();
    // Lets the store close the purchase that it has handed over last, once the game server has accepted it.
    void acknowledgeReceipt();

protected:
    XCAsObject* createPurchaseRequest(const XPurchaseProduct* product) const override;
    ReceiptRelay::Errand errandFor(XCAsObject* receipt) override;

private:
    int _receipts = 0;  // so many have come
};

class XChannelAmazonUtil : public XChannelStoreUtil {
    XL_CHANNEL(XChannelAmazonUtil, .name = "AmazonQz", .javaClass = "com/velmora/wq3/channel/AmazonUtil", .fixedPayments = true,
               .chargeInfoKey = "Amazon")

protected:
    ReceiptRelay::Errand errandFor(XCAsObject* receipt) override;
};

// The free edition sells nothing.
class XChannelGooglePlayerFreeUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelGooglePlayerFreeUtil, .name = "GooglePlayJwFreeQz", .javaClass = "com/velmora/wq3/googlejwfree/wq3",
               .fixedPayments = true)

protected:
    void startAndroidPayWithProduct(XPurchaseProduct*) override {}
};

class XChannelAppStoreUtil : public XChannelAbstractUtil {
    XL_CHANNEL(XChannelAppStoreUtil, .name = "[IOS]", .fixedPayments = true)

    // Only says that this platform cannot.
    bool startPayWithProduct(XPurchaseProduct* product) override;
    // For the platform's code that speaks to the store. The bytes stay the caller's.
    virtual void paySuccessed(const std::string& productIdentifier, const void* bytes, unsigned length);
    virtual void payFailed(const std::string& productIdentifier, const std::string& message);

    XL_VALUE(XLData*, ReceiptData)
    void clearContent() override;

private:
    void startVerifyReceiptAction(const std::string& productIdentifier);
};
