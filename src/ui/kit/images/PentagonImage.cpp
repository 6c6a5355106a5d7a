/*
 * Draws the chart as five sectors about the middle of the drawn box. pentagonCorner serves twice:
 * with the values it gives the places of the corners, and with 1 the matching points of the
 * sprite.
 */
#include "ui/kit/images/PentagonImage.h"

#include "kernel/Method.h"

DESCRIBE(PentagonImage)
OPEN_METHOD(PentagonImage, SetValues, &PentagonImage::SetValues);
OPEN_METHOD(PentagonImage, SetValues2, &PentagonImage::SetValues2);
OPEN_METHOD(PentagonImage, GetVertexPostions, &PentagonImage::GetVertexPostions);

static Vec2 pentagonCorner(Rect box, int corner, float value) {
  static constexpr Vec2 kDirections[] = {
      {0, 1}, {0.951056f, 0.309017f}, {0.587785f, -0.809017f}, {-0.587786f, -0.809017f}, {-0.951057f, 0.309017f}};
  // In a box of 200 by 100 about (0, 0), corner 1 at 0.5 lies near (47.6, 7.7).
  return box.centre() + box.size() / 2 * value * kDirections[corner];
}

void PentagonImage::SetValues(const std::vector<float>& values) {
  // The loops below read values_[0] to values_[4] without a check, so the count is settled here.
  if (values.size() != VERTEXES_COUNT) throw Error("The vertexes count of Pentagon must be 5");
  values_ = values;
  changeAll();
}

std::vector<Vec2> PentagonImage::GetVertexPostions() const {
  std::vector<Vec2> corners;
  for (int i = 0; i < VERTEXES_COUNT; i++) corners.push_back(pentagonCorner(drawnBox(keepAspect()), i, values_[i]));
  return corners;
}

// Each sector shows the whole of its sector of the sprite, however short it is.
void PentagonImage::buildMesh(eng::UiMesh& mesh) {
  const std::vector<Vec2> corners = GetVertexPostions();
  const Vec2 centre = drawnBox(keepAspect()).centre();
  const Color32 tone(color());
  for (int i = 0; i < VERTEXES_COUNT; i++) {
    const int next = (i + 1) % VERTEXES_COUNT;
    const int first = mesh.add(centre, uv().centre(), tone);
    mesh.add(corners[i], pentagonCorner(uv(), i, 1), tone);
    mesh.add(corners[next], pentagonCorner(uv(), next, 1), tone);
    // The middle is added a second time as the fourth vertex, so the second triangle of the sector
    // has no area.
    mesh.add(centre, uv().centre(), tone);
    mesh.addTriangle(first, first + 1, first + 2);
    mesh.addTriangle(first + 2, first + 3, first);
  }
}
