// Taps every button, tab, row and figure that it can reach, in every window and scene that this opens. What there is to tap, it
// reads from the stage. It fails, with the taps that led there, on a sanitizer's report, on an overlay that stays, on a screen
// without a way out, on a report of the practice server and, in calm weather, on a label that tells another value of the player
// than the server holds.
//
// The game is walked in tours (Tours.cpp), each a test of its own: ./test '*Walk*/Heroes' runs one, calm, in trouble, and with the
// largest figures that the server could tell, none of which may be cut off or lie over another text.
//
//     WQ3_WALK_FROM=buttonHeroClicked   only what lies behind the first taps that have this in their names: a handler, a caption,
//                                       a building or the class of a figure. A tour without such a first tap ends at once.
//     WQ3_WALK_SEED=7                   another order; the same seed gives the same walk
//     WQ3_WALK_STEPS=500                ends earlier or later than after 500 steps, or 100 in trouble
//     WQ3_WALK_TOUCHES=50               in trouble, so many more touches of two fingers at random on each screen that it comes
//                                       to, while answers are refused, damaged and late; at times another player logs in then.
//                                       For long runs: WQ3_WALK_TOUCHES=50 WQ3_WALK_STEPS=1000 ./test '*Walk*InTrouble*'
//     WQ3_WALK_LIST=1                   lists the screens that it has met; with 2 every tap too
//     WQ3_PICTURES=1                    saves each of them in build/pictures/walk/TEST/
//     WQ3_STAGE=1024x768                plays on a screen of that size, with pictures in build/pictures/1024x768/
#pragma once

#include "tests/game/CityFixture.h"
#include "tests/game/walk/Routes.h"
#include "tests/game/walk/Sight.h"
#include "tests/game/walk/Tours.h"
#include "xlib/layout/XLXUIReader.h"

#include <random>

class Walk : public ClientTest, XLXUIReaderBinderProtocol {
protected:
    void SetUp() override;
    void TearDown() override;

    // Over all that lies behind the present scene. With trouble, each control that sends something first meets a refused, a
    // damaged and a late answer, and a second finger comes between.
    enum class Weather { Calm, Trouble };
    void walk(Weather weather);
    // The same from the city, within the tour's area.
    void walk(const Tour& tour, Weather weather);
    // Unless the settings have cut the walk short.
    void expectMet(const Tour::Names& screens) const;

    // A number below this one, by the seed.
    size_t below(size_t count) { return _dice() % count; }
    // Adds to the path that a failure tells.
    void note(const std::string& step);
    // Settles, and fails on a report or an overlay that stays. False when the game is locked.
    bool check();
    // Two fingers, each of which comes down, moves and is lifted whenever it likes.
    void touchAtRandom(int touches);
    // Tells it with the steps that led there, and goes on, so that one run tells all.
    void fail(const std::string& what);
    // Every calm tap, drag and text goes through here.
    virtual void handle(const Control& control, Vec2 point);

    // The server tells the largest amounts, and each screen must show its figures whole.
    void showLargestFigures();

    std::string firstTap;    // only what lies behind it
    bool goesTwice = false;  // each way to another screen

private:
    enum class Trouble { None, Refused, Broken, Damaged, Late, Fingers };

    Sight arrive();
    bool isOfStatusMenu(const Control& control) const;
    void keepToTour(Sight& sight);
    bool unfoldMenus(const Sight& sight);
    bool tryNew(const Sight& sight);
    bool goToWork(const Sight& sight);
    bool use(const Sight& sight, const Control& control);
    bool isToBeGoneAgain(const Sight& sight, const Control& control);
    bool sendsSomething();
    bool tapInTrouble(Trouble trouble, Vec2 point, const Sight& sight);
    void tapWithTwoFingers(Vec2 point, const Sight& sight);
    void spoilNextAnswer(Trouble trouble);
    // Where a touch does something, mostly.
    Vec2 somewhere(const Sight& sight);
    void storm(int touches);
    void changePlayers();
    void logInOn(const char* server);
    bool leave(const Sight& sight, int depth = 0);
    bool isHome(const Sight& sight) const;
    void enter();
    void useChannelOfTour(bool doesSo);
    void startAgain();
    void refill();
    // Passes every binding on, and remembers it.
    void bindUserProfileAttToNode(const std::string& attribute, Node* node) override;
    void compareLabelsWithServer();
    void checkFigures(const Sight& sight);

    std::mt19937 _dice;
    Routes _routes;
    const Tour* _tour = nullptr;
    std::set<std::string> _controlsOfCity;
    bool _showsLargestFigures = false;
    bool _isEnding = false;                                     // only the tour's last taps are left
    std::map<std::string, std::vector<Trouble>> _troublesLeft;  // by control, the next one last
    std::map<std::string, int> _timesSent;
    std::set<std::string> _waysGone;
    std::map<std::string, bool> _switches;
    std::optional<std::pair<std::string, std::string>> _lastWay;  // the place and the control that have led here
    std::set<std::string> _failures;
    std::vector<std::pair<std::string, WeakPtr<Label>>> _boundLabels;  // by the attribute of the player
    Weather _weather = Weather::Calm;
    std::string _homePlace;
    int _home = 0, _steps = 0, _stepsToWork = 0, _touches = 0, _playerChanges = 0;
};
