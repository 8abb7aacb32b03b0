#pragma once

// Whether a feature is switched on and the player has reached its level. He reads why not; the text takes the level.
bool isFeatureOpen(bool isOn, int openLevel, const char* tooEarly);

// Leads to the player's own mines, if they are open to him by the server's settings, or from this level on.
void enterOwnMines();
void enterOwnMines(int openLevel);
