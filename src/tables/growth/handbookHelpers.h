#pragma once
#include "tables/growth/handbookTables.h"

// An unknown card, combination or tab throws; a level without an effect has the effect 0.
namespace GameData {

class handbook_cards_helper : public Object {
  CLASS(handbook_cards_helper, Object);
  using Ints = Ref<List<int32_t>>;
  static Ref<handbook_cards> GetCfgData(int32_t id);
  static int32_t GetQuality(int32_t id);
  static std::string GetCardName(int32_t id);
  static int32_t GetEffectId(int32_t id, int32_t level);
  static Ref<List<std::string>> GetCardAttr(int32_t id, int32_t level);
  static Ints GetOwnCardListAttrEffects(const Ints& cardIds, const Ints& level);  // each card at its level

  static RowGroups<handbook_cards> GetCardByType(int32_t tabId);  // by the player level that they need
  static Ints GetLowerQualityItemsByNumber(int32_t quality, int32_t num);
  static int32_t GetCardIdByItemID(int32_t itemId);  // -1 for other items
};

class handbook_combine_helper : public Object {
  CLASS(handbook_combine_helper, Object);
  using Ints = Ref<List<int32_t>>;
  STATIC_FIELD(RowGroups<handbook_combine>, _combineCards);
  static Ref<handbook_combine> GetCfgData(int32_t id);
  static int32_t GetQuality(int32_t id);
  static int32_t MaxLevel(int32_t id);
  static std::string GetCombineName(int32_t id);
  static RowList<handbook_cards> GetCardsByCombineId(int32_t id);
  static int32_t GetEffectId(int32_t id, int32_t level);
  static Ints GetOwnCombineListAttrEffects(const Ints& combineIds, const Ints& level);

  static void InitCombineCards();
  static RowList<handbook_combine> GetCombineByTab(int32_t tab);  // the kept list itself; none for an empty tab
};

// Without tabs the first one is 0.
class handbook_tabs_helper : public Object {
  CLASS(handbook_tabs_helper, Object);
  static Ref<handbook_tabs> GetCfgData(int32_t id);
  static RowList<handbook_tabs> GetAllTabs();
  static int32_t GetFirstTab();
};
class handbook_combine_tabs_helper : public Object {
  CLASS(handbook_combine_tabs_helper, Object);
  static Ref<handbook_combine_tabs> GetCfgData(int32_t id);
  static RowList<handbook_combine_tabs> GetAllTabs();
  static int32_t GetFirstTab();
};

}  // namespace GameData
