#pragma once
#include "tables/instance/mapTables.h"

namespace GameData {

// The points of a field at which monsters appear. An unknown one is told on the console and answers 0 or none.
class fieldcopy_refresh_monster_helper : public Object {
  CLASS(fieldcopy_refresh_monster_helper, Object);
  using Ints = Ref<List<int32_t>>;
  using Points = RowList<fieldcopy_refresh_monster>;
  using PointsByPlace = Map<int64_t, int32_t>;
  STATIC_FIELD(Ref<PointsByPlace>, dic, make<PointsByPlace>());  // for the scripts; the client keeps nothing in it

  static Ref<fieldcopy_refresh_monster> GetInstanceCfg(int32_t id);
  static int32_t GetDifficulty(int32_t id);
  static int32_t GetIcon(int32_t id);
  static int32_t GetMonsterId(int32_t id);  // the first that appears there
  static std::string GetMonsterName(int32_t id);
  static bool GetIsShowOnSmallMap(int32_t id);
  static Points GetCanShowOnSmallMap(const Points& points);

  // x and z in cm.
  static Ints GetPosition(int32_t id);
  static Ints GetRange(int32_t id);
  static bool IsInRange(int32_t id, int32_t posX, int32_t posZ);
  static int32_t GetInFieldCopyRefreshMonsterId(int32_t posX, int32_t posZ);  // of the current instance; 0: none
  // In the world, at the player's height; zero without a position.
  static Vec3 GetVector3PositionByArray(const Ints& position);
  static Vec3 GetVector3Position(const Ref<fieldcopy_refresh_monster>& cfg);
};

}  // namespace GameData
