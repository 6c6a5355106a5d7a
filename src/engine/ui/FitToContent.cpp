#include "engine/ui/FitToContent.h"

#include "engine/Node.h"

DESCRIBE(eng::FitToContent)

namespace eng {

// The width first: the height of a text follows from it.
void FitToContent::apply() {
  Rectangle& rect = node().makeRect();
  if (width()) rect.setWidth(eng::naturalSize(node()).x);
  if (height()) rect.setHeight(eng::naturalSize(node()).y);
}

}  // namespace eng
