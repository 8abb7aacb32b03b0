/*
 * Drives the client by touches until there is nothing new to try, and reports what goes wrong on
 * the way. Each turn of walk() looks at the screen through arrive(), which also tells _routes
 * where the last tap has led. It then tries an untried control, else goes towards a place that has
 * some, else leaves. Taps on controls go through use(), which checks overlays, server reports and
 * labels before it calls a control done. _lastWay links the two: use() sets it, arrive() uses it
 * up, and whatever breaks the path in between has to clear it.
 */
#include "tests/game/walk/Walk.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/world/XWorld.h"
#include "game/world/popup/XNodeNotify.h"
#include "service/event/XCEventTypes.h"
#include "tests/game/FormerPlayer.h"
#include "tests/game/walk/Figures.h"

#include <cstdio>

// Null without the sanitizers.
extern "C" [[gnu::weak]] void __sanitizer_set_death_callback(void (*callback)());

using Kind = Control::Kind;
using Fault = PracticeServer::Fault;

namespace {

int setting(const char* name, int usual) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : usual;
}

int seed() { return setting("WQ3_WALK_SEED", 1); }

// Outside the test, since a sanitizer that ends the program asks for it too.
std::vector<std::string> path;

std::string lastSteps() {
    static constexpr size_t told = 25;
    std::string text = "The walk with WQ3_WALK_SEED=" + std::to_string(seed()) + " came here by:\n";
    for (size_t i = path.size() - std::min(path.size(), told); i < path.size(); ++i)
        text += "  " + std::to_string(i + 1) + "  " + path[i] + "\n";
    return text;
}

std::string pictureFolder() { return std::string("walk/") + testing::UnitTest::GetInstance()->current_test_info()->name() + "/"; }

bool isGone(const Sight& sight) { return !sight.root || !sight.root->isOnStage() || !sight.root->isVisibleOnStage(); }

}  // namespace

void Walk::SetUp() {
    ClientTest::SetUp();
    // With itself as the binder the walk hears of the labels that a layout ties to user
    // attributes. TearDown has to put the usual one back, or the reader would keep a pointer to a
    // test that is gone.
    XLXUIReader::sharedReader()->setBinder(this);
    _dice.seed(static_cast<unsigned>(seed()));
    if (const char* name = std::getenv("WQ3_WALK_FROM")) firstTap = name;
    path.clear();
    if (__sanitizer_set_death_callback) __sanitizer_set_death_callback([] { std::fputs(lastSteps().c_str(), stderr); });
}

void Walk::TearDown() {
    if (isLost()) std::fputs(lastSteps().c_str(), stdout);
    XLXUIReader::sharedReader()->setBinder(XUserProfileNotifCenter::sharedCenter());
    ClientTest::TearDown();
    if (__sanitizer_set_death_callback) __sanitizer_set_death_callback(nullptr);
}

// ---------------------------------------------------------------- what goes wrong

void Walk::note(const std::string& step) {
    path.push_back(step);
    if (setting("WQ3_WALK_LIST", 0) > 1) std::printf("%zu  %s\n", path.size(), step.c_str()), std::fflush(stdout);
}

// The same text counts once per walk, so a screen that is met often does not flood the report. The
// walk goes on after it, since ADD_FAILURE does not end the test.
void Walk::fail(const std::string& what) {
    if (!_failures.insert(what).second) return;
    ADD_FAILURE() << what << "\n" << lastSteps();
    picture(pictureFolder() + "failure " + std::to_string(_failures.size()));
}

// Waits up to 15 seconds for overlays to go. The labels are compared only in calm weather, since
// spoilt answers can leave the client behind the server, and not with enlarged figures, which
// differ from what the server holds. False means that the screen is stuck; use() and storm() then
// start again.
bool Walk::check() {
    settle();
    const bool isFree = comes([this] { return !isWaiting(); }, 15);
    if (!isFree) fail("An overlay or wheel stays on " + Sight::look().place);
    for (const std::string& report : server.takeReports()) fail("The practice server reports: " + report);
    if (isFree && _weather == Weather::Calm && !_showsLargestFigures) compareLabelsWithServer();
    return isFree;
}

// The call is passed on first, for the walk only listens in. "u.gold" is kept as "gold" and later
// asked of the server as "user.gold".
void Walk::bindUserProfileAttToNode(const std::string& attribute, Node* node) {
    XUserProfileNotifCenter::sharedCenter()->bindUserProfileAttToNode(attribute, node);
    if (auto* label = as<Label>(node); label && attribute.starts_with("u."))
        _boundLabels.emplace_back(attribute.substr(2), label);
}

void Walk::compareLabelsWithServer() {
    std::erase_if(_boundLabels, [](const auto& bound) { return !bound.second; });
    const auto tellsAnother = [this](const auto& bound) {
        const auto& [attribute, label] = bound;
        if (!label || !label->isVisibleOnStage()) return false;
        const Json::Value held = server.get("user." + attribute, uid);
        const bool isWhole = held.isInt() && held.type() != Json::realValue;  // a fraction may be 3.0
        return isWhole && label->getString() != XLLabelNumber::int2strPerfect(held.asInt());
    };
    // The server changes some things by itself, of which he hears with the next answer. That to a heartbeat would also put right
    // what a screen has reckoned wrongly.
    if (std::ranges::any_of(_boundLabels, tellsAnother)) catchUp("MailListAction");
    for (const auto& bound : _boundLabels) {
        const auto& [attribute, label] = bound;
        if (!tellsAnother(bound)) continue;
        fail(Sight::look().place + " shows " + label->getString() + " for " + attribute + ", of which the server holds " +
             server.get("user." + attribute, uid).asString());
    }
}

void Walk::showLargestFigures() {
    _showsLargestFigures = true;
    server.setLens(enlargeAmounts);
}

// In a scene only the toolbar is examined. A first finding is not yet reported: after a second the
// figures are read again, unless the screen has gone by then.
void Walk::checkFigures(const Sight& sight) {
    if (sight.isScene && sceneType() == XSceneType::Battle) return;  // its bars are on the move
    Node* shown = sight.isScene ? XLRefrence::sharedRefrence()->getCurToolbar() : sight.root.get();
    if (unreadableFigures(shown).empty()) return;
    pass(1);  // something may slide in or fade
    if (isGone(sight)) return;
    for (const std::string& fault : unreadableFigures(shown)) fail(sight.place + ": " + fault);
}

// ---------------------------------------------------------------- the way

void Walk::walk(Weather weather) {
    _weather = weather;
    _home = sceneType() == XSceneType::First ? XSceneType::Home : sceneType();  // the story ends in the city
    const int mostSteps = setting("WQ3_WALK_STEPS", weather == Weather::Calm ? 500 : 100);
    const int touches = weather == Weather::Trouble ? setting("WQ3_WALK_TOUCHES", 0) : 0;
    int nextRefill = 0;
    while (_steps < mostSteps && !isLost()) {
        if (_steps >= nextRefill) refill(), nextRefill = _steps + 100;
        Sight sight = arrive();
        if (touches > 0) {
            storm(touches);
            sight = arrive();
        }
        // What is new here comes before work elsewhere. Only at home, with neither left, are the
        // put-off controls taken up, and _isEnding then keeps keepToTour from putting them off
        // again. When none was put off, the walk is over.
        if (tryNew(sight) || goToWork(sight)) continue;
        if (isHome(sight) && _routes.takeUpAgain()) {
            _isEnding = true;
            continue;
        }
        if (isHome(sight)) break;
        if (leave(sight)) continue;
        // The place is given up before the new start, as otherwise its open controls would draw
        // the walk back to it.
        fail("There is no way out of " + sight.place);
        _routes.giveUp(sight.place);
        startAgain();
    }
    if (_steps >= mostSteps) std::printf("The walk has ended after its %d steps, with more to do.\n", _steps);
    if (!setting("WQ3_WALK_LIST", 0)) return;
    std::printf("%d steps, %d touches at random and %d changes of player over %zu screens:\n", _steps, _touches, _playerChanges,
                _routes.places().size());
    for (const std::string& place : _routes.places()) {
        const size_t left = _routes.countLeft(place);
        std::printf("  %s%s\n", place.c_str(), left ? (" (" + std::to_string(left) + " not tapped)").c_str() : "");
    }
}

void Walk::walk(const Tour& tour, Weather weather) {
    // The tour is set before anything else, because enter() reads its channel and keepToTour its
    // ways. The state has to be prepared before the login, when the client loads the player.
    _tour = &tour;
    if (tour.isNewPlayer) logInAsNewPlayer();
    if (tour.prepare) tour.prepare(server);
    enter();
    walk(weather);
}

void Walk::expectMet(const Tour::Names& screens) const {
    if (!firstTap.empty() || std::getenv("WQ3_WALK_STEPS")) return;
    for (const std::string_view screen : screens) {
        const auto isIt = [&](const std::string& place) { return Tour::isScreen(place, screen); };
        EXPECT_TRUE(std::ranges::any_of(_routes.places(), isIt)) << "The walk has not met " << screen;
    }
}

// The cover is a scene with a window that is always open.
bool Walk::isHome(const Sight& sight) const { return sceneType() == _home && sight.place == _homePlace; }

void Walk::useChannelOfTour(bool doesSo) {
    if (_tour && *_tour->channel) configure("channel", doesSo ? _tour->channel : "practice");
}

void Walk::enter() {
    useChannelOfTour(false);  // only its SDK would log in on its cover
    logIn();
    useChannelOfTour(true);
}

// The restart counts as a step, so a walk that keeps failing still comes to its end. The last way
// is cleared, or arrive() would learn the screen after the login as the place where that tap
// leads.
void Walk::startAgain() {
    note("starts again");
    _lastWay.reset();
    ++_steps;
    if (_home == XSceneType::Cover) goToCover();
    else enter();
}

// Poverty and cool-downs would close most ways.
void Walk::refill() {
    if (_home == XSceneType::Cover) return;
    // The refill at step 0 passes no time, so the tour starts in the state that was prepared; a
    // timed one skips none at all. A poor player is set to zero at every refill, which takes away
    // what he has earned.
    if (_steps > 0 && !(_tour && _tour->isTimed)) server.passTime(3600);
    const bool isPoor = _tour && _tour->isPoor;
    edit([=](practice::Player& player) {
        for (const char* what : {"gold", "coin", "crop", "exploits"}) player[what] = isPoor ? 0 : 500000;
        player["token"] = isPoor ? 0 : 100;
    });
}

// The switches of a scene put its menus away, and are remembered. False when all stand as they did at first.
bool Walk::unfoldMenus(const Sight& sight) {
    bool hasTapped = false;
    for (const Control& control : sight.controls) {
        const auto* toggle = control.kind == Kind::Toggle ? as<MenuItem>(control.node) : nullptr;
        // The first sight of a switch stores how it stands, and compares equal. If it was off then
        // and is on now, it is tapped, and what it shows afterwards becomes the new measure, so a
        // switch that ignores the tap is not tapped at each arrival.
        if (!toggle || _switches.try_emplace(control.id, toggle->isSelected()).first->second == toggle->isSelected()) continue;
        const auto point = control.reach();
        if (!point) continue;
        note(control.id + ", back");
        tap(*point);
        hasTapped = true;
        if (control.node) _switches[control.id] = toggle->isSelected();  // one that stays is left alone
    }
    return hasTapped;
}

Sight Walk::arrive() {
    if ((sceneType() == XSceneType::Cover) != (_home == XSceneType::Cover)) startAgain();
    Sight sight = Sight::look();
    if (sight.isScene && unfoldMenus(sight)) sight = Sight::look();
    // The first fitting sight names the home place. In the city it has to be the scene itself, as
    // a window that greets the player would otherwise pass for home.
    if (_homePlace.empty() && sceneType() == _home && (sight.isScene || _home == XSceneType::Cover)) _homePlace = sight.place;
    // The tour strikes out controls before their ids go to _routes, so that what is left to others
    // does not count as work here.
    if (_tour) keepToTour(sight);
    if (!firstTap.empty() && isHome(sight))
        std::erase_if(sight.controls, [this](const Control& control) { return control.id.find(firstTap) == std::string::npos; });
    if (const auto way = std::exchange(_lastWay, {})) _routes.learn(way->first, way->second, sight.place);
    std::vector<std::string> ids;
    for (const Control& control : sight.controls) ids.push_back(control.id);
    if (_routes.see(sight.place, std::move(ids))) {
        stage.capturePixels();  // drawing has faults too
        std::string name = sight.place;
        std::ranges::replace(name, '/', ' ');
        for (XNodeNotify* message : findAll<XNodeNotify>()) message->setVisible(false);  // of an earlier tap
        picture(pictureFolder() + name);
    }
    if (_showsLargestFigures) checkFigures(sight);
    return sight;
}

// It lies over every map, and is walked in the city.
bool Walk::isOfStatusMenu(const Control& control) const { return !control.isSpot && _controlsOfCity.contains(control.name); }

void Walk::keepToTour(Sight& sight) {
    const bool isCity = sight.isScene && sceneType() == _home, isForeign = _tour->leavesToOthers(sight.place);
    std::erase_if(sight.controls, [&](const Control& control) {
        // City names are collected even for controls that are struck out, since isOfStatusMenu
        // knows by them what lies over the other maps too.
        if (isCity) return _controlsOfCity.insert(control.name), !_tour->beginsWith(control.name);
        if (control.kind == Kind::Exit) return false;
        if (sight.isScene && isOfStatusMenu(control)) return true;
        if (_tour->leadsThrough(control.name)) return false;
        return isForeign || (sight.isScene && Tour::isSomebodysWay(control.name));
    });
    for (const Control& control : sight.controls) {
        if (!_isEnding && _tour->endsWith(control.name)) _routes.putOff(control.id);
    }
}

bool Walk::tryNew(const Sight& sight) {
    std::vector<const Control*> left;
    for (const Control& control : sight.controls) {
        // Inserting at a random place shuffles: with three in the list the fourth may go to any of
        // the places 0 to 3. The stable sort below keeps that order within a kind, so fields still
        // come before exits.
        if (!_routes.isDone(control.id)) left.insert(left.begin() + static_cast<long>(below(left.size() + 1)), &control);
    }
    std::ranges::stable_sort(left, {}, &Control::kind);
    for (const Control* control : left) {
        if (use(sight, *control)) return _stepsToWork = 0, true;
        // What is out of reach counts as done, or goToWork would keep leading back here for it.
        _routes.finish(control->id);
    }
    return false;
}

bool Walk::goToWork(const Sight& sight) {
    static constexpr int longestWay = 12;
    // Each turn taps, gives up a goal or forgets a way, so the loop runs out. _stepsToWork lasts
    // across the calls until tryNew finds something: the 13th step without success gives up the
    // goal.
    while (const auto step = _routes.findWork(sight.place)) {
        const Control* control = sight.find(step->control);
        if (++_stepsToWork > longestWay) _routes.giveUp(step->goal), _stepsToWork = 0;
        else if (control && use(sight, *control)) return true;
        else _routes.forget(sight.place, step->control);
    }
    return false;
}

// Tries the likely exits first, then all else, and between the rounds waits for what may end by itself, as a battle does.
bool Walk::leave(const Sight& left, int depth) {
    static constexpr int deepest = 4;
    if (_tour && left.place == _tour->awaitedScene) comes([&] { return Sight::look().root != left.root.get(); }, 300);
    for (int round = 0; round < (left.isScene ? 20 : 5) && !isLost(); ++round) {
        std::vector<Control> controls = Sight::look().controls;
        if (left.isScene) std::erase_if(controls, [this](const Control& each) { return isOfStatusMenu(each); });
        // Whoever leaves says yes when he is asked whether he means it.
        const bool avoidsExits = left.isQuestion && depth > 0;
        // Exits come first, except for a question met on the way out: there a "no" would lead back
        // into the window, so the other buttons are tried before them.
        std::ranges::stable_partition(controls, [&](const Control& each) { return (each.kind == Kind::Exit) != avoidsExits; });
        for (const Control& control : controls) {
            const Sight sight = Sight::look();
            if (sight.root != left.root.get() || !use(sight, control)) continue;
            // What the tap has opened above is left in turn, by the same method one level deeper,
            // up to four in a row and four deep. It stops when the old screen lies in front again.
            for (int opened = 0; opened < deepest && depth < deepest && !isGone(left); ++opened) {
                const Sight above = arrive();
                if (above.root == left.root.get() || !leave(above, depth + 1)) break;
            }
            if (isGone(left)) return true;
        }
        comes([&] { return isGone(left); }, left.isScene ? 15 : 5);
        check();
        // What has come up meanwhile is the next thing to leave.
        if (isGone(left) || Sight::look().root != left.root.get()) return true;
    }
    return isLost();
}

// ---------------------------------------------------------------- one step

// False when the control is out of reach.
bool Walk::use(const Sight& sight, const Control& control) {
    const auto point = control.reach();
    if (!point) return false;
    ++_steps;
    _lastWay.reset();

    const bool isNew = !_routes.isDone(control.id), isButton = control.kind >= Kind::Button && !control.isSpot;
    Trouble trouble = Trouble::None;
    // New buttons in troubled weather use up a list of troubles, one a visit, from its end:
    // refused in three cases of four or else broken, then damaged, late and two fingers.
    // try_emplace keeps the rest for the next visit.
    if (isNew && isButton && _weather == Weather::Trouble) {
        const std::vector all{Trouble::Fingers, Trouble::Late, Trouble::Damaged, below(4) ? Trouble::Refused : Trouble::Broken};
        std::vector<Trouble>& left = _troublesLeft.try_emplace(control.id, all).first->second;
        if (!left.empty()) trouble = left.back(), left.pop_back();
    }
    // The texts stand in the order of Trouble, whose value is the index.
    static constexpr const char* troubles[] = {
        "", ", refused", ", broken answer", ", damaged answer", ", late answer", ", two fingers"};
    note(control.id + troubles[static_cast<int>(trouble)]);

    const bool wasTroubled = trouble != Trouble::None && tapInTrouble(trouble, *point, sight);
    if (trouble == Trouble::None) handle(control, *point);
    // What is asked again and again runs into its limit or cool-down, and so to further screens.
    static constexpr int repeats = 3;
    const bool isDeed = control.kind == Kind::Button && !sight.isScene;  // the others only lead somewhere
    // A new button in a window that sends something is left open twice and done at the third tap.
    // This has to be asked before check(), whose waiting would let the request finish unseen.
    const bool repeatsLater = !_showsLargestFigures && isNew && isDeed && _weather == Weather::Calm && sendsSomething() &&
                              ++_timesSent[control.id] < repeats;
    if (!check()) return _routes.finish(control.id), startAgain(), true;
    // A troubled tap teaches no way and leaves the control open, because the trouble may have led
    // elsewhere than the control usually does.
    if (wasTroubled) return true;

    // Of the troubles only the second finger concerns a control that sends nothing.
    if (trouble != Trouble::None && below(3) == 0) _troublesLeft[control.id] = {Trouble::Fingers};
    else if (!repeatsLater && !isToBeGoneAgain(sight, control)) _routes.finish(control.id);
    _lastWay.emplace(sight.place, control.id);
    return true;
}

bool Walk::isToBeGoneAgain(const Sight& sight, const Control& control) {
    return goesTwice && control.kind != Kind::Exit && Sight::look().place != sight.place && _waysGone.insert(control.id).second;
}

// A window may ask only when it has slid in.
bool Walk::sendsSomething() {
    return comes([this] { return isTalking(); }, 0.25f);
}

void Walk::handle(const Control& control, Vec2 point) {
    static constexpr const char* typed[] = {"云长", "12", "a<b>&%s\"]]>",
                                            "很长很长很长很长很长很长很长很长很长很长很长很长很长很长很长"};
    if (control.kind == Kind::List) return dragBetween(point, point + Vec2{-120, 120});
    if (control.kind == Kind::Slider) return dragBetween(point, point + Vec2{static_cast<float>(below(200)) - 60, 0});
    StageTest::tap(point);
    if (control.kind == Kind::Field) Keyboard::get().type(typed[below(std::size(typed))]);
}

// ---------------------------------------------------------------- trouble

void Walk::spoilNextAnswer(Trouble trouble) {
    const Fault broken[] = {
        {.kind = Fault::Kind::HttpStatus, .code = 502},
        {.kind = Fault::Kind::CutOff},
        {.kind = Fault::Kind::CutOff, .times = 9},
        {.kind = Fault::Kind::Garble, .text = "<html>"},
        {.kind = Fault::Kind::Garble, .text = R"({"code": 200, "data": [{"code": 200}]})"},
        {.text = "user repeat login"},
    };
    if (trouble == Trouble::Refused) refuseNext(PracticeServer::anyAction);
    if (trouble == Trouble::Broken) server.setFault(PracticeServer::anyAction, broken[below(std::size(broken))]);
    if (trouble == Trouble::Damaged)
        server.setFault(PracticeServer::anyAction, {.kind = Fault::Kind::Damage, .code = static_cast<int>(below(1000))});
    if (trouble == Trouble::Late) hold(PracticeServer::anyAction);
}

// False when the trouble has found nothing to spoil, and the tap was an ordinary one.
bool Walk::tapInTrouble(Trouble trouble, Vec2 point, const Sight& sight) {
    if (trouble == Trouble::Fingers) return tapWithTwoFingers(point, sight), true;
    spoilNextAnswer(trouble);
    StageTest::tap(point);
    const bool hasSent = sendsSomething();
    settle();
    if (trouble == Trouble::Late) {
        // He does not wait: he leaves, or goes on elsewhere.
        for (int taps = 0; hasSent && taps < 2; ++taps) {
            const Sight now = Sight::look();
            const auto exit = std::ranges::find(now.controls, Kind::Exit, &Control::kind);
            // Two times out of three he takes an exit that is in reach, otherwise he taps
            // anywhere. Nothing of this happens when no request was sent.
            const auto way = exit != now.controls.end() && below(3) ? exit->reach() : std::nullopt;
            tap(way ? *way : somewhere(now));
        }
        release(PracticeServer::anyAction);
    }
    // A fault that found no request is still set, and would spoil a later step that counts as
    // ordinary.
    server.setFault(PracticeServer::anyAction, {.times = 0});
    return hasSent;
}

Vec2 Walk::somewhere(const Sight& sight) {
    // One draw in eight goes anywhere on the screen, as does one that hits a spot; the rest aim at
    // a control, whether or not it is covered.
    const Control* control = sight.controls.empty() || below(8) == 0 ? nullptr : &sight.controls[below(sight.controls.size())];
    if (control && control->node) return screen::middleOf(control->node);
    return {static_cast<float>(below(static_cast<size_t>(_screenSize.width))),
            static_cast<float>(below(static_cast<size_t>(_screenSize.height)))};
}

// Both come down, either is lifted first, and one taps again while things are still under way.
void Walk::tapWithTwoFingers(Vec2 point, const Sight& sight) {
    const Vec2 points[] = {point, somewhere(sight)};
    const size_t first = below(2);
    for (const int finger : {0, 1}) press(points[finger], finger);
    for (const size_t finger : {first, 1 - first}) {
        lift(points[finger], static_cast<int>(finger));
        step(static_cast<int>(below(4)));
    }
    StageTest::tap(points[below(2)]);
}

void Walk::touchAtRandom(int touches) {
    std::optional<Vec2> fingers[2];
    Sight sight = Sight::look();
    // The loop ends only when both fingers are up, even after the touches have run out. A finger
    // that is down is lifted when it is drawn, in one case of four after a drag, and then at the
    // drag's end.
    while (touches > 0 || fingers[0] || fingers[1]) {
        const int finger = static_cast<int>(below(2));
        if (auto point = std::exchange(fingers[finger], {})) {
            if (below(4) == 0) drag(*(point = somewhere(sight)), finger);
            lift(*point, finger);
            Keyboard::get().type("ab");
        } else if (touches-- > 0) {
            if (isGone(sight) || below(4) == 0) sight = Sight::look();
            const Vec2 spot = somewhere(sight);
            note(sight.place + ": finger " + std::to_string(finger) + " on " + screen::describe(screen::takerAt(spot)));
            press(spot, finger);
            fingers[finger] = spot;
            ++_touches;
        }
        step(static_cast<int>(below(3)), below(4) ? Stage::frameSeconds : 0.2f);
    }
}

void Walk::storm(int touches) {
    static constexpr int gust = 10;
    // Touches come in gusts of ten: 25 make 10, 10 and 5, and the 5 are split into 2 before the
    // release and 3 after it, so that late answers meet a screen that is still in use. The fault
    // is cleared before the next gust.
    for (; touches > 0 && !isLost(); touches -= gust) {
        const Trouble trouble =
            std::array{Trouble::None, Trouble::Refused, Trouble::Broken, Trouble::Damaged, Trouble::Late}[below(5)];
        spoilNextAnswer(trouble);
        touchAtRandom(std::min(touches, gust) / 2);
        server.release(PracticeServer::anyAction);
        touchAtRandom(std::min(touches, gust) - std::min(touches, gust) / 2);
        server.setFault(PracticeServer::anyAction, {.times = 0});
    }
    if (!check()) startAgain();
    else if (below(20) == 0) changePlayers();
}

void Walk::logInOn(const char* server) {
    useChannelOfTour(false);
    XWorld::sharedWorld()->replaceScene(XSceneType::Cover);
    settle();
    for (const char* button : {"点击更换", server, "确定"}) tap(button);
    tap(sees("btnLoginClickTwo") ? "btnLoginClickTwo" : "btnLoginClick");
    if (sees("ZolXUIUserList")) tapRow(0);
    comes([this] { return sceneType() == XSceneType::Home; }, 5);
    useChannelOfTour(true);
}

// He leaves in the middle of something, and his answers come when the other one has logged in.
void Walk::changePlayers() {
    // Read before the touches, since uid may change with the login; as an index it picks the other
    // server first and the old one at the end.
    const bool isKnown = uid == practice::knownPlayer;
    const char* const servers[] = {"一区", "二区"};
    if (isKnown) {
        server.set("hidden.isRegistered", true, practice::newPlayer);
        server.set("user.troopIndex", 1, practice::newPlayer);
    }
    FormerPlayer former;
    former.watch();
    hold(PracticeServer::anyAction);
    touchAtRandom(6);
    if (sceneType() == XSceneType::Cover) return release(PracticeServer::anyAction);  // he has left already
    former.watch();
    std::vector<std::string> unanswered;
    if (server.heldCount() > 0) {
        for (const Json::Value& action : server.requests(XC_ACTION_SERVICE).back()["data"])
            unanswered.push_back(action["name"].asString());
    }
    // The named holds are set before the general one is lifted. This way the login can be answered
    // while the answers to the former player's last request stay back until the next one is in.
    for (const std::string& action : unanswered) server.hold(action);
    server.release(PracticeServer::anyAction);

    note("another player logs in");
    ++_playerChanges;
    const std::string place = Sight::look().place;
    logInOn(servers[isKnown]);
    for (const std::string& action : unanswered) server.release(action);
    pass(1);
    check();
    for (const std::string& name : former.survivors()) fail(name + " outlives the player who was at " + place);
    for (const std::string& name : FormerPlayer::leftOvers())
        fail("The next player finds the " + name + " of the one who was at " + place);
    note("and he himself again");
    logInOn(servers[!isKnown]);
    // Two logins lie between the last tap and the next look, so its way would be learned wrongly.
    _lastWay.reset();
}
