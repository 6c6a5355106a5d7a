/*
 * Answers questions about a map from its row, and finds the instance that a map belongs to. Most
 * answers go through GetMap, so an unknown id throws there, while the camera parameters fall back
 * to an empty list. The owners come from an index over the instances, which is built on first use
 * and then shared by the lookups at the end.
 */
#include "tables/instance/map_helper.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "tables/instance/instanceTables.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(map_helper)

BY_ID(map_helper, GetMap, map::table.orThrow(id, "map 不存在id:{0}"))
BY_ID(map_helper, GetScoreRule, GetMap(id)->score_rule())
BY_ID(map_helper, GetQualitySettings, GetMap(id)->quality_setting())
BY_ID(map_helper, GetPlayAI, GetMap(id)->play_ai())
BY_ID(map_helper, GetActiveAiTime, GetMap(id)->active_ai_time())
BY_ID(map_helper, GetCameraEffectId, GetMap(id)->effect_id())
BY_ID(map_helper, GetCollectItem, GetMap(id)->collect_item())
BY_ID(map_helper, GetCollectType, GetMap(id)->collect_type())
BY_ID(map_helper, GetMonsterWeaves, GetMap(id)->monster_waves())
BY_ROW(map_helper, GetCameraParams, map::table.orNone, row->camera_params(), make<List<float>>())

int32_t map_helper::GetRecoverBuff(int32_t mapId) {
  SCRIPTED_STATIC(map_helper, GetRecoverBuff, mapId);
  // The row is not used; the call makes an unknown map throw here too.
  GetMap(mapId);
  return 0;  // no map has one, unless the scripts say so
}

int32_t map_helper::GetSynPosSpaceTime(int32_t mapId) {
  SCRIPTED_STATIC(map_helper, GetSynPosSpaceTime, mapId);
  constexpr int32_t kShortest = 3, kUsual = 15;
  // Answered before the lookup, so map 0 needs no row.
  if (mapId == 0) return kShortest;
  const int32_t frames = GetMap(mapId)->syn_pos_space();
  // A 0 in the row stands for the usual 15; otherwise 2 is raised to 3 and 20 stays 20.
  return frames == 0 ? kUsual : std::max(frames, kShortest);
}

int32_t map_helper::GetCanGetStar(int32_t mapId, int32_t goneTime, Ints& next) {
  SCRIPTED_STATIC(map_helper, GetCanGetStar, mapId, goneTime, next);
  constexpr int32_t kTimeLimit = 1;
  next = make<List<int32_t>>();
  const auto rules = GetScoreRule(mapId);
  if (!rules) return 0;
  int32_t stars = 0;
  for (const auto& [star, rule] : *rules) {
    // The size is checked before the entries are read, so a rule of another length is skipped.
    if (star < 1 || star > 3 || rule->size() != 3 || (*rule)[1] != kTimeLimit) continue;
    const int32_t seconds = (*rule)[0];
    // A limit equal to the time gone still counts: 60 holds at 60 seconds and is lost at 61.
    if (seconds < goneTime) continue;
    // Keeps the smallest limit that still holds. With limits of 60, 120 and 180 and 100 seconds
    // gone, two stars are left and `next` starts with 120. The test for 0 stars comes first
    // because the list is still empty then.
    if (stars == 0 || seconds < (*next)[0]) next->items = {seconds, (*rule)[2]};
    stars++;
  }
  return stars;
}

// ---- its instance

void map_helper::InitMapID2InstanceID() {
  SCRIPTED_STATIC(map_helper, InitMapID2InstanceID);
  if (_mapIDToInstanceID) return;
  const auto owners = make<ById<int32_t>>();
  instance::table.each([&](const Ref<instance>& row) {
    for (int32_t mapId : *row->map_ids()) {
      // A map listed again is reported and keeps its first owner.
      if (owners->entries.has(mapId))
        eng::error(fmt("mapId : {0}", mapId));
      else
        owners->entries.add(mapId, row->id());
    }
  });
  // Set after the walk, so a half-filled index is never visible.
  _mapIDToInstanceID = owners;
}

int32_t map_helper::GetInstanceIDByMapID(int32_t mapId) {
  SCRIPTED_STATIC(map_helper, GetInstanceIDByMapID, mapId);
  InitMapID2InstanceID();
  if (const int32_t* owner = _mapIDToInstanceID->entries.tryGet(mapId)) return *owner;
  LoggerHelper::Error(fmt("GetInstanceIDByMapID失败，mapId = {0}找不到对应的instanceId。", mapId));
  return 0;
}

// Goes from the map to the instance id and on to its row, and fills the index first because it
// reads the field directly.
static Ref<instance> ownerOfMap(int32_t mapId) {
  map_helper::InitMapID2InstanceID();
  return instance::table[map_helper::_mapIDToInstanceID->entries[mapId]];
}
BY_ID(map_helper, IsClientCtrl, ownerOfMap(id)->is_client_ctrl() > 0)
BY_ID(map_helper, GetMapType, ownerOfMap(id)->type())

}  // namespace GameData
