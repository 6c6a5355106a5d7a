/*
 * Declares the rows of the skill tables; the helpers look a row up by its id and read each column
 * through a method of the same name. In spell and spell_action each column carries a number of its
 * own, with gaps between them, while the other types list their columns without numbers. LInt and
 * LFloat columns are lists, and an NInt column is a dictionary from a number to a list of numbers.
 * Texts such as names and descriptions are mostly held as numbers and not as words.
 */
#pragma once
#include "tables/Table.h"

// Skills, what they do and how they are shown. Distances are in cm, times in ms.
namespace GameData {

// A skill.
struct spell : LuaConfigData {
  TABLE(spell);
  STORED(1, int32_t, id);
  STORED(4, int32_t, adjust_type);
  STORED(5, int32_t, name);
  STORED(6, int32_t, desc);
  STORED(7, int32_t, icon);
  // Several skills can have the same group; spell_helper::GetSkillIDByGroup answers with the first
  // it finds.
  STORED(8, int32_t, group);  // shares a cool-down
  STORED(9, int32_t, sp_level);
  STORED(12, int32_t, pos);  // its slot; 1 is the normal attack
  STORED(13, int32_t, show_priority);
  STORED(14, int32_t, show_type);
  STORED(15, int32_t, sp_active_way);
  STORED(20, int32_t, ai_range);
  // In cm; spell_helper::GetAIRange turns it into metres, so 250 becomes 2.5.
  STORED(22, int32_t, search_region_type);
  STORED(24, int32_t, search_tgt_type);
  // The helpers treat 0 differently: skill_helper returns it as it stands, spell_helper answers 1
  // instead.
  STORED(27, int32_t, according_stick);
  STORED(28, int32_t, search_tgt_repeat);
  STORED(29, int32_t, face_lock_mode);
  STORED(30, int32_t, face_always);
  STORED(34, LSkill, events);
  STORED(35, LSkill, sound_events);
  STORED(36, int32_t, skill_preview_Radius);
  STORED(37, float, attack_action_speed);
  STORED(38, int32_t, action_cut_time);
  STORED(39, int32_t, action_mov_switch);
  // skill_helper::GetSpell adds level - 1 to the id of such a skill: with the id 1001, level 3 is
  // row 1003. The ids of a series must therefore follow each other without gaps. With 0 here the
  // id is the same at each level.
  STORED(40, int32_t, vocation);  // not 0: the first of a series with one id for each level
  STORED(90, LInt, adjust_sp_group);
  STORED(91, LInt, adjust_spell);
  STORED(92, MInt, study_cnd);
  STORED(93, MInt, study_costs);
  STORED(94, LInt, cd);
  // The cool-down getters read the first entry alone, and an empty list counts as 0.
  STORED(95, MInt, use_costs);
  STORED(96, NInt, add_buffs_on_cast);
  STORED(97, LInt, del_buffs_on_break);
  STORED(98, LInt, origin_adjust);
  STORED(99, LInt, search_region_arg);
  // The first entry is the distance that spell_helper::GetDistance converts to metres: 300 gives
  // 3. An empty list gives 1.
  STORED(100, NInt, target_filter_args);
  STORED(101, LInt, target_filter_orders);
  STORED(102, LInt, actions);
  STORED(103, LInt, action_active_time);
  STORED(104, LFloat, action_probs);
  STORED(105, LInt, actions_for_desc);
  STORED(106, int32_t, spell_type);
  STORED(107, MInt, use_limit);
  STORED(108, int32_t, face_turn_speed);
  STORED(109, int32_t, skill_pre_range);
  STORED(110, Text, skill_pre_fx);
  // Effects are parted by semicolons and the pieces of one effect by commas, as in "12,a;15,b".
  // The first piece must be a number, because GetSkillPreFxIds parses it as the id; here it would
  // answer 12 and 15.
  STORED(111, int32_t, touch_point_type);
  STORED(112, int32_t, origin_type);
  STORED(113, NInt, action_cycle);
  STORED(116, int32_t, skill_cast_type);
  STORED(117, int32_t, is_continue);
  STORED(118, int32_t, zoom_out);
  STORED(120, LSkill, events1);
  STORED(121, LSkill, events2);
  STORED(122, LSkill, sound_events1);
  STORED(123, LSkill, sound_events2);
  STORED(124, int32_t, auto_lock);
  STORED(125, int32_t, touch_as_point);
  STORED(126, int32_t, cast_point_rule);
  STORED(127, int32_t, unlock_desc);
  STORED(128, MInt, relationship);
};

// One step of a skill.
struct spell_action : LuaConfigData {
  TABLE(spell_action);
  STORED(1, int32_t, id);
  STORED(3, int32_t, adjust_type);
  STORED(5, int32_t, self_mov_type);
  STORED(9, float, fire_delay_time);
  STORED(10, int32_t, region_judge_time);
  STORED(11, int32_t, origin_type);
  STORED(13, int32_t, attack_region_type);
  STORED(15, int32_t, early_warning_type);
  STORED(16, int32_t, target_type);
  STORED(19, int32_t, target_min_count);
  STORED(20, int32_t, target_max_count);
  STORED(21, int32_t, collision_id);
  STORED(26, float, dmg_proficient_factor);
  STORED(30, int32_t, dmg_special_type);
  STORED(35, int32_t, target_mov_type);
  STORED(40, LSkill, effect_events);
  STORED(41, LSkill, sound_events);
  STORED(114, LInt, adjust_action);
  STORED(115, MInt, chg_spell_cd);
  STORED(116, LFloat, self_mov_arg);
  STORED(117, NFloat, add_buff_self);
  STORED(118, MInt, del_buff_self);
  STORED(119, LInt, origin_adjust);
  STORED(120, LInt, attack_region_arg);
  STORED(121, NInt, target_filter_args);
  STORED(122, LInt, target_filter_orders);
  STORED(123, LFloat, dmg_rate_lvl_factors);
  STORED(124, LFloat, dmg_add_lvl_factors);
  STORED(125, LFloat, dmg_crit_rate_lvl_factors);
  STORED(126, LFloat, dmg_strike_rate_lvl_factors);
  STORED(127, LInt, dmg_types);
  STORED(128, LFloat, dmg_types_rate);
  STORED(129, LFloat, dmg_types_add);
  STORED(130, LFloat, dmg_special_arg);
  STORED(131, NFloat, add_buff_target);
  STORED(132, MInt, del_buff_target);
  STORED(133, NFloat, target_mov_pre_buff);
  STORED(134, LFloat, target_mov_arg);
  STORED(135, MInt, fire_costs);
  STORED(136, MFloat, fire_action);
  STORED(137, NFloat, fire_dropitem);
  STORED(138, int32_t, attack_region_arg_adjust);
  // Inside this struct the plain name bullet means this column and not the row type declared
  // below.
  STORED(139, int32_t, bullet);
  STORED(140, MInt, use_costs);
  STORED(141, LSkill, effect_events1);
  STORED(142, LSkill, effect_events2);
  STORED(143, LSkill, sound_events1);
  STORED(144, LSkill, sound_events2);
  STORED(145, NFloat, special_effects);
  STORED(146, MInt, relationship);
};

// What a state forbids: each column after the name is an action, forbidden when above 0.
struct spell_state : LuaConfigData {
  // columnsByAction in stateColumns.h lists the action columns by hand, and the place in its array
  // is the number of the action. A new action column has to be added there too, with the size of
  // the array raised, or spell_state_helper won't see it.
  TABLE(spell_state);
  COLUMN(int32_t, id);
  // Not an action, so columnsByAction leaves it out.
  COLUMN(int32_t, name);
  // This is action 0, and the columns after it count up from there: attack_able is 3 and turn_able
  // is 5.
  COLUMN(int32_t, active_move_able);
  COLUMN(int32_t, attack_move_able);
  COLUMN(int32_t, hit_move_able);
  COLUMN(int32_t, attack_able);
  COLUMN(int32_t, hit_able);
  COLUMN(int32_t, turn_able);
  COLUMN(int32_t, visible);
  COLUMN(int32_t, show);
  COLUMN(int32_t, think_able);
  COLUMN(int32_t, collide_able);
  COLUMN(int32_t, transmit_able);
  COLUMN(int32_t, auto_mount_able);
  // Action 12, handled like the others: above 0 it goes into the state's list of forbidden
  // actions.
  COLUMN(int32_t, skill_immunity);
  COLUMN(int32_t, grass_able);
  COLUMN(int32_t, visible_ignore_grass_rule);
};

// How a bullet moves, what it collides with and what it shows. Horizontal and vertical motion have
// separate columns for speed and acceleration, and the horizontal acceleration has an angle as
// well.
struct bullet : LuaConfigData {
  TABLE(bullet);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, remove_fx);
  COLUMN(int32_t, duration);
  COLUMN(int32_t, horizontal_speed);
  COLUMN(float, horizontal_acceleration_angle);
  COLUMN(int32_t, horizontal_acceleration);
  COLUMN(Text, visual_fx);
  COLUMN(int32_t, vertical_offset);
  COLUMN(int32_t, vertical_speed);
  COLUMN(int32_t, vertical_acceleration);
  COLUMN(int32_t, collision_count);
  COLUMN(int32_t, collision_type);
  COLUMN(LInt, collision_args);
  COLUMN(int32_t, search_range);
  COLUMN(LInt, target_args);
  COLUMN(int32_t, target_type);
  COLUMN(int32_t, collision_spell_id);
  COLUMN(int32_t, end_spell_id);
  COLUMN(LSkill, events);
  COLUMN(LSkill, force_events);
  COLUMN(Text, visual_fx1);
  COLUMN(Text, visual_fx2);
  COLUMN(LSkill, events1);
  COLUMN(LSkill, events2);
  COLUMN(LSkill, force_events1);
  COLUMN(LSkill, force_events2);
};

// How a monster flies that is killed by a blow.
struct hit_fly_params : LuaConfigData {
  TABLE(hit_fly_params);
  // Flying deaths are drawn from the rows with an id of 1 or more, so row 0 is never picked.
  COLUMN(int32_t, id);
  COLUMN(int32_t, target_mov_type);
  COLUMN(LFloat, target_mov_arg);
  COLUMN(int32_t, duration);
};

// By vocation.
struct spell_panel : LuaConfigData {
  TABLE(spell_panel);
  COLUMN(int32_t, id);
  COLUMN(LInt, spell);
  COLUMN(LInt, passive_spell);
  // Takes the place of passive_spell while a season runs; the two lists aren't merged, so a skill
  // wanted in both cases must stand in both.
  COLUMN(LInt, season_passive_spell);
};

// Name and description are numbers here, and passive_spell_helper hands them on without looking up
// the words.
struct passive_spell : LuaConfigData {
  TABLE(passive_spell);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, unlock_desc);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, attri_effect);
};

// By slot of the skill bar.
struct skill_pos_unlock : LuaConfigData {
  TABLE(skill_pos_unlock);
  COLUMN(int32_t, id);
  // Read through an index by slot in skill_pos_unlock_helper, where a slot without a row counts as
  // level 1.
  COLUMN(int32_t, unlocked_level);
  COLUMN(int32_t, need_play);
};

// The columns describe two scalings, each with a time, a scale and a wait at its end, and then the
// disappearing.
struct battle_tips : LuaConfigData {
  TABLE(battle_tips);
  COLUMN(int32_t, id);
  COLUMN(int32_t, lang);
  COLUMN(int32_t, time);
  COLUMN(int32_t, tween);
  COLUMN(int32_t, scale_time);
  COLUMN(int32_t, scale);
  COLUMN(int32_t, scale_end_wait_time);
  COLUMN(int32_t, scale2_time);
  COLUMN(int32_t, scale2);
  COLUMN(int32_t, scale2_end_wait_time);
  COLUMN(int32_t, scale_disapper);
  COLUMN(int32_t, disapper_time);
  COLUMN(Text, container_show);
  COLUMN(Text, fly_url);
};

// Ties an action to a hero; its name and icon are held as numbers.
struct victory_action_data : LuaConfigData {
  TABLE(victory_action_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, action_id);
  COLUMN(int32_t, hero_id);
  COLUMN(int32_t, action_name);
  COLUMN(int32_t, action_icon);
  COLUMN(int32_t, action_type);
  COLUMN(int32_t, hero_type);
};

}  // namespace GameData
