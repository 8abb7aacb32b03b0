/*
 * Follows a chat record from the markup written for it, through the reader, to the laid out line
 * with its links, and on to the column that stacks such lines. The reading tests log parser
 * events, the layout tests inspect glyph positions and colours, and the link tests tap the shown
 * nodes and note which delegate callback arrives. Records carry their content as Base64, and links
 * refer to players by uid. Colour carries over from one parsed line to the next, so the order of
 * checks matters there.
 */
#include "game/model/chat/ChatRecords.h"
#include "game/model/view/XPEquip.h"
#include "game/ui/chat/XChatCatcheManager.h"
#include "game/ui/chat/XUIChatController.h"
#include "game/ui/common/chat/ChatMarkup.h"
#include "game/ui/common/chat/XChatLayer.h"
#include "game/ui/common/chat/XHtmlParser.h"
#include "game/ui/common/picture/XChatLabelCache.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLScreen.h"

namespace {

// ---------------------------------------------------------------- reading

struct Events : XmlHandler {
    // The log writes a start tag with its attributes, "/" for an end and parentheses around text.
    // The name of an end tag is left out, as the reader does not match it against the open one.
    void startElement(const std::string& name, const XmlAttributes& attributes) override {
        log += "<" + name;
        for (const auto& [key, value] : attributes) log += " " + key + "=" + value;
        log += ">";
    }
    void endElement(const std::string&) override { log += "/"; }
    void text(const std::string& text) override { log += "(" + text + ")"; }
    std::string log;
};

TEST(ChatMarkupTest, ReadsWhatTheChatWrites) {
    // What was read before a fault is still reported: "<a>1 < 2</a>" gives the start and "(1 )",
    // then nothing, not even an end. Character references work in decimal and hexadecimal, while
    // unknown names, a lone &, the null character and the surrogate D800 stay as written.
    constexpr std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"<a>一 二</a> <b x=\"1\" y = '>2'/>\n<c>", "<a>(一 二)/<b x=1 y=>2>/<c>"},
        {"<a><b>1</a>2", "<a><b>(1)/(2)"},          // any end tag closes the innermost
        {"<a> <b> 1 </b>\n</a>", "<a><b>( 1 )//"},  // blanks between tags are none of the text
        {"<a x='&lt;&quot;'>&amp;&#20320;&#x597D; A&B &no; &#0; &#xD800;</a>", "<a x=<\">(&你好 A&B &no; &#0; &#xD800;)/"},
        // Nothing is read behind a fault.
        {"text<a>1</a>", ""},
        {"<a>1</a>text<a>2</a>", "<a>(1)/"},
        {"<a>1</a></a><a>2</a>", "<a>(1)/"},
        {"<a>1 < 2</a>", "<a>(1 )"},
        {"<a>1<b x=1>2</b>", "<a>(1)"},
        {"<a>1<b x='1>2</b>", "<a>(1)"},
        {"<a>1</", "<a>(1)"},
        {"<a>1<", "<a>(1)"},
    };
    for (const auto& [markup, log] : cases) {
        // The log only grows, so each row needs its own handler.
        Events events;
        readChatMarkup(markup, events);
        EXPECT_EQ(events.log, log) << markup;
    }
}

// ---------------------------------------------------------------- layout and links

struct ChatTest : PlayerTest {
    static std::string encoded(const std::string& text) {
        std::string base64;
        XLBase64::encode(text, base64);
        return base64;
    }
    static XCPChat* chat(const std::string& attributes) {
        XCPChat* chat = XCPChat::create();
        chat->parseFromObject(object(attributes));
        return chat;
    }
    static XHtmlParser* line(const std::string& markup, int width = 700) { return XHtmlParser::parserWithContent(markup, width); }
    // Reads the first child, so the markup must contain at least one character.
    static Color3B colorOf(const std::string& markup) { return line(markup)->getChildren().at(0)->getColor(); }
};

TEST_F(ChatTest, SenderCannotBreakOutOfHisLink) {
    XCPChat* said = chat("{'typeId': 1, 'vipType': -1}");
    // The uid tries to close its attribute and open a tag, and the name tries to close the link.
    // Reading the written markup back must give both unchanged, as one attribute value and one
    // text.
    said->setSenderUid("u\"><b x=\"");
    said->setSenderName("甲</player>");
    Events events;
    readChatMarkup(XUIChatController::getChatContentByType(said), events);
    EXPECT_NE(events.log.find("<player playerAtt=u\"><b x=\">(甲</player>)/"), std::string::npos) << events.log;
}

TEST_F(ChatTest, TextIsWrapped) {
    // The width of one glyph is measured, so the expectations do not depend on the font's size.
    const float step = XChatLabelCache::sharedCache()->getCatchLabel("一")->getContentSize().width;
    const auto places = [&](const std::string& text, float width) {
        std::vector<Vec2> found;
        for (const Node* glyph : line("<font>" + text + "</font>", static_cast<int>(width))->getChildren())
            found.push_back(glyph->getPosition());
        return found;
    };
    // Two glyphs fit when the line is one unit wider than both. At exactly their width the second
    // one wraps, so a line has to stay below the limit.
    EXPECT_EQ(places("一一", 2 * step + 1), (std::vector<Vec2>{{0, 0}, {step, 0}}));
    EXPECT_EQ(places("一一", 2 * step), (std::vector<Vec2>{{0, 0}, {0, -32}}));
    // A line break in the text moves down by 30, whereas wrapping moves down by 32.
    EXPECT_EQ(places("一\n一", 700), (std::vector<Vec2>{{0, 0}, {0, -30}}));
    // The full stop goes to the next line like any other character, although it then stands at the
    // beginning.
    EXPECT_EQ(places("一二三。", 3 * step + 1)[3], (Vec2{0, -32}));
    // Broken characters of other players do no harm.
    EXPECT_EQ(places("\xE4\xB8", 700).size(), 1u);
}

TEST_F(ChatTest, ColourStaysUntilTheNextOne) {
    // 0xe4e33e splits into e4 = 228, e3 = 227 and 3e = 62. The next line names no colour and
    // expects the same one, so these two checks must stay in this order.
    EXPECT_EQ(colorOf("<font color='0xe4e33e'>一</font>"), (Color3B{228, 227, 62}));
    EXPECT_EQ(colorOf("<font>一</font>"), (Color3B{228, 227, 62}));
    EXPECT_EQ(colorOf("<font color=''>一</font>"), (Color3B{0, 0, 0}));
    EXPECT_EQ(colorOf("<font color='#00ff00'>一</font>"), (Color3B{255, 255, 255}));
}

// Writes down which callback came and with what, using "none" for a null argument. It is a Ref so
// that the tests can own it through RefPtr and let it go at a chosen moment.
struct Opener : Ref, XHtmlParserDelegator {
    static std::string text(const String* text) { return text ? text->getText() : "none"; }
    static std::string name(const XCPChat* chat) { return chat ? chat->getSenderName() : "none"; }
    void itemBtnClickCallback(XPEquip* equip) override { opened = "equip " + (equip ? equip->getName() : "none"); }
    void itemPlayerClickCallback(XCPChat* chat) override { opened = "player " + name(chat); }
    void itemBattleClickCallback(String* id) override { opened = "battle " + text(id); }
    void itemHeroClickCallback(XPHero* hero) override { opened = hero ? "hero" : "hero none"; }
    void itemJTBattleClick(String* index) override { opened = "legion battle " + text(index); }
    void itemVipClickCallback(XCPChat* chat) override { opened = "vip " + name(chat); }
    void personalMineClickCallback(String* player) override { opened = "mine " + text(player); }
    void plantClickCallback(String* player) override { opened = "farm " + text(player); }
    std::string opened;
};

TEST_F(ChatTest, LinksOpenWhatTheyStandFor) {
    OwnSpecifications own;
    own.store("<ItemSpec id=\"sword\" class=\"game.IEquip\" name=\"剑\"/>");
    // Player and VIP links find their record among these chats by the sender's uid. "u1" and "u2"
    // are found, while "u3" is not and reaches the callback as null.
    profile()->getPChats()->addItem(chat("{'uid': '1', 'senderUid': 'u1', 'senderName': '甲'}"));
    profile()->getPChats()->addItem(chat("{'uid': '2', 'senderUid': 'u2', 'senderName': '乙'}"));
    // A link whose id is unknown or of another kind still calls back, with null: "sword" is
    // equipment, so the hero link gives "hero none". A battle link without its attribute makes no
    // call and leaves the note empty.
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"<itemBtn itemAtt='sword'>剑</itemBtn><itemBtn itemAtt='?'>剑</itemBtn>", {"equip 剑", "equip none"}},
        {"<player playerAtt='u2'>乙</player><player playerAtt='u1'>甲</player>", {"player 乙", "player 甲"}},
        {"<player playerAtt='u1'>甲</player><player playerAtt='u3'>丙</player>", {"player 甲", "player none"}},
        {"<vip vipAtt='u2'>VIP</vip><battle battleAtt='7'>战</battle>", {"vip 乙", "battle 7"}},
        {"<hero heroAtt='sword'>将</hero><battleJT jtBattleAtt='3'>战</battleJT>", {"hero none", "legion battle 3"}},
        // Each its own, and none that of its neighbour.
        {"<personalMine personalMineAtt='u1,甲'>矿</personalMine><plant plantAtt='u2,乙'>田</plant>",
         {"mine u1,甲", "farm u2,乙"}},
        {"<battle battleAtt='7'>战</battle><battle>战</battle>", {"battle 7", ""}},
    };
    auto opener = RefPtr<Opener>::adopt(new Opener);
    for (const auto& [markup, opened] : cases) {
        XHtmlParser* shown = line(markup);
        shown->setPosition(100, 300);
        shown->setDelegate(opener);
        world->getCurToolbar()->addChild(shown);
        step();
        std::vector<std::string> found;
        for (const Node* menu : shown->getChildren()) {
            // A link hangs down from its place, as the text does.
            opener->opened.clear();
            const Size size = menu->getContentSize();
            // The menu's position is its top left corner, so half the width to the right and half
            // the height down is its middle.
            tap(shown->convertToWorldSpace(menu->getPosition() + Vec2{size.width / 2, -size.height / 2}));
            found.push_back(opener->opened);
        }
        EXPECT_EQ(found, opened) << markup;
        // The next row is shown at the same place, so this line must be gone before its links
        // could take the taps.
        shown->removeFromParent();
    }
}

TEST_F(ChatTest, LineOutlivesWhoOpensItsLinks) {
    RefPtr<XHtmlParser> shown = line("<battle battleAtt='7'>战</battle>");
    {
        // The opener's only owner ends with this block. The line must not keep it alive, and must
        // notice that it is gone.
        auto opener = RefPtr<Opener>::adopt(new Opener);
        shown->setDelegate(opener);
    }
    // Calls the handler directly with the item inside the first link's menu; with the opener gone
    // it must simply do nothing.
    shown->handleBtnClick(shown->getChildren()[0]->getChildren()[0]);
    EXPECT_EQ(shown->getDelegate(), nullptr);
}

// ---------------------------------------------------------------- writing

TEST_F(ChatTest, LinesByChannel) {
    // The player's own name decides the direction of the whispers below: with "我" as receiver the
    // line says "对你说", with "我" as sender "你对".
    play("{'name': '我'}");
    // A VIP link appears for type 3 but not for 0 or -1. A sender without a uid is written as
    // coloured text instead of a link, and one with the uid "GM" is not named at all. Markup
    // characters in a name are escaped, and an unknown channel is shown with its number.
    const std::pair<const char*, const char*> cases[] = {
        {"'typeId': 0, 'vipType': 3, 'senderUid': 'u', 'senderName': '甲'",
         "<font color=\"30c5ca\">[天下]</font><vip vipAtt=\"u\">【VIP3】</vip><font color=\"fff000\"></font>"
         "<player playerAtt=\"u\">甲</player><font color=\"fff0d7\">说: 你好"},
        {"'typeId': 1, 'vipType': 0, 'senderName': '甲'",
         "<font color=\"0xee6a5c\">[国家]</font><font color=\"fff000\"></font><font color=\"0xe4e33e\">甲</font>"
         "<font color=\"0xee6a5c\">说: 你好"},
        {"'typeId': 2, 'vipType': -1, 'senderUid': 'u', 'senderName': 'a<b>&c'",
         "<font color=\"0xff0000\">[军团]</font><player playerAtt=\"u\">a&lt;b&gt;&amp;c</player><font color=\"0xff0000\">说: 你好"},
        {"'typeId': 3, 'senderUid': 'u', 'senderName': '甲', 'receiverName': '我'",
         "<font color=\"0xc675ff\">[私聊]<player playerAtt=\"u\">甲</player><font color=\"0xc675ff\">对你说: 你好"},
        {"'typeId': 3, 'senderUid': 'u', 'senderName': '我', 'receiverName': '甲'",
         "<font color=\"0xc675ff\">[私聊]<font color=\"0xc675ff\">你对</font><font color=\"0xe4e33e\">甲</font>"
         "<font color=\"0xffff00\">说: 你好"},
        {"'typeId': 4", "<font color=\"0xe4e33e\">[系统]你好"},
        {"'typeId': 5", "<font color=\"0xe4e33e\">你好"},
        {"'typeId': 7", "<font color=\"0x00ffffff\">你好"},
        {"'typeId': 8, 'senderUid': 'GM'", "<font color=\"0xe4e33e\">你好"},
        {"'typeId': 8, 'senderUid': 'u', 'senderName': '甲'",
         "<font color=\"0xe4e33e\"><player playerAtt=\"u\">甲</player><font color=\"0xff0000\">说: 你好"},
        {"'typeId': -1", "<font color=\"0xff0000\">[错了] ID:-1你好"},
    };
    for (const auto& [attributes, expected] : cases) {
        XCPChat* record = chat(std::string("{") + attributes + "}");
        record->setContent(encoded("你好"));
        // The expected strings leave their last font tag open; the closing tags shared by the rows
        // are added here.
        EXPECT_EQ(XUIChatController::getChatContentByType(record), "<a>" + std::string(expected) + "</font></a>");
    }
}

// After a change of name they are still his.
TEST_F(ChatTest, WhispersKnowTheirSenderByHisUid) {
    play("{'uid': 'self', 'name': '新名'}");
    // The old names would mislead a comparison by name: the first whisper is addressed to "旧名" and
    // the second was sent by "旧名", yet both concern this player. Only the uid "self" tells that
    // the second one is his own.
    for (const auto& [sender, expected] : {std::pair{"'senderUid': 'u', 'receiverName': '旧名'", "对你说"},
                                           {"'senderUid': 'self', 'senderName': '旧名', 'receiverName': '新名'", "你对"}}) {
        const std::string line = XUIChatController::getChatContentByType(chat(std::string("{'typeId': 3, ") + sender + "}"));
        EXPECT_NE(line.find(expected), line.npos) << line;
    }
}

// ---------------------------------------------------------------- the column

struct ChatColumnTest : ChatTest {
    void add(const std::string& uid, int typeId, long long time) {
        XCPChat* record = chat("{'uid': '" + uid + "', 'typeId': " + std::to_string(typeId) + "}");
        record->setSendTime(time);
        Node* shown = line("<font>一</font>");
        // The record hangs on its line as user object, which is how order() gets from a shown line
        // back to its uid. The list of records follows the order of adding, not that on screen.
        shown->setUserObject(record);
        column->addChild(shown);
        records.emplace_back(record);
    }
    // The visible lines from the top.
    std::string order() const {
        std::map<float, std::string> found;
        for (const Node* shown : column->getChildren()) {
            // The map sorts upwards, so negating y puts the highest line first. Two lines at the
            // same height would share an entry and run together as "ab ", which makes an overlap
            // visible.
            if (shown->isVisible()) found[-shown->getPositionY()] += as<XCPChat>(shown->getUserObject())->getUid();
        }
        std::string all;
        for (const auto& [y, uid] : found) all += uid + " ";
        return all;
    }
    RefPtr<XChatLayer> column = XChatLayer::create();
    std::vector<RefPtr<XCPChat>> records;
    const int height = static_cast<int>(XChatLabelCache::sharedCache()->getCatchLabel("一")->getContentSize().height);
};

TEST_F(ChatColumnTest, StacksLinesByTime) {
    // The times do not fit into 32 bits. Cut to unsigned 32 bits, 5'000'000'000 would become
    // 705032704 and 6'000'000'000 would become 1705032704, and "b" would wrongly come last.
    add("a", 0, 5'000'000'000);
    column->alignItems();
    EXPECT_EQ(column->getHeight(), -height);
    add("b", 1, 4'000'000'000);
    add("c", 0, 6'000'000'000);
    column->alignItems();
    EXPECT_EQ(order(), "b a c ");
    // The column grows downwards, so its height is negative. With a glyph height of 20, three
    // lines give -58, and the two left by the filter below give -38.
    EXPECT_EQ(column->getHeight(), 2 - 3 * height);

    // The filter compares the channel and hides lines without removing them: 9 matches none here,
    // and -1 brings them all back.
    column->refreshLayerByFilterID(0);
    EXPECT_EQ(order(), "a c ");
    EXPECT_EQ(column->getHeight(), 2 - 2 * height);
    column->refreshLayerByFilterID(9);
    EXPECT_EQ(order(), "");
    column->refreshLayerByFilterID(-1);
    EXPECT_EQ(order(), "b a c ");

    // Indexes 0 and 2 are "a" and "c", as they were added first and third.
    column->removePChats(Array::createWith(records[0].get(), records[2].get()));
    EXPECT_EQ(order(), "b ");
    column->removeAllChats();
    column->alignItems();
    EXPECT_EQ(column->getHeight(), 0);
}

TEST_F(ChatTest, LinesAreKeptByRecordAndChannel) {
    RefPtr<XCPChat> record = chat("{'uid': 'kept', 'typeId': 4}");
    record->setContent(encoded("你好"));
    XChatCatcheManager* kept = XChatCatcheManager::sharedManager();
    const XHtmlParser* first = kept->getNodeFromPChat(record, nullptr);
    // One child per character: "[系统]你好" has six. In channel 5 the prefix is missing and two
    // remain.
    EXPECT_EQ(first->getChildrenCount(), 6);
    EXPECT_EQ(kept->getNodeFromPChat(record, nullptr), first);
    // The uid stays the same, so a cache that looked at it alone would return the old line with
    // six children.
    record->setTypeId(5);
    EXPECT_EQ(kept->getNodeFromPChat(record, nullptr)->getChildrenCount(), 2);
}

}  // namespace
