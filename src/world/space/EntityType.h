/*
 * Holds the names of the record types in a space file and gives access to the maps that lead from
 * such a name to its class. The constants and the maps are separate: the maps take their keys from
 * the type field of default-made records, not from this list. A new type therefore needs a record
 * class with that text and an entry in the class list of the map, besides a constant here.
 */
#pragma once
#include "kernel/List.h"

// The types of the records in a space file.
class EntityType : public Object {
  CLASS(EntityType, Object);
  using Classes = Map<std::string, const Type*>;
  // Returns the shared map itself, so a change made through the Ref is seen by later callers.
  static Ref<Classes> GetEntityTypeMap();  // the class of each type that may stand among the entities
  static Ref<Classes> GetGearMap();

  // Types are looked up as whole strings, so capitals count. The texts don't all follow from the
  // names by one rule; copy them rather than derive them.
  TEXT_CONSTANT(NPC_ACTION, "NPCAction");
  TEXT_CONSTANT(SPAWN_POINT, "SpawnPoint");
  TEXT_CONSTANT(SPAWN_MONSTER_ACTION, "SpawnMonsterAction");
  TEXT_CONSTANT(COLLECT_MONSTER_ACTION, "CollectMonsterAction");
  TEXT_CONSTANT(REGION_TRIGGER_ACTION, "RegionTriggerAction");
  TEXT_CONSTANT(TRANSPORT_ACTION, "TransportAction");
  TEXT_CONSTANT(SPAWN_ITEM_ACTION, "SpawnItemAction");
  TEXT_CONSTANT(COLLECT_ITEM_ACTION, "CollectItemAction");
  // The name parts COUNTER and CHECK, but the text has a small c in the middle.
  TEXT_CONSTANT(COUNTER_CHECK_ACTION, "CountercheckAction");
  TEXT_CONSTANT(TIMER_ACTION, "TimerAction");
  TEXT_CONSTANT(TIMER_ALTER_ACTION, "TimerAlterAction");
  TEXT_CONSTANT(TERMINATE_ACTION, "TerminateAction");
  TEXT_CONSTANT(COND_TRIGGER_ACTION, "CondTriggerAction");
  TEXT_CONSTANT(PLAY_EFFECT_ACTION, "PlayEffectAction");
  TEXT_CONSTANT(TELEPORT_ACTION, "TeleportAction");
  TEXT_CONSTANT(TELEPORT_SPACE_ACTION, "TeleportSpaceAction");
  TEXT_CONSTANT(PASS_WIN_ACTION, "PassWinAction");
  TEXT_CONSTANT(PASS_LOSE_ACTION, "PassLoseAction");
  TEXT_CONSTANT(JUDGE_ACTION, "JudgeAction");
  // The text has an s that the name lacks.
  TEXT_CONSTANT(GEAR_ACTION, "GearsAction");
  TEXT_CONSTANT(CAMP_ACTION, "CampAction");
  TEXT_CONSTANT(CAMERA_CHANGE_ACTION, "CameraChangeAction");
  TEXT_CONSTANT(SET_BEGIN_STATE_ACTION, "SetBeginStateAction");
  TEXT_CONSTANT(RELIVE_ACTION, "ReliveAction");
  TEXT_CONSTANT(SEND_BUFF_ACTION, "SendBuffAction");
  TEXT_CONSTANT(CTRL_EFFECT_ACTION, "CtrlEffectAction");
  TEXT_CONSTANT(RANDOM_ACTION, "RandomAction");
  TEXT_CONSTANT(SYSTEM_NOTICE_ACTION, "SystemNoticeAction");
  TEXT_CONSTANT(CHANGE_AI_ACTION, "ChangeAiAction");
  TEXT_CONSTANT(AI_MOVE_ACTION, "AiMoveAction");
  TEXT_CONSTANT(PLAY_CG_ACTION, "PlayCGAction");
  TEXT_CONSTANT(COUNT_ACTION, "CountAction");
  TEXT_CONSTANT(CHOICE_ACTION, "ChoiceAction");
  TEXT_CONSTANT(DISPATCH_ACTION, "DispatchAction");
  TEXT_CONSTANT(CREATE_ELEVATOR_ACTION, "CreateElevatorAction");
  TEXT_CONSTANT(TIME_SCALE_ACTION, "TimeScaleAction");
  TEXT_CONSTANT(PRELOAD_RESOURCE_ACTION, "PreloadResourceAction");
  TEXT_CONSTANT(ENTER_INSTANCE_ACTION, "EnterInstanceAction");
  TEXT_CONSTANT(ROTATE_CAMERA_ACTION, "RotateCameraAction");
  TEXT_CONSTANT(MOVE_CAMERA_ACTION, "MoveCameraAction");
  TEXT_CONSTANT(CAMERA_LOOK_AT_ACTION, "CameraLookAtAction");
  TEXT_CONSTANT(CHANGE_CAMERA_FOV_ACTION, "ChangeCameraFovAction");
  TEXT_CONSTANT(SHAKE_CAMERA_ACTION, "ShakeCameraAction");
  TEXT_CONSTANT(PLAY_BULLET_VISUAL_FX_ACTION, "PlayBulletVisualFXAction");
  TEXT_CONSTANT(CREATE_UI_ACTION, "CreateUIAction");
  TEXT_CONSTANT(PLAY_TALK_ACTION, "PlayTalkAction");
  TEXT_CONSTANT(COMBAT_UPDATE_ACTION, "CombatUpdateAction");
  TEXT_CONSTANT(DELAY_SET_BEGIN_STATE_ACTION, "DelaySetBeginStateAction");
  TEXT_CONSTANT(DELAY_SET_END_STATE_ACTION, "DelaySetEndStateAction");
  TEXT_CONSTANT(Weave_Count_Action, "WeaveCountAction");

 private:
  // Null until the first call of GetEntityTypeMap(), which fills it; from then on the same map is
  // kept.
  STATIC_FIELD(Ref<Classes>, entityTypeMap);
  // Filled in the same way by GetGearMap().
  STATIC_FIELD(Ref<Classes>, gearTypeMap);
};
