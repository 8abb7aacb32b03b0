#pragma once

// Whether a feature of the home city is switched on and the player has reached its level. He reads why not; the text takes the
// level.
bool isFeatureOpen(bool isOn, int openLevel, const char* tooEarly);
