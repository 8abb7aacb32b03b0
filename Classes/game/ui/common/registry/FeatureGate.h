#pragma once

// Whether a feature is switched on and the player has reached its level. He reads why not; the text takes the level.
bool isFeatureOpen(bool isOn, int openLevel, const char* tooEarly);
