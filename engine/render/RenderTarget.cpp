/*
 * Lets nodes be drawn into a texture through a framebuffer that is made when first needed, and
 * made again when the context has changed. begin() and end() push and pop the target on the
 * stage's renderer, which collects the drawing and flushes it on the pop. The other operations
 * open the target themselves if it is not open yet, and leave it as they found it.
 */
#include "engine/render/RenderTarget.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Node.h"
#include "engine/scene/Stage.h"

#include <GLES2/gl2.h>

namespace eng {

RenderTarget::~RenderTarget() {
    if (const GLuint name = _framebuffer) glDeleteFramebuffers(1, &name);
}

bool RenderTarget::init(int width, int height) {
    if (width <= 0 || height <= 0) return true;
    _size = {static_cast<float>(width), static_cast<float>(height)};
    // A new picture is transparent: all its pixels are 0.
    _texture = Texture::create(Image{width, height, std::vector<uint8_t>(static_cast<size_t>(width) * height * 4)});
    return true;
}

bool RenderTarget::prepare() {
    if (_framebuffer || !_texture || !hasGraphics()) return _framebuffer;
    GLuint name = 0;
    glGenFramebuffers(1, &name);
    _framebuffer = name;
    Renderer& renderer = Stage::get().getRenderer();
    // Pushing binds the new framebuffer, which the next call works on; popping binds the former
    // one again. Nothing is collected in between, so nothing is drawn.
    renderer.pushTarget(name, _size);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _texture->getName(), 0);
    renderer.popTarget();
    return true;
}

// Between begin() and end() the node's quads wait for the next flush; otherwise the end() below
// draws them before this returns.
void RenderTarget::draw(Node* node) {
    if (!node || !prepare()) return;
    RefPtr<Node> kept(node);
    bool wasBegun = _begun;
    if (!wasBegun) begin();
    node->visit(Stage::get().getRenderer(), Transform{});
    if (!wasBegun) end();
}

void RenderTarget::begin() {
    // Calls are not counted: a second begin() does nothing, and the first end() closes the target.
    if (_begun || !prepare()) return;
    _begun = true;
    Stage::get().getRenderer().pushTarget(_framebuffer, _size);
}

void RenderTarget::end() {
    if (!_begun) return;
    _begun = false;
    Stage::get().getRenderer().popTarget();
}

void RenderTarget::clear(Color4F color) {
    if (!prepare()) return;
    bool wasBegun = _begun;
    if (!wasBegun) begin();
    // What was collected earlier has to be drawn before the clearing, or it would appear on top of
    // the cleared picture.
    Stage::get().getRenderer().flush();
    // Premultiplied like everything else: white at alpha 0.5 is cleared to 0.5 in all four
    // channels.
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
    if (!wasBegun) end();
}

Image RenderTarget::readImage() {
    if (!prepare()) return {};
    bool wasBegun = _begun;
    if (!wasBegun) begin();
    Stage::get().getRenderer().flush();
    Image image = readFramebuffer(static_cast<int>(_size.width), static_cast<int>(_size.height));
    if (!wasBegun) end();
    return image;
}

}  // namespace eng
