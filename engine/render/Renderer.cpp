/*
 * Collects quads and commands in two arrays and turns them into few OpenGL calls. The arrays are
 * shared by a stack of targets, each owning the stretch that begins at its first batch and first
 * quad; flush() sorts, draws and cuts off the stretch of the topmost one. A frame runs from
 * beginFrame(), which leaves a single target, to endFrame(), which flushes and hands over the
 * counts. What OpenGL has been told is remembered between batches and forgotten after a command,
 * which may have changed it.
 */
#include "engine/render/Renderer.h"

#include "engine/render/Program.h"
#include "engine/render/Texture.h"

#include <GLES2/gl2.h>

#include <cstddef>

namespace eng {

namespace {

// As many as 16-bit indices can reach; more are drawn in several calls.
constexpr size_t quadsPerCall = 65536 / 4;

// Quads that are drawn together, or a command.
struct Batch {
    int order;
    // The place at the time of adding. It breaks ties of order, since std::sort may shuffle equal
    // elements.
    unsigned sequence;
    const CustomCommand* command;
    Program* program;
    GLuint texture;
    Blend blend;
    // A range in State::quads; sorting moves batches but not quads, so the range stays valid. Both
    // are 0 for a command.
    size_t first, count;

    bool drawsLike(const Batch& other) const {
        return !command && order == other.order && program == other.program && texture == other.texture && blend == other.blend;
    }
};

// Where drawing goes. What is collected for it stands behind that of the target below.
struct Target {
    GLuint framebuffer = 0;
    Size size;
    int order = 0;
    bool scissorOn = false;
    Rect scissorBox;
    size_t firstBatch = 0, firstQuad = 0;

    void bind() const {
        if (!hasGraphics()) return;
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glViewport(0, 0, static_cast<GLsizei>(size.width), static_cast<GLsizei>(size.height));
        applyScissor();
    }
    void applyScissor() const {
        if (!hasGraphics()) return;
        (scissorOn ? glEnable : glDisable)(GL_SCISSOR_TEST);
        if (!scissorOn) return;
        auto pixel = [](float point) { return static_cast<GLint>(std::lround(point)); };
        // The edges are rounded and not the width, so boxes that touch still touch in pixels: from
        // 10.4 to 20.6 gives left 10, right 21 and width 11. A negative width is an error in
        // OpenGL, hence the lower bound of 0.
        GLint left = pixel(scissorBox.getMinX()), bottom = pixel(scissorBox.getMinY());
        glScissor(left, bottom, std::max(0, pixel(scissorBox.getMaxX()) - left),
                  std::max(0, pixel(scissorBox.getMaxY()) - bottom));
    }
};

// Two triangles for each quad, sharing the edge between corners 1 and 2, in the order of Quad's
// members. Quad 1 gets 4, 5, 6, 6, 5, 7; the last one, 16383, ends at 65535, the greatest
// GLushort.
GLuint makeQuadIndices() {
    std::vector<GLushort> indices;
    indices.reserve(quadsPerCall * 6);
    for (size_t quad = 0; quad < quadsPerCall; ++quad) {
        for (size_t corner : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<GLushort>(quad * 4 + corner));
    }
    GLuint buffer = 0;
    glGenBuffers(1, &buffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(GLushort)), indices.data(),
                 GL_STATIC_DRAW);
    return buffer;
}

// Stands in where there is no picture, so that plain colours need no program of their own.
GLuint makeWhiteTexture() {
    const uint8_t white[] = {255, 255, 255, 255};
    GLuint texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, white);
    return texture;
}

}  // namespace

struct Renderer::State {
    std::vector<Quad> quads;
    std::vector<Batch> batches;
    // There is at least one target at any time, which target() relies on; popTarget() leaves the
    // lowest alone.
    std::vector<Target> targets{Target{}};
    Counts counting, last;

    GraphicsName vertexBuffer, indexBuffer, whiteTexture;
    // What OpenGL has been told, as far as it is known.
    bool prepared = false, uploaded = false;
    Program* program = nullptr;
    GLuint texture = 0;
    Blend blend;
    // The quad in the vertex buffer at which index 0 now points.
    size_t pointersAt = 0;

    Target& target() { return targets.back(); }

    bool needsSorting(size_t first, size_t end) const {
        for (size_t i = first + 1; i < end; ++i) {
            if (batches[i].order < batches[i - 1].order) return true;
        }
        return false;
    }

    // Sets up what all batches of a flush share. The three names are made together, so the vertex
    // buffer's reading as 0 in a new context stands for the others too. The uploaded range is the
    // whole stretch being flushed, so quads count from firstQuad afterwards.
    void prepare(size_t firstQuad, size_t endQuad) {
        if (!vertexBuffer) {
            GLuint name = 0;
            glGenBuffers(1, &name);
            vertexBuffer = name;
            indexBuffer = makeQuadIndices();
            whiteTexture = makeWhiteTexture();
        }
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        // A command that drew nothing through the renderer leaves this set, so the bindings are
        // renewed without sending the vertices again.
        if (!uploaded) {
            glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>((endQuad - firstQuad) * sizeof(Quad)), &quads[firstQuad],
                         GL_STREAM_DRAW);
        }
        for (GLuint attribute = 0; attribute < 3; ++attribute) glEnableVertexAttribArray(attribute);
        glActiveTexture(GL_TEXTURE0);
        glEnable(GL_BLEND);
        setPointers(0);
        // Makes setLook() set program, texture and blending anew, whatever was remembered.
        program = nullptr;
        prepared = uploaded = true;
    }

    // 16-bit indices reach no further than 65536 vertices, so for later quads the start of the
    // pointers moves instead. Offsets count from the beginning of the bound GL_ARRAY_BUFFER.
    // Colours are normalized, 255 becoming 1.0.
    void setPointers(size_t quad) {
        pointersAt = quad;
        auto place = [quad](size_t member) { return reinterpret_cast<const void*>(quad * sizeof(Quad) + member); };
        glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, position)));
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), place(offsetof(Vertex, color)));
        glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, texture)));
    }

    void setLook(const Batch& batch) {
        bool isFirst = !program;
        Program* wanted = batch.program ? batch.program : Program::standard();
        if (wanted != program) {
            const Size& size = target().size;
            // Column by column. Maps 0..width to -1..1: at width 800, x = 0 gives -1, 400 gives 0
            // and 800 gives 1. It is set with the program alone, which is enough because the
            // target's size stays the same during a flush.
            const float projection[16] = {2 / size.width, 0, 0, 0, 0, 2 / size.height, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1};
            if (!wanted->use(projection)) Program::standard()->use(projection);
            // The wanted one is remembered even when the standard one stands in, so the next batch
            // that wants it does not try again.
            program = wanted;
        }
        const GLuint picture = batch.texture ? batch.texture : GLuint{whiteTexture};
        if (isFirst || picture != texture) glBindTexture(GL_TEXTURE_2D, texture = picture);
        if (isFirst || batch.blend != blend) {
            blend = batch.blend;
            glBlendFunc(blend.source, blend.destination);
        }
    }

    // The first quad counts from the beginning of the vertex buffer.
    void draw(const Batch& batch, size_t first) {
        setLook(batch);
        for (size_t end = first + batch.count; first < end;) {
            // Calls begin at multiples of 16384. With first = 16380 and 10 quads, the first round
            // draws 4 from index position 16380 * 6, the second moves the pointers to quad 16384
            // and draws the other 6.
            size_t call = first / quadsPerCall * quadsPerCall;
            if (call != pointersAt) setPointers(call);
            size_t count = std::min(end, call + quadsPerCall) - first;
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count * 6), GL_UNSIGNED_SHORT,
                           reinterpret_cast<const void*>((first - call) * 6 * sizeof(GLushort)));
            first += count;
            ++counting.drawCalls;
        }
        counting.quads += static_cast<int>(batch.count);
    }
};

Renderer::Renderer() : _state(std::make_unique<State>()) {}
Renderer::~Renderer() = default;

void Renderer::setOrder(int order) { _state->target().order = order; }
int Renderer::getOrder() const { return _state->target().order; }

void Renderer::addQuads(std::span<const Quad> quads, const Texture* texture, Program* program, Blend blend) {
    // Quads whose texture has no name are dropped, not drawn in plain colour.
    if (quads.empty() || (texture && !texture->getName())) return;
    State& s = *_state;
    const Target& target = s.target();
    // The name is kept and not the object, which may be gone when the frame is drawn.
    Batch batch{target.order,
                static_cast<unsigned>(s.batches.size()),
                nullptr,
                program,
                texture ? texture->getName() : 0,
                blend,
                s.quads.size(),
                quads.size()};
    // The batch before may be extended only if it belongs to this target and is not already being
    // flushed; firstBatch marks both limits. Its quads are then the last in the array, so the new
    // ones continue its range.
    if (s.batches.size() > target.firstBatch && s.batches.back().drawsLike(batch)) {
        s.batches.back().count += quads.size();
    } else {
        s.batches.push_back(batch);
    }
    s.quads.insert(s.quads.end(), quads.begin(), quads.end());
}

// A line from (0, 0) to (10, 0) of width 2 has along = (1, 0) and side = (0, 1), which gives a
// quad from (-1, -1) to (11, 1). A line without length is skipped, since it would divide by zero,
// and so is an odd last vertex.
void Renderer::addLines(std::span<const Vertex> vertices, float width) {
    for (size_t i = 0; i + 1 < vertices.size(); i += 2) {
        const Vertex &from = vertices[i], &to = vertices[i + 1];
        float length = from.position.distance(to.position);
        if (length == 0) continue;
        // Half a width longer at both ends, so that corners close.
        Vec2 along = (to.position - from.position) * (width / 2 / length);
        Vec2 side{-along.y, along.x};
        Quad quad{from, to, from, to};
        quad.bottomLeft.position -= along + side;
        quad.bottomRight.position += along - side;
        quad.topLeft.position += side - along;
        quad.topRight.position += along + side;
        addQuads({&quad, 1}, nullptr);
    }
}

// The pointer is kept and not the command, so the command must live until the flush. It takes the
// present order and is sorted among the quads.
void Renderer::addCommand(const CustomCommand* command) {
    State& s = *_state;
    s.batches.push_back({s.target().order, static_cast<unsigned>(s.batches.size()), command, nullptr, 0, {}, 0, 0});
}

// Calls itself after each command, for what that command has added. A command that pushes a target
// must pop it before it returns, since the stretch is restored on the topmost target at the end.
// Without a context commands still run, while quads are dropped.
void Renderer::flush() {
    State& s = *_state;
    const size_t firstBatch = s.target().firstBatch, endBatch = s.batches.size();
    const size_t firstQuad = s.target().firstQuad, endQuad = s.quads.size();
    if (firstBatch == endBatch) return;
    if (s.needsSorting(firstBatch, endBatch)) {
        std::sort(s.batches.begin() + static_cast<ptrdiff_t>(firstBatch), s.batches.end(),
                  [](const Batch& a, const Batch& b) { return std::pair(a.order, a.sequence) < std::pair(b.order, b.sequence); });
    }
    // What a command draws is collected behind all this, and drawn as soon as it returns.
    s.target().firstBatch = endBatch;
    s.target().firstQuad = endQuad;
    s.prepared = s.uploaded = false;
    for (size_t i = firstBatch; i < endBatch; ++i) {
        // A copy, since a command may add batches and so move the array.
        const Batch batch = s.batches[i];
        if (batch.command) {
            if (batch.command->run) batch.command->run();
            flush();
            // The command may have changed OpenGL's state, so the next quads set it up again. If
            // the inner flush drew anything, it has also cleared uploaded, because the vertex
            // buffer now holds other quads.
            s.prepared = false;
        } else if (hasGraphics()) {
            if (!s.prepared) s.prepare(firstQuad, endQuad);
            s.draw(batch, batch.first - firstQuad);
        }
    }
    s.prepared = s.uploaded = false;
    // Cuts off this stretch alone; what the targets below have collected stays in front of it.
    s.batches.resize(firstBatch, Batch{});
    s.quads.resize(firstQuad);
    s.target().firstBatch = firstBatch;
    s.target().firstQuad = firstQuad;
}

bool Renderer::isScissorOn() const { return _state->target().scissorOn; }

void Renderer::setScissorOn(bool on) {
    _state->target().scissorOn = on;
    _state->target().applyScissor();
}

Rect Renderer::getScissorBox() const { return _state->target().scissorBox; }

void Renderer::setScissorBox(const Rect& box) {
    _state->target().scissorBox = box;
    _state->target().applyScissor();
}

void Renderer::beginFrame(Size size) {
    State& s = *_state;
    s.batches.clear();
    s.quads.clear();
    s.targets.assign(1, Target{});
    s.target().size = size;
    // Also switches off a scissor left over from before, which would otherwise limit the clearing
    // below.
    s.target().bind();
    if (!hasGraphics()) return;
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::endFrame() {
    flush();
    // Readers see the last finished frame, and what is counted after this belongs to the next.
    _state->last = std::exchange(_state->counting, Counts{});
}

// Does not flush: what the target below has collected waits until that one is on top again. The
// new target starts with order 0 and without a scissor.
void Renderer::pushTarget(unsigned framebuffer, Size size) {
    State& s = *_state;
    Target target;
    target.framebuffer = framebuffer;
    target.size = size;
    target.firstBatch = s.batches.size();
    target.firstQuad = s.quads.size();
    s.targets.push_back(target);
    target.bind();
}

void Renderer::popTarget() {
    if (_state->targets.size() == 1) return;
    // Must come before the pop, while this target's framebuffer is still bound and its stretch is
    // the topmost.
    flush();
    _state->targets.pop_back();
    _state->target().bind();
}

Renderer::Counts Renderer::getCounts() const { return _state->last; }
void Renderer::countTextureUpload() { ++_state->counting.textureUploads; }
void Renderer::countWaiting(std::chrono::duration<double> time) { _state->counting.waiting += time; }

}  // namespace eng
