/*
 * Declares the rows of the daily tables. The row of daily carries the conditions that daily_helper
 * tests one by one: level, weekday, dates, age of the server, season and families.
 */
#pragma once
#include "tables/Table.h"

// The activities of every day. A time of day is a number HHMM.
namespace GameData {

// One row per daily activity.
struct daily : LuaConfigData {
  TABLE(daily);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, is_alliance);
  COLUMN(int32_t, name);
  // How many times the daily must be done to be finished. Below 1 it is never finished.
  COLUMN(int32_t, base_chance);
  // Vitality for one time; times base_chance it gives the amount at which IsFullVitality answers
  // true.
  COLUMN(int32_t, activie_reward);
  COLUMN(int32_t, open_level);
  COLUMN(int32_t, show_level);
  COLUMN(int32_t, priority);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, des);
  COLUMN(LInt, item);
  // Two dates as yyyyMMdd; an empty cell sets no limit.
  COLUMN(LInt, open_date);
  // 1 for Monday to 7 for Sunday, 0 for every day. An empty cell admits no day.
  COLUMN(LInt, open_weekday);
  // A daily with an empty cell here gets no notices.
  COLUMN(LInt, open_time);
  COLUMN(LInt, time);
  COLUMN(int32_t, fid);
  COLUMN(int32_t, base_time_cost_dia);
  COLUMN(MInt, cost_dia_reward);
  COLUMN(int32_t, base_time_cost_gold);
  COLUMN(MInt, cost_gold_reward);
  COLUMN(int32_t, extra_time_vip);
  COLUMN(int32_t, extra_time_cost_dia);
  COLUMN(int32_t, day_vitality_limit);
  // The first day since the server opened and, if given, the day before which it ends.
  COLUMN(LInt, open_day);
  COLUMN(int32_t, online_open_notice);
  COLUMN(int32_t, open_notice);
  COLUMN(int32_t, open_notice_describe);
  COLUMN(int32_t, notice_icon);
  COLUMN(LInt, opem_pre_notice);
  COLUMN(int32_t, cost_dia_show);
  COLUMN(int32_t, is_season);
  COLUMN(MInt, special_notice_icon);
  // Days of the season, the first being 1; read only when is_season is 2.
  COLUMN(LInt, season_open_day);
  COLUMN(LInt, func);
  COLUMN(int32_t, lingdi_mode);
  COLUMN(int32_t, replace);
  COLUMN(int32_t, is_family);
};

struct daily_reward : LuaConfigData {
  TABLE(daily_reward);
  COLUMN(int32_t, id);
  COLUMN(LInt, level);
  COLUMN(MInt, reward);
};

// One row per vitality level of the hall.
struct daily_vitality_level : LuaConfigData {
  TABLE(daily_vitality_level);
  STORED(1, int32_t, id);
  STORED(2, int32_t, vitality_title);
  STORED(3, int32_t, exp);
  STORED(4, int32_t, effect_id);
  STORED(5, MInt, relationship);
};

struct time_table : LuaConfigData {
  TABLE(time_table);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, time);
  COLUMN(int32_t, opened);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, identification);
};

struct transition_activity : LuaConfigData {
  TABLE(transition_activity);
  COLUMN(int32_t, id);
  COLUMN(Text, links);
};

}  // namespace GameData
