/*
 * Lets a hit pass only inside the node's box, and none where the node has no rectangle.
 */
#include "engine/ui/Mask.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"

DESCRIBE(eng::Mask)

namespace eng {

bool Mask::letsHit(Vec2 pixels, const Camera* camera) {
  auto at = node().rect() ? node().rect()->fromScreen(pixels, camera) : std::nullopt;
  return at && node().rect()->box().contains(*at);
}

}  // namespace eng
