/*
 * Declares row types for ground drops, extra drops and demo items. In item_helper.cpp, drop_model
 * is looked up by model id for its prefab and box sizes, and drop_model_effect by an item's
 * quality.
 */
#pragma once
#include "tables/Table.h"

// Items that lie on the ground.
namespace GameData {

struct drop_model : LuaConfigData {
  TABLE(drop_model);
  COLUMN(int32_t, id);
  COLUMN(Text, prefab);
  COLUMN(int32_t, model_anima_type);
  // With an empty list GetDropItemBox gives null; a short list is filled up with its last size.
  COLUMN(LInt, box);  // one, two or three sizes
};

// By the quality of the item.
struct drop_model_effect : LuaConfigData {
  TABLE(drop_model_effect);
  // Equals a quality, because dropEffect looks the row up with GetQuality.
  COLUMN(int32_t, id);
  COLUMN(Text, prefab);
};

struct extra_drop : LuaConfigData {
  TABLE(extra_drop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(Text, rewards_online);
  COLUMN(Text, rewards_offline);
  COLUMN(int32_t, reward_boss);
  COLUMN(LInt, monster_id);
};

struct demo_item : LuaConfigData {
  TABLE(demo_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(int32_t, description);
  COLUMN(int32_t, model);
  COLUMN(int32_t, model_2);
  COLUMN(float, model_size);
  COLUMN(int32_t, exp);
  COLUMN(int32_t, hp);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, minimap_show);
  COLUMN(MInt, effect);
  COLUMN(LInt, map_type);
  COLUMN(int32_t, icon_id);
};

struct demo_refresh : LuaConfigData {
  TABLE(demo_refresh);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, sub_id);
  COLUMN(LInt, num);
};

}  // namespace GameData
