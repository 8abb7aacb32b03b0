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
        for (const char* type : {XC_ENGINE_INITED, XC_ENGINE_INITERROR}) cloud->removeEventListener(type, listener);
        cloud->setUserProfile(nullptr);
    }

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
    for (const Case& each : {
             Case{"status", {.text = "doing maintance"}, "engine_initerror 500 doing maintance"},
             Case{"status", {.kind = Kind::HttpStatus, .code = 503}, "engine_initerror 503 "},
             Case{"status", {.kind = Kind::Garble, .text = "<html>"}, "engine_initerror -1 "},
             Case{"status", {.kind = Kind::CutOff, .times = 4}, "engine_initerror 0 "},
             // The name of the file is one key, "item.itemSpec"; here the server speaks of another one.
             Case{"status",
                  {.kind = Kind::Garble, .text = R"({"code":200,"data":{"item":{"itemSpec":{"xml":{"md5":"1"}}}}})"},
                  "engine_inited 200 "},
             Case{XC_ITEMSDB_SERVICE, {.kind = Kind::CutOff, .times = 4}, "engine_initerror 0 "},
             // Not the file that was announced.
             Case{XC_ITEMSDB_SERVICE,
                  {.kind = Kind::Garble, .text = "<?xml version='1.0'?><items/>"},
                  "engine_initerror -1 游戏数据下载出错"},
         }) {
        SCOPED_TRACE(each.result);
        server.setFault(each.command, each.fault);
        EXPECT_THAT(start(), StartsWith(each.result));
        EXPECT_EQ(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);
    }
    EXPECT_EQ(start(), "engine_inited 200 ");
    EXPECT_NE(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);

    server.stop();
    EXPECT_THAT(start(), StartsWith("engine_initerror 0 服务器连接失败 ("));
    EXPECT_NE(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr);
}

TEST_F(StartUp, FetchesADamagedDatabaseAgain) {
    start();
    const std::string path = folder.path + XCDbAssitant::fileNameForMD5(Settings::get().getText("zorv_itemcn"));
    // Its head, and the page of the specifications.
    for (int place : {0, 4096}) {
        const size_t before = filesSent();
        std::fstream(path).seekp(place) << std::string(64, 'x');
        EXPECT_EQ(start(), "engine_inited 200 ");
        EXPECT_EQ(filesSent(), before + 1) << place;
        EXPECT_NE(XCItemSpecManager::sharedManager()->getItemForID("Hero-1"), nullptr) << place;
    }
}

TEST_F(StartUp, FailsWhenTheItemFileCannotBeStored) {
    std::filesystem::create_directories(folder.path + "item.new/in the way");
    EXPECT_THAT(start(), StartsWith("engine_initerror -1 游戏数据无法保存"));
}

}  // namespace
