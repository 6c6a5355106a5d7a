/*
 * Answers which class belongs to a type name in a space file, with one map for entities and one
 * for gears. Each map is built at its first request from a list of record classes and then kept,
 * so later calls return the same object.
 */
#include "world/space/EntityType.h"

#include "kernel/Method.h"
#include "world/space/actionRecords.h"
#include "world/space/GearsData.h"

DESCRIBE(EntityType)

template<class... Record> static Ref<EntityType::Classes> classesByType() {
  // The fold below makes a temporary of each class and takes its type text as the key. So a listed
  // class needs a default constructor that sets a type of its own.
  auto classes = make<EntityType::Classes>();
  (classes->entries.add(*Record().type, &typeOf<Record>()), ...);
  return classes;
}

Ref<EntityType::Classes> EntityType::GetEntityTypeMap() {
  SCRIPTED_STATIC(EntityType, GetEntityTypeMap);
  // A record class that is not in this list can't be made by EntitiesData::Load(), even if
  // EntityType has a constant for it.
  if (!entityTypeMap)
    entityTypeMap = classesByType<
        EntityNPCActionData, EntitySpawnMonsterActionData, EntityCollectMonsterActionData,
        EntityRegionTriggerActionData, EntityTransportActionData, EntitySpawnItemActionData,
        EntityCollectItemActionData, EntityCountercheckData, EntityTimerActionData, EntityTimerAlterActionData,
        EntityTerminateActionData, EntityCondTriggerActionData, EntityPlayEffectActionData, EntityTeleportActionData,
        EntityTeleportSpaceActionData, EntityPassWinActionData, EntityPassLoseActionData, EntityJudgeActionData,
        EntityCampData, EntityCameraChangeData, EntitySetStateData, EntityReliveTriggerActionData,
        EntitySendBuffTriggerActionData, EntityCtrlEffectActionData, EntityRandomActionData,
        EntitySystemNoticeActionData, EntityChangeAiActionData, EntityAiMoveActionData, EntityPlayCGActionData,
        EntityCountActionData, EntityChoiceActionData, EntityDispatchActionData, EntityCreateElevatorActionData,
        EntityTimeScaleActionData, EntityPreloadResourceActionData, EnterInstanceActionData, EntityRotateCameraData,
        EntityMoveCameraData, EntityCameraLookAtData, EntityChangeCameraFovData, EntityShakeCameraData,
        EntityPlayBulletVisualFXActionData, EntityCreateUIActionData, EntityPlayTalkActionData, CombatUpdateActionData,
        EntityDelaySetBeginStateActionData, EntityDelaySetEndStateActionData, EntityWeaveCountActionData>();
  return entityTypeMap;
}

Ref<EntityType::Classes> EntityType::GetGearMap() {
  SCRIPTED_STATIC(EntityType, GetGearMap);
  // GearsData::Load() casts what it makes from this map to GearsListData, so a class added here
  // has to derive from that.
  if (!gearTypeMap) gearTypeMap = classesByType<GearInfoData>();
  return gearTypeMap;
}
