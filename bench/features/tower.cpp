#include "bench.h"
#include "engine/files.h"
#include "engine/Skin.h"
#include "engine/Template.h"
#include "features/dungeon/tower/ChallengeTowerItem.h"
#include "features/dungeon/tower/ChallengeTowerScrollView.h"
#include "practice/TestInterface.h"
#include "practice/TestPlayer.h"
#include "practice/TestTables.h"
#include "ui/panels/UILayerManager.h"

extern const char* const kProjectDir;

// A whole floor a frame, down and up again, so that one item gets another number in every frame.
BENCH("dungeons: a frame of scrolling a tower of 1,000 floors") {
  eng::Engine engine(bench::options());
  const std::string practice = std::string(kProjectDir) + "/practice/";
  for (const char* file : {"skin/icons.txt", "skin/frames.txt", "skin/dungeons.txt"})
    eng::skin().add(eng::readFile(practice + file));
  TestTables tables;
  TestInterface ui;
  const auto player = makeTestPlayer();
  const auto model = eng::Template::read(
      "tower", eng::readFile(practice + "Resources/gui/kr/prefab/container_challengetowerpanel.prefab"));
  auto& tower = *eng::spawn(model, UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIPanel))
                     ->find("Container_shilianzhita/Container_taceng/ScrollView_liebiao")
                     ->add<ChallengeTowerScrollView>();
  std::vector<Ref<ZodiVezuzurUvaziData>> floors;
  for (int32_t id = 1000; id > 0; id--) floors.emplace_back(make<ZodiVezuzurUvaziData>())->id = id;
  tower.SetGrid(1, 10);
  tower.SetDataList<ModuleCopy::ChallengeTowerItem>(floors);
  ui.settle();
  const float floorHeight = tower.List()->ItemSize().y;
  int32_t frame = 0;
  within(0.1e-3, [&] {
    tower.SetContentY(float(std::abs(frame++ % 1960 - 980) + 5) * floorHeight);
    engine.step();
  });
  if (tower.List()->OffsetItemCount() == 0) throw Error("the tower has not followed the scrolling");
}
