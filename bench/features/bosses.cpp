/*
 * Measures a frame of the boss panel while its list counts down to 300 revivals. The bosses share
 * one monster row and differ in id and revival time. The answer is handed to the data manager
 * before the panel is spawned and refreshed, so the list is complete when the frames are measured.
 */
#include "bench.h"
#include "core/Global.h"
#include "features/boss/BossDataManager.h"
#include "features/boss/overlays/bossOverlays.h"
#include "practiceContent.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"

BENCH("bosses: a frame of 300 with running revival clocks") {
  eng::Engine engine(bench::options());
  bench::usePracticeSkins({"icons", "frames", "hud"});
  TestTables tables;
  tables.row("monster", 1, "name_id = 1, monster_value_id = 1");
  tables.row("monster_value", 1, "monster_level = 5");
  tables.text(1, "Ogre");
  const auto bosses = make<PbAllBossInfosResp>();
  for (int32_t i = 0; i < 300; i++) {
    tables.row("world_boss", 8001 + i, "monster_id = 1, instance = 1");
    bosses->all_boss.push_back(make<PbBossInfo>());
    bosses->all_boss.back()->boss_id = uint32_t(8001 + i);
    // The times lie 5000 to 5299 seconds ahead, so that the clocks differ and don't run out while
    // frames are measured.
    bosses->all_boss.back()->revive_time = uint32_t(Global::serverTimeStampSecond() + 5000 + i);
  }
  TestInterface ui;
  const auto player = makeTestPlayer();
  ofPlayer<BossDataManager>()->pbAllBossInfosResp(bosses);
  auto& overlay = *bench::spawnPracticeTemplate("Container_BossMainPanel").add<ModuleBoss::BossMainPanel>();
  overlay.RefreshBossList();
  ui.settle();
  within(0.1e-3, [&] { engine.step(1.0 / 60); });
}
