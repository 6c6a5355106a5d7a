#pragma once
#include <variant>

#include "engine/assets/Texture.h"
#include "kernel/OrderedMap.h"

namespace eng {

// The program that paints a surface. Only its name is known here: the window has a few lines for those that it draws.
class Shader : public Asset {
  CLASS(Shader, Asset);
  FIELD(0, int32_t, mostDetail, INT32_MAX);

  bool supported() const;
};
Ref<Shader> shader(const std::string& name);  // made when it is first asked for
// The window names those that it draws. "*" stands for all, in tests that read the record of draws.
void supportShader(const std::string& name);

// What is handed to a shader, by name. A missing value reads as zero or none; colours and vectors read as one another.
class ShaderValues {
 public:
  using Item = std::variant<float, Vec4, Mat4, Ref<Texture>>;
  void set(std::string_view name, float number) { store(name, number); }
  void set(std::string_view name, Vec4 vector) { store(name, vector); }
  void set(std::string_view name, Color c) { store(name, Vec4(c.r, c.g, c.b, c.a)); }
  void set(std::string_view name, const Mat4& matrix) { store(name, matrix); }
  void set(std::string_view name, Ref<Texture> texture) { store(name, std::move(texture)); }

  bool has(std::string_view name) const { return items_.has(name); }
  float number(std::string_view name) const { return read<float>(name); }
  Vec4 vector(std::string_view name) const { return read<Vec4>(name); }
  Color color(std::string_view name) const;
  Mat4 matrix(std::string_view name) const { return read<Mat4>(name); }
  Ref<Texture> texture(std::string_view name) const { return read<Ref<Texture>>(name); }
  const OrderedMap<std::string, Item>& items() const { return items_; }

  // How a texture lies on the surface: its offset, and its scale as the size.
  Rect tiling(std::string_view texture) const;
  void tiling(std::string_view texture, Rect place);

  bool keyword(std::string_view word) const { return keywords_.has(word); }
  void keyword(std::string_view word, bool on);

 private:
  void store(std::string_view name, Item item);
  template<class T> T read(std::string_view name) const {
    const T* value = std::get_if<T>(items_.tryGet(name));
    return value ? *value : T();
  }
  OrderedMap<std::string, Item> items_;
  OrderedSet<std::string> keywords_;
};
ShaderValues& globalShaderValues();  // what every shader sees

// Scripts name a value by a number, too: the same name always has the same one.
int32_t shaderValueNumber(const std::string& name);
const std::string& shaderValueName(int32_t number);  // an unknown number throws

// A shader with its values. "_Color" tints the surface and "_MainTex" covers it. Templates may name a plain one by its
// colour: shared=#6a9a4a. Its file has one line each below "material 1":
//   shader "Unlit/Glow"
//   queue 3000
//   keyword EMISSIVE_FLOW_ON
//   _Color color=ff8000cc     or number=0.5, vector=1,2,3,4, texture=NAME
class Material : public Asset, public ShaderValues {
  CLASS(Material, Asset);
  static constexpr int32_t kSolid = 2000, kSeeThrough = 3000;
  static Ref<Material> of(Ref<Shader> shader);
  static Ref<Material> plain(Color color);           // see-through when the colour is
  static Ref<Material> read(std::string_view text);  // damage throws

  FIELD(0, Ref<Shader>, shader);
  FIELD(0, int32_t, queue, kSolid);  // higher ones draw later; from kSeeThrough on they blend with what is behind
};

}  // namespace eng
