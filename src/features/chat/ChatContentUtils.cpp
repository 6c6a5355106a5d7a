/*
 * Builds chat links and handles the send time written into chat texts. Reading, stripping,
 * replacing and testing for the time all rest on findSendTime, so they agree on what counts as a
 * tag. The functions for long links pass the text and its settings on to the text measuring
 * helpers.
 */
#include "features/chat/ChatContentUtils.h"

#include "kernel/format.h"
#include "kernel/Method.h"
#include "ui/widgets/layout/textHelpers.h"

DESCRIBE(ChatContentUtils)

namespace {
// The seconds are a view into the searched text and must not outlive it. A length of 0 means
// nothing was found.
struct SendTime {
  size_t at = std::string::npos, length = 0;
  std::string_view seconds;
  explicit operator bool() const { return length > 0; }
};

SendTime findSendTime(std::string_view text, size_t from = 0) {
  constexpr std::string_view kStart = "<time=";
  constexpr size_t kMostDigits = 20;
  // After a malformed tag the search goes on one character later, so in "<time=x><time=12>" the
  // second tag is still found.
  for (size_t at = text.find(kStart, from); at != text.npos; at = text.find(kStart, at + 1)) {
    const size_t first = at + kStart.size(), end = text.find_first_not_of("0123456789", first);
    // A tag needs 1 to 20 digits and then ">" at once. Twenty digits are as many as the largest
    // uint64_t has.
    if (end != text.npos && text[end] == '>' && end > first && end - first <= kMostDigits)
      return {at, end + 1 - at, text.substr(first, end - first)};
  }
  return {};
}
}  // namespace

std::string ChatContentUtils::CreateLinkContent(const std::string& linkDesc, const std::string& linkData,
                                                const std::string& playerName, int32_t linkType, float maxWidth) {
  SCRIPTED_STATIC(ChatContentUtils, CreateLinkContent, linkDesc, linkData, playerName, linkType, maxWidth);
  // The type stands before the data, unlike in the parameters: "Join", "7" and type 2 give
  // "[Join,2,7]".
  return fmt("[{0},{1},{2}]", linkDesc, linkType, linkData);
}

uint64_t ChatContentUtils::GetSendLinkTimeStamp(const std::string& linkContent) {
  SCRIPTED_STATIC(ChatContentUtils, GetSendLinkTimeStamp, linkContent);
  return parseOrZero<uint64_t>(findSendTime(linkContent).seconds);
}

std::string ChatContentUtils::GetLinkContentWithoutSendTime(const std::string& linkContent) {
  SCRIPTED_STATIC(ChatContentUtils, GetLinkContentWithoutSendTime, linkContent);
  const SendTime time = findSendTime(linkContent);
  return time ? replace(linkContent, linkContent.substr(time.at, time.length), "") : linkContent;
}

std::string ChatContentUtils::ReplacePlayerInputSendTime(const std::string& content, const std::string& replace) {
  SCRIPTED_STATIC(ChatContentUtils, ReplacePlayerInputSendTime, content, replace);
  std::string result;
  size_t next = 0;
  // Each round copies the text before a tag, then the replacement. With "-", "a<time=12>b" gives
  // "a-", next becomes 1 + 9 = 10, and "b" is added after the loop. The replacement itself is not
  // searched again.
  for (SendTime time; (time = findSendTime(content, next)); next = time.at + time.length)
    result.append(content, next, time.at - next).append(replace);
  return result.append(content, next);
}

bool ChatContentUtils::IsContentContainsSendTime(const std::string& content) {
  SCRIPTED_STATIC(ChatContentUtils, IsContentContainsSendTime, content);
  return bool(findSendTime(content));
}

// ---- For the layout of long links

std::vector<std::string> ChatContentUtils::ProcessChatLinkDesc(const std::string& srcDesc, float maxWidth,
                                                               const eng::TextSettings& settings) {
  return TextFitWidthHelper(settings).GetFitSplitContentList(srcDesc, maxWidth);
}
std::string ChatContentUtils::GetOnePartFitContent(const std::string& srcContent, float maxWidth,
                                                   const eng::TextSettings& settings) {
  return TextFitWidthHelper(settings).GetFitContent(srcContent, maxWidth);
}
Vec2 ChatContentUtils::GetContentSize(const std::string& content, const eng::TextSettings& settings) {
  return {eng::naturalWidth(content, settings), eng::naturalHeight(content, settings)};
}
