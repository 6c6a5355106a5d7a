/*
 * Measures how the tower's list reuses its ten items while it is scrolled. The layout is set
 * before the data, and the height of a floor is read after the list has settled.
 */
#include "bench.h"
#include "features/dungeon/tower/ChallengeTowerItem.h"
#include "features/dungeon/tower/ChallengeTowerScrollView.h"
#include "practiceContent.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

// A whole floor a frame, down and up again, so that one item gets another number in every frame.
BENCH("dungeons: a frame of scrolling a tower of 1,000 floors") {
  eng::Engine engine(bench::options());
  bench::usePracticeSkins({"icons", "frames", "dungeons"});
  TestTables tables;
  TestInterface ui;
  const auto player = makeTestPlayer();
  auto& tower = *bench::spawnPracticeTemplate("Container_ChallengeTowerPanel")
                     .find("Container_shilianzhita/Container_taceng/ScrollView_liebiao")
                     ->add<ChallengeTowerScrollView>();
  std::vector<Ref<ZodiVezuzurUvaziData>> floors;
  // The highest floor comes first, so index 0 is floor 1000.
  for (int32_t id = 1000; id > 0; id--) floors.emplace_back(make<ZodiVezuzurUvaziData>())->id = id;
  tower.LayOut({.columns = 1, .items = 10});
  tower.SetDataList<ModuleCopy::ChallengeTowerItem>(floors);
  ui.settle();
  const float floorHeight = tower.List()->ItemSize().y;
  int32_t frame = 0;
  within(0.1e-3, [&] {
    // The position falls from 985 floors to 5 and climbs back within 1960 frames, without a jump
    // where it starts again. Both ends of the list stay out of reach.
    tower.SetContentY(float(std::abs(frame++ % 1960 - 980) + 5) * floorHeight);
    engine.step();
  });
  if (tower.List()->OffsetItemCount() == 0) throw Error("the tower has not followed the scrolling");
}
