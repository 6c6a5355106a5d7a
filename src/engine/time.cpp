/*
 * Serves two sorts of time. Real time is worked out at each call, from the steady clock or from
 * byHand; frame time is worked out once by Clock::beginFrame and stays put until the next call.
 * Making the Clock sets the start of real time, and a manual clock moves only through advance.
 */
#include "engine/time.h"

#include <atomic>
#include <chrono>

#include "engine/Engine.h"
#include "kernel/Error.h"

namespace eng {

namespace {
using Steady = std::chrono::steady_clock;
// Read by any thread, so apart from the clock object.
Steady::time_point started;
std::atomic<double> byHand{-1};  // below 0: the clock is a real one
std::atomic<int64_t> wallOrigin{0};  // the date at time 0, when a test has set one

constexpr double kFixedCatchUp = 0.3, kLongestDelta = 0.333;
}  // namespace

double realTimeD() {
  double hand = byHand.load(std::memory_order_relaxed);
  return hand >= 0 ? hand : std::chrono::duration<double>(Steady::now() - started).count();
}
// The way through uint32_t makes it wrap: after about 24.8 days the result turns negative.
int32_t tickMs() { return int32_t(uint32_t(int64_t(realTimeD() * 1000))); }

Clock& clock() { return single<Clock>(); }

Clock::Clock() : fps(engine().options.fps), manual_(engine().options.clock == "manual") {
  started = Steady::now();
  byHand = manual_ ? 0 : -1;
}

void Clock::advance(double seconds) {
  if (!manual_) throw Error("only a manual clock can be moved");
  byHand = byHand + seconds;
}

void Clock::beginFrame() {
  double now = realTimeD(), passed = now - frameReal;
  frameReal = now;
  frame++;
  scale = nextScale;
  rawDelta = float(passed);
  looking += std::min(passed, kLongestDelta);
  // The cap comes before the scale: a frame of 2 s at scale 2 moves the game by 0.666 s.
  double scaled = std::min(passed, kLongestDelta) * scale;
  delta = float(scaled);
  game += scaled;
  // Keeps fixedUntil at most 0.3 s behind: after a halt of 5 s it jumps ahead, and the time
  // between is dropped.
  fixedUntil = std::max(fixedUntil, now - kFixedCatchUp);
}

double frameRealTimeD() { return clock().frameReal; }
double gameTimeD() { return clock().game; }
float delta() { return clock().delta; }
float rawDelta() { return clock().rawDelta; }
double lookingTimeD() { return clock().looking; }
int32_t frame() { return clock().frame; }
// Gives the scale that was set last, even before a frame has taken it over.
float timeScale() { return clock().nextScale; }
void timeScale(float scale) {
  constexpr float kFastest = 100;  // one frame would otherwise play for hours
  clock().nextScale = std::clamp(scale, 0.0f, kFastest);
}
int frameRate() { return clock().fps; }
void frameRate(int fps) { clock().fps = fps; }

double machineSeconds() { return std::chrono::duration<double>(Steady::now().time_since_epoch()).count(); }

Date utcNow() {
  int64_t origin = wallOrigin;
  if (origin) return Date(origin + int64_t(realTimeD() * Duration::kSecond), DateKind::Utc);
  using Ticks = std::chrono::duration<int64_t, std::ratio<1, Duration::kSecond>>;
  auto sinceUnix = std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch());
  return Date::fromUnixSeconds(0) + Duration(sinceUnix.count());
}
// Takes off the real time already passed, since utcNow adds it again: right after this call utcNow
// gives utc.
void setWallClock(const Date& utc) { wallOrigin = utc.ticks() - int64_t(realTimeD() * Duration::kSecond); }
Date localNow() { return utcNow().toLocal(); }

}  // namespace eng
