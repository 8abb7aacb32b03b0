/*
 * Runs a store purchase from the request to the server's verdict. On Android the request goes to
 * the shell as JSON, and requestFinished() takes the answer; a receipt in it is wrapped by
 * errandFor() into an errand for ReceiptRelay, which sends it and tries again by itself. The App
 * Store utility gets its receipt from the platform's code and hands it to the same relay. The
 * errand must own all it needs, because by the time of a later attempt the utility may hold the
 * data of another purchase.
 */
#include "game/channel/StoreChannels.h"

#include "game/model/recharge/XPurchaseProduct.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/recharge/PaymentRequests.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLUUID.h"

void XChannelStoreUtil::startAndroidPayWithProduct(XPurchaseProduct* product) {
    _waiting.begin();
    // Noted now, because another player may have logged in by the time the store answers.
    _payerUid = getPlayerUid();
    clearContent();
    // Without the shell method requestFinished() would never come, and the overlay would stay for
    // good.
    if (!callShellWithText("requestPaymentJNI", createPurchaseRequest(product)->toJsonString())) endPurchase();
}

XCAsObject* XChannelStoreUtil::createPurchaseRequest(const XPurchaseProduct* product) const {
    XCAsObject* request = XCAsObject::create();
    request->setProperty("product_id", product->getProductIdentifier());
    // A fresh id for each request, so two purchases of one product can be told apart.
    request->setProperty("tid", XLUUID::generateV4());
    return request;
}

void XChannelStoreUtil::requestFinished(const std::string& text) {
    pauseResult(text);
    auto* receipt = as<XCAsObject>(XCAsObject::createObjectWithJsonStr(getMsg()));
    // A success whose message does not parse to an object has no receipt to check, and only ends
    // the purchase.
    if (isSuccessed() && receipt) startVerifyReceiptAction(receipt);
    // Comes last: it clears _payerUid, which the errand has copied by then. The relay has also had
    // the chance to raise its own overlay before this one goes.
    endPurchase();
}

void XChannelStoreUtil::startVerifyReceiptAction(XCAsObject* receipt) {
    ReceiptRelay::Errand errand = errandFor(receipt);
    // Empty when no purchase is under way, as with a receipt from an earlier run. The relay then
    // takes the player who is logged in.
    errand.payerUid = _payerUid;
    ReceiptRelay::start(std::move(errand));
}

void XChannelStoreUtil::endPurchase() {
    _waiting.end();
    _payerUid.clear();
}

// ---------------------------------------------------------------- Google Play

XCAsObject* XChannelGooglePlayUtil::createPurchaseRequest(const XPurchaseProduct* product) const {
    XCAsObject* request = XChannelStoreUtil::createPurchaseRequest(product);
    request->setProperty("uid", getPlayerUid());
    request->setProperty("money", product->getPayment());
    return request;
}

ReceiptRelay::Errand XChannelGooglePlayUtil::errandFor(XCAsObject* receipt) {
    // Called anew for each attempt, so the receipt is held by a RefPtr and outlives this method.
    const auto createAction = [receipt = RefPtr<XCAsObject>(receipt)] {
        auto* action = XActionDefault::create<XCRGooglePlayVerifyReceipt>();
        auto* request = action->request();
        request->setOrderId(receipt->getPropertyStdStr("orderId"));
        request->setDeveloperPayLoad(receipt->getPropertyStdStr("developerPayload"));
        request->setPackageName(receipt->getPropertyStdStr("packageName"));
        request->setProductIdentifier(receipt->getPropertyStdStr("productId"));
        request->setPurchaseState(receipt->getPropertyStdStr("purchaseState"));
        request->setPurchaseTime(receipt->getPropertyStdStr("purchaseTime"));
        request->setPurchaseToken(receipt->getPropertyStdStr("purchaseToken"));
        return action;
    };
    // An older one stays open, and the store hands it over again.
    const auto accepted = [this, number = ++_receipts] {
        // The shell call names no receipt and can only mean the latest. If receipt 1 is accepted
        // after receipt 2 has arrived, 1 differs from 2 and nothing is acknowledged; receipt 2
        // then matches and is.
        if (number == _receipts) acknowledgeReceipt();
    };
    // The first refusal only leads to another attempt; the second shows the server's message and
    // ends the errand. Failures that are no refusal do not count towards the two.
    return {.createAction = createAction, .accepted = accepted, .refusalsToGiveUp = 2};
}

void XChannelGooglePlayUtil::acknowledgeReceipt() {
    callShell("requestPaymentSuccedJNI");
    setCode(1);
}

void XChannelGooglePlayUtil::eventJNI(int type) {
    const XCUserProfile* user = XUserProfileManager::sharedManager()->getUserProfile();
    // Without a profile there is no uid to report, and types other than 1 and 2 are dropped. Only
    // type 2 carries the level.
    if (!user || (type != RoleCreated && type != LevelReached)) return;
    RefPtr<XCAsObject> event = XCAsObject::create();
    event->setProperty("uid", user->getUid());
    event->setProperty("type", type);
    if (type == LevelReached) event->setProperty("level", user->getLevel());
    callShellWithText("eventFaceBookJNI", event->toJsonString());
}

std::string XChannelGooglePlayUtil::getNowVersion() {
    // Asks the activity's class, not the channel's own, so callShell() does not serve here.
    return JavaShell::call("com/velmora/wq3/wq3", "getNowVersionCode", "()Ljava/lang/String;").text;
}

// ---------------------------------------------------------------- Amazon

ReceiptRelay::Errand XChannelAmazonUtil::errandFor(XCAsObject* receipt) {
    const auto createAction = [receipt = RefPtr<XCAsObject>(receipt)] {
        auto* action = XActionDefault::create<XCRAmazonPlayVerifyReceipt>();
        auto* request = action->request();
        request->setUserId(receipt->getPropertyStdStr("userId"));
        request->setReceiptId(receipt->getPropertyStdStr("receiptId"));
        request->setProductType(receipt->getPropertyStdStr("requestId"));
        request->setProductId(receipt->getPropertyStdStr("productId"));
        return action;
    };
    // refusalsToGiveUp keeps its default of 1, so the first refusal is final.
    return {.createAction = createAction, .accepted = [this] { setCode(1); }};
}

// ---------------------------------------------------------------- App Store

bool XChannelAppStoreUtil::startPayWithProduct(XPurchaseProduct* product) {
    clearContent();
    payFailed(product->getProductIdentifier(), XLLocal::localized("非IOS平台不支持此种支付方式"));
    // True, because the player has been told why; false would mean that the channel does not pay
    // this way.
    return true;
}

void XChannelAppStoreUtil::paySuccessed(const std::string& productIdentifier, const void* bytes, unsigned length) {
    setReceiptData(XLData::createWithBytes(bytes, static_cast<int>(length)));
    startVerifyReceiptAction(productIdentifier);
}

void XChannelAppStoreUtil::payFailed(const std::string&, const std::string& message) {
    // Must precede postErrorMessage(), which stays silent while the code is 1.
    setCode(0);
    setMsg(message);
    postErrorMessage();
}

void XChannelAppStoreUtil::clearContent() {
    XChannelAbstractUtil::clearContent();
    setReceiptData(nullptr);
}

void XChannelAppStoreUtil::startVerifyReceiptAction(const std::string& productIdentifier) {
    std::string receipt;
    // Encoded once and captured as text, so later attempts do not depend on ReceiptData, which
    // clearContent() resets.
    if (const XLData* data = getReceiptData()) XLBase64::encodeFromData(data->getBytes(), data->getLength(), receipt);
    const auto createAction = [productIdentifier, receipt] {
        auto* action = XActionDefault::create<XCRIosVerifyReceipt>();
        action->request()->setProductIdentifier(productIdentifier);
        action->request()->setTransactionReceipt(receipt);
        return action;
    };
    // No payerUid is given, so the relay sends for the first player it finds fully logged in, and
    // keeps to that one afterwards.
    ReceiptRelay::start({.createAction = createAction, .accepted = [this] { setCode(1); }});
}
