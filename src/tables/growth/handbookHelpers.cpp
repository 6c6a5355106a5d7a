/*
 * Answers questions about handbook cards, their combinations and the tabs of both. Rows come from
 * the GetCfgData of each helper, which throws on an unknown id, so the methods built on it use the
 * row without a check. Cards and combinations share effectsAtLevels, which turns two parallel
 * lists into effect ids. Combinations are grouped by tab once, on first use, and kept in
 * _combineCards; the other searches walk their table on each call.
 */
#include "tables/growth/handbookHelpers.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(handbook_cards_helper, handbook_combine_helper, handbook_tabs_helper, handbook_combine_tabs_helper)

static Ref<List<int32_t>> effectsAtLevels(const List<int32_t>& ids, const List<int32_t>& levels,
                                          int32_t (*effectOf)(int32_t id, int32_t level)) {
  // Entries are paired by position. Lists of unequal length are logged, and the walk stops at the
  // end of the shorter: three ids with two levels give two effects. A pair without an effect still
  // adds its 0, so positions in the result match those in the ids.
  if (ids.size() != levels.size()) eng::error("id数量与等级数量不匹配");
  const auto effects = make<List<int32_t>>();
  for (size_t i = 0; i < ids.size() && i < levels.size(); i++) effects->items.push_back(effectOf(ids[i], levels[i]));
  return effects;
}

// ---- cards

BY_ID(handbook_cards_helper, GetCfgData, handbook_cards::table.orThrow(id, "配置表 handbook_cards.xml 未包含项 {0}"))
BY_ID(handbook_cards_helper, GetQuality, GetCfgData(id)->quality())
BY_ID(handbook_cards_helper, GetCardName, ExtensionUtil::ToLanguage(GetCfgData(id)->name()))

int32_t handbook_cards_helper::GetEffectId(int32_t id, int32_t level) {
  SCRIPTED_STATIC(handbook_cards_helper, GetEffectId, id, level);
  return GetCfgData(id)->attri()->TryGetValue(level);
}
Ref<List<std::string>> handbook_cards_helper::GetCardAttr(int32_t id, int32_t level) {
  SCRIPTED_STATIC(handbook_cards_helper, GetCardAttr, id, level);
  // Looks up the same effect as GetEffectId and has it written out as one text for each attribute,
  // with the name before the plus sign and the value after it.
  return attri_effect_helper::GetAttributeDescList(GetCfgData(id)->attri()->TryGetValue(level), "{0}  +{1}");
}
Ref<List<int32_t>> handbook_cards_helper::GetOwnCardListAttrEffects(const Ints& cardIds, const Ints& level) {
  SCRIPTED_STATIC(handbook_cards_helper, GetOwnCardListAttrEffects, cardIds, level);
  // GetEffectId throws on an unknown card, so one bad id leaves the caller without a list rather
  // than with a gap in it.
  return effectsAtLevels(*cardIds, *level, GetEffectId);
}

RowGroups<handbook_cards> handbook_cards_helper::GetCardByType(int32_t tabId) {
  SCRIPTED_STATIC(handbook_cards_helper, GetCardByType, tabId);
  // The tab only filters; the groups are keyed by active_level. They are asked for anew on each
  // call, unlike those of the combinations.
  return handbook_cards::table.groupedBy(&handbook_cards::active_level,
                                         [&](const auto& card) { return card->tabs() == tabId; });
}
Ref<List<int32_t>> handbook_cards_helper::GetLowerQualityItemsByNumber(int32_t quality, int32_t num) {
  SCRIPTED_STATIC(handbook_cards_helper, GetLowerQualityItemsByNumber, quality, num);
  const auto items = make<List<int32_t>>();
  handbook_cards::table.each([&](const Ref<handbook_cards>& card) {
    // The quality must be strictly lower, and the result holds item ids, not card ids. With
    // quality 4, cards of the same number and of qualities 2, 3 and 4 give the items of the first
    // two.
    if (card->number() == num && card->quality() < quality) items->items.push_back(card->item());
  });
  return items;
}
int32_t handbook_cards_helper::GetCardIdByItemID(int32_t itemId) {
  SCRIPTED_STATIC(handbook_cards_helper, GetCardIdByItemID, itemId);
  // If several cards name the same item, the first one that the table finds is taken.
  const auto card = handbook_cards::table.first([&](const auto& row) { return row->item() == itemId; });
  return card ? card->id() : -1;
}

// ---- combinations

BY_ID(handbook_combine_helper, GetCfgData,
      handbook_combine::table.orThrow(id, "配置表 handbook_combine.xml 未包含项 {0}"))
BY_ID(handbook_combine_helper, GetQuality, GetCfgData(id)->quality())
BY_ID(handbook_combine_helper, MaxLevel, int32_t(GetCfgData(id)->upgrade_condition()->size()))
BY_ID(handbook_combine_helper, GetCombineName, item_helper::nameOf(id, GetCfgData(id)->name()))

RowList<handbook_cards> handbook_combine_helper::GetCardsByCombineId(int32_t id) {
  SCRIPTED_STATIC(handbook_combine_helper, GetCardsByCombineId, id);
  // A copy of the card ids, so the loop doesn't depend on how long the row and its list live.
  const std::vector<int32_t> ids = GetCfgData(id)->active_condition()->items;
  const auto cards = make<List<Ref<handbook_cards>>>();
  // One unknown card in the condition throws, so a caller never gets a combination with cards left
  // out.
  for (int32_t card : ids) cards->items.push_back(handbook_cards_helper::GetCfgData(card));
  return cards;
}
int32_t handbook_combine_helper::GetEffectId(int32_t id, int32_t level) {
  SCRIPTED_STATIC(handbook_combine_helper, GetEffectId, id, level);
  return GetCfgData(id)->attri()->TryGetValue(level);
}
Ref<List<int32_t>> handbook_combine_helper::GetOwnCombineListAttrEffects(const Ints& combineIds, const Ints& level) {
  SCRIPTED_STATIC(handbook_combine_helper, GetOwnCombineListAttrEffects, combineIds, level);
  return effectsAtLevels(*combineIds, *level, GetEffectId);
}

// Replaces the kept groups with new ones from the table. GetCombineByTab calls this when there are
// none yet; a direct call rebuilds them.
void handbook_combine_helper::InitCombineCards() {
  SCRIPTED_STATIC(handbook_combine_helper, InitCombineCards);
  _combineCards = handbook_combine::table.groupedBy(&handbook_combine::combine_tabs);
}
RowList<handbook_combine> handbook_combine_helper::GetCombineByTab(int32_t tab) {
  SCRIPTED_STATIC(handbook_combine_helper, GetCombineByTab, tab);
  if (!_combineCards) InitCombineCards();
  const auto combinations = _combineCards->entries.get(tab);
  // A tab that no combination names has no group, so it is logged as a wrong argument and none is
  // returned. Callers must check for that.
  if (!combinations) eng::error("==GetCombineByTab===传入的tab有误");
  return combinations;
}

// ---- tabs

static int32_t firstIdOf(const AnyTable& table) { return table->Count() > 0 ? (*table->GetIndexList())[0] : 0; }

BY_ID(handbook_tabs_helper, GetCfgData, handbook_tabs::table.orThrow(id, "配置表 handbook_tabs.xml 未包含项 {0}"))
RowList<handbook_tabs> handbook_tabs_helper::GetAllTabs() {
  SCRIPTED_STATIC(handbook_tabs_helper, GetAllTabs);
  return handbook_tabs::table.all();
}
int32_t handbook_tabs_helper::GetFirstTab() {
  SCRIPTED_STATIC(handbook_tabs_helper, GetFirstTab);
  // firstIdOf looks at the row count before it reads entry 0 of the index list, which an empty
  // table wouldn't have. First means first in that list, which need not be the smallest id.
  return firstIdOf(handbook_tabs::table);
}

BY_ID(handbook_combine_tabs_helper, GetCfgData,
      handbook_combine_tabs::table.orThrow(id, "配置表 handbook_combine_tabs.xml 未包含项 {0}"))
RowList<handbook_combine_tabs> handbook_combine_tabs_helper::GetAllTabs() {
  SCRIPTED_STATIC(handbook_combine_tabs_helper, GetAllTabs);
  return handbook_combine_tabs::table.all();
}
int32_t handbook_combine_tabs_helper::GetFirstTab() {
  SCRIPTED_STATIC(handbook_combine_tabs_helper, GetFirstTab);
  return firstIdOf(handbook_combine_tabs::table);
}

}  // namespace GameData
