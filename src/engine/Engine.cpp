/*
 * Starts, paces and ends the running engine. The constructor makes the engine current before it
 * starts the services, because single() reaches its maker through engine(). run() and step() both
 * drive frame(), which alternates the joined services with the stage's hooks in a fixed order.
 * Both finish in end(), which does its work once, and the destructor then drops the singles from
 * the last made to the first.
 */
#include "engine/Engine.h"

#include <malloc.h>

#include <filesystem>
#include <thread>

#include "engine/fixedStep.h"
#include "engine/gui.h"
#include "engine/random.h"
#include "engine/Stage.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/system/mail.h"
#include "engine/system/workers.h"
#include "engine/time.h"
#include "engine/window/window.h"
#include "engine/world/draws.h"
#include "engine/world/Renderer.h"
#include "kernel/Error.h"

namespace eng {

static Engine* current = nullptr;

Engine& engine() {
  if (!current) throw NullReference("no engine is running");
  return *current;
}
bool hasEngine() { return current; }

// Folders are absolute and end without a slash.
static Options settled(Options given) {
  for (std::string* folder : {&given.writableDir, &given.packagedDir, &given.programDir}) {
    *folder = std::filesystem::absolute(*folder).lexically_normal();
    // The root folder "/" keeps its slash, since nothing would be left of it.
    if (folder->size() > 1 && folder->ends_with('/')) folder->pop_back();
  }
  return given;
}

// Memory that the system gets back is soon asked for again, and each of its pages costs more than what is put there.
static void keepMemory() {
  constexpr int kMegabyte = 1 << 20;
  mallopt(M_TRIM_THRESHOLD, -1);  // never
  // A freed block below this size stays in the heap for the next request, where a mapped one would
  // go back to the system.
  mallopt(M_MMAP_THRESHOLD, 32 * kMegabyte);
  mallopt(M_TOP_PAD, 16 * kMegabyte);
}

Engine::Engine(Options given) : options(settled(std::move(given))) {
  if (current) throw Error("an engine is running already");
  keepMemory();
  makeFolders(options.writableDir);
  current = this;
  startWorkers();
  clock();
  seedRandom(options.seed);
  stage();
  openWindow();
  application();
}

Engine::~Engine() {
  end();
  auto dropSingles = [this] {
    while (!singles_.empty()) dropSingle(*singles_.back().place);
  };
  dropSingles();
  Type::resetStatics();
  // Each pass runs until the list is empty, as a destructor may itself make a single.
  dropSingles();  // what the static members held may have asked for some again
  current = nullptr;
}

void* Engine::makeSingle(std::atomic<void*>& place, void* (*make)(), void (*drop)(void*)) {
  std::lock_guard guard(singlesLock_);
  if (void* made = place) return made;  // by another thread meanwhile
  void* made = make();
  // Noted only after make() has returned: what its constructor asked for stands before it in the
  // list and so outlives it.
  singles_.push_back({&place, drop});
  return place = made;
}

void Engine::dropSingle(std::atomic<void*>& place) {
  std::unique_lock guard(singlesLock_);
  auto single = std::find_if(singles_.begin(), singles_.end(), [&](const Single& s) { return s.place == &place; });
  if (single == singles_.end()) return;
  auto drop = single->drop;
  singles_.erase(single);
  void* one = place.exchange(nullptr);
  // The lock is released before the destructor runs; the place is empty by then, so a use from
  // there makes a new one.
  guard.unlock();
  drop(one);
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

namespace {
struct FixedStep {
  double seconds = 0.02;
};
}  // namespace
double fixedStep() { return single<FixedStep>().seconds; }
bool fixedStep(double seconds) {
  constexpr double kShortest = 0.001;  // so that a frame never has more than 300
  // Written this way round, the test refuses NaN as well as zero and less.
  if (!(seconds > 0)) return false;
  single<FixedStep>().seconds = std::max(seconds, kShortest);
  return true;
}

void Engine::callServices(Step step) {
  auto& services = steps_[int(step)];
  // By index, as a service that joins during the loop would invalidate iterators; it is still
  // called in this pass.
  for (size_t i = 0; i < services.size(); i++) services[i]();
}

// The order that everything relies on.
void Engine::frame() {
  Stage& s = stage();
  Clock& c = clock();
  c.beginFrame();
  callServices(Step::Begin);
  deliverMail();
  s.callRepeats();
  // With steps of 0.02, fixedUntil at 1.00 and frameReal at 1.05, it runs twice, up to 1.04; the
  // remaining 0.01 waits for a later frame.
  for (const double step = fixedStep(); c.fixedUntil + step <= c.frameReal; c.fixedUntil += step) s.callFixed();
  callServices(Step::Contacts);
  callServices(Step::BeforeStart);
  s.callStart();
  s.callUpdate();
  s.resumeRoutines(false);
  callServices(Step::AfterRoutines);
  s.callLate();
  s.callVisible();
  tellVisibility();
  drawCameras();
  gui::draw();
  callServices(Step::Draw);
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
  endWorkers();
  dropMail();
}

void Engine::sleepUntilNextFrame() {
  if (clock().fps < 1) return;  // as fast as it goes
  double length = 1.0 / clock().fps, now = realTimeD();
  // At 50 frames a second, a plan of 10.00 becomes 10.02. If it is 11.00 by now, it becomes 10.98
  // instead: at most one frame of delay is caught up.
  nextFrame_ = std::max(nextFrame_ + length, now - length);
  if (nextFrame_ > now) std::this_thread::sleep_for(std::chrono::duration<double>(nextFrame_ - now));
}

}  // namespace eng
