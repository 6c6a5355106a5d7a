#pragma once
#include <GLES3/gl3.h>

#include <GLES2/gl2ext.h>  // it needs the types of the other

namespace eng {

inline void switchGl(GLenum feature, bool on) { on ? glEnable(feature) : glDisable(feature); }

// A smoothed texture of red, green, blue and alpha, which stays bound. Without pixels its content is unknown.
inline GLuint makeGlTexture(int width, int height, const void* pixels) {
  GLuint id = 0;
  glGenTextures(1, &id);
  glBindTexture(GL_TEXTURE_2D, id);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return id;
}

}  // namespace eng
