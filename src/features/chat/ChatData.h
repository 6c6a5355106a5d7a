#pragma once
#include "kernel/Type.h"
#include "protocol/chat.h"

namespace Modules::Data {

// The messages of all channels.
class ChatData : public Object {
  CLASS(ChatData, Object);
  FIELD(0, Ref<PbChatAvatarInfo>, pbChatAvatarInfo);  // the other player who is being looked at
};

}  // namespace Modules::Data

using Modules::Data::ChatData;
