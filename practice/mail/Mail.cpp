/*
 * Stores mails as records in a player's mailboxes and answers the client's requests to read,
 * delete, collect and write them. The posting functions all go through addMail, which makes room,
 * numbers the mail and fills the common fields; they then set their own fields on the record it
 * returns. The flag "haveAtta" stands for goods not yet collected and is shared by eviction,
 * removal and collection. Letters to lords who are not playable and questions to the service wait
 * in the writer's own data until the time handler answers them.
 */
#include "practice/mail/Mail.h"

#include "practice/battle/Fight.h"
#include "practice/kit/Pieces.h"

#include <algorithm>

namespace practice {
namespace {

// Kept as a number in "typeId", from System as 0 to Reward as 4, so a new kind put in between
// would change the meaning of mails already stored.
enum Type { System, Letter, BattleReport, Service, Reward };

// By "mailboxType".
constexpr const char* mailboxes[] = {"PReceiveMail", "PSendMail", "PGMail", "PRewardMail"};
// The first is added when a letter is queued, the second is compared with a question's "sendTime"
// whenever time passes.
constexpr Number letterTime = 30 * second, serviceTime = minute;

// Returns the stored record so that callers can add fields or overwrite the common ones. The text
// comes in plain and is stored in base64, whereas title and names are stored as they are.
Record addMail(Player& owner, const std::string& mailbox, Type type, const std::string& sender, const std::string& title,
               const std::string& text) {
    const std::vector<Record> mails = owner.items(mailbox);
    // Taking the first match as the oldest relies on the mails being listed in the order they were
    // added. If every mail still has goods to collect, nothing is removed and the mailbox grows
    // beyond its limit.
    const auto oldest = std::ranges::find_if(mails, [](const Record& mail) { return !mail.flag("haveAtta"); });
    if (std::ssize(mails) >= definedNumber("mailDefinition.mailNumMax") && oldest != mails.end()) owner.removeItem(*oldest);
    // The counter belongs to the player and serves all his mailboxes. Removing a mail does not
    // lower it, so his uids do not repeat, but two players can each have a "mail-1".
    return owner.addItem(mailbox, object({{"uid", "mail-" + std::to_string(owner.hidden().add("mails", 1))},
                                          {"typeId", type},
                                          {"senderName", sender},
                                          {"receiverName", owner.text("name")},
                                          {"title", title},
                                          {"content", toBase64(text)},
                                          {"sendTime", now()},
                                          {"hasRead", false}}));
}

// One coloured line for each of the goods, with breaks only between them; an empty list gives an
// empty text. It serves both the mail's text and the answer on collecting, so both show the same
// list.
std::string richList(const Json::Value& attachment) {
    std::string text;
    for (const Json::Value& goods : attachment) {
        if (!text.empty()) text += "<br/>";
        text += "<font color='#FFD24A'>" + goodsName(goods["id"].asString()) + " +" + goods["count"].asString() + "</font>";
    }
    return text;
}

// The limits apply to the decoded characters, not to the longer base64 form. What it returns is
// decoded too, since addMail encodes it again.
std::string checkedText(const Call& call) {
    const std::string text = fromBase64(call.text("content"));
    const Number longest = definedNumber("mailDefinition.contentLengthMax");
    require(countCharacters(text) >= definedNumber("mailDefinition.contentLengthMin"), "请输入信件内容");
    require(countCharacters(text) <= longest, "信件内容不能超过" + std::to_string(longest) + "个字");
    return text;
}

}  // namespace

// ---------------------------------------------------------------- mails to the player

Record postSystemMail(Player& receiver, const std::string& title, const std::string& text) {
    return addMail(receiver, "PReceiveMail", System, "系统", title, text);
}

Record postBattleReport(Player& receiver, const std::string& title, const std::string& text) {
    return addMail(receiver, "PReceiveMail", BattleReport, "系统", title, text);
}

// The wording takes the receiver's side: when the attacker has won, the text says that our troops
// could not hold.
Record postAttackReport(Player& receiver, const Player& attacker, bool hasAttackerWon, const std::string& fightUid) {
    const std::string name = attacker.text("name");
    const Record report = postBattleReport(receiver, name + "攻打了您",
                                           name + "率军来犯，" + (hasAttackerWon ? "我军未能守住。" : "已被我军击退。"));
    report["targetUid"] = attacker.uid();
    report["countryID"] = attacker.number("country");
    report["reportId"] = fightUid;
    report["isAtked"] = true;
    report["isCanReatk"] = true;
    return report;
}

Record postRewardMail(Player& receiver, const std::string& title, const std::string& text, const std::vector<Goods>& attachment) {
    Json::Value goods = list();
    for (const Goods& each : attachment) goods.append(object({{"id", each.id}, {"count", each.count}}));
    const Record mail = addMail(receiver, "PRewardMail", Reward, "系统", title, text + "<br/><br/>附件：<br/>" + richList(goods));
    // Stored as JSON text within the record, which MailRewardsAction parses again.
    mail["attachment"] = toJsonText(goods);
    // From here on the mail can be neither evicted nor deleted until it is collected, even if the
    // attachment is empty.
    mail["haveAtta"] = true;
    return mail;
}

Record postLetter(Player& receiver, const Player& sender, const std::string& text) {
    const Record letter = addMail(receiver, "PReceiveMail", Letter, sender.text("name"), "来信", text);
    letter["senderId"] = sender.uid();
    return letter;
}

// The raid is really computed and kept, so that the report's "reportId" leads to a fight. addMail
// stamps the present time, hence "sendTime" is set back afterwards; the mails are posted from the
// oldest to the newest to keep the order that eviction counts on.
ON_WORLD_START {
    Player &player = playerOf(knownPlayer), &raider = playerOf("rival-02");
    const Fight raid = computeFight(sideOf(raider), sideOf(player), 1);
    const Record report = postAttackReport(player, raider, raid.isWon(), keepFight(raid));
    report["hasRead"] = true;
    report["sendTime"] = now() - day;
    postLetter(player, playerOf("rival-16"), "久闻主公大名！\n改日愿与主公在演武场切磋一番，还望不吝赐教。")["sendTime"] =
        now() - 2 * hour;
    postSystemMail(player, "欢迎", "主公，城中一切安好。");
    postRewardMail(player, "开服贺礼", "开服贺礼已经送到，感谢主公一路相伴，请笑纳。", {{"gold", 100}, {"coin", 20000}});
    postRewardMail(playerOf(newPlayer), "开服贺礼", "主公初来乍到，薄礼一份，请笑纳。", {{"coin", 1000}, {"token", 3}});
    postSystemMail(playerOf(newPlayer), "欢迎",
                   "主公，恭喜建城！\n李典慕名来投。请到“武将”中招募他，再到“布阵”的“白将”中派他上阵。");
}

// ---------------------------------------------------------------- his mailboxes

// What is new travels with every answer.
ON_ACTION(MailListAction, "pItemUid:text") {}

ON_ACTION(ReadMailAction, "pItemUid:text") { player.item("PReceiveMail", call.text("pItemUid"))["hasRead"] = true; }

ON_ACTION(MailRemoveAction, "pItemUid:text mailboxType:int mailUids:text") {
    const Number mailbox = call.number("mailboxType");
    // The number is an index into mailboxes, so it must be checked before the loop uses it.
    require(mailbox >= 0 && mailbox < std::ssize(mailboxes), "没有这个信箱");
    bool isAnyRemoved = false;
    for (const std::string& uid : split(call.text("mailUids"), '|')) {
        const Record mail = player.findItem(mailboxes[mailbox], "uid", uid);
        // Unknown uids and mails with goods to collect are passed over, not refused. If only
        // "mail-4" has goods, "mail-3|mail-4" deletes the first and succeeds, while "mail-4" alone
        // is refused below.
        if (!mail || mail.flag("haveAtta")) continue;
        player.removeItem(mail);
        isAnyRemoved = true;
    }
    require(isAnyRemoved, "没有可以删除的信件");
}

ON_ACTION(MailRewardsAction,
          "mailId:text replaceHero:text replaceEquip:text replaceInlayItem:text replaceTelentId:text type:int") {
    const Record mail = player.item("PRewardMail", call.text("mailId"));
    require(mail.flag("haveAtta"), "附件已经领取过了");
    const Json::Value attachment = fromJsonText(mail.text("attachment"));
    for (const Json::Value& goods : attachment) giveGoods(player, {goods["id"].asString(), goods["count"].asInt64()});
    // Clearing this makes a second request fail at the check above, and lets the mail be deleted
    // or evicted from now on.
    mail["haveAtta"] = false;
    mail["hasDrawAtta"] = true;
    mail["hasRead"] = true;
    call.answer["rewardsMessage"] = richList(attachment);
}

// ---------------------------------------------------------------- what he writes, and the answers

ON_ACTION(SendMailAction, "pItemUid:text receiverNick:text content:text") {
    const std::string nick = call.text("receiverNick");
    // An empty name is not looked up at all and is refused like an unknown one.
    Player* receiver = nick.empty() ? nullptr : findPlayer("name", nick);
    require(receiver, "该玩家不存在");
    require(receiver->uid() != player.uid(), "不能给自己写信");
    const std::string text = checkedText(call);
    // The sender's own copy. addMail names the owner of the mailbox as receiver, which is wrong
    // for a sent letter, so the name is replaced.
    addMail(player, "PSendMail", Letter, player.text("name"), "去信", text)["receiverName"] = nick;
    if (receiver->isPlayable()) postLetter(*receiver, player, text);
    else player.hidden()["awaitedLetters"].append(object({{"from", receiver->uid()}, {"time", now() + letterTime}}));
}

ON_ACTION(SendGMailAction, "pItemUid:text content:text") {
    addMail(player, "PGMail", Service, player.text("name"), "提问", checkedText(call))["receiverName"] = "客服";
}

// Each entry is due a fixed time after it was queued, so the list is in order of time and the loop
// can stop at the first that is not due.
static void answerLetters(Player& player) {
    // A missing or empty list gives null, which ends the loop.
    const auto first = [&]() -> const Json::Value& { return player.hidden().json()["awaitedLetters"][0]; };
    while (!first().isNull() && first()["time"].asInt64() <= now()) {
        Json::Value awaited;
        // The entry is moved out before the answer is posted, so each letter is answered once.
        player.hidden()["awaitedLetters"].removeIndex(0, &awaited);
        postLetter(player, playerOf(awaited["from"].asString()), "来信收悉，多谢主公挂念。军务繁忙，改日再叙！");
    }
}

// The answer goes into the question's own record, not into a new mail. "reply" marks it as done;
// without it each call would answer again and move "replyTime" on.
static void answerQuestions(Player& player) {
    for (const Record& question : player.items("PGMail")) {
        if (question.flag("reply") || question.number("sendTime") + serviceTime > now()) continue;
        question["reply"] = true;
        question["replyTime"] = now();
        question["replyContent"] = toBase64("主公您好，您的问题我们已经收到，会尽快处理。祝您游戏愉快！");
    }
}

ON_TIME {
    if (!player.isPlayable()) return;
    answerLetters(player);
    answerQuestions(player);
}

}  // namespace practice
