/*
 * Registers the records that report purchases, the shared base of the card orders and the channels
 * without a payment included.
 */
#include "game/request/recharge/PaymentRequests.h"

XL_REGISTER(XCRIosVerifyReceipt)
XL_REGISTER(XCRGooglePlayVerifyReceipt)
XL_REGISTER(XCRGooglePlayVerifyReceiptSSP)
XL_REGISTER(XCRAmazonPlayVerifyReceipt)
XL_REGISTER(XCRPayBasic)
XL_REGISTER(XCRPayUc)
XL_REGISTER(XCR360VerifyReceipt)
XL_REGISTER(XCRHuaWeiPay)
XL_REGISTER(XCRLianTong)
XL_REGISTER(XCRAndroidPayed)
XL_REGISTER(XCROvxVerifyReceipt)
XL_REGISTER(XCRTengXunPay)
