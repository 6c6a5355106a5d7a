/*
 * Answers questions about the points of a field: single cells of a point's row, its place as a
 * world vector, and which point covers a position. The cell getters look the row up through
 * GetInstanceCfg and give a fallback value when there is none. To find the point at a position,
 * the list of the current instance comes from instance_helper and each entry is tested with
 * IsInRange.
 */
#include "tables/instance/fieldcopy_refresh_monster_helper.h"

#include "kernel/text.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/SpaceDataLoader.h"

namespace GameData {

DESCRIBE(fieldcopy_refresh_monster_helper)

using RefreshPoints = fieldcopy_refresh_monster_helper;

BY_ID(RefreshPoints, GetInstanceCfg,
      fieldcopy_refresh_monster::table.orPrint(id, "fieldcopy_refresh_monster.xml 找不到id:{0}"))
BY_ROW(RefreshPoints, GetPosition, GetInstanceCfg, row->position(), nullptr)
BY_ROW(RefreshPoints, GetRange, GetInstanceCfg, row->range(), nullptr)
BY_ROW(RefreshPoints, GetDifficulty, GetInstanceCfg, row->difficulty(), 0)
BY_ROW(RefreshPoints, GetIcon, GetInstanceCfg, row->icon(), 0)
BY_ROW(RefreshPoints, GetIsShowOnSmallMap, GetInstanceCfg, row->is_map() == 0, false)

RefreshPoints::Points RefreshPoints::GetCanShowOnSmallMap(const Points& points) {
  SCRIPTED_STATIC(RefreshPoints, GetCanShowOnSmallMap, points);
  // The same test as in GetIsShowOnSmallMap: an is_map of 0 means shown. Change both together.
  return filtered(points, [](const auto& point) { return point->is_map() == 0; });
}

Vec3 RefreshPoints::GetVector3PositionByArray(const Ints& position) {
  SCRIPTED_STATIC(RefreshPoints, GetVector3PositionByArray, position);
  if (!position || position->size() < 2) return {};
  // The cells [250, -400] give x 2.5 and z -4. The table holds no height, so the player must exist
  // here.
  return {float((*position)[0]) * 0.01f, PlayerAvatar::Player()->position().y, float((*position)[1]) * 0.01f};
}

Vec3 RefreshPoints::GetVector3Position(const Ref<fieldcopy_refresh_monster>& cfg) {
  SCRIPTED_STATIC(RefreshPoints, GetVector3Position, cfg);
  return GetVector3PositionByArray(cfg ? cfg->position() : nullptr);
}

static bool isInReach(int32_t value, int64_t centre, int64_t reach) {
  // Both ends count: centre 1000 and reach 200 take 800 to 1200. Floats hold whole numbers exactly
  // up to 16777216; beyond that the border is rounded.
  return float(int32_t(centre - reach)) <= float(value) && float(value) <= float(int32_t(centre + reach));
}

bool RefreshPoints::IsInRange(int32_t id, int32_t posX, int32_t posZ) {
  SCRIPTED_STATIC(RefreshPoints, IsInRange, id, posX, posZ);
  // The pair 0, 0 stands for no position, so a point that covers the origin isn't found there.
  if (posX == 0 && posZ == 0) return false;
  const auto row = GetInstanceCfg(id);
  if (!row) return false;
  const List<int32_t>& centre = *row->position();
  const List<int32_t>& reach = *row->range();
  return centre.size() >= 2 && reach.size() >= 2 && isInReach(posX, centre[0], reach[0]) &&
         isInReach(posZ, centre[1], reach[1]);
}

int32_t RefreshPoints::GetInFieldCopyRefreshMonsterId(int32_t posX, int32_t posZ) {
  SCRIPTED_STATIC(RefreshPoints, GetInFieldCopyRefreshMonsterId, posX, posZ);
  const Points points = instance_helper::GetRefreshMonsterList(GameSceneManager::GetInstance()->curInstanceID());
  // The list is sorted by ascending priority, so where areas overlap the point with the lowest
  // value wins.
  for (size_t i = 0; i < points->size(); i++)
    if (const int32_t id = (*points)[i]->id(); IsInRange(id, posX, posZ)) return id;
  return 0;
}

static std::optional<int32_t> firstMonsterAt(int32_t id) {
  const auto row = RefreshPoints::GetInstanceCfg(id);
  if (!row) return std::nullopt;
  // The ids come as one string with commas: "301,302" gives 301. The empty optional lets
  // GetMonsterId answer 0 and GetMonsterName an empty name.
  const std::string monsters = SpaceDataLoader::LoadById(row->inst_id(), false)->GetMonsterIds(id);
  if (monsters.empty()) return std::nullopt;
  return parse<int32_t>(split(monsters, ",")[0]);
}
BY_ID(RefreshPoints, GetMonsterId, firstMonsterAt(id).value_or(0))
BY_ROW(RefreshPoints, GetMonsterName, firstMonsterAt, monster_helper::GetMonsterName(*row), "")

}  // namespace GameData
