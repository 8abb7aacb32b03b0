#pragma once

#include "engine/base/Ref.h"

#include <string>
#include <unordered_map>

namespace eng {

// A shader program. Attributes are a_position (world points), a_color (premultiplied) and a_texCoord, at the locations 0, 1 and
// 2; the uniform u_projection takes world points to the screen, and u_texture is the picture.
class Program : public Ref {
public:
    ~Program() override;
    // Null, with the compiler's message, when it does not build. Without a window it builds when first used.
    static Program* create(const std::string& vertexSource, const std::string& fragmentSource) {
        return make<Program>(vertexSource, fragmentSource);
    }
    bool init(const std::string& vertexSource, const std::string& fragmentSource);

    void setUniform(const std::string& name, float value);
    void setUniform(const std::string& name, float x, float y, float z, float w);

    // For the renderer.
    unsigned getName() const { return _name; }
    void use(const float projection[16]);

    // What everything is drawn with that has no program of its own.
    static Program* standard();
    static const std::string& standardVertexSource();

private:
    bool build();
    int location(const std::string& name);

    std::string _vertexSource, _fragmentSource;
    unsigned _name = 0;
    bool _broken = false;
    std::unordered_map<std::string, int> _locations;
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
