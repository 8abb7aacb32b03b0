#pragma once

#include "engine/render/Texture.h"

namespace eng {

// Whether there is an OpenGL context; the stage says so. Everything asks before it calls OpenGL, since pictures and programs
// are also made without a window.
inline bool hasGraphics = false;

// Switched off, a frame is drawn only when it is captured: for runs that nobody watches.
inline bool drawsEveryFrame = true;

// What has been drawn into the bound framebuffer.
Image readFramebuffer(int width, int height);

}  // namespace eng
