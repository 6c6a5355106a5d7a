#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"
#include "kernel/Type.h"
#include "protocol/dungeons.h"

namespace Modules::Data {

// The state of the dungeons, and of the one that the player is in.
class CopyData : public Object {
  CLASS(CopyData, Object);
  FIELD(0, int32_t, world_level);
  FIELD(0, int32_t, kill_num);  // monsters of the field, towards the next challenge
  FIELD(0, bool, open_box);     // creatures block each other
  FIELD(0, int32_t, current_weave);
  int32_t cross_world_level() const;  // the base level until the server has told it
  void cross_world_level(int32_t value);
  FIELD(0, int32_t, activity_world_level);
  FIELD(0, int32_t, reviveCount);
  void ClearData();  // of the map that is left
  void AddShowKillRecordDataList(const Ref<PbKillRecord>& record);
  int32_t GetZodiVezuzurUvaziFinishLevel() const;
  FIELD(0, bool, is_set_fudai_max_num_already);
  Ref<Map<uint32_t, Ref<List<uint32_t>>>> bossMonsterOwnerDic() const;
  FIELD(0, std::vector<Ref<PbKillRecord>>, showKillRecordDataList);
  FIELD(0, std::vector<Ref<Object>>, islandDrop1);  // the fresh drops of the two kinds that are hunted there
  FIELD(0, std::vector<Ref<Object>>, islandDrop2);
  bool GetCanPickUp(int32_t itemId) const;
  Vec3 GetNearestDrop1(uint32_t& id) const;
  Vec3 GetNearestDrop2(uint32_t& id) const;
  FIELD(0, Ref<PbInspireInfosResp>, pbInspireInfosResp);  // none before the first answer

  Ref<List<uint32_t>> GetDropItemOwnerIdList(uint32_t dropId) const;  // empty when the server has named none
  void DeleteFromDropItemOwnerDic(uint32_t dropId);

 private:
  int32_t crossWorldLevel_ = -1;
};

}  // namespace Modules::Data

using Modules::Data::CopyData;
