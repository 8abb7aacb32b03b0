// Who may visit other players' farms and mines. Each check tells the player why he may not.
#pragma once

class XCAsObject;

bool checkStealingLevel(int neededLevel);
// Only he whose own farm has a plot that is sown or growing. Takes the data of PlantInitAction; those without plots say nothing.
bool checkOwnFarmIsSown(const XCAsObject* data);
// Likewise a mine that is being worked, by the data of InitPersonalMineAction.
bool checkOwnMineIsWorked(const XCAsObject* data);
