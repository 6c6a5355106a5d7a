/*
 * Copies the pending size and area into the visible ones at the Begin step, and once in the
 * constructor so that early readers find them filled.
 */
#include "engine/Screen.h"

#include "engine/Engine.h"

namespace eng {

Screen& screen() { return single<Screen>(); }

Screen::Screen() : next_(engine().options.screen, engine().options.safeArea) {
  refresh();
  engine().join(Engine::Step::Begin, [this] { refresh(); });
}

void Screen::refresh() {
  size_ = next_.first;
  safeArea_ = next_.second == Rect() ? Rect({}, size_) : next_.second;
}

}  // namespace eng
