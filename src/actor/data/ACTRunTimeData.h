#pragma once
#include "actor/data/ACTDataActor.h"
#include "actor/data/ACTDataEquipment.h"
#include "actor/data/ACTDataSkill.h"
#include "actor/data/ACTDataVisualFX.h"

// The records of the actor data files by id; none for an unknown one.
class ACTRunTimeData : public Object {
  CLASS(ACTRunTimeData, Object);
  static Ref<ACTDataActor> GetActorData(int32_t id);
  static Ref<ACTDataSkill> GetSkillData(int32_t id);
  static Ref<ACTDataEquipment> GetEquipmentData(int32_t id);
  static Ref<ACTDataVisualFX> GetVisualFXData(int32_t id);
  static Ref<ACTEventBase> GetEventBySkillIDAndEventIdx(int32_t skillID, int32_t eventIdx);
};
