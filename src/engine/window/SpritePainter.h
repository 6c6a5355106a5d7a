#pragma once
#include "engine/Effect.h"
#include "engine/window/MeshPainter.h"

namespace eng {

// Gathers what faces the camera and takes no light: particles, lines, trails, texts in the world, and the round shadows
// of figures.
class SpritePainter {
 public:
  explicit SpritePainter(Gpu& gpu);

  void add(const Component& thing, const Sight& sight);  // other kinds add nothing
  void addShadow(Vec3 place, float radius);
  void flush(const Sight& sight);

 private:
  struct BandPoint {
    Vec3 place;
    float width;
    Color color;
  };
  void addEffect(const Effect& effect, const Sight& sight);
  void addLine(const LineRenderer& line, const Sight& sight);
  void addTrail(const Trail& trail, const Sight& sight);
  void addText(const TextRenderer& text);
  void addBand(const std::vector<BandPoint>& points, const Sight& sight);
  void addQuad(Vec3 middle, Vec3 right, Vec3 up, Gpu::Placed picture, Color color);

  Gpu& gpu_;
  Batch batch_;
  Ref<Texture> glow_;
};

}  // namespace eng
