#pragma once
#include "kernel/wire/Message.h"

// Names one player.
struct PbAvatarTag : Message {
  RECORD(PbAvatarTag);
  FIELD(1, uint64_t, dbid);
};

// The player card.
struct PbAvatarData : Message {
  RECORD(PbAvatarData);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Text, name);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, uint32_t, level);
  FIELD(5, uint32_t, head_picture);
  FIELD(6, uint32_t, is_online);
  FIELD(7, uint32_t, game_state);
  FIELD(8, uint32_t, line_time);
  FIELD(9, uint32_t, updateTime);
  FIELD(10, Text, cust_head);
  FIELD(11, Bytes, cust_head_bytes);
  FIELD(12, Bytes, guild_name);
  FIELD(13, uint32_t, guild_post);
  FIELD(14, uint32_t, vocation);
  FIELD(15, uint32_t, vip_level);
  FIELD(16, uint32_t, intimate);
  FIELD(17, uint64_t, alliance_dbid);
  FIELD(18, uint32_t, frame_dress_id);
};

// The state part of a player card that changes while the player plays.
struct PbAvatarStateChange : Message {
  RECORD(PbAvatarStateChange);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, level);
  FIELD(3, uint32_t, head_picture);
  FIELD(4, uint32_t, is_online);
  FIELD(5, uint32_t, game_state);
  FIELD(6, uint32_t, line_time);
  FIELD(7, Text, cust_head);
  FIELD(8, Bytes, cust_head_bytes);
};

// What the menu on another player asks for.
struct PbSimpleAvatarInfo : Message {
  RECORD(PbSimpleAvatarInfo);
  FIELD(1, int32_t, client_context_info);
  FIELD(2, uint64_t, dbid);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, Text, name);
  FIELD(5, uint32_t, online);
  FIELD(6, uint32_t, level);
};

// One role of the logged-in account, as shown on the role-selection screen.
struct PbAvatarInfo : Message {
  RECORD(PbAvatarInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Bytes, name);
  FIELD(3, uint32_t, vocation);
  FIELD(4, uint32_t, level);
  FIELD(5, uint32_t, weapon_dress_id);
  FIELD(6, uint32_t, cloth_dress_id);
  FIELD(7, Bytes, model_bytes);
  FIELD(8, Text, model);
  FIELD(9, uint32_t, wing_id);
  FIELD(10, uint32_t, great_weapon_dress_id);
};

// The account's roles.
struct PbAvatarList : Message {
  RECORD(PbAvatarList);
  FIELD(1, std::vector<Ref<PbAvatarInfo>>, avatars);
};

// The base facts of the local player's marriage.
struct PbBaseInfo : Message {
  RECORD(PbBaseInfo);
  FIELD(1, uint64_t, fere_dbid);
  FIELD(2, uint32_t, marriage_time);
  FIELD(3, uint32_t, intimate);
  FIELD(4, uint32_t, gain_time);
  FIELD(5, uint32_t, heart_lock_level);
  FIELD(6, uint32_t, fere_gain_time);
  FIELD(7, uint32_t, fere_heart_lock_level);
};

// One integer attribute.
struct PbAttri : Message {
  RECORD(PbAttri);
  FIELD(1, uint32_t, atrri_id);
  FIELD(2, int32_t, attri_value);
};

struct PbAttriList : Message {
  RECORD(PbAttriList);
  FIELD(1, std::vector<Ref<PbAttri>>, attriList);
};

// One attribute with a fractional value.
struct PbAttriFloat : Message {
  RECORD(PbAttriFloat);
  FIELD(1, int32_t, id);
  FIELD(2, float, value);
};

// One attribute of an entity with a typed value.
struct PbAttrsData : Message {
  RECORD(PbAttrsData);
  FIELD(1, uint32_t, attr_id);
  FIELD(2, int32_t, value_int32);
  FIELD(3, uint32_t, value_uint32);
  FIELD(4, int64_t, value_int64);
  FIELD(5, uint64_t, value_uint64);
  FIELD(6, float, value_float);
};

// A set of entity attributes.
struct PbAttrsObject : Message {
  RECORD(PbAttrsObject);
  FIELD(1, std::vector<Ref<PbAttrsData>>, attrs);
};
