/*
 * Small helpers that the item classes call to read table cells, texts, prices and fight force.
 * They keep no state of their own. Most turn a missing cell or a zero id into an empty result, so
 * callers needn't check first. The amounts that depend on the level are worked out from the
 * player's current one at each call.
 */
#include "items/itemRules.h"

#include "combat/skills/FightForceCalculate.h"
#include "core/texts/TessikLanguageUtil.h"
#include "items/BagData.h"
#include "tables/basic/languageHelpers.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/combat/levelHelpers.h"
#include "tables/item/item_helper.h"
#include "world/player/PlayerAvatar.h"

namespace itemRules {
using namespace GameData;

constexpr int32_t kExperienceItem = 60, kGoldItem = 61;

int64_t heldByPlayer(int32_t itemId) { return BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNum(itemId); }

ItemPrice priceOf(const Ref<IntIntDictionary>& cell) {
  const auto price = make<ById<int64_t>>();
  if (cell)
    for (const auto& [currency, amount] : *cell) price->entries.set(currency, amount);
  return price;
}

std::string textOrEmpty(int32_t languageId) {
  return languageId == 0 ? "" : TessikLanguageUtil::GetContent(languageId);
}

int32_t textIdOf(const Ref<IntIntDictionary>& descriptions, int32_t field) {
  return descriptions ? descriptions->TryGetValue(field) : 0;
}

// The test for 0 is made on the id that the season gives, not on the one passed in.
std::string seasonalTextOrEmpty(int32_t languageId) {
  return textOrEmpty(season_chinese_helper::GetFinalId(languageId));
}

std::string seasonalName(int32_t itemId, const Ref<List<int32_t>>& texts) {
  // The ids are replaced in a copy, because the list passed in may belong to a table row. It must
  // not be null.
  const auto shown = make<List<int32_t>>(texts->items);
  for (int32_t& id : *shown) id = season_chinese_helper::GetFinalId(id);
  return item_helper::nameOf(itemId, shown);
}

// The last in the order of the cell, which need not be the largest.
int32_t lastValue(const IntIntDictionary& cell) { return cell.values.empty() ? 0 : cell.values.back(); }

int64_t fightForceOf(const Ref<List<int32_t>>& attributes, const Ref<List<float>>& values) {
  return FightForceCalculate::FightForceCalculateFunctionByFloatList(
      battle_attrs_config_helper::GetFullAttrValueListByArray(attributes, values));
}

int64_t fightForceOfEffect(int32_t effectId) {
  return fightForceOf(attri_effect_helper::GetAttributeIdList(effectId),
                      attri_effect_helper::GetAttributeValueList(effectId));
}

bool growsWithLevel(int32_t itemId) { return itemId == kExperienceItem || itemId == kGoldItem; }

int64_t timesLevelUnit(int32_t itemId, int64_t count) {
  const auto level = avatar_level_helper::GetAttri(PlayerAvatar::Player()->level());
  // Any item but experience is taken for gold, so ask growsWithLevel first.
  const int64_t unit = itemId == kExperienceItem ? level->exp_standard() : level->gold_standard();
  // With a unit of 2000, a count of 3 gives 6000. Unsigned multiplication wraps on overflow, where
  // a signed one would be undefined.
  return int64_t(uint64_t(count) * uint64_t(unit));  // the server's count may be anything
}

}  // namespace itemRules
