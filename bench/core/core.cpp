/*
 * Times three basic services: the cost of a log line to its caller, the timers against a plain
 * priority queue, and the making of a text with arguments and a style. Each benchmark starts its
 * own engine, with the real clock for the log and one moved by hand for the others.
 */
#include <filesystem>
#include <queue>
#include <random>

#include "bench.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "tests/shared/TestTables.h"

namespace {
eng::Options options(const char* clock) {
  eng::Options o;
  o.clock = clock;
  o.prefs = "memory";
  o.writableDir = (std::filesystem::temp_directory_path() / "client-bench-core").string();
  return o;
}
// Declared before the engine in its benchmark, so it is destroyed after it and the folder goes
// when nothing uses it any more. The clock's name doesn't matter here, as only the path is read.
struct Cleaner {
  ~Cleaner() { std::filesystem::remove_all(options("").writableDir); }
};
}  // namespace

BENCH("log: what a line costs its caller beyond its text") {
  Cleaner cleaner;
  eng::Engine engine(options("real"));
  LoggerHelper::SetRegEx("Zub|Hero");
  std::string name = "Hero";
  auto text = [&] { return fmt("{0} entered map {1}", name, 1001); };
  auto log = [&] { LoggerHelper::Info(text()); };
  auto format = [&] { keep(text()); };
  auto [logged, formatted] = bench::measure(bench::batch(log), bench::batch(format));
  // Both sides build the same text, so the difference is what logging adds: 1.4 µs against 0.6 µs
  // would leave 0.8 µs.
  bench::reportTime(logged - formatted, 1e-6);
}

class Counter : public Object {
 public:
  void count() { sum++; }
  int64_t sum = 0;
};

BENCH("timers: add 100,000, remove half, run the rest") {
  eng::Engine engine(options("manual"));
  constexpr int kCount = 100'000;
  std::mt19937 random(1);
  std::vector<uint32_t> delays(kCount), ids(kCount);
  for (uint32_t& delay : delays) delay = random() % 100'000;
  auto counter = make<Counter>();
  auto ours = [&] {
    // The delays are milliseconds below 100,000. The 101 seconds further down make every remaining
    // timer due in a single Tick.
    for (int i = 0; i < kCount; i++) ids[i] = TimerHeap::AddTimer(delays[i], 0, bind(counter.get(), &Counter::count));
    for (int i = 0; i < kCount; i += 2) TimerHeap::DelTimer(ids[i]);
    eng::clock().advance(101);
    TimerHeap::Tick();
  };
  TimerHeap::Tick();

  struct Timer {
    uint64_t due;
    int id;
    std::function<void()> handler;
    // Turned round on purpose: a priority_queue has its greatest element on top, and here that
    // must be the timer due first.
    bool operator<(const Timer& other) const { return due > other.due; }
  };
  auto plain = [&] {
    std::priority_queue<Timer> queue;
    // The rival doesn't search its queue for a removed timer but marks the id and skips it when it
    // comes up.
    std::vector<bool> removed(kCount);
    for (int i = 0; i < kCount; i++) queue.push({delays[i], i, [&counter] { counter->count(); }});
    for (int i = 0; i < kCount; i += 2) removed[i] = true;
    for (; !queue.empty(); queue.pop())
      if (!removed[queue.top().id]) queue.top().handler();
  };
  compare(1.5, ours, plain);
  keep(counter->sum);
}

BENCH("texts: two arguments and a style mark") {
  eng::Engine engine(options("manual"));
  // The doubled backslash puts a backslash and an n into the text, not a line break. The mark's 3
  // is the font_style row below.
  const std::string text = "$(3,{0}) has defeated the guard of level {1}\\nin time";
  TestTables tables;
  tables.text(5, text);
  tables.row("font_style", 3, "color = '#FF0000', size = 24, bold = 1");
  std::string name = "Hero";
  int level = 42;
  within(1e-6, [&] { keep(ExtensionUtil::ToLanguage(5, name, level)); });
}
