/*
 * Puts the panels for equipment, gems and boxes on the toolbar one at a time and compares their
 * labels, colours, pictures and buttons with the records they were made from. The fixture builds
 * records from short JSON texts or takes them from the profile and the item specifications, and
 * show() replaces the panel before. It holds that panel only weakly, which lets tests see whether
 * it has really gone. The box tests hold back or replace the server's answer to look at the time
 * between a tap and its result.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/item/XNodeBoxInfo.h"
#include "game/ui/common/item/XNodeEquieInfoTip.h"
#include "game/ui/common/item/XNodeEquipeInfo.h"
#include "game/ui/common/item/XNodeInlayInfo.h"
#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XNodeWaiting.h"
#include "service/item/XCItemSpecManager.h"
#include "service/object/XCReflection.h"
#include "tests/game/CityFixture.h"
#include "xlib/scene/XLToolbar.h"

namespace {

struct ItemInfoTest : CityTest {
    // In the place of the one before.
    void show(XLXUINode* next) {
        if (shown) shown->removeFromParent();
        shown = next;
        next->setPosition(290, 90);
        XLRefrence::sharedRefrence()->getCurToolbar()->addChild(next);
        step();
    }
    // Every text is followed by "|", the last one too, so an empty label still shows as a gap
    // between two bars.
    std::string labels(std::initializer_list<int> tags) const {
        std::string all;
        for (int tag : tags) all += shown->getXuiNode()->tgetXLLabelTTF(tag)->getString() + "|";
        return all;
    }
    template <class T>
    static T* record(std::string fields) {
        // Single quotes keep the records readable in C++; they become double quotes before
        // parsing. A value can therefore contain no apostrophe.
        std::ranges::replace(fields, '\'', '"');
        T* made = T::create();
        XCReflection::clonePropertiesFromObject(XCAsObject::createWithJsonStr(fields), made);
        return made;
    }
    static XCIEquip* sabre() { return as<XCIEquip>(XCItemSpecManager::sharedManager()->getItemForID("Equip-903")); }
    // Only mainRandom varies between the owned sabres: with 0 the piece bears the mark of the
    // best, with -2 it does not. Level 4 and enhancedLevel 3 differ so that a mix-up would show in
    // the name.
    static XPEquip* ownedSabre(int mainRandom) {
        auto* owned =
            record<XCPEquip>("{'itemId': 'Equip-903', 'level': 4, 'enhancedLevel': 3, 'normalatk': 82, 'soldierMax': 195,"
                             " 'beatback': 6, 'crit': 9, 'decrease': 1, 'sellingPrice': 15000}");
        owned->setMainRandom(mainRandom);
        return XPEquip::create(owned);
    }
    // Makes a new view model on every call and returns null when the profile has no box of this
    // uid, which is how the tests see that a box is used up.
    static XPBox* box(const std::string& uid) {
        for (Ref* each : *profile()->getPBoxs()->getSource()) {
            if (as<XCPBox>(each)->getUid() == uid) return XPBox::create(each);
        }
        return nullptr;
    }

    // Becomes null when the panel is destroyed, so it must not be turned into an owning pointer:
    // the checks that a panel has gone depend on it.
    WeakPtr<XLXUINode> shown;
};

TEST_F(ItemInfoTest, EquipmentShowsTheFiguresOfItsSource) {
    auto* offer = record<XCShopEquip>(
        "{'name': '镇北将军的百炼两当铠', 'icon': 'baoxiang_liangdangkai.png', 'color': '橙', 'partId': 3, 'limit': 60,"
        " 'mainBase': 480, 'soldier': 300, 'beatback': 7, 'crit': 4, 'decrease': 12, 'vqMoney': 880, 'coin': 1}");
    const Color3B purple{0xB4, 0x3C, 0xDC}, orange{0xFF, 0x8C, 0x1E}, white{255, 255, 255};
    // All panels are created before the first is shown, so each is held by a RefPtr until its
    // turn. The expected labels are name, level, main property and its value, soldiers, beatback,
    // crit, decrease and price. An unknown part or an empty record gives empty texts, zeros, white
    // and no picture.
    const struct {
        const char* source;
        RefPtr<XNodeEquipeInfo> panel;
        const char* labels;
        Color3B color;
        bool isBest;
        int mainPicture;
    } cases[] = {
        {"best", XNodeEquipeInfo::create(ownedSabre(0)), "古锭刀+3|30|普通攻击|82|195|6|9|1|15000|", purple, true, 387},
        {"flawed", XNodeEquipeInfo::create(ownedSabre(-2)), "古锭刀+3|30|普通攻击|82|195|6|9|1|15000|", purple, false, 387},
        {"described", XNodeEquipeInfo::create(sabre()), "古锭刀|30|普通攻击|64|150|5|8|2|12000|", purple, true, 387},
        {"offered", XNodeEquipeInfo::create(offer), "镇北将军的百炼两当铠|60|普通防御|480|300|7|4|12|880|", orange, true, 388},
        {"bare", XNodeEquipeInfo::create(record<XCIEquip>("{'partId': 99}")), "|0||0|0|0|0|0|0|", white, true, 0},
        {"unknown", XNodeEquipeInfo::create(XPEquip::create(record<XCPEquip>("{}"))), "|0||0|0|0|0|0|0|", white, true, 0},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.source);
        show(each.panel);
        picture(std::string("equipment ") + each.source);
        EXPECT_EQ(labels({10, 11, 7, 1, 2, 3, 4, 5, 6}), each.labels);
        EXPECT_EQ(shown->getXuiNode()->tgetXLLabelTTF(XNodeItemInfo::nameTag)->getColor(), each.color);
        // The mark of the best is recognised by its anchor, the only trait looked at here: a child
        // of the icon anchored at its right top corner.
        EXPECT_EQ(std::ranges::any_of(shown->getXuiNode()->getChildByTag(XNodeItemInfo::iconTag)->getChildren(),
                                      [](Node* part) { return part->getAnchorPoint() == XL_RIGHT_TOP; }),
                  each.isBest);
        // A mainPicture of 0 stands for no picture, and the sprite then has an empty texture
        // rectangle.
        EXPECT_EQ(each.panel->getMainPropSprite()->getTextureRect(),
                  each.mainPicture ? commonPicture(each.mainPicture)->getTextureRect() : Rect());
    }
}

TEST_F(ItemInfoTest, ButtonsAndCurrencyFollowTheTabOfThePackage) {
    // The tab is shared static state, so it is set before the panel is created. Only the bag
    // offers the two buttons, and only the gold shop shows the sign for gold; the other three tabs
    // show the one for coins.
    for (int tab : {PackageTab::Bag, PackageTab::CoinShop, PackageTab::GoldShop, PackageTab::Search}) {
        PackageTab::setPackageType(tab);
        show(XNodeEquipeInfo::create(sabre()));
        EXPECT_EQ(sees("strengthen"), tab == PackageTab::Bag) << tab;
        EXPECT_EQ(sees("jinglian"), tab == PackageTab::Bag) << tab;
        EXPECT_EQ(sees("priceGoldGraph"), tab == PackageTab::GoldShop) << tab;
        EXPECT_EQ(sees("priceCoinGraph"), tab != PackageTab::GoldShop) << tab;
    }
}

TEST_F(ItemInfoTest, ButtonsLeadToTheirTabsOfTheForge) {
    // Static because a member function of a local class cannot use the automatic variables of the
    // function around it.
    static std::string opened;
    struct Forge : XUITabPanelController {
        // Notes its tab instead of appearing, so no window comes to lie over the panel and the
        // next tap still reaches it.
        void showByDefaultAnim() override { opened += std::to_string(getCurTag()); }
    };
    XWindows::Entry forge("XUIStrengthenContoller", [](const XWindows::Values&) -> XLUIViewController* { return make<Forge>(); });
    set("user.level", 100);
    show(XNodeEquipeInfo::create(ownedSabre(0)));
    tap("强化");
    tap("精炼");
    show(XNodeInlayInfo::create(XPInlayItem::create(record<XCPInlayItem>("{}"))));
    tap("合成");
    tap("镶嵌");
    // Strengthening, refining, combining and inlaying open tabs 0 to 3 in this order. The exchange
    // empties the static text, so that a repeated run starts from nothing.
    EXPECT_EQ(std::exchange(opened, ""), "0123");
}

TEST_F(ItemInfoTest, GemsCountTheirGradeFromOne) {
    // The stored grade 0 appears as level 1, and the label with tag 1 stays empty for a gem that
    // is described by its text.
    show(XNodeInlayInfo::create(XPInlayItem::create(record<XCIInlayItem>(
        "{'name': '翡翠', 'icon': 'xq_gongshi4.png', 'grade': 0, 'coin': 300, 'description': '镶嵌在装备上，普通攻击提高12点'}"))));
    EXPECT_EQ(labels({10, 11, 2, 99, 1}), "翡翠|1|300|镶嵌在装备上，普通攻击提高12点||");
    EXPECT_FALSE(sees("changePropSprite"));

    for (const char* uid : {"gem-healing-3", "gem-attack-10"}) {
        show(XNodeInlayInfo::create(XPInlayItem::create(profile()->getPInlayItems()->getItemByUID(uid))));
        picture(uid);
    }
    // The panel of the last gem in the loop is still shown, so these are the labels of
    // gem-attack-10.
    EXPECT_EQ(labels({10, 11, 2, 99}), "10级红宝石|10|50000|攻击+1100|");
}

TEST_F(ItemInfoTest, AnOpenedBoxIsUsedUpAndNamesWhatItHeld) {
    const int pieces = profile()->getPEquips()->getSource()->count();
    show(XNodeBoxInfo::create(box("box-2")));
    EXPECT_EQ(labels({10, 11, 2, 99}), "鎏金宝箱|3|5000|装着一口名将用过的宝刀|");
    // With the answer held back, the waiting notice stays long enough to be checked.
    hold("OpenBoxAction");
    tap("buttonUseClick");
    ASSERT_TRUE(find<XNodeWaiting>());
    EXPECT_EQ(find<XNodeWaiting>()->getMessage(), "开宝箱");
    release("OpenBoxAction");
    settle();
    picture("box");
    EXPECT_EQ(risen(), "获得“古锭刀”");
    EXPECT_FALSE(box("box-2"));
    EXPECT_EQ(profile()->getPEquips()->getSource()->count(), pieces + 1);

    // The panel still shows the box that was used up. Another tap has to give a message and must
    // not report a second find.
    tap("buttonUseClick");
    EXPECT_NE(told(), "");
    EXPECT_EQ(risen(), "");
}

TEST_F(ItemInfoTest, AGemFromABoxIsNamedAlsoWhenItJoinsOthers) {
    show(XNodeBoxInfo::create(box("box-1")));
    // The answer only updates a gem the player already owns and adds no new piece, yet the find
    // has to be named.
    server.setAnswer("OpenBoxAction", [](const Json::Value&) {
        return practice::fromJsonText(R"({"items": {"updated": [{"className": "PInlayItem", "uid": "gem-healing-3", "number": 99}]}})");
    });
    tap("buttonUseClick");
    EXPECT_THAT(risen(), testing::StartsWith("获得“"));
}

TEST_F(ItemInfoTest, ABoxWhosePanelHasGoneIsOpenedAllTheSame) {
    show(XNodeBoxInfo::create(box("box-1")));
    hold("OpenBoxAction");
    tap("buttonUseClick");
    // The panel goes while its request is under way. The answer must still reach the profile,
    // where 2 boxes are left, and the request must not keep the panel alive afterwards.
    shown->removeFromParent();
    release("OpenBoxAction");
    settle();
    EXPECT_EQ(box("box-1")->getPBox()->getNumber(), 2);
    EXPECT_FALSE(shown);
}

TEST_F(ItemInfoTest, TheTipGoesWithATapAnywhere) {
    show(XNodeEquieInfoTip::create(ownedSabre(0)));
    picture("equipment tip");
    // The tip takes the number behind the name from level (+4), while the panel takes it from
    // enhancedLevel (+3). It also lists crit before beatback, the other way round than the panel.
    EXPECT_EQ(labels({0, 1, 2, 3, 4, 5, 6}), "古锭刀+4|装备等级   30|主属性   82|兵力   195|暴击   9|反击   6|伤减   1|");
    show(XNodeEquieInfoTip::create(XPEquip::create(sabre())));
    // Made from a specification, the tip has no number behind the name and calls the main property
    // by its own name.
    EXPECT_EQ(labels({0, 2, 3, 4, 5, 6}), "古锭刀|普通攻击   64|兵力   150|暴击   8|反击   5|伤减   2|");
    tap(Vec2{790, 10});
    EXPECT_FALSE(shown);
    EXPECT_FALSE(window());
}

TEST_F(ItemInfoTest, NothingMakesNoPanel) {
    EXPECT_FALSE(XNodeBoxInfo::create(nullptr));
    EXPECT_FALSE(XNodeInlayInfo::create(nullptr));
    EXPECT_FALSE(XNodeEquieInfoTip::create(nullptr));
    // The casts choose among the overloads of create; a bare nullptr would be ambiguous.
    EXPECT_FALSE(XNodeEquipeInfo::create(static_cast<XPEquip*>(nullptr)));
    EXPECT_FALSE(XNodeEquipeInfo::create(static_cast<XCIEquip*>(nullptr)));
    EXPECT_FALSE(XNodeEquipeInfo::create(static_cast<XCShopEquip*>(nullptr)));
}

}  // namespace
