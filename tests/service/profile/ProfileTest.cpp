/*
 * Tests a user profile and the item collections it owns, from adding single items to loading whole
 * collections from the practice server. Login data goes into the profile, which then asks each of
 * its collections to load and reports once when they are finished. A collection turns the records
 * of an answer into items of its type and files them by uid. Loading on its own is a switch in a
 * shared instance, so the fixture turns it back on after each test.
 */
#include "service/XCZazaCloud.h"
#include "service/model/XCModelBaseManager.h"
#include "service/profile/XCAbstractUserProfile.h"
#include "tests/service/ServerTest.h"

namespace {

class XCTestHero : public XCOwnedItem {
    XL_CLASS(XCTestHero, XCOwnedItem)
    XL_FIELD(std::string, Name)
};
XL_REGISTER(XCTestHero)

class XCTestProfile : public XCAbstractUserProfile {
    XL_CLASS(XCTestProfile, XCAbstractUserProfile)
    XL_FIELD(XCItemsCollection*, Heros)

    bool init() override {
        // The collection has to exist before createItemCollection looks it up by its field name.
        setHeros(XCItemsCollection::create());
        // The comma expression calls the void method and still yields true, so init succeeds when
        // the base does.
        return XCAbstractUserProfile::init() && (createItemCollection(), true);
    }
    void createItemCollection() override {
        XCAbstractUserProfile::createItemCollection();
        addCollection("heros", "XCTestHero");
        // The profile has no field of this name; registering it must neither fail nor cause a
        // request later.
        addCollection("missing", "XCTestHero");
    }
};
XL_REGISTER(XCTestProfile)

class Profile : public ServerTest {
protected:
    Profile() {
        profile->setUid("p1");
        // Both outcomes go to the same listener, so its log shows which came and how often.
        for (const char* type : {XC_ITEMS_LOADED, XC_ITEMS_LOADED_ERROR})
            profile->addEventListener(type, listener.get(), &Listener::heard);
    }
    ~Profile() override { XCZazaCloud::sharedInstance()->setAutoLoadItems(true); }

    static XCOwnedItem* item(const std::string& uid) {
        XCOwnedItem* item = XCOwnedItem::create();
        item->setUid(uid);
        return item;
    }

    RefPtr<XCTestProfile> profile = XCTestProfile::create();
    // Must stay below profile: members are initialised in the order of declaration, and this one
    // reads through the pointer.
    XCItemsCollection& heros = *profile->getHeros();
};

TEST_F(Profile, CollectionsListTheirItemsAndFindThemByUid) {
    XCOwnedItem *first = item("1"), *twin = item("1"), *nameless = item("");
    for (XCOwnedItem* each : {first, nameless, twin}) heros.addItem(each);
    EXPECT_EQ(first->getOwnerId(), "p1");
    EXPECT_EQ(first->getCollection(), &heros);
    // Two items share the uid "1". Both stay in the list, but the search gives the one added last.
    EXPECT_EQ(heros.getItemByUID("1"), twin);
    EXPECT_EQ(heros.getItemByUID(""), nullptr);
    // addItem does not file an item under an empty uid, whereas updateItem does. The item was
    // already listed, so the count stays at 3.
    heros.updateItem(nameless);
    EXPECT_EQ(heros.getItemByUID(""), nameless);
    EXPECT_EQ(heros.count(), 3);

    EXPECT_EQ(heros.removeItem(first), first);
    // Removing the first item must not take away the entry that meanwhile belongs to its twin.
    EXPECT_EQ(heros.getItemByUID("1"), twin);
    EXPECT_EQ(first->getOwnerId(), "");
    EXPECT_EQ(first->getCollection(), nullptr);
    EXPECT_EQ(heros.removeItem(first), nullptr);
    // An item that is not in the list is appended, so it lands behind the nameless one and the
    // twin at index 2.
    heros.updateItem(first);
    EXPECT_EQ(heros.getItemAtIndex(2), first);
    heros.removeAllItems();
    EXPECT_EQ(heros.count(), 0);
    EXPECT_EQ(heros.getItemByUID("1"), nullptr);
    // Unlike removeItem, emptying the collection leaves the items' link to it in place.
    EXPECT_EQ(first->getCollection(), &heros);
}

TEST_F(Profile, ARemovedItemLivesUntilTheFrameEnds) {
    heros.addItem(item("1"));
    // After the drain the collection holds the item's only reference. removeItem must therefore
    // pass it on to the pool, or the returned pointer would already be dead.
    drainPool();
    EXPECT_EQ(heros.removeItem(heros.getItemByUID("1"))->getUid(), "1");
}

TEST_F(Profile, FilesTheRecordsOfAnAnswer) {
    auto load = [&](const std::string& answer) {
        server.setAnswer(XC_ITEMSLOAD_SERVICE, answer);
        // Success and failure use the same method, so the wait ends either way and the returned
        // text tells them apart.
        heros.load(listener.get(), &Listener::heard, &Listener::heard);
        stepUntil([&] { return !listener->log.empty(); });
        return std::exchange(listener->log, {}).front();
    };
    heros.addItem(item("old"));
    // The mapping renames "n" to "name"; the entry for "x" is no text, so "x" keeps its own name.
    // Records survive only with a uid that is a text and not blank, which leaves "a" and "b". They
    // are filed in the order of their keys, so uid "1" comes first, and the item added before is
    // replaced.
    EXPECT_EQ(load(R"({"mapping": {"n": "name", "uid": "uid", "x": 5}, "data": {
        "b": {"uid": "2", "itemId": "Hero-1", "n": "刘备", "x": "kept"}, "a": {"uid": "1", "itemId": 7},
        "blank": {"uid": " "}, "number": {"uid": 3}, "none": {}, "text": "4", "list": [{"uid": "5"}]}})"),
              "task_complete 200 ");
    Json::Value request = server.requests(XC_ITEMSLOAD_SERVICE).at(0);
    EXPECT_EQ(request["user_uid"], "p1");
    EXPECT_EQ(request["property"], "heros");

    ASSERT_EQ(heros.count(), 2);
    EXPECT_EQ(heros.getItemAtIndex(0)->getUid(), "1");
    auto* hero = as<XCTestHero>(heros.getItemByUID("2"));
    ASSERT_NE(hero, nullptr);
    EXPECT_EQ(hero->getName(), "刘备");
    EXPECT_EQ(hero->getItemId(), "Hero-1");
    EXPECT_EQ(hero->getOwnerId(), "p1");
    EXPECT_FALSE(hero->hasProperty("n"));
    EXPECT_TRUE(hero->hasProperty("x"));

    // Neither of these costs the player his heroes.
    EXPECT_EQ(load(R"({"data": [1]})"), "task_complete 200 ");
    EXPECT_EQ(load(R"({"code": 500, "message": "busy"})"), "task_error 500 busy (500)");
    EXPECT_EQ(heros.count(), 2);
    // The answer is well formed, so the old items go, but this class makes no owned items and
    // nothing takes their place.
    heros.setItemType("XCItemSpec");
    load(R"({"data": {"a": {"uid": "1"}}})");
    EXPECT_EQ(heros.count(), 0);
}

TEST_F(Profile, TellsWhenAllItemsAreThere) {
    // The values under "heros" and "ownedItems" must not overwrite the collections of the same
    // names.
    RefPtr<XCAsObject> login = XCAsObject::createWithJsonStr(R"({"level": 3, "heros": {"a": 1}, "ownedItems": null})");
    server.setAnswer(XC_ITEMSLOAD_SERVICE, "{}");
    auto update = [&](size_t events) {
        profile->updateUserData(login);
        // Waiting for the network to fall idle as well keeps a late event from slipping into the
        // next update.
        stepUntil([&] { return listener->log.size() >= events && !XLHttpRequestQueue::sharedQueue()->isNetworkInUse(); });
        return std::exchange(listener->log, {});
    };
    EXPECT_THAT(update(1), ElementsAre("items_loaded -1 "));
    EXPECT_EQ(profile->getLevel(), 3);
    EXPECT_EQ(profile->getHeros(), &heros);
    EXPECT_NE(profile->getOwnedItems(), nullptr);
    // Two collections were loaded, yet only one event was sent for both.
    EXPECT_EQ(server.requests(XC_ITEMSLOAD_SERVICE).size(), 2u);

    server.setFault(XC_ITEMSLOAD_SERVICE, {.text = "busy"});
    EXPECT_THAT(update(1), ElementsAre("items_loaded_error -1 busy (500)"));

    XCZazaCloud::sharedInstance()->setAutoLoadItems(false);
    // With automatic loading off the event comes during the call itself, so no step is needed.
    // Missing login data is reported as an error in the same way.
    profile->updateUserData(login);
    profile->updateUserData(nullptr);
    EXPECT_THAT(listener->log, ElementsAre("items_loaded -1 ", "items_loaded_error -1 服务器错误 (login data = NULL)"));
}

TEST(ModelItems, AreMadeByName) {
    XCOwnedItem* item = XCModelBaseManager::sharedManager()->createModelItem("XCTestHero", "1001");
    EXPECT_STREQ(item->getClassName(), "XCTestHero");
    EXPECT_EQ(item->getItemId(), "1001");
    // An empty name, an unknown class and classes that are not owned items all give null.
    for (const char* name : {"", "XCUnheard", "XCItemSpec", "XCItemsCollection"})
        EXPECT_EQ(XCModelBaseManager::sharedManager()->createModelItem(name, "1"), nullptr) << name;
    drainPool();
}

}  // namespace
