/*
 * Looks shaders up in the installed loader alone; the engine's own assets answer only while none
 * is installed.
 */
#include "assets/ShaderRuntime.h"

#include "engine/assets/AssetLibrary.h"
#include "kernel/Method.h"

DESCRIBE(IShaderLoader, ShaderRuntime)

Ref<eng::Shader> ShaderRuntime::Find(const std::string& name) {
  SCRIPTED_STATIC(ShaderRuntime, Find, name);
  return loader ? loader->Find(name) : eng::assets().find<eng::Shader>(name);
}
