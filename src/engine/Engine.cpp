#include "engine/Engine.h"

#include <thread>

#include "engine/Console.h"
#include "engine/mail.h"
#include "engine/random.h"
#include "engine/Stage.h"
#include "engine/time.h"
#include "kernel/Error.h"

namespace eng {

static Engine* current = nullptr;

Engine& engine() {
  if (!current) throw NullReference("no engine is running");
  return *current;
}
bool hasEngine() { return current; }

Engine::Engine(Options given) : options(std::move(given)) {
  if (current) throw Error("an engine is running already");
  current = this;
  clock();
  seedRandom(options.seed);
  stage();
}

Engine::~Engine() {
  end();
  while (!singles_.empty()) {
    Single last = singles_.back();
    singles_.pop_back();
    last.drop(std::exchange(*last.place, nullptr));
  }
  current = nullptr;
}

void Engine::run() {
  while (!quitting_) {
    frame();
    if (!quitting_ && !clock().manual()) sleepUntilNextFrame();
  }
  end();
}

void Engine::step(double dt, int n) {
  for (int i = 0; i < n && !ended_; i++) {
    if (clock().manual()) clock().advance(dt);
    frame();
    if (quitting_) end();
  }
}

// The order that everything relies on.
void Engine::frame() {
  Stage& s = stage();
  Clock& c = clock();
  c.beginFrame();
  deliverMail();
  s.callRepeats();
  for (; c.fixedUntil + 0.02 <= c.frameReal; c.fixedUntil += 0.02) s.callFixed();
  for (auto& step : steps_[int(Step::BeforeStart)]) step();
  s.callStart();
  s.callUpdate();
  s.resumeRoutines(false);
  for (auto& step : steps_[int(Step::AfterRoutines)]) step();
  s.callLate();
  s.callVisible();
  for (auto& step : steps_[int(Step::Draw)]) step();
  s.resumeRoutines(true);
  s.endDestroyed();
  s.freeEnded();
}

void Engine::end() {
  if (std::exchange(ended_, true)) return;
  quitting_ = true;
  Stage& s = stage();
  s.tellAll(kQuit, "quit", [](Component& c) { c.quit(); });
  for (auto& scene : std::vector(s.scenes)) s.unload(*scene);
  s.freeEnded();
}

void Engine::sleepUntilNextFrame() {
  double length = 1.0 / std::max(1, clock().fps), now = realTimeD();
  nextFrame_ = std::max(nextFrame_ + length, now - length);
  if (nextFrame_ > now) std::this_thread::sleep_for(std::chrono::duration<double>(nextFrame_ - now));
}

}  // namespace eng
