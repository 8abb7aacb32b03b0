// What the windows of masters and apprentices have in common. A notice with the sound of a reward is XWq3PopUpLabel::showReward.
#pragma once

#include "game/model/apprentice/XCGShiTuDefinition.h"
#include "xlib/widget/XLLabelTTF.h"

#include <initializer_list>

const XCGShiTuDefinition* sectDefinition();
// Beyond what a peaceful parting costs.
int fameLostByForce();
// The profile's "isInShiTu" while the player has a partner.
inline constexpr int pairedStanding = 2;

// --- A button for the rules glows until they have been read once on this device. The key is one of XGameConfig's.
void glowUntilRulesAreRead(Node* button, const char* key);
void markRulesRead(Node* button, const char* key);
std::string joinLines(std::initializer_list<std::string> lines);

// --- Labels
// Red below 0, and green otherwise.
Color3B fameColor(int fame);
void showFame(XLLabelTTF* label, int fame);
// Whether the player's master or apprentice is in the game.
void showPartnerOnline(XLLabelTTF* label);

// How an apprentice rates his master, and what the master gets for it. What the definition lacks is 0.
struct Evaluation {
    int grade = 0, fame = 0, gold = 0;

    static Evaluation read(std::string_view text);
    static Evaluation best();
    static Evaluation worst();
};
