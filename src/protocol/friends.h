#pragma once
#include "kernel/wire/Message.h"
#include "protocol/avatars.h"
#include "protocol/items.h"

// The player's friends.
struct PbFriendQueryList : Message {
  RECORD(PbFriendQueryList);
  FIELD(1, std::vector<uint64_t>, dbids);
};

// The players who applied to become the player's friends.
struct PbFriendQueryApplicationList : Message {
  RECORD(PbFriendQueryApplicationList);
  FIELD(1, std::vector<uint64_t>, dbids);
};

// The player's blacklist.
struct PbFriendQueryBlackList : Message {
  RECORD(PbFriendQueryBlackList);
  FIELD(1, std::vector<uint64_t>, dbids);
};

// Player cards.
struct PbFriendQueryInfoList : Message {
  RECORD(PbFriendQueryInfoList);
  FIELD(1, uint64_t, tag);
  FIELD(2, std::vector<Ref<PbAvatarData>>, players);
};

// Recommended players, offered as new friends.
struct PbFriendQueryCommendList : Message {
  RECORD(PbFriendQueryCommendList);
  FIELD(1, std::vector<Ref<PbAvatarData>>, players);
};

// A gift of items between the local player and another player.
struct PbFriendSendGif : Message {
  RECORD(PbFriendSendGif);
  FIELD(1, uint32_t, gif_type);
  FIELD(2, uint32_t, friend_type);
  FIELD(3, uint64_t, dbid);
  FIELD(4, Text, name);
  FIELD(5, Bytes, name_bytes);
  FIELD(6, std::vector<Ref<PbSimpleItem>>, items);
};

// Gift items of the day.
struct PbFriendQueryDailyGif : Message {
  RECORD(PbFriendQueryDailyGif);
  FIELD(5, std::vector<Ref<PbSimpleItem>>, items);
};

// One gift with a time value.
struct PbGifInfo : Message {
  RECORD(PbGifInfo);
  FIELD(1, uint32_t, gif_id);
  FIELD(2, uint32_t, time);
};

// The player's friend-invitation code.
struct PbFriendInviteCode : Message {
  RECORD(PbFriendInviteCode);
  FIELD(1, Text, invite_code);
};

// A player linked to the local player by a friend invitation.
struct PbInviteRecord : Message {
  RECORD(PbInviteRecord);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Text, name);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, uint32_t, level);
  FIELD(5, uint32_t, vocation);
  FIELD(6, uint32_t, fight_force);
  FIELD(7, uint32_t, login_days);
};

// The player's invitation links.
struct PbInviteRecordList : Message {
  RECORD(PbInviteRecordList);
  FIELD(1, Ref<PbInviteRecord>, inviter);
  FIELD(2, std::vector<Ref<PbInviteRecord>>, invitees);
};

// An invited player who refused an invitation.
struct PbInviteReject : Message {
  RECORD(PbInviteReject);
  FIELD(1, uint64_t, invitee_dbid);
  FIELD(2, Text, invitee_name);
  FIELD(3, Bytes, invitee_name_bytes);
};

// The state of the player's shared invitation.
struct PbInviteSharedQueryInfo : Message {
  RECORD(PbInviteSharedQueryInfo);
  FIELD(1, std::vector<Ref<PbAvatarData>>, invitees);
  FIELD(2, Ref<PbAvatarData>, inviter);
  FIELD(3, std::vector<uint32_t>, reward_ids);
  FIELD(4, std::vector<uint32_t>, has_got_count);
  FIELD(5, uint32_t, shared_reward);
};

// The reward part of the shared invitation.
struct PbInviteSharedRewardInfo : Message {
  RECORD(PbInviteSharedRewardInfo);
  FIELD(1, std::vector<uint32_t>, reward_ids);
  FIELD(2, std::vector<uint32_t>, has_got_count);
  FIELD(3, uint32_t, shared_reward);
};
