/*
 * Runs single services against the practice server and checks when a downloaded file is applied.
 * The helper run attaches the listener, executes the service and steps until something is logged,
 * so the log must be empty before each run. The last two tests need no server: they check how
 * command and server class names are taken apart.
 */
#include "tests/service/ServerTest.h"

#include "service/XCZazaCloud.h"
#include "service/direct/XCFileService.h"
#include "service/direct/XCJava2Cpp.h"
#include "service/event/XCEventTypes.h"
#include "service/model/XCItemSpec.h"
#include "xlib/util/XLMD5.h"

namespace {

// Records the content instead of using it, so an empty text afterwards proves that the file was
// stopped before this step.
class XTestFileService : public XCFileService {
public:
    std::string applied;
    bool applyService(const std::string& content) override {
        applied = content;
        return true;
    }
};

class Services : public ServerTest {
protected:
    void run(XCService* service) {
        service->setDelegate(listener.get(), &Listener::heard, &Listener::failed);
        service->execute();
        // An entry left from an earlier run would end the wait at once, before the new answer is
        // in.
        stepUntil([&] { return !listener->log.empty(); });
        // The service is done with its listener once it has reported; the fixture's reference is
        // the only one left.
        EXPECT_EQ(listener->getReferenceCount(), 1u);
    }
    struct Listener : ::Listener {
        void failed(XCZazaCloudEvent*) { log.push_back("failed"); }
    };
    RefPtr<Listener> listener = RefPtr<Listener>::adopt(new Listener);
};

TEST_F(Services, CallTheirCommand) {
    RefPtr<XCService> service = XCService::create();
    service->setCommand("service.getNameBinding.getNameBinding");
    service->getParams()->setProperty("data", "x");
    run(service);
    EXPECT_THAT(listener->log, ElementsAre("task_complete 200 "));
    EXPECT_EQ(server.requests(service->getCommand()).at(0)["data"], "x");

    listener->log.clear();
    // A fault with all its defaults is enough to make the call fail.
    server.setFault(service->getCommand(), {});
    run(service);
    EXPECT_THAT(listener->log, ElementsAre("failed"));
}

TEST_F(Services, ApplyOnlyTheFileThatWasAnnounced) {
    const std::string file = "<?xml version='1.0'?><items/>", sum = XLMD5::md5(file);
    // Starts as a copy so that transform has a destination of the right length to write into.
    std::string upperCase = sum;
    std::transform(sum.begin(), sum.end(), upperCase.begin(), ::toupper);
    struct Case {
        std::string content, md5;
        bool checked, applied;
    };
    // The sum is compared letter by letter, so the same sum in capitals is rejected. With the
    // check switched off even an empty sum lets the file through, and an error answer in place of
    // the file fails because its sum differs.
    for (const Case& each : {Case{file, sum, true, true}, Case{file, upperCase, true, false}, Case{file, "", false, true},
                             Case{"{\"code\":200}", sum, false, false}}) {
        server.setAnswer(XC_ITEMSDB_SERVICE, each.content);
        XCZazaCloud::sharedInstance()->setCheckFileValidity(each.checked);
        RefPtr<XTestFileService> service = make<XTestFileService>();
        service->setCommand(XC_ITEMSDB_SERVICE);
        service->setTimestamp("then");
        service->setMD5(each.md5);
        listener->log.clear();
        run(service);
        EXPECT_THAT(listener->log, ElementsAre(each.applied ? "task_complete 200 " : "failed"));
        EXPECT_EQ(service->applied, each.applied ? file : "");
    }
    // The switch lives in the shared instance and the last case leaves it off, so it is put back
    // for the tests that follow.
    XCZazaCloud::sharedInstance()->setCheckFileValidity(true);
    EXPECT_EQ(server.requests(XC_ITEMSDB_SERVICE).at(0)["data"]["timestamp"], "then");
    EXPECT_EQ(server.requests(XC_ITEMSDB_SERVICE).at(0)["data"]["lang"], "cn");
}

TEST(ServiceNames, ComeFromTheCommand) {
    XCService* service = XCService::create();
    service->setCommand(XC_ITEMSDB_SERVICE);
    EXPECT_EQ(service->apiName(), "item.itemSpec");
    EXPECT_EQ(service->functionName(), "xml");
    // A command without a dot serves as both names.
    service->setCommand("status");
    EXPECT_EQ(service->apiName(), "status");
    EXPECT_EQ(service->functionName(), "status");
    drainPool();
}

TEST(ServerClassNames, LeadToClassesAndCollections) {
    // The package in front of the class name makes no difference; an unknown class gives null.
    EXPECT_EQ(XCJava2Cpp::getClassFromJavaClassName("game.service.ItemSpec"), &XCItemSpec::RTTIDescriptor);
    EXPECT_EQ(XCJava2Cpp::getClassFromJavaClassName("ItemSpec"), &XCItemSpec::RTTIDescriptor);
    EXPECT_EQ(XCJava2Cpp::getClassFromJavaClassName("game.Unknown"), nullptr);
    // The first letter becomes small and an "s" is added: "PHero" leads to "pHeros".
    EXPECT_EQ(XCJava2Cpp::getVarNameFromJavaClassName("PHero"), "pHeros");
}

}  // namespace
