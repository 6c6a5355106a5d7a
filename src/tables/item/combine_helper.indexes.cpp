/*
 * Builds lookup indexes over the combine tables and answers queries about tabs, items, runes and
 * equipment from them. A query that reads an index first calls the matching Initial function, so
 * callers need no setup order. Each Initial function fills local containers, sorts them and
 * assigns the static fields last. Tab and item indexes depend on the season and are rebuilt when
 * the remembered season state no longer matches; rune and equipment indexes are built once. The
 * success-rate queries at the end need no index and read the recipe row or its extent row
 * directly.
 */
#include "core/GameOfTheSeasonManager.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/numbers.h"
#include "kernel/sort.h"
#include "tables/item/combine_helper.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(GemCanCombineData, Gem2CombineData, combine_helper, combine_equips_extent_helper)

namespace {
constexpr int32_t kGemRoot = 101, kRingLevelUp = 1102, kRingAdvance = 1103;  // tabs
constexpr int32_t kFirstLevel = 1, kLastLevel = 3;                           // tab_type
constexpr int32_t kAlways = 0, kOutsideSeason = 1, kInSeason = 2;            // is_season

bool inSeason() { return GameOfTheSeasonManager::IsInSeason(); }
// A value outside the three constants matches nothing, so such a row exists neither in nor outside
// the season. For example, 2 is compared with 1 outside the season and fails.
bool existsNow(int32_t when) { return when == kAlways || when == (inSeason() ? kInSeason : kOutsideSeason); }

// Sorts the lists in place. Rows that compare equal keep the order in which they were added.
template<class Row, class Order> void sortEach(Groups<Ref<Row>>& groups, Order order) {
  for (auto& [key, rows] : groups) sortStable(rows->items, order);
}

// The recipes of one table, by tab and by product.
template<class Row> struct Recipes {
  const RowGroups<Row> byTab = make<Groups<Ref<Row>>>();
  const Ref<ById<int32_t>> byProduct = make<ById<int32_t>>();

  // All fields are read before either index is touched, so a row that throws while being read
  // leaves no half-made entry behind.
  void add(const Ref<Row>& row) {
    const int32_t id = row->id(), tab = row->type();
    const auto products = row->complex();
    row->list();  // must not fail in the midst of the sort
    groupOf(*byTab, tab).push_back(row);
    // The row added first wins: if recipes 7 and 9 both make item 500, byProduct keeps 500 -> 7.
    // The later sort reorders byTab only and has no influence on this choice.
    for (int32_t product : products->keys)
      if (!byProduct->entries.has(product)) byProduct->entries.add(product, id);
  }
};

// Of the chances by the number of filled cells; there may be none.
int32_t mostCells(const Ref<IntIntDictionary>& chances) {
  return chances && chances->Count() > 0 ? std::ranges::max(chances->keys) : 0;
}
int32_t fewestCells(const Ref<IntIntDictionary>& chances) {
  // With no chances the minimum is INT32_MAX rather than 0, so a test like "filled >= minimum"
  // fails for every smaller count instead of passing at once.
  return chances && chances->Count() > 0 ? std::ranges::min(chances->keys) : INT32_MAX;
}
// Takes the highest chance among all entries that the filled cells reach, so the entries may come
// in any order. With {3: 40, 4: 70, 5: 100}, 4 filled cells give 70 and 2 give 0.
int32_t bestChance(const Ref<IntIntDictionary>& chances, int32_t filled) {
  int32_t best = 0;
  if (chances)
    for (const auto& [cells, chance] : *chances)
      if (cells <= filled) best = std::max(best, chance);
  return best;
}
}  // namespace

// Compares by list() alone, as do the three comparators below; ties are left to the stable sort in
// sortEach.
int32_t combine_helper::SortFunc(const Ref<combine_tabs>& x, const Ref<combine_tabs>& y) {
  SCRIPTED_STATIC(combine_helper, SortFunc, x, y);
  return orderOf(x->list(), y->list());
}
int32_t combine_helper::ItemSortFunc(const Ref<combine_items>& x, const Ref<combine_items>& y) {
  SCRIPTED_STATIC(combine_helper, ItemSortFunc, x, y);
  return orderOf(x->list(), y->list());
}
int32_t combine_helper::RuneSortFunc(const Ref<combine_rune>& x, const Ref<combine_rune>& y) {
  SCRIPTED_STATIC(combine_helper, RuneSortFunc, x, y);
  return orderOf(x->list(), y->list());
}
int32_t combine_helper::EquipSortFunc(const Ref<combine_equips>& x, const Ref<combine_equips>& y) {
  SCRIPTED_STATIC(combine_helper, EquipSortFunc, x, y);
  return orderOf(x->list(), y->list());
}

// ---- tabs

int32_t combine_helper::playerLevel() { return low16(PlayerAvatar::Player()->level()); }

// A tab tied to one side of the season has a fixed requirement; any other tab follows the current
// state. An always-present tab with level_need 60 and season_level_need 10 asks for 10 in season
// and 60 outside it.
int32_t combine_helper::levelNeed(const combine_tabs& tab) {
  const bool bySeason = tab.is_season() == kInSeason || (tab.is_season() != kOutsideSeason && inSeason());
  return bySeason ? tab.season_level_need() : tab.level_need();
}

// Tests the tab itself first, then its ancestors. The walk ends at parent 0 or at a parent that
// has no row; a null start gives false.
bool combine_helper::anyUpFrom(Tab tab, const std::function<bool(const combine_tabs&)>& test) {
  for (int32_t left = combine_tabs::table->Count(); tab && left >= 0; left--) {  // more steps would go in a circle
    if (test(*tab)) return true;
    tab = tab->parent() == 0 ? nullptr : combine_tabs::table[tab->parent()];
  }
  return false;
}

bool combine_helper::CheckCombineTab(const Tab& tab) {
  SCRIPTED_STATIC(combine_helper, CheckCombineTab, tab);
  return tab && existsNow(tab->is_season());
}

void combine_helper::InitialTabs() {
  SCRIPTED_STATIC(combine_helper, InitialTabs);
  // A season change makes the stored index stale, because CheckCombineTab then lets other rows in.
  // Hence the state is compared on each call and not just the presence of the index.
  if (_tabIndexDict && initialTabSeasonState == inSeason()) return;
  const auto byParent = make<Groups<Tab>>(), byPage = make<Groups<Tab>>();
  combine_tabs::table.each([&](const Tab& tab) {
    if (!CheckCombineTab(tab)) return;
    const int32_t parent = tab->parent(), level = tab->tab_type();
    tab->list();  // must not fail in the midst of the sort
    // Files a tab of type 0 under page 1. This alters the row itself and has to happen before
    // type() is read for the page below; later readers of the row see the change too.
    if (tab->type() == 0) setMember(*tab, "__type", 1);
    // The page's group is made before the level is tested, so a page that has only deeper tabs
    // gets an empty list instead of no entry.
    std::vector<Tab>& page = groupOf(*byPage, tab->type());
    if (level == kFirstLevel) page.push_back(tab);
    if (parent != 0) groupOf(*byParent, parent).push_back(tab);
  });
  sortEach(*byParent, SortFunc);
  sortEach(*byPage, SortFunc);
  // Reached only when every row was read and sorted. If something above throws, the former indexes
  // and season state stay, and the next call builds again.
  _tabIndexDict = byParent;
  _firstTabListDict = byPage;
  initialTabSeasonState = inSeason();
}

// HasChildren builds the index first, so the direct lookup is sure to find its key. A tab without
// children yields a shared empty list, not null; callers must not add to it, since later misses
// return the same one.
combine_helper::Tabs combine_helper::GetTabList(int32_t parentTab) {
  SCRIPTED_STATIC(combine_helper, GetTabList, parentTab);
  if (HasChildren(parentTab)) return _tabIndexDict->entries[parentTab];
  eng::error(fmt("配表错误！combine_tabs.xml中ID为{0}的页签没有子页签", parentTab));
  return &kept(_emptyList);
}
BY_ID(combine_helper, HasChildren, InitialTabs(), _tabIndexDict->entries.has(id))
BY_ID(combine_helper, GetFirstTabList, InitialTabs(), _firstTabListDict->entries.get(id))

combine_helper::Tabs combine_helper::GetCombineTabListAfterLevelLimit(const Tabs& tabs) {
  SCRIPTED_STATIC(combine_helper, GetCombineTabListAfterLevelLimit, tabs);
  // The player's level is read once, before filtering. The limit is inclusive: a tab that needs 50
  // is kept at level 50.
  return filtered(tabs, [level = playerLevel()](const Tab& tab) { return levelNeed(*tab) <= level; });
}

bool combine_helper::IsGemStone(const Tab& tab) {
  SCRIPTED_STATIC(combine_helper, IsGemStone, tab);
  // The id alone is not enough: the gem tab must also be the top of the chain. The given tab may
  // be that root itself.
  return anyUpFrom(tab, [](const combine_tabs& one) { return one.parent() == 0 && one.id() == kGemRoot; });
}

// ---- rings

BY_ID(combine_helper, IsRingUpLvOrAdvancedTabId, id == kRingLevelUp || id == kRingAdvance)

bool combine_helper::IsBelongtoRingUpLvOrAdvanced(const Tab& tab) {
  SCRIPTED_STATIC(combine_helper, IsBelongtoRingUpLvOrAdvanced, tab);
  // The starting tab is left out of the test, so tab 1102 does not belong to itself, while a tab
  // whose parent is 1102 does.
  return anyUpFrom(tab, [&](const combine_tabs& one) { return tab != &one && IsRingUpLvOrAdvancedTabId(one.id()); });
}

// Maps each middle tab to the last-level tabs beneath it that accept at least one of the given
// pieces. If a piece fits tab 5, whose parent is 50, whose parent is 1102, the result holds 50 ->
// {5}. Without isReset the piece list is ignored and the previous result returned.
Ref<Groups<int32_t>> combine_helper::GetRingUpLvOrAdvancedTabDict(const Stacks& equipInfoList, bool isReset) {
  SCRIPTED_STATIC(combine_helper, GetRingUpLvOrAdvancedTabDict, equipInfoList, isReset);
  InitialEquipes();
  if (!isReset) return &kept(_upStarTabDict);
  const auto found = make<Groups<int32_t>>();
  // A tab is pushed once per fitting piece, so it can be listed twice. The ring filter only asks
  // whether an id is present, so repeats make no difference there.
  for (const auto& piece : *equipInfoList)
    for (const auto types = orEmpty(_equipId2EquipTypeDict->entries.get(piece->Id())); int32_t type : *types) {
      const Tab tab = combine_tabs::table[type];
      const Tab middle = tab && tab->parent() != 0 ? combine_tabs::table[tab->parent()] : nullptr;
      if (middle && IsRingUpLvOrAdvancedTabId(middle->parent())) groupOf(*found, middle->id()).push_back(type);
    }
  return _upStarTabDict = found;
}

combine_helper::Tabs combine_helper::GetCombineTabListAfterRingFliter(int32_t firstTabId, const Tabs& tabs,
                                                                      const Stacks& equipInfoList, bool isReset) {
  SCRIPTED_STATIC(combine_helper, GetCombineTabListAfterRingFliter, firstTabId, tabs, equipInfoList, isReset);
  // Leaves before the lookup, so for other first tabs isReset does not refresh the stored result.
  if (!IsRingUpLvOrAdvancedTabId(firstTabId)) return tabs;
  const auto accepting = GetRingUpLvOrAdvancedTabDict(equipInfoList, isReset);
  const Tabs shown = filtered(tabs, [&](const Tab& tab) {
    const auto siblings = accepting->entries.get(tab->parent());
    // The list may hold middle tabs or last-level ones: the first test accepts a middle tab by its
    // own id, the second a last-level tab through its parent's group.
    return accepting->entries.has(tab->id()) || (siblings && holds(siblings->items, tab->id()));
  });
  // When no tab fits, the unfiltered list is returned, so the caller never gets an empty list out
  // of a filled one.
  return shown->size() > 0 ? shown : tabs;
}

// ---- items

bool combine_helper::CheckCombineItem(const Ref<combine_items>& item) {
  SCRIPTED_STATIC(combine_helper, CheckCombineItem, item);
  return item && existsNow(item->is_season());
}

// Replaces both lists passed in. They run in parallel: num[i] is the amount needed of id[i].
void combine_helper::GetGemInfo(const Ref<combine_items>& item, Ints& id, Ints& num) {
  SCRIPTED_STATIC(combine_helper, GetGemInfo, item, id, num);
  id = make<List<int32_t>>(item->base_items()->keys);
  num = make<List<int32_t>>(item->base_items()->values);
}

void combine_helper::InitialItems() {
  SCRIPTED_STATIC(combine_helper, InitialItems);
  if (_tab2ItemIndexDict && initialItemSeasonState == inSeason()) return;
  Recipes<combine_items> recipes;
  const auto byTab = make<Groups<Ref<GemCanCombineData>>>();
  const auto byBaseItem = make<Groups<Ref<Gem2CombineData>>>();
  const auto levels = make<List<int32_t>>();
  combine_items::table.each([&](const Ref<combine_items>& row) {
    if (!CheckCombineItem(row)) return;
    // Recipes outside the gem tree and the notice tabs go into the tab and product indexes only;
    // their base items are not indexed.
    if (!IsGemStone(combine_tabs::table[row->type()]) && !holds(ItemTypeCheckNotice, row->type()))
      return recipes.add(row);
    Ints ids, counts;
    GetGemInfo(row, ids, counts);
    const int32_t level = row->level_need();
    recipes.add(row);
    // The group is made even for a recipe without base items. The reference stays valid through
    // the loop, which adds groups to byBaseItem only.
    auto& ofTab = groupOf(*byTab, row->type());
    // Each base item gives one entry per direction. Recipe 9 with base items {300: 2, 301: 1} adds
    // two entries to its tab, and one each under 300 and 301 that point back to recipe 9.
    for (size_t i = 0; i < ids->size(); i++) {
      const auto base = ofTab.emplace_back(make<GemCanCombineData>());
      const auto use = groupOf(*byBaseItem, (*ids)[i]).emplace_back(make<Gem2CombineData>());
      base->id = (*ids)[i];
      base->num = use->num = (*counts)[i];
      base->levelLimit = use->levelLimit = level;
      use->type = row->type();
      use->combine_item_id = row->id();
      // Sits inside the loop, so a recipe without base items does not add its level.
      // LevelUpCheckNotice later looks levels up in this list.
      addOnce(levels->items, level);
    }
  });
  sortEach(*recipes.byTab, ItemSortFunc);
  _tab2ItemIndexDict = recipes.byTab;
  _combineItemsDict = recipes.byProduct;
  _combineGemDict = byTab;
  _gem2CombineDict = byBaseItem;
  _levelNeedCheckNoticeSet = levels;
  initialItemSeasonState = inSeason();
}

RowList<combine_items> combine_helper::GetItemsByTab(const Tab& tab) {
  // The tab must not be null. The result may be none when no recipe is filed under it.
  SCRIPTED_STATIC(combine_helper, GetItemsByTab, tab);
  InitialItems();
  return _tab2ItemIndexDict->entries.get(tab->id());
}
BY_ID(combine_helper, GetCombineItemIdByItemId, InitialItems(), _combineItemsDict->entries.get(id))

RowList<combine_items> combine_helper::GetCombineItemListAfterLevelLimit(const RowList<combine_items>& items) {
  SCRIPTED_STATIC(combine_helper, GetCombineItemListAfterLevelLimit, items);
  return filtered(items, [level = playerLevel()](const auto& recipe) { return recipe->level_need() <= level; });
}

// ---- runes

void combine_helper::InitialRunes() {
  SCRIPTED_STATIC(combine_helper, InitialRunes);
  // No season is consulted for runes, so the first successful build stays for good.
  if (_tab2RuneIndexDict) return;
  Recipes<combine_rune> recipes;
  combine_rune::table.each([&](const auto& row) { recipes.add(row); });
  sortEach(*recipes.byTab, RuneSortFunc);
  _tab2RuneIndexDict = recipes.byTab;
  _combineRunesDict = recipes.byProduct;
}
BY_ID(combine_helper, GetCombineRuneList, InitialRunes(), _tab2RuneIndexDict->entries.get(id))
BY_ID(combine_helper, GetCombineItemIdByRuneId, InitialRunes(), _combineRunesDict->entries.get(id))

// ---- equipment

void combine_helper::InitialEquipes() {
  SCRIPTED_STATIC(combine_helper, InitialEquipes);
  if (_thirdTab2EquipsListDict) return;
  Recipes<combine_equips> recipes;
  const auto accepting = make<Groups<int32_t>>();
  const auto byProductAndTab = make<ById<Ref<ById<int32_t>>>>();
  combine_equips::table.each([&](const Ref<combine_equips>& row) {
    // Read ahead of recipes.add, so that a failure here leaves the row out of every index.
    const auto pieces = row->equip_materials();
    recipes.add(row);
    for (int32_t piece : *pieces) addOnce(groupOf(*accepting, piece), row->type());
    for (int32_t product : row->complex()->keys) {
      auto& byTab = kept(byProductAndTab->entries.getOrAdd(product)).entries;
      // The first row per product and tab wins. If recipes 7 and 8 in tab 30 and recipe 9 in tab
      // 31 all make item 500, the entry is 500 -> {30: 7, 31: 9}.
      if (!byTab.has(row->type())) byTab.add(row->type(), row->id());
    }
  });
  sortEach(*recipes.byTab, EquipSortFunc);
  _thirdTab2EquipsListDict = recipes.byTab;
  _combineEquipsDict = recipes.byProduct;
  _equipId2EquipTypeDict = accepting;
  _combineEquipsDictByIdAndType = byProductAndTab;
}

RowList<combine_equips> combine_helper::GetEquipsByThirdTab(const Tab& tab) {
  SCRIPTED_STATIC(combine_helper, GetEquipsByThirdTab, tab);
  // Tabs of other levels get null without the index being built.
  if (tab->tab_type() != kLastLevel) return nullptr;
  InitialEquipes();
  return _thirdTab2EquipsListDict->entries.get(tab->id());
}
BY_ID(combine_helper, GetCombineEquipIdByItemId, InitialEquipes(), _combineEquipsDict->entries.get(id))

int32_t combine_helper::GetCombineEquipIdByItemIdAndTabType(int32_t itemId, int32_t tabType) {
  SCRIPTED_STATIC(combine_helper, GetCombineEquipIdByItemIdAndTabType, itemId, tabType);
  InitialEquipes();
  const auto byTab = _combineEquipsDictByIdAndType->entries.get(itemId);
  if (!byTab) return 0;
  // A tabType of -1 stands for any tab: the map's first entry is returned and its tab is logged.
  // That entry exists, because InitialEquipes fills an inner map as soon as it makes one.
  if (tabType != -1) return byTab->entries.get(tabType);
  eng::error(toText(byTab->begin()->key));
  return byTab->begin()->value;
}

int32_t combine_helper::GetMaxCellNum(const Ref<combine_equips>& equips) {
  SCRIPTED_STATIC(combine_helper, GetMaxCellNum, equips);
  return mostCells(equips->success_rate());
}
int32_t combine_helper::GetMinCellNum(const Ref<combine_equips>& equips) {
  SCRIPTED_STATIC(combine_helper, GetMinCellNum, equips);
  return fewestCells(equips->success_rate());
}
int32_t combine_equips_extent_helper::GetBrokenMaxCellNum(const Ref<combine_equips>& equips) {
  SCRIPTED_STATIC(combine_equips_extent_helper, GetBrokenMaxCellNum, equips);
  return mostCells(GetBrokenSuccessRate(equips));
}
int32_t combine_equips_extent_helper::GetBrokenMinCellNum(const Ref<combine_equips>& equips) {
  SCRIPTED_STATIC(combine_equips_extent_helper, GetBrokenMinCellNum, equips);
  return fewestCells(GetBrokenSuccessRate(equips));
}

int32_t combine_helper::GetSuccessRate(const Ref<combine_equips>& equips, int32_t count) {
  SCRIPTED_STATIC(combine_helper, GetSuccessRate, equips, count);
  // A count below the lowest listed one gives 0.
  return bestChance(equips->success_rate(), count);
}

BY_ID(combine_equips_extent_helper, GetCfg, combine_equips_extent::table[id])

Ref<IntIntDictionary> combine_equips_extent_helper::GetBrokenSuccessRate(const Recipe& equips) {
  SCRIPTED_STATIC(combine_equips_extent_helper, GetBrokenSuccessRate, equips);
  // The extent row shares the recipe's id and may be absent. The null returned then is handled by
  // the cell and chance helpers, which give 0, or INT32_MAX for the minimum.
  const auto row = GetCfg(equips->id());
  return row ? row->broken_success_rate() : nullptr;
}
Ref<List<int32_t>> combine_equips_extent_helper::GetBrokenEquipMaterials(const Recipe& equips) {
  SCRIPTED_STATIC(combine_equips_extent_helper, GetBrokenEquipMaterials, equips);
  const auto row = GetCfg(equips->id());
  return row ? row->broken_equip_materials() : nullptr;
}
int32_t combine_equips_extent_helper::GetSuccessRate(const Recipe& equips, int32_t count) {
  SCRIPTED_STATIC(combine_equips_extent_helper, GetSuccessRate, equips, count);
  return bestChance(GetBrokenSuccessRate(equips), count);
}

}  // namespace GameData
