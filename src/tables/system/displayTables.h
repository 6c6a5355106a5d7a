/*
 * Declares the row types for camera movement, views, loading screens, models in panels and tips.
 * They hold data without logic: a COLUMN is read through a method of its name, and TABLE gives the
 * struct its static table. model_show_params_helper and strong_tips_helper read their rows in this
 * way and pass on lists or whole rows, so the column types here reach their callers.
 */
#pragma once
#include "tables/Table.h"

// Views, the loading screen, models inside panels, and tips.
namespace GameData {

// The swing, rate, attenuation, direction and RateA columns come once for each axis, while
// priority applies to the whole row. A new column for one axis needs its two counterparts to keep
// this pattern. The Rate columns are whole numbers, the RateA columns floats.
struct camera_anim : LuaConfigData {
  TABLE(camera_anim);
  COLUMN(int32_t, id);
  COLUMN(float, xSwing);
  COLUMN(int32_t, xRate);
  COLUMN(float, attenuateOddsX);
  COLUMN(float, ySwing);
  COLUMN(int32_t, yRate);
  COLUMN(float, attenuateOddsY);
  COLUMN(float, zSwing);
  COLUMN(int32_t, zRate);
  COLUMN(float, attenuateOddsZ);
  COLUMN(int32_t, xDir);
  COLUMN(int32_t, yDir);
  COLUMN(int32_t, zDir);
  COLUMN(float, xRateA);
  COLUMN(float, yRateA);
  COLUMN(float, zRateA);
  COLUMN(int32_t, priority);
};

struct view : LuaConfigData {
  TABLE(view);
  COLUMN(int32_t, id);
  COLUMN(int32_t, panel_id);
  COLUMN(LInt, args);
};

struct interlude : LuaConfigData {
  TABLE(interlude);
  COLUMN(int32_t, id);
  COLUMN(LInt, fade);
  COLUMN(int32_t, chinese);
  COLUMN(int32_t, trigger);
  COLUMN(int32_t, icon);
};

struct world_view : LuaConfigData {
  TABLE(world_view);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, belong_tab);
  COLUMN(LInt, desc);
  COLUMN(int32_t, title);
};

struct loading_content : LuaConfigData {
  TABLE(loading_content);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, level);
  // A text here, whereas label_model holds its model as a number, so the two can't be exchanged.
  COLUMN(Text, model);
  COLUMN(Text, params);
  COLUMN(float, animation_time);
  COLUMN(int32_t, txt);
  COLUMN(int32_t, show_time);
  COLUMN(int32_t, order);
};

struct loading_float_tip : LuaConfigData {
  TABLE(loading_float_tip);
  COLUMN(int32_t, id);
  COLUMN(int32_t, lastTime);
  COLUMN(Text, content);
};

struct model_show_params : LuaConfigData {
  TABLE(model_show_params);
  COLUMN(int32_t, id);
  // The values are told apart by their position alone. GetShowParamInUI passes the list on without
  // checking its length, so a row has to be complete and in order.
  COLUMN(LFloat, show_params_in_ui);
};

struct label_model : LuaConfigData {
  TABLE(label_model);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, model);
  COLUMN(LInt, pets_params_ui);
  COLUMN(NInt, wings_params_ui);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, label_name);
};

struct shape_preview : LuaConfigData {
  TABLE(shape_preview);
  COLUMN(int32_t, id);
  COLUMN(NInt, params);
  COLUMN(LInt, state);
};

struct strong_tips : LuaConfigData {
  TABLE(strong_tips);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  // Several rows may share a function; StrongTipFuncIdSet lists it once, while StrongTipConfigs
  // keeps all of the rows.
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, sub_index);
};

struct dict_link_step : LuaConfigData {
  TABLE(dict_link_step);
  COLUMN(int32_t, id);
  COLUMN(int32_t, next_id);
  COLUMN(Text, step_name);
  COLUMN(int32_t, order_id);
  COLUMN(int32_t, step_type);
  // Kept as text whatever the step_type, so a reader that needs a number has to parse it.
  COLUMN(Text, step_value);
};

struct watcher_link : LuaConfigData {
  TABLE(watcher_link);
  COLUMN(int32_t, id);
  COLUMN(int32_t, content);
};

struct town_tips : LuaConfigData {
  TABLE(town_tips);
  COLUMN(int32_t, id);
  COLUMN(int32_t, title);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, view_id);
  COLUMN(int32_t, function_id);
};

}  // namespace GameData
