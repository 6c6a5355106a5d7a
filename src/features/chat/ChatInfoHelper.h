#pragma once
#include "features/chat/chatRecords.h"
#include "protocol/avatars.h"

// Who has written a message, and to whom. "The friend" is the other one of the two.
class ChatInfoHelper : public Object {
  CLASS(ChatInfoHelper, Object);
  // A message that only this client sees.
  static Ref<PbChatInfoResp> CreateClientInfo(uint8_t channel, const std::string& content, uint64_t otherId,
                                              bool isSystem, int32_t chatMsgType);
  static bool IsSelf(const Ref<PbChatInfoResp>& message);
  static bool IsSystem(const Ref<PbChatInfoResp>& message);
  static uint64_t GetFriendDbid(const Ref<PbChatInfoResp>& message);
  static int32_t GetFriendHeadPicture(const Ref<PbChatInfoResp>& message);
  static Bytes GetFriendHeadUrl(const Ref<PbChatInfoResp>& message);
  static int32_t GetFriendLevel(const Ref<PbChatInfoResp>& message);
  static bool IsVipCustomerService(const Ref<PbChatInfoResp>& message);
  static bool IsCross(const Ref<PbChatInfoResp>& message);  // from another server

  // In a season a player has a second character; both belong to one owner.
  static uint64_t GetOwnerId(const Ref<PbChatInfoResp>& message);
  static uint64_t GetOwnerIdBySeasonDbid(uint64_t dbid);
  static uint32_t GetDemonOnline(const Ref<PbAvatarData>& player);
};

class ChatUtils : public Object {
  CLASS(ChatUtils, Object);
  static bool IsEnChar(const std::string& text, int32_t index);  // does it take one byte?
  static void PlayMusicAndSound();                               // as loud as before a voice message
};
