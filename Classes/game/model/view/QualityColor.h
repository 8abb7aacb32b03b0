#pragma once

#include "engine/base/Geometry.h"

#include <string>

// The colour in which heroes and equipment of this quality ("紫") are written; white for an unknown one.
eng::Color3B qualityColor(const std::string& quality);
