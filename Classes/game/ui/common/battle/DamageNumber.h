// The number that rises over a troop whose soldiers change. A value is as the server sends it: a loss, negative for a gain, and
// from criticalThreshold() on a critical hit.
#pragma once

#include "engine/engine.h"

// Shows it above this point of the field, once so many hits have fallen. Gives the soldiers lost; 0 shows nothing.
int popDamageNumber(eng::Node* field, eng::Vec2 troop, int value, int hits = 0);
