/*
 * Draws a fixed number of textured quads with a single indexed call. The constructor uploads the
 * indices once, while drawFrame uploads all vertices anew and sets the state it needs. An OpenGL
 * context must be current before construction, and each frame needs four vertices for every quad
 * counted there.
 */
#pragma once

#include "engine/render/Program.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"

#include <GLES2/gl2.h>

#include <cstddef>
#include <vector>

// Quads of one texture, drawn with bare OpenGL ES from one vertex buffer in one call.
class BareQuads {
public:
    explicit BareQuads(int count) : _indexCount(count * 6) {
        std::vector<GLushort> indices;
        for (int i = 0; i < count; ++i) {
            // Two triangles share corners 1 and 2: quad 1 gives 4, 5, 6, 6, 5, 7. An index has 16
            // bits, so 16384 quads are the limit.
            for (int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<GLushort>(i * 4 + corner));
        }
        glGenBuffers(2, _buffers);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, sizeOf(indices), indices.data(), GL_STATIC_DRAW);
    }

    // The corners are four vertices for each quad.
    template <class Corners>
    void drawFrame(const eng::Texture* texture, const Corners& corners) {
        using eng::Vertex;
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glClear(GL_COLOR_BUFFER_BIT);
        // By columns, maps 800 by 480 points to the range -1 to 1: x = 800 gives 800 * 2 / 800 - 1
        // = 1.
        const float projection[] = {2 / 800.0f, 0, 0, 0, 0, 2 / 480.0f, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1};
        eng::Program::standard()->use(projection);
        glBindTexture(GL_TEXTURE_2D, texture->getName());
        glEnable(GL_BLEND);
        // Expects colours already multiplied by their alpha.
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
        glBufferData(GL_ARRAY_BUFFER, sizeOf(corners), corners.data(), GL_STREAM_DRAW);
        for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
        // While a vertex buffer is bound, OpenGL takes the pointer as an offset into it.
        auto at = [](size_t member) { return reinterpret_cast<const void*>(member); };
        glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, position)));
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
        glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, texture)));
        glDrawElements(GL_TRIANGLES, _indexCount, GL_UNSIGNED_SHORT, nullptr);
        glFlush();
    }

private:
    static GLsizeiptr sizeOf(const auto& list) { return static_cast<GLsizeiptr>(list.size() * sizeof list[0]); }

    int _indexCount;
    GLuint _buffers[2] = {};
};
