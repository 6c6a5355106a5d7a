/*
 * Turns a received chat message into its links, and answers smaller questions about link texts. A
 * message carries its visible text, then a separator, then the data strings; the properties of
 * items come in a field of their own. CreateChatLinkInfo cuts these apart and joins them by
 * position: text i, data string i and properties i make one link. ChatLinkWrapperManager makes the
 * link objects.
 */
#include "features/chat/links/ChatLinkData.h"

#include "core/log/LoggerHelper.h"
#include "features/chat/chatMarkup.h"
#include "features/chat/links/ChatLinkWrapperManager.h"
#include "kernel/Method.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ChatLinkInfo, ChatInputLinkInfo, ChatLinkData)

// The lines about a message name its id alone: error lines may be uploaded, and what players write is their own.
static Ref<ChatLinkBaseWrapper> linkOfData(const std::string& dataString, const std::string& messageId) {
  // An unreadable link costs a warning and its own place, not the rest of the message. An unknown
  // type comes back as null without throwing, so it isn't logged here.
  try {
    return ChatLinkWrapperManager::Instance()->CreateWrapperFromDataString(dataString);
  } catch (const Error&) {
    LoggerHelper::Warning("a link can't be read, chat id = " + messageId);
    return nullptr;
  }
}

static void checkCounts(size_t texts, size_t links, const std::string& messageId) {
  // More texts than data strings pass without a word; the surplus texts get no link.
  if (texts < links)
    LoggerHelper::Error(
        "AddChatLinkInfo, 在聊天内容中匹配到的链接内容的数量小于链接数据字符串的数量！chat id = " + messageId, false);
}

Ref<ChatLinkInfo> ChatLinkData::CreateChatLinkInfo(const Ref<PbChatInfoResp>& message) const {
  SCRIPTED(CreateChatLinkInfo, message);
  if (!message || message->seq_id == 0) return nullptr;
  const std::string text = message->msg.str();
  // The visible text ends at the first separator and the data begins after the last one, so with
  // several of them what lies between is ignored. Without one there is no info at all; with one
  // but no data strings behind it, the info has just its id.
  const size_t firstBar = text.find(chatMarkup::kDataSeparator), lastBar = text.rfind(chatMarkup::kDataSeparator);
  if (firstBar == text.npos) return nullptr;
  const auto info = make<ChatLinkInfo>();
  info->ChatUidStr = CreateChatUidStr(message);
  const auto dataStrings = chatMarkup::dataStringsOf(std::string_view(text).substr(lastBar + 1));
  if (dataStrings.empty()) return info;

  const auto texts = GetLinkMatchList(text.substr(0, firstBar));
  const auto instances = split(message->client_item_info ? message->client_item_info.view()
                                                         : message->client_item_info_bytes.view(), "@@@");
  checkCounts(texts.size(), dataStrings.size(), info->ChatUidStr);
  info->linkWrapperList = make<ChatLinks::Target>();
  // A null link is stored too, and the index runs on, so that later links still meet their own
  // text and properties. The properties are counted by link and not by item link: for a guild link
  // followed by an item link, the item takes instances[1].
  for (size_t i = 0; i < dataStrings.size(); i++) {
    const auto link = linkOfData(dataStrings[i], info->ChatUidStr);
    info->linkWrapperList->items.push_back(link);
    if (const auto item = cast<ChatItemLinkWrapper>(link); item && i < instances.size())
      item->instanceObj = instances[i];
    if (!link || i >= texts.size()) continue;
    // The words are taken over only when both sides name the same type. Otherwise the link stays
    // in the list with no words from the text.
    if (chatMarkup::linkTypeOf(texts[i]) == link->LinkType())
      link->LinkDesc(chatMarkup::linkTextOf(texts[i]));
    else
      LoggerHelper::Error(
          "AddChatLinkInfo, 聊天内容中匹配到的链接内容的链接类型与链接数据中的链接类型不一致！chat id = " +
              info->ChatUidStr,
          false);
  }
  return info;
}

std::string ChatLinkData::CreateChatUidStr(const Ref<PbChatInfoResp>& message) const {
  SCRIPTED(CreateChatUidStr, message);
  // Without a sender the id is built on the player's own dbid, with a 0 in the middle to keep it
  // apart from that of a message he sent. For player 42 and seq_id 7 that is "42_0_7" against
  // "42_7".
  return message->send_dbid == 0 ? fmt("{0}_0_{1}", PlayerAvatar::Player()->dbid(), message->seq_id)
                                 : fmt("{0}_{1}", message->send_dbid, message->seq_id);
}

std::vector<std::string> ChatLinkData::GetLinkMatchList(const std::string& text) const {
  SCRIPTED(GetLinkMatchList, text);
  std::vector<std::string> links;
  for (const auto& token : chatMarkup::tokensOf(text))
    if (token.kind == chatMarkup::Token::Link) links.push_back(text.substr(token.at, token.length));
  return links;
}

bool ChatLinkData::IsChatLinkInfo(const std::string& text) const {
  SCRIPTED(IsChatLinkInfo, text);
  // Looks behind the last separator, as CreateChatLinkInfo does, so both agree on what the data
  // is.
  const size_t bar = text.rfind(chatMarkup::kDataSeparator);
  return bar != text.npos && !chatMarkup::dataStringsOf(std::string_view(text).substr(bar + 1)).empty();
}

std::string ChatLinkData::ReplacePlayerInputLinkType(const std::string& text, const std::string& replacement) const {
  SCRIPTED(ReplacePlayerInputLinkType, text, replacement);
  return chatMarkup::replaceLinkTypes(text, replacement);
}
