#pragma once
// All that a feature includes. It is precompiled.
#include "practice/kit/Call.h"
#include "practice/kit/CoolDowns.h"
#include "practice/kit/Data.h"
#include "practice/kit/Hooks.h"
#include "practice/kit/Player.h"
#include "practice/kit/World.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <optional>
#include <set>
