#pragma once

#include "game/channel/XChannelAndroidUtil.h"

class XLUIViewController;

// Knows through which channel this client was distributed.
class XChannelManager : public Ref {
public:
    static XChannelManager* sharedManager() { return shared<XChannelManager>(); }
    virtual bool init();

    void registerChannelUtil(XChannelAndroidUtil* util) { _utils.emplace_back(util); }
    std::string getCurChannel() const;
    // Null for a client that belongs to none.
    XChannelAndroidUtil* getCurUtil() const;

    // The cover scene of this client: players log in with an account of the game or of the channel.
    std::string getCoverClassName() const;
    // Whether the cover has its other picture.
    bool isQuenlorZivIve() const;

    // Opens the window in which the player buys gold. Null when he has got a message instead.
    XLUIViewController* showPayPanel();

private:
    std::vector<RefPtr<XChannelAndroidUtil>> _utils;
};
