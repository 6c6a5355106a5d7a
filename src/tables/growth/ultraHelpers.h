#pragma once
#include "tables/growth/ultraTables.h"

namespace GameData {

class ultra_equipment_helper : public Object {
  CLASS(ultra_equipment_helper, Object);
  static Ref<ultra_equipment> GetCfgData(int32_t id);  // told on the console when it is none
  static bool IsUltraEquip(int32_t id);
  static int32_t GetUltraGemAttr(int32_t gemType, int32_t level);  // the extra effect; -1: there is none
};

// An empty table has no level, and the score 0.
class hunter_level_helper : public Object {
  CLASS(hunter_level_helper, Object);
  STATIC_FIELD(RowList<hunter_level>, cfgList);    // by score
  static Ref<hunter_level> GetConfig(int32_t id);  // logged when it is none
  static void SortCfg();
  static Ref<hunter_level> GetCurrentHunterLevelCfg();                   // the player's; at least the first
  static int32_t GetNextLevelHunterScore(const Ref<hunter_level>& cfg);  // at the top: its own
};

}  // namespace GameData
