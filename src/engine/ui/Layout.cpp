/*
 * Runs layouts only when something has changed. Changes to rectangles and layouts raise one shared
 * counter, and settle() calls apply() when it differs from the count seen last. Enabled layouts
 * also settle in the Draw step.
 */
#include "engine/ui/Layout.h"

#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/ui/ElementSize.h"
#include "engine/ui/Graphic.h"

DESCRIBE(eng::Layout, eng::ElementSize)

namespace eng {

namespace {
// What nobody reads is laid out once a frame, so that its components learn of their new sizes.
class ActiveLayouts {
 public:
  ActiveLayouts() {
    engine().join(Engine::Step::Draw, [this] {
      // By index, since a layout enabled meanwhile is appended to the list and may move its
      // storage.
      for (size_t i = 0; i < all.size(); i++) Ref<Layout>(all[i])->settle();
    });
  }
  std::vector<Layout*> all;
};
}  // namespace

void Layout::enable() {
  single<ActiveLayouts>().all.push_back(this);
  Rectangle::layouts++;
  change();
}

void Layout::disable() {
  std::erase(single<ActiveLayouts>().all, this);
  Rectangle::layouts--;
  change();
}

void Layout::settle() {
  // While apply() runs, a read that leads back here must not start it again.
  if (applying_ || seen_ == Rectangle::changes) return;
  // Taken before apply(), so that a change made during it makes the next call work again.
  seen_ = Rectangle::changes;
  applying_ = true;
  guarded(*this, "layout", [&] { apply(); });
  applying_ = false;
}

Vec2 naturalSize(const Node& node) {
  Vec2 content, least, wanted(-1, -1);
  for (auto& c : node.components()) {
    uint32_t traits = c->type().traits;
    if (!c->active()) continue;
    Vec2 size;
    if (traits & kIsGraphic)
      size = static_cast<Graphic&>(*c).naturalSize();
    else if (auto asked = cast<ElementSize>(c.get())) {
      least = asked->least();
      wanted = asked->natural();
    }
    else if (traits & kIsLayout)
      size = static_cast<Layout&>(*c).naturalSize();
    content = {std::max(content.x, size.x), std::max(content.y, size.y)};
  }
  // Each axis by itself; below 0 means no wish. Content 30, no wish and least 50 give 50, while a
  // wish of 0 with no least gives 0.
  return {std::max(least.x, wanted.x >= 0 ? wanted.x : content.x),
          std::max(least.y, wanted.y >= 0 ? wanted.y : content.y)};
}

}  // namespace eng
