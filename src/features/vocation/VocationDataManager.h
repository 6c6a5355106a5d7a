#pragma once
#include "kernel/List.h"
#include "protocol/growth.h"
#include "tables/combat/levelTables.h"

namespace Modules::Data {

CONSTANTS(VocationStageState, Completed = 0, Completing = 1, UnComplete = 2);  // Completing: the one to light next

// A star of a senior vocation level. It costs items or experience.
class VocationStageData : public Object {
  CLASS(VocationStageData, Object);
  VocationStageData() = default;
  explicit VocationStageData(const Ref<GameData::senior_vocation_change>& row);
  FIELD(0, int32_t, Id);
  FIELD(0, std::string, Name);
  FIELD(0, int32_t, VocationType);  // the vocation level
  FIELD(0, int32_t, Order);
  FIELD(0, int32_t, MaterialId);
  FIELD(0, int32_t, MaterialNeedNum);
  FIELD(0, int64_t, ExpNeedNum);
  FIELD(0, Ref<List<std::string>>, AttributeDesList);
  FIELD(0, int32_t, VocationStageState, VocationStageState::UnComplete);
};

// How far the change of vocation has come: the stars of each senior level, in their order.
class VocationDataManager : public Object {
  CLASS(VocationDataManager, Object);
  using Stages = Ref<List<Ref<VocationStageData>>>;
  FIELD(0, Ref<ById<Stages>>, SeniorVocationData);  // by vocation level
  void made() override { InitSeniorVocationData(); }
  void InitSeniorVocationData();
  static int32_t SeniorVocationSortFun(const Ref<VocationStageData>& data1, const Ref<VocationStageData>& data2);
  void UpdateSeniorDataInfo(const Ref<PbSeniorVocationChange>& vocationInfo);
};

}  // namespace Modules::Data

using Modules::Data::VocationDataManager;
using Modules::Data::VocationStageData;
using Modules::Data::VocationStageState;
