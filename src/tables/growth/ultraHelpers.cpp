/*
 * Finds ultra equipment and gem effects, and places a player among the hunter levels. The level
 * methods share cfgList, sorted by score, and call SortCfg before they read it.
 */
#include "tables/growth/ultraHelpers.h"

#include "kernel/sort.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(ultra_equipment_helper, hunter_level_helper)

BY_ID(ultra_equipment_helper, GetCfgData, ultra_equipment::table.orPrint(id, "ultra_equipment 未找到对应配置{0}"))
BY_ID(ultra_equipment_helper, IsUltraEquip, ultra_equipment::table->ContainsKey(id))

int32_t ultra_equipment_helper::GetUltraGemAttr(int32_t gemType, int32_t level) {
  SCRIPTED_STATIC(ultra_equipment_helper, GetUltraGemAttr, gemType, level);
  // Tries the ids from 1 up to the number of rows, so the ids must run from 1 without gaps for
  // each row to be reached.
  for (int32_t id = 1; id <= ultra_gem_attr::table->Count(); id++) {
    const auto row = ultra_gem_attr::table[id];
    if (row && row->type() == gemType && row->level() == level) return row->attr();
  }
  return -1;
}

BY_ID(hunter_level_helper, GetConfig, hunter_level::table.orLog(id, "hunter_level.xml不包含{0}的配置项"))

void hunter_level_helper::SortCfg() {
  SCRIPTED_STATIC(hunter_level_helper, SortCfg);
  if (!cfgList) cfgList = hunter_level::table.sortedBy(&hunter_level::hunt_lv_score);
}

Ref<hunter_level> hunter_level_helper::GetCurrentHunterLevelCfg() {
  SCRIPTED_STATIC(hunter_level_helper, GetCurrentHunterLevelCfg);
  SortCfg();
  const auto levels = cfgList;
  if (levels->size() == 0) return nullptr;
  const auto score = int32_t(PlayerAvatar::Player()->hunt_score);
  // Walks down from the top. With scores 0, 100 and 300, a player at 150 passes 300 and stops at
  // 100. Place 0 ends the walk, so a score below the first level still gets that level.
  size_t place = levels->size() - 1;
  while (place > 0 && (*levels)[place]->hunt_lv_score() > score) place--;
  return (*levels)[place];
}

int32_t hunter_level_helper::GetNextLevelHunterScore(const Ref<hunter_level>& cfg) {
  SCRIPTED_STATIC(hunter_level_helper, GetNextLevelHunterScore, cfg);
  SortCfg();
  const auto& levels = cfgList->items;
  if (levels.empty()) return 0;
  const auto own = std::find(levels.begin(), levels.end(), cfg);
  // With scores 0, 100 and 300, the level of 100 gives 300 and the top level its own 300. A level
  // that is not in the list gives the first score.
  const auto next = own == levels.end() ? levels.begin() : own + 1;
  return (next == levels.end() ? cfg : *next)->hunt_lv_score();
}

}  // namespace GameData
