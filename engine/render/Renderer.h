#pragma once

#include "engine/base/Geometry.h"
#include "engine/render/ColorProduct.h"

#include <chrono>
#include <functional>
#include <memory>
#include <span>

namespace eng {

class Program;
class Texture;

// OpenGL's blending factors. Colours are premultiplied throughout.
struct Blend {
    unsigned source = 1, destination = 0x0303;  // GL_ONE, GL_ONE_MINUS_SRC_ALPHA

    bool operator==(const Blend&) const = default;
    static Blend normal() { return {}; }
    static Blend additive() { return {1, 1}; }
};

constexpr Color4B premultiplied(Color3B color, uint8_t opacity) {
    return {product(color.r, opacity), product(color.g, opacity), product(color.b, opacity), opacity};
}

struct Vertex {
    Vec2 position;  // world points
    Vec2 texture;   // 0..1, the first row of the image at 0
    Color4B color;  // premultiplied
};

struct Quad {
    Vertex bottomLeft, bottomRight, topLeft, topRight;
};

// Work of its own between what is drawn before and after it. A node keeps it as a member and hands it over every frame.
struct CustomCommand {
    std::function<void()> run;
};

// Collects a frame's drawing and does it in order. What follows one another with the same texture, program and blending is
// drawn together.
class Renderer {
public:
    Renderer();
    ~Renderer();

    // Things of a lower order are drawn first; equal ones in the order of adding. Nodes set it to their global order.
    void setOrder(int order);
    int getOrder() const;

    // Without a texture the colour alone is drawn; without a program the usual one.
    void addQuads(std::span<const Quad> quads, const Texture* texture, Program* program = nullptr, Blend blend = {});
    // Two vertices for each line.
    void addLines(std::span<const Vertex> vertices, float width = 1);
    void addCommand(const CustomCommand* command);

    // Draws what has been collected so far.
    void flush();

    // The scissor, in points of what is drawn into. Set it from a custom command, or after flush().
    bool isScissorOn() const;
    void setScissorOn(bool on);
    Rect getScissorBox() const;
    void setScissorBox(const Rect& box);

    // Used by the stage and by render targets: where drawing goes, and how large that is.
    void beginFrame(Size size);
    void endFrame();
    void pushTarget(unsigned framebuffer, Size size);
    void popTarget();

    // Of the last whole frame, for benchmarks and tests.
    struct Counts {
        int drawCalls = 0, quads = 0, textureUploads = 0;
        std::chrono::duration<double> waiting{};  // for pictures that were still being read
    };
    Counts getCounts() const;
    void countTextureUpload();
    void countWaiting(std::chrono::duration<double> time);

private:
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace eng
