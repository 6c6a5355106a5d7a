#include "engine/Effect.h"

#include "engine/Node.h"
#include "engine/time.h"

DESCRIBE(eng::Effect, eng::Trail)

namespace eng {

void Effect::enable() {
  if (playWhenShown) play();
}

void Effect::play(bool looping, bool restart) {
  if (!active()) return;
  bool goesOn = playing() && !restart;
  loop = looping;
  if (goesOn) return;
  begun_ = true;
  start_ = gameTimeD();
  end_ = INFINITY;
}

void Effect::stop() {
  if (playing()) end_ = gameTimeD();
}
void Effect::clear() { begun_ = false; }
void Effect::jump(float seconds) {
  if (speed > 0) start_ -= seconds / speed;
}

double Effect::passed() const { return (gameTimeD() - start_) * speed - delay; }

bool Effect::playing() const { return begun_ && gameTimeD() < end_ && (loop || passed() < duration); }

bool Effect::alive() const {
  if (playing()) return true;
  double stopped = std::isfinite(end_) ? (end_ - start_) * speed - delay : duration;
  return begun_ && passed() < stopped + lifetime;
}

void Trail::late() {
  std::erase_if(points_, [&](const Point& point) { return gameTimeD() - point.at > time; });
  if (emits && (points_.empty() || points_.back().pos != node().pos())) points_.push_back({node().pos(), gameTimeD()});
}

}  // namespace eng
