/*
 * Answers which component class runs the action of a record, given the record's type name. A
 * constant table pairs type names with functions that yield the description of a class, and the
 * first call of GetEntityTypeRuntimeBehaviourMap turns it into a map that is kept in a static
 * field and returned from then on. A new kind of action needs a row in the table and the header of
 * its class among the includes. A type without a row gets no entry in the map.
 */
#include "world/scenes/SpaceSystemAdapter.h"

#include "kernel/Method.h"
#include "world/space/actions/BHEntitySpawnMonsterAction.h"
#include "world/space/actions/cameraShotActions.h"
#include "world/space/actions/controlActions.h"
#include "world/space/actions/creatureActions.h"
#include "world/space/actions/showActions.h"
#include "world/space/actions/stageActions.h"
#include "world/space/actions/stateActions.h"
#include "world/space/actions/timerActions.h"
#include "world/space/actions/triggerActions.h"

DESCRIBE(SpaceSystemAdapter)

static constexpr std::pair<const char*, const Type& (*)()> kBehaviours[] = {
    {EntityType::NPC_ACTION, &typeOf<BHEntityNPCAction>},
    {EntityType::SPAWN_MONSTER_ACTION, &typeOf<BHEntitySpawnMonsterAction>},
    {EntityType::COLLECT_MONSTER_ACTION, &typeOf<BHEntityCollectMonsterAction>},
    {EntityType::REGION_TRIGGER_ACTION, &typeOf<BHEntityRegionTriggerAction>},
    {EntityType::TRANSPORT_ACTION, &typeOf<BHEntityTransportAction>},
    {EntityType::SPAWN_ITEM_ACTION, &typeOf<BHEntitySpawnItemAction>},
    {EntityType::COLLECT_ITEM_ACTION, &typeOf<BHEntityCollectItemAction>},
    {EntityType::COUNTER_CHECK_ACTION, &typeOf<BHEntityCountercheckAction>},
    {EntityType::TIMER_ACTION, &typeOf<BHEntityTimerAction>},
    {EntityType::TIMER_ALTER_ACTION, &typeOf<BHEntityTimerAlterAction>},
    {EntityType::TERMINATE_ACTION, &typeOf<BHEntityTerminateAction>},
    {EntityType::COND_TRIGGER_ACTION, &typeOf<BHEntityCondTriggerAction>},
    {EntityType::PLAY_EFFECT_ACTION, &typeOf<BHEntityPlayEffectAction>},
    {EntityType::TELEPORT_SPACE_ACTION, &typeOf<BHEntityTeleportSpaceAction>},
    {EntityType::PASS_WIN_ACTION, &typeOf<BHEntityPassWinAction>},
    {EntityType::PASS_LOSE_ACTION, &typeOf<BHEntityPassLoseAction>},
    {EntityType::CAMP_ACTION, &typeOf<BHEntityCampAction>},
    {EntityType::CAMERA_CHANGE_ACTION, &typeOf<BHEntityCameraChangeAction>},
    {EntityType::SET_BEGIN_STATE_ACTION, &typeOf<BHEntitySetBeginStateAction>},
    {EntityType::SEND_BUFF_ACTION, &typeOf<BHEntitySendBuffAction>},
    {EntityType::JUDGE_ACTION, &typeOf<BHEntityJudgeAction>},
    {EntityType::RANDOM_ACTION, &typeOf<BHEntityRandomAction>},
    {EntityType::CTRL_EFFECT_ACTION, &typeOf<BHEntityCtrlEffectAction>},
    {EntityType::SYSTEM_NOTICE_ACTION, &typeOf<BHEntitySystemNoticeAction>},
    {EntityType::CHANGE_AI_ACTION, &typeOf<BHEntityChangAiAction>},
    {EntityType::AI_MOVE_ACTION, &typeOf<BHEntityAiMoveAction>},
    {EntityType::PLAY_CG_ACTION, &typeOf<BHEntityPlayCGAction>},
    {EntityType::COUNT_ACTION, &typeOf<BHEntityCountAction>},
    {EntityType::CHOICE_ACTION, &typeOf<BHEntityChoiceAction>},
    {EntityType::DISPATCH_ACTION, &typeOf<BHEntityDispatchAction>},
    {EntityType::CREATE_ELEVATOR_ACTION, &typeOf<BHEntityCreateElevatorAction>},
    {EntityType::TIME_SCALE_ACTION, &typeOf<BHEntityTimeScaleAction>},
    {EntityType::ENTER_INSTANCE_ACTION, &typeOf<BHEnterInstanceAction>},
    {EntityType::ROTATE_CAMERA_ACTION, &typeOf<BHEntityRotateCameraAction>},
    {EntityType::MOVE_CAMERA_ACTION, &typeOf<BHEntityMoveCameraAction>},
    {EntityType::CAMERA_LOOK_AT_ACTION, &typeOf<BHEntityCameraLookAtAction>},
    {EntityType::CHANGE_CAMERA_FOV_ACTION, &typeOf<BHEntityChangeCameraFovAction>},
    {EntityType::SHAKE_CAMERA_ACTION, &typeOf<BHEntityShakeCameraAction>},
    {EntityType::PLAY_BULLET_VISUAL_FX_ACTION, &typeOf<BHEntityPlayBulletVisualFXAction>},
    {EntityType::CREATE_UI_ACTION, &typeOf<BHEntityCreateUIAction>},
    {EntityType::PLAY_TALK_ACTION, &typeOf<BHEntityPlayTalkAction>},
    {EntityType::DELAY_SET_BEGIN_STATE_ACTION, &typeOf<BHEntityDelaySetBeginStateAction>},
    {EntityType::DELAY_SET_END_STATE_ACTION, &typeOf<BHEntityDelaySetEndStateAction>},
    {EntityType::Weave_Count_Action, &typeOf<BHEntityWeaveCountAction>},
};

// The caller gets the map held in the static field, not a copy. An entry added or removed through
// the returned Ref is therefore seen by later callers too, as the table is not read again while
// the field is set.
Ref<SpaceSystemAdapter::Classes> SpaceSystemAdapter::GetEntityTypeRuntimeBehaviourMap() {
  SCRIPTED_STATIC(SpaceSystemAdapter, GetEntityTypeRuntimeBehaviourMap);
  if (entityTypeRuntimeBehaviourMap) return entityTypeRuntimeBehaviourMap;
  // The field is set before the loop fills it, so a call made from within the loop would get the
  // map as far as it is filled.
  entityTypeRuntimeBehaviourMap = make<Classes>();
  // The table holds the addresses of functions, which are constants, so it can be constexpr; a
  // class description is first asked for here, by calling behaviour(). What is stored is the
  // address of the Type that the call refers to, not a copy of it. The row of TIMER_ACTION, for
  // one, becomes an entry from that name to the Type of BHEntityTimerAction.
  for (const auto& [type, behaviour] : kBehaviours) entityTypeRuntimeBehaviourMap->entries.add(type, &behaviour());
  return entityTypeRuntimeBehaviourMap;
}
