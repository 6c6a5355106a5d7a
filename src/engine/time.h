#pragma once
#include <cstdint>

#include "kernel/Date.h"

namespace eng {

// Seconds since the engine started, unscaled; they move within a frame, unless the clock is a manual one. Any thread.
double realTimeD();
inline float realTime() { return float(realTimeD()); }
int32_t tickMs();  // the same clock in whole milliseconds; wraps

// The same clock as it stood when the frame began.
double frameRealTimeD();
inline float frameRealTime() { return float(frameRealTimeD()); }

// The game's time: follows the time scale and stands still within a frame.
double gameTimeD();
inline float gameTime() { return float(gameTimeD()); }
float delta();     // scaled, at most 0.333 s
float rawDelta();  // the real length of the last frame
int32_t frame();
// Seconds for which a player could look at the screen: real time, but a frame counts as 0.333 s at most, since what it
// brings isn't drawn before its end.
double lookingTimeD();
float timeScale();
void timeScale(float scale);  // from the next frame on; 0 stops the game's time

int frameRate();
void frameRate(int fps);

double machineSeconds();  // of the machine's own clock, also beside a manual one: for time-outs. Any thread

Date utcNow();
Date localNow();
void setWallClock(const Date& utc);  // for tests: from here on it moves with realTime

class Stopwatch {
 public:
  Stopwatch() : start_(realTimeD()) {}
  int64_t ms() const { return int64_t((realTimeD() - start_) * 1000); }
  void restart() { start_ = realTimeD(); }

 private:
  double start_;
};

// The clock behind all these.
class Clock {
 public:
  Clock();
  void beginFrame();
  void advance(double seconds);  // a manual clock only
  bool manual() const { return manual_; }

  double frameReal = 0, game = 0, looking = 0, fixedUntil = 0;
  float delta = 0, rawDelta = 0, scale = 1, nextScale = 1;
  int32_t frame = 0;
  int fps;

 private:
  bool manual_;
};
Clock& clock();

}  // namespace eng
