#pragma once
#include "engine/assets/Texture.h"
#include "engine/Component.h"

namespace eng {

// Shines along its node's forward direction, or around its node.
class Light : public Component {
  CLASS(Light, Component);
  NESTED_ENUM(Form, int32_t, Spot, Directional, Point);
  FIELD(0, Form, form, Form::Directional);
  FIELD(0, Color, color, Color::white);
  FIELD(0, float, intensity, 1);
  FIELD(0, float, range, 10);
  FIELD(0, bool, castsShadows);
  FIELD(0, uint32_t, layers, ~0u);

  void enable() override;
  void disable() override;
};

struct Fog {
  enum class Mode { Linear = 1, Exponential, ExponentialSquared };
  bool on = false;
  Mode mode = Mode::Linear;
  Color color{0.5f, 0.5f, 0.5f};
  float start = 0, end = 300, density = 0.01f;
};

struct LightProbe {
  Vec3 position;
  std::array<float, 27> coefficients{};  // nine each for red, green and blue
};

// What holds for the light of the whole world.
struct Lighting {
  Color ambient{0.5f, 0.52f, 0.58f};
  Fog fog;
  std::vector<Ref<Texture>> lightMaps;
  std::vector<LightProbe> probes;
  std::vector<Light*> lights;  // the active ones

  Light* sun() const;  // the strongest directional one; none
};
Lighting& lighting();

// The settings of a painted landscape. They are only kept: meshes are its shape.
class Terrain : public Component {
  CLASS(Terrain, Component);
  FIELD(0, std::vector<Ref<Texture>>, layers);
  FIELD(0, int32_t, baseMapResolution, 16);
  FIELD(0, int32_t, lightMap, -1);
  FIELD(0, Vec4, lightMapPlace, 1, 1, 0, 0);  // scale and offset
};

}  // namespace eng
