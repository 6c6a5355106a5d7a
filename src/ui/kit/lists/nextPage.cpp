#include "ui/kit/lists/nextPage.h"

// Letting go starts the way back, so the place counts that the drag has reached.
void whenPulledPastEnd(KScrollView& view, const Callback<void()>& onPulled) {
  const auto wasPast = std::make_shared<bool>(false);
  KScrollRect& window = *view.ScrollRect();
  window.onBeginDrag.AddListener([wasPast](eng::PointerEvent*, KScrollRect*) { *wasPast = false; });
  window.onDrag.AddListener([wasPast](eng::PointerEvent* finger, KScrollRect* rect) {
    *wasPast = finger && !finger->slips && finger->movement.y >= 0 && rect->position().y <= 0;
  });
  window.onEndDrag.AddListener([wasPast, onPulled](eng::PointerEvent*, KScrollRect*) {
    if (std::exchange(*wasPast, false)) onPulled.callIfAlive();
  });
}
