#include "world/scenes/SpaceSystemAdapter.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "world/space/EntityType.h"

DESCRIBE(SpaceSystemAdapter)

static constexpr std::pair<const char*, const char*> kBehaviours[] = {
    {EntityType::NPC_ACTION, "BHEntityNPCAction"},
    {EntityType::SPAWN_MONSTER_ACTION, "BHEntitySpawnMonsterAction"},
    {EntityType::COLLECT_MONSTER_ACTION, "BHEntityCollectMonsterAction"},
    {EntityType::REGION_TRIGGER_ACTION, "BHEntityRegionTriggerAction"},
    {EntityType::TRANSPORT_ACTION, "BHEntityTransportAction"},
    {EntityType::SPAWN_ITEM_ACTION, "BHEntitySpawnItemAction"},
    {EntityType::COLLECT_ITEM_ACTION, "BHEntityCollectItemAction"},
    {EntityType::COUNTER_CHECK_ACTION, "BHEntityCountercheckAction"},
    {EntityType::TIMER_ACTION, "BHEntityTimerAction"},
    {EntityType::TIMER_ALTER_ACTION, "BHEntityTimerAlterAction"},
    {EntityType::TERMINATE_ACTION, "BHEntityTerminateAction"},
    {EntityType::COND_TRIGGER_ACTION, "BHEntityCondTriggerAction"},
    {EntityType::PLAY_EFFECT_ACTION, "BHEntityPlayEffectAction"},
    {EntityType::TELEPORT_SPACE_ACTION, "BHEntityTeleportSpaceAction"},
    {EntityType::PASS_WIN_ACTION, "BHEntityPassWinAction"},
    {EntityType::PASS_LOSE_ACTION, "BHEntityPassLoseAction"},
    {EntityType::CAMP_ACTION, "BHEntityCampAction"},
    {EntityType::CAMERA_CHANGE_ACTION, "BHEntityCameraChangeAction"},
    {EntityType::SET_BEGIN_STATE_ACTION, "BHEntitySetBeginStateAction"},
    {EntityType::SEND_BUFF_ACTION, "BHEntitySendBuffAction"},
    {EntityType::JUDGE_ACTION, "BHEntityJudgeAction"},
    {EntityType::RANDOM_ACTION, "BHEntityRandomAction"},
    {EntityType::CTRL_EFFECT_ACTION, "BHEntityCtrlEffectAction"},
    {EntityType::SYSTEM_NOTICE_ACTION, "BHEntitySystemNoticeAction"},
    {EntityType::CHANGE_AI_ACTION, "BHEntityChangAiAction"},
    {EntityType::AI_MOVE_ACTION, "BHEntityAiMoveAction"},
    {EntityType::PLAY_CG_ACTION, "BHEntityPlayCGAction"},
    {EntityType::COUNT_ACTION, "BHEntityCountAction"},
    {EntityType::CHOICE_ACTION, "BHEntityChoiceAction"},
    {EntityType::DISPATCH_ACTION, "BHEntityDispatchAction"},
    {EntityType::CREATE_ELEVATOR_ACTION, "BHEntityCreateElevatorAction"},
    {EntityType::TIME_SCALE_ACTION, "BHEntityTimeScaleAction"},
    {EntityType::ENTER_INSTANCE_ACTION, "BHEnterInstanceAction"},
    {EntityType::ROTATE_CAMERA_ACTION, "BHEntityRotateCameraAction"},
    {EntityType::MOVE_CAMERA_ACTION, "BHEntityMoveCameraAction"},
    {EntityType::CAMERA_LOOK_AT_ACTION, "BHEntityCameraLookAtAction"},
    {EntityType::CHANGE_CAMERA_FOV_ACTION, "BHEntityChangeCameraFovAction"},
    {EntityType::SHAKE_CAMERA_ACTION, "BHEntityShakeCameraAction"},
    {EntityType::PLAY_BULLET_VISUAL_FX_ACTION, "BHEntityPlayBulletVisualFXAction"},
    {EntityType::CREATE_UI_ACTION, "BHEntityCreateUIAction"},
    {EntityType::PLAY_TALK_ACTION, "BHEntityPlayTalkAction"},
    {EntityType::DELAY_SET_BEGIN_STATE_ACTION, "BHEntityDelaySetBeginStateAction"},
    {EntityType::DELAY_SET_END_STATE_ACTION, "BHEntityDelaySetEndStateAction"},
    {EntityType::Weave_Count_Action, "BHEntityWeaveCountAction"},
};

Ref<SpaceSystemAdapter::Classes> SpaceSystemAdapter::GetEntityTypeRuntimeBehaviourMap() {
  SCRIPTED_STATIC(SpaceSystemAdapter, GetEntityTypeRuntimeBehaviourMap);
  if (entityTypeRuntimeBehaviourMap) return entityTypeRuntimeBehaviourMap;
  entityTypeRuntimeBehaviourMap = make<Classes>();
  NOT_YET();  // the actions: with them the names above become &typeOf<...>()
  for (const auto& [type, className] : kBehaviours)
    if (const Type* behaviour = Type::find(className)) entityTypeRuntimeBehaviourMap->entries.add(type, behaviour);
  return entityTypeRuntimeBehaviourMap;
}
