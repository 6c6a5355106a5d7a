#pragma once
#include "kernel/List.h"
#include "protocol/chat.h"

// What kind of text a message holds.
CONSTANTS(ChatContentType, Text = 1, Item = 2, Voice = 3, Guild = 4, Team = 5, SharePosition = 6, Treasure = 7,
          TipsMsg = 8, ViewMsg = 9, SystemMsg = 10, RedEnvelopeMsg = 11, TeamRecruit = 12, InvalidItem = 99);
// Of a message that the client has made itself.
CONSTANTS(ClientChatChannelType, None = 0, SystemType = 1, TipsType = 2);
CONSTANTS(ChatForbiddenStatus, Permission = 0, Forbidden = 1);

using ChatMessages = List<Ref<PbChatInfoResp>>;

// A tuning value, or this one where the table lacks its row.
inline int32_t chatParam(int32_t (*read)(), int32_t otherwise) {
  try {
    return read();
  } catch (const Error&) {
    return otherwise;
  }
}
