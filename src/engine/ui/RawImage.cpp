/*
 * Draws one quad over the node's rectangle with the part of the texture that uv picks, and takes
 * that part's size in texels as its natural size.
 */
#include "engine/ui/RawImage.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"

DESCRIBE(eng::RawImage)

namespace eng {

Vec2 RawImage::naturalSize() const {
  return texture() ? Vec2(texture()->width(), texture()->height()) * uv().size() : Vec2();
}
void RawImage::takeNaturalSize() { node().makeRect().size(naturalSize()); }
void RawImage::buildMesh(UiMesh& mesh) { mesh.addQuad(node().makeRect().box(), uv(), Color32(color())); }

}  // namespace eng
