/*
 * Names the record types in one DESCRIBE list and turns the point text of a camp record into a
 * vector, the only text that a record parses itself.
 */
#include "world/space/actionRecords.h"

#include "kernel/Method.h"
#include "kernel/text.h"

// Holds each struct of actionRecords.h in the same order, which makes a left-out one easy to spot
// when a type is added.
DESCRIBE(EntityNPCActionData, EntitySpawnPointData, EntitySpawnMonsterActionData, EntityCollectMonsterActionData,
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
         EntityDelaySetBeginStateActionData, EntityDelaySetEndStateActionData, EntityWeaveCountActionData)

Vec3 EntityCampData::GetCampPoints() const {
  SCRIPTED(GetCampPoints);
  const std::vector<std::string> items = splitNonEmpty(camp_points_l.view(), ",");
  // Fewer than three numbers give the zero vector, so to the caller "3,4" looks the same as
  // "0,0,0".
  if (items.size() < 3) return {};
  // Items after the third are ignored: "10,0,25,7" gives (10, 0, 25).
  return {parse<float>(items[0]), parse<float>(items[1]), parse<float>(items[2])};
}
