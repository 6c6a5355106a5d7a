/*
 * Holds the data of the actions and other entries of a space, ready for the code that runs or
 * shows them. Each constructor hands its own EntityType to EntityData, so records with the same
 * members can still be told apart. The structs derive straight from EntityData, so a member that
 * recurs is declared afresh in each. Texts are left for the reader to split, except in
 * GetCampPoints. The builders in actionNotices.cpp read the timer, region, condition and notice
 * records. Every struct is also in the DESCRIBE list of actionRecords.cpp, where a new one belongs
 * too.
 */
#pragma once
#include "world/space/EntityData.h"
#include "world/space/EntityType.h"

// The records of a space file, one class for each type. A member is named as its element, misspellings included; its
// ending says nothing about its type. Lists are texts with commas. The values of some members are named in
// actionConstants.h.

struct EntityNPCActionData : EntityData {
  CLASS(EntityNPCActionData, EntityData);
  EntityNPCActionData() : EntityData(EntityType::NPC_ACTION) {}
  // Text, though the name is singular, so it has to be parsed before it can serve as a number.
  FIELD(0, Text, npc_id_l);
  FIELD(0, Text, npc_points_l);
  FIELD(0, Text, npc_nums_l);
  FIELD(0, int32_t, npc_point_type_i);  // CreatNpcType
  FIELD(0, Text, npc_forward_l);
};

struct EntitySpawnPointData : EntityData {
  CLASS(EntitySpawnPointData, EntityData);
  EntitySpawnPointData() : EntityData(EntityType::SPAWN_POINT) {}
  FIELD(0, int32_t, spawn_point_id_i);
};

struct EntitySpawnMonsterActionData : EntityData {
  CLASS(EntitySpawnMonsterActionData, EntityData);
  EntitySpawnMonsterActionData() : EntityData(EntityType::SPAWN_MONSTER_ACTION) {}
  FIELD(0, int32_t, trigger_length_i);
  FIELD(0, int32_t, trigger_width_i);
  // The members that begin with is_ are int32_t, so test them as numbers. Only sound_loop_b and
  // music_loop_b of EntityPlayEffectActionData are bool.
  FIELD(0, int32_t, is_client_i);
  // The misspelling has to stay, here and in monster_ponits_l: a corrected name would no longer
  // match its element.
  FIELD(0, int32_t, filedcopy_refresh_id_i);
  FIELD(0, Text, monster_ponits_l);
  FIELD(0, Text, monster_ids_l);
  FIELD(0, Text, monster_nums_l);
  FIELD(0, int32_t, camp_pve_type_i);
  FIELD(0, int32_t, is_server_spawn_point_i);
  FIELD(0, int32_t, monster_cnt_factor_i);
  FIELD(0, int32_t, max_monster_cnt_i);
  FIELD(0, int32_t, trigger_type_i);
  // A different enum from the CreatNpcType of npc_point_type_i, so the values of the two are not
  // interchangeable.
  FIELD(0, int32_t, monster_point_type_i);  // MonsterPointType
  FIELD(0, Text, monster_forward_l);
  FIELD(0, Text, monster_ais_l);
  FIELD(0, int32_t, is_nodrop_i);
  FIELD(0, int32_t, is_not_play_spawn_anim_i);
  FIELD(0, int32_t, spawn_monster_type_i);
  FIELD(0, Text, relieve_monster_time_l);
};

struct EntityCollectMonsterActionData : EntityData {
  CLASS(EntityCollectMonsterActionData, EntityData);
  EntityCollectMonsterActionData() : EntityData(EntityType::COLLECT_MONSTER_ACTION) {}
  FIELD(0, int32_t, trigger_length_i);
  FIELD(0, int32_t, trigger_width_i);
  // Read it with CollectMonsterType only. Other records have a target_type_i too, with enums of
  // their own, so the same number can mean something else there.
  FIELD(0, int32_t, target_type_i);  // CollectMonsterType
  FIELD(0, Text, target_ids_l);
  FIELD(0, int32_t, target_handle_type_i);  // CollectMonsterStateType
  // This pair of lists recurs under the same names in the records for collecting items, altering
  // timers, terminating and teleporting.
  FIELD(0, Text, success_actions_l);
  FIELD(0, Text, fail_actions_l);
};

// progressNotice takes the wording and priority of its bar from here, but the time from its
// caller.
struct EntityRegionTriggerActionData : EntityData {
  CLASS(EntityRegionTriggerActionData, EntityData);
  EntityRegionTriggerActionData() : EntityData(EntityType::REGION_TRIGGER_ACTION) {}
  FIELD(0, int32_t, trig_type_i);
  FIELD(0, int32_t, trig_type_arg_i);
  FIELD(0, int32_t, trig_type_num_i);
  FIELD(0, int32_t, trig_qualification_i);
  FIELD(0, Text, trig_qualificationArg_l);
  FIELD(0, int32_t, close_flag_i);
  FIELD(0, int32_t, notice_content_id_i);
  // progressNotice passes this on unchanged as progressbarPlayType, so it does more than switch
  // the notice on or off.
  FIELD(0, int32_t, is_can_trigger_notice_i);
  FIELD(0, int32_t, show_priority_i);
  FIELD(0, Text, trig_curr_actions_l);
  FIELD(0, int32_t, trig_mode_i);
};

struct EntityTransportActionData : EntityData {
  CLASS(EntityTransportActionData, EntityData);
  EntityTransportActionData() : EntityData(EntityType::TRANSPORT_ACTION) {}
  FIELD(0, int32_t, transport_instance_id);
  FIELD(0, int32_t, time);
};

// Declares trigger_length_i and trigger_width_i itself, as do the records for spawning monsters
// and for collecting, so a change to the pair has to be made in all four.
struct EntitySpawnItemActionData : EntityData {
  CLASS(EntitySpawnItemActionData, EntityData);
  EntitySpawnItemActionData() : EntityData(EntityType::SPAWN_ITEM_ACTION) {}
  FIELD(0, int32_t, trigger_length_i);
  FIELD(0, int32_t, trigger_width_i);
  FIELD(0, Text, item_ids_l);
  FIELD(0, Text, item_nums_l);
  FIELD(0, Text, item_points_l);
};

// Has the same members as EntityCollectMonsterActionData, but target_type_i takes its values from
// CollectItemType, so code for one does not fit the other as it stands.
struct EntityCollectItemActionData : EntityData {
  CLASS(EntityCollectItemActionData, EntityData);
  EntityCollectItemActionData() : EntityData(EntityType::COLLECT_ITEM_ACTION) {}
  FIELD(0, int32_t, trigger_length_i);
  FIELD(0, int32_t, trigger_width_i);
  FIELD(0, int32_t, target_type_i);  // CollectItemType
  FIELD(0, Text, target_ids_l);
  FIELD(0, int32_t, target_handle_type_i);
  FIELD(0, Text, success_actions_l);
  FIELD(0, Text, fail_actions_l);
};

struct EntityCountercheckData : EntityData {
  CLASS(EntityCountercheckData, EntityData);
  EntityCountercheckData() : EntityData(EntityType::COUNTER_CHECK_ACTION) {}
  FIELD(0, int32_t, origin_type_i);
  // The members keep conterCheck and traget as their elements have them, while the type above is
  // spelt COUNTER_CHECK_ACTION; a search needs both forms.
  FIELD(0, int32_t, conterCheck_traget_i);
  FIELD(0, int32_t, conterCheck_tragetArg_i);
  FIELD(0, int32_t, conterCheck_tragetType_i);
};

// countDownNotice takes the id, priority and wording from here and the time from its caller. It
// checks neither show_i nor is_can_trigger_notice_i, which leaves the decision to show anything to
// the caller.
struct EntityTimerActionData : EntityData {
  CLASS(EntityTimerActionData, EntityData);
  EntityTimerActionData() : EntityData(EntityType::TIMER_ACTION) {}
  FIELD(0, int32_t, show_i);
  FIELD(0, int32_t, is_can_trigger_notice_i);
  FIELD(0, int32_t, show_priority_i);
  FIELD(0, int32_t, time_type_i);
  FIELD(0, Text, time_type_args_l);
  FIELD(0, int32_t, notice_content_id_i);
};

struct EntityTimerAlterActionData : EntityData {
  CLASS(EntityTimerAlterActionData, EntityData);
  EntityTimerAlterActionData() : EntityData(EntityType::TIMER_ALTER_ACTION) {}
  // A single number, unlike the target_ids_l of EntityTerminateActionData, so altering two targets
  // takes two records.
  FIELD(0, int32_t, target_id_i);
  FIELD(0, int32_t, change_type_i);
  FIELD(0, int32_t, delay_time_i);
  FIELD(0, Text, success_actions_l);
  FIELD(0, Text, fail_actions_l);
};

struct EntityTerminateActionData : EntityData {
  CLASS(EntityTerminateActionData, EntityData);
  EntityTerminateActionData() : EntityData(EntityType::TERMINATE_ACTION) {}
  FIELD(0, Text, target_ids_l);
  FIELD(0, Text, success_actions_l);
  FIELD(0, Text, fail_actions_l);
};

// objectiveNotice takes the id, priority and wording from here. The count, the total and the
// target come from its caller; event_trigger_num_l is not read there.
struct EntityCondTriggerActionData : EntityData {
  CLASS(EntityCondTriggerActionData, EntityData);
  EntityCondTriggerActionData() : EntityData(EntityType::COND_TRIGGER_ACTION) {}
  FIELD(0, int32_t, event_type_i);
  FIELD(0, Text, event_action_s);
  FIELD(0, Text, event_trigger_num_l);
  FIELD(0, int32_t, close_flag_i);
  FIELD(0, int32_t, is_can_trigger_notice_i);
  FIELD(0, int32_t, show_priority_i);
  FIELD(0, int32_t, notice_content_id_i);
  // An enum value in spite of the is_ in its name, so compare it with the names in ConditionType.
  FIELD(0, int32_t, is_and_type_i);  // ConditionType
};

struct EntityPlayEffectActionData : EntityData {
  CLASS(EntityPlayEffectActionData, EntityData);
  EntityPlayEffectActionData() : EntityData(EntityType::PLAY_EFFECT_ACTION) {}
  // Text in spite of its ending, so it cannot be compared with a number such as visual_fx_id_i
  // without parsing.
  FIELD(0, Text, effect_id_i);
  FIELD(0, int32_t, effect_type_i);
  FIELD(0, Text, effect_state_l);
  FIELD(0, Text, sound_id_l);
  FIELD(0, bool, sound_loop_b);
  FIELD(0, Text, music_id_l);
  FIELD(0, bool, music_loop_b);
};

struct EntityTeleportActionData : EntityData {
  CLASS(EntityTeleportActionData, EntityData);
  EntityTeleportActionData() : EntityData(EntityType::TELEPORT_ACTION) {}
  // Two separate floats, which need no parsing, unlike the three numbers in the text of a camp
  // record.
  FIELD(0, float, dest_pos_x_f);
  FIELD(0, float, dest_pos_y_f);
  FIELD(0, Text, success_actions_l);
  FIELD(0, Text, fail_actions_l);
};

// Repeats the members of EntityTeleportActionData instead of deriving from it, so code that takes
// the one does not accept the other.
struct EntityTeleportSpaceActionData : EntityData {
  CLASS(EntityTeleportSpaceActionData, EntityData);
  EntityTeleportSpaceActionData() : EntityData(EntityType::TELEPORT_SPACE_ACTION) {}
  FIELD(0, float, dest_pos_x_f);
  FIELD(0, float, dest_pos_y_f);
  FIELD(0, Text, success_actions_l);
  FIELD(0, Text, fail_actions_l);
  FIELD(0, int32_t, tollgate_id_i);
  FIELD(0, int32_t, target_type_i);  // TeleportSpaceType
  FIELD(0, Text, target_ids_l);
  FIELD(0, Text, begin_effect_l);
  FIELD(0, Text, end_effect_l);
  FIELD(0, Text, begin_sound_l);
  FIELD(0, Text, end_sound_l);
};

// Differs from EntityPassLoseActionData only in the type it passes, which is what tells the two
// apart once both are seen as EntityData.
struct EntityPassWinActionData : EntityData {
  CLASS(EntityPassWinActionData, EntityData);
  EntityPassWinActionData() : EntityData(EntityType::PASS_WIN_ACTION) {}
  FIELD(0, int32_t, event_id_i);
  FIELD(0, Text, event_param_l);
};

struct EntityPassLoseActionData : EntityData {
  CLASS(EntityPassLoseActionData, EntityData);
  EntityPassLoseActionData() : EntityData(EntityType::PASS_LOSE_ACTION) {}
  FIELD(0, int32_t, event_id_i);
  FIELD(0, Text, event_param_l);
};

struct EntityJudgeActionData : EntityData {
  CLASS(EntityJudgeActionData, EntityData);
  EntityJudgeActionData() : EntityData(EntityType::JUDGE_ACTION) {}
  FIELD(0, int32_t, target_type_i);  // JudgeType
  // One list of next actions, where other records have separate ones for success and failure.
  FIELD(0, Text, next_actions_n);
};

struct EntityCampData : EntityData {
  CLASS(EntityCampData, EntityData);
  EntityCampData() : EntityData(EntityType::CAMP_ACTION) {}
  FIELD(0, int32_t, camp_id_i);
  FIELD(0, int32_t, camp_pvp_type_i);
  FIELD(0, int32_t, camp_pve_type_i);
  FIELD(0, int32_t, camp_relive_type_i);
  // relive_type_i, relive_cdtime_i and relive_num_i are in EntityReliveTriggerActionData as well,
  // so both records can carry values for them.
  FIELD(0, int32_t, relive_type_i);
  FIELD(0, int32_t, relive_cdtime_i);
  FIELD(0, int32_t, relive_num_i);
  FIELD(0, int32_t, relive_show_box_type_i);
  FIELD(0, Text, camp_points_l);
  FIELD(0, Text, camp_forward_l);
  Vec3 GetCampPoints() const;  // zero when it names none
};

struct EntityCameraChangeData : EntityData {
  CLASS(EntityCameraChangeData, EntityData);
  EntityCameraChangeData() : EntityData(EntityType::CAMERA_CHANGE_ACTION) {}
  // Two floats here, with Y before X, whereas EntityRotateCameraData and EntityMoveCameraData hold
  // the rotation as one text.
  FIELD(0, float, camera_rotationY_f);
  FIELD(0, float, camera_rotationX_f);
  FIELD(0, float, camera_moveTime_f);
  FIELD(0, float, camera_rotateTime_f);
  FIELD(0, float, camera_distance_f);
  FIELD(0, float, camera_move_speep_f);
  FIELD(0, float, camera_move_odds_f);
  FIELD(0, int32_t, camera_type_i);
  FIELD(0, Text, camera_concuss_id_l);
  FIELD(0, int32_t, camera_fov_i);
};

// The name does not say which state is meant; the type it passes does. It adds no members, so that
// type is all it contributes.
struct EntitySetStateData : EntityData {
  CLASS(EntitySetStateData, EntityData);
  EntitySetStateData() : EntityData(EntityType::SET_BEGIN_STATE_ACTION) {}
};

struct EntityReliveTriggerActionData : EntityData {
  CLASS(EntityReliveTriggerActionData, EntityData);
  EntityReliveTriggerActionData() : EntityData(EntityType::RELIVE_ACTION) {}
  // Lacks the ending of camp_relive_type_i in EntityCampData, so a template like cornerNotice
  // could not read both by one name.
  FIELD(0, int32_t, camp_relive_type);
  FIELD(0, int32_t, camp_id_i);
  FIELD(0, int32_t, relive_type_i);
  FIELD(0, int32_t, relive_cdtime_i);
  FIELD(0, int32_t, relive_num_i);
};

struct EntitySendBuffTriggerActionData : EntityData {
  CLASS(EntitySendBuffTriggerActionData, EntityData);
  EntitySendBuffTriggerActionData() : EntityData(EntityType::SEND_BUFF_ACTION) {}
  FIELD(0, int32_t, target_type_i);  // SendBuffTypeType
  FIELD(0, Text, target_ids_l);
  // A text like target_ids_l, in spite of the different ending.
  FIELD(0, Text, buff_ids_n);
};

struct EntityCtrlEffectActionData : EntityData {
  CLASS(EntityCtrlEffectActionData, EntityData);
  EntityCtrlEffectActionData() : EntityData(EntityType::CTRL_EFFECT_ACTION) {}
  FIELD(0, int32_t, target_effect_action_id_i);
  FIELD(0, int32_t, play_param_i);
  // A float in spite of its ending: 0.5 keeps its fraction here, but would become 0 if stored in
  // an int32_t.
  FIELD(0, float, play_speed_i);
};

struct EntityRandomActionData : EntityData {
  CLASS(EntityRandomActionData, EntityData);
  EntityRandomActionData() : EntityData(EntityType::RANDOM_ACTION) {}
  FIELD(0, int32_t, random_type_i);  // RandomType
  FIELD(0, int32_t, random_num_i);
  FIELD(0, Text, random_actions_l);
  // Kept in a text apart from random_actions_l, so code that pairs the two has to allow for lists
  // of unequal length.
  FIELD(0, Text, random_weight_l);
};

// textNotice shows this record in the corner, centreNotice in the middle of the screen. Only
// centreNotice reads notice_mode_type_i and is_preemption_i.
struct EntitySystemNoticeActionData : EntityData {
  CLASS(EntitySystemNoticeActionData, EntityData);
  EntitySystemNoticeActionData() : EntityData(EntityType::SYSTEM_NOTICE_ACTION) {}
  FIELD(0, int32_t, notice_mode_type_i);
  FIELD(0, int32_t, notice_content_id_i);
  // In seconds, as both builders scale it; a value already in milliseconds would come out 1000
  // times too long.
  FIELD(0, int32_t, notice_countdown_i);
  FIELD(0, float, notice_effect_type_i);
  FIELD(0, int32_t, show_priority_i);
  // The builders do not read this: they get the arguments of the text from their caller.
  FIELD(0, Text, notice_content_param_l);
  FIELD(0, int32_t, is_preemption_i);
  // Neither builder looks at the camp, so a notice for another camp has to be held back before
  // they are called.
  FIELD(0, int32_t, camp_id_i);
};

struct EntityChangeAiActionData : EntityData {
  CLASS(EntityChangeAiActionData, EntityData);
  EntityChangeAiActionData() : EntityData(EntityType::CHANGE_AI_ACTION) {}
  FIELD(0, int32_t, target_type_i);  // ChangeAiType
  FIELD(0, Text, target_ids_l);
  FIELD(0, Text, target_args_l);
};

struct EntityAiMoveActionData : EntityData {
  CLASS(EntityAiMoveActionData, EntityData);
  EntityAiMoveActionData() : EntityData(EntityType::AI_MOVE_ACTION) {}
  FIELD(0, int32_t, ai_move_point_type_i);
  // A number in spite of its ending, so it is not to be split like ai_move_point_l.
  FIELD(0, int32_t, ai_move_point_type_arg_l);
  FIELD(0, Text, ai_move_point_l);
};

struct EntityPlayCGActionData : EntityData {
  CLASS(EntityPlayCGActionData, EntityData);
  EntityPlayCGActionData() : EntityData(EntityType::PLAY_CG_ACTION) {}
  FIELD(0, Text, cg_event_name);
  FIELD(0, Text, cg_event_value);
};

// Has the priority and wording members that cornerNotice reads, so that template would accept this
// record as well.
struct EntityCountActionData : EntityData {
  CLASS(EntityCountActionData, EntityData);
  EntityCountActionData() : EntityData(EntityType::COUNT_ACTION) {}
  FIELD(0, int32_t, target_type_i);
  FIELD(0, int32_t, target_type_arg_i);
  FIELD(0, int32_t, count_type_i);
  FIELD(0, int32_t, count_type_arg_i);
  FIELD(0, int32_t, count_notice_type_i);
  FIELD(0, int32_t, is_can_trigger_notice_i);
  FIELD(0, int32_t, show_priority_i);
  FIELD(0, int32_t, notice_content_id_i);
  // Both limits are texts, so parse them before comparing: as text, "10" comes before "9".
  FIELD(0, Text, count_min_l);
  FIELD(0, Text, count_max_l);
};

struct EntityChoiceActionData : EntityData {
  CLASS(EntityChoiceActionData, EntityData);
  EntityChoiceActionData() : EntityData(EntityType::CHOICE_ACTION) {}
  FIELD(0, Text, action_ids_l);
  // The record does not tie these entries to those of action_ids_l, so pairing them is up to the
  // code that reads both.
  FIELD(0, Text, action_content_l);
};

struct EntityDispatchActionData : EntityData {
  CLASS(EntityDispatchActionData, EntityData);
  EntityDispatchActionData() : EntityData(EntityType::DISPATCH_ACTION) {}
  FIELD(0, int32_t, target_type_i);
  FIELD(0, int32_t, target_type_arg_i);
};

struct EntityCreateElevatorActionData : EntityData {
  CLASS(EntityCreateElevatorActionData, EntityData);
  EntityCreateElevatorActionData() : EntityData(EntityType::CREATE_ELEVATOR_ACTION) {}
  FIELD(0, int32_t, elevator_id_i);
  FIELD(0, Text, model_path_s);
  FIELD(0, Text, open_wall_s);
  FIELD(0, Text, positions_l);
};

struct EntityTimeScaleActionData : EntityData {
  CLASS(EntityTimeScaleActionData, EntityData);
  EntityTimeScaleActionData() : EntityData(EntityType::TIME_SCALE_ACTION) {}
  FIELD(0, float, time_scale_f);
  FIELD(0, int32_t, duration_i);
};

struct EntityPreloadResourceActionData : EntityData {
  CLASS(EntityPreloadResourceActionData, EntityData);
  EntityPreloadResourceActionData() : EntityData(EntityType::PRELOAD_RESOURCE_ACTION) {}
  FIELD(0, Text, source_l);
};

// Adds no instance id, unlike EntityTransportActionData, so its own members do not say which
// instance is meant.
struct EnterInstanceActionData : EntityData {
  CLASS(EnterInstanceActionData, EntityData);
  EnterInstanceActionData() : EntityData(EntityType::ENTER_INSTANCE_ACTION) {}
};

struct EntityRotateCameraData : EntityData {
  CLASS(EntityRotateCameraData, EntityData);
  EntityRotateCameraData() : EntityData(EntityType::ROTATE_CAMERA_ACTION) {}
  FIELD(0, int32_t, target_i);
  FIELD(0, Text, target_slot_name_s);
  FIELD(0, Text, camera_rotation_l);
  FIELD(0, float, camera_rotation_duration_f);
  FIELD(0, float, camera_rotation_accelerate_rate_f);
  FIELD(0, float, camera_distance_f);
  // Apart from the duration of the rotation, so the two need not end together: with 1 and 2.5,
  // started at once, the distance goes on for 1.5 longer.
  FIELD(0, float, camera_distance_duration_f);
  FIELD(0, int32_t, reset_distance_scale_i);
};

// Has no target_i, unlike EntityRotateCameraData and EntityCameraLookAtData; position and rotation
// are given outright as texts.
struct EntityMoveCameraData : EntityData {
  CLASS(EntityMoveCameraData, EntityData);
  EntityMoveCameraData() : EntityData(EntityType::MOVE_CAMERA_ACTION) {}
  FIELD(0, Text, camera_rotation_l);
  FIELD(0, float, camera_rotation_duration_f);
  FIELD(0, float, camera_rotation_accelerate_rate_f);
  FIELD(0, Text, camera_position_l);
  FIELD(0, float, camera_position_duration_f);
};

struct EntityCameraLookAtData : EntityData {
  CLASS(EntityCameraLookAtData, EntityData);
  EntityCameraLookAtData() : EntityData(EntityType::CAMERA_LOOK_AT_ACTION) {}
  FIELD(0, int32_t, target_i);
  FIELD(0, Text, target_slot_name_s);
  FIELD(0, float, camera_rotation_duration_f);
  FIELD(0, float, camera_rotation_min_speed_f);
  FIELD(0, Text, camera_position_l);
  FIELD(0, float, camera_position_duration_f);
};

struct EntityChangeCameraFovData : EntityData {
  CLASS(EntityChangeCameraFovData, EntityData);
  EntityChangeCameraFovData() : EntityData(EntityType::CHANGE_CAMERA_FOV_ACTION) {}
  // The same member as in EntityCameraChangeData, but alone, so it can be changed without stating
  // a distance or rotation.
  FIELD(0, int32_t, camera_fov_i);
};

struct EntityShakeCameraData : EntityData {
  CLASS(EntityShakeCameraData, EntityData);
  EntityShakeCameraData() : EntityData(EntityType::SHAKE_CAMERA_ACTION) {}
  FIELD(0, Text, camera_concuss_id_l);
};

struct EntityPlayBulletVisualFXActionData : EntityData {
  CLASS(EntityPlayBulletVisualFXActionData, EntityData);
  EntityPlayBulletVisualFXActionData() : EntityData(EntityType::PLAY_BULLET_VISUAL_FX_ACTION) {}
  FIELD(0, int32_t, visual_fx_id_i);
  FIELD(0, float, speed_f);
  FIELD(0, float, acceleration_f);
  FIELD(0, Text, target_position_l);
  FIELD(0, int32_t, hit_visual_fx_i);
  FIELD(0, int32_t, hit_visual_fx_duration_i);
};

struct EntityCreateUIActionData : EntityData {
  CLASS(EntityCreateUIActionData, EntityData);
  EntityCreateUIActionData() : EntityData(EntityType::CREATE_UI_ACTION) {}
  // Text, unlike the type members that hold enum values, so it has to be compared as text.
  FIELD(0, Text, ui_type_n);
};

struct EntityPlayTalkActionData : EntityData {
  CLASS(EntityPlayTalkActionData, EntityData);
  EntityPlayTalkActionData() : EntityData(EntityType::PLAY_TALK_ACTION) {}
  FIELD(0, int32_t, target_type_i);  // PlayTalkTargetType
  FIELD(0, int32_t, target_type_arg_i);
  FIELD(0, int32_t, talk_num_i);
  FIELD(0, Text, talk_arg_l);
  FIELD(0, int32_t, talk_content_i);
};

// All numbers, so one record covers one attribute and one correction; changing two attributes
// takes two records.
struct CombatUpdateActionData : EntityData {
  CLASS(CombatUpdateActionData, EntityData);
  CombatUpdateActionData() : EntityData(EntityType::COMBAT_UPDATE_ACTION) {}
  FIELD(0, int32_t, target_type_i);
  FIELD(0, int32_t, target_object_i);
  FIELD(0, int32_t, rate_i);
  FIELD(0, int32_t, attribute_type_i);
  FIELD(0, int32_t, correction_type_i);
  FIELD(0, int32_t, correction_arg_i);
  FIELD(0, int32_t, show_i);
};

// Adds no member for the delay, so code that needs its length cannot find it among members
// declared here.
struct EntityDelaySetBeginStateActionData : EntityData {
  CLASS(EntityDelaySetBeginStateActionData, EntityData);
  EntityDelaySetBeginStateActionData() : EntityData(EntityType::DELAY_SET_BEGIN_STATE_ACTION) {}
};

// Only the type tells this from the begin state record, so a wrong constant here would turn one
// into the other unnoticed.
struct EntityDelaySetEndStateActionData : EntityData {
  CLASS(EntityDelaySetEndStateActionData, EntityData);
  EntityDelaySetEndStateActionData() : EntityData(EntityType::DELAY_SET_END_STATE_ACTION) {}
};

struct EntityWeaveCountActionData : EntityData {
  CLASS(EntityWeaveCountActionData, EntityData);
  // The constant is not in capitals like the others, so a case-sensitive search for
  // WEAVE_COUNT_ACTION misses it.
  EntityWeaveCountActionData() : EntityData(EntityType::Weave_Count_Action) {}
};
