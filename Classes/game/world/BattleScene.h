#pragma once

// The battle scene, as its result panel knows it.
class BattleScene {
public:
    virtual ~BattleScene() = default;
    // Plays the same fight again, without asking the server.
    virtual void replayBattle() = 0;
    // Back to where the fight began. With showHow the map of the campaign advises the loser.
    virtual void exitBattle(bool showHow) = 0;
};
