#pragma once
#include "tables/combat/attributeTables.h"

// How one fighter stands against another.
namespace GameData {

class spirit_restrain_helper : public Object {
  CLASS(spirit_restrain_helper, Object);
  STATIC_FIELD(Ref<Groups<int32_t>>, _spiritRestrainDict);
  static Ref<spirit_restrain> GetConfig(int32_t id);  // may be none
  static void InitSpiritRestrainList();
  static Ref<List<int32_t>> GetRestrainAttrList(int32_t spiritId);  // the icons of a battle spirit; may be empty
};

// The lines of the comparison of fight power, by their group. A season has its own.
class player_combat_compare_helper : public Object {
  CLASS(player_combat_compare_helper, Object);
  STATIC_FIELD(RowGroups<player_combat_compare>, sysFightDict);
  STATIC_FIELD(RowGroups<player_combat_compare>, sysFightDictSeason);
  static Ref<player_combat_compare> GetCfgData(int32_t id);  // may be none
  static RowGroups<player_combat_compare> GetSysFightDict();
  static RowList<player_combat_compare> GetSystemList(int32_t group);  // may be empty
};

}  // namespace GameData
