#pragma once

#include "engine/engine.h"

// Lets a notice on the map breathe: a glow behind all else in its layout, at the place of what holds the icon.
void addNoticeGlow(eng::Node* layout, const eng::Node* icon);
