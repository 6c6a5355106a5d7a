#pragma once
#include "features/chat/links/chatLinks.h"
#include "protocol/chat.h"

// The links of one received message.
class ChatLinkInfo : public Object {
  CLASS(ChatLinkInfo, Object);
  FIELD(0, std::string, ChatUidStr);
  // In the order of the text. A link that can't be read leaves an empty place, so that the next ones keep theirs.
  FIELD(0, ChatLinks, linkWrapperList);  // none when the message has no data for links
};

// An item link in the player's input.
class ChatInputLinkInfo : public Object {
  CLASS(ChatInputLinkInfo, Object);
  FIELD(0, std::string, content);
  FIELD(0, Ref<ChatItemLinkWrapper>, linkWrapper);
};

// Reads the links of chat messages (chatMarkup.h). The first one in the text belongs to the first data string.
class ChatLinkData : public Object {
  CLASS(ChatLinkData, Object);
  // What counts as a link's data and text, for scripts; the client looks for the same without patterns.
  TEXT_CONSTANT(LINK_DATA_STRING_PATTERN, R"(\[(((\w|[^\[\]]){1,300}\;){1,9})(\w{1,300})\])");
  TEXT_CONSTANT(LINK_OR_EMOJI_PATTERN, R"((\[E\d{1,2}\])|(\[.*?\,(\d{1,20}\,){0,1}\d{1,20}\]))");
  TEXT_CONSTANT(LINK_CONTENT_PATTERN, R"(\[.*?\,(\d{1,20}\,){0,1}\d{1,20}\])");
  TEXT_CONSTANT(LINK_TYPE_PATTERN, R"((?<=(\[.*?,))\d{1,3}((?=\,)|(?=\])))");
  TEXT_CONSTANT(LINK_DESC_PATTERN, R"((?<=\[).*?(?=\,))");
  Ref<ChatLinkInfo> CreateChatLinkInfo(const Ref<PbChatInfoResp>& message) const;  // none: it has no links
  std::string CreateChatUidStr(const Ref<PbChatInfoResp>& message) const;
  std::vector<std::string> GetLinkMatchList(const std::string& text) const;
  bool IsChatLinkInfo(const std::string& text) const;
  std::string ReplacePlayerInputLinkType(const std::string& text, const std::string& replacement) const;
};
