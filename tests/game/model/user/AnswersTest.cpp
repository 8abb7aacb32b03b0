/*
 * Checks what the client does with the server's answers: how they change the player, his items,
 * the shop and the settings, and who is told about it. An answer changes the data at once, while
 * the notification centre gathers the changes and tells its observers at its next tick. The tests
 * therefore send an answer, check the data, and then let a tick pass before they read what the
 * Panel has noted. The global definition is shared between tests, so those that change it purge it
 * at the end.
 */
#include "game/model/definition/XCGClientDefinition.h"
#include "game/model/definition/XCGServerDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCustomProfile.h"
#include "game/request/session/AfterLoginActions.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/util/XLTimeUtil.h"
#include "xlib/widget/XLLabelTTF.h"

namespace {

constexpr int tickFrames = 4;  // a little more than 0.1 s

// Notes what it is told, and does something about it.
struct Panel : Node {
    std::string log;
    std::function<void()> then = [] {};

    // Writes one word per notification: the name, for items the sign of the operation and the uid,
    // then text user data in brackets. Operations 0, 1 and 2 pick "+", "*" and "-", so adding hero
    // c reads "pHeros+c".
    void changed(XUserProfileNotif* notif) {
        log += notif->getName();
        if (auto* items = as<XUserProfileItemsNotif>(notif)) log += "+*-"[items->getOperation()] + items->getItem()->getUid();
        if (auto* data = as<String>(notif->getUserData())) log += "(" + data->getText() + ")";
        log += " ";
        // The action is taken out before it runs, so it happens once, may set another, and does
        // not depend on the panel surviving it.
        std::exchange(then, [] {})();
    }
    void refresh() { log += "refresh "; }
};

struct AnswersTest : PlayerTest {
    // Returns what was noted up to the end of this tick and empties the log, so each call shows
    // only what is new.
    std::string told() {
        step(1, 0.1f);  // one tick, wherever the centre's clock stands
        return std::exchange(panel->log, {});
    }
    RefPtr<Panel> panel = make<Panel>();
};

TEST_F(AnswersTest, ChangeThePlayerAndAreToldInTheirOrder) {
    answer(R"({'items': {'added': [{'className': 'PHero', 'uid': 'a', 'level': 1}, {'className': 'PHero', 'uid': 'b', 'level': 1},
                                   {'className': 'PItem', 'uid': 'x'}, {'className': 'PItem', 'uid': 'y'}]}})");
    // Lets the news of this first answer pass before anyone observes, or it would turn up in the
    // log below.
    step(tickFrames);
    RefPtr<XCPHero> hero = as<XCPHero>(profile()->getPHeros()->getItemByUID("b"));
    ASSERT_NE(hero, nullptr);

    // "Level" is observed with a capital letter and still hears of the attribute "level".
    for (const char* name : {"Level", "gold", "pItems", "pHeros"}) center->addObserver(panel.get(), &Panel::changed, name);
    // Mixes usable entries with ones to be skipped: a null collection, an unknown collection, an
    // unknown class, a bare number and an update for a hero who is not there.
    XCZazaCloudEvent* event = answer(R"({
        'user': {'gold': 7, 'level': 3, 'pHeros': null},
        'items': {
            'clearCollections': ['pItems', 'nobodyKnows'],
            'added': [{'className': 'PHero', 'uid': 'c'}, {'className': 'PHero', 'uid': 'a', 'level': 9}, {'className': 'Unknown'}, 5],
            'updated': [{'className': 'PHero', 'uid': 'b', 'soldier': 8}, {'className': 'PHero', 'uid': 'nobody'}],
            'removed': [{'className': 'PHero', 'uid': 'a'}]}})");
    EXPECT_EQ(profile()->getGold(), 7);
    EXPECT_EQ(hero->getSoldier(), 8);
    // The update carried only the soldiers, so the level stays as it was.
    EXPECT_EQ(hero->getLevel(), 1);
    // Hero a is already there when he is added again, and is removed at the end. That leaves b and
    // c.
    EXPECT_EQ(profile()->getPHeros()->count(), 2);
    EXPECT_EQ(profile()->getPItems()->count(), 0);
    // Only c counts as added: a was there before, and the last two entries are no usable items.
    EXPECT_EQ(event->getItemsAdd()->count(), 1);
    EXPECT_EQ(event->getItemsUpdate()->objectAtIndex(0), hero);
    // The two cleared items x and y count as removed, together with hero a.
    EXPECT_EQ(event->getItemsRemove()->count(), 3);
    EXPECT_EQ(panel->log, "");
    // Attributes come first, then items in the order cleared, added, updated, removed, whatever
    // the order of the observers.
    EXPECT_EQ(told(), "gold level pItems-x pItems-y pHeros+c pHeros*b pHeros-a ");
    // With nothing left to tell the centre stops ticking until the next change.
    EXPECT_TRUE(Scheduler::get().isTargetPaused(center));
    answer("{'items': {'updated': [{'className': 'PHero', 'uid': 'b', 'soldier': 8}]}}");
    EXPECT_EQ(told(), "") << "he has 8 already, and an open list would lose its place";

    // An answer changes only the player's own profile, not one he is merely looking at.
    profile()->setIsOwner(false);
    answer("{'user': {'gold': 8}}");
    EXPECT_EQ(profile()->getGold(), 7);
    // Without a profile an answer has nothing to change and must simply pass.
    manager->setUserProfile(nullptr);
    answer("{'user': {'gold': 8}}");
}

TEST_F(AnswersTest, OnlyWhatIsNewOfAnItemIsTold) {
    const std::string before = "'level': 5, 'force': 2.5, 'trainBeginTime': 7, 'trainFinishTime': 3000000000, 'name': '5', "
                               "'isTraining': true, 'rate': 3, 'list': [1, 'a', [2], {'k': null}], "
                               "'object': {'k': {'m': 1}, 'n': null}";
    const auto update = [](const std::string& values) {
        return "{'items': {'updated': [{'className': 'PHero', 'uid': 'a', " + values + "}]}}";
    };
    answer("{'items': {'added': [{'className': 'PHero', 'uid': 'a'}]}}");
    center->addObserver(panel.get(), &Panel::changed, "pHeros");
    // Each entry differs from the values above in one respect. 3000000001 differs from 3000000000
    // by less than a float can hold, 3.0 differs from 3 by its type alone, and a key with null is
    // not the same as no key.
    for (const char* change :
         {"'level': 6", "'level': 5.5", "'force': 2.25", "'trainFinishTime': 3000000001", "'name': ''", "'isTraining': false",
          "'rate': 3.0", "'rate': '3'", "'rate': true", "'list': null", "'list': []", "'list': [1, 'a', [2], {'k': null}, 1]",
          "'list': [1, 'a', [3], {'k': null}]", "'list': [1, 'a', [2], {'k': 0}]", "'object': {'k': {'m': 1}}",
          "'object': {'k': {'m': 2}, 'n': null}", "'object': {'k': {'m': 1}, 'o': null}", "'object': [1]", "'more': 1"}) {
        // Brings the hero back to the common state, whatever the previous change left behind, and
        // drops the news of that.
        answer(update(before));
        told();
        // The same values again, whole or in part, are no news.
        answer(update(before));
        answer(update("'level': 5"));
        EXPECT_EQ(told(), "") << "before " << change;
        answer(update(change));
        EXPECT_EQ(told(), "pHeros*a ") << change;
    }
}

TEST_F(AnswersTest, ShopArrivesWhole) {
    // Names the key under which the shop's collections arrive in an answer.
    XGlobalDefinition::sharedInstance()->getServerDefinition()->setSynchronizationserver("own");
    const XCItemsCollection* shop = manager->getCustomProfile()->getShopEquips();
    answer(
        R"({'own': {'nobodyKnows': {}, 'shopEquips': {'added': [{'className': 'ShopEquip', 'uid': '1'}, {'className': 'AsObject', 'uid': '2'}]}}})");
    // The unknown collection is passed over, and so is the entry whose class does not belong in
    // this shop.
    EXPECT_EQ(shop->count(), 1);
    // The list under "added" is the whole shop. What stands under "updated" and "removed" has no
    // effect, so the item stays and its itemId remains empty.
    answer(R"({'own': {'shopEquips': {'added': [{'className': 'ShopEquip', 'uid': '1'}],
                                      'updated': [{'uid': '1', 'itemId': 'other'}], 'removed': [{'className': 'Unknown', 'uid': '1'}]}}})");
    ASSERT_EQ(shop->count(), 1);
    EXPECT_EQ(shop->getItemByUID("1")->getItemId(), "");
    // An empty list empties the shop, but the event does not report the lost item as removed.
    EXPECT_EQ(answer("{'own': {'shopEquips': {'added': []}}}")->getItemsRemove()->count(), 0);
    EXPECT_EQ(shop->count(), 0);
    XGlobalDefinition::purgeSharedCache();
}

TEST_F(AnswersTest, PanelsMayCloseAndAskWhileTheyAreTold) {
    RefPtr<Panel> second = make<Panel>();
    // The same panel and method may be registered twice if the user data differs, and both are
    // told.
    center->addObserver(panel.get(), &Panel::changed, "gold", String::create("1"));
    center->addObserver(panel.get(), &Panel::changed, "gold", String::create("2"));
    center->addNodeObserver(second.get(), &Panel::changed, "gold");
    center->addListObserver(panel.get(), &Panel::refresh, {"gold", "pHeros"});
    // Runs inside the first notification: it removes an observer who is still to be told in this
    // tick, and brings a new answer while the old one is being told.
    panel->then = [&] {
        center->removeObserver(second);
        answer("{'user': {'gold': 2}, 'items': {'added': [{'className': 'PHero', 'uid': 'a'}]}}");
    };
    answer("{'user': {'gold': 1}}");
    // The inner answer is not mixed into the round under way but waits for the next tick.
    EXPECT_EQ(told(), "gold(1) gold(2) refresh ");
    // The list observer is told once, although both gold and pHeros have changed.
    EXPECT_EQ(told(), "gold(1) gold(2) refresh ");
    EXPECT_EQ(second->log, "");

    // The last one who knows the panel is the centre, and it is told to forget it.
    panel->then = [&] { center->removeObserver(std::exchange(panel, make<Panel>())); };
    answer("{'user': {'gold': 3}}");
    // During this tick the panel is replaced by a new one that observes nothing, and the old one
    // can lose its last owner inside its own notification. The centre must get through that.
    told();
    EXPECT_EQ(told(), "");
}

TEST_F(AnswersTest, ANodeThatIsItsOwnUserDataIsNotKept) {
    // If the centre owned its user data, the registration would keep the node alive and the node
    // would never end its own registration.
    center->addNodeObserver(panel.get(), &Panel::changed, "gold", panel);
    answer("{'user': {'gold': 1}}");
    EXPECT_EQ(told(), "gold ");
    // A weak pointer does not keep the panel, so it shows whether anyone else still does.
    const WeakPtr<Panel> watched = panel.get();
    panel = nullptr;
    step(1);
    EXPECT_EQ(watched.get(), nullptr);
}

TEST_F(AnswersTest, LabelsShowAttributes) {
    constexpr Color3B white{255, 255, 255}, yellow{255, 255, 0}, own{1, 2, 3};
    // The first colour is one no rule would choose, so it reveals whether the binding coloured the
    // label. Keys work with and without "u.". A strike always has two decimals, and a VIP bonus is
    // split off: 10.5 with a bonus of 2 reads 8.50+2↑ in yellow. An unknown attribute leaves the
    // label's text alone.
    const struct {
        const char *key, *attributes, *text;
        Color3B color;
    } cases[] = {
        {"u.lordName", "{'lordName': '刘备 100%'}", "刘备 100%", own},
        {"gold", "{'gold': 123}", "123", own},
        {"u.GainCropCD", "{'gainCropCD': 3000000000}", "3000000000", own},
        {"u.towerLocked", "{'towerLocked': true}", "true", own},
        {"u.xuanBi", "{'xuanBi': 12.4}", "12", own},
        {"u.highestFirstStrike", "{'highestFirstStrike': 2.5}", "2.50", white},
        {"u.highestFirstStrike", "{'highestFirstStrike': 3}", "3.00", white},
        {"u.firstStrike", "{'firstStrike': 10.5}", "10.50", white},
        {"u.firstStrike", "{'firstStrikeVipAdd': 2, 'firstStrike': 10.5}", "8.50+2↑", yellow},
        {"u.pHeros", "{'pHeros': 3}", "not found.", own},
        {"u.nobodyKnows", "{}", "-", own},
    };
    for (const auto& [key, attributes, text, color] : cases) {
        // The label must end up the same whether the value was there when it was bound or came
        // with a later answer.
        for (bool isLate : {false, true}) {
            play(isLate ? "{}" : attributes);
            RefPtr<XLLabelTTF> label = XLLabelTTF::create("-");
            static_cast<Label*>(label)->setColor(own);
            center->bindUserProfileAttToNode(key, label);
            if (isLate) answer(std::string("{'user': ") + attributes + "}");
            step(tickFrames);
            EXPECT_EQ(label->getString(), text) << key;
            EXPECT_EQ(label->getColor(), color) << key;
        }
    }
}

TEST_F(AnswersTest, SettingsAreReplacedOrKept) {
    const XCGClientDefinition* settings = nullptr;
    // Hands an answer to an action and returns both settings. The definition is fetched anew each
    // time, because an action may have replaced the object.
    const auto arrive = [&](XCAction* action, const char* data) {
        action->handleDataBack(event(data));
        settings = XGlobalDefinition::sharedInstance()->getClientDefinition();
        return std::pair(settings->getChatRequestBlank(), settings->getMailRequestBlank());
    };
    // The settings are a JSON text inside the JSON answer, hence the escaped quotes. This action
    // starts anew, while the update below merges and so keeps the 6.
    EXPECT_EQ(arrive(XSyncGlobalAction::create(),
                     R"({'global': '{\'clientDefinition\': {\'chatRequestBlank\': 5, \'mailRequestBlank\': 6}}'})"),
              std::pair(5, 6));
    EXPECT_EQ(arrive(XSyncGlobalUpdateAction::create(), R"({'global': '{\'clientDefinition\': {\'chatRequestBlank\': 7}}'})"),
              std::pair(7, 6));
    // A failed action must leave the settings as they were and carry a message.
    for (const char* unusable : {"{}", "{'global': ''}", "{'global': '[1]'}", "{'global': 'no json'}"}) {
        XSyncGlobalAction* action = XSyncGlobalAction::create();
        EXPECT_EQ(arrive(action, unusable), std::pair(7, 6));
        EXPECT_FALSE(action->isSuccessed());
        EXPECT_NE(action->getErrorMsg(), "");
    }
    // Later the rest of the answer counts.
    XSyncGlobalAction* update = XSyncGlobalUpdateAction::create();
    // An update needs no settings: it succeeds without them, and the player's gold is still taken
    // over.
    EXPECT_EQ(arrive(update, "{'user': {'gold': 77}}"), std::pair(7, 6));
    EXPECT_TRUE(update->isSuccessed());
    EXPECT_EQ(profile()->getGold(), 77);
    // Starting anew again, so the mail setting that is not sent falls back to 0.
    EXPECT_EQ(arrive(XSyncGlobalAction::create(), R"({'global': '{\'clientDefinition\': {\'chatRequestBlank\': 8}}'})"),
              std::pair(8, 0));
    XGlobalDefinition::purgeSharedCache();

    const double now = XLTimeUtil::currentTimeInSec();
    // The server's clock is put 100 seconds ahead. Its time is in milliseconds, hence the added
    // "000", and the zone's 28800000 become 28800 seconds.
    XSyncTimeAction::create()->handleDataBack(
        event("{'serverTime': " + std::to_string(static_cast<long long>(now) + 100) + "000, 'timeZone': 28800000}"));
    EXPECT_NEAR(manager->getTimeDifference(), 100, 2);
    EXPECT_EQ(manager->getServerRawOffset(), 28800);
    // Remaining time is measured by the server's clock: 165 seconds from now less the 100 it is
    // ahead leaves 65. The tolerance covers the dropped fraction and the time the test takes.
    EXPECT_NEAR(XUserProfileManager::restTimeWithSeconds(now + 165), 65, 2);
    // By the server's clock this moment is 100 seconds past, and the rest does not go below 0.
    EXPECT_EQ(XUserProfileManager::restTimeWithMills(static_cast<long long>(now) * 1000), 0);
}

}  // namespace
