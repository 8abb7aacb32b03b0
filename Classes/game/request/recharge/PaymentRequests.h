/*
 * Describes purchases as plain records that are filled by the caller and sent as requests. The
 * fields are declared through macros and there is no logic here, so a value of the wrong form is
 * not caught in these classes. The two Google records take their fields from one shared macro and
 * the order of "uc" inherits the card fields from a base, while the rest list their own.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Purchases that a store or a payment channel reports. The server checks them there and credits the gold.

class XCRIosVerifyReceipt : public XCAsObject {
    // Base64 turns the receipt into plain text, so it fits a string field whatever bytes it holds.
    XL_RECORD(XCRIosVerifyReceipt, XCAsObject, requestPackage)
    XL_PARAM(std::string, ProductIdentifier)
    XL_PARAM(std::string, TransactionReceipt)  // in Base64
};

// Keeps the two Google records alike: a field added here appears in both. Every line but the last
// needs its backslash, and a remark inside must be a block comment, because the lines are joined
// before comments are removed and "//" would swallow all the fields after it.
#define GOOGLE_PLAY_RECEIPT                                                         \
    XL_PARAM(std::string, OrderId)                                                  \
    XL_PARAM(std::string, PurchaseTime)                                             \
    XL_PARAM(std::string, PurchaseState)                                            \
    XL_PARAM(std::string, PurchaseToken)                                            \
    XL_PARAM(std::string, DeveloperPayLoad) /* the store writes developerPayload */ \
    XL_PARAM(std::string, ProductIdentifier)                                        \
    XL_PARAM(std::string, PackageName)                                              \
    XL_PARAM(std::string, ActionName)

class XCRGooglePlayVerifyReceipt : public XCAsObject {
    // PurchaseTime and PurchaseState are strings as well, so numbers from the store must be turned
    // into text first.
    XL_RECORD(XCRGooglePlayVerifyReceipt, XCAsObject, requestPackage)
    GOOGLE_PLAY_RECEIPT
};

// Never sent.
class XCRGooglePlayVerifyReceiptSSP : public XCAsObject {
    XL_RECORD(XCRGooglePlayVerifyReceiptSSP, XCAsObject, requestPackage)
    GOOGLE_PLAY_RECEIPT
};

#undef GOOGLE_PLAY_RECEIPT

class XCRAmazonPlayVerifyReceipt : public XCAsObject {
    // Dates are text here too. ProductType must not be filled by its name: the purchase is matched
    // to its request by the id put there.
    XL_RECORD(XCRAmazonPlayVerifyReceipt, XCAsObject, requestPackage)
    XL_PARAM(std::string, UserId)  // at the store
    XL_PARAM(std::string, ReceiptId)
    XL_PARAM(std::string, Sku)
    XL_PARAM(std::string, Purchases)
    XL_PARAM(std::string, MarketPlace)
    XL_PARAM(std::string, PurchaseDate)
    XL_PARAM(std::string, CancelDate)
    XL_PARAM(std::string, ProductType)  // carries the id of the purchase request
    XL_PARAM(std::string, ProductId)
    XL_PARAM(std::string, DeveloperSecret)
};

// What the orders of charge cards share.
class XCRPayBasic : public XCAsObject {
    // XCRPayUc inherits these fields, so a change here changes its request too. The card's number
    // and password are strings because an int would lose leading zeros: "0042" would become 42.
    // The amount is an int and cannot hold parts of a yuan.
    XL_RECORD(XCRPayBasic, XCAsObject, requestPackage)
    XL_PARAM(int, ChargeCardType)
    XL_PARAM(std::string, ChargeCardSn)
    XL_PARAM(std::string, ChargeCardPassword)
    XL_PARAM(int, ChargeChannelType)
    XL_PARAM(int, ChargeRmbAmount)  // in yuan
};

// An order of the channel "uc".
class XCRPayUc : public XCRPayBasic {
    // The second argument names the direct base, so an order carries the five card fields as well
    // as its own id.
    XL_RECORD(XCRPayUc, XCRPayBasic, requestPackage)
    XL_PARAM(std::string, OrderId)
};

// ---------------------------------------------------------------- channels that the client has no payment for
// The server knows their records, so they stay registered.

class XCR360VerifyReceipt : public XCAsObject {
    // Amount is text in this record, whereas XCRLianTong has its Money as an int.
    XL_RECORD(XCR360VerifyReceipt, XCAsObject, requestPackage)
    XL_PARAM(std::string, AppKey)
    XL_PARAM(std::string, ProductId)
    XL_PARAM(std::string, Amount)
    XL_PARAM(std::string, AppUid)
    XL_PARAM(std::string, AppExt1)
    XL_PARAM(std::string, AppExt2)
    XL_PARAM(std::string, UserId)
    XL_PARAM(std::string, OrderId)
    XL_PARAM(std::string, GatewayFlag)
    XL_PARAM(std::string, SignType)
    XL_PARAM(std::string, AppOrderId)
    XL_PARAM(std::string, SignReturn)
    XL_PARAM(std::string, Sign)
};

class XCRHuaWeiPay : public XCAsObject {
    XL_RECORD(XCRHuaWeiPay, XCAsObject, requestPackage)
    XL_PARAM(std::string, Uid)
    XL_PARAM(std::string, AreaId)
    XL_PARAM(std::string, RequestId)
    XL_PARAM(bool, Success)
};

class XCRLianTong : public XCAsObject {
    XL_RECORD(XCRLianTong, XCAsObject, requestPackage)
    XL_PARAM(std::string, Uid)
    XL_PARAM(std::string, AreaId)
    XL_PARAM(std::string, ServerId)
    XL_PARAM(std::string, Imei)
    XL_PARAM(std::string, Ip)
    XL_PARAM(std::string, OrderId)
    XL_PARAM(int, Version)
    XL_PARAM(int, Money)
    XL_PARAM(std::string, Mac)
    XL_PARAM(std::string, ProductId)
    XL_PARAM(bool, Success)
};

class XCRAndroidPayed : public XCAsObject {
    // The amount is text although the outcome beside it is a bool.
    XL_RECORD(XCRAndroidPayed, XCAsObject, requestPackage)
    XL_PARAM(std::string, PayWay)
    XL_PARAM(bool, Success)
    XL_PARAM(std::string, SuccessAmount)
    XL_PARAM(std::string, OrderId)
    XL_PARAM(std::string, ChannelName)
};

class XCROvxVerifyReceipt : public XCAsObject {
    XL_RECORD(XCROvxVerifyReceipt, XCAsObject, requestPackage)
    XL_PARAM(std::string, AppId)
    XL_PARAM(std::string, TxId)
    XL_PARAM(std::string, Receipt)
    XL_PARAM(std::string, TId)
};

// The keys are those of the platform.
class XCRTengXunPay : public XCAsObject {
    // The underscores belong to the keys, so bringing these names into the style of the other
    // records would change what is sent.
    XL_RECORD(XCRTengXunPay, XCAsObject, requestPackage)
    XL_PARAM(std::string, Session_id)
    XL_PARAM(std::string, Session_type)
    XL_PARAM(std::string, Appid)
    XL_PARAM(std::string, Openid)
    XL_PARAM(std::string, Openkey)
    XL_PARAM(std::string, Pay_token)
    XL_PARAM(std::string, Pf)
    XL_PARAM(std::string, Pfkey)
    XL_PARAM(std::string, Zoneid)
    XL_PARAM(std::string, Amt)
    XL_PARAM(std::string, PingTai)
};
