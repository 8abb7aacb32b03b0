// What the buttons share that lead to the roulettes and the boxes.
#pragma once

class XCAsObject;

namespace RouletteEntry {

// The state in the answer to "InitOpenRouletteAction". Null, with a word to the player, when nothing is open.
const XCAsObject* openState(const XCAsObject* answer);
// The tab that the server would have opened, from 1.
int proposedTab(const XCAsObject& state);
// Shows the stored state on this tab, from 0. False, with the same word, for a tab below that.
bool open(int tab);

}  // namespace RouletteEntry
