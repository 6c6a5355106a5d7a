/*
 * At the end of a frame compares an item's rectangle with its window's, clears or rebuilds the
 * item's graphics when it leaves or enters, then refreshes dirty data if it is in view.
 */
#include "ui/kit/lists/RenderingAgent.h"

#include "engine/Rectangle.h"
#include "engine/ui/Graphic.h"
#include "ui/kit/lists/KListItemBase.h"

DESCRIBE(RenderingAgent)

void RenderingAgent::Watch(KListItemBase* item, eng::Node* window) {
  Item = item;
  SetBoundary(window);
}

bool RenderingAgent::isInside() const {
  if (!boundary_ || !node().parent()) return true;
  const eng::Rectangle& own = node().makeRect();
  const Vec2 corner = node().parent()->makeRect().at() + own.at(), size = own.size();
  const Vec2 window = boundary_->makeRect().size();
  // With y up, an item at y -250 in a window 200 high fails -250 > -200 and is outside.
  return corner.x < window.x && corner.y > -window.y && corner.x + size.x > 0 && corner.y - size.y < 0;
}

void RenderingAgent::late() {
  if (isInside() != isDrawn_) draw(!isDrawn_);
  // The mark is cleared before the refresh, so one set during it survives.
  if (isDrawn_ && Item && std::exchange(Item->IsDataDirty, false)) Item->DoRefreshData();
}

// Only the meshes go: tints stay as the buttons have set them.
void RenderingAgent::draw(bool on) {
  isDrawn_ = on;
  node().each([on](eng::Node& part) {
    for (const auto& component : part.components()) {
      if (!(component->type().traits & eng::kIsGraphic)) continue;
      auto& graphic = static_cast<eng::Graphic&>(*component);
      on ? graphic.changeMesh() : graphic.clear();
    }
  });
}
