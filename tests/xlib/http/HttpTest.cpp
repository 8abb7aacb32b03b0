/*
 * Sends requests to a LoopbackServer with prepared answers and checks status, contents and the
 * delegate's calls. Starting a request just queues it; a tick of the scheduler lets the shared
 * queue launch requests and tell delegates, while the transfer goes on in the background. Most
 * tests therefore start, poll until the queue is idle and then compare. The queue, the clock, the
 * environment and the replaced name look-up belong to the whole process, so whatever a test
 * changes there has to be put back.
 */
#include "xlib/http/XLHttpRequestQueue.h"

#include "LoopbackServer.h"
#include "engine/time/Scheduler.h"
#include "xlib/util/XLTimeUtil.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <netdb.h>
#include <pthread.h>
#include <zlib.h>

#include <atomic>
#include <chrono>

using namespace eng;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// The system's look-up, in place of the C library's: while the name server is silent it does not return.
static std::atomic<bool> isNameServerSilent = false;
// Each look-up ends in a temporary failure, so servers have to be addressed by number, as
// LoopbackServer::url() does.
extern "C" int getaddrinfo(const char*, const char*, const addrinfo*, addrinfo**) {
    // Returns at once while the flag is false. Whoever clears the flag also has to notify, or a
    // blocked look-up sleeps on.
    isNameServerSilent.wait(true);
    return EAI_AGAIN;
}

namespace {

std::string gzip(const std::string& text) {
    z_stream stream{};
    // Adding 16 to the window bits makes zlib write a gzip header and trailer instead of its own
    // format.
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, 16 + MAX_WBITS, 8, Z_DEFAULT_STRATEGY);
    // The bound is large enough for the worst case, so a single deflate() with Z_FINISH can
    // complete the stream.
    std::string packed(deflateBound(&stream, text.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(text.data()));
    stream.avail_in = static_cast<uInt>(text.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

// Notes the tags of the requests that it hears of.
struct Caller : Ref {
    void succeeded(XLHttpRequest* request) {
        successes.push_back(request->getTag());
        // Starting from inside the callback tests that the queue can grow while it is telling
        // delegates. The reset afterwards keeps a later success from starting the same request
        // again.
        if (next) next->startAsynchronous();
        next.reset();
    }
    void failed(XLHttpRequest* request) { failures.push_back(request->getTag()); }

    std::vector<int> successes;
    std::vector<int> failures;
    RefPtr<XLHttpRequest> next;
};

class Http : public testing::Test {
protected:
    // The queue outlives the test, so requests that a failed test left behind are stopped before
    // their caller is released.
    ~Http() override {
        queue->stopAll();
        poll();
        drainPool();
    }

    RefPtr<XLHttpRequest> request(const LoopbackServer& server, int tag = 0) {
        XLHttpRequest* request = XLHttpRequest::createWithURL(server.url());
        request->setMethod(XLHttpMethodPost);
        request->setTag(tag);
        request->setDelegate(caller.get(), &Caller::succeeded, &Caller::failed);
        return request;
    }
    static void poll() { Scheduler::get().tick(0.2f); }
    void finishAll() {
        pollUntil([this] { return !queue->isNetworkInUse(); });
    }
    template <class Condition>
    static void pollUntil(Condition condition) {
        // Gives the background work real time, at least 10 seconds in all, and then fails instead
        // of hanging. The condition is evaluated once more afterwards, so it must have no side
        // effects.
        for (int i = 0; i < 5000 && !condition(); ++i) {
            poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        EXPECT_TRUE(condition());
    }

    XLHttpRequestQueue* queue = XLHttpRequestQueue::sharedQueue();
    RefPtr<Caller> caller = RefPtr<Caller>::adopt(new Caller);
};

TEST_F(Http, AnyAnswerIsASuccess) {
    const std::string text = "{\"data\":[]}";
    const std::string longText = std::string(100'000, 'x') + "end";
    struct Case {
        std::string answer;
        int code;
        std::string body;
    };
    // An error status or a redirect is handed on as it is, and the redirect is not followed. The
    // name Content-Encoding is matched with its case: written in small letters, it leaves the body
    // packed. A body that claims to be gzip but is not comes out empty, still as a success.
    const Case cases[] = {
        {httpAnswer(text), 200, text},
        {httpAnswer(text, "", "500 Oops"), 500, text},
        {httpAnswer("", "Location: /elsewhere\r\n", "302 Found"), 302, ""},
        {httpAnswer(gzip(longText), "Content-Encoding: x-gzip\r\n"), 200, longText},
        {httpAnswer(gzip(text), "content-encoding: gzip\r\n"), 200, gzip(text)},
        {httpAnswer(text, "Content-Encoding: gzip\r\n"), 200, ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.answer.substr(0, 80));
        LoopbackServer server({each.answer});
        auto sent = request(server, 7);
        EXPECT_TRUE(sent->startAsynchronous());
        // A request that is already queued refuses a second start; once finished, it can be
        // neither started nor stopped.
        EXPECT_FALSE(sent->startAsynchronous());
        finishAll();
        EXPECT_THAT(std::exchange(caller->successes, {}), ElementsAre(7));
        EXPECT_EQ(sent->getStatus(), XLHttpRequest::statusFinished);
        EXPECT_EQ(sent->getResponseCode(), each.code);
        EXPECT_EQ(sent->getResponseStr(), each.body);
        // The size is that of the unpacked body, 100,003 bytes for the long text.
        EXPECT_EQ(sent->getResponseSize(), static_cast<int>(each.body.size()));
        EXPECT_FALSE(sent->isRequestTimeOut());
        EXPECT_FALSE(sent->startAsynchronous());
        EXPECT_FALSE(sent->stop());
    }
}

TEST_F(Http, SendsJson) {
    struct Case {
        XLHttpMethod method;
        std::string body;
        std::string line;
        std::string sentBody;
    };
    // A GET drops the body that was set, and a POST without one is still sent.
    for (const Case& each : {Case{XLHttpMethodPost, "{\"a\":1}", "POST /gateway HTTP/1.1\r\n", "{\"a\":1}"},
                             Case{XLHttpMethodPost, "", "POST /gateway HTTP/1.1\r\n", ""},
                             Case{XLHttpMethodGet, "{\"a\":1}", "GET /gateway HTTP/1.1\r\n", ""}}) {
        LoopbackServer server({httpAnswer("")});
        auto sent = request(server);
        sent->setMethod(each.method);
        sent->setRequestStr(each.body);
        sent->startAsynchronous();
        finishAll();
        ASSERT_EQ(server.requests().size(), 1u);
        std::string arrived = server.requests()[0];
        EXPECT_THAT(arrived, testing::StartsWith(each.line));
        EXPECT_THAT(arrived, testing::EndsWith("\r\n\r\n" + each.sentBody));
        EXPECT_THAT(arrived, HasSubstr("Accept: application/json\r\n"
                                       "Content-Type: application/json\r\n"
                                       "charsets: utf-8\r\n"));
        // LoopbackServer finds the end of a request by its Content-Length and would cut a chunked
        // one short.
        EXPECT_THAT(arrived, Not(HasSubstr("chunked")));
    }
}

TEST_F(Http, ReadsHeaderLines) {
    // Of two X-A lines the later wins, with the spaces around its value removed, while x-a is a
    // key of its own. X-B lacks the space after the colon and is skipped. X-C is split at the
    // first separator, so its value keeps the second colon, and X-D stays with an empty value.
    LoopbackServer server({httpAnswer("", "X-A: old\r\nX-A:   b  \r\nx-a: c\r\nX-B:none\r\nX-C: d: e\r\nX-D: \r\n")});
    auto sent = request(server);
    sent->startAsynchronous();
    finishAll();
    // The order is that of a sorted map, in which capitals come before small letters.
    EXPECT_THAT(sent->getResponseHeaders(), ElementsAre(std::pair("Content-Length", "0"), std::pair("X-A", "b"),
                                                        std::pair("X-C", "d: e"), std::pair("X-D", ""), std::pair("x-a", "c")));
}

TEST_F(Http, FiguresAreCollectedOnRequest) {
    LoopbackServer server({httpAnswer(std::string(2048, 'x'))});
    auto with = request(server);
    auto without = request(server);
    with->setIsNeedInfo(true);
    with->setRequestStr(std::string(512, 'y'));
    with->startAsynchronous();
    without->startAsynchronous();
    finishAll();
    // Sizes are counted in units of 1024 bytes: 2048 received give 2, and 512 sent give 0.5.
    EXPECT_EQ(with->getDownloadSize(), 2);
    EXPECT_EQ(with->getUploadSize(), 0.5f);
    EXPECT_GT(with->getTotalTime(), 0);
    EXPECT_EQ(without->getDownloadSize(), 0);
    EXPECT_EQ(without->getTotalTime(), 0);
}

TEST_F(Http, RepeatsWhatGotNoAnswer) {
    // Promises 100 bytes, sends 6 and closes the connection.
    const std::string cutOff = "HTTP/1.1 200 OK\r\nX-Old: 1\r\nContent-Length: 100\r\n\r\n{\"half";
    struct Case {
        std::vector<std::string> answers;
        int retries;
        size_t attempts;
        std::string body;  // empty where all attempts fail
    };
    // Three retries allow four attempts, so the fifth answer "late" is not reached. An empty
    // answer closes the connection without a byte, and "garbage" is repeated by the server for
    // each attempt.
    for (const Case& each : {Case{{cutOff, "", httpAnswer("whole")}, 3, 3, "whole"}, Case{{cutOff, httpAnswer("late")}, 0, 1, ""},
                             Case{{"garbage\r\n\r\n"}, 3, 4, ""}, Case{{"", "", "", "", httpAnswer("late")}, 3, 4, ""}}) {
        LoopbackServer server(each.answers);
        auto sent = request(server, 7);
        sent->setRetryTimesOnTimeout(each.retries);
        sent->startAsynchronous();
        finishAll();
        EXPECT_EQ(server.requests().size(), each.attempts);
        bool succeeded = !each.body.empty();
        EXPECT_EQ(std::exchange(caller->successes, {}).size(), succeeded ? 1u : 0u);
        EXPECT_EQ(std::exchange(caller->failures, {}).size(), succeeded ? 0u : 1u);
        // The flag stands for any failure to get an answer, also when the connection was closed
        // early.
        EXPECT_EQ(sent->isRequestTimeOut(), !succeeded);
        EXPECT_EQ(sent->getErrorStr().empty(), succeeded);
        // A cut-off answer had already brought status 200, but a failed request must not show it.
        EXPECT_EQ(sent->getResponseCode(), succeeded ? 200 : 0);
        if (succeeded) {
            EXPECT_EQ(sent->getResponseStr(), each.body);
            // Headers of an earlier attempt must not mix with those of the one that succeeded.
            EXPECT_FALSE(sent->getResponseHeaders().contains("X-Old"));
        }
    }
}

TEST_F(Http, RepeatsNothingAfterASleepOfThePhone) {
    std::atomic<long long> now = 0;
    // Each look at the clock finds it five minutes further on, so after the first attempt the
    // request seems to be long out of date and its three retries are forgone.
    XLTimeUtil::setClock([&now] { return now += 5 * 60 * 1000; });  // since the last look
    LoopbackServer server({"", httpAnswer("late")});
    auto sent = request(server);
    sent->setRetryTimesOnTimeout(3);
    sent->startAsynchronous();
    finishAll();
    // The fake clock refers to the local counter, so it has to go before the counter does.
    XLTimeUtil::setClock({});
    EXPECT_EQ(server.requests().size(), 1u);
    EXPECT_TRUE(sent->isRequestTimeOut());
}

TEST_F(Http, SpeaksNoOtherProtocol) {
    LoopbackServer server({httpAnswer("")});
    // The gopher address points to the running server, so a connection would be possible; the
    // empty list of requests below shows that none was made.
    for (const std::string& url : {"gopher" + server.url().substr(4), std::string("file:///dev/null")}) {
        auto sent = request(server);
        sent->setURL(url);
        sent->startAsynchronous();
        finishAll();
        EXPECT_EQ(sent->getStatus(), XLHttpRequest::statusFailed) << url;
    }
    EXPECT_THAT(server.requests(), ElementsAre());
}

TEST_F(Http, GivesUpOnAnAnswerThatIsTooLarge) {
    // One byte more than 64 MiB.
    const std::string body(64 * 1024 * 1024 + 1, 'x');
    // The first answer names no length, so its size shows only while it is being read. The second
    // is small on the way and grows too large when it is unpacked.
    for (const std::string& answer : {"HTTP/1.1 200 OK\r\n\r\n" + body, httpAnswer(gzip(body), "Content-Encoding: gzip\r\n")}) {
        LoopbackServer server({answer});
        auto sent = request(server);
        sent->setRetryTimesOnTimeout(3);
        sent->startAsynchronous();
        finishAll();
        EXPECT_EQ(sent->getStatus(), XLHttpRequest::statusFailed);
        EXPECT_EQ(sent->getResponseStr().size(), 0u);
        // Retries are for missing answers; this one would be just as large the next time.
        EXPECT_EQ(server.requests().size(), 1u);
    }
}

TEST_F(Http, AProxyIsForOtherMachinesOnly) {
    LoopbackServer server({httpAnswer("direct")}), proxy({httpAnswer("by proxy")});
    setenv("http_proxy", proxy.url().c_str(), true);
    setenv("no_proxy", "", true);
    // The name game.invalid cannot be resolved here, so "by proxy" also shows that the proxy gets
    // the name without a look-up on this side.
    for (const auto& [url, body] :
         {std::pair<std::string, const char*>(server.url(), "direct"), {"http://game.invalid/", "by proxy"}}) {
        auto sent = request(server);
        sent->setURL(url);
        sent->startAsynchronous();
        finishAll();
        EXPECT_EQ(sent->getResponseStr(), body);
    }
    // The variable holds for the whole process, and a later request to a named host would turn to
    // a proxy that is gone.
    unsetenv("http_proxy");
}

TEST_F(Http, StoppedRequestsStaySilent) {
    // Without answers the connections stay open, so a request runs until it is stopped.
    LoopbackServer server({});
    auto running = request(server);
    auto waiting = request(server);
    running->setRetryTimesOnTimeout(3);
    running->startAsynchronous();
    poll();
    // Makes sure that the first request is really under way before it is cancelled.
    server.waitForRequests(1);
    waiting->startAsynchronous();
    // Cancels just what is running: the waiting request has the same delegate, yet stays queued
    // and is started by the next poll.
    queue->cancelRequestForDelegate(caller);
    EXPECT_EQ(running->getStatus(), XLHttpRequest::statusStopped);
    EXPECT_EQ(waiting->getStatus(), XLHttpRequest::statusIdle);
    poll();
    server.waitForRequests(2);
    queue->stopAll();
    EXPECT_EQ(waiting->getStatus(), XLHttpRequest::statusStopped);
    EXPECT_FALSE(queue->isNetworkInUse());
    poll();
    // The count stays at 2, so the stopped request did not use its retries either.
    EXPECT_EQ(server.requests().size(), 2u);
    EXPECT_THAT(caller->successes, ElementsAre());
    EXPECT_THAT(caller->failures, ElementsAre());
}

TEST_F(Http, StopsAlsoWhileANameIsLookedUp) {
    isNameServerSilent = true;
    RefPtr<XLHttpRequest> lost = XLHttpRequest::createWithURL("http://server.invalid");
    lost->startAsynchronous();
    poll();
    poll();
    // Ends the silence after five seconds. The flag still being set after stop() proves that
    // stop() did not wait for the look-up.
    std::thread nameServer([] {
        std::this_thread::sleep_for(std::chrono::seconds(5));
        isNameServerSilent = false;
        isNameServerSilent.notify_all();
    });
    EXPECT_TRUE(lost->stop());
    EXPECT_TRUE(isNameServerSilent);
    // The thread must be joined before it is destroyed, and later tests need the look-up to return
    // again.
    nameServer.join();
}

TEST_F(Http, AFailureCanStillBeStopped) {
    LoopbackServer server({""});
    auto sent = request(server);
    sent->startAsynchronous();
    // Starts the request. The loop below waits without polling, so the failure has happened but
    // nobody has been told. Up to that moment stop() still succeeds and keeps the delegate from
    // hearing of it.
    poll();
    while (sent->getStatus() == XLHttpRequest::statusRunning) std::this_thread::yield();
    EXPECT_TRUE(sent->stop());
    finishAll();
    EXPECT_THAT(caller->failures, ElementsAre());
}

TEST_F(Http, StartsInOrderAsPlacesGetFree) {
    // With no permits the server takes requests in but holds back its answers, so the places stay
    // occupied.
    LoopbackServer server({httpAnswer("")}, 0);
    std::vector<RefPtr<XLHttpRequest>> requests;
    for (int tag = 0; tag < 7; ++tag) {
        requests.push_back(request(server, tag));
        requests.back()->startAsynchronous();
    }
    auto isStarted = [](auto& each) { return each->getStatus() != XLHttpRequest::statusIdle; };
    auto started = [&] { return std::ranges::count_if(requests, isStarted); };
    EXPECT_EQ(started(), 0);
    poll();
    // Five requests may run at a time, and a further poll does not change that while none has
    // finished.
    EXPECT_EQ(started(), 5);
    server.waitForRequests(5);
    poll();
    EXPECT_EQ(started(), 5);
    server.permit(1);
    pollUntil([&] { return !caller->successes.empty(); });
    // The loop ended with the poll that told the first success, so the free place was filled in
    // that same poll.
    EXPECT_EQ(started(), 6);
    EXPECT_EQ(requests[6]->getStatus(), XLHttpRequest::statusIdle);
    server.permit(6);
    finishAll();
    EXPECT_EQ(caller->successes.size(), 7u);
}

TEST_F(Http, DelegatesMayQueueMoreOrBeGone) {
    LoopbackServer server({httpAnswer("")});
    auto first = request(server, 1);
    auto orphan = request(server, 3);
    // The only reference held here goes at the end of this line, and the request still has to
    // finish without trouble.
    orphan->setDelegate(RefPtr<Caller>::adopt(new Caller).get());
    caller->next = request(server, 2);
    first->startAsynchronous();
    orphan->startAsynchronous();
    finishAll();
    EXPECT_THAT(caller->successes, ElementsAre(1, 2));
    EXPECT_EQ(orphan->getStatus(), XLHttpRequest::statusFinished);

    // The poll rests now and has to wake up again.
    EXPECT_TRUE(Scheduler::get().isTargetPaused(queue));
    request(server, 4)->startAsynchronous();
    finishAll();
    EXPECT_THAT(caller->successes, ElementsAre(1, 2, 4));
}

TEST_F(Http, FailsWithoutAThread) {
    pthread_attr_t usual;
    pthread_attr_t impossible;
    pthread_getattr_default_np(&usual);
    pthread_attr_init(&impossible);
    // A stack of 2 to the power of 50 bytes cannot be provided, so creating a thread with these
    // attributes fails.
    pthread_attr_setstacksize(&impossible, size_t{1} << 50);
    LoopbackServer server({httpAnswer("")});
    auto sent = request(server, 7);
    sent->startAsynchronous();
    // The default applies to the whole process, so it is changed just around the poll that
    // launches the request. The server has started its accepting thread before, and needs no
    // further one as no connection comes in.
    ASSERT_EQ(pthread_setattr_default_np(&impossible), 0);
    poll();
    pthread_setattr_default_np(&usual);
    finishAll();
    EXPECT_THAT(caller->failures, ElementsAre(7));
    EXPECT_TRUE(sent->isRequestTimeOut());
    EXPECT_NE(sent->getErrorStr(), "");
}

TEST(GzipInflate, GivesWhatIsThere) {
    std::string text;
    for (int i = 0; i < 50'000; ++i) text += std::to_string(i * 7919);
    std::string packed = gzip(text);
    // Old contents have to be replaced, not appended to.
    std::string out = "old";
    EXPECT_TRUE(gzipInflate(packed.data(), packed.size(), out));
    EXPECT_EQ(out, text);
    // A stream that breaks off is no error: the part that could be unpacked is returned, and it
    // must be a true beginning of the text.
    EXPECT_TRUE(gzipInflate(packed.data(), packed.size() / 2, out));
    EXPECT_GT(out.size(), text.size() / 4);
    EXPECT_TRUE(text.starts_with(out));
    EXPECT_TRUE(gzipInflate("", 0, out));
    EXPECT_EQ(out, "");
}

}  // namespace
