/*
 * Looks up seals by strengthening, soul and suit. Strengthening rows are indexed once by subtype
 * and then by level, and both the material and the effect are read through that index. The soul
 * limits come from the level_limit map, which LevelCap turns into a present cap and a next level.
 * Suit names pass through one season check before they are formatted or coloured.
 */
#include "tables/growth/sealHelpers.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/texts/ColorDefine.h"
#include "kernel/format.h"
#include "tables/growth/growthRules.h"
#include "tables/item/item_helper.h"

namespace GameData {

DESCRIBE(shengyin_reinforced_helper, shengyin_soul_helper, shengyin_suit_helper)

// ---- strengthening

BY_ID(shengyin_reinforced_helper, GetCfgData,
      shengyin_reinforced::table.orPrint(id, "shengyin_reinforced.xml 找不到配置id ：{0}"))

void shengyin_reinforced_helper::InitSealTypeLevelDict() {
  SCRIPTED_STATIC(shengyin_reinforced_helper, InitSealTypeLevelDict);
  // An index that exists is never rebuilt, even if it is empty.
  if (_sealTypeLevelDict) return;
  const auto types = make<ById<Ref<Levels>>>();
  shengyin_reinforced::table.each([&](const Ref<shengyin_reinforced>& row) {
    // The inner dictionary of a subtype is created when its first row turns up. Each row is set
    // without asking whether its level is taken, so a pair of subtype and level should stand in
    // the table once.
    kept(types->entries.getOrAdd(row->subtype())).entries.set(row->strengh_level(), row);
  });
  // Stored only when complete, so a failure while reading leaves the field unset and the next call
  // starts afresh.
  _sealTypeLevelDict = types;
}
// Builds the index if needed, then answers none for an unknown type as well as for an unknown
// level, without a message.
Ref<shengyin_reinforced> shengyin_reinforced_helper::rowAt(int32_t sealType, int32_t strengthenLevel) {
  InitSealTypeLevelDict();
  const auto levels = _sealTypeLevelDict->entries.get(sealType);
  return levels ? levels->entries.get(strengthenLevel) : nullptr;
}

Ref<IntIntDictionary> shengyin_reinforced_helper::GetSealIntensifyMaterial(int32_t sealType, int32_t strengthenLevel) {
  SCRIPTED_STATIC(shengyin_reinforced_helper, GetSealIntensifyMaterial, sealType, strengthenLevel);
  const auto row = rowAt(sealType, strengthenLevel);
  // None means that there is no such row.
  return row ? row->soul_need() : nullptr;
}
int32_t shengyin_reinforced_helper::GetSealIntensifyEffectId(int32_t sealType, int32_t strengthenLevel) {
  SCRIPTED_STATIC(shengyin_reinforced_helper, GetSealIntensifyEffectId, sealType, strengthenLevel);
  const auto row = rowAt(sealType, strengthenLevel);
  return row ? row->attr() : 0;
}

// ---- souls

BY_ID(shengyin_soul_helper, GetCfgData, shengyin_soul::table.orPrint(id, "shengyin_soul.xml 找不到配置id ：{0}"))
BY_ROW(shengyin_soul_helper, GetCurLevelCanUseMaxSoulNum, GetCfgData, LevelCap::of(row->level_limit()).cap.value_or(0),
       0)
BY_ROW(shengyin_soul_helper, GetAddUseSoulNumLevel, GetCfgData, LevelCap::of(row->level_limit()).nextLevel.value_or(0),
       0)

RowList<shengyin_soul> shengyin_soul_helper::GetSoulList() {
  SCRIPTED_STATIC(shengyin_soul_helper, GetSoulList);
  // The list is fetched once and every caller gets the same one, so sorting or trimming it would
  // show everywhere.
  if (!_soulList) _soulList = shengyin_soul::table.all();
  return _soulList;
}

// ---- suits

static Ref<List<int32_t>> suitTextsNow(int32_t suit, const Ref<List<int32_t>>& usual) {
  // The season table is asked only during a season, and a suit without a row there keeps its usual
  // name. So a caller can pass the usual list at any time.
  const auto season = GameOfTheSeasonManager::IsInSeason() ? shengyin_suit_extent::table[suit] : nullptr;
  return season ? season->season_name() : usual;
}

// GetSuitNameById picks the season text itself because GetSuitName does not. GetColorSuitNameById
// hands over the usual list, as GetColorSuitName makes the choice.
BY_ID(shengyin_suit_helper, GetCfgData, shengyin_suit::table.orPrint(id, "shengyin_suit.xml 找不到配置id ：{0}"))
BY_ROW(shengyin_suit_helper, GetSuitNum, GetCfgData, row->max_num(), 0)
BY_ROW(shengyin_suit_helper, GetSuitNameById, GetCfgData, GetSuitName(suitTextsNow(id, row->name()), id), "")
BY_ROW(shengyin_suit_helper, GetColorSuitNameById, GetCfgData, GetColorSuitName(row->name(), id, row->name_color()), "")

std::string shengyin_suit_helper::GetSuitName(const Ref<List<int32_t>>& nameList, int32_t suitId) {
  SCRIPTED_STATIC(shengyin_suit_helper, GetSuitName, nameList, suitId);
  return item_helper::nameOf(suitId, nameList);
}
std::string shengyin_suit_helper::GetColorSuitName(const Ref<List<int32_t>>& nameList, int32_t suitId,
                                                   int32_t nameColor) {
  SCRIPTED_STATIC(shengyin_suit_helper, GetColorSuitName, nameList, suitId, nameColor);
  // The name is settled first and then wrapped in the colour, so a suit that falls back to its id
  // is coloured too.
  return ColorDefine::GetColorHtmlStringByColorId(nameColor, GetSuitName(suitTextsNow(suitId, nameList), suitId));
}

}  // namespace GameData
