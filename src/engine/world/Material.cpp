/*
 * Keeps shaders, materials and the values handed to them. One shared record holds the shaders by
 * name, the names that the window supports, the global values and the numbering of value names. A
 * material is built in code by of() or plain(), or from text by read(), which sorts each line into
 * shader, queue, keyword or a typed value.
 */
#include "engine/world/Material.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Engine.h"
#include "engine/templates/fieldText.h"
#include "engine/templates/wordLines.h"
#include "kernel/formats/failAt.h"
#include "kernel/numbers.h"

DESCRIBE(eng::Shader, eng::Material)

namespace eng {

namespace {
struct Shaders {
  OrderedMap<std::string, Ref<Shader>> byName;
  OrderedSet<std::string> supported;
  ShaderValues globals;
  // A deque, because shaderValueName() hands out references, and these stay valid while names are
  // added at the end.
  std::deque<std::string> valueNames;  // by number
  OrderedMap<std::string, int32_t> valueNumbers;
};

// The key before the "=" picks the type that is stored, so the same name can be a number in one
// file and a texture in another.
void readValue(Material& material, const std::string& name, const Word& word) {
  if (word.key == "number") return material.set(name, parse<float>(word.value));
  if (word.key == "color") return material.set(name, colorFromText(word.value));
  if (word.key == "texture") return material.set(name, assets().find<Texture>(word.value));
  if (word.key != "vector") throw FormatError(name + " needs a number, color, vector or texture");
  const auto f = floatsFromText(word.value, 4);
  material.set(name, Vec4(f[0], f[1], f[2], f[3]));
}
}  // namespace

bool Shader::supported() const {
  const auto& names = single<Shaders>().supported;
  return names.has(name) || names.has(std::string_view("*"));
}

Ref<Shader> shader(const std::string& name) {
  Ref<Shader>& known = single<Shaders>().byName.getOrAdd(name);
  // A shader that is gone is replaced in the record under the same name; references to the old one
  // keep pointing at the old one.
  if (known && !known->gone()) return known;
  known = make<Shader>();
  known->name = name;
  return known;
}

void supportShader(const std::string& name) { single<Shaders>().supported.add(name); }

// The new item replaces the old one together with its type: after a number is set over a vector,
// vector() finds no Vec4 and returns the default.
void ShaderValues::store(std::string_view name, Item item) {
  if (Item* old = items_.tryGet(name))
    *old = std::move(item);
  else
    items_.add(std::string(name), std::move(item));
}

Color ShaderValues::color(std::string_view name) const {
  const Vec4 v = vector(name);
  return {v.x, v.y, v.z, v.w};
}

// The stored vector has the scale first and the offset last, the Rect the other way round: 2, 3,
// 0.5, 0 reads as offset (0.5, 0) and size (2, 3). Without a value the scale is 1 and the offset
// 0.
Rect ShaderValues::tiling(std::string_view texture) const {
  const std::string name = std::string(texture) + "_ST";
  const Vec4 v = has(name) ? vector(name) : Vec4(1, 1, 0, 0);
  return {v.z, v.w, v.x, v.y};
}

void ShaderValues::tiling(std::string_view texture, Rect place) {
  set(std::string(texture) + "_ST", Vec4(place.width, place.height, place.x, place.y));
}

void ShaderValues::keyword(std::string_view word, bool on) {
  if (on)
    keywords_.add(std::string(word));
  else
    keywords_.remove(word);
}

ShaderValues& globalShaderValues() { return single<Shaders>().globals; }

int32_t shaderValueNumber(const std::string& name) {
  auto& all = single<Shaders>();
  if (const int32_t* number = all.valueNumbers.tryGet(name)) return *number;
  all.valueNames.push_back(name);
  return all.valueNumbers.add(name, int32_t(all.valueNames.size()) - 1);
}

const std::string& shaderValueName(int32_t number) {
  const auto& names = single<Shaders>().valueNames;
  // A negative number turns into a huge size_t, so this one test covers both ends.
  if (size_t(number) >= names.size()) throwMissingKey(number);
  return names[number];
}

Ref<Material> Material::of(Ref<Shader> shader) {
  auto material = make<Material>();
  material->shader = std::move(shader);
  return material;
}

Ref<Material> Material::plain(Color color) {
  auto material = of(eng::shader("Plain"));
  material->set("_Color", color);
  material->set("_RimStrength", 0.f);
  material->queue = color.a < 1 ? kSeeThrough : kSolid;
  return material;
}

Ref<Material> Material::read(std::string_view text) {
  // Starting from plain white gives defaults to whatever the text leaves out. The queue stays
  // kSolid unless a line sets it: a _Color with low alpha doesn't change it here, as it would in
  // plain().
  auto material = plain(Color::white);
  for (const WordLine& line : readWordLines(text)) {
    if (line.words.size() != 1) failAt(text, line.at, "one word is needed after " + line.name);
    const Word& word = line.words[0];
    if (line.name == "shader")
      material->shader = eng::shader(word.value);
    else if (line.name == "queue")
      material->queue = parse<int32_t>(word.value);
    else if (line.name == "keyword")
      material->keyword(word.value, true);
    else
      readValue(*material, line.name, word);
  }
  return material;
}

}  // namespace eng
