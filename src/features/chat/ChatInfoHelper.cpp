/*
 * Answers questions about a chat message from the player's point of view: whether he sent it, who
 * the other one is, and whether it comes from another server. Most of it rests on comparing the
 * sender's id with his own, so a player must exist before these are called. Where a season's
 * character has a regular one behind it, the owner's id is used, so that both lead to the same
 * person.
 */
#include "features/chat/ChatInfoHelper.h"

#include "core/public_config.h"
#include "features/chat/ChatData.h"
#include "kernel/Method.h"
#include "sound/AudioManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ChatInfoHelper, ChatUtils)

static uint64_t ownDbid() { return PlayerAvatar::Player()->dbid(); }
// The upper 32 bits of an id hold the server: (7 << 32) + 42 belongs to server 7.
static uint64_t serverOf(uint64_t dbid) { return dbid >> 32; }

Ref<PbChatInfoResp> ChatInfoHelper::CreateClientInfo(uint8_t channel, const std::string& content, uint64_t otherId,
                                                     bool isSystem, int32_t chatMsgType) {
  SCRIPTED_STATIC(ChatInfoHelper, CreateClientInfo, channel, content, otherId, isSystem, chatMsgType);
  const auto player = PlayerAvatar::Player();
  const auto message = make<PbChatInfoResp>();
  message->channel_id = channel;
  // The sender 0 is what IsSystem looks for. The name and level below are the player's even then,
  // so they don't tell who sent it.
  message->send_dbid = isSystem ? 0 : player->dbid();
  message->send_name = player->name();
  message->send_level = uint32_t(player->level());
  message->msg = content;
  message->accept_dbid = otherId;
  message->msg_type = uint32_t(chatMsgType);
  return message;
}

bool ChatInfoHelper::IsSelf(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, IsSelf, message);
  return message->send_dbid == ownDbid();
}
bool ChatInfoHelper::IsSystem(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, IsSystem, message);
  return message->send_dbid == 0;
}
uint64_t ChatInfoHelper::GetFriendDbid(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, GetFriendDbid, message);
  // For his own message the other one is the receiver, otherwise the sender. The sender's owner is
  // taken, so what a season's character writes joins the conversation with the regular one.
  return IsSelf(message) ? message->accept_dbid : GetOwnerId(message);
}
int32_t ChatInfoHelper::GetFriendHeadPicture(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, GetFriendHeadPicture, message);
  return int32_t(IsSelf(message) ? message->accept_head_pic : message->send_head_pic);
}
Bytes ChatInfoHelper::GetFriendHeadUrl(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, GetFriendHeadUrl, message);
  return IsSelf(message) ? message->accepter_head_url : message->sender_head_url;
}
int32_t ChatInfoHelper::GetFriendLevel(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, GetFriendLevel, message);
  return int32_t(IsSelf(message) ? message->accept_level : message->send_level);
}
bool ChatInfoHelper::IsVipCustomerService(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, IsVipCustomerService, message);
  // In this channel whatever the player did not send himself counts as coming from the service.
  return message->channel_id == public_config::CHANNEL_ID_GSKF && !IsSelf(message);
}
bool ChatInfoHelper::IsCross(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, IsCross, message);
  // Both signs must differ. If either the server named in the message or the one in the sender's
  // id matches the player's, the message counts as local.
  return message->send_sever_id != PlayerAvatar::Player()->server_id &&
         serverOf(message->send_dbid) != serverOf(ownDbid());
}

uint64_t ChatInfoHelper::GetOwnerId(const Ref<PbChatInfoResp>& message) {
  SCRIPTED_STATIC(ChatInfoHelper, GetOwnerId, message);
  const auto owner = message->extra<uint64_t>("owner_dbid");
  // 0 means that the message names no owner; then the sender stands for himself.
  return owner ? owner : message->send_dbid;
}
uint64_t ChatInfoHelper::GetOwnerIdBySeasonDbid(uint64_t dbid) {
  SCRIPTED_STATIC(ChatInfoHelper, GetOwnerIdBySeasonDbid, dbid);
  const auto owner = ofPlayer<ChatData>()->SeasonDbid2OwnerDbid->entries.get(dbid);
  // An id without an entry is taken for a regular one and comes back unchanged.
  return owner ? owner : dbid;
}
uint32_t ChatInfoHelper::GetDemonOnline(const Ref<PbAvatarData>& player) {
  SCRIPTED_STATIC(ChatInfoHelper, GetDemonOnline, player);
  return player->extra<uint32_t>("demon_online");
}

bool ChatUtils::IsEnChar(const std::string& text, int32_t index) {
  SCRIPTED_STATIC(ChatUtils, IsEnChar, text, index);
  // Tests for ASCII, so digits, blanks and punctuation count as well as letters.
  return u16at(text, index) < 0x80;
}
void ChatUtils::PlayMusicAndSound() {
  SCRIPTED_STATIC(ChatUtils, PlayMusicAndSound);
  AudioManager::Instance()->volume->Reset();
}
