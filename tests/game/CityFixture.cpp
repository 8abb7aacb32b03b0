/*
 * Drives the whole client against a practice server inside the test process and turns steps such
 * as tapping, typing and waiting into frames of game time. SetUp ties the client's clock to the
 * server's, and from then on step advances time and runs a frame, waits for the network, and notes
 * texts that soon fade. The gestures look up a target with reach, touch it, and mostly end in
 * settle, which runs frames until requests and movements have ceased. The first failure goes
 * through miss, which marks the test as lost, so that later steps give up quickly and report
 * nothing more. TearDown puts the shared state of the game back, because its singletons outlive
 * each test.
 */
#include "tests/game/CityFixture.h"

#include "game/login/XGatewayUtil.h"
#include "game/login/XServerManager.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/scene/home/XControllerBuilding.h"
#include "game/scene/start/XApplication.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWorld.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeNotify.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "practice/kit/World.h"
#include "service/action/XCActionManager.h"
#include "service/direct/XCJava2Cpp.h"
#include "service/event/XCEventTypes.h"
#include "shell/PracticePayment.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/http/XLHttpRequestQueue.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/util/XLTimeUtil.h"
#include "xlib/widget/XLSlider.h"

#include <chrono>
#include <thread>

using screen::ofClass;

namespace {

// Figures move on at this pace, and nothing in the game needs a finer one.
constexpr float longFrame = 0.1f;
// How long a player waits for a button that is on its way.
constexpr float reachSeconds = 3;

XWorld* world() { return XWorld::sharedWorld(); }
XLHttpRequestQueue* network() { return XLHttpRequestQueue::sharedQueue(); }

// Where the server lives.
practice::Number wednesdayMorning() {
    // The date counts from midnight UTC, so taking off the zone after adding ten hours gives ten
    // o'clock local time. With a zone eight hours ahead, that would be 02:00 UTC. The result is in
    // milliseconds.
    const std::chrono::sys_days day = std::chrono::January / 7 / 2026;
    return std::chrono::milliseconds(day.time_since_epoch()).count() + 10 * practice::hour - practice::timeZone;
}

// Later children lie in front, so the last match wins. Gives null when there is no notify layer or
// no question on it.
XNodeConfirm* openQuestion() {
    XNodeConfirm* foremost = nullptr;
    if (!world()->getCurNotify()) return nullptr;
    for (Node* node : world()->getCurNotify()->getChildren()) {
        if (auto* question = ofClass<XNodeConfirm>(node)) foremost = question;
    }
    return foremost;
}

bool isMoving(const Node* node) { return node->getRunningActionCount() > 0; }

// Looks at running actions only on the question's direct children and on each window's own node.
// An endless animation deeper inside a window therefore does not keep settle from finishing.
bool isSliding() {
    const XNodeConfirm* question = openQuestion();
    return Stage::get().isInTransition() || (question && std::ranges::any_of(question->getChildren(), isMoving)) ||
           std::ranges::any_of(screen::windows(), [](XLUIViewController* window) { return isMoving(window->getNode()); });
}

// Takes the first match in the order of screen::nodes. A null root gives null, so the result of a
// failed find can be passed in directly.
template <class T>
T* firstIn(Node* root) {
    for (Node* node : root ? screen::nodes(root) : std::vector<Node*>()) {
        if (T* found = ofClass<T>(node)) return found;
    }
    return nullptr;
}

}  // namespace

// ---------------------------------------------------------------- beginning and end

// The members of a derived fixture may reach for the game already.
ClientTest::ClientTest() { Files::get().setSearchFolders({WQ3_ASSET_ROOT}); }

void ClientTest::SetUp() {
    StageTest::SetUp();
    // Kept in microseconds, while the server is given milliseconds.
    _microseconds = wednesdayMorning() * 1000;
    server.setClock([this] { return _microseconds / 1000; });
    // The client asks the server for the time instead of reading _microseconds, so a jump made
    // with passTime reaches both sides alike.
    XLTimeUtil::setClock([this] { return server.now(); });
    seedRandom(1);
    ASSERT_TRUE(server.start());
    server.set("shared.chat.isQuiet", true);  // the newest lines would cover a part of the map

    XGameConfig::sharedConfig()->init();
    XGatewayUtil::sharedUtil()->init();
    XGatewayUtil::sharedUtil()->useServer(server.url());
    // Definitions cached by an earlier test must not carry over into this one.
    XGlobalDefinition::purgeSharedCache();
    usePracticePayment();
    world()->init();
}

void ClientTest::checkTheEnd() {
    while (!_held.empty()) release(_held.back());
    // Needed even when nothing was held: the last step of the test may have been a hasty one that
    // left requests or slides under way.
    settle();
    if (!comes([this] { return !isWaiting(); }, 10)) miss("An overlay or wheel stays", Here::current());
}

void ClientTest::TearDown() {
    // A client that was never launched has nothing to settle, and after a miss the screen may be
    // in any state, so a second complaint would tell nothing.
    if (_isLaunched && !_isLost) checkTheEnd();
    for (const std::string& report : server.takeReports()) ADD_FAILURE() << "The practice server reports: " << report;
    // Answers are still held here when checkTheEnd was skipped or gave up.
    for (const std::string& action : _held) server.release(action);

    XUserProfileManager* manager = XUserProfileManager::sharedManager();
    manager->leaveMainGame();
    manager->setTimeDifference(0);
    XCActionManager::sharedManager()->send();  // it would go out with the first batch of the next test
    network()->stopAll();
    if (stage.getSceneCount() > 1) world()->replaceScene(XSceneType::Cover);  // which ends them all
    StageTest::TearDown();
    world()->frontScene();  // lets the last scene go
    drainPool();

    // Undoes configure: the test's own folder leaves the search path first, and only then is the
    // configuration read again.
    Files::get().setSearchFolders({WQ3_ASSET_ROOT});
    XGameConfig::sharedConfig()->init();
    XServerManager::sharedManager()->setServer(nullptr);
    XGlobalDefinition::purgeSharedCache();
    XUILogicManager::setAccountName({});
    XUILogicManager::setBind(false);
    XUILogicManager::setAccount(false);
    XUILogicManager::setNormalLogin(true);
    // The recorder and the clock capture this fixture, so both must be gone before it is
    // destroyed.
    JavaShell::setRecorder(nullptr);
    XLTimeUtil::setClock({});
    server.stop();
}

void CityTest::SetUp() {
    ClientTest::SetUp();
    // Asserting the scene here stops a failed login from being mistaken for a fault in the test's
    // own steps.
    logIn();
    ASSERT_EQ(sceneType(), XSceneType::Home);
}

void NewCityTest::SetUp() {
    ClientTest::SetUp();
    logInAsNewPlayer();
    // Must come after logInAsNewPlayer, which makes uid the new lord, and before logIn, which
    // loads the profile anew. The second login then leads to the city instead of the tutorial.
    server.set("user.troopIndex", XGlobalDefinition::sharedInstance()->getClientDefinition()->getEnterMainSceneTroopIndex(), uid);
    logIn();
    ASSERT_EQ(sceneType(), XSceneType::Home);
}

// Only the first call reports, since exchange leaves _isLost set. From then on comes stops waiting
// and reach yields no point. The failure is placed at the line of the test that was passed down in
// here.
void ClientTest::miss(const std::string& what, Here here) {
    if (std::exchange(_isLost, true)) return;
    std::string windows;
    for (const XLUIViewController* window : screen::windows()) windows += std::string(" ") + window->getClassName();
    const XLUIViewController* front = window();
    ADD_FAILURE_AT(here.file_name(), static_cast<int>(here.line()))
        << what << ".\n  Scene " << sceneType() << ", windows:" << (windows.empty() ? " none" : windows)
        << "\n  He reads: " << screen::text(front ? front->getNode() : nullptr) << "\n  Question: " << question()
        << "\n  Last message: " << _told;
    picture(std::string("failed ") + testing::UnitTest::GetInstance()->current_test_info()->name());
}

// ---------------------------------------------------------------- the way in

void ClientTest::openFeature(XUIControllerCreator::Type feature) {
    XUIControllerCreator::sharedCreator()->show(feature, nullptr);
    settle();
}

void ClientTest::configure(const std::string& key, const Json::Value& value) {
    // Starts from the configuration in force, so that the written file is complete and differs
    // only in this member.
    Json::Value config = XGameConfig::sharedConfig()->getConfig();
    config[key] = value;
    folder.write("assets/config.json", practice::toJsonText(config));
    // The test's folder comes first and so hides the config.json among the assets, while all other
    // files are still found there.
    Files::get().setSearchFolders({folder.path, WQ3_ASSET_ROOT});
    XGameConfig::sharedConfig()->init();
}

void ClientTest::useChannel(const std::string& name) {
    configure("channel", name);
    JavaShell::setRecorder([this](const JavaShell::Call& call) {
        shellCalls.push_back(call);
        // Each call is told that it succeeded, with an empty result.
        return JavaShell::Result{true, ""};
    });
}

void ClientTest::launch() {
    // Set before the first frames, because readPassingTexts ignores everything until then.
    _isLaunched = true;
    XApplication::sharedApplication()->launch();
    step(2);
}

void ClientTest::goToCover() {
    if (_isLaunched) world()->replaceScene(XSceneType::Cover);
    else launch();
    settle();
}

void ClientTest::logIn() {
    goToCover();
    // The cover shows one of two login buttons, and a list of users may follow, of which the first
    // is taken.
    tap(sees("btnLoginClickTwo") ? "btnLoginClickTwo" : "btnLoginClick");
    if (sees("ZolXUIUserList")) tapRow(0);
    waitUntil([this] { return sceneType() != XSceneType::Cover; }, reachSeconds);
    // Drops the names of the login's own actions, so that the test's first call of sent gives only
    // what came after.
    sent();
}

void ClientTest::logInAsNewPlayer() {
    // Set first, so that later calls of set, edit and differences concern the new lord.
    uid = practice::newPlayer;
    goToCover();
    // Each tap settles and the next waits for its button, so the list has to follow the order of
    // the screens.
    for (const char* button : {"点击更换", "二区", "确定", "开始游戏", "ranNameBtn", "开始征程"}) tap(button);
    waitUntil([this] { return sceneType() != XSceneType::Cover; }, reachSeconds);
    sent();
}

// ---------------------------------------------------------------- fingers

std::optional<Vec2> ClientTest::reach(const Target& target, Here here) {
    screen::Reach reach;
    // Looks the target up anew in every frame, since a window may replace its nodes while it
    // loads. Nothing counts as reachable during a scene change or where touches are being ignored.
    const auto isWithinReach = [&] {
        Node* found = target.find();
        reach = found && !stage.isInTransition() ? screen::reach(found) : screen::Reach{{}, "the scene changes"};
        return reach.point && !Touches::get().isIgnoredAt(*reach.point);
    };
    // In a lost test the condition is not even tried: the point stays empty, and the calling
    // gesture does nothing.
    if (_isLost || comes(isWithinReach, reachSeconds)) return reach.point;
    const std::string obstacle = target.find() ? reach.obstacle : target.findAny() ? "it is hidden" : "there is none";
    miss("He cannot touch " + target.describe() + ": " + obstacle, here);
    return {};
}

// Judges the present frame only, without the waiting and the report of reach.
bool ClientTest::canTap(const Target& target) const {
    Node* found = target.find();
    return found && screen::reach(found).point;
}

bool ClientTest::isEnabled(const Target& button) const {
    const MenuItem* found = screen::buttonOf(button.find());
    EXPECT_TRUE(found) << "no such button is to be seen";
    return found && found->isEnabled();
}

void ClientTest::tap(Vec2 point) {
    comes([point] { return !Touches::get().isIgnoredAt(point); }, reachSeconds);
    StageTest::tap(point);
    settle();
}

void ClientTest::tap(const Target& target, Here here) {
    if (const auto point = reach(target, here)) tap(*point);
}

void ClientTest::tapHastily(const Target& target, Here here) {
    // Calls the base class directly, as the fixture's own tap would settle.
    if (const auto point = reach(target, here)) StageTest::tap(*point);
    readPassingTexts();
}

void ClientTest::tapBlindly(const Target& target, Here here) {
    // Hidden nodes count too, and nothing is asked about reach: the touch goes to the middle of
    // the node, whatever lies there.
    Node* found = target.findAny();
    if (!found) return miss("There is no " + target.describe(), here);
    StageTest::tap(screen::middleOf(found));
    readPassingTexts();
}

// The finger rests before it is lifted, so that nothing coasts.
void ClientTest::dragBetween(Vec2 from, Vec2 to) {
    static constexpr int moves = 5, rests = 5;
    press(from);
    // Moves in equal parts with a frame after each: from x 100 to 200 the finger passes 120, 140,
    // 160, 180 and 200. It then rests for five long frames, half a second, before it lifts.
    for (int move = 1; move <= moves; ++move) {
        StageTest::drag(from + (to - from) * (static_cast<float>(move) / moves));
        step();
    }
    step(rests, longFrame);
    lift(to);
    settle();
}

void ClientTest::drag(const Target& target, Vec2 by, Here here) {
    if (const auto point = reach(target, here)) dragBetween(*point, *point + by);
}

void ClientTest::dragOnto(const Target& target, const Target& goal, Here here) {
    const auto point = reach(target, here);
    // The goal is sought only after reach, which may have run frames and scrolled. When reach has
    // already failed, this second miss stays silent.
    if (!goal.find()) miss("There is no " + goal.describe(), here);
    else if (point) dragBetween(*point, screen::middleOf(goal.find()));
}

void ClientTest::slideTo(int value, const Target& target, Here here) {
    // Holds the slider while reach runs frames, in which the window could let it go.
    const RefPtr<XLSlider> slider = firstIn<XLSlider>(target.find());
    if (!slider) return miss("There is no slider in " + target.describe(), here);
    if (value < slider->getMin() || value > slider->getMax())
        return miss("The slider goes from " + std::to_string(slider->getMin()) + " to " + std::to_string(slider->getMax()), here);
    const auto start = reach(slider.get(), here);
    if (!start) return;
    // Aims at the middle of a value's step, so that a small rounding error does not land on its
    // neighbour. From 1 to 10, value 4 gives 3.5 / 9, about 0.39 of the length. The maximum gives
    // 9.5 / 9, a little beyond the end. The lower bound of 1 avoids a division by zero when both
    // limits are equal.
    const float ratio = (static_cast<float>(value - slider->getMin()) + 0.5f) /
                        static_cast<float>(std::max(1, slider->getMax() - slider->getMin()));
    const bool isHorizontal = slider->getOrientation() == XLSlider::Orientation::Horizontal;
    const Size size = slider->getContentSize();
    dragBetween(*start, slider->convertToWorldSpace(
                            {size.width * (isHorizontal ? ratio : 0.5f), size.height * (isHorizontal ? 0.5f : ratio)}));
}

void ClientTest::type(const Target& target, const std::string& text, Here here) {
    // The result is not needed, because a missing field is reported below.
    comes([&] { return target.find(); }, reachSeconds);
    const RefPtr<TextField> field = firstIn<TextField>(target.find());
    if (!field) return miss("There is no field in " + target.describe(), here);
    // A field that already has the keyboard is not tapped again. Otherwise the tap has to attach
    // it, or the characters would go nowhere.
    if (!field->isAttached()) tap(field.get(), here);
    if (!field->isAttached()) return miss("The field " + target.describe() + " does not take the keyboard", here);
    for (int characters = field->getCharacterCount(); characters > 0; --characters) Keyboard::get().backspace();
    Keyboard::get().type(text);
    step();
}

std::string ClientTest::answer(bool yes, Here here) {
    if (!comes(openQuestion, reachSeconds)) {
        miss("Nothing is asked", here);
        return {};
    }
    const XNodeConfirm* dialog = openQuestion();
    // Read before the tap, which may close the dialog and take its text along.
    const std::string asked = question();
    // A visible confirm button marks a plain message, for which the value of yes makes no
    // difference.
    const bool isMessage = dialog->getButtonConfirm()->isVisible();
    tap(isMessage ? dialog->getButtonConfirm() : yes ? dialog->getButtonYes() : dialog->getButtonNo(), here);
    return asked;
}

void ClientTest::closeWindow(Here here) {
    // Held weakly, because closing may destroy the window before the check at the end.
    const WeakPtr<XLUIViewController> front = window();
    if (!front) return miss("No window is open", here);
    const std::vector<Node*> nodes = screen::nodes(front->getNode());
    // Recognises the button by the name of its handler, not by its label. Without one, a tap in
    // the corner of the screen stands for a tap beside the window.
    const auto button =
        std::ranges::find_if(nodes, [](Node* node) { return screen::handlerOf(node).find("Close") != std::string::npos; });
    if (button != nodes.end()) tap(*button, here);
    else tap(Vec2{1, 1});
    // A window that stays open is accepted if it has asked something first; the test then has to
    // answer.
    if (front && front->getParent() && !openQuestion()) miss("The window does not close", here);
}

// ---------------------------------------------------------------- time

// An answer takes as many frames on a busy computer as on an idle one.
void ClientTest::awaitTransfers() {
    using namespace std::chrono;
    // Real time, unlike everywhere else here: no frame runs in this loop, so the game's clock
    // stands still while the server works.
    const auto limit = steady_clock::now() + seconds(30);
    // Held answers will not come by themselves, so the wait ends once no more transfers are open
    // than the server holds.
    while (network()->countTransfers() > 0 && std::cmp_greater(network()->countTransfers(), server.heldCount())) {
        if (steady_clock::now() > limit) return miss("The server does not answer", Here::current());
        std::this_thread::sleep_for(microseconds(500));
    }
}

void ClientTest::step(int frames, float seconds) {
    for (int frame = 0; frame < frames; ++frame) {
        // The clock moves before the frame, so that the game already sees the new time in it. A
        // frame of 1/60 second adds 16667 microseconds; whole milliseconds would drift.
        _microseconds += std::lround(seconds * 1e6);
        runFrame(seconds);
        awaitTransfers();
        readPassingTexts();
    }
}

bool ClientTest::isTalking() const {
    return XCActionManager::sharedManager()->hasMessages() || std::cmp_greater(network()->countRequests(), server.heldCount());
}

// Tests the condition before any frame, so one that already holds costs no time and is true even
// in a lost test. Patience counts game time: 3 seconds are about thirty long frames.
bool ClientTest::comes(const std::function<bool()>& condition, float patience) {
    for (float waited = 0; !condition(); waited += longFrame) {
        if (waited >= patience || _isLost) return false;
        step(1, longFrame);
    }
    return true;
}

void ClientTest::settle() {
    // Observers hear of a change a little later, and may then begin something of their own.
    static constexpr int calmFrames = 3;
    int calm = -1;
    readPassingTexts();
    // Any request or movement sets the count back to 0. From its start at -1, a quiet screen gives
    // 0, 1, 2, 3, so settle runs at least three long frames.
    const auto isCalm = [&] { return (calm = isTalking() || isSliding() ? 0 : calm + 1) >= calmFrames; };
    if (!comes(isCalm, 60)) miss(isTalking() ? "The requests never end" : "The screen never stands still", Here::current());
}

// Rounds up to whole long frames: 0.25 seconds become 3. The small deduction keeps a rounding
// error in the division from turning 1 second into 11 frames instead of 10.
void ClientTest::pass(float seconds) { step(static_cast<int>(std::ceil(seconds / longFrame - 0.01f)), longFrame); }

void ClientTest::moveClock(double seconds) {
    server.passTime(seconds);
    pass(1);
    settle();
}

bool ClientTest::waitUntil(const std::function<bool()>& condition, float patience, Here here) {
    if (!comes(condition, patience)) miss("He waits in vain", here);
    // Also false when an earlier step has failed, so a caller can use it to leave a loop.
    return !_isLost;
}

void ClientTest::waitFor(const Target& target, float patience, Here here) {
    if (comes([&] { return target.find(); }, patience)) settle();
    else miss("He waits in vain for " + target.describe(), here);
}

// ---------------------------------------------------------------- eyes

void ClientTest::readPassingTexts() {
    if (!_isLaunched) return;
    for (Node* node : world()->getCurNotify()->getChildren()) {
        // A message stays on screen for many frames. Remembering its node keeps it from filling
        // _told again after told has emptied it.
        if (!ofClass<XNodeNotify>(node) || _lastMessage == node) continue;
        _lastMessage = node;
        _told = screen::text(node);
    }
    // Several may rise at once; the older ones outlive the latest when their text is longer.
    std::erase_if(_seenRising, [](const WeakPtr<Node>& label) { return !label; });
    for (Node* node : world()->getCurToolbar()->getChildren()) {
        const auto* label = ofClass<XWq3PopUpLabel>(node);
        // Several labels can be visible together, so each one already read is remembered until it
        // is gone, not just the latest.
        if (!label || std::ranges::any_of(_seenRising, [node](const WeakPtr<Node>& seen) { return seen == node; })) continue;
        _seenRising.emplace_back(node);
        // Takes the markup out, so that tests compare what a player reads.
        _risen = XLCoreTextParser::plainText(label->getText());
    }
}

std::string ClientTest::told() {
    readPassingTexts();
    return std::exchange(_told, {});
}

std::string ClientTest::risen() {
    readPassingTexts();
    return std::exchange(_risen, {});
}

std::string ClientTest::text(const Target& target) const {
    Node* found = target.find();
    return found ? screen::text(found) : "<not seen>";
}

std::vector<std::string> ClientTest::texts(const Target& target) const {
    Node* found = target.find();
    return found ? screen::texts(found) : std::vector<std::string>{"<not seen>"};
}

XControllerBuilding* ClientTest::building(int location) const {
    for (XControllerBuilding* each : only<XControllerBuilding>(screen::figures())) {
        if (each->getLocationID() == location) return each;
    }
    return nullptr;
}

std::vector<Node*> ClientTest::rows() const {
    const XLUIViewController* front = window();
    return rows(front ? front->getNode() : stage.getScene());
}

std::vector<Node*> ClientTest::rows(const Target& container) const {
    Node* root = container.find();
    // The first node with cells decides, so an empty list is passed over in favour of a later one
    // that has some.
    for (Node* node : root ? screen::nodes(root) : std::vector<Node*>()) {
        if (auto cells = screen::cellsOf(node); !cells.empty()) return cells;
    }
    return {};
}

// An index out of range gives null, which a gesture then reports as a target that is not there.
Node* ClientTest::elementAt(const std::vector<Node*>& nodes, int index) {
    return index >= 0 && index < std::ssize(nodes) ? nodes[static_cast<size_t>(index)] : nullptr;
}

std::string ClientTest::question() const {
    const XNodeConfirm* dialog = openQuestion();
    return dialog ? screen::text(dialog->getMessageContainer()) : "";
}

int ClientTest::sceneType() const { return world()->getCurType(); }

XCUserProfile* ClientTest::profile() { return XUserProfileManager::sharedManager()->getUserProfile(); }

void ClientTest::picture(const std::string& name) {
    if (!std::getenv("WQ3_PICTURES")) return;
    const Size size = stage.getSize();
    // The qualified call asks for the base class's size, not the override. A stage of another size
    // gets a folder of its own, such as 1024x768, so its pictures do not replace the usual ones.
    const std::string folder = size == StageTest::stageSize() ? "" : XLStringUtil::format("%.0fx%.0f", size.width, size.height);
    const auto file = std::filesystem::path(WQ3_ASSET_ROOT).parent_path() / "pictures" / folder / (name + ".png");
    std::filesystem::create_directories(file.parent_path());
    EXPECT_TRUE(stage.savePicture(file));
}

// ---------------------------------------------------------------- the server

static void sendQuietly(XActionDefault* action) {
    action->setPostWaitingMessage(false);
    action->send();
}

void ClientTest::catchUp(const std::string& poll) {
    // Before a login there is no profile to refresh, and the first login fetches the changed state
    // anyway.
    if (!profile()) return;
    sendQuietly(XActionDefault::create(poll));
    settle();
}

static std::string differencesIn(const std::string& whose, const Json::Value& held, const XCAsObject* shown) {
    std::string found;
    for (const std::string& key : held.getMemberNames()) {
        Ref* value = shown->getProperty(key);
        const Json::Value& right = held[key];
        // Compares by the type of the server's value: text as text, numbers as floats, and true or
        // false as 1 or 0. Null, lists and objects count as equal.
        const bool isRight = right.isString()    ? asText(value) == right.asString()
                             : right.isNumeric() ? asFloat(value) == right.asFloat()
                                                 : !right.isBool() || asInt(value) == right.asBool();
        // A property that the client does not have is no difference.
        if (value && !isRight) found += whose + key + " " + asText(value) + " instead of " + right.asString() + "\n";
    }
    return found;
}

std::string ClientTest::differences() {
    std::string found;
    const auto compareAll = [&](const practice::Player& player) {
        found = differencesIn("", player.json(), profile());
        std::map<XCItemsCollection*, int> counts;
        for (const practice::Record& item : player.allItems()) {
            const std::string name = XCJava2Cpp::getVarNameFromJavaClassName(item.text("className"));
            XCItemsCollection* collection = XUserProfileManager::searchItemsCollection(profile(), name);
            // Records of a kind for which the profile has no collection are left out.
            if (!collection) continue;
            ++counts[collection];
            const XCOwnedItem* shown = collection->getItemByUID(item.uid());
            found += shown ? differencesIn(item.uid() + " ", item.json(), shown) : "no " + item.uid() + "\n";
        }
        for (const auto& [collection, count] : counts) {
            if (collection->count() != count) found += "too many records\n";
        }
    };
    // Uses edit only to look at the player inside the server; compareAll takes him as const and
    // changes nothing.
    server.edit(compareAll, uid);
    return found;
}

void ClientTest::recharge(int yuan) {
    server.act(uid, "PracticeRecharge", practice::object({{"yuan", yuan}}));
    catchUp();
}

void ClientTest::set(const std::string& path, const Json::Value& value) {
    server.set(path, value, uid);
    // Definitions do not come with the player's poll, so they are asked for separately. The settle
    // in catchUp then waits for both answers.
    if (profile() && path.starts_with("definitions")) sendQuietly(XSyncGlobalUpdateAction::create());
    catchUp();
}

void ClientTest::edit(const std::function<void(practice::Player&)>& change) {
    server.edit(change, uid);
    catchUp();
}

void ClientTest::awaitPoll() {
    // One frame as long as the polling interval makes the timer due at once, instead of after
    // hundreds of ordinary frames.
    step(1, server.get("definitions.clientDefinition.cityButtonShowBlank").asFloat());
    settle();
}

std::vector<std::string> ClientTest::sent() {
    // These go out by timers, so their number depends on how many frames a test happens to run.
    static constexpr std::string_view polls[] = {"HeartbeatAction",        "MailListAction",
                                                 "ChatRequestAction",      "SyncGlobalAction",
                                                 "SyncGlobalUpdateAction", "HeroTrainExpHeartbeatAction",
                                                 "CityButtonShowAction",   "AllianceWarZhuJieMianEnter"};
    const std::vector<Json::Value> batches = server.requests(XC_ACTION_SERVICE);
    std::vector<std::string> names;
    // The server gives all batches since its start. The member index remembers how far earlier
    // calls have read, so each action is named once.
    for (; _batchesTold < batches.size(); ++_batchesTold) {
        for (const Json::Value& action : batches[_batchesTold]["data"]) {
            const std::string name = action["name"].asString();
            if (std::ranges::find(polls, name) == std::end(polls)) names.push_back(name);
        }
    }
    return names;
}

void ClientTest::refuseNext(const std::string& action, const std::string& message) { server.setFault(action, {.text = message}); }

void ClientTest::loseNext(const std::string& action) {
    constexpr int attempts = 4;
    server.setFault(action, {.kind = PracticeServer::Fault::Kind::CutOff, .times = attempts});
}

void ClientTest::hideNext(const std::string& action) {
    // With afterwards set, the action takes effect before the error replaces its answer, so client
    // and server disagree until the next catchUp.
    server.setFault(action, {.kind = PracticeServer::Fault::Kind::HttpStatus, .code = 502, .afterwards = true});
}

void ClientTest::hold(const std::string& action) {
    // Noted here as well, so that the end of the test can release what it left held.
    _held.push_back(action);
    server.hold(action);
}

void ClientTest::release(const std::string& action) {
    server.release(action);
    // The copy matters: checkTheEnd passes a reference to an element of _held itself, which erase
    // would overwrite while comparing. All equal entries go at once, so its loop comes to an end.
    std::erase(_held, std::string(action));
    awaitTransfers();
    settle();
}
