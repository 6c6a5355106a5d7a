#pragma once
#include "tables/instance/mapTables.h"

namespace GameData {

// The places on the map of the world.
class world_map_helper : public Object {
  CLASS(world_map_helper, Object);
  STATIC_FIELD(RowList<world_map>, _cfgList);
  static Ref<world_map> GetInstanceCfg(int32_t id);  // may be none
  static RowList<world_map> GetCfgList();
  // On the panel; zero without a row or a position.
  static Vec2 GetPosition(const Ref<world_map>& cfg);
  static Vec3 GetPositionById(int32_t id);        // as x and z
  static bool IsOpen(const Ref<world_map>& cfg);  // for the player's level
};

class minimap_helper : public Object {
  CLASS(minimap_helper, Object);
  using BySpace = Map<std::string, Ref<minimap>>;
  STATIC_FIELD(Ref<BySpace>, spaceMinimapDict);
  static Ref<minimap> GetMinimapByMapSpaceName(const std::string& spaceName);  // may be none
};

class minimap_menu_helper : public Object {
  CLASS(minimap_menu_helper, Object);
  STATIC_FIELD(RowGroups<minimap_menu>, minimapDict);
  static RowList<minimap_menu> GetMinimapMenu(int32_t mapId);  // sorted; a map without a menu throws
  static int32_t SortFun(const Ref<minimap_menu>& x, const Ref<minimap_menu>& y);
};

}  // namespace GameData
