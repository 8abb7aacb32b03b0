#pragma once

namespace eng {

struct Image;

// The number of the present OpenGL context, or 0 without one; the stage sets it. Everything asks before it calls OpenGL, since
// pictures and programs are also made without a window.
inline unsigned graphicsContext = 0;
inline bool hasGraphics() { return graphicsContext != 0; }

// A name that OpenGL has given. It is 0 once the context is gone in which it was made, so that whoever needs it makes it anew:
// phones take the context away while the game is in the background.
class GraphicsName {
public:
    GraphicsName() = default;
    GraphicsName(unsigned name) : _name(name), _context(graphicsContext) {}
    operator unsigned() const { return _context == graphicsContext ? _name : 0; }

private:
    unsigned _name = 0, _context = 0;
};

// Switched off, a frame is drawn only when it is captured: for runs that nobody watches.
inline bool drawsEveryFrame = true;

// What has been drawn into the bound framebuffer.
Image readFramebuffer(int width, int height);

}  // namespace eng
