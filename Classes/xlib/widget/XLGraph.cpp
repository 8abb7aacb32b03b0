/*
 * Makes sprites from a texture or a part of it, which can be drawn in grey and carry a caption.
 * The factories that take a path get their texture from the cache, and those with a picture end in
 * one helper that calls initWithTexture; there the grey kind sets its program. A change of the
 * texture rectangle also moves the caption.
 */
#include "xlib/widget/XLGraph.h"

#include "xlib/node/XLNodeUtil.h"

XL_REGISTER(XLGraph)

static Program* grayProgram() {
    constexpr const char* name = "XLLibShaderPosition_uColorGray";
    // Compiled once and shared by its name. A program that failed is not stored, so the next call
    // tries again.
    if (Program* program = ProgramCache::get().find(name)) return program;
    // The three weights add up to 1, so white stays white, and the alpha is kept.
    Program* program = Program::create(Program::standardVertexSource(), R"(
        precision mediump float;
        varying vec4 v_color;
        varying vec2 v_texCoord;
        uniform sampler2D u_texture;
        void main() {
            vec4 color = texture2D(u_texture, v_texCoord) * v_color;
            gl_FragColor = vec4(vec3(dot(color.rgb, vec3(0.2126, 0.7152, 0.0722))), color.a);
        })");
    if (program) ProgramCache::get().add(program, name);
    return program;
}

template <class Graph>
static Graph* fromTexture(Texture* texture, const Rect& rect) {
    // The call goes through the type asked for, so a grey graph runs its own override.
    return makeWith<Graph>([](Graph* graph, Texture* texture, const Rect& rect) { return graph->initWithTexture(texture, rect); },
                           texture, rect);
}

XLGraph* XLGraph::createWithTexture(Texture* texture, const Rect& rect) { return fromTexture<XLGraph>(texture, rect); }

XLGraph* XLGraph::createWithTexture(Texture* texture) {
    // The size is asked of the texture itself, so a missing one must be caught before.
    return texture ? createWithTexture(texture, Rect({}, texture->getContentSize())) : nullptr;
}

XLGraph* XLGraph::create(const std::string& path) { return createWithTexture(TextureCache::get().addFile(path)); }

XLGraph* XLGraph::create(const std::string& path, const Rect& rect) {
    return createWithTexture(TextureCache::get().addFile(path), rect);
}

void XLGraph::setGrayProgram() { setProgram(grayProgram()); }

void XLGraph::setNormalProgram() { setProgram(nullptr); }

void XLGraph::setIsFixArtifacts(bool fix) {
    if (fix == _fixArtifacts) return;
    _fixArtifacts = fix;
    // The flag acts only where coordinates are set, so the present rectangle is sent through once
    // more.
    setTextureCoords(getTextureRect());
}

void XLGraph::scaleToSize(const Size& size, bool keepRatio) { XLNodeUtil::scaleToSize(this, size, keepRatio); }

void XLGraph::setTextureRect(const Rect& rect) {
    Sprite::setTextureRect(rect);
    centreCaption();
}

void XLGraph::setTextureCoords(const Rect& rect) {
    // A side of one pixel or less would have nothing left. Otherwise 64 by 32 at 10, 20 becomes 63
    // by 31 at 10.5, 20.5.
    if (!_fixArtifacts || rect.size.width <= 1 || rect.size.height <= 1) return Sprite::setTextureCoords(rect);
    Sprite::setTextureCoords({rect.origin.x + 0.5f, rect.origin.y + 0.5f, rect.size.width - 1, rect.size.height - 1});
}

XLGrayGraph* XLGrayGraph::createWithTexture(Texture* texture, const Rect& rect) {
    return fromTexture<XLGrayGraph>(texture, rect);
}

XLGrayGraph* XLGrayGraph::createWithTexture(Texture* texture) {
    return texture ? createWithTexture(texture, Rect({}, texture->getContentSize())) : nullptr;
}

XLGrayGraph* XLGrayGraph::create(const std::string& path) { return createWithTexture(TextureCache::get().addFile(path)); }

XLGrayGraph* XLGrayGraph::create(const std::string& path, const Rect& rect) {
    return createWithTexture(TextureCache::get().addFile(path), rect);
}

bool XLGrayGraph::initWithTexture(Texture* texture, const Rect& rect) {
    if (!XLGraph::initWithTexture(texture, rect)) return false;
    setGrayProgram();
    return true;
}
