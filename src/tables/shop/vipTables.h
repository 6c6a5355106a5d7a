#pragma once
#include "tables/Table.h"

// The rights, descriptions and cards of VIP levels.
namespace GameData {

// One row per VIP right.
struct vip_sys : LuaConfigData {
  TABLE(vip_sys);
  COLUMN(int32_t, id);
  COLUMN(Text, activity_name);
  COLUMN(Text, vip_0);
  COLUMN(Text, vip_1);
  COLUMN(Text, vip_2);
  COLUMN(Text, vip_3);
  COLUMN(Text, vip_4);
  COLUMN(Text, vip_5);
  COLUMN(Text, vip_6);
  COLUMN(Text, vip_7);
  COLUMN(Text, vip_8);
  COLUMN(Text, vip_9);
  COLUMN(Text, vip_10);
  COLUMN(Text, vip_11);
  COLUMN(Text, vip_12);
  COLUMN(Text, des_i);
};

// One row per description line of the VIP panel.
struct vip_content : LuaConfigData {
  TABLE(vip_content);
  COLUMN(int32_t, id);
  COLUMN(int32_t, parameter);
  COLUMN(int32_t, chinese);
  COLUMN(LInt, vip_level);
  COLUMN(int32_t, is_season);
};

// One row per VIP card offered.
struct vip_card : LuaConfigData {
  TABLE(vip_card);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, icon);
};

struct vip_service : LuaConfigData {
  TABLE(vip_service);
  COLUMN(int32_t, id);
  COLUMN(Text, game_id);
  COLUMN(Text, platform);
  COLUMN(Text, channal);
  COLUMN(int32_t, money);
  COLUMN(Text, contect);
  COLUMN(int32_t, contact_txt);
  COLUMN(Text, contact);
};

}  // namespace GameData
