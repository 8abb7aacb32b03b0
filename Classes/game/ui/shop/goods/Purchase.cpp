/*
 * Words the question before a purchase and the message after it. mallQuestion picks how the goods
 * are named and passes the parts to purchaseQuestion, which other screens can call with their own
 * wording. tellPurchaseOutcome reads the server's answer and either offers a top-up or announces
 * success, with pearls and a warning where they apply.
 */
#include "game/ui/shop/goods/Purchase.h"

#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

namespace {

struct Wording {
    std::string_view key;
    const char* text;
};
constexpr Wording kindWords[] = {
    {"Resource", "资源"}, {"Hero", "武将"}, {"InlayItem", "宝石"}, {"Equip", "装备"}, {"Talent", "天赋"}};
constexpr Wording cardNotes[] = {{"ShopGood-2", "宝石免降级卡(普通)：对1~9级攻防兵石不降级拆除"},
                                 {"ShopGood-3", "宝石免降级卡(高级)：对10级以上攻防兵石不降级拆除"}};

std::string wordFor(std::span<const Wording> table, std::string_view key) {
    // A key that is not in the table gives an empty string, which mallQuestion relies on to tell
    // whether a card has a note.
    const auto found = std::ranges::find(table, key, &Wording::key);
    return found == table.end() ? "" : XLLocal::localized(found->text);
}

// The target of the confirm box. On yes it hides the mall, if one is registered, and then opens
// the pay panel; on no it does nothing.
class TopUpOffer : public Ref {
public:
    bool init() { return true; }

    void Confirms(bool yes) {
        if (!yes) return;
        if (auto* mall = XGroupManager::sharedManager()->getShopMallController()) mall->hideByDefaultAnim();
        XGamePayUtil::sharedUtil()->showPayPanel();
    }
};

}  // namespace

std::string purchaseQuestion(const std::string& price, const std::string& currencyWord, const std::string& kindWord,
                             const std::string& goodsText) {
    return XLLocal::localized_f("是否花费%s%s购买%s:%s？", price.c_str(), currencyWord.c_str(), kindWord.c_str(),
                                goodsText.c_str());
}

std::string mallKindWord(std::string_view kind) { return wordFor(kindWords, kind); }

std::string resourcesText(const GoodsRow& row) {
    constexpr int mostResources = 3;
    std::string text;
    for (int i = 0; i < mostResources; ++i) {
        const std::string word = resourceWord(textAt(row.name, '@', i)), amount = textAt(row.amount, '@', i);
        // An entry lacking its word or amount is skipped. The separator depends on text already
        // written, so if the first of three is skipped, the result still begins without "、".
        if (!word.empty() && !amount.empty()) text += (text.empty() ? "" : "、") + countText(amount) + word;
    }
    return text;
}

std::string mallQuestion(const GoodsRow& row, double price) {
    const std::string note = wordFor(cardNotes, row.id()), amount = countText(XLStringUtil::str2int(row.amount));
    std::string goods = row.name;
    // Several names give a list of resources. One resource, or a card with a note, gives its
    // amount followed by the resource word or else the row's name. Anything else keeps the plain
    // name.
    if (row.names().size() > 1) {
        goods = resourcesText(row);
    } else if (row.kind() == "Resource" || !note.empty()) {
        const std::string word = resourceWord(row.name);
        goods = amount + (word.empty() ? row.name : word);
    }
    const std::string question =
        purchaseQuestion(roundedText(price), mallCurrencyWord(row.currency), mallKindWord(row.kind()), goods);
    return note.empty() ? question : note + "\n" + question;
}

bool tellPurchaseOutcome(const XCAsObject* answer, PearlWording wording) {
    const bool isPremium = answer->getPropertyBool("购买是否使用玄币");
    // The one refusal read here is a premium purchase without enough currency; other answers go on
    // to the success text.
    if (isPremium && !answer->getPropertyBool("玄币是否足够购买")) {
        XLPostConfirm(XLLocal::localized("您的玄币不足，是否现在充值购买"), {make<TopUpOffer>(), &TopUpOffer::Confirms}, -1);
        return false;
    }

    std::string text = XLLocal::localized("购买商品成功!");
    // Returning here is what leaves out both the pearls and the talent warning.
    if (wording == PearlWording::Untold) {
        XWq3PopUpLabel::showReward(text);
        return true;
    }
    // Pearls are told just for premium purchases that bring more than 0. Five of them add the line
    // "珍珠+5", or the mailbox sentence for ByMail.
    if (const int pearls = answer->getPropertyInt("pearl"); isPremium && pearls > 0) {
        text += "\n" + (wording == PearlWording::ByMail ? XLLocal::localized_f("%d颗珍珠已发送到您的邮箱", pearls)
                                                        : XLLocal::localized_f("珍珠+%d", pearls));
    }
    XWq3PopUpLabel::showReward(text);
    // The server's value is itself the message, and empty means there is nothing to warn of.
    if (const std::string warning = answer->getPropertyStdStr("天赋超过警告上限"); !warning.empty()) XLPostMessage(warning);
    return true;
}
