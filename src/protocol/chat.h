/*
 * Declares the chat messages as numbered, typed fields: a chat line, a voice packet, a player card
 * and an item reference. Numbers belong to one message only, so the same field name can have
 * another number or type elsewhere. Several strings have both a Bytes and a Text field, each with
 * its own number, and code that fills or reads one must not take it for the other.
 */
#pragma once
#include "kernel/wire/Message.h"
#include "protocol/avatars.h"
#include "protocol/items.h"

// One chat line.
struct PbChatInfoResp : Message {
  RECORD(PbChatInfoResp);
  FIELD(1, uint32_t, channel_id);
  FIELD(2, uint64_t, send_dbid);
  FIELD(3, Bytes, send_name_bytes);
  FIELD(4, uint32_t, send_vocation);
  FIELD(5, uint32_t, send_level);
  // Number 6 is skipped, so this sixth field is 7; never work out a number from a field's
  // position.
  FIELD(7, Bytes, msg_bytes);
  FIELD(8, uint32_t, send_position);
  FIELD(9, uint32_t, send_sever_id);
  FIELD(11, uint32_t, send_head_pic);
  FIELD(12, uint32_t, msg_type);
  FIELD(13, Bytes, voice_id_bytes);
  FIELD(14, uint32_t, seq_id);
  FIELD(15, uint32_t, client_channel_type);
  FIELD(16, Bytes, client_item_info_bytes);
  FIELD(17, uint64_t, accept_dbid);
  FIELD(18, Bytes, accept_name_bytes);
  FIELD(19, uint32_t, accept_level);
  FIELD(20, uint32_t, accept_head_pic);
  FIELD(21, Bytes, sender_head_url);
  FIELD(22, Bytes, accepter_head_url);
  FIELD(23, uint32_t, send_vip_level);
  FIELD(24, uint32_t, accept_vip_level);
  // This and the next four fields are the Text partners of the Bytes fields 3, 18, 7, 16 and 13,
  // in that order.
  FIELD(25, Text, send_name);
  FIELD(26, Text, accept_name);
  FIELD(27, Text, msg);
  FIELD(28, Text, client_item_info);
  FIELD(29, Text, voice_id);
  FIELD(30, uint64_t, alliance_dbid);
  // Keep this pair in place: sorting by number would put 31 ahead of 32.
  FIELD(32, uint32_t, frame_dress_id);  // travels before 31
  FIELD(31, uint32_t, bubble_dress_id);
};

// One real-time voice packet, or the microphone state of a channel.
struct PbChatVoiceResp : Message {
  RECORD(PbChatVoiceResp);
  FIELD(1, uint32_t, channel_id);
  FIELD(2, uint64_t, send_dbid);
  FIELD(3, Bytes, send_name_bytes);
  FIELD(4, uint32_t, send_level);
  FIELD(5, uint32_t, send_sever_id);
  FIELD(6, uint32_t, send_vocation);
  // Bytes here, whereas msg in PbChatInfoResp is Text and its raw partner is msg_bytes.
  FIELD(7, Bytes, msg);
  FIELD(8, uint64_t, microphone_dbid);
  FIELD(9, uint32_t, timestamp);
  FIELD(10, Text, send_name);
};

// The role card of another player.
struct PbChatAvatarInfo : Message {
  RECORD(PbChatAvatarInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Ref<PbPkgData>, bag);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, Text, name);
  FIELD(5, uint32_t, level);
  FIELD(6, uint32_t, vip_level);
  FIELD(7, uint32_t, vocation);
  FIELD(8, uint32_t, fight);
  FIELD(9, uint32_t, cloth_dress_id);
  FIELD(10, uint32_t, wing_dress_id);
  FIELD(11, uint32_t, magic_weapon_dress_id);
  FIELD(12, uint32_t, great_weapon_dress_id);
  FIELD(13, uint32_t, weapon_dress_id);
  FIELD(14, uint32_t, soulcalibur_dress_id);
  FIELD(15, Bytes, alliance_name_bytes);
  FIELD(16, Text, alliance_name);
  FIELD(17, Bytes, fere_name_bytes);
  FIELD(18, Text, fere_name);
  FIELD(19, Ref<PbAttrsObject>, attrs);
  // Number 20 here, but 32 in PbChatInfoResp.
  FIELD(20, uint32_t, frame_dress_id);
};

struct PbChatInfo : Message {
  RECORD(PbChatInfo);
  FIELD(1, std::vector<Ref<PbChatAvatarInfo>>, avatars_info);
};

// An item identified by its uuid.
struct PbChatItem : Message {
  RECORD(PbChatItem);
  FIELD(1, Bytes, uuid_bytes);
  // The numbering jumps from 1 to 15 between the two forms of the uuid.
  FIELD(15, Text, uuid);
};
