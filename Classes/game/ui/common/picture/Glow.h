// The light behind a button or a figure that wants to be tapped.
#pragma once

#include "engine/engine.h"

// It swells and shrinks between two scales, and takes these seconds for each way.
struct Pulse {
    float large = 0.6f, small = 0.4f, seconds = 0.5f;
};

// Behind the middle of the host, which keeps one glow under this tag however often it is asked. Null without host or picture.
eng::Node* showGlow(eng::Node* host, int tag, bool isLit, const Pulse& pulse = {});
