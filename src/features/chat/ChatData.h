#pragma once
#include "features/chat/chatLinks.h"
#include "kernel/Type.h"
#include "protocol/chat.h"

namespace Modules::Data {

// The messages of all channels.
class ChatData : public Object {
  CLASS(ChatData, Object);
  FIELD(0, Ref<PbChatAvatarInfo>, pbChatAvatarInfo);  // the other player who is being looked at
  static std::string CreateLinkMsg(const std::string& content, const ChatLinks& links, bool withData);
};

}  // namespace Modules::Data

using Modules::Data::ChatData;
