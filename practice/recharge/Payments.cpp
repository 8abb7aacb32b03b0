// The products, and the two ways in which a payment becomes known: the channel's server calls an address, or the client brings
// a store's receipt. It is all play money, so both are taken on trust.
#include "practice/recharge/Recharge.h"

namespace practice {

static const std::vector<Number> usualPrices = {6, 30, 68, 128, 328, 648}, carrierPrices = {2, 6, 10, 15, 20, 30};

static std::string productId(Number yuan) { return "wq3.product." + std::to_string(yuan); }

static Json::Value products(const std::vector<Number>& prices) {
    const std::string currency = definition("shopDefinition.groupIsOpen").asBool() ? "玄币" : "元宝";
    Json::Value all = list();
    for (const Number yuan : prices) {
        const Number amount = yuan * xuanBiPerYuan;
        const std::string price = std::to_string(yuan) + "元", goods = std::to_string(amount) + currency;
        all.append(object({{"productIdentifier", productId(yuan)},
                           {"currency", "CNY"},
                           {"gold", amount},
                           {"payment", yuan},
                           {"gift", amount},
                           {"description", "充值" + price + "可得" + goods},
                           {"descriptionFixedPayment", goods + "（" + price + "）"},
                           {"descriptionGift", "首次充值另赠" + std::to_string(amount) + "元宝"}}));
    }
    return all;
}

ON_ACTION(ClientFileAction, "channel:text platform:text file:text") {
    require(call.text("file") == "charge.json", "文件不存在");
    Json::Value file = object({{"YiDong", products(carrierPrices)}});
    for (const char* key : {"AppStore", "Android", "GooglePlay", "Amazon"}) file[key] = products(usualPrices);
    call.answer["file"] = toBase64(toJsonText(file));
}

// An order that is known already succeeds again and brings nothing.
static void settle(Player& player, const std::string& order, Number yuan) {
    require(!order.empty(), "订单号有误");
    const Record orders = shared("orders");
    if (orders.has(order)) return;
    require(definition("serverDefinition.canPay").asBool(), "支付渠道关闭中");
    orders[order] = player.uid();
    recharge(player, yuan);
}

// ---------------------------------------------------------------- receipts

static Number priceOf(const std::string& id) {
    for (const Number yuan : usualPrices) {
        if (productId(yuan) == id) return yuan;
    }
    refuse("商品不存在");
}

ON_ACTION(GooglePlayVerifyReceiptAction, "orderId:text purchaseTime:text purchaseState:text purchaseToken:text",
          "developerPayLoad:text productIdentifier:text packageName:text actionName:text") {
    settle(player, call.text("orderId"), priceOf(call.text("productIdentifier")));
}

ON_ACTION(AmazonPlayVerifyReceiptAction, "userId:text receiptId:text sku:text purchases:text marketPlace:text",
          "purchaseDate:text cancelDate:text productType:text productId:text developerSecret:text") {
    settle(player, call.text("receiptId"), priceOf(call.text("productId")));
}

ON_ACTION(IosVerifyReceiptAction, "productIdentifier:text transactionReceipt:text") {
    settle(player, call.text("transactionReceipt"), priceOf(call.text("productIdentifier")));
}

// The order has no sum: it can only be one that the channel's server has told of.
ON_ACTION(PayUcAction, "orderId:text chargeCardType:int chargeCardSn:text chargeCardPassword:text",
          "chargeChannelType:int chargeRmbAmount:int") {
    require(shared("orders").text(call.text("orderId")) == player.uid(), "订单不存在");
}

// ---------------------------------------------------------------- notify addresses

// The port is not known before the server listens.
ON_LOGIN { setDefinition("serverDefinition.localServerAddr", serverUrl() + "/back"); }

// It comes with what the client has given the SDK, an "orderId", and the sum as "money" or "payment".
static void notify(Call& call) {
    constexpr size_t areaDigits = 3;
    std::string payer = call.text("serverneed2");
    payer.erase(0, payer.rfind('/') + 1 + areaDigits);
    settle(playerOf(payer), call.text("orderId"), std::max(call.number("money"), call.number("payment")));
    call.answer = "success";
}

ON_ADDRESS("/pay/android91NotifyServlet") { notify(call); }
ON_ADDRESS("/pay/baoruanNotifyServlte") { notify(call); }
ON_ADDRESS("/pay/danglePayNotify") { notify(call); }
ON_ADDRESS("/pay/wanKeNotify") { notify(call); }
ON_ADDRESS("/pay/xiaomiPayNotify") { notify(call); }
ON_ADDRESS("/pay/anzhiNotifyServlet") { notify(call); }
ON_ADDRESS("/pay/aliPayServlet/") { notify(call); }

}  // namespace practice
