#pragma once
#include "features/character/ChatEntityAttrsData.h"
#include "features/chat/chatLinks.h"
#include "kernel/Type.h"
#include "protocol/chat.h"

namespace Modules::Data {

// The messages between the player and single others.
class ChatPrivateData : public Object {
  CLASS(ChatPrivateData, Object);
  bool IsHavePrivateMsg() const;  // an unread one
  void RemovePrivateMsgNotFriend();
};

// Those of the customer service.
class ChatGskfData : public Object {
  CLASS(ChatGskfData, Object);
  bool IsHaveGskfMsg() const;  // an unread one
};

// The messages of all channels.
class ChatData : public Object {
  CLASS(ChatData, Object);
  FIELD(0, Ref<PbChatAvatarInfo>, pbChatAvatarInfo);  // the other player who is being looked at
  FIELD(0, Ref<ChatEntityAttrsData>, AttrsData, make<ChatEntityAttrsData>());
  static std::string CreateLinkMsg(const std::string& content, const ChatLinks& links, bool withData);
  FIELD(0, Ref<Modules::Data::ChatPrivateData>, ChatPrivateData, make<Modules::Data::ChatPrivateData>());
  FIELD(0, Ref<Modules::Data::ChatGskfData>, ChatGskfData, make<Modules::Data::ChatGskfData>());
  Ref<List<Ref<PbChatInfoResp>>> GetMainUIChatInfo() const;  // the latest, oldest first
};

}  // namespace Modules::Data

using Modules::Data::ChatData;
