#pragma once
#include "features/chat/chatRecords.h"

namespace Modules::Data {

// The messages between the player and others, by the other one's id: the latest 30 of each, and those of them that he
// has not read.
class ChatConversations : public Object {
  CLASS(ChatConversations, Object);
  CONSTANT(int32_t, MAX_CHAT_INFO_COUNT, 30);

 protected:
  explicit ChatConversations(int32_t channel) : channel_(channel) {}
  using Messages = Ref<ChatMessages>;
  void addTo(Map<uint64_t, Messages>& lists, const Ref<PbChatInfoResp>& message);
  bool hasNew(uint64_t friendDbid) const { return hasNew_.get(friendDbid); }
  void markNew(uint64_t friendDbid);   // tells the views
  bool markRead(uint64_t friendDbid);  // was there anything new? Then it tells them, too

  const Ref<Map<uint64_t, Messages>> all_ = make<Map<uint64_t, Messages>>();
  Map<uint64_t, Messages> unread_;
  OrderedMap<uint64_t, bool> hasNew_;
  OrderedSet<uint64_t> noticed_;  // for the red dot of the main interface

 private:
  const int32_t channel_;
};

struct PrivateChatPlayerInfo : Object {
  CLASS(PrivateChatPlayerInfo, Object);
  FIELD(0, Ref<PbChatInfoResp>, chatInfo);  // the last one with him
  FIELD(0, uint64_t, receiveTimeStamp);     // seconds
};

// Whom to open a conversation with.
struct PrivateChatOpenParam : Object {
  CLASS(PrivateChatOpenParam, Object);
  PrivateChatOpenParam() = default;
  PrivateChatOpenParam(uint64_t dbid, std::string name) : dbid(dbid), name(std::move(name)) {}
  FIELD(0, uint64_t, dbid);
  FIELD(0, std::string, name);
};

// The conversations with other players.
class ChatPrivateData : public ChatConversations {
  CLASS(ChatPrivateData, ChatConversations);
  ChatPrivateData();
  FIELD(0, int32_t, MAX_CHAT_PLAYER_COUNT, 30);
  FIELD(0, Ref<List<Ref<PrivateChatPlayerInfo>>>, RecentChatPlayerList, make<List<Ref<PrivateChatPlayerInfo>>>());

  // A message that arrives: first it is marked, then it is kept.
  void AddPlayerChatNewMsg(const Ref<PbChatInfoResp>& message);
  void AddToPrivateChatData(const Ref<PbChatInfoResp>& message);
  void AddToRecentPlayerList(const Ref<PbChatInfoResp>& message);
  void AddToPlayerChatInfoList(const Ref<PbChatInfoResp>& message);
  void AddToNewMsgChatInfoList(const Ref<PbChatInfoResp>& message);

  // The lists themselves; none for a player who never wrote.
  Ref<Map<uint64_t, Messages>> FriendChatInfoListDict() const;
  Messages GetPlayerChatInfoListByAvatarData(const Ref<PrivateChatOpenParam>& player) const;
  Messages GetPlayerChatInfoListByDbid(uint64_t dbid) const;
  Messages GetNewMsgByAvatarDbid(uint64_t dbid) const;
  void RemoveNewMsgByAvatarDbid(uint64_t dbid);
  int32_t FindRecentPlayerIndex(const Ref<PbChatInfoResp>& message) const;  // -1: he is none
  void RemovePrivateChatPlayer(const Ref<PrivateChatPlayerInfo>& player);

  // Red dots.
  void ProcessReadNewMsg(uint64_t dbid);
  bool HasChatPlayerNewMsg(const Ref<PbChatInfoResp>& message) const;
  bool HasChatPlayerNewMsgWithDbid(uint64_t dbid) const;
  void RemoveNewMsg(uint64_t dbid);
  bool IsHavePrivateMsg() const;
  void RemovePrivateMsgNotFriend();
  bool IsShowPrivateChatToggleTips() const;
};

// The conversation with the customer service.
class ChatGskfData : public ChatConversations {
  CLASS(ChatGskfData, ChatConversations);
  ChatGskfData();
  void AddGskfNewMsg(const Ref<PbChatInfoResp>& message);
  void AddToGskfChatData(const Ref<PbChatInfoResp>& message);
  void AddGskfChatInfoList(const Ref<PbChatInfoResp>& message);
  void AddToNewMsgChatInfoList(const Ref<PbChatInfoResp>& message);
  bool HasGskfChatNewMsg(uint64_t uid) const;
  void ProcessReadNewMsg(uint64_t uid);
  Messages GetNewMsgByUid(uint64_t uid) const;
  void RemoveNewMsgByUid(uint64_t uid);
  Messages GetGskfChatInfoListByUid(uint64_t uid) const;
  bool IsHaveGskfMsg() const;
};

}  // namespace Modules::Data
