/*
 * Measures frame rate and memory between Start and End. GameProfiler passes its calls on to the
 * registered statistics in the order they came; these collect in Update and write their results in
 * Print, which still works after End. Frames are counted over stretches of a little more than a
 * second, while memory is sampled at each update.
 */
#include "render/quality/GameProfiler.h"

#include <malloc.h>
#include "engine/system/Console.h"
#include "engine/time.h"
#include "kernel/format.h"

void GameProfiler::RegisterStatistics(const Ref<IProfilerStatistics>& statistics) {
  // Null and duplicates are passed over, so nothing is updated twice a frame.
  if (statistics && !std::ranges::count(_listStatistics, statistics)) _listStatistics.push_back(statistics);
}

void GameProfiler::Start() {
  eng::print("******************* Game Profiler Start : " + _strScope + " *******************");
  for (auto& statistics : _listStatistics) statistics->Start();
}

void GameProfiler::Update() {
  for (auto& statistics : _listStatistics) statistics->Update();
}

void GameProfiler::End() {
  eng::print("******************* Game Profiler End : " + _strScope + " *******************");
  for (auto& statistics : _listStatistics) statistics->End();
}

void GameProfiler::Print() const {
  eng::print("=================== Game Profiler Result Begin : " + _strScope + " ===================");
  for (auto& statistics : _listStatistics) statistics->Print();
  eng::print("=================== Game Profiler Result End : " + _strScope + " ===================");
}

void FPSStatistics::Start() {
  eng::print("+++++++++++++++++ FPS Statistics Start +++++++++++++++++++");
  lastInterval = eng::realTime();
  frames = 0;
  eng::frameRate(300);
}

void FPSStatistics::Update() {
  // Asked for again each frame, so another value set in between doesn't last.
  eng::frameRate(300);
  frames++;
  const float passed = eng::realTime() - lastInterval;
  if (passed <= 1) return;
  // 30 frames in 1.2 seconds give 25 a second and 40 ms each. The exchange starts the next count
  // at 0, and the lower bound keeps the divisor above 0.
  const float fps = std::exchange(frames, 0) / passed, ms = 1000 / std::max(fps, 0.00001f);
  FPS.take(fps);
  MS.take(ms);
  if (counter_) counter_->text(fmt(" MS : {0} FPS : {1}", ms, fps));
  lastInterval = eng::realTime();
}

void FPSStatistics::End() {
  if (counter_) eng::destroy(&counter_->node());
  eng::print("+++++++++++++++++ FPS Statistics End +++++++++++++++++++");
}

void FPSStatistics::Print() const {
  eng::print("------------------ FPS Statistics Result ------------------");
  // avg is the midpoint of the two extremes: 20 and 60 give 40.
  eng::print(fmt("FPS : min : {0} max : {1} avg : {2}", FPS.min, FPS.max, (FPS.min + FPS.max) / 2));
  eng::print(fmt("MS : min : {0} max : {1} avg : {2}", MS.min, MS.max, (MS.min + MS.max) / 2));
}

void MemoryStatistics::Start() { eng::print("+++++++++++++++++ Memory Statistics Start +++++++++++++++++++"); }

void MemoryStatistics::Update() {
  const auto heap = mallinfo2();
  // hblkhd, the bytes in blocks mapped on their own, lies outside arena, so it is added to both
  // sums. The unused rest that Print shows is therefore arena less uordblks.
  allocated_ = heap.uordblks + heap.hblkhd;
  reserved_ = heap.arena + heap.hblkhd;
  used_.take(allocated_);
}

void MemoryStatistics::End() { eng::print("+++++++++++++++++ Memory Statistics End +++++++++++++++++++"); }

void MemoryStatistics::Print() const {
  eng::print("------------------ Memory Statistics Result ------------------");
  eng::print(fmt("Total Allocated Memory : {0} Bytes", allocated_));
  eng::print(fmt("Total Reserved Memory : {0} Bytes", reserved_));
  eng::print(fmt("Total Unused Reserved Memory : {0} Bytes", reserved_ - allocated_));
  eng::print(fmt("Used Heap Size [Applicaiton]: min : {0} Bytes max : {1} Bytes", used_.min, used_.max));
}
