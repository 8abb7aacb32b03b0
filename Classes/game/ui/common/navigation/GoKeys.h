// Tasks, activities and the helper's rows say by a key where their button leads: mostly the name of the action that is sent
// there.
#pragma once

#include <string_view>

// The button leads nowhere, and its window stays open.
inline constexpr std::string_view noGoKey = "noname";

// Each window knows some of the keys.
enum class GoFrom { Vitality = 1, Activity = 2, MainTask = 4, Helper = 8 };

// Opens the feature, or says why it is locked. A key that this window does not know does nothing. No window is closed.
void followGoKey(std::string_view key, GoFrom window);
