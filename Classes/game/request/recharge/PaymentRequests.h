#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// Purchases that a store or a payment channel reports. The server checks them there and credits the gold.

class XCRIosVerifyReceipt : public XCAsObject {
    XL_RECORD(XCRIosVerifyReceipt, XCAsObject, requestPackage)
    XL_FIELD(std::string, ProductIdentifier)
    XL_FIELD(std::string, TransactionReceipt)  // in Base64
};

#define GOOGLE_PLAY_RECEIPT                                                         \
    XL_FIELD(std::string, OrderId)                                                  \
    XL_FIELD(std::string, PurchaseTime)                                             \
    XL_FIELD(std::string, PurchaseState)                                            \
    XL_FIELD(std::string, PurchaseToken)                                            \
    XL_FIELD(std::string, DeveloperPayLoad) /* the store writes developerPayload */ \
    XL_FIELD(std::string, ProductIdentifier)                                        \
    XL_FIELD(std::string, PackageName)                                              \
    XL_FIELD(std::string, ActionName)

class XCRGooglePlayVerifyReceipt : public XCAsObject {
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
    XL_RECORD(XCRAmazonPlayVerifyReceipt, XCAsObject, requestPackage)
    XL_FIELD(std::string, UserId)  // at the store
    XL_FIELD(std::string, ReceiptId)
    XL_FIELD(std::string, Sku)
    XL_FIELD(std::string, Purchases)
    XL_FIELD(std::string, MarketPlace)
    XL_FIELD(std::string, PurchaseDate)
    XL_FIELD(std::string, CancelDate)
    XL_FIELD(std::string, ProductType)  // carries the id of the purchase request
    XL_FIELD(std::string, ProductId)
    XL_FIELD(std::string, DeveloperSecret)
};

// What the orders of charge cards share.
class XCRPayBasic : public XCAsObject {
    XL_RECORD(XCRPayBasic, XCAsObject, requestPackage)
    XL_FIELD(int, ChargeCardType)
    XL_FIELD(std::string, ChargeCardSn)
    XL_FIELD(std::string, ChargeCardPassword)
    XL_FIELD(int, ChargeChannelType)
    XL_FIELD(int, ChargeRmbAmount)  // in yuan
};

// An order of the channel "uc".
class XCRPayUc : public XCRPayBasic {
    XL_RECORD(XCRPayUc, XCRPayBasic, requestPackage)
    XL_FIELD(std::string, OrderId)
};

// ---------------------------------------------------------------- channels that the client has no payment for
// The server knows their records, so they stay registered.

class XCR360VerifyReceipt : public XCAsObject {
    XL_RECORD(XCR360VerifyReceipt, XCAsObject, requestPackage)
    XL_FIELD(std::string, AppKey)
    XL_FIELD(std::string, ProductId)
    XL_FIELD(std::string, Amount)
    XL_FIELD(std::string, AppUid)
    XL_FIELD(std::string, AppExt1)
    XL_FIELD(std::string, AppExt2)
    XL_FIELD(std::string, UserId)
    XL_FIELD(std::string, OrderId)
    XL_FIELD(std::string, GatewayFlag)
    XL_FIELD(std::string, SignType)
    XL_FIELD(std::string, AppOrderId)
    XL_FIELD(std::string, SignReturn)
    XL_FIELD(std::string, Sign)
};

class XCRHuaWeiPay : public XCAsObject {
    XL_RECORD(XCRHuaWeiPay, XCAsObject, requestPackage)
    XL_FIELD(std::string, Uid)
    XL_FIELD(std::string, AreaId)
    XL_FIELD(std::string, RequestId)
    XL_FIELD(bool, Success)
};

class XCRLianTong : public XCAsObject {
    XL_RECORD(XCRLianTong, XCAsObject, requestPackage)
    XL_FIELD(std::string, Uid)
    XL_FIELD(std::string, AreaId)
    XL_FIELD(std::string, ServerId)
    XL_FIELD(std::string, Imei)
    XL_FIELD(std::string, Ip)
    XL_FIELD(std::string, OrderId)
    XL_FIELD(int, Version)
    XL_FIELD(int, Money)
    XL_FIELD(std::string, Mac)
    XL_FIELD(std::string, ProductId)
    XL_FIELD(bool, Success)
};

class XCRAndroidPayed : public XCAsObject {
    XL_RECORD(XCRAndroidPayed, XCAsObject, requestPackage)
    XL_FIELD(std::string, PayWay)
    XL_FIELD(bool, Success)
    XL_FIELD(std::string, SuccessAmount)
    XL_FIELD(std::string, OrderId)
    XL_FIELD(std::string, ChannelName)
};

class XCROvxVerifyReceipt : public XCAsObject {
    XL_RECORD(XCROvxVerifyReceipt, XCAsObject, requestPackage)
    XL_FIELD(std::string, AppId)
    XL_FIELD(std::string, TxId)
    XL_FIELD(std::string, Receipt)
    XL_FIELD(std::string, TId)
};

// The keys are those of the platform.
class XCRTengXunPay : public XCAsObject {
    XL_RECORD(XCRTengXunPay, XCAsObject, requestPackage)
    XL_FIELD(std::string, Session_id)
    XL_FIELD(std::string, Session_type)
    XL_FIELD(std::string, Appid)
    XL_FIELD(std::string, Openid)
    XL_FIELD(std::string, Openkey)
    XL_FIELD(std::string, Pay_token)
    XL_FIELD(std::string, Pf)
    XL_FIELD(std::string, Pfkey)
    XL_FIELD(std::string, Zoneid)
    XL_FIELD(std::string, Amt)
    XL_FIELD(std::string, PingTai)
};
