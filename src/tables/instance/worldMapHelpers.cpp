/*
 * Looks up places on the world map, minimaps by the name of their space, and the menu of each map.
 * The place list and both dictionaries are built on first use and shared by later calls, so
 * callers must leave them unchanged. Whether a place is open depends on the level limit of its
 * instance and the player's present level.
 */
#include "tables/instance/worldMapHelpers.h"

#include "kernel/format.h"
#include "kernel/sort.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(world_map_helper, minimap_helper, minimap_menu_helper)

BY_ID(world_map_helper, GetInstanceCfg, world_map::table.orPrint(id, "world_map.xml 找不到id:{0}"))

RowList<world_map> world_map_helper::GetCfgList() {
  SCRIPTED_STATIC(world_map_helper, GetCfgList);
  // The row with id 0 is no place and is left out.
  if (!_cfgList) _cfgList = filtered(world_map::table.all(), [](const auto& row) { return row->id() != 0; });
  return _cfgList;
}

Vec2 world_map_helper::GetPosition(const Ref<world_map>& cfg) {
  SCRIPTED_STATIC(world_map_helper, GetPosition, cfg);
  if (!cfg || cfg->position()->size() < 2) return {};
  return {(*cfg->position())[0], (*cfg->position())[1]};
}

Vec3 world_map_helper::GetPositionById(int32_t id) {
  SCRIPTED_STATIC(world_map_helper, GetPositionById, id);
  const Vec2 place = GetPosition(GetInstanceCfg(id));
  // The panel's y becomes z: a position of 3, 7 gives (3, 0, 7).
  return {place.x, 0, place.y};
}

// Needs a row, unlike GetPosition. A place whose instance is unknown is closed.
bool world_map_helper::IsOpen(const Ref<world_map>& cfg) {
  SCRIPTED_STATIC(world_map_helper, IsOpen, cfg);
  const auto field = instance_helper::GetInstanceCfg(cfg->inst_id());
  if (!field) return false;
  const List<int32_t>& limit = *field->level_limit();
  // The count of numbers picks the rule. A single 30 closes the place at level 29 and opens it at
  // 30; a single number under 1 sets no limit; more than two close it.
  switch (limit.size()) {
    case 0: return true;
    case 1: return limit[0] < 1 || PlayerAvatar::Player()->level() >= limit[0];
    case 2: return isWithin(limit, PlayerAvatar::Player()->level());
    default: return false;
  }
}

Ref<minimap> minimap_helper::GetMinimapByMapSpaceName(const std::string& spaceName) {
  SCRIPTED_STATIC(minimap_helper, GetMinimapByMapSpaceName, spaceName);
  if (!spaceMinimapDict) {
    const auto bySpace = make<BySpace>();
    minimap::table.each([&](const auto& row) { bySpace->entries.add(row->spacename(), row); });
    spaceMinimapDict = bySpace;
  }
  return spaceMinimapDict->entries.get(spaceName);
}

// Negative puts x first, so lower cells lead: 2 against 5 gives -3.
int32_t minimap_menu_helper::SortFun(const Ref<minimap_menu>& x, const Ref<minimap_menu>& y) {
  SCRIPTED_STATIC(minimap_menu_helper, SortFun, x, y);
  return int32_t(int64_t(x->sort()) - y->sort());
}

RowList<minimap_menu> minimap_menu_helper::GetMinimapMenu(int32_t mapId) {
  SCRIPTED_STATIC(minimap_menu_helper, GetMinimapMenu, mapId);
  if (!minimapDict) {
    const auto menus = make<Groups<Ref<minimap_menu>>>();
    minimap_menu::table.each([&](const auto& row) {
      row->sort();  // a bad cell fails here, not in the sort
      groupOf(*menus, row->map()).push_back(row);
    });
    // Sorted once, before the dictionary is kept. Rows with equal cells stay in table order.
    for (const auto& menu : *menus) sortStable(menu.value->items, SortFun);
    minimapDict = menus;
  }
  if (const auto menu = minimapDict->entries.get(mapId)) return menu;
  throw MissingKey(fmt("表minimap_menu 找不到地图Id:{0} 的配置项", mapId));
}

}  // namespace GameData
