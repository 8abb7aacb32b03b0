/*
 * Turns a record of a theft into a line of chat mark-up: the time, a link with the thief's name,
 * and the rest as font text. Both public functions first ask whether the theft brought a pearl,
 * and then who reads the line. The owner's own pearl line has no link, since it speaks to him
 * directly.
 */
#include "game/ui/common/plots/TheftLines.h"

#include "service/object/XCAsObject.h"
#include "xlib/richtext/XLCoreTextParser.h"

// Names come from players, so they are escaped here before they are joined with mark-up; otherwise
// a character of the mark-up in a name could break the line.
static std::string textOf(const XCAsObject& theft, const char* key) {
    return XLCoreTextParser::escape(theft.getPropertyStdStr(key));
}

static std::string numberOf(const XCAsObject& theft, const char* key) { return std::to_string(theft.getPropertyInt(key)); }

static std::string beginning(const XCAsObject& theft) { return "\t\t截止" + textOf(theft, "thiefTimeStr"); }

// The tag also names the attribute: with "plant", thief 7 called Li gets plantAtt with the value
// "7,Li", which is the form that the badges' readLink() splits.
static std::string thief(const XCAsObject& theft, const std::string& tag) {
    const std::string name = textOf(theft, "thiefName");
    return "玩家<" + tag + " " + tag + "Att=\"" + textOf(theft, "thiefId") + "," + name + "\">" + name + "</" + tag + ">";
}

static std::string font(const std::string& text) { return "<font>" + text + "</font>"; }

static constexpr const char* lastPearlOfWeek = "，下次珍珠奖励需要下周重置";

// Pearls are the owner's, who stands in them as the thief.
std::string farmTheftLine(const XCAsObject& theft, bool isOwner) {
    const std::string gem = textOf(theft, "inlayName"), count = numberOf(theft, "thiefCount");
    // Both are needed: a record with isPearl but no gem name is told as an ordinary theft.
    if (!gem.empty() && theft.getPropertyBool("isPearl")) {
        if (!isOwner) return beginning(theft) + thief(theft, "plant") + font("摘取仙草获得一枚珍珠奖励。");
        const std::string more = theft.getPropertyBool("isFull") ? lastPearlOfWeek : "";
        return beginning(theft) + font("您摘取仙草获得一枚珍珠奖励，已发送到您的邮箱" + more + "。");
    }
    const std::string place = isOwner ? "您的农场" : "这里", herb = isOwner ? "您的仙草" : "仙草";
    // The count belongs to the crops without a gem, and to the gems with one: 3 reads as "3棵农作物"
    // or as 3 pieces of the gem.
    const std::string loot = gem.empty() ? count + "棵农作物" : "了" + herb + "，幸运的获得了" + count + "个" + gem;
    return beginning(theft) + thief(theft, "plant") + font("悄悄到" + place + "采走" + loot + "。");
}

// Silver is named even when it is 0, the others only when they are not: 500, 0 and 2 give "500银币
// 2军令 ".
static std::string mineLoot(const XCAsObject& theft) {
    std::string loot = numberOf(theft, "thiefMoney") + "银币 ";
    if (theft.getPropertyInt("thiefGold")) loot += numberOf(theft, "thiefGold") + "元宝 ";
    if (theft.getPropertyInt("thiefToken")) loot += numberOf(theft, "thiefToken") + "军令 ";
    return loot;
}

std::string mineTheftLine(const XCAsObject& theft, bool isOwner) {
    const std::string gem = textOf(theft, "thiefInlay");
    if (!gem.empty() && theft.getPropertyBool("isPearl")) {
        if (!isOwner) return beginning(theft) + "\n" + thief(theft, "personalMine") + font("收获宝石矿得到一枚珍珠奖励");
        const std::string more = theft.getPropertyBool("isFull") ? lastPearlOfWeek : gem;
        return beginning(theft) + font("您已通过收获宝石矿得到一枚珍珠奖励，已发送到您的邮箱" + more);
    }
    const std::string place = isOwner ? "您的矿区" : "这里", mine = isOwner ? "您的宝石矿" : "宝石矿";
    const std::string loot = gem.empty() ? mineLoot(theft) : "了" + mine + "，幸运的获得" + gem;
    return beginning(theft) + "\n" + thief(theft, "personalMine") + font("悄悄到" + place + "挖走" + loot);
}
