#pragma once
#include "tables/instance/mapTables.h"

namespace GameData {

// How the client behaves on a map, and which instance the map belongs to. An unknown map throws.
class map_helper : public Object {
  CLASS(map_helper, Object);
  using Ints = Ref<List<int32_t>>;
  STATIC_FIELD(Ref<ById<int32_t>>, _mapIDToInstanceID);  // the first instance that lists it
  static void InitMapID2InstanceID();
  static int32_t GetInstanceIDByMapID(int32_t mapId);  // 0, and an entry in the log, when no instance lists it
  static bool IsClientCtrl(int32_t mapId);
  static int32_t GetMapType(int32_t mapId);  // a ChapterType

  static Ref<map> GetMap(int32_t mapId);
  static int32_t GetPlayAI(int32_t mapId);
  static int32_t GetRecoverBuff(int32_t mapId);
  static int32_t GetActiveAiTime(int32_t mapId);
  static int32_t GetCameraEffectId(int32_t mapId);
  static int32_t GetMonsterWeaves(int32_t mapId);
  static int32_t GetSynPosSpaceTime(int32_t mapId);  // frames; also for map 0
  static Ints GetQualitySettings(int32_t mapId);
  static Ref<List<float>> GetCameraParams(int32_t mapId);  // empty for an unknown map
  static Ref<IntArrayDictionary> GetScoreRule(int32_t mapId);
  static Ref<IntArrayDictionary> GetCollectItem(int32_t mapId);
  static Ref<IntIntDictionary> GetCollectType(int32_t mapId);
  // How many stars are left after so many seconds. `next` gets the time and the text of the one that goes next.
  static int32_t GetCanGetStar(int32_t mapId, int32_t goneTime, Ints& next);
};

}  // namespace GameData
