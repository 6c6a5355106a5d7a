/*
 * Times three costs of the interface: opening a large panel, scrolling a long list and laying out
 * rich text. The panel's layout is written as text, given to the test interface as a template and
 * registered by a small module, after which it can be opened by name. The list keeps a few row
 * items for all 10,000 records and fills them again as the content moves.
 */
#include <numeric>

#include "bench.h"
#include "engine/templates/Template.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/richtext/TextBlock.h"

namespace benchPanels {

class Row : public ItemOf<int32_t> {
  CLASS(Row, KListItemBase);
  void Refresh() override { name_->text(toText(record())); }
  Child<eng::Text> name_{this, "Label_txtName"};
};

class Ranking : public BasePanel {
  CLASS(Ranking, BasePanel);
  Child<KScrollView> view{this, "ScrollView_rows"};
};

class RankingModule : public BaseModule {
  CLASS(RankingModule, BaseModule);
  static constexpr bool kMadeElsewhere = true;
  void Init() override { AddPanel<Ranking>(PanelName::MyTest, "Container_Ranking", TessikUILayer::LayerUIPanel); }
};
DESCRIBE(Row, Ranking, RankingModule)

// A scroll view, and 71 groups of a picture, two labels and a button: more than 500 nodes.
struct Stage : eng::Engine {
  TestTables tables;
  TestInterface ui;
  Stage() : eng::Engine(bench::options()) {
    std::string lines = R"(Container_Ranking 720x1440
  ScrollView_rows 680x900
    mask fill
      content =List
        item 680x90 off
          Image_icon
          Label_txtName
          Button_add
)";
    for (int i = 0; i < 71; i++)
      lines +=
          fmt("  Container_{0}x 100x100 @0,-1000\n    Image_icon\n    Label_txtName \"Name\"\n    Label_txtCount\n    "
              "Button_use\n",
              i);
    ui.giveTemplate("Container_Ranking", lines);
    make<RankingModule>()->Init();
  }
};

}  // namespace benchPanels

// The module is a one-off: each opening copies the template, and each closing destroys the copy.
BENCH("panels: opening one of 500 nodes, up to its first frame") {
  benchPanels::Stage stage;
  stage.ui.open(PanelName::MyTest);
  ObjectPool::Instance()->DontDestroy({PanelManager::Instance()->GetPanelPath(PanelName::MyTest)});
  // One second lies far above the limit, so even if each opening took longer, the result would
  // still be reported as too slow.
  double shortest = 1;
  for (int i = 0; i < 200; i++) {
    UIManager::Instance()->ClosePanel(PanelName::MyTest);
    // What closing leaves for the next frame is done here, before the clock starts.
    stage.step(0);
    const auto start = std::chrono::steady_clock::now();
    UIManager::Instance()->ShowPanel(PanelName::MyTest);
    while (!PanelManager::Instance()->IsPanelShowing(PanelName::MyTest)) stage.step(0);
    stage.step(0);
    // The shortest of 200 openings counts, which leaves out rounds that other processes slowed
    // down.
    shortest = std::min(shortest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  }
  bench::reportTime(shortest, 1e-3);
}

BENCH("panels: a frame of scrolling 10,000 entries, a row in each") {
  benchPanels::Stage stage;
  KScrollView& view = *stage.ui.open<benchPanels::Ranking>(PanelName::MyTest).view;
  std::vector<int32_t> records(10'000);
  std::iota(records.begin(), records.end(), 0);
  view.ContentList()->SetColumns(1);
  view.ContentList()->FillLong<benchPanels::Row>(records);
  int row = 0;
  within(0.3e-3, [&] {
    // A row is 90 high, so the extra 45 stops the view halfway through one: row 3 gives 315, and
    // item 3 spans 270 to 360. A view of 900 then shows nine whole rows and two halves, which is
    // why eleven items are the most allowed below.
    view.Content()->rect()->at({0, float(row++ % 9'000) * 90 + 45});
    stage.step(0.016);
  });
  if (view.ContentList()->Item(0)->Index != (row - 1) % 9'000) throw Error("the items did not follow");
  if (view.ContentList()->Count() > 11) throw Error("there are more items than fit");
}

BENCH("rich text: laying out 1,000 characters") {
  eng::Engine engine(bench::options());
  const Regex emoji(R"(\[\w+\])");
  std::string text;
  // Without its tags the sentence has some 50 characters, so 20 copies give about 1,000.
  for (int i = 0; i < 20; i++)
    text += "Meet me at the <color=#ffcc00>old <b>north</b> gate</color> 今晚八点集合 and bring food[e1]!";
  within(0.3e-3, [&] {
    const auto block = make<TextBlock>(text, emoji, 520.f, FontData{.fontSize = 24}, Color::white);
    block->Build();
    eng::destroy(block->DisplayObject.get());
    engine.step(0);
  });
}
