#pragma once
#include "engine/ui/Image.h"

// A chart of five values: each corner of a pentagon, clockwise from the top, lies between the middle (0) and the edge
// of the rectangle (1).
class PentagonImage : public eng::Image {
  CLASS(PentagonImage, eng::Image);
  CONSTANT(int32_t, VERTEXES_COUNT, 5);
  void SetValues(const std::vector<float>& values);  // any other count than five throws
  void SetValues2(float a, float b, float c, float d, float e) { SetValues({a, b, c, d, e}); }
  std::vector<Vec2> GetVertexPostions() const;

 protected:
  void buildMesh(eng::UiMesh& mesh) override;

 private:
  std::vector<float> values_{1, 1, 1, 1, 1};
};
