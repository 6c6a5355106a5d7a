/*
 * Offers static helpers that build chat links, read or remove the send time within a text, and fit
 * long descriptions to a width. They keep no state between calls, so they can be called in any
 * order.
 */
#pragma once
#include "engine/TextMetrics.h"
#include "kernel/Type.h"

// Chat texts: the time at which an invitation was sent stands in them as "<time=1700000000>".
class ChatContentUtils : public Object {
  CLASS(ChatContentUtils, Object);
  // What this format writes must stay readable for findSendTime, which accepts nothing but digits
  // between "=" and ">". Change both together.
  TEXT_CONSTANT(LINK_SEND_TIME_FORMAT, "<time={0}>");
  static std::string CreateLinkContent(const std::string& linkDesc, const std::string& linkData,
                                       const std::string& playerName, int32_t linkType, float maxWidth);
  static uint64_t GetSendLinkTimeStamp(const std::string& linkContent);  // 0: it has none
  static std::string GetLinkContentWithoutSendTime(const std::string& linkContent);
  static std::string ReplacePlayerInputSendTime(const std::string& content, const std::string& replace);
  static bool IsContentContainsSendTime(const std::string& content);

  static std::vector<std::string> ProcessChatLinkDesc(const std::string& srcDesc, float maxWidth,
                                                      const eng::TextSettings& settings);
  static std::string GetOnePartFitContent(const std::string& srcContent, float maxWidth,
                                          const eng::TextSettings& settings);
  static Vec2 GetContentSize(const std::string& content, const eng::TextSettings& settings);
};
