#pragma once
#include "engine/assets/assets.h"

// Finds shaders by name; none when there is no such shader.
class IShaderLoader : public Object {
 public:
  CLASS(IShaderLoader, Object);
  virtual Ref<eng::Shader> Find(const std::string& name) = 0;
};

// Where everything that draws gets its shaders from.
class ShaderRuntime : public Object {
 public:
  CLASS(ShaderRuntime, Object);
  STATIC_FIELD(Ref<IShaderLoader>, loader);  // of the game; none before it is installed
  STATIC_FIELD(bool, inGameRuntime);
  static Ref<eng::Shader> Find(const std::string& name);  // by that loader, else among the engine's own
};
