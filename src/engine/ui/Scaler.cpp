/*
 * Works out the scale from the screen to the reference size and has the node's canvas, if there is
 * one, place itself anew.
 */
#include "engine/ui/Scaler.h"

#include "engine/Node.h"
#include "engine/Screen.h"
#include "engine/ui/Canvas.h"

DESCRIBE(eng::Scaler)

namespace eng {

float Scaler::scale() const {
  Vec2 pixels = screen().size();
  float width = pixels.x / reference().x, height = pixels.y / reference().y;
  if (match() <= 0 || width == height) return width;
  // Between 0 and 1 the two scales mix as powers: a width scale of 1 and a height scale of 4 give
  // 2 at a match of 0.5.
  return match() >= 1 ? height : width * std::pow(height / width, match());
}

void Scaler::apply() {
  if (Canvas* canvas = node().get<Canvas>()) canvas->place();
}

}  // namespace eng
