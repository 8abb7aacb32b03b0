#pragma once

#include "game/scene/legion/XJTBattleGroup.h"
#include "xlib/node/XLNode.h"

#include <array>

class XNodeJTWaitTime;
class XSceneJT;

// One lane of a city's battle, whose number is its tag. It plays its fights one after the other with small figures on the map,
// and lets a fight wait while one of its two lords is fighting in another lane.
class XJTBattlePlayer : public XLNode {
    XL_CLASS(XJTBattlePlayer, XLNode)
    using XLNode::init;
    // Each fight is the Base64 text of its process.
    bool init(XNodeJTWaitTime* battle, std::vector<std::string> playList);

    void startNextBattle();
    // Holds the next command or fight; what is under way comes to its end.
    void pauseBattle() { _isPaused = true; }
    void resumeBattle();
    // Stops at once, clears the field, and stands before the first fight again.
    void reset();
    bool getPlayOver() const { return _state == State::Over; }

    // --- For its groups
    void playNextCommandJT();
    XSceneJT* getMap() const;
    // From where the grid of a side is measured.
    Vec2 getOrginPoint(bool isLeft) const;

private:
    enum class State { Resting, Waiting, Fighting, Over };
    using Step = void (XJTBattlePlayer::*)();

    // True when it has to wait for the end of the pause.
    bool hold(Step step);
    void takeAfter(float seconds, Step step);

    void setupBattleGroup();
    void removeGroups();
    XJTBattleGroup* getGroup(int id) const;
    bool sharesLordWith(const XJTBattlePlayer* other) const;
    void startBattle();
    // True when something is shown, at whose end the next command follows.
    bool playCommand(const XCAsObject* command);
    void endBattle();
    void reportFight();

    XNodeJTWaitTime* _battle = nullptr;  // its parent
    std::vector<std::string> _playList;
    size_t _nextFight = 0;
    State _state = State::Resting;
    bool _isPaused = false;
    bool _isLordElsewhere = false;  // one of its two has begun a fight in another lane since
    Step _heldStep = nullptr;

    // The present fight, and its two sides in the order of the process.
    RefPtr<XCAsObject> _process;
    int _commandIndex = 0;
    std::array<std::string, 2> _names;
    std::array<std::vector<RefPtr<XJTBattleGroup>>, 2> _groups;
};
