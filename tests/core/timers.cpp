/*
 * Checks two timer heaps: TimerHeap, and FrameTimerHeap, which follows the game's scaled time. A
 * timer has a delay and an interval in milliseconds, and nothing fires until Tick is called. The
 * tests step the engine's clock, tick, and read from a string or counter which handlers ran and in
 * what order.
 */
#include "core/time/TimerHeap.h"

#include "kernel/Error.h"
#include "TestEngine.h"

namespace {
struct Timers : testing::Test {
  TestEngine engine;
  std::string fired;
  uint32_t add(uint32_t start, int32_t interval, const std::string& name) {
    return TimerHeap::AddTimer(start, interval, [this, name] { fired += name; });
  }
  // Forgets what fired before, so the result shows this one Tick alone.
  std::string after(double seconds) {
    fired.clear();
    engine.step(seconds);
    TimerHeap::Tick();
    return fired;
  }
  void SetUp() override { after(0); }
};
}  // namespace

TEST_F(Timers, FireInOrderOfDueTimeAndCatchUp) {
  EXPECT_EQ(add(1000, 1000, "r"), 1u);
  EXPECT_EQ(add(2500, 0, "b"), 2u);
  add(500, -5, "a");
  // A single Tick makes up for all 5.5 seconds in order of due time: a at 500, r at 1000 and 2000,
  // b at 2500, then r at 3000, 4000 and 5000. An interval of 0 or less means no repetition.
  EXPECT_EQ(after(5.5), "arrbrrr");
  EXPECT_EQ(after(0.4), "");
  EXPECT_EQ(after(0.2), "r");
  TimerHeap::DelTimer(1);
  // Removing a timer twice, or the invalid id, has no effect.
  TimerHeap::DelTimer(1);
  TimerHeap::DelTimer(TimerHeap::INVALID_ID);
  EXPECT_EQ(after(10), "");
}

TEST_F(Timers, ANegativeDelayIsDueAtOnce) {
  after(0.1);
  // The unsigned delay is taken as a signed number, here 6 milliseconds ago, and not as some 49
  // days ahead.
  add(uint32_t(-6), 0, "x");
  EXPECT_EQ(after(0.001), "x");
}

TEST_F(Timers, KeepTheirTimeWhenTheMillisecondsPass32Bits) {
  // 2 to the 32nd milliseconds are 4294967.296 seconds, so the count passes 32 bits about 7
  // seconds from here. The timer due after 10 seconds must not fire early because of it.
  after(4294960);
  add(10000, 0, "x");
  add(uint32_t(-6), 0, "n");
  EXPECT_EQ(after(9), "n");
  EXPECT_EQ(after(2), "x");
}

TEST_F(Timers, HandlersAddAndRemoveTimers) {
  uint32_t other = 0, self = 0;
  // Handlers change the heap while Tick works on it. The timer at 20 is removed before its turn,
  // the new one waits for the next Tick in spite of its delay of 0, and the repeating one ends
  // itself after its first call.
  TimerHeap::AddTimer(10, 0, [&] {
    TimerHeap::DelTimer(other);
    add(0, 0, "n");
  });
  other = add(20, 0, "o");
  self = TimerHeap::AddTimer(30, 1, [&] {
    fired += "s";
    TimerHeap::DelTimer(self);
  });
  EXPECT_EQ(after(1), "s");
  EXPECT_EQ(after(0.01), "n");
}

TEST_F(Timers, AFailingHandlerLeavesTheOthersForTheNextTick) {
  TimerHeap::AddTimer(1, 0, [] { throw Error("broken"); });
  add(2, 0, "x");
  engine.step(1);
  // The exception leaves Tick, but the failed timer is already out of the heap, so the next Tick
  // goes on with x and doesn't throw again.
  EXPECT_THROW(TimerHeap::Tick(), Error);
  EXPECT_EQ(after(0), "x");
}

TEST_F(Timers, ManyRemovalsKeepTheRest) {
  std::vector<uint32_t> ids;
  // Delays fall as i grows, so the last timers added come first. The ten kept ones, at each
  // hundredth i, therefore answer from 9 down to 0.
  for (int i = 0; i < 1000; i++) ids.push_back(add(1000 - i, 0, i % 100 ? "x" : toText(i / 100)));
  for (int i = 0; i < 1000; i++)
    if (i % 100) TimerHeap::DelTimer(ids[i]);
  EXPECT_EQ(after(2), "9876543210");
}

TEST(FrameTimers, FollowTheGamesTime) {
  TestEngine engine;
  int sum = 0;
  auto tick = [&](double seconds) {
    engine.step(seconds);
    FrameTimerHeap::Tick();
    return sum;
  };
  tick(0.1);
  FrameTimerHeap::AddTimer(100, 0, Callback<void(int, int)>([&](int a, int b) { sum += a * b; }), 2, 3);
  // At half speed 0.15 seconds count as 75 milliseconds and the next 0.1 as 50. The sum of 125
  // passes the delay, and the handler adds 2 * 3.
  eng::timeScale(0.5f);
  EXPECT_EQ(tick(0.15), 0);
  EXPECT_EQ(tick(0.1), 6);
}

TEST(FrameTimers, AreExactAfterWeeks) {
  TestEngine engine;
  int rings = 0;
  // At 4 million seconds neighbouring float values lie 0.25 apart. A delay of 0.1 seconds can be
  // told from 0.05 only if the time is kept more precisely.
  eng::clock().game = 4e6;
  const auto after = [&](double seconds) {
    engine.step(seconds);
    FrameTimerHeap::Tick();
    return rings;
  };
  after(0);
  FrameTimerHeap::AddTimer(100, 0, [&] { rings++; });
  EXPECT_EQ(after(0.05), 0);
  EXPECT_EQ(after(0.06), 1);
}

TEST_F(Timers, WithArgumentsEndWithTheirTarget) {
  struct Bell : Object {
    void ring(int32_t) {}
  };
  auto bell = make<Bell>();
  TimerHeap::AddTimer(0, 10, Callback<void(int32_t)>::bind(bell.get(), &Bell::ring), 1);
  after(0.1);
  // Drops the last reference while the repeating timer is still in the heap. The callback is bound
  // to the object, and the next Tick must not call into it.
  bell = nullptr;
  EXPECT_NO_THROW(after(0.1));
}
