#pragma once
#include "engine/window/Gpu.h"
#include "engine/window/shaders.h"
#include "engine/world/Material.h"

namespace eng {

inline constexpr size_t kMostBones = 32;

// Turns the rows of shaders.cpp into programs, and hands them the values of materials.
class Shading {
 public:
  explicit Shading(Gpu& gpu);

  static const ShaderRow* rowOf(std::string_view name, ShaderRow::Kind kind);  // none when there is none
  Program& use(const ShaderRow& row);                                          // compiled when it is first needed
  // Each value comes from the first of these that has it; any may be none.
  void setValues(Program& program, const ShaderValues* first, const ShaderValues* second);

 private:
  Gpu& gpu_;
  const Ref<Texture> white_ = Texture::create(1, 1);
  std::map<const ShaderRow*, std::unique_ptr<Program>> programs_;
};

}  // namespace eng
