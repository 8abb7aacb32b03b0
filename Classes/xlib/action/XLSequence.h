#pragma once

#include "engine/action/Actions.h"

// One after the other, and all at once.
using XLSequence = eng::Sequence;
using XLSpawn = eng::Parallel;
