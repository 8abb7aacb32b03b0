#pragma once

#include <functional>

// Calls back after these seconds, whatever window or map the player has left meanwhile; but not when he has left the game:
//
//     callLater(2, [text] { XWq3PopUpLabel::showReward(text); });
void callLater(float seconds, std::function<void()> call);
