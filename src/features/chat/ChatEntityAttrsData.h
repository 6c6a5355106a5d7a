#pragma once
#include "kernel/Type.h"
#include "protocol/chat.h"

// The attributes of the other player whose card is open.
class ChatEntityAttrsData : public Object {
  CLASS(ChatEntityAttrsData, Object);
  void OnSyncAttrs(const Ref<PbAttrsObject>& data);
};
