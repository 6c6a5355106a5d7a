/*
 * Times the choice of targets around a hero and the update of many buffs, both in a crowd of 2,000
 * wolves. fillWithWolves() makes the crowd before anything is measured. The measured parts call
 * the game's own functions directly, without a step of the engine around them.
 */
#include "bench.h"
#include "combat/buffs/BufferManager.h"
#include "combat/targeting/EntityFilter.h"
#include "combat/targeting/TargetFilter.h"
#include "tests/shared/TestCrowd.h"

// 2,000 wolves with their models, 2 m apart.
static std::vector<Ref<EntityMonster>> fillWithWolves(TestCrowd& crowd) {
  // Rows of 50: wolf 73 stands at x = 46, z = 2. The crowd then runs until the last wolf has its
  // actor.
  std::vector<Ref<EntityMonster>> wolves;
  for (int i = 0; i < 2000; i++) wolves.push_back(crowd.monster({float(i % 50) * 2, 0, float(i / 50) * 2}));
  while (!wolves.back()->actor()) crowd.run(1);
  return wolves;
}

BENCH("targeting: a sector with two filters among 2,000 creatures") {
  eng::Engine engine(bench::options());
  TestCrowd crowd;
  // About the middle of the field, which reaches from 0 to 98 in x and from 0 to 78 in z.
  const auto hero = crowd.avatar({50, 0, 40});
  for (const auto& wolf : fillWithWolves(crowd)) wolf->camp_pve_type = 2;
  const auto sector = make<List<int32_t>>(std::vector{800, 90});
  const auto filters = make<List<int32_t>>(std::vector{TargetFilterType::MinAngle, TargetFilterType::Closest});
  const Mat4 judge = hero->GetTransform()->matrix();
  within(60e-6, [&] {
    const auto found = EntityFilter::GetEntitiesByRangeType(make<List<uint32_t>>(), judge, TargetRangeType::SectorRange,
                                                            sector, nullptr, 2, SearchTargetType::ALL);
    TargetFilter::GetCreaturesByTargetType(hero, found, TargetType::Enemy, false, false, false, false);
    // With fewer targets found, the filters would have less to do and the time would mean little.
    if (TargetFilter::FilterTarget(hero, found, filters, nullptr, 0, 5, 0, 0)->size() != 5) throw Error("no targets");
  });
}

BENCH("buffs: a frame of 2,000 creatures with 5 buffs each") {
  eng::Engine engine(bench::options());
  TestCrowd crowd;
  crowd.tables.param(102, "0.3,1,1");
  // The huge total time keeps these four from ending during the measurement. The fifth is the one
  // with an effect on update.
  for (int32_t id = 1; id < 5; id++) crowd.tables.row("buff", id, "total_time = 2000000000");
  crowd.tables.row("buff", 5, "update_effect = 'add_hp(1)'");
  const auto wolves = fillWithWolves(crowd);
  // A thirtieth of them tick in each frame.
  for (size_t i = 0; i < wolves.size(); i++) {
    for (int32_t id = 1; id <= 5; id++) wolves[i]->bufferManager->AddBuffer(id, 0, true, true, true, 0);
    // This comes 30 times, at i = 0, 67 and so on up to 1943, so the buffs are not added in one
    // go.
    if (i % 67 == 0) crowd.run(0);
  }
  within(0.5e-3, [&] {
    // The clock moves by hand, since engine.step would add the rest of the frame to the time.
    eng::clock().advance(1 / 30.0);
    eng::clock().beginFrame();
    for (const auto& wolf : wolves) wolf->bufferManager->Update();
  });
}
