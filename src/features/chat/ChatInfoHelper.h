#pragma once
#include "kernel/List.h"

// Questions about the players in the chat.
class ChatInfoHelper : public Object {
  CLASS(ChatInfoHelper, Object);
  static uint64_t GetOwnerIdBySeasonDbid(uint64_t dbid);
};
