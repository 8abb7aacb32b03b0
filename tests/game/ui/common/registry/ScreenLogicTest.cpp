/*
 * Exercises the helpers that screens share: the registry of live panels, the level gates, names
 * and colours from the settings, text checks, input fields, the order of chats and the writing of
 * dates. Most tests set a small definition or profile first and then ask the shared logic object.
 * Definitions, search folders and configuration outlive a test, so whoever changes them has to put
 * them back.
 */
#include "game/model/chat/ChatRecords.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/popup/XNodeNotify.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "tests/service/OwnFolder.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLTextFieldTTF.h"

#include <ctime>

namespace {

class OwnPanel : public Ref {};

struct OwnPanels : XPanelRegistry {
    // Gives the registry setPanel and getPanel for this type.
    XL_LIVE(OwnPanel, Panel)
};

struct Workshop : XLUIViewController {
    // showCtrl is handed nothing but the controller, so this name is what ties it to its level, 16
    // in the test below.
    const char* getClassName() const override { return "XUIWorkshopController"; }
    void showByAnim(int) override { ++shownTimes; }
    int shownTimes = 0;
};

struct ScreenLogicTest : PlayerTest {
    void TearDown() override {
        // The definitions are static, so an empty set is read lest the next test find this one's.
        XGlobalDefinition::readText("{}", true);
        PlayerTest::TearDown();
    }
    static void read(std::string settings) {
        // Lets the tests write JSON without escapes. A text with an apostrophe of its own would be
        // broken by this.
        std::ranges::replace(settings, '\'', '"');
        XGlobalDefinition::readText(settings, true);
    }
    XUILogicManager* logic = XUILogicManager::sharedManger();
};

TEST_F(ScreenLogicTest, EntriesFollowTheLivePanel) {
    OwnPanels* panels = make<OwnPanels>();
    auto old = RefPtr<OwnPanel>::adopt(new OwnPanel);
    panels->setPanel(old);
    {
        auto next = RefPtr<OwnPanel>::adopt(new OwnPanel);
        panels->setPanel(next);
        // The old panel dies after the new one has been registered. Its end must not clear the
        // entry, which belongs to its successor.
        old = nullptr;
        EXPECT_EQ(panels->getPanel(), next.get());
    }
    // The last reference went with the block, so the registry itself does not keep a panel alive.
    EXPECT_EQ(panels->getPanel(), nullptr);
}

TEST_F(ScreenLogicTest, FeaturesOpenWithTheLevel) {
    read("{'publicDefinition': {'type_yinkuang': 20}}");
    play("{'level': 19}");
    EXPECT_FALSE(logic->checkCanClick(XUILogicManager::SilverMine, false));
    EXPECT_EQ(told(), "");
    EXPECT_FALSE(logic->checkCanClick(XUILogicManager::SilverMine, true));
    EXPECT_EQ(told(), "官府等级到达20级，激活此功能");
    play("{'level': 20}");
    EXPECT_TRUE(logic->checkCanClick(XUILogicManager::SilverMine, true));
    // No level was read for this type, so the refusal comes without a number.
    EXPECT_FALSE(logic->checkCanClick(XUILogicManager::Type(17), true));
    EXPECT_EQ(told(), "官府等级不足，功能暂未激活");

    Workshop* workshop = make<Workshop>();
    play("{'level': 15}");
    logic->showCtrl(workshop);
    EXPECT_EQ(told(), "官府等级到达16级，激活此功能");
    EXPECT_EQ(workshop->shownTimes, 0);
    // The level itself is enough: 15 is refused, 16 opens.
    play("{'level': 16}");
    logic->showCtrl(workshop);
    EXPECT_EQ(workshop->shownTimes, 1);
}

TEST_F(ScreenLogicTest, SettingsNameAndColourThings) {
    // A status is a list of name, hexadecimal colour and a further text, so FF8000 becomes 255,
    // 128, 0. The second entry is a bare string on purpose: status 1 must fall back like -1 and
    // 99, which lie outside the list.
    read("{'userProfileDefinition': {'listFightingStatus': [['空闲', 'FF8000', 'idle'], 'broken']},"
         " 'countryDefinition': {'countryWei': 1, 'countryShu': 2, 'countryWu': 3, 'countryNeutral': 4}}");
    const struct {
        int status;
        const char* name;
        Color3B color;
    } cases[] = {{0, "空闲", {255, 128, 0}}, {1, "无此状态1", {}}, {-1, "无此状态-1", {}}, {99, "无此状态99", {}}};
    for (const auto& each : cases) {
        EXPECT_EQ(logic->getStateName(each.status), each.name);
        EXPECT_EQ(logic->getColor(each.status), each.color) << each.status;
    }
    EXPECT_EQ(logic->getContryGraph(1)->getTextureRect(), commonPicture(322)->getTextureRect());
    EXPECT_EQ(logic->getContryGraphEmpty(2)->getTextureRect(), commonPicture(650)->getTextureRect());
    // The neutral country gets a graph without a texture rather than null.
    EXPECT_EQ(logic->getContryGraph(4)->getTexture(), nullptr);
    EXPECT_TRUE(logic->getKingGraph(3) && logic->getKingGraph(99));
}

TEST_F(ScreenLogicTest, TextsAreMeasuredAndChecked) {
    // Characters are counted, not bytes; in UTF-8 this text has 8 bytes.
    EXPECT_EQ(logic->getStringCount("三国ab"), 4);
    EXPECT_GT(logic->getStringWidth("三国"), logic->getStringWidth("三") + 15);
    EXPECT_EQ(logic->getStringWidth(""), 0);
    EXPECT_FALSE(logic->containsInvalidStr("钓鱼岛"));
    // The asterisks that replace a forbidden word are themselves refused as input.
    EXPECT_TRUE(logic->containsInvalidStr("a***"));
    EXPECT_EQ(told(), "输入内容不符合规范");

    OwnFolder folder;
    folder.write("assets/config.json", R"({"channel": "YiDong"})");
    // The own folder comes first, so its config.json is found before that of the game. The
    // configuration is read in init, hence the order.
    Files::get().setSearchFolders({folder.path, WQ3_ASSET_ROOT});
    XGameConfig::sharedConfig()->init();
    EXPECT_TRUE(logic->containsInvalidStr("去钓鱼岛"));
    EXPECT_EQ(logic->getReplacedInvalidStr("去钓鱼岛"), "去***");
    // The configuration is shared, so the usual channel has to be read again before the test ends.
    Files::get().setSearchFolders({WQ3_ASSET_ROOT});
    XGameConfig::sharedConfig()->init();
}

TEST_F(ScreenLogicTest, FieldFillsItsPlace) {
    Node* place = Node::create();
    place->setContentSize({200, 40});
    place->setPosition(100, 100);
    world->getCurScene()->addChild(place);
    XLTextFieldTTF* field = logic->getTextFieldFast(place, "用户名");
    step();
    // The place reaches from 100 to 300 across and from 100 to 140 upwards. This point is 10 short
    // of both far edges, so a field of merely the text's size would miss it.
    tap({290, 130});
    Keyboard::get().type("刘备");
    EXPECT_EQ(field->getString(), "刘备");
    field->detach();
}

TEST_F(ScreenLogicTest, ChatsSentAtOnceKeepTheirOrder) {
    Array* chats = Array::create();
    for (const char* each : {"c3", "a1", "d3", "b1"}) {
        XCPChat* chat = XCPChat::create();
        chat->setContent(each);
        // The digit is the time of sending. c3 stands before d3 and a1 before b1 in the input, and
        // equal times must keep that order.
        chat->setSendTime(each[1] - '0');
        chats->addObject(chat);
    }
    logic->getSortChats(chats);
    std::string order;
    for (Ref* chat : *chats) order += as<XCPChat>(chat)->getContent();
    EXPECT_EQ(order, "a1b1c3d3");
}

TEST_F(ScreenLogicTest, MomentsAreWrittenByTheLocalClock) {
    for (const auto& [minute, text] : {std::pair{5, "3月3日 9:05"}, {10, "3月3日 9:10"}}) {
        std::tm time{};
        time.tm_year = 124;
        time.tm_mon = 2;
        time.tm_mday = 3;
        time.tm_hour = 9;
        time.tm_min = minute;
        // Leaves it to mktime whether summer time applies. Since mktime reads the fields as local
        // time, the expected text holds in whatever zone the test runs.
        time.tm_isdst = -1;
        EXPECT_EQ(XShiTuManager::sharedManager()->getTimeStringByTimeStamp(std::mktime(&time)), text);
    }
}

}  // namespace
