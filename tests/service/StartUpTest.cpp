/*
 * Tests how the client starts: it asks for the status, fetches the item file if its stored
 * database will not do, and reports one event for success or failure. Each start runs against a
 * folder that survives restarts within a test, so it meets what the one before has stored. Faults
 * in the server's answers and damage to the stored files show which failures end the start and
 * which are mended by a new download.
 */
#include "service/XCZazaCloud.h"
#include "service/item/XCDbAssitant.h"
#include "service/profile/XCAbstractUserProfile.h"
#include "tests/service/OwnFolder.h"
#include "tests/service/ServerTest.h"

#include <fstream>

// The client makes the game's profile by its name.
class XCUserProfile : public XCAbstractUserProfile {
    XL_CLASS(XCUserProfile, XCAbstractUserProfile)
};
// Registration makes the class available by name, without which the start could not create the
// profile.
XL_REGISTER(XCUserProfile)

namespace {

using Kind = PracticeServer::Fault::Kind;
using testing::StartsWith;

class StartUp : public ServerTest {
protected:
    StartUp() {
        for (const char* type : {XC_ENGINE_INITED, XC_ENGINE_INITERROR})
            cloud->addEventListener(type, listener.get(), &Listener::heard);
        server.setAnswer(XC_ITEMSDB_SERVICE, "<?xml version='1.0'?><items><ItemSpecGroup id='IHero'>"
                                             "<ItemSpec id='Hero-1' class='game.ItemSpec' name='刘备'/></ItemSpecGroup></items>");
    }
    ~StartUp() override {
        // The cloud is shared and outlives the test, so it must not keep this test's listener or
        // profile.
        for (const char* type : {XC_ENGINE_INITED, XC_ENGINE_INITERROR}) cloud->removeEventListener(type, listener);
        cloud->setUserProfile(nullptr);
    }

    // Starts the client afresh on the same folder and gives the one event it reports. The log is
    // emptied on return, so that the next start does not take the old event for its own.
    std::string start() {
        folder.restart();
        cloud->initEngine();
        stepUntil([&] { return !listener->log.empty(); });
        EXPECT_EQ(listener->log.size(), 1u);
        return std::exchange(listener->log, {}).front();
    }
    size_t filesSent() const { return server.requests(XC_ITEMSDB_SERVICE).size(); }

    OwnFolder folder;
    XCZazaCloud* cloud = XCZazaCloud::sharedInstance();
};

TEST_F(StartUp, FetchesTheItemFileOnceAndMakesAProfile) {
    // The second start finds the database of the first, so the number of files sent stays at one.
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(this->start(), "engine_inited 200 ");
        EXPECT_EQ(filesSent(), 1u);
        ASSERT_NE(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);
        EXPECT_EQ(XCItemSpecManager::sharedManager()->getItemForID("Hero-1")->getName(), "刘备");
        ASSERT_NE(cloud->getUserProfile(), nullptr);
        EXPECT_TRUE(cloud->getUserProfile()->getIsOwner());
    }
    EXPECT_EQ(server.requests("status").at(0)["data"]["lang"], "cn");
}

TEST_F(StartUp, SaysWhatWentWrongAndWorksTheNextTime) {
    struct Case {
        const char* command;
        PracticeServer::Fault fault;
        std::string result;
    };
    // A cut is ordered for four requests rather than one, so that a repeated attempt fails too.
    // The order of the cases matters little, as none of them may leave a usable database behind.
    for (const Case& each : {
             Case{"status", {.text = "doing maintance"}, "engine_initerror 500 doing maintance"},
             Case{"status", {.kind = Kind::HttpStatus, .code = 503}, "engine_initerror 503 "},
             Case{"status", {.kind = Kind::Garble, .text = "<html>"}, "engine_initerror -1 "},
             Case{"status", {.kind = Kind::CutOff, .times = 4}, "engine_initerror 0 "},
             // The name of the file is one key, "item.itemSpec"; here the server speaks of another one, and there is none yet.
             Case{"status",
                  {.kind = Kind::Garble, .text = R"({"code":200,"data":{"item":{"itemSpec":{"xml":{"md5":"1"}}}}})"},
                  "engine_initerror -1 游戏数据下载出错"},
             Case{XC_ITEMSDB_SERVICE, {.kind = Kind::CutOff, .times = 4}, "engine_initerror 0 "},
             // Not the file that was announced.
             Case{XC_ITEMSDB_SERVICE,
                  {.kind = Kind::Garble, .text = "<?xml version='1.0'?><items/>"},
                  "engine_initerror -1 游戏数据下载出错"},
         }) {
        SCOPED_TRACE(each.result);
        server.setFault(each.command, each.fault);
        EXPECT_THAT(start(), StartsWith(each.result));
        // A failed start must not leave items from a half accepted file.
        EXPECT_EQ(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);
    }
    // With the faults used up the same client starts normally, which also stores the database that
    // the next two starts rely on.
    EXPECT_EQ(start(), "engine_inited 200 ");
    EXPECT_NE(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);
    // A status that names no file is no failure once a database is stored.
    server.setFault("status", {.kind = Kind::Garble, .text = R"({"code":200})"});
    EXPECT_EQ(start(), "engine_inited 200 ");

    server.stop();
    // The start fails without a server, but the stored items can still be read.
    EXPECT_THAT(start(), StartsWith("engine_initerror 0 服务器连接失败 ("));
    EXPECT_NE(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);
}

TEST_F(StartUp, FetchesAnUnusableDatabaseAgain) {
    start();
    // The stored file is named after the sum kept in the settings, so a first start must have set
    // it.
    const std::string path = folder.path + XCDbAssitant::fileNameForMD5(Settings::get().getText("zorv_itemcn"));
    // Overwrites 64 bytes in place. A std::fstream opened this way does not truncate the file, so
    // the rest of the database stays as it was.
    const auto writeAt = [&](int place) { std::fstream(path).seekp(place) << std::string(64, 'x'); };
    const auto run = [&](const char* sql) {
        XLSqlite::SQLiteDatabase database(path, SQLITE_OPEN_READWRITE);
        EXPECT_TRUE(XLSqlite::SQLiteStatement(&database).SqlStatement(sql));
    };
    // The faults go from a file that is no database, through a broken page, to sound databases
    // with no rows or a wrong column. Checking that the file opens would miss the later ones.
    const std::function<void()> faults[] = {
        [&] { writeAt(0); },     // its head
        [&] { writeAt(4096); },  // the page of the specifications
        [&] { run("DELETE FROM ItemTable"); },
        [&] { run("ALTER TABLE ItemTable RENAME COLUMN itemAttrs TO attributes"); },
    };
    for (size_t i = 0; i < std::size(faults); ++i) {
        SCOPED_TRACE(i);
        const size_t before = filesSent();
        faults[i]();
        EXPECT_EQ(start(), "engine_inited 200 ");
        // Exactly one more download: the damage is noticed, and the new file is accepted at the
        // first attempt.
        EXPECT_EQ(filesSent(), before + 1);
        EXPECT_NE(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);
    }
}

TEST_F(StartUp, FailsWhenTheItemFileCannotBeStored) {
    start();
    const std::string path = folder.path + XCDbAssitant::fileNameForMD5(Settings::get().getText("zorv_itemcn"));
    std::filesystem::remove(path);
    // A folder that is not empty stands where the file belongs, so it can neither be written over
    // nor simply deleted.
    std::filesystem::create_directories(path + "/in the way");
    EXPECT_THAT(start(), StartsWith("engine_initerror -1 游戏数据无法保存"));
}

// Each answer of the first start comes when the second one has begun.
TEST_F(StartUp, PassesOverTheAnswersOfAnEarlierOne) {
    // The item file has to come first: after that round it is stored, and a start no longer asks
    // for it.
    for (const char* command : {XC_ITEMSDB_SERVICE, "status"}) {
        SCOPED_TRACE(command);
        server.hold(command);
        cloud->initEngine();
        stepUntil([&] { return server.heldCount() == 1; });
        cloud->initEngine();
        // Both starts now have a request waiting, and the release lets both answers go.
        stepUntil([&] { return server.heldCount() == 2; });
        server.release(command);
        // Waits for the network to fall silent, not for the first event, so that a second event
        // from the earlier start would be in the log.
        stepUntil([&] { return !XLHttpRequestQueue::sharedQueue()->isNetworkInUse(); });
        EXPECT_THAT(listener->log, ElementsAre("engine_inited 200 "));
        listener->log.clear();
    }
}

}  // namespace
