#pragma once
#include "tables/Table.h"

// War spirits, their skills and their growth.
namespace GameData {

// One row per war spirit.
struct war_spirit : LuaConfigData {
  TABLE(war_spirit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(NInt, star);
  COLUMN(MInt, common_star);
  COLUMN(MInt, star_attr);
  COLUMN(NInt, quality);
  COLUMN(MInt, common_quality);
  COLUMN(MInt, quality_attr);
  COLUMN(MInt, quality_icon);
  COLUMN(LInt, talent_group);
  COLUMN(LInt, show_params_in_main_ui);
  COLUMN(LInt, show_params_in_select_ui);
  COLUMN(int32_t, icon);
  COLUMN(LInt, show_params_in_equipment_ui);
  COLUMN(int32_t, fashion);
  COLUMN(int32_t, super_fashion);
  COLUMN(int32_t, show_fx);
  COLUMN(MInt, active_need);
  COLUMN(LInt, damage_desc);
};

// One row per war spirit appearance.
struct war_spirit_appearance : LuaConfigData {
  TABLE(war_spirit_appearance);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(Text, war_special_effect);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, war_spirit_scores);
  COLUMN(int32_t, war_attribute);
  COLUMN(LInt, war_params_ui);
  COLUMN(int32_t, war_spirit_model);
  COLUMN(LInt, war_model_params);
};

// One row per war spirit, star level and quality level, naming the skills that the war spirit gives at that level.
struct war_spirit_spell : LuaConfigData {
  TABLE(war_spirit_spell);
  COLUMN(int32_t, id);
  COLUMN(int32_t, war_spirit);
  COLUMN(int32_t, star);
  COLUMN(int32_t, quality);
  COLUMN(LInt, spirit_common_spell);
  COLUMN(int32_t, spirit_active_spell);
  COLUMN(LInt, spirit_change_attack);
  COLUMN(int32_t, spell_grade);
};

// One row per potential type.
struct war_spirit_potential_type : LuaConfigData {
  TABLE(war_spirit_potential_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, unlock_lv);
};

// One row per potential position.
struct war_spirit_potential_pos : LuaConfigData {
  TABLE(war_spirit_potential_pos);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, potential_name);
  COLUMN(LInt, pre_potential);
  COLUMN(MInt, pos);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, frame);
};

// One row per potential and level.
struct war_spirit_potential_lv : LuaConfigData {
  TABLE(war_spirit_potential_lv);
  COLUMN(int32_t, id);
  COLUMN(int32_t, potential_id);
  COLUMN(int32_t, lv);
  COLUMN(MInt, cost);
  COLUMN(MInt, pre_potential_lv);
  COLUMN(int32_t, attr);
};

// One row per total potential level.
struct war_spirit_potential_total_lv : LuaConfigData {
  TABLE(war_spirit_potential_total_lv);
  COLUMN(int32_t, id);
  COLUMN(int32_t, total_lv);
  COLUMN(int32_t, attr);
};

// One row per talent group.
struct war_spirit_talent_group : LuaConfigData {
  TABLE(war_spirit_talent_group);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, level);
  COLUMN(LInt, talent);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, spell_grade);
  COLUMN(MInt, buff);
  COLUMN(Text, effect);
};

// One row per talent point.
struct war_spirit_talent_point : LuaConfigData {
  TABLE(war_spirit_talent_point);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, color);
  COLUMN(int32_t, attr);
  COLUMN(MInt, cost);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, icon_bg);
  COLUMN(Text, effect);
};

// One row per talent level.
struct war_spirit_talent_level : LuaConfigData {
  TABLE(war_spirit_talent_level);
  COLUMN(int32_t, id);
  COLUMN(MInt, color_rate);
  COLUMN(int32_t, exp);
  COLUMN(int32_t, levelup_gain);
};

// One row per war spirit medal.
struct war_spirit_medal : LuaConfigData {
  TABLE(war_spirit_medal);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, segment);
  COLUMN(int32_t, item_icon);
};

// One row per advancement item.
struct war_spirit_item_advanced : LuaConfigData {
  TABLE(war_spirit_item_advanced);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item);
  COLUMN(MInt, need_item);
};

}  // namespace GameData
