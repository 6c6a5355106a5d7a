/*
 * Shows marks on the ground for a limited time and lays them out as circles, either whole at once
 * or growing. The layout functions take a loaded node, so they fit into the callback of showFor.
 */
#include "combat/targeting/groundMarks.h"

#include "assets/ObjectPool.h"
#include "core/time/TimerHeap.h"
#include "render/objects/SpotGradientViaParams.h"

uint32_t timerMs(double milliseconds) {
  // NaN fails this comparison and so becomes 0; casting it to an integer would be undefined.
  return milliseconds > 0 ? uint32_t(std::min<double>(milliseconds, INT32_MAX)) : 0;
}

void showFor(float seconds, const std::string& path, const Callback<void(eng::Node& mark)>& setUp) {
  ObjectPool::Instance()->GetGameObjectAsync(path, [=](eng::Node* mark) {
    if (!mark) return;
    // The node may be gone before its time is up, so the timer holds a handle and tests it.
    TimerHeap::AddTimer(timerMs(std::nearbyint(seconds * 1000)), 0, [shown = Handle<eng::Node>(mark)] {
      if (shown) eng::destroy(shown.get());
    });
    setUp(*mark);
  });
}

void layWholeCircle(eng::Node& mark, Vec3 centre, float radius) {
  mark.pos(centre);
  // The scale is the diameter: a radius of 3 gives 6.
  mark.localScale(Vec3::one * (radius * 2));
  mark.getOrAdd<CircleGradientViaScale>()->hasAnimation = false;
}

void layGrowingCircle(eng::Node& mark, Vec3 centre, float radius, float seconds) {
  mark.pos(centre);
  mark.euler({270, 0, 0});
  mark.localScale(Vec3::one);
  const auto growth = mark.getOrAdd<CircleGradientViaScale>();
  // The node's own scale stays 1 here; the diameter goes to the component, which does the growing.
  growth->maxScale = radius * 2;
  growth->growOnce(seconds);
}
