#pragma once
#include "items/kinds/EquipItemInfo.h"
#include "tables/item/forgeTables.h"

namespace GameData {

// Suits give effects by the number of their pieces that are worn. An unknown suit or scroll throws.
class equip_suit_helper : public Object {
  CLASS(equip_suit_helper, Object);
  static Ref<equip_suit> GetSuit(int32_t suitId);
  static std::string GetSuitName(int32_t suitId);
  static std::string GetSuitPrefixName(int32_t suitId);
  static Ref<ById<int32_t>> GetSuitEffectDict(int32_t suitId);           // the caller's own
  static int32_t GetEffectId(int32_t suitId, int32_t equipedBodyCount);  // -1 below the first step
  static int32_t GetSuitCount(int32_t suitId);                           // of the whole suit
  static int32_t GetSuitLevelNeed(int32_t suitId);
  static int32_t GetSuitStarNeed(int32_t suitId);
  static int32_t GetSuitQualityNeed(int32_t suitId);
  static int32_t GetEquipedSuitPartCount(int32_t suitId);      // that the local player wears
  static int32_t GetChatEquipedSuitPartCount(int32_t suitId);  // that the player wears who was opened from the chat
  static bool IsActivateSuitEffect(const Ref<EquipItemInfo>& item);
};

class equip_suit_scroll_helper : public Object {
  CLASS(equip_suit_scroll_helper, Object);
  static Ref<equip_suit_scroll> GetSuitScroll(int32_t suitscrollId);
  static Ref<ById<int32_t>> GetSuitMaterialsDict(int32_t suitscrollId);  // the caller's own
  static int32_t GetSuitId(int32_t suitscrollId);
};

// The sets of equipment that are recommended to a hero. Unknown ones are empty.
class equipment_recommend_helper : public Object {
  CLASS(equipment_recommend_helper, Object);
  STATIC_FIELD(Ref<Groups<int32_t>>, _heroIdEquipDict);
  static Ref<Groups<int32_t>> heroIdEquipDict();
  static void InitHeroIdEquipDict();
  static std::string GetName(int32_t recommendId);
  static std::string GetDescribe(int32_t recommendId);
  static int32_t GetSortOrder(int32_t recommendId);
  static Ref<List<int32_t>> GetEquipIdList(int32_t recommendId);
  static Ref<List<int32_t>> GetRecommendIdListByHeroId(int32_t heroId);  // the highest order first
  static int32_t GetDefaultRecommendIdByHeroId(int32_t heroId);          // 0: none
  static int32_t SortFunc(int32_t x, int32_t y);
};

}  // namespace GameData
