#pragma once

#include "engine/base/Ref.h"
#include "engine/render/Graphics.h"

#include <string>
#include <unordered_map>

namespace eng {

// A shader program. Attributes are a_position (world points), a_color (premultiplied) and a_texCoord, at the locations 0, 1 and
// 2; the uniform u_projection takes world points to the screen, and u_texture is the picture. The standard vertex stage hands
// v_color and v_texCoord on to the fragment stage.
class Program : public Ref {
public:
    ~Program() override;
    // Null, with the compiler's message, when it does not build. Without a window it builds when first used.
    static Program* create(const std::string& vertexSource, const std::string& fragmentSource) {
        return make<Program>(vertexSource, fragmentSource);
    }
    bool init(const std::string& vertexSource, const std::string& fragmentSource);

    // For the renderer. False when the program does not build.
    bool use(const float projection[16]);

    // What everything is drawn with that has no program of its own.
    static Program* standard();
    static const std::string& standardVertexSource();

private:
    bool build();

    std::string _vertexSource, _fragmentSource;
    GraphicsName _name;
    int _projection = -1;
    bool _broken = false;
};

class ProgramCache {
public:
    static ProgramCache& get();
    Program* find(const std::string& name) const;
    void add(Program* program, const std::string& name);

private:
    std::unordered_map<std::string, RefPtr<Program>> _programs;
};

}  // namespace eng
