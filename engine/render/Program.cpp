/*
 * Builds OpenGL shader programs from source and makes them current for drawing. The sources are
 * kept, so use() can build when there was no context at init(), or when the context has changed
 * and the name reads as 0. A failed link is remembered and not tried again. The standard program
 * and the cache of named ones are made on first demand and not destroyed.
 */
#include "engine/render/Program.h"

#include <GLES2/gl2.h>
#include <SDL_log.h>

namespace eng {

static const std::string standardVertex = R"(
attribute vec2 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform mat4 u_projection;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
void main() {
    gl_Position = u_projection * vec4(a_position, 0.0, 1.0);
    v_color = a_color;
    v_texCoord = a_texCoord;
}
)";

// Both factors are premultiplied, so their product is too; a white texture leaves v_color as it
// is.
static const std::string standardFragment = R"(
precision mediump float;
uniform sampler2D u_texture;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
void main() {
    gl_FragColor = v_color * texture2D(u_texture, v_texCoord);
}
)";

static std::string logOf(GLuint name, decltype(&glGetShaderInfoLog) read) {
    char text[1024] = "";
    read(name, sizeof text, nullptr, text);
    return text;
}

// Gives the shader's name even when compiling failed: linking then fails as well, and build()
// deals with it there.
static GLuint compile(GLenum kind, const std::string& source) {
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) SDL_Log("A shader does not compile: %s", logOf(shader, glGetShaderInfoLog).c_str());
    return shader;
}

Program::~Program() {
    // In another context than its own the name reads as 0, so nothing that belongs to the new
    // context is deleted by mistake.
    if (_name) glDeleteProgram(_name);
}

bool Program::init(const std::string& vertexSource, const std::string& fragmentSource) {
    _vertexSource = vertexSource;
    _fragmentSource = fragmentSource;
    return !hasGraphics() || build();
}

bool Program::build() {
    _name = glCreateProgram();
    for (GLuint shader : {compile(GL_VERTEX_SHADER, _vertexSource), compile(GL_FRAGMENT_SHADER, _fragmentSource)}) {
        glAttachShader(_name, shader);
        glDeleteShader(shader);  // it lives as long as the program
    }
    const char* attributes[] = {"a_position", "a_color", "a_texCoord"};
    // Locations take effect when the program is linked, so they are bound before that. The
    // renderer sets its vertex pointers by these numbers.
    for (GLuint i = 0; i < 3; ++i) glBindAttribLocation(_name, i, attributes[i]);
    glLinkProgram(_name);
    GLint linked = 0;
    glGetProgramiv(_name, GL_LINK_STATUS, &linked);
    if (!linked) {
        SDL_Log("A shader program does not link: %s", logOf(_name, glGetProgramInfoLog).c_str());
        glDeleteProgram(_name);
        _name = 0;
        _broken = true;
        return false;
    }
    _projection = glGetUniformLocation(_name, "u_projection");
    // glUniform1i writes to the program in use, so this one must be made current first. Unit 0 is
    // the one the renderer activates.
    glUseProgram(_name);
    glUniform1i(glGetUniformLocation(_name, "u_texture"), 0);
    return true;
}

bool Program::use(const float projection[16]) {
    if (_broken || (!_name && !build())) return false;
    glUseProgram(_name);
    glUniformMatrix4fv(_projection, 1, GL_FALSE, projection);
    return true;
}

Program* Program::standard() {
    static auto* program = [] {
        auto* made = new Program;
        made->init(standardVertex, standardFragment);
        return made;
    }();
    return program;
}

const std::string& Program::standardVertexSource() { return standardVertex; }

ProgramCache& ProgramCache::get() {
    static auto* cache = new ProgramCache;
    return *cache;
}

// Null for an unknown name. The cache keeps its own reference, so the caller gets a borrowed
// pointer.
Program* ProgramCache::find(const std::string& name) const {
    auto known = _programs.find(name);
    return known == _programs.end() ? nullptr : known->second.get();
}

void ProgramCache::add(Program* program, const std::string& name) { _programs[name] = program; }

}  // namespace eng
