#include "bench.h"
#include "engine/files.h"
#include "engine/Skin.h"
#include "engine/Template.h"
#include "features/rank/RankPanel.h"
#include "practice/TestInterface.h"
#include "practice/TestPlayer.h"
#include "practice/TestTables.h"
#include "ui/panels/UILayerManager.h"

extern const char* const kProjectDir;

BENCH("rankings: a frame of scrolling through 10,000 players") {
  const std::string practice = std::string(kProjectDir) + "/practice/";
  eng::Options options = bench::options();
  options.packagedDir = practice;
  eng::Engine engine(options);
  for (const char* file : {"skin/icons.txt", "skin/frames.txt", "skin/daily.txt"})
    eng::skin().add(eng::readFile(practice + file));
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
  RankDataManager::ofPlayer()->UpdateRankType(ranking);
  const auto model =
      eng::Template::read("ranks", eng::readFile(practice + "Resources/gui/kr/prefab/container_rankpanel.prefab"));
  auto& panel = *eng::spawn(model, UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIPanel))
                     ->add<ModuleRank::RankPanel>();
  panel.SetData({});
  ui.settle();
  auto& content = TestInterface::part(panel, "ScrollView_zhanlibang/mask/content");
  const auto graphics = panel.node().below<eng::Graphic>();
  float offset = 0;
  within(0.2e-3, [&] {
    offset = offset > 800000 ? 0 : offset + 30;
    content.localPos({content.localPos().x, offset, 0});
    engine.step(1.0 / 60);
    for (eng::Graphic* graphic : graphics)
      if (graphic->active()) graphic->mesh();
  });
}
