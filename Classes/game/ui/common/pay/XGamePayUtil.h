#pragma once

#include "engine/engine.h"

class XLUIViewController;
class XPurchaseProduct;

// Whether the player can afford something, asked before the request is sent:
//
//     if (!XGamePayUtil::sharedUtil()->isGoldEnough(price, true)) return;
//
// With prompt he hears what he lacks, and for gold is offered a top-up. While nobody plays nothing is enough.
class XGamePayUtil : public eng::Ref {
public:
    static XGamePayUtil* sharedUtil() { return eng::shared<XGamePayUtil>(); }
    bool init() { return true; }

    bool isGoldEnough(int price, bool prompt);
    bool isCoinEnougn(int cost, bool prompt);
    bool isTokenEnough(int cost, bool prompt);

    // The top-up window of this client's channel; null when the player has got a message instead.
    XLUIViewController* showPayPanel();
    // His answer to the offer.
    void confirmCallBack(bool yes, int tag);
    // Through the same channel, at the product's price or of a sum that he names there.
    void startPay(XPurchaseProduct* product);
    void startPayWithoutProduct(eng::Ref* object);
};
