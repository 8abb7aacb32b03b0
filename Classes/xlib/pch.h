// Precompiled for everything above the engine.
#pragma once

#include "engine/engine.h"
#include "engine/pch.h"

#include <json/value.h>
