// What the forge and the synthesis decide without a panel. The panels are used in the journey "forge".
#include "features/forge/forgeRules.h"
#include "features/forge/gems/GemDataManager.h"
#include "features/forge/StrengthenData.h"
#include "features/forge/SuitData.h"
#include "features/forge/synthesis/CombineManager.h"
#include "features/forge/synthesis/combineMaterials.h"
#include "features/forge/synthesis/CombineTree.h"
#include "items/ItemWorld.h"
#include "Replaced.h"

namespace {

using namespace GameData;

// Sets up the tables that the rules read. The sword has quality 3, may be strengthened up to 5,
// and its suit_id leads from suit level 1 to scroll 71 and from level 2 to scroll 72. The tests
// change the records and the bags and ask again.
struct Forge : ItemWorld {
  static constexpr int32_t kStone = 301, kGem = 11001, kBetterGem = 11002, kOtherGem = 11011;

  Forge() {
    tables.row("item_common", kStone, "type = 3");
    // The third gem has the highest level but another type, so a rule that compared levels alone
    // would be caught.
    for (const auto& [id, type, level] : {std::tuple(kGem, 1, 1), {kBetterGem, 1, 2}, {kOtherGem, 2, 9}}) {
      tables.row("item_common", id, "type = 5");
      tables.row("item_gem", id, fmt("gem_type = {0}, gem_level = {1}", type, level));
    }
    tables.row("item_equipment", kSword,
               "type = 2, subtype = 1, stairs = 1, strength_limit = 5, quality = 3, suit_id = '1:71,2:72'");
    tables.param(1003, "1:1,2:2");
    tables.param(1004, "6:4");
    tables.param(1005, "1:1");
  }
  // The tests count on `own` to set what a bag holds and not to add to it, so the worn piece is
  // the one at place 0.
  Ref<EquipItemInfo> wear(int32_t id) {
    own(BagType::EquipBag, {{id}});
    return wornEquipment().at(0);
  }
};

TEST_F(Forge, StrengtheningNeedsAllMaterialsAndRoom) {
  tables.row("strengthen", 10000, fmt("material = '{0}:2'", kStone));
  // This row costs nothing. At level 5 a missing material therefore can't be what refuses the
  // sword; the limit of 5 is.
  tables.row("strengthen", 10005, "material = ''");
  const StrengthenData data;
  const auto sword = wear(kSword);
  own(BagType::ItemBag, {{kStone, 1}});
  EXPECT_FALSE(data.CanStrengthen(sword) || data.CanStrengthen(nullptr));
  own(BagType::ItemBag, {{kStone, 2}});
  EXPECT_TRUE(data.CanStrengthen(sword));
  recordOf(sword).strenglevel = 5;
  EXPECT_FALSE(data.CanStrengthen(sword));
}

// The value's place in its range is carried over to the grades 100 to 200: 15.5 lies 0.55 along 10
// to 20, which gives 155. A value below the range counts as its start, but one above it isn't cut
// off: 30 gives 300. A range without width gives the upper grade, 200.
TEST_F(Forge, AnEnchantedLineScoresByItsPlaceInItsRange) {
  const struct {
    const char* range;
    float value;
    int32_t score;
  } cases[] = {{"10,20", 10, 100}, {"10,20", 15.5f, 155}, {"10,20", 5, 100}, {"10,20", 30, 300}, {"10,10", 10, 200}};
  const auto sword = wear(kSword);
  // With a single line the score of the piece is the score of that line. It is changed in place
  // for each case, as is the row that its rand_cfg_id names.
  const auto line = recordOf(sword).enchants.emplace_back(make<PbEnchant>());
  line->rand_cfg_id = 1;
  for (const auto& [range, value, score] : cases) {
    tables.row("enchant_random", 1, fmt("range = '{0}', attri_grade_range = '100,200'", range));
    line->rand_value = value;
    EXPECT_EQ(StrengthenData().GetEnchantScore(sword), score) << range << " " << value;
  }
}

TEST_F(Forge, ASocketIsImprovedByAHigherGemOfItsType) {
  const GemDataManager data;
  const auto sword = wear(kSword);
  // An inlaid gem of 0 is an empty socket, which takes a gem of type 1 but not of type 2. The gem
  // 4711 has no row in the tables, and then there is no tip even though a gem is owned.
  const struct {
    int32_t owned;
    uint32_t inlaid;
    bool isImproved;
  } cases[] = {{kGem, 0, true},          {kOtherGem, 0, false},    {kGem, kGem, false},
               {kBetterGem, kGem, true}, {kOtherGem, kGem, false}, {kGem, 4711, false}};
  for (const auto& [owned, inlaid, isImproved] : cases) {
    own(BagType::ItemBag, {{owned}});
    recordOf(sword).inlays.clear();
    if (inlaid != 0) {
      const auto gem = recordOf(sword).inlays.emplace_back(make<PblayGem>());
      gem->slot_id = 1, gem->gem_id = inlaid;
    }
    EXPECT_EQ(data.ShowTip(sword), isImproved) << owned << " for " << inlaid;
  }
}

TEST_F(Forge, APieceComesToItsSuitStepByStep) {
  tables.param(1125, "1");
  // The doubled braces are for fmt; the table gets "{ { 301 }, { 2 } }", two pieces of the stone.
  tables.row("equip_suit_scroll", 71, fmt("suit_id = 81, material = {{ {{ {0} }}, {{ 2 }} }}", kStone));
  tables.row("equip_suit_scroll", 72, "suit_id = 82");
  tables.row("equip_suit", 81, "quality_need = 3");
  tables.row("equip_suit", 82, "level_need = 1, quality_need = 4");
  const SuitData data;
  const auto sword = wear(kSword);
  // Both levels are read each time, because raising suit_level to 1 changes the first from 4 to 2
  // and the second from 0 to 1.
  const auto states = [&] { return fmt("{0} {1}", data.GetSuitState(sword, 1), data.GetSuitState(sword, 2)); };
  EXPECT_EQ(states(), "3 0") << "the material is missing; the second level needs the first";
  own(BagType::ItemBag, {{kStone, 2}});
  EXPECT_EQ(states(), "4 0");
  recordOf(sword).suit_level = 1;
  EXPECT_EQ(states(), "2 1") << "its quality is too low";
  EXPECT_EQ(data.GetSuitState(sword, 3), int32_t(EquipSuitState::LockedByLevel)) << "there is no such scroll";
}

// A total equal to a step has reached it: 10 gives effect 7 and the next step at 20. In "0 0" for
// -1, the first zero means that no step is reached and the second is the total of the first step;
// in "9 0" the zero means that no step follows.
TEST_F(Forge, ABonusStandsAtTheStepThatItsTotalHasReached) {
  const ById<int32_t> steps{{10, 7}, {0, 5}, {20, 9}};
  const auto at = [&](int32_t total) {
    const auto [reached, next] = BonusSteps::at(total, steps);
    return fmt("{0} {1}", reached ? reached->effectId : 0, next ? next->total : 0);
  };
  EXPECT_EQ(join(std::vector{at(-1), at(0), at(9), at(10), at(25)}, ", "), "0 0, 5 10, 5 10, 7 20, 9 0");
}

// Stacks are sent as tables from cell to item id. Bags 1 and 20 share the first table and bag 3
// fills the second, which also turns the leading 2 into a 4. Two stacks in cell 4 of bags 1 and 20
// would need the same key, so no request goes out and a message is given.
TEST_F(Forge, ASynthesisNamesItsStacksByTheirCells) {
  std::string sent;
  const Replaced request(typeOf<CombineManager>(), "RPCCall", [&](auto arguments) {
    sent.clear();
    const auto list = arguments[2].template to<Ref<AnyList>>();
    for (size_t i = 0; i < list->size(); i++)
      sent += (i == 0 ? "" : " ") + (list->at(i).isNumber() ? toText(list->at(i).template to<int32_t>())
                                                            : list->at(i).template to<Ref<LuaTable>>()->ToString());
  });
  const auto stackAt = [](int32_t cell, int32_t bag) {
    const auto one = stack(kWeak);
    one->CellItem->cell_idx = uint32_t(cell);
    one->BagTypeForCombine = bag;
    return one;
  };
  const auto combine = [&](const std::vector<Ref<BaseItemInfo>>& stacks) {
    // Stays as it is when no request is made, which tells a refusal from a request with empty
    // tables.
    sent = "nothing";
    CombineManager::Instance()->CombineBaseItem(7, make<List<Ref<BaseItemInfo>>>(stacks));
    return sent;
  };
  EXPECT_EQ(combine({}), "2 7 1 {} {}");
  EXPECT_EQ(combine({stackAt(4, 1), stackAt(9, 20)}), fmt("2 7 1 {{4={0},9={0}}} {{}}", kWeak));
  EXPECT_EQ(combine({stackAt(4, 1), stackAt(2, 3)}), fmt("4 7 1 {{4={0}}} {{2={0}}}", kWeak));
  EXPECT_EQ(combine({stackAt(4, 1), stackAt(4, 20)}), "nothing");
  EXPECT_TRUE(said("lie in cell 4"));
}

TEST_F(Forge, TheCellsOfARecipeTakeWhatItsMaterialsLeave) {
  tables.row("combine_equips", 7,
             fmt("materials = '{0}:2', equip_materials = '{0}', success_rate = '1:30,3:90'", kWeak));
  const ModuleCombine::EquipRecipe recipe{combine_equips::table[7]};
  own(BagType::ItemBag, {{kWeak}, {kWeak, 1, true}, {kWeak}, {kWeak}, {kWeak}});
  // Of five pieces one is bound and the materials take two, so two are left. Naming one as already
  // placed leaves one.
  const auto free = recipe.candidates();
  EXPECT_EQ(free.size(), 2u) << "one is bound, and two are kept back";
  EXPECT_EQ(recipe.candidates({free[0]}).size(), 1u);
  // The rate of 30 for one piece also holds for two, but only a count of three, which has its own
  // entry, is accepted.
  EXPECT_EQ((Ints{recipe.mostCells(), recipe.fewestCells(), recipe.chance(2), recipe.accepts(2), recipe.accepts(3)}),
            (Ints{3, 1, 30, 0, 1}));
}

TEST_F(Forge, TheTreeOfRecipesGrowsUpward) {
  tables.row("combine_tabs", 1, "tab_type = 1, type = 1");
  for (int32_t tab : {10, 20, 30})
    tables.row("combine_tabs", tab, fmt("tab_type = 2, type = 1, parent = 1, list = {0}", tab));
  for (int32_t recipe : {21, 22, 23}) tables.row("combine_items", recipe, fmt("type = 20, list = {0}", recipe));
  // These indexes outlive a test. Dropping them keeps the tree from using tabs of earlier rows.
  combine_helper::_tabIndexDict = nullptr;
  combine_helper::_tab2ItemIndexDict = nullptr;
  ModuleCombine::CombineTree tree(combine_tabs::table[1]);
  tree.open(1);
  const auto ids = [&] {
    std::vector<std::string> ids;
    for (const Value& row : tree.rows())
      ids.push_back(toText(cast<combine_tabs>(row.object()) ? row.to<Ref<combine_tabs>>()->id()
                                                            : row.to<Ref<combine_items>>()->id()));
    return join(ids, " ");
  };
  // The recipes of the opened tab stand above it in reverse, so child 0 is the row right over the
  // tab: 21 in row 3, tab 20 in row 4. The row of the tab itself has no child and gives -1.
  EXPECT_EQ(ids(), "10 23 22 21 20 30");
  EXPECT_EQ((Ints{tree.rowOfOpened(), tree.rowOfChild(0), tree.childAt(3), tree.childAt(4), tree.tabAt(5)}),
            (Ints{4, 3, 0, -1, 2}));
  // An unknown id falls back to the first child, but a tab without recipes gives -1, as tab 10
  // does below.
  EXPECT_EQ((Ints{tree.childWithId(22), tree.childWithId(99)}), (Ints{1, 0}));
  tree.fold();
  EXPECT_EQ(ids(), "10 20 30");
  tree.open(0);
  EXPECT_EQ(tree.childWithId(0), -1);
}

}  // namespace
