/*
 * Times one round in which 500 guards, each given its AI beforehand, think once.
 */
#include "bench.h"
#include "tests/shared/TestCrowd.h"
#include "world/ai/aiKinds.h"

BENCH("ai: 500 guards that all think in one frame") {
  eng::Engine engine(bench::options());
  TestCrowd crowd([](TestTables& tables) { tables.param(227, "0.1,0.2"); });
  std::vector<Ref<EntityDummy>> guards;
  // A grid of 25 by 20, two apart: guard 499 stands at x 48, z 38.
  for (int i = 0; i < 500; i++) guards.push_back(crowd.dummy(101, {float(i % 25) * 2, 0, float(i / 25) * 2}));
  while (!guards.back()->actor()) crowd.run(1);
  for (const auto& guard : guards) {
    guard->camp_pve_type = 2;  // those near the player fight him
    guard->aiID(1123);
    guard->ChangeAI();
  }
  within(3e-3, [&] {
    for (const auto& guard : guards) guard->entityAI->Think(AIEvent::Self, true);
  });
}
