/*
 * Measures a frame of the ranking panel while its list moves steadily. The ranking is stored
 * before the panel gets its data, and the panel settles before its graphics are collected. Each
 * frame moves the content, steps the engine and asks for the meshes, so that the building of
 * changed rows counts too.
 */
#include "bench.h"
#include "features/rankings/RankPanel.h"
#include "practiceContent.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"

BENCH("rankings: a frame of scrolling through 10,000 players") {
  eng::Options options = bench::options();
  // The folder has to be set before the engine is made from these options.
  options.packagedDir = bench::practiceFolder();
  eng::Engine engine(options);
  bench::usePracticeSkins({"icons", "frames", "daily"});
  TestTables tables;
  tables.row("rank_list", 1, "name = 1, sort = 1");
  tables.text(1, "Strength");
  TestInterface ui;
  const auto player = makeTestPlayer();
  const auto ranking = make<PbRankInfoList>();
  ranking->type = 1;
  for (uint32_t i = 0; i < 10000; i++) {
    ranking->avatars_info.push_back(make<PbRankAvatarInfo>());
    ranking->avatars_info.back()->rank = i + 1;
    ranking->avatars_info.back()->dbid = 1000 + i;
  }
  ofPlayer<RankDataManager>()->UpdateRankType(ranking);
  auto& panel = *bench::spawnPracticeTemplate("Container_RankPanel").add<ModuleRank::RankPanel>();
  panel.SetData({});
  ui.settle();
  auto& content = TestInterface::part(panel, "ScrollView_zhanlibang/mask/content");
  const auto graphics = panel.node().below<eng::Graphic>();
  float offset = 0;
  within(0.2e-3, [&] {
    // Grows by 30 up to 800010 and then starts again at 0, which adds one long jump to the small
    // steps.
    offset = offset > 800000 ? 0 : offset + 30;
    content.localPos({content.localPos().x, offset, 0});
    engine.step(1.0 / 60);
    for (eng::Graphic* graphic : graphics)
      if (graphic->active()) graphic->mesh();
  });
}
