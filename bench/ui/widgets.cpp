/*
 * Measures the scrolling of a long item grid, in which a few cells serve 10,000 stacks. Item rows
 * and icons come first, then a spawned template gets the scroll view, which is told its layout
 * before its data. Each measured frame moves the content and steps the engine once.
 */
#include "ui/widgets/widgets.h"
#include "bench.h"
#include "engine/templates/Template.h"
#include "items/itemCreators.h"
#include "practiceContent.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"

// A whole row a frame, down and up again, so that six cells get another item and icon in every frame.
BENCH("widgets: a frame of scrolling a grid of 10,000 item cells") {
  eng::Engine engine(bench::options());
  bench::usePracticeSkins({"icons"});
  TestTables tables;
  tables.param(1013, "1:1,2;2:1,3");
  for (int32_t id = 1; id <= 20; id++) {
    tables.row("item_common", id, fmt("type = 3, quality = {0}, icon = {1}", id % 2 + 1, id));
    tables.row("icon_item", id, id % 2 ? "icon = 'potion'" : "icon = 'sword'");
  }
  TestInterface ui;
  const auto model = eng::Template::read("bag", R"(node 1
bag 720x1440
  ScrollView_cells 600x500
    mask fill
      content =List
        item 100x100 off
          Container_wupin use=Widgets/ItemGrid.prefab
)");
  auto& view = *eng::spawn(model, UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIPanel))
                    ->child(0)
                    ->add<PageableScrollView>();
  std::vector<Ref<BaseItemInfo>> stacks;
  for (int32_t i = 0; i < 10000; i++) stacks.push_back(ItemInfoCreator::CreateItemInfo(i % 20 + 1, i % 99));
  // Six columns of seven rows make 42 cells, two rows more than the five that fit a height of 500.
  view.LayOut({.columns = 6, .items = 42});
  view.SetDataList<ItemListGrid>(stacks);
  ui.settle();
  int32_t frame = 0;
  within(0.3e-3, [&] {
    // The row runs from 1500 down to 0 and up again over 3000 frames, so each frame moves by just
    // one row, even where the count starts over. The 10,000 items fill 1667 rows, so the end is
    // not reached.
    view.Content()->rect()->at({0, float(std::abs(frame++ % 3000 - 1500)) * 100 + 500});
    engine.step();
  });
  if (view.List()->OffsetItemCount() == 0) throw Error("the grid has not followed the scrolling");
}
