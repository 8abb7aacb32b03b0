#pragma once

#include <functional>

namespace eng {

// Hands work from any thread to the main thread, which does it at its next frame, also while the game is paused.
void runOnMainThread(std::function<void()> work);

// Called by the frame loop. Work that is added meanwhile waits for the next call.
void runMainQueue();

}  // namespace eng
