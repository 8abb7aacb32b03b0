// What each channel hands to its Java side, and what it makes of the answer.
#include "game/channel/AndroidChannels.h"
#include "game/channel/StoreChannels.h"
#include "game/channel/XChannelManager.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/login/LoginMemory.h"
#include "game/login/XServerManager.h"
#include "game/model/recharge/XPurchaseProduct.h"
#include "game/model/user/XClientProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/world/XWorld.h"
#include "tests/game/CityFixture.h"
#include "xlib/http/XLHttpRequest.h"

using practice::fromJsonText, practice::object, practice::toJsonText;
using Fault = PracticeServer::Fault;

namespace {

const std::string googlePlay = "GooglePlayQuenlorHn", verifyGoogle = "GooglePlayVerifyReceiptAction";
const std::string received = "充值请求已收到，元宝将在稍后转入。";

// Plays the part of the Java side around the game's payment code. A purchase is started through
// XGamePayUtil, shellCalls shows what was handed to Java, and a call of requestFinished gives
// Java's answer. The server then tells what was credited.
struct PaymentTest : CityTest {
    // The 30 and the 300 come back in the checks: 30 as the money that a channel is asked for, 300
    // as the growth of the total for one credited order.
    void payProduct() {
        XPurchaseProduct* product = XPurchaseProduct::create();
        product->setProductIdentifier("wq3.product.30");
        product->setPayment(30);
        product->setGold(300);
        product->setDescriptionFixedPayment("300玄币");
        XGamePayUtil::sharedUtil()->startPay(product);
        step();
    }
    void payAnyAmount() {
        XGamePayUtil::sharedUtil()->startPayWithoutProduct(nullptr);
        step();
    }
    // The text of the only call since the last time; null without one.
    Json::Value takeParams() {
        // Taking the calls empties the list, which also sets acknowledgements back to 0. Several
        // calls give null just as none does, so a doubled call fails the test too.
        const auto calls = std::exchange(shellCalls, {});
        return calls.size() == 1 ? fromJsonText(std::get<std::string>(calls[0].arguments.at(0))) : Json::Value();
    }
    long acknowledgements() const { return std::ranges::count(shellCalls, "requestPaymentSuccedJNI", &JavaShell::Call::method); }
    static std::string bought(const Json::Value& receipt) {
        // The receipt is JSON inside JSON: msg is a string that has to be parsed a second time.
        return toJsonText(object({{"code", 1}, {"msg", toJsonText(receipt)}}));
    }
    // Google Play's word that the player has paid.
    static void handOver(const char* order) {
        XChannelGooglePlayUtil::sharedUtil()->requestFinished(
            bought(object({{"orderId", order}, {"productId", "wq3.product.30"}})));
    }
    void buyAtGooglePlay(const char* order) {
        payProduct();
        handOver(order);
    }
    void awaitEnd() {
        waitUntil([this] { return !isWaiting(); });
        step();
    }
    // Read from the server's data, so it shows a credit before the client has heard of it. The
    // profile's getChargeGoldSum is the client's view.
    int total() const { return server.get("user.chargeGoldSum").asInt(); }
};

TEST_F(PaymentTest, EachSdkGetsItsOwnParameters) {
    // A null in a column of keys means that the channel refuses this way of paying, and a null
    // path that no url is handed over.
    constexpr const char *usual = "/pay/baoruanNotifyServlte?gameUserUid=practice_1", *none = nullptr;
    const struct {
        const char *channel, *path, *keysOfAnyAmount, *keysOfProduct;
    } cases[] = {
        {"HiApk", usual, "{}", R"({"money": 30})"},
        {"DuoKu", usual, "{}", R"({"money": 30})"},
        {"WanDouJia", usual, "{}", R"({"money": 30})"},
        {"BaoRuan", usual, "{}", none},
        {"Android91", "/pay/android91NotifyServlet", R"({"payDescription": "001练习主公"})", none},
        {"Downjoy", "/pay/danglePayNotify", R"({"gameUserUid": "practice_1"})", none},
        {"WanKe", "/pay/wanKeNotify?gameUserUid=practice_1", "{}", none},
        {"XiaoMi", "/pay/xiaomiPayNotify?gameUserUid=practice_1", none, R"({"money": 30})"},
        {"AnZhi", "/pay/anzhiNotifyServlet?gameUserUid=practice_1", none, R"({"payment": 30})"},
        {"YiDong", none, none, R"({"money": 30, "gold": 300})"},
    };
    // Fixes the last part of serverneed3, which is the server's "001" followed by this time:
    // "0011700".
    XUserProfileManager::sharedManager()->getClientProfile()->setCreateTime("1700");
    for (const auto& each : cases) {
        SCOPED_TRACE(each.channel);
        useChannel(each.channel);
        const auto expect = [&](const char* keys, const char* refusal) {
            Json::Value params = takeParams();
            EXPECT_EQ(told(), keys ? "" : refusal);
            // An ASSERT in a lambda leaves only the lambda, so the remaining channels are still
            // tried.
            ASSERT_EQ(params.isNull(), !keys);
            if (!keys) return;
            EXPECT_EQ(params["channelId"], each.channel);
            // These are taken out so that the rest can be compared as a whole: a key too many
            // fails as well as a missing one.
            for (const char* info : {"platformAppId", "platformUserId", "gameUserId", "lang", "channelId", "version", "platform",
                                     "debug", "sessionId"})
                params.removeMember(info);
            Json::Value expected = fromJsonText(keys);
            expected["serverneed"] = "001练习主公";
            expected["serverneed2"] = "001practice_1";
            expected["serverneed3"] = "0011700";
            expected["userName"] = "练习主公";
            if (each.path) expected["url"] = server.url() + each.path;
            EXPECT_EQ(params, expected);
        };
        payAnyAmount();
        expect(each.keysOfAnyAmount, "通用android支付渠道未开通");
        payProduct();
        expect(each.keysOfProduct, "通用android定额支付渠道未开通");
    }
}

// The test plays the channel's server, which tells of each payment twice.
TEST_F(PaymentTest, EachNotifyAddressCreditsAnOrderOnce) {
    // The channels' notifications have to reach the practice server, so its address is the only
    // gateway in the list.
    configure("server", object({{"default", "a"}, {"list", object({{"a", server.url() + "/back"}})}}));
    LoginMemory::setRegion(LoginMemory::Domestic);
    for (const std::string channel : {"HiApk", "Android91", "Downjoy", "WanKe", "XiaoMi", "AnZhi", "AliPayQUENLOR"}) {
        useChannel(channel);
        // A channel with fixed payments puts the price into the order itself. With the others the
        // player chooses the amount in the channel's own window, so the test adds the 30 in his
        // place.
        const bool isFixed = XChannelManager::sharedManager()->getCurUtil()->getFixedPayments();
        if (isFixed) payProduct();
        else payAnyAmount();
        Json::Value order = takeParams();
        // The channel's name serves as the order number, so orders of different channels do not
        // clash, while the second notification repeats the first.
        order["orderId"] = channel;
        if (!isFixed) order["money"] = 30;
        const std::string payer = order["serverneed2"].asString();
        const std::string address = order.get("url", payer.substr(0, payer.rfind('/') + 1)).asString();

        // Read once before both notifications: the second must be answered with "success" too and
        // still leave the total at before + 300.
        const int before = total();
        for (int times = 0; times < 2; ++times) {
            const RefPtr<XLHttpRequest> request = XLHttpRequest::createWithURL(address);
            request->setMethod(XLHttpMethodPost);
            request->setRequestStr(toJsonText(order));
            request->startAsynchronous();
            settle();
            EXPECT_EQ(request->getResponseStr(), "success") << address;
            EXPECT_EQ(total(), before + 300) << address;
        }
    }
}

TEST_F(PaymentTest, OnlyThreeSdksTellHowItEnded) {
    const std::pair<const char*, bool> channels[] = {{"BaoRuan", true}, {"Downjoy", true},   {"XiaoMi", true},
                                                     {"WanKe", false},  {"HiApk", false},    {"Android91", false},
                                                     {"DuoKu", false},  {"WanDouJia", false}};
    // A success shows the game's own text and not the "ok" of the answer, a failure shows its msg,
    // and an answer without a msg or without JSON shows nothing.
    const std::pair<const char*, std::string> results[] = {{R"({"code": 1, "msg": "ok"})", received},
                                                           {R"({"code": 0, "msg": "余额不足"})", "余额不足"},
                                                           {R"({"code": 0})", ""},
                                                           {"<html>", ""}};
    for (const auto& [channel, tells] : channels) {
        useChannel(channel);
        for (const auto& [result, message] : results) {
            XChannelManager::sharedManager()->getCurUtil()->payFinished(result);
            step();
            EXPECT_EQ(told(), tells ? message : "") << channel << result;
        }
    }
}

TEST_F(PaymentTest, PayerCodeOfAliPayBeginsWithThePrimaryGateway) {
    configure("server", fromJsonText(R"({"default": "a", "defaultLnternational": "b",
        "list": {"a": "http://first/rest|http://second/rest", "b": "http://abroad/rest"}})"));
    const struct {
        const char* channel;
        int region;
        const char* code;
    } cases[] = {{"AliPayQUENLOR", LoginMemory::Domestic, "http://first/pay/aliPayServlet/001practice_1"},
                 {"AliPayQUENLOR", LoginMemory::International, "http://abroad/pay/aliPayServlet/001practice_1"},
                 {"YIDongQz", LoginMemory::Domestic, "001practice_1"}};
    for (const auto& each : cases) {
        useChannel(each.channel);
        LoginMemory::setRegion(each.region);
        payProduct();
        EXPECT_EQ(takeParams(), object({{"money", 30}, {"introduce", "300玄币"}, {"serverneed2", each.code}}));
    }
}

TEST_F(PaymentTest, WhoCannotPayIsToldWhy) {
    useChannel("other");
    EXPECT_FALSE(XGamePayUtil::sharedUtil()->showPayPanel());
    step();
    EXPECT_EQ(told(), "此平台(android)或渠道(other)不支持支付功能");
    payProduct();
    EXPECT_EQ(told(), "此平台(android)或渠道(other)不支持定额支付功能");
    payAnyAmount();
    EXPECT_EQ(told(), "通用android支付渠道未开通");

    // The percent sign checks that the contact is put in as plain text: used as a format, "%s"
    // would be replaced and the expected text not found.
    configure("contact", "10%s86");
    useChannel("GooglePlayJwFreeQz");
    tap("buttonPayClicked");
    EXPECT_THAT(told(), HasSubstr("10%s86"));
    EXPECT_FALSE(window());

    set("definitions.serverDefinition.canPay", false);
    // HiApk accepts a fixed payment otherwise, so the refusal comes from the server's switch
    // alone.
    useChannel("HiApk");
    payProduct();
    EXPECT_EQ(told(), "支付渠道关闭中，请稍候");
    // Covers the whole test, since nothing has emptied the list: none of the refusals above may
    // reach Java.
    EXPECT_THAT(shellCalls, IsEmpty());
}

TEST_F(PaymentTest, NothingWaitsForAShellThatIsMissing) {
    // Without a recorder no answer can ever come, so a waiting sign or a paused stage would stay
    // for good.
    JavaShell::setRecorder(nullptr);
    configure("channel", googlePlay);
    payProduct();
    configure("channel", "uc");
    payAnyAmount();
    EXPECT_FALSE(isWaiting());
    EXPECT_FALSE(stage.isPaused());
    EXPECT_EQ(told(), "");
}

TEST_F(PaymentTest, UCTellsItsResultAndRelaysAnOrderThreeTimesAtMost) {
    XChannelUCUtil* uc = XChannelUCUtil::sharedUtil();
    uc->showPaySuccessed();
    step();
    EXPECT_EQ(told(), received);
    uc->showPayFailed("余额不足");
    step();
    EXPECT_EQ(told(), "余额不足");

    // The server does not know this order yet. The game asks three times before it passes on the
    // refusal.
    uc->startPayAction("order");
    awaitEnd();
    EXPECT_EQ(told(), "订单不存在");
    EXPECT_EQ(sent("PayUcAction").size(), 3u);
    // Now the order belongs to this player, and the same call ends with the message of success.
    server.set("shared.orders.order", uid);
    uc->startPayAction("order");
    awaitEnd();
    EXPECT_EQ(told(), received);
}

// ---------------------------------------------------------------- stores

TEST_F(PaymentTest, ReceiptOfGooglePlayIsCreditedOnceAndAcknowledged) {
    const int before = total();
    useChannel(googlePlay);
    payProduct();
    EXPECT_TRUE(isWaiting());
    const Json::Value request = takeParams();
    // The tid cannot be foretold, so it is compared with itself here and only its length is
    // checked below.
    EXPECT_EQ(request, object({{"product_id", "wq3.product.30"}, {"tid", request["tid"]}, {"uid", uid}, {"money", 30}}));
    EXPECT_EQ(request["tid"].asString().size(), 36u);

    const std::string result = bought(fromJsonText(R"({"orderId": "o", "productId": "wq3.product.30", "packageName": "p",
        "purchaseTime": 17, "purchaseState": "0", "developerPayload": "d", "purchaseToken": "t"})"));
    // The same receipt comes twice, as from a store that has not noticed the first
    // acknowledgement. It has to be acknowledged each time, but credited only in the first round.
    for (int times = 1; times <= 2; ++times) {
        XChannelGooglePlayUtil::sharedUtil()->requestFinished(result);
        EXPECT_TRUE(isWaiting());
        awaitEnd();
        EXPECT_EQ(acknowledgements(), times);
        EXPECT_EQ(profile()->getChargeGoldSum(), before + 300);
    }
    // Some names change on the way: productId becomes productIdentifier, and developerPayload
    // becomes developerPayLoad. The purchaseTime arrives as a number and goes out empty, while the
    // text fields keep their values.
    EXPECT_EQ(sent(verifyGoogle).at(0),
              fromJsonText(R"({"orderId": "o", "productIdentifier": "wq3.product.30", "packageName": "p",
        "purchaseTime": "", "actionName": "", "purchaseState": "0", "developerPayLoad": "d", "purchaseToken": "t"})"));
}

TEST_F(PaymentTest, PurchaseWithoutReceiptEndsSilently) {
    useChannel(googlePlay);
    // Only a whole number 1 with an object in msg is a purchase. 4294967297 is 2^32 + 1 and would
    // become 1 if cut to 32 bits; true and 1.5 would become 1 in a careless conversion.
    for (const char* result :
         {R"({"code": 0, "msg": "{}"})", R"({"code": 1, "msg": "[1]"})", R"({"code": 1})", "garbage",
          R"({"code": 1.5, "msg": "{}"})", R"({"code": 4294967297, "msg": "{}"})", R"({"code": true, "msg": "{}"})"}) {
        payProduct();
        XChannelGooglePlayUtil::sharedUtil()->requestFinished(result);
        // Asked before anything settles: the wait has to end within the call itself.
        EXPECT_FALSE(isWaiting()) << result;
    }
    settle();
    EXPECT_EQ(told(), "");
    EXPECT_THAT(sent(verifyGoogle), IsEmpty());
}

// A first refusal is followed by a second try without a message. Two receipts refused once make 4
// requests; the third is refused twice, which makes 6, and only then is the player told, without
// an acknowledgement.
TEST_F(PaymentTest, EachReceiptOfGooglePlayMayBeRefusedOnce) {
    useChannel(googlePlay);
    for (const char* order : {"first", "second"}) {
        refuseNext(verifyGoogle);
        buyAtGooglePlay(order);
        awaitEnd();
        EXPECT_EQ(told(), "");
    }
    EXPECT_EQ(acknowledgements(), 2);

    server.setFault(verifyGoogle, {.times = 2, .text = "收据无效"});
    buyAtGooglePlay("third");
    awaitEnd();
    EXPECT_EQ(told(), "收据无效");
    EXPECT_EQ(acknowledgements(), 2);
    EXPECT_EQ(sent(verifyGoogle).size(), 6u);
}

TEST_F(PaymentTest, ALostReceiptHoldsHimUpForAWhileOnly) {
    const int before = total();
    useChannel(googlePlay);
    // So many faults that the connection fails until the test lifts them.
    server.setFault(verifyGoogle, {.kind = Fault::Kind::CutOff, .times = 1000});
    buyAtGooglePlay("order");
    waitUntil([this] { return told() == "充值信息传输失败，正在重连"; });
    // The wait goes on for a while without a question to the player, and after 30 more it must
    // have ended by itself.
    pass(12);
    EXPECT_TRUE(isWaiting());
    EXPECT_EQ(question(), "");

    pass(30);
    EXPECT_FALSE(isWaiting()) << "he may play on";

    server.setFault(verifyGoogle, {.times = 0});
    // Nobody hands the receipt over again: the game has kept it and sends it by itself once the
    // connection works.
    waitUntil([this] { return acknowledgements() == 1; }, 90);
    EXPECT_EQ(total(), before + 300);
}

TEST_F(PaymentTest, OnlyTheGameServersWordOnAReceiptIsARefusal) {
    useChannel(googlePlay);
    // Two refusals by the game server would be final, but two errors of a gateway are not: the
    // third request succeeds and is acknowledged. The garbled answers below count in the same way.
    server.setFault(verifyGoogle, {.kind = Fault::Kind::HttpStatus, .times = 2, .code = 502});
    buyAtGooglePlay("gateway");
    awaitEnd();
    server.setFault(verifyGoogle, {.kind = Fault::Kind::Garble, .times = 2, .text = "<html>"});
    buyAtGooglePlay("login page");
    awaitEnd();
    EXPECT_EQ(acknowledgements(), 2);

    refuseNext(verifyGoogle, "user repeat login");
    buyAtGooglePlay("other device");
    waitUntil([this] { return question() == "您的帐号已在异地登陆，请重新登录。"; });
    EXPECT_FALSE(isWaiting());
    pass(5);
    answer(true);
    EXPECT_EQ(sceneType(), XSceneType::Cover);
    // Three requests for each of the first two receipts and one for the third. The answer about
    // the other device is not followed by a second try until he has logged in again.
    EXPECT_EQ(sent(verifyGoogle).size(), 7U);
    logIn();
    waitUntil([this] { return acknowledgements() == 3; }, 10);
}

TEST_F(PaymentTest, OnTheCoverAReceiptIsStillAcknowledgedAndSentAgainAfterTheNextLogin) {
    useChannel(googlePlay);
    for (const bool isAccepted : {true, false}) {
        if (!isAccepted) refuseNext(verifyGoogle);
        // The answer is held back until the cover is shown, so it arrives when the scene that
        // asked for it is gone.
        hold(verifyGoogle);
        buyAtGooglePlay(isAccepted ? "first" : "second");
        waitUntil([this] { return server.heldCount() == 1; });
        XWorld::sharedWorld()->replaceScene(XSceneType::Cover);
        pass(1);
        release(verifyGoogle);
        pass(5);
        EXPECT_EQ(acknowledgements(), 1);
        // The accepted receipt needs one request and is acknowledged on the cover. The refused one
        // adds a second request but no further try there; that follows after the login, as the
        // third.
        EXPECT_EQ(sent(verifyGoogle).size(), isAccepted ? 1u : 2u);
        EXPECT_EQ(told(), "");
        logIn();
    }
    waitUntil([this] { return acknowledgements() == 2; }, 10);
    EXPECT_EQ(sent(verifyGoogle).size(), 3u);
}

TEST_F(PaymentTest, ReceiptThatComesOnTheCoverWaitsForWhoHasPaid) {
    const int before = total();
    useChannel(googlePlay);
    payProduct();
    const std::string hisServer = XServerManager::sharedManager()->getServer()->getFullName();
    goToCover();
    handOver("his own");
    logInAsNewPlayer();
    pass(2);
    // Another player is logged in now, and a receipt must not be credited to him.
    EXPECT_THAT(sent(verifyGoogle), IsEmpty());

    // Brings back the server on which the payer plays, so that the next login leads to him and not
    // to the new player.
    LoginMemory::addServer(hisServer);
    goToCover();
    handOver("of an earlier run");
    uid = practice::knownPlayer;
    logIn();
    pass(2);
    awaitEnd();
    EXPECT_EQ(acknowledgements(), 1) << "the store takes it for the last one";
    // Two receipts of 300 each: the one kept since the purchase and the one that came without a
    // purchase before it.
    EXPECT_EQ(profile()->getChargeGoldSum(), before + 600);
}

TEST_F(PaymentTest, AnOldReceiptDoesNotCloseTheNewPurchase) {
    const int before = total();
    useChannel(googlePlay);
    payProduct();
    handOver("old");
    // Comes before the answer to the old receipt. The wait therefore ends with the refusal of this
    // one, while the old one is credited on the server without ending the purchase or being
    // acknowledged.
    handOver("");  // the server refuses it
    awaitEnd();
    EXPECT_EQ(told(), "订单号有误");
    EXPECT_EQ(total(), before + 300);
    EXPECT_EQ(acknowledgements(), 0);
}

TEST_F(PaymentTest, OtherStoresGiveUpAtTheFirstRefusal) {
    const int before = total();
    useChannel("AmazonQz");
    const std::string result =
        bought(object({{"userId", "u"}, {"receiptId", "r"}, {"requestId", "q"}, {"productId", "wq3.product.30"}}));
    refuseNext("AmazonPlayVerifyReceiptAction", "收据无效");
    // Unlike Google Play's, the refused receipt is not tried again by itself, so the message
    // appears in the first round. The second round is credited, and the third repeats the same
    // receipt without a further credit.
    for (const char* message : {"收据无效", "", ""}) {
        payProduct();
        EXPECT_THAT(takeParams().getMemberNames(), ElementsAre("product_id", "tid"));
        XChannelAmazonUtil::sharedUtil()->requestFinished(result);
        awaitEnd();
        EXPECT_EQ(told(), message);
    }
    // The second request, after the refused one. The requestId of the receipt travels as
    // productType, which gives the final "q".
    const Json::Value receipt = sent("AmazonPlayVerifyReceiptAction").at(1);
    EXPECT_EQ(receipt["userId"].asString() + receipt["receiptId"].asString() + receipt["productType"].asString(), "urq");

    XChannelAppStoreUtil* appStore = XChannelAppStoreUtil::sharedUtil();
    // Only the first 9 bytes, "the store", belong to the receipt: the length counts and not the
    // end of the string. The bytes live only until the end of this statement.
    appStore->paySuccessed("wq3.product.6", std::string("the store's own bytes").data(), 9);
    awaitEnd();
    EXPECT_EQ(sent("IosVerifyReceiptAction").at(0)["transactionReceipt"], practice::toBase64("the store"));
    // 300 from the one credited round at Amazon and 60 for the product of the App Store.
    EXPECT_EQ(total(), before + 360);
    // The call reports the purchase as handled although it only tells the player that this way of
    // paying needs iOS.
    EXPECT_TRUE(appStore->startPayWithProduct(XPurchaseProduct::create()));
    step();
    EXPECT_EQ(told(), "非IOS平台不支持此种支付方式");
}

}  // namespace
