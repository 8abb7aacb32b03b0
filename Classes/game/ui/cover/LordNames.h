#pragma once

#include <string>

// For players who do not want to think of a name for their lord.
std::string randomLordName();
