#pragma once
#include "items/BaseItemInfo.h"
#include "tables/item/combineTables.h"

namespace GameData {

// A base item of a recipe for gems or with a red dot: as its tab sees it, and as the item does.
class GemCanCombineData : public Object {
  CLASS(GemCanCombineData, Object);
  FIELD(0, int32_t, id);
  FIELD(0, int32_t, num);
  FIELD(0, int32_t, levelLimit);
};
class Gem2CombineData : public Object {
  CLASS(Gem2CombineData, Object);
  FIELD(0, int32_t, type);
  FIELD(0, int32_t, num);
  FIELD(0, int32_t, levelLimit);
  FIELD(0, int32_t, combine_item_id);
};

// The synthesis: which tabs and recipes there are (combine_helper.indexes.cpp), and what the player could make of his
// items (combine_helper.notices.cpp). The "type" of a recipe is its tab. Lists are shared and stay as they are, also
// when a change of the season builds tabs and item recipes anew.
class combine_helper : public Object {
  CLASS(combine_helper, Object);
  using Tab = Ref<combine_tabs>;
  using Tabs = RowList<combine_tabs>;
  using Stacks = Ref<List<Ref<BaseItemInfo>>>;
  using Ints = Ref<List<int32_t>>;

  // ---- tabs
  STATIC_FIELD(RowGroups<combine_tabs>, _tabIndexDict);      // by parent
  STATIC_FIELD(RowGroups<combine_tabs>, _firstTabListDict);  // by page
  STATIC_FIELD(bool, initialTabSeasonState);
  STATIC_FIELD(Tabs, _emptyList);
  static void InitialTabs();
  static bool CheckCombineTab(const Tab& tab);  // is it there, in this season or outside?
  static Tabs GetTabList(int32_t parentTab);
  static bool HasChildren(int32_t tabId);
  static Tabs GetFirstTabList(int32_t type);  // none for an unknown page
  static Tabs GetCombineTabListAfterLevelLimit(const Tabs& tabs);
  static bool IsGemStone(const Tab& tab);
  static int32_t SortFunc(const Tab& x, const Tab& y);

  // The tabs for rings show only what accepts the player's own.
  STATIC_FIELD(Ref<Groups<int32_t>>, _upStarTabDict);  // last-level tabs by their parent, as of the last reset
  static bool IsRingUpLvOrAdvancedTabId(int32_t tabId);
  static bool IsBelongtoRingUpLvOrAdvanced(const Tab& tab);
  static Ref<Groups<int32_t>> GetRingUpLvOrAdvancedTabDict(const Stacks& equipInfoList, bool isReset);
  static Tabs GetCombineTabListAfterRingFliter(int32_t firstTabId, const Tabs& tabs, const Stacks& equipInfoList,
                                               bool isReset);

  // ---- recipes. A tab without any gives none, a product that nothing makes 0.
  STATIC_FIELD(RowGroups<combine_items>, _tab2ItemIndexDict);
  STATIC_FIELD(Ref<ById<int32_t>>, _combineItemsDict);  // by product: the first recipe
  STATIC_FIELD(Ref<Groups<Ref<GemCanCombineData>>>, _combineGemDict);
  STATIC_FIELD(Ref<Groups<Ref<Gem2CombineData>>>, _gem2CombineDict);
  STATIC_FIELD(Ints, _levelNeedCheckNoticeSet);
  STATIC_FIELD(bool, initialItemSeasonState);
  STATIC_FIELD(std::vector<int32_t>, ItemTypeCheckNotice, 200, 201);  // the tabs with a red dot
  static void InitialItems();
  static bool CheckCombineItem(const Ref<combine_items>& item);
  static RowList<combine_items> GetItemsByTab(const Tab& tab);
  static RowList<combine_items> GetCombineItemListAfterLevelLimit(const RowList<combine_items>& items);
  static int32_t GetCombineItemIdByItemId(int32_t itemID);
  static void GetGemInfo(const Ref<combine_items>& item, Ints& id, Ints& num);
  static int32_t ItemSortFunc(const Ref<combine_items>& x, const Ref<combine_items>& y);

  STATIC_FIELD(RowGroups<combine_rune>, _tab2RuneIndexDict);
  STATIC_FIELD(Ref<ById<int32_t>>, _combineRunesDict);
  static void InitialRunes();
  static RowList<combine_rune> GetCombineRuneList(int32_t tabId);
  static int32_t GetCombineItemIdByRuneId(int32_t runeId);
  static int32_t RuneSortFunc(const Ref<combine_rune>& x, const Ref<combine_rune>& y);

  STATIC_FIELD(RowGroups<combine_equips>, _thirdTab2EquipsListDict);
  STATIC_FIELD(Ref<ById<int32_t>>, _combineEquipsDict);
  STATIC_FIELD(Ref<Groups<int32_t>>, _equipId2EquipTypeDict);  // the tabs that accept a piece
  STATIC_FIELD(Ref<ById<Ref<ById<int32_t>>>>, _combineEquipsDictByIdAndType);
  static void InitialEquipes();
  static RowList<combine_equips> GetEquipsByThirdTab(const Tab& tab);
  static int32_t GetCombineEquipIdByItemId(int32_t itemID);
  static int32_t GetCombineEquipIdByItemIdAndTabType(int32_t itemId, int32_t tabType);  // -1: of the first tab
  static int32_t EquipSortFunc(const Ref<combine_equips>& x, const Ref<combine_equips>& y);
  // The cells that the player fills with equipment, and the chance in per cent that `count` of them give.
  static int32_t GetMaxCellNum(const Ref<combine_equips>& equips);
  static int32_t GetMinCellNum(const Ref<combine_equips>& equips);
  static int32_t GetSuccessRate(const Ref<combine_equips>& equips, int32_t count);

  // ---- what the player can make now
  STATIC_FIELD(Ref<ById<bool>>, _equipTypeCanCombineDict);  // by tab, from one full check to the next
  STATIC_FIELD(Ref<ById<int32_t>>, _runeUnlockTowerLevelDict);
  static int64_t GetMaterialCount(int32_t itemId);
  static bool IsPathCanCombine(const Ref<combine_items>& item);  // only recipes with a red dot
  static bool IsTabCanCombine(const Tab& tabs);
  static bool IsCanCombine(int32_t material_id);
  static bool IsRuneCanCombine(const Ref<combine_rune>& runeCfg);
  static int32_t GetCombineRuneTowerUnlockLevel(const Ref<combine_rune>& rune);  // the floor still to reach; 0: none
  static bool IsEquipCanCombinePerfect(int32_t equip_id);                        // with all cells filled
  static void UpdateTypeState(int32_t type, bool result);
  static bool IsEquipTypeCanCombine(int32_t type);

  // ---- red dots
  STATIC_FIELD(bool, _canCombine);
  STATIC_FIELD(bool, _equipCanCombine);
  static bool canCombine();
  static bool equipCanCombinePrefect();
  static void canCombine(bool value);
  static void equipCanCombinePrefect(bool value);
  static void CheckAllNoticeNew();  // the full check
  static void CheckAllNotice();     // asks the bag manager for one
  static void CheckNotice(int32_t oldId, int32_t newId);
  static void LevelUpCheckNotice(int32_t level);

 private:
  static int32_t playerLevel();
  static int32_t levelNeed(const combine_tabs& tab);
  // Goes from a tab up to its root, or to a parent that is not there, until one passes the test.
  static bool anyUpFrom(Tab tab, const std::function<bool(const combine_tabs&)>& test);
};

// The same for broken equipment. A recipe that takes none has no cells.
class combine_equips_extent_helper : public Object {
  CLASS(combine_equips_extent_helper, Object);
  using Recipe = Ref<combine_equips>;
  static Ref<combine_equips_extent> GetCfg(int32_t id);
  static int32_t GetBrokenMaxCellNum(const Recipe& equips);
  static int32_t GetBrokenMinCellNum(const Recipe& equips);
  static Ref<IntIntDictionary> GetBrokenSuccessRate(const Recipe& equips);
  static Ref<List<int32_t>> GetBrokenEquipMaterials(const Recipe& equips);
  static int32_t GetSuccessRate(const Recipe& equips, int32_t count);
};

}  // namespace GameData
