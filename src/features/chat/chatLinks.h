/*
 * Plain data for the targets of chat links, with one class for each kind. They share
 * ChatLinkBaseWrapper so that ChatLinks can hold different kinds in one list. The base has no
 * fields, so whoever follows a link must first find out which class it is.
 */
#pragma once
#include "kernel/List.h"

// What a link in a chat message leads to.
class ChatLinkBaseWrapper : public Object {
  CLASS(ChatLinkBaseWrapper, Object);
};

using ChatLinks = Ref<List<Ref<ChatLinkBaseWrapper>>>;

class ChatItemLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatItemLinkWrapper, ChatLinkBaseWrapper);
  // A second division within item links, apart from the class itself.
  FIELD(0, int32_t, itemLinkType);
  FIELD(0, std::string, name);
  FIELD(0, int32_t, quality);
  FIELD(0, int32_t, itemId);
  FIELD(0, uint64_t, playerDbid);
  FIELD(0, std::string, instanceObj);
};

class ChatSharePosLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatSharePosLinkWrapper, ChatLinkBaseWrapper);
  FIELD(0, std::string, desc);
  FIELD(0, int32_t, mapId);
  FIELD(0, int32_t, mapLine);
  // Means something only together with mapId, as coordinates belong to one map.
  FIELD(0, Vec3, position);
  FIELD(0, int32_t, type);
};

class ChatLotteryNoticeLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatLotteryNoticeLinkWrapper, ChatLinkBaseWrapper);
  FIELD(0, int32_t, lotteryId);
};

class ChatMarketLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatMarketLinkWrapper, ChatLinkBaseWrapper);
  FIELD(0, int32_t, itemId);
};

class ChatPlayerNameLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatPlayerNameLinkWrapper, ChatLinkBaseWrapper);
  // 64 bits wide, as in ChatItemLinkWrapper; an int32_t would cut it off.
  FIELD(0, uint64_t, playerDbid);
  FIELD(0, std::string, playerName);
  FIELD(0, int32_t, colorId);
};
