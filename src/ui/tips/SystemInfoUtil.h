#pragma once
#include "features/chat/links/chatLinks.h"

// Fills the texts of system tips. "{0}" takes the first argument as it is, "{1,itemid}" the second one as its key says
// (SystemInfoUtil.keys.cpp has them all), and "$(3,{0})" is in font style 3. A placeholder without an argument stays,
// and what was put in is never searched for placeholders. For the chat some keys become links: "[Sword,1]" in the text,
// and a record in the caller's list. The scripts' table LuaSystemInfoUtil is asked about every key first.
class SystemInfoUtil : public Object {
  CLASS(SystemInfoUtil, Object);
  TEXT_CONSTANT(ITEM_LINK_FORMAT, "[{0},{1}]");
  STATIC_FIELD(std::vector<Ref<ChatLinkBaseWrapper>>, _linkWrapperList);  // of the text that is being filled
  static Text GenerateContentBySystemInfoId(int32_t systemInfoId, const std::vector<Value>& param);
  static Text GenerateContent(const Text& content, const std::vector<Value>& param);
  static std::string GenerateContentWithChatLinkWrapper(int32_t systemInfoId, const ChatLinks& linkWrapperList,
                                                        const std::vector<Value>& param);
  static std::string GenerateContentByLinkType(int32_t systemInfoId, int32_t type, const ChatLinks& linkWrapperList,
                                               const std::vector<Value>& param);
  static std::string FilterLink(const std::string& content);
  static std::string ParseMatch(const std::string& placeholder, const Value& value);
  static std::string ParseLinkMatch(const std::string& placeholder, const Value& value);
  static bool IsParseChatLink(const std::string& placeholder);
  static bool IsParseChatLinkByLinkType(const std::string& placeholder, int32_t type);
  static Ref<List<std::string>> SplitContentParam(const std::string& placeholder);
  static Text GetParseKey(const std::string& placeholder);
  static std::optional<int32_t> RareNoticeOf(int32_t itemId);
  static std::string ParseContent(const std::string& key, const Value& value);

 private:
  static std::string withLinks(const std::string& text, const ChatLinks& links);
  static std::string link(const std::string& key, const Value& value);
};
