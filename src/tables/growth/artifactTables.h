#pragma once
#include "tables/Table.h"

// Artifacts: how they are strengthened, fused and taken apart.
namespace GameData {

// One row per artifact.
struct artifact_equip : LuaConfigData {
  TABLE(artifact_equip);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, type);
  COLUMN(Text, look);
  COLUMN(int32_t, strengthen_level);
  COLUMN(MInt, artifact_fusion_attr);
  COLUMN(MInt, active_condition);
  COLUMN(MInt, artifact_attr);
  COLUMN(NInt, star_cost);
  COLUMN(Text, look_grey);
};

// One row per artifact and strengthen level.
struct artifact_strengthen : LuaConfigData {
  TABLE(artifact_strengthen);
  STORED(1, int32_t, id);
  STORED(2, int32_t, artifact_id);
  STORED(3, int32_t, strengthen_level);
  STORED(4, int32_t, attr);
  STORED(5, MInt, cost);
  STORED(6, int32_t, is_boardcast);
  STORED(7, MInt, relationship);
};

// One row per artifact and fusion count.
struct artifact_fuse : LuaConfigData {
  TABLE(artifact_fuse);
  STORED(1, int32_t, id);
  STORED(2, int32_t, artifact_id);
  STORED(3, int32_t, fuse_time);
  STORED(4, MInt, cost);
  STORED(5, MInt, fuse_attr_weight);
  STORED(6, MInt, relationship);
};

// One row per decomposable artifact material.
struct artifact_materials : LuaConfigData {
  TABLE(artifact_materials);
  COLUMN(int32_t, id);
  COLUMN(MInt, sold_gain);
  COLUMN(int32_t, is_check);
};

// One row per artifact type.
struct artifact_tab : LuaConfigData {
  TABLE(artifact_tab);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, materials);
  COLUMN(int32_t, color);
};

}  // namespace GameData
