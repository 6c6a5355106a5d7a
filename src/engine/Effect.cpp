/*
 * Keeps the lists of enabled effects and trails and works out from the game time how far each
 * effect is. An effect stores just its begin and end; whether it plays or is still alive is
 * derived from them when asked. A trail keeps points with their times.
 */
#include "engine/Effect.h"

#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/time.h"

DESCRIBE(eng::Effect, eng::Trail)

namespace eng {

namespace {
struct ActiveEffects {
  std::vector<Effect*> effects;
  std::vector<Trail*> trails;
};
}  // namespace
const std::vector<Effect*>& activeEffects() { return single<ActiveEffects>().effects; }
const std::vector<Trail*>& activeTrails() { return single<ActiveEffects>().trails; }

void Trail::enable() { single<ActiveEffects>().trails.push_back(this); }
void Trail::disable() {
  std::erase(single<ActiveEffects>().trails, this);
  clear();
}

void Effect::enable() {
  single<ActiveEffects>().effects.push_back(this);
  if (playWhenShown) play();
}
void Effect::disable() {
  std::erase(single<ActiveEffects>().effects, this);
  clear();
}

void Effect::play(bool looping, bool restart) {
  if (!active()) return;
  bool goesOn = playing() && !restart;
  // A playing effect takes the new looping even when it is not begun again.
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
  // At speed 2 a jump of 3 moves the start back by 1.5, and passed() grows by 3.
  if (speed > 0) start_ -= seconds / speed;
}

double Effect::passed() const { return (gameTimeD() - start_) * speed - delay; }

bool Effect::playing() const { return begun_ && gameTimeD() < end_ && (loop || passed() < duration); }

// Counts like passed(): begun at 10 and stopped at 14, with speed 2 and delay 1, it gives 7. With
// a lifetime of 3 the effect is alive until passed() reaches 10.
double Effect::emitsUntil() const {
  return std::isfinite(end_) ? (end_ - start_) * speed - delay : loop ? INFINITY : duration;
}

bool Effect::alive() const { return playing() || (begun_ && passed() < emitsUntil() + lifetime); }

void Trail::late() {
  std::erase_if(points_, [&](const Point& point) { return gameTimeD() - point.at > time; });
  // A node at rest adds no points, so its trail runs out.
  if (emits && (points_.empty() || points_.back().pos != node().pos())) points_.push_back({node().pos(), gameTimeD()});
}

}  // namespace eng
