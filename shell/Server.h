#pragma once

#include <string>

// The game server to play against in place of the configured ones.
void useServer(const std::string& url);
