/*
 * Rebuilds a graphic's mesh only when it is marked old, and sets or fades its tint.
 */
#include "engine/ui/Graphic.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Shadow.h"
#include "engine/ui/Tween.h"

DESCRIBE(eng::Graphic)

namespace eng {

void Graphic::made() { node().makeRect(); }

Canvas* Graphic::canvas() const { return Canvas::around(node()); }

void Graphic::changeAll() {
  changeSize();
  changeMesh();
  changeMaterial();
}
void Graphic::changeSize() { Rectangle::changes++; }

void Graphic::tint(Color color, float seconds) {
  if (seconds > 0 && active()) {
    tweenTint(node(), color, seconds);
    return;
  }
  // A fade still running would overwrite the colour set here.
  if (Tween* fading = tweenOf(node(), TweenKind::Tint)) fading->stop();
  tint_ = color;
}

const UiMesh& Graphic::mesh() {
  // The mark is cleared before building, so a change made meanwhile counts for the next call.
  // Shadows come last, as they work on the finished mesh.
  if (!std::exchange(meshOld_, false)) return mesh_;
  meshesBuilt++;
  mesh_.clear();
  buildMesh(mesh_);
  for (Shadow* shadow : node().all<Shadow>())
    if (shadow->active()) shadow->apply(mesh_);
  return mesh_;
}

void Graphic::clear() {
  mesh_.clear();
  meshOld_ = false;
}

void Graphic::buildMesh(UiMesh& mesh) { mesh.addQuad(node().makeRect().box(), {0, 0, 1, 1}, Color32(color())); }

}  // namespace eng
