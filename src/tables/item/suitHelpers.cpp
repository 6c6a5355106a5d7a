/*
 * Answers questions about equipment suits, the scrolls that belong to them and the equipment
 * recommended for heroes. Suit questions start from a table row and then count pieces, either in
 * the local player's equipment bag or in the bag of the player held by the chat data. Unknown
 * suits and scrolls throw, while unknown recommendations fall back to plain defaults.
 * Recommendations are grouped by hero on first use, kept in a static field and sorted when asked
 * for.
 */
#include "tables/item/suitHelpers.h"

#include "core/ExtensionUtil.h"
#include "features/chat/ChatData.h"
#include "items/BagData.h"
#include "kernel/sort.h"
#include "protocol/chat.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"

namespace GameData {

DESCRIBE(equip_suit_helper, equip_suit_scroll_helper, equipment_recommend_helper)

BY_ID(equip_suit_helper, GetSuit, equip_suit::table.orThrow(id, "equip_suit.xml 未找到配置项 {0}"))
BY_ID(equip_suit_helper, GetSuitName, TessikLanguageUtil::GetContentWithArray(GetSuit(id)->name()))
BY_ID(equip_suit_helper, GetSuitEffectDict, TessikStringUtils::Convert2Dic(GetSuit(id)->attrs()))
BY_ID(equip_suit_helper, GetSuitCount, lastKey(*GetSuit(id)->attrs()))
BY_ID(equip_suit_helper, GetSuitLevelNeed, GetSuit(id)->level_need())
BY_ID(equip_suit_helper, GetSuitStarNeed, GetSuit(id)->star_need())
BY_ID(equip_suit_helper, GetSuitQualityNeed, GetSuit(id)->quality_need())

std::string equip_suit_helper::GetSuitPrefixName(int32_t suitId) {
  SCRIPTED_STATIC(equip_suit_helper, GetSuitPrefixName, suitId);
  const auto texts = GetSuit(suitId)->name();
  // Takes the first text alone, where GetSuitName uses the whole list.
  return texts->size() == 0 ? "" : ExtensionUtil::ToLanguage((*texts)[0]);
}

int32_t equip_suit_helper::GetEffectId(int32_t suitId, int32_t equipedBodyCount) {
  SCRIPTED_STATIC(equip_suit_helper, GetEffectId, suitId, equipedBodyCount);
  // Finds the highest step that the piece count reaches, in whatever order the steps come. With
  // effects 101 at 2 pieces and 102 at 4, 3 pieces give 101, and 1 piece gives -1.
  int32_t step = INT32_MIN, reached = -1;
  for (const auto effects = GetSuitEffectDict(suitId); const auto& [pieces, effect] : *effects)
    if (step <= pieces && pieces <= equipedBodyCount) {
      step = pieces;
      reached = effect;
    }
  return reached;
}

static bool isOfSuit(const Ref<BaseItemInfo>& item, int32_t suitId) {
  // Anything that isn't equipment belongs to no suit.
  const auto piece = cast<EquipItemInfo>(item);
  return piece && piece->SuitId() == suitId;
}

int32_t equip_suit_helper::GetEquipedSuitPartCount(int32_t suitId) {
  SCRIPTED_STATIC(equip_suit_helper, GetEquipedSuitPartCount, suitId);
  const auto worn = BagDataManager::ofPlayer(BagType::EquipBag)->GetAllItemList();
  return int32_t(std::ranges::count_if(*worn, [&](const auto& item) { return isOfSuit(item, suitId); }));
}

int32_t equip_suit_helper::GetChatEquipedSuitPartCount(int32_t suitId) {
  SCRIPTED_STATIC(equip_suit_helper, GetChatEquipedSuitPartCount, suitId);
  const auto chat = ofPlayer<ChatData>();
  const auto other = chat ? chat->pbChatAvatarInfo : nullptr;
  // No chat data, no player in it or no bag all count as 0 pieces.
  if (!other || !other->bag) return 0;
  return int32_t(std::ranges::count_if(other->bag->items, [&](const auto& cell) {
    return isOfSuit(ItemInfoCreator::CreateItemInfoByPbCellItem(cell), suitId);
  }));
}

bool equip_suit_helper::IsActivateSuitEffect(const Ref<EquipItemInfo>& item) {
  SCRIPTED_STATIC(equip_suit_helper, IsActivateSuitEffect, item);
  const int32_t suit = item->SuitId();
  // 0 means no suit and has to leave here, since the lookup below throws for an id that the table
  // lacks.
  if (suit == 0) return false;
  const auto effects = GetSuitEffectDict(suit);
  // The first key is taken as the smallest step, so attrs must list its piece counts in ascending
  // order. With steps 2 and 4, two worn pieces are enough. The item itself need not be among them.
  return effects->size() > 0 && GetEquipedSuitPartCount(suit) >= effects->begin()->key;
}

BY_ID(equip_suit_scroll_helper, GetSuitScroll,
      equip_suit_scroll::table.orThrow(id, "equip_suit_scroll.xml 未找到配置项 {0}"))
BY_ID(equip_suit_scroll_helper, GetSuitMaterialsDict, TessikStringUtils::Convert2Dic(GetSuitScroll(id)->material()))
BY_ID(equip_suit_scroll_helper, GetSuitId, GetSuitScroll(id)->suit_id())

static Ref<equip_recommand> recommended(int32_t id) { return equip_recommand::table[id]; }
// The last argument answers for an id without a row, so an unknown recommendation sorts as if its
// order were 1.
BY_ROW(equipment_recommend_helper, GetName, recommended, TessikLanguageUtil::GetContent(row->name()), "")
BY_ROW(equipment_recommend_helper, GetDescribe, recommended, TessikLanguageUtil::GetContent(row->describe()), "")
BY_ROW(equipment_recommend_helper, GetSortOrder, recommended, row->display_sort(), 1)
BY_ROW(equipment_recommend_helper, GetEquipIdList, recommended, row->equip_id(), make<List<int32_t>>())

Ref<Groups<int32_t>> equipment_recommend_helper::heroIdEquipDict() {
  STATIC_GETTER(equipment_recommend_helper, heroIdEquipDict);
  // Built once; rows that change afterwards don't show until InitHeroIdEquipDict runs again.
  if (!_heroIdEquipDict) InitHeroIdEquipDict();
  return _heroIdEquipDict;
}

void equipment_recommend_helper::InitHeroIdEquipDict() {
  SCRIPTED_STATIC(equipment_recommend_helper, InitHeroIdEquipDict);
  // Filled aside and assigned at the end, so the field never holds half the groups.
  const auto byHero = make<Groups<int32_t>>();
  equip_recommand::table.each([&](const auto& row) {
    const int32_t id = row->id();
    addOnce(groupOf(*byHero, row->hero_id()), id);
  });
  _heroIdEquipDict = byHero;
}

int32_t equipment_recommend_helper::SortFunc(int32_t x, int32_t y) {
  SCRIPTED_STATIC(equipment_recommend_helper, SortFunc, x, y);
  // The arguments are swapped so that a higher display_sort comes first.
  return orderOf(GetSortOrder(y), GetSortOrder(x));
}

Ref<List<int32_t>> equipment_recommend_helper::GetRecommendIdListByHeroId(int32_t heroId) {
  SCRIPTED_STATIC(equipment_recommend_helper, GetRecommendIdListByHeroId, heroId);
  // This is the kept group itself, not a copy: the sort reorders it in place, and callers share
  // it, so they shouldn't change it. Equal orders keep their sequence, which makes sorting again
  // harmless. A hero without a group gets an empty list.
  const auto ids = orEmpty(heroIdEquipDict()->entries.get(heroId));
  sortStable(ids->items, SortFunc);
  return ids;
}

int32_t equipment_recommend_helper::GetDefaultRecommendIdByHeroId(int32_t heroId) {
  SCRIPTED_STATIC(equipment_recommend_helper, GetDefaultRecommendIdByHeroId, heroId);
  // Goes in display order, so the first of several defaults wins. Without a default the answer is
  // 0, not the first recommendation.
  for (const auto ids = GetRecommendIdListByHeroId(heroId); int32_t id : *ids)
    if (const auto row = recommended(id); row && row->is_default() == 1) return id;
  return 0;
}

}  // namespace GameData
