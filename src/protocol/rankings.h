#pragma once
#include "kernel/wire/Message.h"

struct PbRankAvatarInfo : Message {
  RECORD(PbRankAvatarInfo);
  FIELD(1, uint32_t, rank);
  FIELD(2, uint64_t, dbid);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, Text, name);
  FIELD(5, uint32_t, is_online);
  FIELD(6, uint32_t, vocation);
  FIELD(7, uint32_t, vip_level);
  FIELD(8, uint32_t, level);
  FIELD(9, uint32_t, realm);
  FIELD(10, uint32_t, fight_force);
  FIELD(11, Bytes, guild_name_bytes);
  FIELD(12, Text, guild_name);
  FIELD(13, uint32_t, ride_lv);
  FIELD(14, uint32_t, pet_lv);
  FIELD(15, uint32_t, wing_lv);
  FIELD(16, uint32_t, magic_weapon_lv);
  FIELD(17, uint32_t, great_weapon_lv);
  FIELD(18, uint64_t, hangup_exp);
  FIELD(19, uint32_t, mission_zhuxian_lv);
  FIELD(20, uint32_t, alliance_post_title);
  FIELD(21, uint64_t, alliance_dbid);
};

// The local player's position in one ranking.
struct PbRankInfo : Message {
  RECORD(PbRankInfo);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, ranking);
  FIELD(3, uint32_t, last_update_time);
  FIELD(4, uint32_t, ranking_value);
};

struct PbRankInfoList : Message {
  RECORD(PbRankInfoList);
  FIELD(1, uint32_t, type);
  FIELD(2, std::vector<Ref<PbRankAvatarInfo>>, avatars_info);
};

// A player's profile in the graded ranking.
struct PbRankPlayerAttrInfo : Message {
  RECORD(PbRankPlayerAttrInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Bytes, name_bytes);
  FIELD(3, Text, name);
  FIELD(4, uint32_t, account_level);
  FIELD(5, uint32_t, head_picture);
  FIELD(6, Bytes, cust_head_bytes);
  FIELD(7, Text, cust_head);
  FIELD(8, uint32_t, is_online);
  FIELD(9, uint32_t, grade_point);
  FIELD(10, uint32_t, top_grade_point);
  FIELD(11, uint32_t, total_play_count);
  FIELD(12, uint32_t, hero_num);
  FIELD(13, uint32_t, motion_num);
  FIELD(14, uint32_t, skin_num);
  FIELD(15, uint32_t, praise_count);
  FIELD(16, Bytes, guild_name_bytes);
  FIELD(17, Text, guild_name);
  FIELD(18, uint32_t, guild_position);
};

// One player of a ranking.
struct PbFightRankItem : Message {
  RECORD(PbFightRankItem);
  FIELD(1, Bytes, member_name);
  FIELD(2, uint32_t, member_vip);
  FIELD(3, uint32_t, member_head);
  FIELD(4, uint64_t, member_dbid);
  FIELD(5, uint32_t, member_rank);
  FIELD(6, uint64_t, member_fight);
  FIELD(7, uint32_t, member_post);
  FIELD(8, uint32_t, frame_dress_id);
};

struct PbFightRankDatas : Message {
  RECORD(PbFightRankDatas);
  FIELD(1, std::vector<Ref<PbFightRankItem>>, rank_datas);
  FIELD(2, uint32_t, page_index);
  FIELD(3, uint32_t, self_rank);
  FIELD(4, uint32_t, self_fight);
};
