/*
 * Answers lookups by id and by group for the spirit restraint and fight power comparison tables.
 * Single rows come straight from a table, while group lookups go through an index that is built on
 * the first call and kept in a static field. The comparison keeps two such indexes and picks one
 * by the season state at the moment of the call. A group that isn't in the index answers with an
 * empty list.
 */
#include "tables/combat/comparisonHelpers.h"

#include "core/GameOfTheSeasonManager.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(spirit_restrain_helper, player_combat_compare_helper)

BY_ID(spirit_restrain_helper, GetConfig, spirit_restrain::table.orLog(id, "spirit_restrain.xml不包含{0}的配置项"))
BY_ID(spirit_restrain_helper, GetRestrainAttrList, InitSpiritRestrainList(),
      orEmpty(_spiritRestrainDict->entries.get(id)))

void spirit_restrain_helper::InitSpiritRestrainList() {
  SCRIPTED_STATIC(spirit_restrain_helper, InitSpiritRestrainList);
  if (_spiritRestrainDict) return;
  const auto bySpirit = make<Groups<int32_t>>();
  spirit_restrain::table.each([&](const Ref<spirit_restrain>& row) {
    const List<int32_t>&spirits = *row->spirit(), &icons = *row->spirit_icon();
    // The fallback below reads icons[0], so a row with no icons must be left out.
    if (icons.size() == 0) return;
    // Spirits past the end of the icon list take its first icon: spirits 4, 5, 6 with icons 70, 71
    // give 70 to spirit 6.
    for (size_t i = 0; i < spirits.size(); i++)
      groupOf(*bySpirit, spirits[i]).push_back(icons[i < icons.size() ? i : 0]);
  });
  // Set last, because a filled field makes later calls return at once.
  _spiritRestrainDict = bySpirit;
}

BY_ID(player_combat_compare_helper, GetCfgData, player_combat_compare::table[id])
BY_ID(player_combat_compare_helper, GetSystemList, orEmpty(GetSysFightDict()->entries.get(id)))

RowGroups<player_combat_compare> player_combat_compare_helper::GetSysFightDict() {
  SCRIPTED_STATIC(player_combat_compare_helper, GetSysFightDict);
  // Asked on each call, so a season that starts or ends switches to the other index without a
  // rebuild.
  const bool inSeason = GameOfTheSeasonManager::IsInSeason();
  auto& lines = inSeason ? sysFightDictSeason : sysFightDict;
  if (!lines)
    lines = player_combat_compare::table.groupedBy(&player_combat_compare::group,
                                                   [&](const auto& row) { return (row->season() == 1) == inSeason; });
  return lines;
}

}  // namespace GameData
