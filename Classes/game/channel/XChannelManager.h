#pragma once

#include "game/channel/XChannelAndroidUtil.h"

// Knows through which channel this client was distributed.
class XChannelManager : public Ref {
public:
    static XChannelManager* sharedManager() { return shared<XChannelManager>(); }
    virtual bool init();

    void registerChannelUtil(XChannelAndroidUtil* util);
    std::string getCurChannel() const;
    // Null for a client that belongs to none.
    XChannelAndroidUtil* getCurUtil() const;

    // The cover scene of this client: players log in with an account of the game or of the channel.
    std::string getCoverClassName() const;
    // Whether the cover has its other picture.
    bool isQuenlorZivIve() const;

    // Opens the window in which the player buys gold. Null when he has got a message instead.
    XLUIViewController* showPayPanel();
    // At the product's price, or of a sum that the player names in the channel's own screen. He is told when that cannot be.
    void startPayWithProduct(XPurchaseProduct* product);
    void startPayWithountProduct(Ref* object);

private:
    // That of the channel, or else on iOS that of its store.
    XChannelAbstractUtil* getPayUtil() const;

    std::vector<RefPtr<XChannelAndroidUtil>> _utils;
};
