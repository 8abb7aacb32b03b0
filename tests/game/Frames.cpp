// To draw a frame in software takes longer than all else in it. The game's tests draw only those that they look at.
#include "engine/render/Graphics.h"

[[maybe_unused]] static const bool drawsEveryFrame = eng::drawsEveryFrame = false;
