// The real client against a practice server of its own, played as a person would play it:
//
//     TEST_F(CityTest, OfficeRisesForCoins) {
//         set("user.coin", 0);
//         tap("官府");
//         tap("buttonLevelUp");
//         EXPECT_EQ(told(), "银币不足");
//         picture("poor office");
//     }
//
// Screen.h tells what a name may be. Time passes in frames only, for client and server alike, and begins on a Wednesday at ten in
// the morning. At its end a test fails on a report of the server and on an overlay or wheel that stays.
#pragma once

#include "engine/platform/JavaShell.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/world/XWindows.h"
#include "practice/PracticeServer.h"
#include "tests/engine/StageFixture.h"
#include "tests/game/Screen.h"
#include "tests/service/OwnFolder.h"

#include <gmock/gmock.h>

#include <atomic>
#include <source_location>

class XControllerBuilding;
class XCUserProfile;

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// A freshly installed client that has not been started yet.
class ClientTest : public StageTest {
protected:
    using Here = std::source_location;  // a step that fails names the line of the test; the steps after it are left out
    ClientTest();
    Size stageSize() const override { return screen::deviceSize(); }
    void SetUp() override;
    void TearDown() override;

    // --- The way in
    void launch();
    // From wherever he is, or with a launch; waits until the cover stands.
    void goToCover();
    // From wherever he is, over the cover: what the game shows afterwards is what the server has kept.
    void logIn();
    // Creates a lord on the server that has none yet, and stands at the beginning of the tutorial.
    void logInAsNewPlayer();

    // Changes a member of config.json, such as "channel".
    void configure(const std::string& key, const Json::Value& value);
    // Makes this the client of a channel whose Java side takes every call, and leaves it in shellCalls.
    void useChannel(const std::string& name);
    std::vector<JavaShell::Call> shellCalls;
    // For a window to which no button leads yet.
    template <class Window>
    Window* open(Window* window) {
        window->showByDefaultAnim();
        settle();
        return window;
    }
    // As tasks and guides lead there.
    void openFeature(XUIControllerCreator::Type feature);
    // As the features open each other's windows.
    void openByName(std::string_view className, const auto&... arguments) {
        XWindows::open(className, arguments...);
        settle();
    }

    // --- Fingers. Each waits a little for its target to come within reach, scrolls to it, and settles afterwards.
    void tap(const Target& target, Here here = Here::current());
    void tap(Vec2 point);
    // Without settling: the next step meets the slide, the request or the effect that this one has begun.
    void tapHastily(const Target& target, Here here = Here::current());
    // At the target's place, whatever takes the touch there, and without settling. For what must not answer.
    void tapBlindly(const Target& target, Here here = Here::current());
    void tapRow(int index, Here here = Here::current()) { tap(row(index), here); }
    using StageTest::drag;
    void drag(const Target& target, Vec2 by, Here here = Here::current());
    void dragOnto(const Target& target, const Target& goal, Here here = Here::current());
    // The slider of the foremost window, or the one in a container.
    void slideTo(int value, Here here = Here::current()) { slideTo(value, window(), here); }
    void slideTo(int value, const Target& container, Here here = Here::current());
    // In place of what the field holds. The target may also be the node of the layout in which the field lies.
    void type(const Target& field, const std::string& text, Here here = Here::current());
    // Gives the question. A message that has to be closed takes either answer.
    std::string answer(bool yes, Here here = Here::current());
    // The foremost window, by its button or a tap beside it.
    void closeWindow(Here here = Here::current());

    // --- Time
    void step(int frames = 1, float seconds = Stage::frameSeconds);
    // Until all answers that are not held have come, and scenes and windows stand still.
    void settle();
    // Frame by frame, with all timers and polls: for effects and short countdowns.
    void pass(float seconds);
    // At once, however far. A second of frames follows, in which the game notices.
    void moveClock(double seconds);
    // With what begins again then in the profile.
    void passMidnight() {
        moveClock(server.secondsToMidnight() + 1);
        catchUp();
    }
    bool waitUntil(const std::function<bool()>& condition, float patience = 60, Here here = Here::current());
    void waitFor(const Target& target, float patience = 60, Here here = Here::current());

    // --- Eyes
    bool sees(const Target& target) const { return target.find(); }
    bool canTap(const Target& target) const;
    // Of a button that he sees.
    bool isEnabled(const Target& button) const;
    // Null when he does not see it.
    template <class T = Node>
    T* node(const Target& target) const {
        return as<T>(target.find());
    }
    static Target tagged(int tag) { return Target::tagged(tag); }
    // What it says with all that is on it; "<not seen>" when it is missing or hidden.
    std::string text(const Target& target) const;
    std::vector<std::string> texts(const Target& target) const;
    std::vector<std::string> texts() const { return screen::texts(); }
    // The foremost open window of a class, the foremost visible node, and the first figure of the map; null without one.
    template <class T = XLUIViewController>
    T* window() const {
        const auto found = only<T>(screen::windows());
        return found.empty() ? nullptr : found.back();
    }
    template <class T>
    T* find() const {
        const auto found = findAll<T>();
        return found.empty() ? nullptr : found.back();
    }
    template <class T>
    std::vector<T*> findAll() const {
        return only<T>(screen::nodes());
    }
    template <class T>
    T* figure() const {
        const auto found = only<T>(screen::figures());
        return found.empty() ? nullptr : found.front();
    }
    XControllerBuilding* building(int location) const;
    // The cells of the foremost list, or of the one in a container.
    std::vector<Node*> rows() const;
    std::vector<Node*> rows(const Target& container) const;
    Node* row(int index) const { return elementAt(rows(), index); }
    Node* row(int index, const Target& container) const { return elementAt(rows(container), index); }
    // The text of the open question or message that waits to be closed; empty without one.
    std::string question() const;
    // The last short message, and the last rising text with its line feeds, since they were last asked for. They may have faded.
    std::string told();
    std::string risen();
    // Whether there is an overlay or a wheel.
    bool isWaiting() const { return screen::waitingSign(); }
    int sceneType() const;
    static XCUserProfile* profile();
    // With WQ3_PICTURES set, writes build/pictures/NAME.png.
    void picture(const std::string& name);

    // --- The server. For all else there is `server` itself.
    // Changes "user.gold", "items.building-1.level" or "definitions.shopDefinition.groupIsOpen", and lets the client hear of it.
    void set(const std::string& path, const Json::Value& value);
    void edit(const std::function<void(practice::Player&)>& change);
    void recharge(int yuan);
    // Fetches what has changed on the server, as the next heartbeat would.
    void catchUp(const std::string& poll = "HeartbeatAction");
    // Where the client has other values or records of the player than the server; empty when both agree.
    std::string differences();
    // One long frame, in which the main screen asks anew for the boss, the cities and the war.
    void awaitPoll();
    // The parameters of all actions of this name so far.
    std::vector<Json::Value> sent(const std::string& action) const { return server.sent(action); }
    // The names of the actions since the last time, without the polls.
    std::vector<std::string> sent();
    void refuseNext(const std::string& action, const std::string& message = "refused");
    // The network fails the action in all its attempts.
    void loseNext(const std::string& action);
    // The server acts, and an error takes the place of its answer.
    void hideNext(const std::string& action);
    // The action's answer stays out until it is released.
    void hold(const std::string& action);
    void release(const std::string& action);

    OwnFolder folder;
    PracticeServer server;
    std::string uid = practice::knownPlayer;  // who plays

    // --- For fixtures that stand on this one
    // Every frame of the game goes through here.
    virtual void runFrame(float seconds) { stage.step(seconds); }
    // Like waitUntil, but it is no failure when the condition does not come true.
    bool comes(const std::function<bool()>& condition, float patience);
    void dragBetween(Vec2 from, Vec2 to);
    void checkTheEnd();
    // Whether requests are out that the server does not hold.
    bool isTalking() const;
    // Reports the step as failed, with what is on the screen.
    void miss(const std::string& what, Here here);
    bool isLost() const { return _isLost; }

private:
    template <class T>
    static std::vector<T*> only(const auto& objects) {
        std::vector<T*> found;
        for (auto* each : objects) {
            if (T* one = dynamic_cast<T*>(each)) found.push_back(one);
        }
        return found;
    }
    static Node* elementAt(const std::vector<Node*>& nodes, int index);
    std::optional<Vec2> reach(const Target& target, Here here);
    void awaitTransfers();
    void readPassingTexts();

    std::atomic<long long> _microseconds = 0;
    std::vector<std::string> _held;
    size_t _batchesTold = 0;
    std::string _told, _risen;
    WeakPtr<Node> _lastMessage;
    std::vector<WeakPtr<Node>> _seenRising;
    bool _isLaunched = false, _isLost = false;
};

// The known player, of level 30, stands in his city.
class CityTest : public ClientTest {
protected:
    void SetUp() override;
};

// A lord who has just been created stands in his city, without the hero and the country that the tutorial would have given him.
class NewCityTest : public ClientTest {
protected:
    void SetUp() override;
};
