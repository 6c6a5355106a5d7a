#pragma once
#include "tables/Table.h"

// What the player is asked to do, and the story around it.
namespace GameData {

struct event_cnds : LuaConfigData {
  TABLE(event_cnds);
  STORED(1, int32_t, id);
  STORED(2, int32_t, atom_id);
  STORED(3, Text, conds);  // "4}50;1=10023,10024": type, operator and values of each condition
  STORED(5, N, follow);    // a FollowId with its arguments; only the first counts
  STORED(6, Text, conds_or);
  STORED(7, int32_t, is_auto_follow);  // 1: the tracker does not follow it by itself
  STORED(8, MInt, relationship);
};

struct task_data : LuaConfigData {
  TABLE(task_data);
  STORED(1, int32_t, id);
  STORED(2, int32_t, task_name);
  STORED(3, int32_t, task_type);
  STORED(4, MInt, target);  // how often each event must happen
  STORED(8, int32_t, reward);
  STORED(9, MInt, limit);  // under 1: the lowest level
  STORED(19, int32_t, desc);
  STORED(20, int32_t, auto_time);
  STORED(21, int32_t, main_desc);
  STORED(22, N, main_cnds);  // kind and value for each place of main_desc, from 1
  STORED(23, int32_t, unfit_word);
  STORED(25, int32_t, goto_control_tips);
  STORED(26, int32_t, compelete_control_tips);
  STORED(27, int32_t, compelete_panel_control);
  STORED(28, LInt, function_recommend);
  STORED(29, int32_t, is_hide);
  STORED(30, N, task_uncompeleted_tips);
  STORED(31, N, task_compeleted_tips);
  STORED(32, MInt, relationship);
};

struct task_drop : LuaConfigData {
  TABLE(task_drop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, moster_id);
  COLUMN(int32_t, inst_id);
  COLUMN(MInt, task_drop_);
};

struct drama_trigger : LuaConfigData {
  TABLE(drama_trigger);
  COLUMN(int32_t, id);
  COLUMN(Text, eventname);
  COLUMN(Text, eventvalue);
  COLUMN(Text, drama);
  COLUMN(Text, mark);
};

struct drama_trigger_cg : LuaConfigData {
  TABLE(drama_trigger_cg);
  COLUMN(int32_t, id);
  COLUMN(Text, eventname);
  COLUMN(Text, eventvalue);
  COLUMN(Text, drama);
  COLUMN(Text, mark);
};

struct drama_trigger_guide : LuaConfigData {
  TABLE(drama_trigger_guide);
  COLUMN(int32_t, id);
  COLUMN(Text, eventname);
  COLUMN(Text, eventvalue);
  COLUMN(Text, drama);
  COLUMN(Text, mark);
};

struct chapters : LuaConfigData {
  TABLE(chapters);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, page);
  COLUMN(LInt, instance_ids);
  COLUMN(MInt, progress_reward);
  COLUMN(LInt, icon_unget);
  COLUMN(LInt, icon_get);
  COLUMN(int32_t, name);
  COLUMN(int32_t, daily_time);
};

struct clue_comic_page : LuaConfigData {
  TABLE(clue_comic_page);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, cover);
  COLUMN(LInt, page);
};

struct clue_data : LuaConfigData {
  TABLE(clue_data);
  COLUMN(int32_t, id);
  COLUMN(LInt, event);
  COLUMN(MInt, reward);
  COLUMN(MInt, comic);
  COLUMN(MInt, name);
  COLUMN(MInt, icon);
  COLUMN(int32_t, mark);
  COLUMN(LInt, bg);
  COLUMN(int32_t, title);
  COLUMN(NInt, pos);
};

}  // namespace GameData
