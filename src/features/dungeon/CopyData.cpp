#include "features/dungeon/CopyData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "tables/system/global_params_helper.h"

namespace Modules::Data {

DESCRIBE(CopyData)

int32_t CopyData::cross_world_level() const {
  GETTER(cross_world_level);
  return crossWorldLevel_ == -1 ? GameData::global_params_helper::GetCrossBaseWorldLevel() : crossWorldLevel_;
}

void CopyData::cross_world_level(int32_t value) {
  SETTER(cross_world_level, value);
  crossWorldLevel_ = value;
}

void CopyData::ClearData() {
  SCRIPTED(ClearData);
  NOT_YET();
}

void CopyData::AddShowKillRecordDataList(const Ref<PbKillRecord>& record) {
  SCRIPTED(AddShowKillRecordDataList, record);
  NOT_YET();
}

int32_t CopyData::GetZodiVezuzurUvaziFinishLevel() const {
  SCRIPTED(GetZodiVezuzurUvaziFinishLevel);
  NOT_YET();
  return 0;
}

Ref<Map<uint32_t, Ref<List<uint32_t>>>> CopyData::bossMonsterOwnerDic() const {
  NOT_YET();
  return make<Map<uint32_t, Ref<List<uint32_t>>>>();
}

bool CopyData::GetCanPickUp(int32_t) const {
  NOT_YET();
  return true;
}

Ref<List<uint32_t>> CopyData::GetDropItemOwnerIdList(uint32_t) const {
  NOT_YET();
  return make<List<uint32_t>>();
}

void CopyData::DeleteFromDropItemOwnerDic(uint32_t) { NOT_YET(); }

Vec3 CopyData::GetNearestDrop1(uint32_t&) const {
  NOT_YET();
  return {};
}
Vec3 CopyData::GetNearestDrop2(uint32_t&) const {
  NOT_YET();
  return {};
}

}  // namespace Modules::Data
