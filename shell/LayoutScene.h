#pragma once

#include "engine/engine.h"

// Shows one layout on a grey ground, for whoever writes it. Null when there is no such layout.
Scene* createLayoutScene(const std::string& name);
