#pragma once
#include <map>
#include <string>

#include "kernel/maths.h"

namespace eng {

// A compiled pair of shaders. Values are set by name while it is in use; names that it doesn't know are ignored.
class Program {
 public:
  Program(std::string_view vertex, std::string_view fragment);  // throws with the driver's words
  Program(const Program&) = delete;
  ~Program();

  void use() const;
  void set(std::string_view name, float value);
  void set(std::string_view name, Vec4 value);
  void set(std::string_view name, Color value) { set(name, Vec4(value.r, value.g, value.b, value.a)); }
  void set(std::string_view name, const Mat4& value) { set(name, std::span(&value, 1)); }
  void set(std::string_view name, std::span<const Mat4> values);

  struct Uniform {
    int place;
    uint32_t type;
  };
  const std::map<std::string, Uniform, std::less<>>& uniforms() const { return uniforms_; }

 private:
  int placeOf(std::string_view name) const;
  uint32_t id_;
  std::map<std::string, Uniform, std::less<>> uniforms_;
};

}  // namespace eng
