/*
 * Looks up records by id in the SystemData of the running ACTSystemDriver. That pointer is
 * followed without a test, so the driver must have its data before the first call. A missing
 * effect or skill event is also logged here as an error, while a missing actor, skill or piece of
 * equipment just comes back as null.
 */
#include "actor/data/ACTRunTimeData.h"

#include "actor/ACTSystemDebug.h"
#include "actor/ACTSystemDriver.h"
#include "actor/data/ACTSystemData.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTRunTimeData)

static ACTSystemData& systemData() { return *ACTSystemDriver::running().SystemData; }

Ref<ACTDataActor> ACTRunTimeData::GetActorData(int32_t id) {
  SCRIPTED_STATIC(ACTRunTimeData, GetActorData, id);
  return systemData().ActorList->GetActorData(id);
}

Ref<ACTDataSkill> ACTRunTimeData::GetSkillData(int32_t id) {
  SCRIPTED_STATIC(ACTRunTimeData, GetSkillData, id);
  return systemData().SkillList->GetSkillData(id);
}

Ref<ACTDataEquipment> ACTRunTimeData::GetEquipmentData(int32_t id) {
  SCRIPTED_STATIC(ACTRunTimeData, GetEquipmentData, id);
  return systemData().EquipmentList->GetEquipmentData(id);
}

Ref<ACTDataVisualFX> ACTRunTimeData::GetVisualFXData(int32_t id) {
  SCRIPTED_STATIC(ACTRunTimeData, GetVisualFXData, id);
  const auto effect = systemData().VisualFXList->GetVisualFXData(id);
  // Id 0 gives null without a message, so it can stand for no effect.
  if (!effect && id != 0)
    ACTSystemDebug::LogError(
        fmt("(特效配置不存在) : VisualFXid ={0} 可能原因：ACTVisualFXEditor编辑器中没有配置 或 "
            "没有打包上传ACTDataVisualFX.pbuf文件",
            id));
  return effect;
}

Ref<ACTEventBase> ACTRunTimeData::GetEventBySkillIDAndEventIdx(int32_t skillID, int32_t eventIdx) {
  SCRIPTED_STATIC(ACTRunTimeData, GetEventBySkillIDAndEventIdx, skillID, eventIdx);
  const auto skill = GetSkillData(skillID);
  const auto event = skill ? skill->GetEventByIndex(eventIdx) : nullptr;
  // One message covers both cases: the skill is unknown, or it has no event with that index.
  if (!event)
    ACTSystemDebug::LogError(
        fmt("(对应的技能事件ID不存在): skillEventID={0}:eventIdx={1} 可能原因："
            "ACTSkillEditor编辑器中没有配置 或 没有打包上传ACTDataSkill.pbuf文件",
            skillID, eventIdx));
  return event;
}
