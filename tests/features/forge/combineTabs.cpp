// The rows of the synthesis' tabs, on nodes that grow from their members.
#include "core/GameOfTheSeasonManager.h"
#include "events/CombineEvents.h"
#include "features/forge/synthesis/combineTabItems.h"
#include "Replaced.h"
#include "tables/item/combine_helper.h"
#include "TestEngine.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestTables.h"

namespace {

// Each id stands for a main tab of tab_type 1, has a child tab of tab_type 3 at id + 5000, and
// names a rune row as well: 100 gives 5100 with parent 100. Whether something can be made is never
// computed here. All three questions are answered from one flag that a test flips.
struct CombineTabs : testing::Test {
  CombineTabs() {
    tables.text(1, "Gems");
    tables.text(63693, "Gems of the season");
    for (const auto& [id, page] : {std::pair{100, 1}, {101, 1}, {1104, 1}, {300, 2}, {112, 3}, {115, 3}}) {
      tables.row("combine_tabs", id, fmt("name = 1, tab_type = 1, type = {0}", page));
      tables.row("combine_tabs", id + 5000, fmt("name = 1, tab_type = 3, type = {0}, parent = {1}", page, id));
      tables.row("combine_rune", id, fmt("type = {0}, tittle = 1", id));
    }
  }
  // The row is added to what spawn returns, not to the node kept in `nodes`.
  template<class Item> Item& makeRow(const Value& data) {
    const Ref<eng::Node> node = nodes.emplace_back(make<eng::Node>("item"));
    node->makeRect();
    node->grown = true;
    eng::Node* placed = eng::spawn(node.get(), nullptr);
    Item& row = *placed->add<Item>();
    row.IsSelected(false);  // as the list says to each
    row.Data(data);
    return row;
  }
  static bool shows(const KListItemBase& row, std::string_view path) {
    return TestInterface::part(row, path).activeSelf();
  }
  // The answer captures the fixture and reads the flag at each call, so a test can change it after
  // the rows exist.
  Replaced answers(const char* question) {
    return {typeOf<GameData::combine_helper>(), question, Replaced::Answer{[this](auto) { return canMake; }}};
  }

  TestEngine engine;
  TestTables tables;
  std::vector<Ref<eng::Node>> nodes;
  bool canMake = false;
  // Declared last and so destroyed first: the answers go while the flag, the nodes and the engine
  // still stand.
  Replaced items = answers("IsTabCanCombine"), runes = answers("IsRuneCanCombine"),
           equipment = answers("IsEquipTypeCanCombine");
};

// The id decides about the dot and not the page: 100 and 101 share page 1, yet only 100 gets one.
// Tab 300 answers to the equipment event alone.
TEST_F(CombineTabs, OnlySomeTabsGetADotAndEachByItsOwnEvent) {
  const struct {
    int32_t tab;
    bool byItems, byEquipment;
  } cases[] = {{100, true, true}, {101, false, false}, {112, true, true}, {115, false, false}, {300, false, true}};
  for (const auto& [tab, byItems, byEquipment] : cases) {
    SCOPED_TRACE(tab);
    // The case before leaves the flag at true, and the new rows have to begin without a dot.
    canMake = false;
    const auto& first = makeRow<ModuleCombine::CombineFirstTabItem>(GameData::combine_tabs::table[tab]);
    const auto& second = makeRow<ModuleCombine::CombineSecondTabItem>(GameData::combine_rune::table[tab]);
    EXPECT_FALSE(shows(first, "Container_image/Image_sharedtishi"));
    canMake = true;
    // Each event is checked before the next is sent, since the dots lie in different containers.
    EventDispatcher::TriggerEvent(CombineEvents::CAN_COMBINE_TIPS);
    EXPECT_EQ(shows(first, "Container_image/Image_sharedtishi"), byItems);
    EXPECT_EQ(shows(second, "Image_sharedtishi"), tab == 112);
    EventDispatcher::TriggerEvent(CombineEvents::EQUIP_CAN_COMBINE_TIPS);
    EXPECT_EQ(shows(first, "Container_checkmark/Image_sharedtishi"), byEquipment);
  }
}

TEST_F(CombineTabs, ARowShowsItsNameInTheLookOfItsState) {
  // Row 1104 has name 1, which is "Gems". The season has to be on before the row is made, as its
  // text is set with its data.
  const Replaced season(typeOf<GameOfTheSeasonManager>(), "IsInSeason", Replaced::Answer{[](auto) { return true; }});
  auto& first = makeRow<ModuleCombine::CombineFirstTabItem>(GameData::combine_tabs::table[1104]);
  EXPECT_EQ(TestInterface::text(first, "Container_checkmark/Label_label"), "Gems of the season");
  EXPECT_FALSE(shows(first, "Container_checkmark"));
  first.IsSelected(true);
  EXPECT_TRUE(shows(first, "Container_checkmark") && !shows(first, "Container_image"));

  auto& third = makeRow<ModuleCombine::CombineThirdTabItem>(GameData::combine_tabs::table[100]);
  EXPECT_TRUE(shows(third, "Container_checkmark/Image_xiaojiantou"));
  // One row is used again and again: an empty value hides it, and the next data must bring it
  // back.
  third.Data(Value());
  EXPECT_FALSE(third.Visible());
  third.Data(GameData::combine_tabs::table[5100]);
  EXPECT_TRUE(third.Visible());
  EXPECT_FALSE(shows(third, "Image_menu") || shows(third, "Container_checkmark/Image_xiaojiantou"));
}

}  // namespace
