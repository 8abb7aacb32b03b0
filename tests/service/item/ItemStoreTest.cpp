/*
 * Stores item specification documents in a database file named after their sum and reads them back
 * through the shared manager. A service writes the document through applyService, and the sum kept
 * in the settings later lets sendable decide whether a fetch is needed. Restarting the folder
 * stands for the next login, after which the manager searches the newly stored file. The last
 * tests go beneath the services and use the database and the parser directly.
 */
#include "service/item/XCDbAssitant.h"
#include "service/item/XCItemsParser.h"
#include "service/item/XCItemsService.h"
#include "service/model/XCModelBaseManager.h"
#include "tests/service/OwnFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sys/resource.h>
#include <csignal>

using testing::ElementsAre;

namespace {

// Has a field of each kind that an attribute text must be turned into: number, truth value and
// list. Attributes without a field, such as "soil", remain readable as plain properties.
class XCTestState : public XCItemSpec {
    XL_CLASS(XCTestState, XCItemSpec)
    XL_FIELD(int, LevelMin)
    XL_FIELD(bool, Open)
    XL_FIELD(Array*, Loss)
};
// Class names in a document are looked up among the registered classes; an item whose class is not
// found there is left out.
XL_REGISTER(XCTestState)

class ItemStore : public testing::Test {
protected:
    struct Service : XCItemsService {
        using XCItemsService::applyService;
    };
    // Each call makes a new service, so what sendable knows about earlier files comes from
    // settings and disk, not from the service object.
    static Service* serviceFor(const std::string& md5) {
        Service* service = make<Service>();
        service->setMD5(md5);
        return service;
    }
    static void store(const std::string& md5, const std::string& document) { serviceFor(md5)->applyService(document); }
    static XCItemSpec* find(const std::string& id) { return XCItemSpecManager::sharedManager()->getItemForID(id); }
    std::string currentSum() const { return Settings::get().getText("zorv_itemcn"); }
    // Runs before the folder member is destroyed, so pooled objects are released while the folder
    // still exists.
    ~ItemStore() override { drainPool(); }

    OwnFolder folder;
};

// Holds the awkward cases on purpose: an unregistered class (2), an item inside a foreign element
// (3), and an id used in two groups (1).
constexpr const char* file = R"(<?xml version="1.0" encoding="UTF-8"?>
    <items>
      <ItemSpecGroup id="IState">
        <ItemSpec id="1" class="game.spec.TestState" name="许昌" levelMin="5" open="false" loss="['a',2]" soil="red"/>
        <ItemSpec id="2" class="game.spec.Unheard" name="x"/>
        <Note><ItemSpec id="3" class="game.ItemSpec" name="nowhere"/></Note>
      </ItemSpecGroup>
      <ItemSpecGroup id="IOther"><ItemSpec id="4" class="game.ItemSpec"/><ItemSpec id="1" class="game.ItemSpec" name="later"/></ItemSpecGroup>
    </items>)";

TEST_F(ItemStore, FindsAfterARestartWhatOneFileHeld) {
    EXPECT_EQ(find("1"), nullptr);
    EXPECT_TRUE(serviceFor("abc")->sendable());
    // The three bytes in front are a UTF-8 byte order mark, which must not keep the document from
    // being read.
    store("abc", "\xEF\xBB\xBF" + std::string(file));
    EXPECT_EQ(find("1"), nullptr);  // until the next login

    folder.restart();
    EXPECT_FALSE(serviceFor("abc")->sendable());
    // Id 1 occurs twice and a search by id alone gives the later one. The group IState still
    // returns its own item 1 below.
    EXPECT_EQ(find("1")->getName(), "later");
    EXPECT_EQ(find("2"), nullptr);
    EXPECT_EQ(find("3"), nullptr);
    EXPECT_EQ(find("4")->getGroupID(), "IOther");
    // An unknown group gives null, not an empty list, so callers have to check before counting.
    EXPECT_EQ(XCItemSpecManager::sharedManager()->getItemsForGroupID("Unheard"), nullptr);
    Array* states = XCItemSpecManager::sharedManager()->getItemsForGroupID("IState");
    ASSERT_EQ(states->count(), 1);
    auto* state = states->at<XCTestState>(0);
    EXPECT_EQ(state->getName(), "许昌");
    EXPECT_EQ(state->getLevelMin(), 5);
    EXPECT_EQ(state->getPropertyStdStr("soil"), "red");
    EXPECT_EQ(state->getLoss()->count(), 2);
}

TEST_F(ItemStore, OwnedItemsKeepTheirSpecification) {
    store("abc", file);
    folder.restart();
    RefPtr<XCOwnedItem> item = XCModelBaseManager::sharedManager()->createModelItem("XCOwnedItem", "");
    EXPECT_EQ(item->getItemSpec(), nullptr);
    item->setItemId("missing");
    // A failed search is not remembered: once the id is "4", the next call looks again and finds
    // it.
    EXPECT_EQ(item->getItemSpec(), nullptr);
    item->setItemId("4");
    EXPECT_EQ(item->getItemSpec(), find("4"));
    // A specification once found is kept. Neither the new id nor the purge and drain, which take
    // away the manager's and the pool's references, changes what the item returns.
    item->setItemId("1");
    XCItemSpecManager::purgeSharedTextureCache();
    drainPool();
    EXPECT_EQ(item->getItemSpec()->getId(), "4");
}

TEST_F(ItemStore, DecidesWhetherToFetch) {
    store("old", file);
    // Asking about another sum is more than a question: afterwards the database of the old sum is
    // gone, and "old" would have to be fetched again.
    EXPECT_TRUE(serviceFor("new")->sendable());
    EXPECT_FALSE(std::filesystem::exists(folder.path + "itemold.db"));
    folder.restart();
    EXPECT_EQ(find("1"), nullptr);
    EXPECT_TRUE(serviceFor("old")->sendable());  // looking for a specification made no file

    store("new", file);
    EXPECT_EQ(currentSum(), "new");
    store("newer", file);
    // The database for "new" still counts although a file with another sum was stored after it,
    // and the settings then name "new".
    EXPECT_FALSE(serviceFor("new")->sendable());
    EXPECT_EQ(currentSum(), "new");

    // Not the name of a file elsewhere, and no sum either.
    EXPECT_TRUE(serviceFor("/../../x")->sendable());
    // A sum that would lead out of the folder is not used in the file name. The document goes to
    // item.db and the recorded sum stays empty.
    store("/../../x", file);
    EXPECT_EQ(currentSum(), "");
    EXPECT_TRUE(std::filesystem::exists(folder.path + "item.db"));
}

TEST_F(ItemStore, LookingBeforeTheFirstFileLeavesItToBeFetched) {
    EXPECT_EQ(find("1"), nullptr);
    EXPECT_TRUE(std::filesystem::exists(folder.path + "item.db"));
    // The search created item.db, but its mere existence must not pass for a stored file.
    EXPECT_TRUE(serviceFor("")->sendable());
}

TEST_F(ItemStore, TakesNoUnfinishedDatabaseForCurrent) {
    std::string large = "<items><ItemSpecGroup id='g'>";
    // The elements come to about 319,000 bytes, well above the 200,000 that a file may reach
    // below.
    for (int i = 0; i < 5000; ++i)
        large += "<ItemSpec id='" + std::to_string(i) + "' class='game.ItemSpec' name='a longer name'/>";
    large += "</ItemSpecGroup></items>";
    // Runs only in the child process of EXPECT_EXIT. The lowered hard limit could not be raised
    // again by an ordinary process, so it must not touch the test program itself. _Exit leaves
    // without destructors, so the fixture is not torn down in the child.
    auto storeWithLittleSpace = [&] {
        rlimit space{200000, 200000};
        setrlimit(RLIMIT_FSIZE, &space);
        store("abc", large);
        std::_Exit(0);
    };
    // The limit ends the process in the middle of a write; with the signal ignored it is a full disk.
    EXPECT_EXIT(storeWithLittleSpace(), testing::KilledBySignal(SIGXFSZ), "");
    // The comma sets the signal to ignored before storing begins. The write then returns an error,
    // which the service reports, and the child reaches its normal exit.
    EXPECT_EXIT((std::signal(SIGXFSZ, SIG_IGN), storeWithLittleSpace()), testing::ExitedWithCode(0), "cannot be stored");

    folder.restart();
    // The sum is not recorded for a database that was left unfinished, so the file is fetched
    // again. The complete store that follows must cope with whatever the two children left under
    // the same name.
    EXPECT_EQ(currentSum(), "");
    EXPECT_TRUE(serviceFor("abc")->sendable());
    store("abc", large);
    folder.restart();
    EXPECT_FALSE(serviceFor("abc")->sendable());
    EXPECT_EQ(XCItemSpecManager::sharedManager()->getItemsForGroupID("g")->count(), 5000);
}

TEST_F(ItemStore, KeepsWhatStoodBeforeAFault) {
    // The second item and the group are never closed. What was read before the error is kept, and
    // the sum counts as stored, so the same broken document is not fetched again.
    store("abc", "<items><ItemSpecGroup id='g'><ItemSpec id='1' class='ItemSpec'/><ItemSpec id='2' class='ItemSpec'></items>");
    EXPECT_FALSE(serviceFor("abc")->sendable());
    EXPECT_NE(find("1"), nullptr);
    EXPECT_NE(find("2"), nullptr);
}

TEST_F(ItemStore, WritesTheGroupsInTheirOrder) {
    XCDbAssitant database;
    std::string path = folder.path + "groups.db";
    // The tables are created inside the transaction, ahead of the parser that fills them. The
    // commit must come before the second, read-only connection can see any rows.
    database.openNew(path);
    database.BeginTransaction();
    database.updateDataBase();
    // Group 10 names 11 twice and also contains a group 1, its own parent's id. The repeat is
    // dropped, the other 1 is kept, and the blank id is listed as a child as well: "11,12,13,1, ".
    EXPECT_TRUE(XCItemsParser::parseWithString(database, R"(
        <items><Group id="1"><ItemSpecGroup id="10">
          <Group id="11"/><Group id="12"><ItemSpec id="a" class="ItemSpec"/></Group><Group id="13"/><Group id="1"/><Group id="11"/>
          <Group id=" "><ItemSpec id="b" class="ItemSpec"/></Group>
        </ItemSpecGroup></Group><Group id="2"/></items>)"));
    EXPECT_TRUE(database.CommitTransaction());

    XLSqlite::SQLiteDatabase reader(path, SQLITE_OPEN_READONLY);
    XLSqlite::SQLiteStatement rows(&reader);
    std::vector<std::string> found;
    rows.Sql("SELECT groupId || ' ' || parentId || ' ' || child FROM GroupTable ORDER BY id");
    while (rows.FetchRow()) found.push_back(rows.GetColumnString(0));
    // One row for each group with children, however many they are.
    EXPECT_THAT(found, ElementsAre("topRoot top 1", "topRoot top 2", "1 topRoot 10", "10 1 11,12,13,1, "));
    EXPECT_EQ(database.getChildGroupsByID("1"), "10");
    // The id is compared as text. Pasted into the query, its quote would end the string and the
    // condition behind it would match every row.
    EXPECT_EQ(database.getChildGroupsByID("' OR 1=1 --"), "");
    EXPECT_EQ(database.getItemsForGroupID("12")->count(), 1);
    // An empty group means a search in all groups; a group that does not hold the item gives null.
    EXPECT_EQ(database.getItemSpecForItemID("a", "")->getGroupID(), "12");
    EXPECT_EQ(database.getItemSpecForItemID("a", "11"), nullptr);
    // Item b is not counted, because its group has a blank id.
    EXPECT_EQ(database.getAllItems()->count(), 1);
}

TEST_F(ItemStore, ReadsTheAttributesOfARow) {
    struct Case {
        const char *row, *name;
        int level;
        bool open;
    };
    // Attributes are separated by backquotes and come in any order. A value ends at the next
    // equals sign, so "name=a=b=c" gives "a". Pieces without a name or value do no harm, and a
    // number that cannot be read becomes 0.
    for (const Case& each : {
             Case{"id=1`class=game.TestState`name=A`levelMin=5`open=1", "A", 5, true},
             Case{"levelMin=5`name=A`open=false`class=TestState", "A", 5, false},
             Case{"class=TestState`name=a=b=c`levelMin=many", "a", 0, false},
             Case{"class=TestState``name`=`=x`levelMin=", "", 0, false},
         }) {
        SCOPED_TRACE(each.row);
        auto* state = as<XCTestState>(XCItemsParser::createModelFromAtts(each.row));
        ASSERT_NE(state, nullptr);
        EXPECT_EQ(state->getName(), each.name);
        EXPECT_EQ(state->getLevelMin(), each.level);
        EXPECT_EQ(state->getOpen(), each.open);
        EXPECT_TRUE(state->hasProperty("class"));
    }
    // Without a class that can be found there is nothing to create, so the result is null.
    for (const char* row : {"", "id=1", "id=1`class=", "id=1`class=game.Unheard"})
        EXPECT_EQ(XCItemsParser::createModelFromAtts(row), nullptr) << row;
}

}  // namespace
