/*
 * Checks combine_helper: the tree of tabs, the search for recipes, and whether the player can
 * carry them out with what the bags hold. The tests write tabs and recipes, fill the bags with own
 * and ask either a direct question or, after CheckAllNoticeNew, which tabs have a dot. Results
 * depend on the owner's level, realm and gold and on the season, so tests that change these do so
 * before they ask.
 */
#include "features/dungeon/CopyData.h"
#include "items/BagManager.h"
#include "kernel/Method.h"
#include "tables/item/combine_helper.h"
#include "tables/RuleWorld.h"

using namespace GameData;
using Combine = combine_helper;

namespace {
constexpr int32_t kSword = 1000001, kAxe = 1000002, kRingItem = 1000003, kScar = 26001;

// Sets the level at 30, against which the level limits below are chosen. The two-argument tab
// writes a row and the one-argument tab reads it back, so tab(7) in a check is the row itself.
struct Synthesis : RuleWorld {
  Synthesis() {
    owner->level_ = 30;
    for (int32_t id : {kSword, kAxe}) tables.row("item_equipment", id, "subtype = 1");
    tables.row("item_equipment", kRingItem, "subtype = 10");
  }
  void tab(int32_t id, const std::string& cells) { tables.row("combine_tabs", id, cells); }
  static Combine::Tab tab(int32_t id) { return combine_tabs::table[id]; }
  void itemRecipe(int32_t id, const std::string& cells) { tables.row("combine_items", id, cells); }
  void equipRecipe(int32_t id, const std::string& cells) { tables.row("combine_equips", id, cells); }
};
}  // namespace

TEST_F(Synthesis, HasATreeOfTabsForEachSeason) {
  // Rows with is_season = 1 show outside the season and those with 2 inside it. Row 3 has a list
  // that is not a number and is left out with a message, without spoiling the other rows. At level
  // 30, row 2 with its 31 is cut by the level limit.
  tab(1, "tab_type = 1, list = 2, level_need = 30, season_level_need = 31");
  tab(2, "tab_type = 1, type = 1, list = 1, is_season = 1, level_need = 31");
  tab(3, "tab_type = 1, list = 'first'");
  tab(4, "tab_type = 1, list = 3, is_season = 2, level_need = 99");
  tab(5, "tab_type = 2, type = 2, parent = 1");
  const auto outside = Combine::GetFirstTabList(1);
  EXPECT_TRUE(said("the row 3 of the table combine_tabs is left out"));
  EXPECT_EQ(tab(1)->type(), 1);
  EXPECT_EQ(idsOf(Combine::GetCombineTabListAfterLevelLimit(outside)), Ints{1});
  EXPECT_EQ(idsOf(Combine::GetFirstTabList(2)), Ints{});
  EXPECT_FALSE(Combine::GetFirstTabList(3));
  EXPECT_EQ(idsOf(Combine::GetTabList(1)), Ints{5});
  EXPECT_EQ(idsOf(Combine::GetTabList(5)), Ints{});
  EXPECT_TRUE(said("ID为5的页签没有子页签"));
  season(true);
  EXPECT_EQ(idsOf(Combine::GetFirstTabList(1)), (Ints{1, 4}));
  // In the season season_level_need counts instead of level_need: tab 1 asks for 31 and goes,
  // while tab 4 stays in spite of its 99, since it has no season limit.
  EXPECT_EQ(idsOf(Combine::GetCombineTabListAfterLevelLimit(Combine::GetFirstTabList(1))), Ints{4});
  EXPECT_EQ(idsOf(outside), (Ints{2, 1})) << "who has the old list keeps it";
}

TEST_F(Synthesis, FollowsParentsThatLeadNowhere) {
  // Tab 3 points to a missing parent, and 4 and 5 point to each other, so the climb has to stop on
  // both. Tab 101 counts as a gem tab itself, but 1102 is not among the ring tabs; 7 is, through
  // 6.
  tab(101, ""), tab(1, "parent = 101"), tab(2, "parent = 1"), tab(3, "parent = 404");
  tab(4, "parent = 5"), tab(5, "parent = 4"), tab(1102, ""), tab(6, "parent = 1102"), tab(7, "parent = 6");
  Ints gems, rings;
  for (int32_t id : {101, 2, 3, 4, 1102, 7, 404}) {
    if (Combine::IsGemStone(tab(id))) gems.push_back(id);
    if (Combine::IsBelongtoRingUpLvOrAdvanced(tab(id))) rings.push_back(id);
  }
  EXPECT_EQ(gems, (Ints{101, 2}));
  EXPECT_EQ(rings, Ints{7});
}

TEST_F(Synthesis, FindsRecipes) {
  tab(7, "tab_type = 3"), tab(9, "tab_type = 2");
  itemRecipe(1, "type = 7, complex = {{50}, {1}}, list = 9, is_season = 1");
  itemRecipe(2, "type = 7, complex = {{50, 51}, {1, 1}}, list = 1, level_need = 31");
  EXPECT_EQ(idsOf(Combine::GetItemsByTab(tab(7))), (Ints{2, 1}));
  EXPECT_EQ(idsOf(Combine::GetCombineItemListAfterLevelLimit(Combine::GetItemsByTab(tab(7)))), Ints{1});
  EXPECT_EQ(Combine::GetCombineItemIdByItemId(50), 1);
  season(true);
  // Recipe 1 is for outside the season, so the search for item 50 now skips it and finds 2.
  EXPECT_EQ(Combine::GetCombineItemIdByItemId(50), 2);

  equipRecipe(1, "type = 7, complex = '60:1', list = 2, success_rate = '2:40,3:100,1:10'");
  equipRecipe(2, "type = 9, complex = '60:1'"), equipRecipe(3, "type = 7, complex = '60:1', list = 1");
  equipRecipe(4, "type = 7, complex = '61:1', equip_materials = 'x'");
  EXPECT_EQ(idsOf(Combine::GetEquipsByThirdTab(tab(7))), (Ints{3, 1}));
  EXPECT_FALSE(Combine::GetEquipsByThirdTab(tab(9)));
  // Recipe 4 has unreadable equip_materials and is left out, hence 0 for item 61. Type -1 accepts
  // a recipe of any tab, and the lowest id wins even though recipe 3 comes first in the tab's
  // list.
  Ints found{Combine::GetCombineEquipIdByItemId(61)};
  for (int32_t type : {-1, 7, 9, 8}) found.push_back(Combine::GetCombineEquipIdByItemIdAndTabType(60, type));
  EXPECT_EQ(found, (Ints{0, 1, 1, 2, 0}));

  // The rates need not be written in order: the cells run from 1 to 3, no pieces give 0, and 5
  // pieces keep the 100 of the highest step.
  const auto recipe = combine_equips::table[1];
  EXPECT_EQ((Ints{Combine::GetMinCellNum(recipe), Combine::GetMaxCellNum(recipe), Combine::GetSuccessRate(recipe, 0),
                  Combine::GetSuccessRate(recipe, 2), Combine::GetSuccessRate(recipe, 5)}),
            (Ints{1, 3, 0, 40, 100}));
  EXPECT_EQ(combine_equips_extent_helper::GetBrokenMinCellNum(recipe), INT32_MAX);
  tables.row("combine_equips_extent", 1, "broken_success_rate = {{2, 4}, {5, 50}}");
  // 3 pieces have reached step 2 but not step 4, so the rate is that of step 2.
  EXPECT_EQ(combine_equips_extent_helper::GetSuccessRate(recipe, 3), 5);
}

TEST_F(Synthesis, ShowsTheTabsOfThePlayersRings) {
  tab(1102, ""), tab(10, "parent = 1102"), tab(20, "parent = 1102"), tab(11, "parent = 10"), tab(12, "parent = 10");
  equipRecipe(1, fmt("type = 12, equip_materials = '{0}'", kRingItem));
  const auto tabs = list({tab(10), tab(20), tab(11), tab(12)});
  const auto ring = list({ItemInfoCreator::CreateItemInfo(kRingItem, 1)}),
             sword = list({ItemInfoCreator::CreateItemInfo(kSword, 1)});
  // Tab 12 stays because its recipe takes the ring, and 10 stays as the parent of 12; 11 and 20
  // lead to no such recipe. With the flag false the sword in the list makes no difference. For
  // another root tab, or when no ring is in the list, the tabs come back unfiltered.
  EXPECT_EQ(idsOf(Combine::GetCombineTabListAfterRingFliter(1102, tabs, ring, true)), (Ints{10, 12}));
  EXPECT_EQ(idsOf(Combine::GetCombineTabListAfterRingFliter(1103, tabs, sword, false)), (Ints{10, 12}));
  EXPECT_EQ(Combine::GetCombineTabListAfterRingFliter(5, tabs, ring, true), tabs);
  EXPECT_EQ(Combine::GetCombineTabListAfterRingFliter(1102, tabs, sword, true), tabs);
}

TEST_F(Synthesis, OfItemsNeedsEverything) {
  tab(101, ""), tab(7, "parent = 101");
  // Together with base_items, which asks for three of the item itself, these are the costs that
  // the first cases miss by one at a time: base 2, materials 1, gold 99, level 29.
  const std::string costs = "level_need = 30, materials = {{8}, {2}}, ext_cost = {{1}, {100}}, complex = {{50}, {1}}";
  for (auto [type, item] : {std::pair(200, 20), {201, 21}, {7, 22}, {8, 23}, {200, 24}})
    itemRecipe(item, fmt("type = {0}, base_items = {{{{{1}}}, {{3}}}}, {2}", type, item, costs));
  tables.row("item_common", 24, "type = 5");
  // Type 201 also looks at the realm. The product 50 is a material in all three rows, and the
  // player may make it at realm 12 but not yet at 11.
  tables.row("realm", 9, "material = {{50}, {1}}"), tables.row("realm", 11, "material = {{49, 50}, {1, 1}}");
  tables.row("realm", 12, "material = {{50}, {1}}");
  const struct {
    int32_t item, base, materials, gold, level, realm;
    bool can;
  } cases[] = {{20, 3, 2, 100, 30, 0, true},  {20, 2, 2, 100, 30, 0, false}, {20, 3, 1, 100, 30, 0, false},
               {20, 3, 2, 99, 30, 0, false},  {20, 3, 2, 100, 29, 0, false}, {21, 3, 2, 100, 30, 11, false},
               {21, 3, 2, 100, 30, 12, true}, {22, 3, 2, 100, 30, 0, false},  // a recipe for gems
               {23, 3, 2, 100, 30, 0, false},                                 // of a tab without a dot
               {24, 3, 2, 100, 30, 0, false}};                                // a gem
  for (auto& c : cases) {
    // The base items are split over two stacks, 2 + 1 for a base of 3, so the helper has to add
    // them up.
    own(BagType::ItemBag, {{c.item, c.base - 1, true}, {8, c.materials}, {c.item, 1}});
    owner->money_gold = c.gold, owner->level_ = uint16_t(c.level), owner->realm = c.realm;
    EXPECT_EQ(Combine::IsCanCombine(c.item), c.can) << &c - cases;
  }
}

TEST_F(Synthesis, OfRunesNeedsOneBagAndTheTower) {
  tables.row("combine_rune", 1,
             "materials = {{7}, {3}}, base_rune = {{10001}, {1}}, complex = {{10002, 10003}, {1, 1}}");
  const auto recipe = combine_rune::table[1];
  // Two of item 7 in either bag make 4, but the 3 needed must lie together in the item bag. The
  // rune itself is counted in the rune bag.
  own(BagType::ItemBag, {{7, 2}}), own(BagType::RuneBag, {{7, 2}, {10001, 4}});
  EXPECT_FALSE(Combine::IsRuneCanCombine(recipe));
  own(BagType::ItemBag, {{7, 3}});
  EXPECT_TRUE(Combine::IsRuneCanCombine(recipe));
  EXPECT_EQ(Combine::GetMaterialCount(10001), 4);

  int32_t id = 0;
  // Rune 10003 opens at the lowest of its floors, 20, and 10002 at 5. The recipe makes both, so it
  // waits for the higher one, 20; once that floor is finished, 0 means that nothing is locked.
  for (auto [rune, floor] : {std::pair(10003, 30), {10003, 20}, {10003, 25}, {10002, 5}})
    tables.row("rune_unlock", ++id, fmt("rune_id = {{{{1}}, {{{{{0}}}}}}}, unlock_tower_level = {1}", rune, floor));
  int32_t finished = 0;
  const Replaced tower(typeOf<CopyData>(), "GetZodiVezuzurUvaziFinishLevel",
                       Replaced::Answer{[&](auto) { return finished; }});
  finished = 19;
  EXPECT_EQ(Combine::GetCombineRuneTowerUnlockLevel(recipe), 20);
  finished = 20;
  EXPECT_EQ(Combine::GetCombineRuneTowerUnlockLevel(recipe), 0);
}

TEST_F(Synthesis, OfEquipmentIsPerfectWithAllCellsFilled) {
  tab(1, "level_need = 30"), tab(2, "parent = 1"), tab(10, "parent = 2"), tab(11, "parent = 2"), tab(12, "parent = 2");
  tab(13, "parent = 13");
  const auto recipe = [&](int32_t id, int32_t type, const std::string& materials, const std::string& pieces) {
    equipRecipe(
        id, fmt("type = {0}, list = {1}, materials = '{2}', equip_materials = '{3}', success_rate = '1:30,3:100'", type,
                id, materials, pieces));
  };
  // The last step of success_rate is 3 cells, so a dot takes three pieces beside the materials.
  // This recipe also uses up one sword and therefore needs four.
  recipe(1, 10, fmt("{0}:1,7:2", kSword), toText(kSword));  // keeps one sword aside
  recipe(2, 10, "", toText(kSword));                        // only the first of a tab counts
  recipe(3, 11, "", fmt("{0},{1}", kSword, kAxe));
  recipe(4, 12, "7:99", toText(kRingItem)), recipe(5, 12, "", toText(kRingItem));  // for rings all count
  recipe(6, 13, "", fmt("{0},{1}", kScar, kAxe));
  // Flagged stacks count as materials but not as pieces: with 2 plain and 5 flagged swords and one
  // worn, there are still just 2. Rings are counted flagged or worn. Scars count from their own
  // bag and not from the item bag, so one axe and one plain scar are too few. A dot also lights
  // the parent, if the level need of the tabs above is met; tab 13, its own parent, lights itself
  // alone.
  const struct {
    std::vector<Stack> carried, worn, scars;
    uint16_t level;
    Ints dots;
  } cases[] = {{{{kSword, 4}, {7, 2, true}}, {}, {}, 30, {2, 10, 11}},
               {{{kSword, 4}, {7, 2}}, {}, {}, 29, {}},
               {{{kSword, 3}, {7, 2}}, {}, {}, 30, {2, 11}},  // what the first recipe kept aside is free again
               {{{kSword, 4}, {7, 1}}, {}, {}, 30, {2, 11}},
               {{{kSword, 2}, {kSword, 5, true}, {7, 2}}, {{kSword}}, {}, 30, {}},
               {{{kSword, 2}, {kAxe, 1}}, {}, {}, 30, {2, 11}},
               {{{kRingItem, 1, true}}, {{kRingItem}, {kRingItem}}, {}, 30, {2, 12}},
               {{}, {{kRingItem, 3}}, {}, 30, {2, 12}},
               {{{kAxe}, {kScar, 5}}, {}, {{kScar}, {kScar, 5, true}}, 30, {}},
               {{{kAxe}}, {}, {{kScar, 2}}, 30, {13}}};
  for (auto& c : cases) {
    own(BagType::ItemBag, c.carried), own(BagType::EquipBag, c.worn), own(BagType::HolyScarBag, c.scars);
    owner->level_ = c.level;
    // Works out the dots afresh; those of the previous case must not linger, as the second case,
    // which expects none, would show.
    Combine::CheckAllNoticeNew();
    Ints dots;
    for (int32_t id : {1, 2, 10, 11, 12, 13})
      if (Combine::IsEquipTypeCanCombine(id)) dots.push_back(id);
    EXPECT_EQ(dots, c.dots) << &c - cases;
    EXPECT_EQ(notices[82], !dots.empty()) << &c - cases;
  }
}

TEST_F(Synthesis, LightsItsRedDot) {
  function(80, "");
  itemRecipe(1, "type = 200, level_need = 30, base_items = {{7}, {3}}");
  own(BagType::ItemBag, {{7, 3}, {8}});
  auto& marks = BagManager::Instance()->stateDic->entries;
  // The recipe becomes possible at exactly 30, so 29 leaves no entry at all. Reaching the level
  // marks the item but does not yet light the function; that takes CheckAllNoticeNew below.
  Combine::LevelUpCheckNotice(29);
  EXPECT_FALSE(marks.has(1000000));
  Combine::LevelUpCheckNotice(30);
  EXPECT_TRUE(marks.get(1000000));
  EXPECT_FALSE(Function::GetFunction(80)->OnCheckNotice());

  hear("EQUIP_CAN_COMBINE_TIPS"), hear("CombineEvents_CAN_COMBINE_TIPS");
  Combine::CheckAllNoticeNew();
  EXPECT_EQ(news(), "EQUIP_CAN_COMBINE_TIPS CombineEvents_CAN_COMBINE_TIPS ");
  EXPECT_TRUE(notices[81] && !notices[82]);
  EXPECT_TRUE(Function::GetFunction(80)->OnCheckNotice());
}
