#pragma once

#include "engine/base/Geometry.h"
#include "engine/render/Texture.h"

namespace eng {

class Node;

// A picture into which nodes are drawn. It starts fully transparent; its texture is upside down, so whoever shows it flips it.
// One of size 0 has no texture, and drawing into it does nothing.
class RenderTarget : public Ref {
public:
    ~RenderTarget() override;
    static RenderTarget* create(int width, int height) { return make<RenderTarget>(width, height); }
    bool init(int width, int height);

    // Draws the node with all below it, at once and placed as in a parent of the target's size. What was there stays.
    void draw(Node* node);
    // The same for several nodes or for drawing of one's own.
    void begin();
    void end();
    void clear(Color4F color = {0, 0, 0, 0});

    Texture* getTexture() const { return _texture; }
    Size getSize() const { return _size; }
    // Top row first.
    Image readImage();

private:
    // False without a window, and for one of size 0.
    bool prepare();

    Size _size;
    bool _begun = false;
    GraphicsName _framebuffer;
    RefPtr<Texture> _texture;
};

}  // namespace eng
