#pragma once
#include <chrono>
#include <functional>
#include <string>

#include "engine/Options.h"

// One benchmark prints one line: its name, our time, the rival's time in the same run, the ratio, the goal, and
// whether it was held.
//   BENCH("codec: read a bag") {
//     std::string bytes = ...;
//     compare(1.0, [&] { keep(ours(bytes)); }, [&] { keep(theirs(bytes)); });  // ours at most 1.0 x theirs
//   }
#define BENCH(name) BENCH_(name, __COUNTER__)
#define BENCH_(name, n) BENCH__(name, n)
#define BENCH__(name, n)                                              \
  static void bench##n();                                             \
  static const bool benchListed##n = bench::enlist(name, &bench##n); \
  static void bench##n()

namespace bench {
bool enlist(const char* name, void (*body)());
void reportRatio(double ours, double rival, double goal);
void reportTime(double seconds, double goal);
eng::Options options();  // of an engine that moves by hand and writes into a temporary folder

using Batch = std::function<void(int times)>;
// The shortest time of one call in seconds, measured in turns so that both meet the same machine.
std::pair<double, double> measure(const Batch& ours, const Batch& rival);
template<class F> Batch batch(F& f) {
  return [&f](int times) {
    for (int i = 0; i < times; i++) f();
  };
}
}  // namespace bench

// Makes the compiler believe that the value is used.
template<class T> void keep(const T& value) { asm volatile("" : : "r,m"(value) : "memory"); }

// Ours may take at most `ratio` times as long as the rival.
template<class Ours, class Rival> void compare(double ratio, Ours ours, Rival rival) {
  auto [a, b] = bench::measure(bench::batch(ours), bench::batch(rival));
  bench::reportRatio(a, b, ratio);
}

// One call may take at most so many seconds.
template<class Ours> void within(double seconds, Ours ours) {
  bench::reportTime(bench::measure(bench::batch(ours), nullptr).first, seconds);
}
