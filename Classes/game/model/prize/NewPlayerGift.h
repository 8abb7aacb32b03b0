#pragma once

#include <string>

// What a new player has to visit for his gift. Empty when this channel has no address, or has it switched off.
std::string newPlayerGiftAddress();
