/*
 * Compiles and links a vertex and a fragment shader, then asks the driver which uniforms are
 * active and keeps their locations and types by name. Each set() looks its name up in that table
 * and writes to whatever program is current, so use() has to come first.
 */
#include "engine/window/Program.h"

#include "engine/window/gl.h"
#include "kernel/Error.h"

namespace eng {

// Answers what the compiler has to say.
static std::string attachShader(GLuint program, GLenum kind, std::string_view body) {
  const std::string source = "#version 300 es\nprecision highp float;\n" + std::string(body);
  const char* text = source.c_str();
  const GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  char log[512] = "";
  glGetShaderInfoLog(shader, sizeof log, nullptr, log);
  glAttachShader(program, shader);
  // This only marks the shader: while it is attached it lives on, and it goes with the program.
  glDeleteShader(shader);
  return log;
}

Program::Program(std::string_view vertex, std::string_view fragment) : id_(glCreateProgram()) {
  const std::string log = attachShader(id_, GL_VERTEX_SHADER, vertex) + attachShader(id_, GL_FRAGMENT_SHADER, fragment);
  glLinkProgram(id_);
  GLint linked = 0, count = 0;
  glGetProgramiv(id_, GL_LINK_STATUS, &linked);
  if (!linked) {
    char reason[512] = "";
    glGetProgramInfoLog(id_, sizeof reason, nullptr, reason);
    // No destructor runs when a constructor throws, so the program has to go here.
    glDeleteProgram(id_);
    throw Error("a shader can't be compiled: " + log + reason);
  }
  glGetProgramiv(id_, GL_ACTIVE_UNIFORMS, &count);
  for (GLint i = 0; i < count; i++) {
    char name[64];
    GLint size;
    GLenum type;
    glGetActiveUniform(id_, i, sizeof name, nullptr, &size, &type, name);
    // An array is listed once, with the name of its first element, such as bones[0].
    uniforms_[name] = {glGetUniformLocation(id_, name), type};
  }
}

Program::~Program() { glDeleteProgram(id_); }
void Program::use() const { glUseProgram(id_); }

int Program::placeOf(std::string_view name) const {
  auto found = uniforms_.find(name);
  // OpenGL silently ignores a value for location -1.
  return found == uniforms_.end() ? -1 : found->second.place;
}

void Program::set(std::string_view name, float value) { glUniform1f(placeOf(name), value); }
void Program::set(std::string_view name, Vec4 v) { glUniform4f(placeOf(name), v.x, v.y, v.z, v.w); }
void Program::set(std::string_view name, std::span<const Mat4> values) {
  glUniformMatrix4fv(placeOf(name), GLsizei(values.size()), GL_FALSE, &values[0].right.x);
}

}  // namespace eng
