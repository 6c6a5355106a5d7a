#include "assets/ShaderRuntime.h"

#include "engine/AssetLibrary.h"

DESCRIBE(IShaderLoader, ShaderRuntime)

Ref<eng::Shader> ShaderRuntime::Find(const std::string& name) {
  return loader ? loader->Find(name) : eng::assets().find<eng::Shader>(name);
}
