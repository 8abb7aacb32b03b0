// Precompiled for every source file: what nearly all of them use and what rarely changes.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Containers.h"
#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
